import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { EventFunManager } from '../../framework/EventFunManager';
import { list, rows } from '../../framework/layout';
import { ActIconEvent } from './IconConst';
import { ActivityStatus, status } from './records';

const icons = () => models.f_getActIcon();

export class ActivityStatusCMD extends message(Protocol.$_ACTIVITY_UPDATE, { answer: status }) {
  protected override f_onAnswer({ $_iconId, $_status, $_leftTime }: Answer<this>): void {
    icons().f_getActIconInfo($_iconId).f_updateInfo($_status, $_leftTime);
    EventFunManager.f_dispatchFun(icons(), ActIconEvent.$_SINGLE_UPDATE, $_iconId);
  }
}

/** All activities that the server knows. Those missing from the list are over. */
export class ActivityStatusListCMD extends message(Protocol.$_ACTIVITY_LIST_UPDATE, {
  answer: { $_list: list(rows(ActivityStatus)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    icons().f_clearIconlist();
    for (const { $_iconId, $_status, $_leftTime } of $_list) {
      icons().f_getActIconInfo($_iconId).f_updateInfo($_status, $_leftTime);
    }
    EventFunManager.f_dispatchFun(icons(), ActIconEvent.$_LIST_UPDATE);
  }
}

/** Ignored, because `ActivityStatusCMD` reports the end as well. */
export class ActivityEndCMD extends message(Protocol.$_ACTIVITY_END) {}
