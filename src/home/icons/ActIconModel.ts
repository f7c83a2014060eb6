import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { activities, type Run } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { ActIconInfo } from './ActIconInfo';
import { ActIconEvent } from './IconConst';
import { DailyActivityCVO } from './tables';

const SECOND = 1000;

/** Holds the states of all activity icons, and notices when activities begin and end. */
export class ActIconModel extends BaseModel_T {
  declare $_iconList: KeysObject<number, ActIconInfo>;
  /** The activities that were running at the last check. */
  declare private lastRuns: ReadonlyMap<string, Run>;

  override f_init(): void {
    this.$_iconList ??= new KeysObject();
    for (const info of this.$_iconList.f_values) info.f_reset();
    this.lastRuns = new Map();
    const { $_UPDATE_VIP, $_UPDATE_CHECKPOINT } = RoleEvent;
    // A new VIP level or checkpoint can unlock functions.
    for (const event of [$_UPDATE_VIP, $_UPDATE_CHECKPOINT]) {
      EventFunManager.f_addFun(models.$_roleDispatcher, event, this.f_renew, this);
    }
  }

  f_getActIconInfo(id: number): ActIconInfo {
    let info = this.$_iconList.f_get(id);
    if (!info) {
      info = new ActIconInfo(id);
      this.$_iconList.f_put(id, info);
    }
    return info;
  }
  /** Resets all states. Called when the server has sent a new list of activities. */
  f_clearIconlist(): void {
    for (const info of this.$_iconList.f_values) info.f_reset();
  }
  /** Returns true if any activity of that type is open. */
  f_isOpen(type: number): boolean {
    const table = GameManager.cvo.f_getDailyActivity();
    return table.f_getActTypeIds(type).some((id) => table.f_getCvo(id)?.f_status === DailyActivityCVO.$_STATE_IN);
  }
  f_updActNotice(_row: DailyActivityCVO): void {
    this.raise(ActIconEvent.$_UPD_ACT_NOTICE);
    this.f_startCallLater();
    models.f_getGame().$_home?.f_downCenter?.f_updateIcons();
  }

  // Running activities. Features do not have to report that an activity has begun, because this model checks all
  // activities whenever another model has changed.

  override f_newDay(): void {
    this.f_renew();
  }
  override f_newLevel(): void {
    this.f_renew();
  }
  /** Updates the red dots of all models, because the running activities or the unlocked functions have changed. */
  f_renew(): void {
    for (const model of BaseModel_T.$_dic) if (model.reds) model.updateReds();
    this.f_startCallLater();
  }
  f_onDrawn(model: BaseModel_T): void {
    if (model !== this) this.f_startCallLater();
  }
  /** Calls `f_draw` in the next frame. Other models wait 300 ms. */
  override f_startCallLater(): void {
    Manager_T.$_render.f_add(this.f_repaint, this, 0, 1);
  }
  override f_draw(): void {
    if (!models.$_role) return;
    const runs = activities.refresh();
    const ends = runs.flat().flatMap(({ end }) => end || []);
    const now = serverSeconds();
    const { $_render } = Manager_T;
    $_render.f_remove(this.f_renew, this);
    if (ends.length) $_render.f_add(this.f_renew, this, (Math.min(...ends) - now) * SECOND, 1);

    const { lastRuns } = this;
    const current = new Map(runs.flatMap((some, i) => some.map((run) => [[i, run.id, run.at].join(), run])));
    const hasEnded = [...lastRuns].some(([key, { end }]) => !current.has(key) || (!!end && end <= now));
    const hasChanged = [...current].some(([key, { end, picture }]) => {
      const last = lastRuns.get(key);
      return !last || last.end !== end || last.picture !== picture;
    });
    if (!hasEnded && !hasChanged) return;
    this.lastRuns = current;
    this.f_renew();
    if (hasEnded) EventFunManager.f_dispatchFun(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE);
    // Open hubs show a new activity only when they open again.
    else this.raise(ActIconEvent.$_LIST_UPDATE);
  }
}
