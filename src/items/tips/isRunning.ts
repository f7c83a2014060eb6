import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import type { ItemTujingCVO } from '../stores/tables';

/** Links of these kinds name a tab, which is only there while its event runs. */
const EVENT_HUBS: readonly number[] = [
  LinkType.$_XIANSHI_ACTIVITY,
  LinkType.$_TITLE_ACTIVITY,
  LinkType.$_TITLE_ACTIVITY2,
  LinkType.$_CHONGZHI,
];
/** False if the item is found in an event that does not take place now. */
export function isRunning({ f_link: link }: ItemTujingCVO): boolean {
  if (!link || !EVENT_HUBS.includes(link.$_viewId)) return true;
  const [tab] = link.$_params;
  return !tab || activities.f_getIsOpenByIndex(Number(tab));
}
