import { attrs, byKey, ints } from '../../core/config/columns';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import { DailyActivityId } from '../../home/icons/IconConst';

/** A constant, such as the figure of the default pet (key 1). */
export class PetDressLabelCVO extends row({ key: i16, $_value: text }) {}

export class PetDressCVO extends row({
  id: i32,
  $_name: text,
  // Bonuses on idle income, per 10,000
  $_coin: i16,
  $_exp: i16,
  $_qinbao: i16,
  $_reward: i16,
  $_heroExp: i16,
  /** Location of the heroes who get the skill if this pet is chosen, a value of `Hero_location_type`. 0 for none. */
  $_location: i8,
  $_attr: attrs,
  /** Id of a passive skill, 0 for none. */
  $_skill: i32,
  $_iconRes: text,
  /** Id of the pet's card (`CardConfigCVO`) and of its figure (`CardModelCVO`). */
  $_modelId: i32,
  /** Text about where to get it, with links. */
  $_actUrl: text,
}) {}

/** An activity in which the player can get pets. */
export class PetDressPushCVO extends row({ $_actId: i32, $_linkId: i32, $_iconRes: text, $_petId: ints }) {}

export class PetDressDicCVO extends row({
  $_labelData: byKey(PetDressLabelCVO, (r) => r.key),
  $_data: byKey(PetDressCVO, (r) => r.id),
  $_actPushList: list(rows(PetDressPushCVO)),
}) {
  /** Ids of the pets in display order. */
  get $_list(): number[] {
    return this.$_data.f_values.map(({ id }) => id);
  }
  f_getCVO(id: number): PetDressCVO | undefined {
    return this.$_data.f_get(id);
  }
  /** Name of the default pet's skeleton animation. */
  get f_dragonPath(): string {
    const model = Number(this.$_labelData.f_get(1)?.$_value);
    return GameManager.cvo.f_getCardModelCVO().f_getCVO(model)?.$_resource ?? '';
  }
  /** The first running activity that gives a pet which the player does not own. */
  get f_actPushCVO(): PetDressPushCVO | undefined {
    const { $_activeList: owned } = models.f_getPetDress();
    return this.$_actPushList.find(({ $_actId, $_petId }) => {
      const activity = GameManager.cvo.f_getDailyActivity().f_getCvo($_actId);
      const isOn = ($_actId === DailyActivityId.$_GUIZU && activity?.f_isAllSatisfy()) || activity?.f_isShow();
      return isOn && $_petId.some((pet) => !owned.includes(pet));
    });
  }
}
