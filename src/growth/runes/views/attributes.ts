import { GameManager } from '../../../core/GameManager';
import { AttrType } from '../../../hero/attributes/AttrType';

const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
/** Attributes that the pages of the rune screen show: HP, attack and the two defences. */
export const RUNE_ATTRIBUTES = [$_hp_Max, $_attack, $_phy_Def, $_mag_Def] as const;

/** Returns the value of an attribute that a rune has without any upgrade. */
export const baseAttribute = (item: number, attribute: number): number =>
  GameManager.cvo.f_getItem().f_getCvo(item)?.$_attr.f_getAttrValue(attribute) ?? 0;
