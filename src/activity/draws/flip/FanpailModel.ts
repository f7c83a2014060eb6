import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { showDrawRewards } from '../showDrawRewards';
import { FanpaiEvent } from './FanpaiConst';
import { type FanpaiAwardInfo, type FanpaiCard, type FanpaiInfo, FanpaiInfoCMD } from './messages';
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
  /** Number of the card that the player is turning, 1-based; `f_takeTurned` resets it to 0. */
  declare $_EffectBofan: number;
  /**
   * State of the board before that card was turned. If the card contains the grand prize, the server resets the chosen
   * prize and may also clear the board. `f_takeTurned` needs the old state to find out what the player won.
   */
  declare private stateBefore:
    | { prize: readonly [round: number, position: number]; round: number; turnedCards: number }
    | undefined;
  /** How often the player has won each grand prize. */
  declare $_awardInfo: readonly FanpaiAwardInfo[];
  /**
   * The open page of the board, or null. The page shows the content of a turned card. If no page is open, the model
   * shows the content only if it is the grand prize.
   */
  declare $_page: object | null;

  override f_init(): void {
    this.$_lunci = 0;
    this.$_index = 0;
    this.$_Info = null;
    this.$_EffectBofan = 0;
    this.stateBefore = undefined;
    this.$_awardInfo = [];
    this.$_page = null;
  }
  private get table() {
    return GameManager.cvo.f_getFanpai();
  }

  // Server data

  f_setInfo(board: FanpaiInfo): void {
    this.$_Info = board;
    if (!this.$_page) showDrawRewards(this.f_takeTurned(this.f_row?.id)?.grandPrize ?? []);
    this.f_invalidate(InvalidationType_T.$_DATA);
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
  /**
   * True if the player has finished a round and not chosen the next grand prize yet. Until he does, the board shows
   * the cards of the finished round.
   */
  f_isRoundOver(activity: number): boolean {
    return !this.f_chosen(activity) && this.turnedCards > 0;
  }
  f_getCard(card: number): FanpaiCard | undefined {
    return this.$_Info?.$_arr.find(({ index }) => index === card);
  }

  /** Returns the chosen grand prize, or the one with the given round and position. */
  f_chosen(
    activity = this.f_row?.id ?? 0,
    [round, position]: readonly [number, number] = [this.$_lunci, this.$_index],
  ): FanpaiAwardCVO | undefined {
    return this.table
      .f_getAwardInfo(activity)
      .find(({ $_lunciId, $_index }) => $_lunciId === round && $_index === position);
  }
  /**
   * Returns the number of the card that the player has just turned, and the grand prize if the card contained it.
   * Returns undefined if he has not turned a card since the last call.
   */
  f_takeTurned(activity?: number): { card: number; grandPrize: GainLossVO[] } | undefined {
    const { $_EffectBofan: card, stateBefore } = this;
    this.$_EffectBofan = 0;
    this.stateBefore = undefined;
    const turnedCard = this.f_getCard(card);
    // If the server has already cleared the board, the card contained the grand prize.
    const isCleared =
      !turnedCard &&
      !!stateBefore &&
      (this.f_round > stateBefore.round || (stateBefore.turnedCards > 0 && !this.turnedCards));
    if (!turnedCard && !isCleared) return undefined;
    const prize = this.f_chosen(activity, stateBefore?.prize)?.$_gain;
    const isOnCard = prize?.$_baseId === turnedCard?.baseid && prize?.num === turnedCard?.count;
    return { card, grandPrize: prize && (isCleared || isOnCard) ? [prize] : [] };
  }
  /** Number of turned cards on the board. */
  private get turnedCards(): number {
    return this.$_Info?.$_arr.length ?? 0;
  }
  f_getWins({ f_code }: FanpaiAwardCVO): number {
    return this.$_awardInfo.find(({ id }) => id === f_code)?.$_count ?? 0;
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
  /** Turns a card, unless the response for another one is pending. */
  f_turn(card: number, cost: number): void {
    if (isPending(FanpaiInfoCMD)) return;
    this.$_EffectBofan = card;
    this.stateBefore = { prize: [this.$_lunci, this.$_index], round: this.f_round, turnedCards: this.turnedCards };
    controls.$_fanpai.f_FanpaiInfo(card, cost);
  }

  override get reds(): Reds {
    const hasDiscount = () => this.f_discounts > 0;
    return { [RedId.CARD_FLIP]: hasDiscount, [RedId.CARD_FLIP_2]: hasDiscount };
  }
}
