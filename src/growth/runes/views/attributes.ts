import { GameManager } from '../../../core/GameManager';
import { AttrType } from '../../../hero/attributes/AttrType';

/** What runes are shown by: HP, attack and the defences. */
const { $_hp_Max, $_attack, $_phy_Def, $_mag_Def } = AttrType;
export const RUNE_ATTRIBUTES = [$_hp_Max, $_attack, $_phy_Def, $_mag_Def] as const;

/** What a rune gives by itself. */
export const ownAttribute = (item: number, attribute: number): number =>
  GameManager.cvo.f_getItem().f_getCvo(item)?.$_attr.f_getAttrValue(attribute) ?? 0;
