import type { DisplayObject } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { FloatMsg } from '../ui/FloatMsg';

/*
 * What leads to a screen that nobody has brought yet looks the same everywhere: grey, locked and with these words. It is
 * open by itself as soon as a feature registers the screen.
 */

/** 0 stands for no screen. */
export const isBuilt = (view: number): boolean => !view || !!Manager_T.$_view.f_getViewClsName(view);

export const notYet = (): string => word('conditionIV2');
export function tellNotYet(): void {
  FloatMsg.f_show(notYet());
}
/** Something that leads there. */
export function greyUnlessBuilt(o: DisplayObject, isThere: boolean): void {
  if (isThere) o.filters = null;
  else FilterUtil_T.f_setGrayFilter(o);
}
