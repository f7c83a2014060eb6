import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { isAsked } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
import { RedId } from '../../../home/red/RedId';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import { showWon } from '../showWon';
import { FanpaiEvent } from './FanpaiConst';
import { type FanpaiAwardInfo, type FanpaiCard, type FanpaiInfo, FanpaiInfoCMD } from './messages';
import type { FanpaiAwardCVO, FanpaiResVO } from './tables';

/** The board of cards: the player chooses a great prize, which then lies under one of them. */
export class FanpailModel extends BaseModel_T {
  /** The round and the place of the great prize; 0 for none. */
  declare $_lunci: number;
  declare $_index: number;
  declare $_Info: FanpaiInfo | null;
  /** The card that the player has asked for last, until it has been shown; 0 for none. */
  declare $_EffectBofan: number;
  /** The board at that time. A found prize is not chosen any more, which the server may tell before the card. */
  declare private before: { prize: readonly [round: number, place: number]; round: number; turned: number } | undefined;
  declare $_awardInfo: readonly FanpaiAwardInfo[];
  /** While it is there, it shows what a card has brought. */
  declare $_page: object | null;

  override f_init(): void {
    this.$_lunci = 0;
    this.$_index = 0;
    this.$_Info = null;
    this.$_EffectBofan = 0;
    this.before = undefined;
    this.$_awardInfo = [];
    this.$_page = null;
  }
  private get table() {
    return GameManager.cvo.f_getFanpai();
  }

  // What the server tells

  f_setInfo(board: FanpaiInfo): void {
    this.$_Info = board;
    if (!this.$_page) showWon(this.f_takeTurned(this.f_row?.id)?.great ?? []);
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.raise(FanpaiEvent.$_INFO);
  }
  f_setDajiang(round: number, place: number): void {
    this.$_lunci = round;
    this.$_index = place;
    this.raise(FanpaiEvent.$_CHOOSE_ITEM);
  }
  f_setDajiangCount(wins: readonly FanpaiAwardInfo[]): void {
    this.$_awardInfo = wins;
  }

  // Boards

  get f_runs(): Run[] {
    return runningOnDays(this.table.f_getAllInfo());
  }
  /** Costs and great prizes are those of the first that runs. */
  get f_row(): FanpaiResVO | undefined {
    return this.table.f_getSinglyInfo(this.f_runs[0]?.id ?? 0);
  }
  get f_round(): number {
    return this.$_Info?.$_lunci || 1;
  }
  /** The cards of the last round lie there until a great prize is chosen for the next. */
  f_isRoundOver(activity: number): boolean {
    return !this.f_chosen(activity) && this.turned > 0;
  }
  f_getCard(card: number): FanpaiCard | undefined {
    return this.$_Info?.$_arr.find(({ index }) => index === card);
  }

  /** The chosen great prize. */
  f_chosen(
    activity = this.f_row?.id ?? 0,
    [round, place]: readonly [number, number] = [this.$_lunci, this.$_index],
  ): FanpaiAwardCVO | undefined {
    return this.table
      .f_getAwardInfo(activity)
      .find(({ $_lunciId, $_index }) => $_lunciId === round && $_index === place);
  }
  /** The card that the player has asked for, once it is told; with it the great prize, if that was under it. */
  f_takeTurned(activity?: number): { card: number; great: GainLossVO[] } | undefined {
    const { $_EffectBofan: card, before } = this;
    this.$_EffectBofan = 0;
    this.before = undefined;
    const told = this.f_getCard(card);
    // The board may be cleared at once, and then it was under the card.
    const isCleared = !told && !!before && (this.f_round > before.round || (before.turned > 0 && !this.turned));
    const { $_gain } = this.f_chosen(activity, before?.prize) ?? {};
    const isGreat = isCleared || ($_gain?.$_baseId === told?.baseid && $_gain?.num === told?.count);
    return told || isCleared ? { card, great: $_gain && isGreat ? [$_gain] : [] } : undefined;
  }
  private get turned(): number {
    return this.$_Info?.$_arr.length ?? 0;
  }
  f_getWins({ f_code }: FanpaiAwardCVO): number {
    return this.$_awardInfo.find(({ id }) => id === f_code)?.$_count ?? 0;
  }

  // Prices

  /** Cards that still cost less. */
  get f_discounts(): number {
    return Math.max(0, (this.f_row?.$_zekoucount ?? 0) - (this.$_Info?.$_discount ?? 0));
  }
  /** In diamonds. */
  get f_price(): number {
    const { $_gold = 0, $_gold1 = 0 } = this.f_row ?? {};
    return this.f_discounts ? $_gold1 : $_gold;
  }
  /** One card after another. */
  f_turn(card: number, cost: number): void {
    if (isAsked(FanpaiInfoCMD)) return;
    this.$_EffectBofan = card;
    this.before = { prize: [this.$_lunci, this.$_index], round: this.f_round, turned: this.turned };
    controls.$_fanpai.f_FanpaiInfo(card, cost);
  }

  override get reds(): Reds {
    const isLit = () => this.f_discounts > 0;
    return { [RedId.CARD_FLIP]: isLit, [RedId.CARD_FLIP_2]: isLit };
  }
}
