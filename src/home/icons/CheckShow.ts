import { ActivityEvent } from '../../activity/framework/ActivityConst';
import { ConditionVO } from '../../core/config/ConditionVO';
import type { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { nextHashCode } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { GuildEvent } from '../../guild/core/GuildConst';
import { ActIconEvent, ShowPos, ShowType } from './IconConst';
import type { DailyActivityCVO } from './tables';

/** Milliseconds between the first login and the first check. Until then, the home screen has no icons. */
const FIRST_CHECK_DELAY = 1000;

/**
 * Decides which icons are visible, and adds each one to its part of the home screen (`ShowPos`). The icon of a function
 * appears when its unlock rule is met, and disappears when its close rule is met. The icon of an activity is only
 * visible while the activity is running or announced.
 */
export class CheckShow {
  readonly hashCode = nextHashCode();
  /** Icons that wait for a role level. */
  private waiting = new Map<number, DailyActivityCVO>();
  /** True after the first login. Changes before that are ignored. */
  private $_isInit = false;
  /** True during a check. Activities may report their state meanwhile, which must not start another check. */
  private isChecking = false;

  constructor() {
    const { $_roleDispatcher, f_getActIcon } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_onLevelUp, this);
    EventFunManager.f_addFun($_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, this.f_onActListUpda, this);
    EventFunManager.f_addFun(f_getActIcon(), ActIconEvent.$_LIST_UPDATE, this.f_onActListUpda, this);
    EventFunManager.f_addFun(f_getActIcon(), ActIconEvent.$_SINGLE_UPDATE, this.f_onActSingleUpd, this);
    for (const event of [GuildEvent.$_GUILD_INFO, GuildEvent.$_DEPART]) {
      EventFunManager.f_addFun(models.f_getGuild(), event, this.f_onActListUpda, this);
    }
  }
  private get table() {
    return GameManager.cvo.f_getDailyActivity();
  }
  private rowsOf(type: number): DailyActivityCVO[] {
    return this.table
      .f_getTypeIds(type)
      .map((id) => this.table.f_getCvo(id))
      .filter((row) => row !== undefined);
  }

  f_afterLogin(_first: boolean): void {
    if (this.$_isInit) this.f_checkInit();
    else Manager_T.$_render.f_add(this.f_checkInit, this, FIRST_CHECK_DELAY, 1);
    this.$_isInit = true;
  }
  f_checkInit(): void {
    Manager_T.$_render.f_remove(this.f_checkInit, this);
    this.f_init();
  }
  f_init(): void {
    this.checkAll(this.rowsOf(ShowType.FUNCTION));
    this.f_onActListUpda();
  }

  // Changes

  f_onActListUpda(): void {
    if (this.$_isInit) this.checkAll([...this.rowsOf(ShowType.TIMED), ...this.rowsOf(ShowType.UNTIMED)]);
  }
  f_onActSingleUpd(ids: number | readonly number[]): void {
    if (this.$_isInit) this.checkAll([ids].flat().flatMap((id) => this.table.f_getCvo(id) ?? []));
  }
  private checkAll(rows: readonly DailyActivityCVO[]): void {
    if (this.isChecking) return;
    this.isChecking = true;
    try {
      for (const row of rows) this.f_checkAdd(row);
    } finally {
      this.isChecking = false;
    }
  }

  /** Adds and removes icons whose unlock or close rules are met at the new level. */
  f_onLevelUp(): void {
    if (!this.$_isInit) return;
    for (const row of [...this.waiting.values()].reverse()) this.f_checkOpen(row);
    for (const row of this.rowsOf(ShowType.FUNCTION).reverse()) this.f_checkClose(row);
  }
  f_checkOpen(row: DailyActivityCVO): void {
    if (!ruleOf(row.$_openId)?.f_isOpen()) return;
    this.waiting.delete(row.id);
    this.f_addIcon(row);
  }
  f_checkClose(row: DailyActivityCVO): void {
    if (ruleOf(row.$_closeId)?.f_isOpen()) this.f_delIcon(row);
  }

  // Adding and removing icons

  /** Adds the icon if its unlock rule is met. Otherwise removes it; a new level can then add it. */
  f_checkAdd(row: DailyActivityCVO): void {
    const rule = ruleOf(row.$_openId);
    if (!rule || rule.f_isOpen()) {
      this.f_addIcon(row);
      return;
    }
    const isWaiting = rule.$_conds.some(
      (condition) => condition.$_type === ConditionVO.$_LEVEL && !condition.f_isSatisfy(),
    );
    if (isWaiting) this.waiting.set(row.id, row);
    this.f_delIcon(row);
  }
  f_addIcon(row: DailyActivityCVO): void {
    if (this.updateOwnLists(row)) return;
    const part = partOf(row);
    if (!part) return;
    const icon = part.f_actIcon?.f_getIcon(row);
    if (!row.f_isShow()) part.f_delIcons(row);
    else if (icon) {
      // The next round of the activity can have another picture.
      icon.f_switchIcon();
      icon.f_showMainAni();
      icon.f_runCountdown();
    } else part.f_addIcons(row);
  }
  f_delIcon(row: DailyActivityCVO): void {
    if (!this.updateOwnLists(row) && !row.f_isShow()) partOf(row)?.f_delIcons(row);
  }
  /**
   * Updates `DownCenterHome` or the activity centre (the list of timed activities) if one of them contains the icon.
   * Both create their icons themselves. Returns false if the icon is elsewhere.
   */
  private updateOwnLists(row: DailyActivityCVO): boolean {
    const { $_home } = models.f_getGame();
    if (row.$_showPos === ShowPos.BOTTOM) $_home?.f_downCenter?.f_updateIcons();
    else if (row.$_showPos === ShowPos.NOTICE && $_home) models.f_getActIcon().f_updActNotice(row);
    else return false;
    return true;
  }

  f_dispose(): void {
    Manager_T.$_render.f_removeAll(this);
    EventFunManager.f_removeFunAll2(this);
  }
}

function ruleOf(id: number): OpenCVO | undefined {
  return GameManager.cvo.f_getOpen().f_getCVO(id);
}
/** Returns the part of the home screen that contains the icon. */
function partOf({ $_showPos }: DailyActivityCVO) {
  const { $_home } = models.f_getGame();
  return {
    [ShowPos.TOP]: $_home?.f_leftTop,
    [ShowPos.PANEL]: $_home?.f_leftDown,
    [ShowPos.RIGHT]: $_home?.f_rightTop,
  }[$_showPos];
}
