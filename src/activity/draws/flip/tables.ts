import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** Schedule, prices and pictures of a card-flip board. */
export class FanpaiResVO extends row({
  id: i32,
  /** Ticket that pays for a card. Without one, the card costs diamonds. */
  $_loss_items: gain,
  $_gold: i32,
  /** Number of cards at the discount price in the next column. */
  $_zekoucount: i8,
  $_gold1: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  // Not used
  $_icon: text,
  $_icontext: text,
  bg: text,
  /** The picture above the cards, and the page background. */
  $_fazhen: text,
  /** The back of a card. */
  $_gezi: text,
  $_gezibigbg: text,
  /** The front of a card. */
  $_gezi1: text,
  /** Number of the title text. */
  $_yanyanid: i8,
  /** Effect played on a turned card. */
  $_gezi_eff: text,
  /** The hub that contains the board. */
  $_viewIndex: i8,
}) {}

/** A grand prize that the player can choose. */
export class FanpaiAwardCVO extends row({
  $_actid: i32,
  /** Round, 1-based, and position in that round, 1 to 8. */
  $_lunciId: i8,
  $_index: i8,
  $_gain: gain,
  /** How often it can be won; unlimited above `ENDLESS`. */
  $_count: i32,
}) {
  static readonly ENDLESS = 10_000;

  /** The code that messages use for it. */
  get f_code(): number {
    return this.$_lunciId * 10 + this.$_index;
  }
}

/** An ordinary item on a board. */
export class FanpaiShowAwardCVO extends row({
  id: i32,
  $_gain: gain,
  /** Number of cards that contain it. */
  $_cards: i8,
}) {}

export class FanpaiDicCVO extends row({
  $_acts: byKey(FanpaiResVO, (r) => r.id),
  $_awards: byGroup(FanpaiAwardCVO, (r) => r.$_actid),
  $_shown: byGroup(FanpaiShowAwardCVO, (r) => r.id),
}) {
  f_getAllInfo(): readonly FanpaiResVO[] {
    return this.$_acts.f_values;
  }
  f_getSinglyInfo(id: number): FanpaiResVO | undefined {
    return this.$_acts.f_get(id);
  }
  f_getAwardInfo(id: number): readonly FanpaiAwardCVO[] {
    return this.$_awards.get(id) ?? [];
  }
  /** Returns the grand prizes of each round, ordered by round. */
  f_getAwardLunciInfo(id: number): FanpaiAwardCVO[][] {
    const awards = this.f_getAwardInfo(id);
    const rounds = [...new Set(awards.map(({ $_lunciId }) => $_lunciId))].sort((a, b) => a - b);
    return rounds.map((round) => awards.filter(({ $_lunciId }) => $_lunciId === round));
  }
  f_getAllAward(id: number): readonly FanpaiShowAwardCVO[] {
    return this.$_shown.get(id) ?? [];
  }
}
