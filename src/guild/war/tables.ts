import { byKey, byPair } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { i8, i16, i32, row, text } from '../../framework/layout';

/** A chapter: a place on the map that is guarded by a boss. */
export class GuildWarChapterCVO extends row({
  id: i8,
  $_name: text,
  $_quality: i8,
  /** Card of the boss. */
  $_monsterId: i32,
  cd: i16,
  $_sceneId: i16,
  /** Picture of the item with the id `$_awardItemId`. */
  $_icon: text,
  /** Id of an item in `$_taxGain`. */
  $_awardItemId: i32,
  /** Taxes that the chapter pays to each member of the guild every `$_taxSpace` seconds. */
  $_taxGain: gains,
  /** Maximum number of tax payments between two wars. */
  $_taxMax: i16,
  /** Seconds between two tax payments. */
  $_taxSpace: i16,
}) {}
export class GuildWarChapterDicCVO extends row({ f_rows: byKey(GuildWarChapterCVO, (r) => r.id) }) {
  f_getInfo(id: number): GuildWarChapterCVO | undefined {
    return this.f_rows.f_get(id);
  }
  f_getAllInfo(): GuildWarChapterCVO[] {
    return this.f_rows.f_values.sort((a, b) => a.id - b.id);
  }
  /** Returns the chapter with this boss, or the first one. */
  f_getInfoByBossId(card: number): GuildWarChapterCVO | undefined {
    return this.f_rows.f_values.findLast((r) => r.$_monsterId === card) ?? this.f_getInfo(1);
  }
}

/** Reward for a range of ranks. The range begins with `$_rank` and ends where the range of the next row begins. */
export class GuildWarRankAwardCVO extends row({ $_rank: i16, $_desc: text, $_gain: gains }) {}
export class GuildWarRankAwardDicCVO extends row({ f_rows: byKey(GuildWarRankAwardCVO, (r) => r.$_rank) }) {
  f_getInfo(rank: number): GuildWarRankAwardCVO | undefined {
    return this.f_rows.f_get(rank);
  }
  f_getAllInfo(): GuildWarRankAwardCVO[] {
    return this.f_rows.f_values.sort((a, b) => a.$_rank - b.$_rank);
  }
}

/** Reward for a challenge with at least this damage. */
export class GuildWarDamageAwardCVO extends row({ $_damage: i32, $_gain: gains }) {}
export class GuildWarDamageAwardDicCVO extends row({ f_rows: byKey(GuildWarDamageAwardCVO, (r) => r.$_damage) }) {
  f_getInfo(damage: number): GuildWarDamageAwardCVO | undefined {
    return this.f_rows.f_get(damage);
  }
  f_getAllInfo(): GuildWarDamageAwardCVO[] {
    return this.f_rows.f_values.sort((a, b) => a.$_damage - b.$_damage);
  }
}

/** Price of an additional challenge. `$_count` is 1 for the first one that a player buys in a war. */
export class GuildWarChaCountCVO extends row({ $_count: i8, $_loss: gains }) {}
export class GuildWarChaCountDicCVO extends row({ f_rows: byKey(GuildWarChaCountCVO, (r) => r.$_count) }) {
  f_getInfo(count: number): GuildWarChaCountCVO | undefined {
    return this.f_rows.f_get(count);
  }
  f_getAllInfo(): GuildWarChaCountCVO[] {
    return this.f_rows.f_values.sort((a, b) => a.$_count - b.$_count);
  }
}

export class GuildWarConstDicCVO extends row({ f_labels: byKey(LabelCVO, (r) => r.id) }) {
  /** Returns a setting. `id` is a value of `GuildWarLabel`. */
  f_getValue(id: number): string {
    return this.f_labels.f_get(id)?.$_valueStr ?? '';
  }
  f_number(id: number): number {
    return Number(this.f_getValue(id)) || 0;
  }
}

/** A possible content of the boxes that members open after a war. */
export class GuildWarAwardShowCVO extends row({
  /** Group. Contents with the same id are shown together. */
  id: i8,
  $_index: i8,
  $_gain: gain,
  /** Title of the group. Only that of the first row is used. */
  $_desc: text,
}) {}
export class GuildWarAwardShowDicCVO extends row({
  f_rows: byPair(
    GuildWarAwardShowCVO,
    (r) => r.id,
    (r) => r.$_index,
  ),
}) {
  f_getInfo(id: number, index: number): GuildWarAwardShowCVO | undefined {
    return this.f_rows[id]?.[index];
  }
  /** Contents by group, sorted. */
  f_getAllInfo(): GuildWarAwardShowCVO[][] {
    return Object.values(this.f_rows).map((group) => Object.values(group ?? {}));
  }
}
