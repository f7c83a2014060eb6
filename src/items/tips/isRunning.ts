import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import type { ItemTujingCVO } from '../stores/tables';

/** The first parameter of a link to one of these hubs is a tab, which exists only while its event is running. */
const EVENT_HUBS: readonly number[] = [
  LinkType.$_XIANSHI_ACTIVITY,
  LinkType.$_TITLE_ACTIVITY,
  LinkType.$_TITLE_ACTIVITY2,
  LinkType.$_CHONGZHI,
];
/** Returns false if this source of an item belongs to an event that is not running now. */
export function isRunning({ f_link: link }: ItemTujingCVO): boolean {
  if (!link || !EVENT_HUBS.includes(link.$_viewId)) return true;
  const [tab] = link.$_params;
  return !tab || activities.f_getIsOpenByIndex(Number(tab));
}
