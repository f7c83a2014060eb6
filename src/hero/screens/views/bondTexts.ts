import { GameManager } from '../../../core/GameManager';
import type { AttrVO } from '../../attributes/AttrVO';
import { HeroConst } from '../../cards/HeroConst';

/** Returns the image for bonds of this type: the image of a camp, or the one for all camps (type 0). */
export const bondImage = (type: number): string => HeroConst.f_campSource(type, 'comN2_diamond_camp0_png');

/** Returns a text such as "攻击+10%" for each attribute. */
export function attributeTexts(attributes: AttrVO): string[] {
  const table = GameManager.cvo.f_getAttr();
  return attributes.f_keys.map((id) => `${table.f_getInfo(id)?.$_name ?? ''}+${attributes.f_getValueShowStr(id)}`);
}
