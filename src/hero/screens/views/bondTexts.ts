import { GameManager } from '../../../core/GameManager';
import type { AttrVO } from '../../attributes/AttrVO';
import { HeroConst } from '../../cards/HeroConst';

/** The picture of a type of bonds: its camp, or that of all. */
export const campOf = (type: number): string => HeroConst.f_campSource(type, 'comN2_diamond_camp0_png');

/** "Attack+10%" for each attribute of a bag. */
export function gainsOf(attributes: AttrVO): string[] {
  const table = GameManager.cvo.f_getAttr();
  return attributes.f_keys.map((id) => `${table.f_getInfo(id)?.$_name ?? ''}+${attributes.f_getValueShowStr(id)}`);
}
