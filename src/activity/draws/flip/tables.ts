import { byGroup, byKey } from '../../../core/config/columns';
import { gain } from '../../../core/config/GainLossVO';
import { i8, i32, row, text } from '../../../framework/layout';

/** When there is a board, what a card costs, and how it looks. */
export class FanpaiResVO extends row({
  id: i32,
  /** Turns a card; without one it costs diamonds. */
  $_loss_items: gain,
  $_gold: i32,
  /** So many cards cost less, as the next column says. */
  $_zekoucount: i8,
  $_gold1: i32,
  /** Of `GameConst`: server days or dates. */
  $_timeType: i8,
  $_open_day: i8,
  $_begin: text,
  $_end: text,
  // Shown nowhere
  $_icon: text,
  $_icontext: text,
  bg: text,
  /** The picture above the cards, and the one behind all. */
  $_fazhen: text,
  /** A card face down. */
  $_gezi: text,
  $_gezibigbg: text,
  /** The same turned. */
  $_gezi1: text,
  /** The number of the title among the texts. */
  $_yanyanid: i8,
  /** Plays over a card that has been turned. */
  $_gezi_eff: text,
  /** The hub that shows it. */
  $_viewIndex: i8,
}) {}

/** A great prize that can be chosen. */
export class FanpaiAwardCVO extends row({
  $_actid: i32,
  /** Its round, from 1 on, and its place there, up to 8. */
  $_lunciId: i8,
  $_index: i8,
  $_gain: gain,
  /** How often it can be won; above `ENDLESS` always. */
  $_count: i32,
}) {
  static readonly ENDLESS = 10_000;

  /** As messages name it. */
  get f_code(): number {
    return this.$_lunciId * 10 + this.$_index;
  }
}

/** What else is on a board. */
export class FanpaiShowAwardCVO extends row({
  id: i32,
  $_gain: gain,
  /** On so many of its cards. */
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
  /** Those of each round, by rising rounds. */
  f_getAwardLunciInfo(id: number): FanpaiAwardCVO[][] {
    const awards = this.f_getAwardInfo(id);
    const rounds = [...new Set(awards.map(({ $_lunciId }) => $_lunciId))].sort((a, b) => a - b);
    return rounds.map((round) => awards.filter(({ $_lunciId }) => $_lunciId === round));
  }
  f_getAllAward(id: number): readonly FanpaiShowAwardCVO[] {
    return this.$_shown.get(id) ?? [];
  }
}
