import { byKey } from '../../core/config/columns';
import { LogType_T } from '../../framework/LogType_T';
import { i8, i16, i32, mapped, row, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { HeroSantaConst } from '../growth/beyond/HeroSantaConst';

const atLeastOne = mapped(
  i8,
  (v) => Math.max(v, 1),
  (v) => v,
);

/** Skeleton, icons and dimensions of a card's figure. */
export class CardModelCVO extends row({
  id: i32,
  /** Name of the skeleton. */
  $_resource: text,
  $_action: i32,
  $_headIcon: i32,
  /** Height of the body in pixels. */
  $_bodyH: i16,
  /** Height in pixels at which hits land. */
  $_bodyHitRec: i16,
  $_cardIcon: i32,
  // Number of hits of the normal attack, the anger skill and the combination skill
  $_atkKey1: atLeastOne,
  $_atkKey2: atLeastOne,
  $_atkKey3: atLeastOne,
}) {
  /** Returns the name of the skeleton of the card's weapon. */
  f_weaponSoure(card: number): string {
    return `weapon-${HeroSantaConst.f_getHeroId(card)}`;
  }
}

export class CardModelDicCVO extends row({ $_cvos: byKey(CardModelCVO, (r) => r.id) }) {
  f_getCVO(id: number): CardModelCVO | undefined {
    const model = this.$_cvos.f_get(id);
    if (!model) Manager_T.$_log.f_trace(LogType_T.$_ERROR, `找不到模型id:${id}`);
    return model;
  }
}
