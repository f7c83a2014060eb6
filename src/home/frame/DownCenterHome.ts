import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { GuildConst } from '../../guild/core/GuildConst';
import { GCopyConst, GuildCopyEvent } from '../../guild/dungeon/GCopyConst';
import { GuildBattleConst } from '../../guild/war/GuildBattleConst';
import { DailyActivityId, ShowPos, ShowType } from '../icons/IconConst';
import { DailyActivityCVO } from '../icons/tables';
import { ActivityCenterView } from '../icons/views/ActivityCenterView';
import { DownCenterHomeItem } from './DownCenterHomeItem';
import { DownCenterHomeSkin } from './skins';

const ITEM = { width: 122, height: 110 };
/** Number of entries visible without scrolling. */
const VISIBLE_ENTRIES = 2;
/** Distance between the top of the row and the lower edge of the screen. */
const DISTANCE_FROM_BOTTOM = 230;
/** Milliseconds that `f_updateIcons` waits before the row is redrawn. */
const UPDATE_DELAY = 1000;

/**
 * A row of entries at the bottom of the screen: functions, timed activities and guild tips. A guild tip invites the
 * player to join a guild, or leads to the boss or a reward of the guild dungeon.
 *
 * The game never shows this row: `HomeView2` always calls `f_switch(false)`.
 */
export class DownCenterHome extends skinned(EUIView_T, DownCenterHomeSkin) {
  $_isShow = false;
  declare $_list: ScrollerContainer2;

  get f_isShow(): boolean {
    return this.$_isShow;
  }
  f_switch(show: boolean): void {
    if (show === this.$_isShow) return;
    this.$_isShow = show;
    if (show) {
      Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_HOME, this);
      this.f_addResize(this.f_resize);
      this.f_resize();
      this.f_invalidate(InvalidationType_T.$_DATA);
    } else {
      this.f_addResize(null);
      this.removeFromParent();
    }
  }
  f_resize(): void {
    const { $_contentWidth, $_contentHeight } = Manager_T.$_stage;
    this.x = ($_contentWidth - this.width) >> 1;
    this.y = $_contentHeight - DISTANCE_FROM_BOTTOM;
    Manager_T.$_stage.f_updateScale(this);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_list = Manager_T.$_pool.f_create(ScrollerContainer2);
    this.$_list.f_initialize(DownCenterHomeItem, ITEM.width, ITEM.height);
    this.$_scroller.f_container = this.$_list;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getGuildCopy(), GuildCopyEvent.$_FLUSH_HOME_DOWN_SHOW, this.f_drawList);
  }

  /** Redraws the row after a delay. Several calls meanwhile cause only one redraw. */
  f_updateIcons(): void {
    Manager_T.$_render.f_add(this.f_onUpdate, this, UPDATE_DELAY, 1);
  }
  f_onUpdate(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawList();
  }
  f_drawList(): void {
    const entries = homeEntries();
    const isLong = entries.length > VISIBLE_ENTRIES;
    const { $_scroller, $_leftArrow, $_rightArrow } = this;
    $_leftArrow.visible = $_rightArrow.visible = isLong;
    $_scroller.visible = entries.length > 0;
    if (!entries.length) return;
    $_scroller.width = ITEM.width * Math.min(entries.length, VISIBLE_ENTRIES);
    $_scroller.x = (this.width - $_scroller.width) >> 1;
    $_scroller.scrollPolicyH = isLong ? 'on' : 'off';
    // The left arrow is mirrored, so it extends to the left of its x position.
    $_leftArrow.x = $_scroller.x;
    $_rightArrow.x = $_scroller.x + $_scroller.width;
    this.$_list.f_setDataProvider(entries);
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_onUpdate, this);
    super.f_dispose();
  }
}

/** Returns the entries in display order. */
function homeEntries(): DailyActivityCVO[] {
  const activities = GameManager.cvo.f_getDailyActivity();
  const rowsOf = (ids: readonly number[]) =>
    ids.map((id) => activities.f_getCvo(id)).filter((row) => row !== undefined);

  const functions = rowsOf(activities.f_getShowPosIds(ShowPos.BOTTOM))
    .filter((row) => row.$_showType === ShowType.FUNCTION)
    .flatMap((row) => (row.id === DailyActivityId.$_ACT_NOTICE ? activityCentre(row) : row));
  const timed = rowsOf(activities.f_getTypeIds(ShowType.TIMED))
    .filter((row) => row.$_showPos === ShowPos.BOTTOM && row.f_isShow() && row.f_isAllSatisfy())
    .filter((row) => row.id !== GuildBattleConst.$_ACT_ID || !!models.$_role?.$_guildId);

  const dungeon = models.f_getGuildCopy();
  const { $_GUILD_COPY_LINK_ID, $_HOME_SHOW_MONSTER_HP, $_HOME_SHOW_PASSREWARD } = GCopyConst;
  const tips = [
    dungeon.f_needHomeShowHp && guildTip($_GUILD_COPY_LINK_ID, $_HOME_SHOW_MONSTER_HP),
    dungeon.f_needHomeShowReward && guildTip($_GUILD_COPY_LINK_ID, $_HOME_SHOW_PASSREWARD),
    models.f_getGuild().f_addGuildTip && guildTip(GuildConst.$_LINK_ID_ZD, GuildConst.$_HOME_SHOW_ADD_GUILD),
  ];
  return [...functions, ...tips.filter((entry) => !!entry), ...timed];
}
/**
 * Returns the entry of the activity centre, a window that lists timed activities (`ActivityCenterView`). If the window
 * would list only one activity, returns the entry of that activity. If the window would be empty, returns no entry.
 */
function activityCentre(row: DailyActivityCVO): DailyActivityCVO[] {
  const notices = ActivityCenterView.f_getSortDatas(false);
  return notices.length > 1 ? [row] : notices;
}
function guildTip($_viewlinkId: number, $_otherType: number): DailyActivityCVO {
  return Object.assign(new DailyActivityCVO({ $_viewlinkId }), { $_otherType });
}
