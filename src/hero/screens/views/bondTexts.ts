import { GameManager } from '../../../core/GameManager';
import type { AttrVO } from '../../attributes/AttrVO';
import { HeroConst } from '../../cards/HeroConst';

/** Returns the image of a bond type: its camp, or the image for all camps. */
export const campOf = (type: number): string => HeroConst.f_campSource(type, 'comN2_diamond_camp0_png');

/** Returns a text such as "Attack+10%" for each attribute. */
export function gainsOf(attributes: AttrVO): string[] {
  const table = GameManager.cvo.f_getAttr();
  return attributes.f_keys.map((id) => `${table.f_getInfo(id)?.$_name ?? ''}+${attributes.f_getValueShowStr(id)}`);
}
