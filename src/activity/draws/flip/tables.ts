import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** Schedule, prices and pictures of a card-flip board. */
export class FanpaiResVO extends row({
  id: i32,
  /** Ticket with which the player can pay for a card instead of diamonds. */
  $_loss_items: gain,
  /** Price of a card in diamonds. */
  $_gold: i32,
  /** Number of cards per day that the player can turn at the discount price. */
  $_zekoucount: i8,
  /** Discount price of a card in diamonds; 0 if it is free. */
  $_gold1: i32,
  /** Type of the schedule, see `GameConst.$_SERVER_TIME`: server days or dates. */
  $_timeType: i8,
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  // `$_icon`, `$_icontext` and `bg` are not used
  $_icon: text,
  $_icontext: text,
  bg: text,
  /** Picture behind the chosen grand prize. */
  $_fazhen: text,
  /** The back of a card. */
  $_gezi: text,
  /** Background of the page. */
  $_gezibigbg: text,
  /** The front of a card. */
  $_gezi1: text,
  /** Number of the title text: 2 is `fanpaiIV2` in the language table. */
  $_yanyanid: i8,
  /** Effect played on a turned card. */
  $_gezi_eff: text,
  /** Number of the hub that contains the board. */
  $_viewIndex: i8,
}) {}

/** A grand prize that the player can choose. */
export class FanpaiAwardCVO extends row({
  /** Id of the board. */
  $_actid: i32,
  /** Round of the board in which the player can first choose this prize, 1-based. */
  $_lunciId: i8,
  /** Position among the prizes of that round, 1 to 8. */
  $_index: i8,
  $_gain: gain,
  /** How often the player can win the prize. Numbers above `MAX_LIMIT` mean that there is no limit. */
  $_count: i32,
}) {
  static readonly MAX_LIMIT = 10_000;

  /** The code that messages use for this prize: 23 is the third prize of round 2. */
  get f_code(): number {
    return this.$_lunciId * 10 + this.$_index;
  }
}

/** An item on a board that is not a grand prize. */
export class FanpaiShowAwardCVO extends row({
  /** Id of the board. */
  id: i32,
  $_gain: gain,
  /** Number of cards that contain the item. */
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
