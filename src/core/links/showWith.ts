import { Manager_T } from '../../framework/Manager_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';

/** Opens a screen and hands it what it is to show; false while its feature is yet to come. */
export function showWith<M extends string>(view: number, member: M, ...data: unknown[]): boolean {
  const { $_view } = Manager_T;
  if (!$_view.f_getViewClsName(view)) return false;
  $_view.f_show<OpenView & Record<M, (...data: unknown[]) => void>>(view)?.[member](...data);
  return true;
}
