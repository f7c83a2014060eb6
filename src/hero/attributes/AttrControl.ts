import { GameManager } from '../../core/GameManager';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { percentageOf } from './AttrType';
import { AttrVO } from './AttrVO';
import type { AttrCVO } from './tables';

/** Names, texts and icons of attributes, by id or key. */
export class AttrControl extends BaseControl_T {
  /** For a base stat, returns the id of the attribute that raises it by a percentage. Otherwise returns null. */
  f_getPerAddKey(idOrKey: number | string): number | null {
    const id = typeof idOrKey === 'string' ? GameManager.cvo.f_getAttr().f_getNumberKey(idOrKey) : idOrKey;
    return (id !== undefined && percentageOf(id)) || null;
  }
  /** Returns an empty text for an unknown attribute. */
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
