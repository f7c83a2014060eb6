import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { ActivityEvent } from '../../framework/ActivityConst';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import type { XyndResCVO, XyndRewardCVO } from './tables';
import { GRAND_PRIZE, SMALL_PRIZES, XyndConst, XyndEvent } from './XyndConst';

/**
 * The capsule machine. One capsule contains the grand prize that the player has chosen, the others contain small
 * prizes. When he has drawn the grand prize, the machine is filled again.
 */
export class XyndModel extends BaseModel_T {
  /** Id of the chosen grand prize; 0 for none. */
  declare $_chooseid: number;
  /** Id of the prize from the last draw; 0 for none. */
  declare $_eggid: number;
  /** Number of draws since the machine was last filled. */
  declare $_count: number;
  /** Ids of the prizes drawn since the machine was last filled. */
  declare $_idarr: readonly number[];

  override f_init(): void {
    this.$_chooseid = 0;
    this.$_eggid = 0;
    this.$_count = 0;
    this.$_idarr = [];
    this.redsDependOn(this, [XyndEvent.$_CHOOSE_ITEM, XyndEvent.$_TURN, XyndEvent.$_INFO]);
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE]);
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  private get table() {
    return GameManager.cvo.f_getXynd();
  }

  // Server data

  f_setChooseID(award: number): void {
    this.$_chooseid = award;
    this.raise(XyndEvent.$_CHOOSE_ITEM);
  }
  f_setEggID(award: number): void {
    this.$_eggid = award;
    this.raise(XyndEvent.$_TURN);
  }
  f_setCount(count: number): void {
    this.$_count = count;
    this.raise(XyndEvent.$_INFO);
  }
  f_setArr(awards: readonly number[]): void {
    this.$_idarr = awards;
    this.raise(XyndEvent.$_LIST_INFO);
  }

  // Machine

  get f_runs(): Run[] {
    return runningOnDays(this.table.f_getAllInfo());
  }
  private prizes(activity: number): readonly XyndRewardCVO[] {
    return this.table.f_getAwardInfo(this.table.f_getSinglyInfo(activity)?.$_poolid ?? 0);
  }
  f_grandPrizes(activity: number): XyndRewardCVO[] {
    return this.prizes(activity).filter(({ $_type }) => $_type === GRAND_PRIZE);
  }
  f_smallPrizes(activity: number): XyndRewardCVO[] {
    return this.prizes(activity).filter(({ $_type }) => SMALL_PRIZES.includes($_type));
  }
  f_prize(activity: number, award: number): XyndRewardCVO | undefined {
    return this.prizes(activity).find(({ $_awardid }) => $_awardid === award);
  }
  /** Returns the number of capsules in the machine. The player wins the grand prize within this number of draws. */
  f_getLeft(activity: number): number {
    return Math.max(1, this.f_smallPrizes(activity).length + 1 - this.$_count);
  }
  /** Returns the ticket price if the player has enough tickets, else the diamond price. */
  f_price({ $_loss1, $_loss2 }: XyndResCVO): GainLossVO | undefined {
    return $_loss2?.f_isEnough() ? $_loss2 : $_loss1;
  }
  /** Gain from the last draw; empty for none. */
  f_won(activity: number): GainLossVO[] {
    const { $_gain } = this.f_prize(activity, this.$_eggid) ?? {};
    return $_gain ? [$_gain] : [];
  }

  /**
   * True if the player has not chosen a grand prize yet, or has enough tickets for a draw. If several machines are
   * running, only the ticket price of the first one is checked.
   */
  private get isReady(): boolean {
    const row = this.table.f_getSinglyInfo(this.f_runs[0]?.id ?? 0);
    return !!row && (!this.$_chooseid || !!row.$_loss2?.f_isEnough());
  }
  override get reds(): Reds {
    const isRed = (hub: number) => this.isReady && this.f_runs.some(({ at }) => at === hub);
    return {
      [RedId.GASHAPON]: () => isRed(XyndConst.$_VIEWINDEX0),
      [RedId.GASHAPON_2]: () => isRed(XyndConst.$_VIEWINDEX2),
    };
  }
}
