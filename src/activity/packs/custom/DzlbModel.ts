import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { DzlbEvent } from './DzlbConst';
import type { DzlbInfo } from './messages';
import { type DzlbBase, isForDiamonds, listsOf } from './tables';

/** Packs for which the player chooses some of the rewards. */
export class DzlbModel extends BaseModel_T {
  /** Chosen rewards and purchase counts of the packs that are free or cost real money. */
  declare $_receiveInfo: readonly DzlbInfo[];
  /** Chosen rewards and purchase counts of diamond packs. */
  declare $_receiveInfo1: readonly DzlbInfo[];
  /**
   * Rewards that the player has selected in the dialog but not confirmed yet, by the id of the pack: the 1-based
   * position in each list, 0 for none.
   */
  declare $_infoOperate: Map<number, readonly number[]>;

  override f_init(): void {
    this.$_receiveInfo = [];
    this.$_receiveInfo1 = [];
    this.$_infoOperate = new Map();
  }
  /** Called when the server has sent the state of the packs that are free or cost real money. */
  f_setInfo(infos: readonly DzlbInfo[]): void {
    this.$_receiveInfo = infos;
    this.updateReds();
    this.raise(DzlbEvent.$_DZLB_INFO);
  }
  /** Called when the server has sent the state of the diamond packs. */
  f_strInfo1(infos: readonly DzlbInfo[]): void {
    this.$_receiveInfo1 = infos;
    this.raise(DzlbEvent.$_DZLB_INFO1);
  }

  /** All packs by id. A pack for diamonds replaces a pack for real money with the same id. */
  private get rows(): ReadonlyMap<number, DzlbBase> {
    const { cvo } = GameManager;
    const all: DzlbBase[] = [...cvo.f_getDZLB().f_getAllInfo(), ...cvo.f_getzsDzlb().f_getAllInfo()];
    return new Map(all.map((row) => [row.id, row]));
  }
  f_getInfo(id: number): DzlbBase | undefined {
    return this.rows.get(id);
  }
  get f_runs(): Run[] {
    return runningOnDays([...this.rows.values()]);
  }
  /** Returns the ids of the packs that are available now, in ascending order. */
  f_getActIDArr(): number[] {
    return this.f_runs.map(({ id = 0 }) => id);
  }

  private infoOf(row: DzlbBase): DzlbInfo | undefined {
    return (isForDiamonds(row) ? this.$_receiveInfo1 : this.$_receiveInfo).find(({ id }) => id === row.id);
  }
  /** Returns how often the pack can still be bought. */
  f_getRest(row: DzlbBase): number {
    return Math.max(0, row.$_count - (this.infoOf(row)?.$_count ?? 0));
  }
  /** Returns the chosen rewards, one from each list; undefined until the player has chosen from all lists. */
  f_getPicks(row: DzlbBase): GainLossVO[] | undefined {
    const { picks = [] } = this.infoOf(row) ?? {};
    const pickedGains = listsOf(row).map((list, i) => list[picks[i] - 1]);
    return pickedGains.every(Boolean) ? pickedGains : undefined;
  }

  /** True if the pack is free and can be claimed. */
  f_isGift(row: DzlbBase | undefined): boolean {
    return !!row && !isForDiamonds(row) && !row.$_money && this.f_getRest(row) > 0;
  }

  /**
   * Returns whether a hub shows a red dot for its packs. `$_receiveInfo` contains the packs for which the player has
   * already chosen rewards. The result depends on the number of these packs:
   *
   * - 0: true.
   * - 1: true while this pack can still be bought or claimed.
   * - 2 or more: true while any free pack can be claimed.
   */
  private isRed(viewIndex: number): boolean {
    if (!this.f_runs.some(({ at }) => at === viewIndex)) return false;
    const [first, ...others] = this.$_receiveInfo;
    if (others.length) return this.f_getActIDArr().some((id) => this.f_isGift(this.f_getInfo(id)));
    const row = first && this.f_getInfo(first.id);
    return !first || (!!row && row.$_count > first.$_count);
  }
  override get reds(): Reds {
    return {
      [RedId.CUSTOM_PACKS]: () => this.isRed(ActivityConst.$_PANEL_TITLE),
      [RedId.CUSTOM_PACKS_2]: () => this.isRed(ActivityConst.$_PANEL_TITLE2),
    };
  }
}
