import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { FanpaiEvent } from './FanpaiConst';
import type { FanpaiAwardInfo, FanpaiCard, FanpaiInfo } from './messages';
import type { FanpaiAwardCVO, FanpaiResVO } from './tables';

/**
 * The card-flip board. The player chooses a grand prize, which is then hidden under one of the cards. When he has found
 * it, the next round begins: he chooses another prize and gets new cards.
 */
export class FanpailModel extends BaseModel_T {
  /** Round of the chosen grand prize, 0 if none is chosen. */
  declare $_lunci: number;
  /** Position of the chosen grand prize among those of its round, 1-based; 0 if none is chosen. */
  declare $_index: number;
  declare $_Info: FanpaiInfo | null;
  /** Number of the card that the player has turned last, 1-based; 0 for none. */
  declare $_EffectBofan: number;
  /** How often the player has won each grand prize. */
  declare $_awardInfo: readonly FanpaiAwardInfo[];

  override f_init(): void {
    this.$_lunci = 0;
    this.$_index = 0;
    this.$_Info = null;
    this.$_EffectBofan = 0;
    this.$_awardInfo = [];
  }
  private get table() {
    return GameManager.cvo.f_getFanpai();
  }

  // Server data

  f_setInfo(board: FanpaiInfo): void {
    this.$_Info = board;
    this.updateReds();
    this.raise(FanpaiEvent.$_INFO);
  }
  f_setDajiang(round: number, position: number): void {
    this.$_lunci = round;
    this.$_index = position;
    this.raise(FanpaiEvent.$_CHOOSE_ITEM);
  }
  f_setDajiangCount(wins: readonly FanpaiAwardInfo[]): void {
    this.$_awardInfo = wins;
  }

  // Boards

  get f_runs(): Run[] {
    return runningOnDays(this.table.f_getAllInfo());
  }
  /** Table row of the first running activity. It determines the costs and the grand prizes. */
  get f_row(): FanpaiResVO | undefined {
    return this.table.f_getSinglyInfo(this.f_runs[0]?.id ?? 0);
  }
  get f_round(): number {
    return this.$_Info?.$_lunci || 1;
  }
  f_getCard(card: number): FanpaiCard | undefined {
    return this.$_Info?.$_arr.find(({ index }) => index === card);
  }

  /** Returns the chosen grand prize. */
  f_chosen(activity: number): FanpaiAwardCVO | undefined {
    return this.table
      .f_getAwardInfo(activity)
      .find(({ $_lunciId, $_index }) => $_lunciId === this.$_lunci && $_index === this.$_index);
  }
  /** Returns how often the player has won this grand prize; undefined if the server has not reported it. */
  f_getWins({ f_code }: FanpaiAwardCVO): number | undefined {
    return this.$_awardInfo.find(({ id }) => id === f_code)?.$_count;
  }

  // Prices

  /** Number of cards that the player can still turn at the discount price today. */
  get f_discounts(): number {
    return Math.max(0, (this.f_row?.$_zekoucount ?? 0) - (this.$_Info?.$_discount ?? 0));
  }
  /** Price of the next card in diamonds. */
  get f_price(): number {
    const { $_gold = 0, $_gold1 = 0 } = this.f_row ?? {};
    return this.f_discounts ? $_gold1 : $_gold;
  }
  f_turn(card: number, cost: number): void {
    this.$_EffectBofan = card;
    controls.$_fanpai.f_FanpaiInfo(card, cost);
  }

  override get reds(): Reds {
    const hasDiscount = () => this.f_discounts > 0;
    return { [RedId.CARD_FLIP]: hasDiscount, [RedId.CARD_FLIP_2]: hasDiscount };
  }
}
