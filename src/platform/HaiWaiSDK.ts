/*
 * Translates numeric game events into the names that the host app passes on, and drops those
 * without a name. Level changes and finished checkpoints get their names from short lists, the
 * others from a fixed table. A subclass can adapt the final name in `formatEvent` just before it
 * is sent.
 */
import type { ChargeIosCVODic } from '../charge/purchase/tables';
import { GameManager } from '../core/GameManager';
import { models } from '../core/registry/models';
import { bridge } from '../engine';
import { HostAppSDK } from './HostAppSDK';
import { ExportConst } from './PlatformConst';

/** Names of the events for the analytics service of the overseas builds. */
const EVENTS: Partial<Record<number, string>> = {
  [ExportConst.$_Guide_complete]: 'fb_mobile_TUTORIAL COMPLETION',
  [ExportConst.$_ZHAOMU_10]: 'fb_mobile_ADD_TO_WISHLIST',
  [ExportConst.$_FIRST_ENTER_GUILD]: 'event_lv16',
  [ExportConst.$_SECONED_LGOIN]: 'fb_mobile_ADD_PAYMENT_INFO',
  [ExportConst.$_PAY_300]: 'fb_mobile_CONTENT_VIEW',
  [ExportConst.$_PAY_980]: 'fb_mobile_SEARCH',
  [ExportConst.$_SEVENT_LGOIN]: 'fb_mobile_RATE',
  [ExportConst.$_DIAMOND_2000]: 'fb_mobile_SPENT_CREDITS',
  [ExportConst.$_LOAD_2_PART]: 'event_sent_next',
  [ExportConst.$_CZQG]: 'fb_mobile_LEAD',
  [ExportConst.$_XJHL]: 'fb_mobile_initial_checkout',
  [ExportConst.$_firstLogin]: 'event_sent',
};
const REPORTED_CHECKPOINTS = ['2-1', '3-1', '4-1'];
const REPORTED_LEVELS = [9, 16, 25, 38, 44];

/** Returns the name of an event, or undefined if it is not reported. */
function nameOf(event: number, checkpoint = ''): string | undefined {
  // Without a role the level counts as 0, which is not in the list, so nothing is reported.
  const level = models.$_role?.f_level ?? 0;
  // Level 16 gives `event_lv16`, level 17 gives undefined.
  if (event === ExportConst.$_levelUp) return REPORTED_LEVELS.includes(level) ? `event_lv${level}` : undefined;
  if (event !== ExportConst.$_CHECK_POINT_ONE_complete) return EVENTS[event];
  // `2-1` gives `event_ka_2-1`. A call without a checkpoint has the empty default and is not
  // reported.
  return REPORTED_CHECKPOINTS.includes(checkpoint) ? `event_ka_${checkpoint}` : undefined;
}

/** Base class of the overseas apps. They also report events, invite friends, and open web pages and the app store. */
export abstract class HaiWaiSDK extends HostAppSDK {
  override get store(): ChargeIosCVODic {
    return GameManager.cvo.f_getChargeGooglePay();
  }

  override f_exportLevel(): void {
    super.f_exportLevel();
    // The event carries no level. `nameOf` reads it from the role, which must already have the new
    // level at this point.
    this.f_exporOther(ExportConst.$_levelUp);
  }
  override f_exporOther(event: number, text?: string): void {
    const name = nameOf(event, text);
    if (!name) return;
    const isOnce = event === ExportConst.$_firstLogin;
    // Spreading `false` adds no field, so `needOnce` is only present for the first login.
    this.report('exportEvent', { ...(isOnce && { needOnce: 1 }), type: this.formatEvent(name) });
  }
  protected formatEvent(event: string): string {
    return event;
  }

  override f_goLink(address: string): void {
    bridge.call('goLink', address);
  }
  override f_fbInivit(): void {
    bridge.call('fbkInivit');
  }
}
