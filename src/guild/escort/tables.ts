import { byKey } from '../../core/config/columns';
import { gain, gains } from '../../core/config/GainLossVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';
import type { KeysObject } from '../../framework/util/KeysObject';
import { GwardRankCVO, GwardTaskCVO, rewardAt, sortTasks } from '../guard/tables';

/** Price of additional attempts. `$_type` is one of `GTradeConst.$_COMBAT_TYPE_…`. */
export class GTradeBuyCountCVO extends row({ $_type: i8, $_count: i16, $_loss: gain }) {}

/** A cart with which the player can send a caravan. */
export class GTradeCarCVO extends row({
  id: i8,
  /** 4 (blue), 5 (purple) or 6 (red). */
  $_quality: i8,
  $_cost: gain,
  /** Amount of goods. */
  $_volum: i32,
  /** Number in the text "×2" in the list of carts. It does not change the rewards. */
  $_multi: i8,
  $_baseGift: gains,
  /** Additional rewards if nobody robs the caravan. */
  $_extraGift: gains,
  $_showGift: gains,
}) {}

const byId = (r: GwardTaskCVO) => r.id;
export class GTradeDicCVO extends row({
  $_labelObj: byKey(LabelCVO, (r) => r.id),
  $_guildRankCvos: list(rows(GwardRankCVO)),
  $_roleRankCvos: list(rows(GwardRankCVO)),
  $_guildTaskCvos: byKey(GwardTaskCVO, byId),
  $_roleTaskCvos: byKey(GwardTaskCVO, byId),
  $_buyCountCVOs: list(rows(GTradeBuyCountCVO)),
  $_carCVOs: list(rows(GTradeCarCVO)),
}) {
  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    sortTasks(this.$_guildTaskCvos, this.$_roleTaskCvos);
  }
  get f_labelObj(): KeysObject<number, LabelCVO> {
    return this.$_labelObj;
  }
  /** Returns a setting. `id` is one of `GTradeLabel`. */
  f_number(id: number): number {
    return this.$_labelObj.f_get(id)?.f_getNumber() ?? 0;
  }
  f_text(id: number): string {
    return this.$_labelObj.f_get(id)?.$_valueStr ?? '';
  }
  f_numbers(id: number): readonly number[] {
    return this.$_labelObj.f_get(id)?.f_getNumArr() ?? [];
  }
  /** Returns the cart of a kind (1-based), or the last cart if the number is too high. */
  f_getCarConfById(kind: number): GTradeCarCVO | undefined {
    return this.$_carCVOs[Math.min(this.$_carCVOs.length, kind) - 1];
  }
  f_guildRankCvo(rank: number): GwardRankCVO | undefined {
    return rewardAt(this.$_guildRankCvos, rank);
  }
  f_roleRankCvo(rank: number): GwardRankCVO | undefined {
    return rewardAt(this.$_roleRankCvos, rank);
  }
  get f_guildTaskCvos(): KeysObject<number, GwardTaskCVO> {
    return this.$_guildTaskCvos;
  }
  get f_roleTaskCvos(): KeysObject<number, GwardTaskCVO> {
    return this.$_roleTaskCvos;
  }
}
