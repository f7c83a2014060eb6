/*
 * Shows one entry of the home row: it picks the icon for the data row, counts the remaining time
 * down once a second and follows the row's link on a tap. `f_drawData` registers `f_runCountdown`
 * with the render manager, and the callback reads `$_data` afresh at each run. The countdown
 * removes itself at zero, while clearing, redrawing and disposing also remove it. A finished entry
 * either stays without its time or asks `DownCenterHome` to rebuild the row.
 */
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { models } from '../../core/registry/models';
import { EventType, skinned, Tween } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { GuildConst } from '../../guild/core/GuildConst';
import { GCopyConst } from '../../guild/dungeon/GCopyConst';
import { GuildBattleConst, GuildBattleEvent } from '../../guild/war/GuildBattleConst';
import { DailyActivityId, ShowPos, ShowType } from '../icons/IconConst';
import type { DailyActivityCVO } from '../icons/tables';
import { DownCenterHomeItemSkin } from './skins';

/**
 * Pictures of the guild tips, by `$_otherType`. A guild tip is an entry that invites the player to join a guild, or
 * leads to the guild dungeon. Other entries use `f_icon`.
 */
const GUILD_PICTURES: Readonly<Record<number, string>> = {
  [GCopyConst.$_HOME_SHOW_MONSTER_HP]: 'main_icon_20_png',
  [GCopyConst.$_HOME_SHOW_PASSREWARD]: 'main_icon_21_png',
  [GuildConst.$_HOME_SHOW_ADD_GUILD]: 'main_icon_30_png',
};
const SECOND = 1000;
const GREEN = 0x60ff6f;
/** Ids of the entries that stay in the row when their countdown is over. Only the time disappears. */
const KEPT_AFTER_COUNTDOWN: readonly number[] = [DailyActivityId.$_GUILD_RED_PACKET, DailyActivityId.$_ACT_NOTICE];

/** An entry in the row at the bottom of the home screen, with its remaining time. */
export class DownCenterHomeItem extends skinned(ScrollerItem2<DailyActivityCVO>, DownCenterHomeItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    // The time text takes taps as well as the icon, so both lead to `f_onClick`.
    for (const part of [this.$_iconImg, this.$_cdTxt]) {
      part.touchEnabled = true;
      this.f_addE(part, EventType.TOUCH_TAP, this.f_onClick);
    }
  }
  override f_clearData(): void {
    super.f_clearData();
    this.stopCountdown();
  }
  private stopCountdown(): void {
    Manager_T.$_render.f_remove(this.f_runCountdown, this);
  }

  override f_drawData(row: DailyActivityCVO): void {
    this.$_iconImg.source = row.$_otherType ? GUILD_PICTURES[row.$_otherType] : row.f_icon;
    // Guild tips carry a non-zero `$_otherType` and have no end time, so they are excluded here as
    // well as the functions.
    const isTimed = !row.$_otherType && row.$_showType !== ShowType.FUNCTION;
    this.$_txtBack.visible = this.$_cdTxt.visible = isTimed;
    // The item may have shown a timed row before. Without this call, its timer would go on writing
    // times for the new row.
    this.stopCountdown();
    if (isTimed) {
      Manager_T.$_render.f_add(this.f_runCountdown, this, SECOND, 0, null, true);
      // Fills in the time at once. This must follow `f_add`: if the countdown is already over,
      // this run removes the timer that was just added.
      this.f_runCountdown();
    }
    this.f_shake(row.id === DailyActivityId.$_GUILD_RED_PACKET);
  }
  /** Starts or stops shaking the icon. The icon of the guild's red packets shakes. */
  f_shake(on: boolean): void {
    // The old loop must end first, or a second one would run beside it. It may have stopped at 2
    // or -2, hence the reset to the centre.
    Tween.removeTweens(this.$_iconImg);
    this.$_iconImg.horizontalCenter = 0;
    if (!on) return;
    // One round takes 1000 + 100 + 200 = 1300 ms, and then the icon jumps back to the centre.
    Tween.get(this.$_iconImg, { loop: true })
      .wait(SECOND)
      .to({ horizontalCenter: 2 }, 100)
      .to({ horizontalCenter: -2 }, 200)
      .set({ horizontalCenter: 0 });
  }
  f_runCountdown(): void {
    const row = this.$_data;
    if (!row || row.$_otherType) {
      this.stopCountdown();
      return;
    }
    this.$_cdTxt.textColor = GREEN;
    if (row.f_countdown > 0) {
      this.$_cdTxt.text = DateUtil_T.f_formatStr(row.f_countdown, DateUtil_T.$_DD_HH_MM_SS, true);
      return;
    }
    // `war` is false for other entries. For the guild battle it is the model on which the end is
    // announced, once, because the timer stops right after.
    const war = row.id === GuildBattleConst.$_ACT_ID && models.f_getGuildBattle();
    if (war) EventFunManager.f_dispatchFun(war, GuildBattleEvent.$_CHALLENGE_INFO);
    this.stopCountdown();
    if (KEPT_AFTER_COUNTDOWN.includes(row.id)) {
      this.$_txtBack.visible = false;
      this.$_cdTxt.text = '';
    } else if (row.$_showPos === ShowPos.BOTTOM && row.$_showType !== ShowType.FUNCTION) {
      // The home screen may not exist, hence the optional calls. The rebuilt row filters the timed
      // activities again.
      models.f_getGame().$_home?.f_downCenter?.f_updateIcons();
    }
  }

  f_onClick(): void {
    const row = this.$_data;
    if (!row) return;
    const dungeon = models.f_getGuildCopy();
    const { $_HOME_SHOW_MONSTER_HP, $_HOME_SHOW_PASSREWARD } = GCopyConst;
    // The dungeon tips pass one argument to the link: the present level for the boss, or the
    // reward's id. Other entries pass null.
    const args =
      (row.$_otherType === $_HOME_SHOW_MONSTER_HP && [`${dungeon.f_nowLv}`]) ||
      (row.$_otherType === $_HOME_SHOW_PASSREWARD && [`${dungeon.f_getPassRewardId}`]) ||
      null;
    ViewLinkCVO.f_gotoTo(row.f_link, args, ViewOpenType_T.$_GOTO);
  }

  override f_dispose(): void {
    this.stopCountdown();
    if (this.$_iconImg) Tween.removeTweens(this.$_iconImg);
    super.f_dispose();
  }
}
