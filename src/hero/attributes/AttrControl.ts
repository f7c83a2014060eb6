import { GameManager } from '../../core/GameManager';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { partnerOf } from './AttrType';
import { AttrVO } from './AttrVO';
import type { AttrCVO } from './tables';

/** What screens ask about attributes, by their ids or by their keys. */
export class AttrControl extends BaseControl_T {
  /** The percent partner of a base stat, null for all others. */
  f_getPerAddKey(idOrKey: number | string): number | null {
    const id = typeof idOrKey === 'string' ? GameManager.cvo.f_getAttr().f_getNumberKey(idOrKey) : idOrKey;
    return (id !== undefined && partnerOf(id)) || null;
  }
  /** Empty for an attribute that nobody knows. */
  f_getAttrName(id: number): string {
    return info(id)?.$_name ?? '';
  }
  f_getValueShowStr(idOrKey: number | string, value: number): string {
    return AttrVO.f_getValueShowString(idOrKey, 1, value);
  }
  f_getTypeIcon(idOrKey: number | string): string | undefined {
    return info(idOrKey)?.$_icon;
  }
}

const info = (idOrKey: number | string): AttrCVO | undefined => GameManager.cvo.f_getAttr().f_getInfo(idOrKey);
