import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Image, type Label, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { GPointConst, GPointEvent } from '../GPointConst';
import type { GPointGuildInfo } from '../records';
import { GPointViewSkin } from '../skins';
import { createCities, type GPointCity } from './GPointCity';

const { $_TAB_ENMY, $_TAB_SELF, $_TAG_RED, $_TAG_BLUE } = GPointConst;
/** Scroll position of the right end of the map. */
const SCROLL_END = 720;
/** Scroll position of the middle of the map. */
const SCROLL_MIDDLE = 360;
const RED_BACK = 'comS9_jdqdz_red_di_png';
const BLUE_BACK = 'comS9_jdqdz_blue_di_png';
/**
 * X positions of the latest news. The text enters at `start` on the right, moves more slowly from `slower` on, and
 * disappears when its right edge reaches `end`.
 */
const NEWS_X = { start: 570, slower: 470, end: 185 };
/** Duration of the fast and the slow part of this animation, in milliseconds. */
const NEWS_MS = { fast: 500, slow: 6000 };
/** Time in milliseconds from the moment when the countdown shows 1 to the update of the screen for the new contest. */
const START_DELAY = 1100;

const model = () => models.f_getGPoint();
const time = (seconds: number) => DateUtil_T.f_formatStr(seconds, DateUtil_T.$_HH_MM_SS);

/** Map with the strongholds of one of the two guilds. */
export class GPointView extends skinned(PersistentView, GPointViewSkin) {
  $_tabIdx: number = $_TAB_ENMY;
  declare private cities: GPointCity[];

  override f_start(): void {
    super.f_start();
    controls.$_gPoint.enterView(true);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  /** On short screens, the screen is scaled down, but the map keeps its size and fills the whole width. */
  override f_resize(): void {
    super.f_resize();
    const { width, height } = Manager_T.$_stage;
    const scale = 1 / this.scaleX;
    const [x, y] = [-this.x * scale, -this.y * scale];
    Object.assign(this.$_scroller, { x, y, width, height, scaleX: scale, scaleY: scale });
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg1.url = this.$_bg2.url = GameManager.$_path.f_getPointPath('bg1', 'png');
    this.cities = this.own(createCities((id) => this.tapCity(id)));
    for (const city of this.cities) this.$_cityLayer.addChild(city);

    this.button(this.goBack, this.$_btnClose);
    this.button(() => explain(word('gPointIV1'), true), this.$_btnHelp);
    this.button(() => open(ViewId.G_POINT_REWARD_TIP), this.$_btnReward);
    this.button(() => open(ViewId.G_POINT_RECORD), this.$_btnRecord);
    this.button(() => open(ViewId.G_POINT_UP_TIP), this.$_btnUp);
    this.button(this.switchSide, this.$_btnTab);
    // At present, players cannot buy the attribute bonus.
    this.$_btnUp.visible = false;
    this.button(() => this.$_scroller.f_scrollTo(0), this.$_toLeftImg);
    this.button(() => this.$_scroller.f_scrollTo(SCROLL_END), this.$_toRightImg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const event = GPointEvent;
    this.follow(model(), [event.POINT_DATA], this.drawSides);
    this.follow(model(), [event.CHECK_RED], this.drawReds);
    this.follow(model(), [event.GUILD_DATA, event.ACT_BEGIN], this.drawAll);
    this.follow(model(), [event.CHALLENGE_COUNT], this.drawCount);
    this.follow(model(), [event.RECORD_ANIM], this.playNews);
    this.f_addE(this.$_scroller.viewport, EventType.PROPERTY_CHANGE, this.drawArrows);
    this.every(1000, this.onSecond);
    this.$_scroller.f_scrollTo(SCROLL_MIDDLE, false);
    this.drawAll();
  }

  private switchSide(): void {
    this.$_tabIdx = this.$_tabIdx === $_TAB_ENMY ? $_TAB_SELF : $_TAB_ENMY;
    this.drawCities();
  }
  private tapCity(id: number): void {
    if (!model().$_enmyGuildId && model().f_getEndTimeSeconds() <= 0) {
      FloatMsg.f_show(word('gPointIV21', word('gPointIV22')));
    } else controls.$_gPoint.pointDetail(this.$_tabIdx === $_TAB_SELF, id);
  }

  private drawArrows(): void {
    const { scrollH } = this.$_scroller.viewport;
    this.$_toLeftImg.visible = scrollH > 0;
    this.$_toRightImg.visible = scrollH < SCROLL_END;
  }
  private drawAll(): void {
    this.drawArrows();
    this.playNews();
    this.drawCount();
    this.drawReds();
    this.drawSides();
    this.drawLater(this.onSecond);
  }
  private drawCount(): void {
    this.$_cTimes.html = word('gPointIV41', model().f_leftCount);
  }
  private drawReds(): void {
    this.$_rewardRed.visible = model().$_rewardRed;
    this.$_recordRed.visible = model().$_recordRed;
  }

  private drawSides(): void {
    const { $_myGuildData: mine, $_enmyGuildData: theirs, $_enmyGuildId, $_enmyGuildName } = model();
    const hasOpponent = !!$_enmyGuildId && !!mine;
    const flagsTakenFrom = (side: GPointGuildInfo | null) => `x${($_enmyGuildId && side?.f_tagCount) || 0}`;
    this.$_myName.text = models.f_getGuild().f_showName ?? '';
    this.$_enmyName.text = $_enmyGuildId ? $_enmyGuildName : word('gPointIV32');
    this.$_myScore.text = flagsTakenFrom(theirs);
    this.$_enmyScore.text = flagsTakenFrom(mine);
    setColor(this.$_myBack, this.$_myFlag, hasOpponent && !theirs?.$_isBlue);
    setColor(this.$_enmyBack, this.$_enmyFlag, !hasOpponent || !mine?.$_isBlue);
    this.drawCities();
  }
  private drawCities(): void {
    const { $_myGuildData, $_enmyGuildData, $_enmyGuildId } = model();
    const isEnemy = this.$_tabIdx === $_TAB_ENMY;
    const side = isEnemy ? $_enmyGuildData : $_myGuildData;
    this.$_btnTab.source = isEnemy ? 'jdqdz_icon_wf_png' : 'jdqdz_icon_df_png';
    this.$_cityLayer.visible = !!side?.$_pointData.has(1);
    if (!side) return;
    for (const city of this.cities) {
      const state = $_enmyGuildId ? side.$_pointData.get(city.id) : undefined;
      city.show(state ? side.$_isBlue : isEnemy, state);
    }
  }

  private onSecond(): void {
    const left = model().f_getEndTimeSeconds();
    const next = model().f_getNextStartSeconds();
    this.$_timeTxt.html = left > 0 ? word('gPointIV27', time(left)) : word('gPointIV40', time(next));
    if (left <= 0) {
      if (next === 1) Manager_T.$_render.f_add(this.onStart, this, START_DELAY, 1);
    } else if (!model().$_canJoin) {
      FloatMsg.f_show(word('gPointIV42'));
      this.goBack();
    }
  }
  private onStart(): void {
    model().f_checkRed();
    Manager_T.$_view.f_hide(ViewId.G_POINT_UP_TIP);
    Manager_T.$_view.f_hide(ViewId.G_POINT_FIGHT);
    this.drawAll();
  }

  /** Moves the latest news across the map, unless the player has already seen it. */
  private playNews(): void {
    const { $_recordRed, $_lastRecord } = model();
    const text: Label = this.$_noticeTxt;
    const show = (isVisible: boolean) => {
      for (const part of [this.$_noticeBack, this.$_noticeIcon, text]) part.visible = isVisible;
    };
    Tween.removeTweens(text);
    show($_recordRed && !!$_lastRecord);
    if (!text.visible) return;
    text.html = $_lastRecord;
    text.x = NEWS_X.start;
    Tween.get(text)
      .to({ x: NEWS_X.slower }, NEWS_MS.fast)
      .to({ x: NEWS_X.end - text.textWidth }, NEWS_MS.slow)
      .call(() => show(false));
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.onStart, this);
    if (this.$_noticeTxt) Tween.removeTweens(this.$_noticeTxt);
    this.$_scroller?.f_stopAnimation();
    controls.$_gPoint.enterView(false);
    super.f_dispose();
  }
}

function setColor(back: Image, flag: Image, isBlue: boolean): void {
  back.source = isBlue ? BLUE_BACK : RED_BACK;
  flag.source = isBlue ? $_TAG_BLUE : $_TAG_RED;
}
