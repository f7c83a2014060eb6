import { GameManager } from '../../../core/GameManager';
import { AttrType } from '../../../hero/attributes/AttrType';

/** The attributes of runes that are shown: HP, attack and the two defences. */
const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
export const RUNE_ATTRIBUTES = [$_hp_Max, $_attack, $_phy_Def, $_mag_Def] as const;

/** Returns the base value of an attribute, without upgrades. */
export const ownAttribute = (item: number, attribute: number): number =>
  GameManager.cvo.f_getItem().f_getCvo(item)?.$_attr.f_getAttrValue(attribute) ?? 0;
