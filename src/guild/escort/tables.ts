import { byKey } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';

const ROLE = 0;
const GUILD = 1;
// They keep their order by id within each group.
const LATER = 100_000;
const LAST = 200_000;

/** What places of a ranking win. */
export class GTradeRankCVO extends row({ $_rank1: i16, $_rank2: i16, $_gains: gains }) {}
/** What more attempts of a kind cost. */
export class GTradeBuyCountCVO extends row({ $_type: i8, $_count: i16, $_loss: gain }) {}

/** What a score brings, to a player or to a guild. */
export class GTradeTaskCVO extends row({ id: i8, $_score: i32, $_gains: gains }) {
  $_type: number = ROLE;

  get f_isGain(): boolean {
    return !!models.find('f_getGward')?.f_isTaskGain(this);
  }
  get f_curScore(): number {
    const guard = models.find('f_getGward');
    return (this.$_type === ROLE ? guard?.$_curScore : guard?.$_curGuildScore) ?? 0;
  }
  /** What can be claimed comes first, then what is still ahead. */
  get f_sort(): number {
    if (this.f_isGain) return this.id + LAST;
    return this.f_curScore >= this.$_score ? this.id : this.id + LATER;
  }
}

/** A cart that can be sent. */
export class GTradeCarCVO extends row({
  id: i8,
  /** 4 blue to 6 red. */
  $_quality: i8,
  $_cost: gain,
  $_volum: i32,
  $_multi: i8,
  $_baseGift: gains,
  $_extraGift: gains,
  $_showGift: gains,
}) {}

const byId = (r: GTradeTaskCVO) => r.id;
const placed = (all: readonly GTradeRankCVO[], rank: number): GTradeRankCVO | undefined =>
  all.find((r) => r.$_rank1 <= rank && rank <= r.$_rank2) ?? all.at(-1);

export class GTradeDicCVO extends row({
  $_labelObj: byKey(LabelCVO, (r) => r.id),
  $_guildRankCvos: list(rows(GTradeRankCVO)),
  $_roleRankCvos: list(rows(GTradeRankCVO)),
  $_guildTaskCvos: byKey(GTradeTaskCVO, byId),
  $_roleTaskCvos: byKey(GTradeTaskCVO, byId),
  $_buyCountCVOs: list(rows(GTradeBuyCountCVO)),
  $_carCVOs: list(rows(GTradeCarCVO)),
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const task of this.$_guildTaskCvos.f_values) task.$_type = GUILD;
    for (const tasks of [this.$_guildTaskCvos, this.$_roleTaskCvos]) tasks.$_arrProperty = ['f_sort'];
  }
  get f_labelObj(): KeysObject<number, LabelCVO> {
    return this.$_labelObj;
  }
  /** One of `GTradeLabel`. */
  f_number(id: number): number {
    return this.$_labelObj.f_get(id)?.f_getNumber() ?? 0;
  }
  f_text(id: number): string {
    return this.$_labelObj.f_get(id)?.$_valueStr ?? '';
  }
  f_numbers(id: number): readonly number[] {
    return this.$_labelObj.f_get(id)?.f_getNumArr() ?? [];
  }
  /** By its place, from 1 on; the last one for those beyond it. */
  f_getCarConfById(kind: number): GTradeCarCVO | undefined {
    return this.$_carCVOs[Math.min(this.$_carCVOs.length, kind) - 1];
  }
  f_guildRankCvo(rank: number): GTradeRankCVO | undefined {
    return placed(this.$_guildRankCvos, rank);
  }
  f_roleRankCvo(rank: number): GTradeRankCVO | undefined {
    return placed(this.$_roleRankCvos, rank);
  }
  get f_guildTaskCvos(): KeysObject<number, GTradeTaskCVO> {
    return this.$_guildTaskCvos;
  }
  get f_roleTaskCvos(): KeysObject<number, GTradeTaskCVO> {
    return this.$_roleTaskCvos;
  }
}
