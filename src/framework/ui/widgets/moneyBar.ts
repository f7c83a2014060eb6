import { topInfo } from '../../../core/upcoming';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../Manager_T';

/**
 * Opens the bar at the top of the screen that shows what the player has of these moneys, the first one rightmost. The
 * screen that asks for it closes it as well:
 *
 *   override f_hide(flag = false): boolean {
 *     hideMoneyBar(ViewId.ARENA);
 *     return super.f_hide(flag);
 *   }
 */
export function showMoneyBar(screen: number, ...moneys: number[]): void {
  if (!topInfo.has('TopInfoData')) return;
  const request = Manager_T.$_pool.f_create(topInfo.get('TopInfoData'));
  request.$_fromId = screen;
  for (const money of moneys) request.f_addBtn(money);
  Manager_T.$_view.f_show(ViewId.TOP_INFO)?.f_setData?.(request);
}

export function hideMoneyBar(screen: number): void {
  Manager_T.$_view.f_checkHide(ViewId.TOP_INFO, screen);
}
