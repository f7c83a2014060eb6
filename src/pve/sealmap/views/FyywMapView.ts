/*
 * Shows the whole seal map with an item for each point, and beside it the details and countdown of
 * the chosen point. Model events redraw the items and the details, while a timer updates the
 * countdown every second. The same timer compares the states of all points with those of the last
 * check and tells the model when one has changed. The chosen id isn't decided here: drawPoint
 * takes it from chosenPoint, which the items influence when they are tapped.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { FfywConst, FyywEvent } from '../FfywConst';
import { secondsUntilReset } from '../secondsUntilReset';
import { fyyw1Skin } from '../skins';
import type { FfywInfoCVO } from '../tables';
import { chosenPoint, FyywMapItemView } from './FyywMapItemView';

/** Maximum scroll position. */
const MAX_SCROLL = 360;
/** Picture with the text of the button, and its x position. */
const SEAL_LABEL = { source: 'label_btn2_qwfy_png', x: 554 };
const CHALLENGE_LABEL = { source: 'label_ffyw_tzzlr_png', x: 543 };
const model = () => models.f_getFyyw();
const table = () => GameManager.cvo.f_getFyyw();

/** The seal map. It has places, called points, that monsters or players hold. */
export class FyywMapView extends skinned(PersistentView, fyyw1Skin) {
  /** Point whose details are shown. */
  id = 0;
  /** End of the countdown in server seconds. 0 means the next reset of the map. */
  $_endTime = 0;
  /** States of all points at the last check. */
  private states = '';
  /**
   * Items by point id. f_configUI fills the map once, and f_drawData redraws its items.
   */
  private items: Map<number, FyywMapItemView> = new Map();

  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getFfywPath('bg1', 'jpg');
    this.button(this.challenge, this.$_btn0, this.$_btn1);
    // Opens nothing while the chosen id has no table row.
    this.button(() => this.row && open(ViewId.FYYW_SHOW, this.row), this.$_lookbtn);
    this.button(() => explain(word('ffywIV23'), true), this.$_tipbtn);
    this.button(() => {
      // Forgets the tapped point, so chosenPoint falls back to the recommended one the next time.
      FfywConst.$_bossid = 0;
      this.goBack();
    }, this.$_closebtn);
    // A point with a lower id covers one with a higher id.
    for (const { id, $_local } of table().f_getAllInfo()) {
      const item = new FyywMapItemView();
      item.f_setData(id);
      [item.x, item.y] = $_local;
      this.items.set(id, this.own(this.$_cityLayer.addChildAt(item, 0)));
    }
    model().requestMap();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_ONE_INFO, $_ALL_INFO, $_COUNT, $_TIMEOVER, $_BEIQIANG, $_CHANGE_ICON } = FyywEvent;
    this.follow(model(), [$_ONE_INFO, $_ALL_INFO, $_COUNT, $_TIMEOVER, $_BEIQIANG], this.f_drawData);
    // The items follow this event themselves, so only the details are drawn here.
    this.follow(model(), [$_CHANGE_ICON], this.drawPoint);
    this.f_addE(this.$_toLeftImg, EventType.TOUCH_TAP, () => this.f_scrollTo(0, true, this.drawArrows, this));
    this.f_addE(this.$_toRightImg, EventType.TOUCH_TAP, () => this.f_scrollTo(MAX_SCROLL, true, this.drawArrows, this));
    this.every(1000, this.f_updateTime);
    this.f_drawData();
  }
  private get row(): FfywInfoCVO | undefined {
    return table().f_getInfo(this.id);
  }

  f_scrollTo(...args: Parameters<Scroller_TT['f_scrollTo']>): void {
    this.$_scroller.f_scrollTo(...args);
  }
  /**
   * Hides the arrow for the end that has been reached. The taps scroll to exactly the two values
   * compared here.
   */
  private drawArrows(): void {
    const { scrollH } = this.$_scroller.viewport;
    this.$_toLeftImg.visible = scrollH !== 0;
    this.$_toRightImg.visible = scrollH !== MAX_SCROLL;
  }

  private f_drawData(): void {
    this.$_dextext.text = word('ffywIV4', model().f_left, model().f_total);
    for (const item of this.items.values()) item.f_drawData();
    this.drawPoint();
  }
  private drawPoint(): void {
    // Must come first, because `row` and `state` are read through this id.
    this.id = chosenPoint();
    const { row } = this;
    if (!row) return;
    this.$_power.value = row.$_power;
    this.$_bosslevel.text = word('ffywIV1', row.f_level);
    this.$_bossname.text = word('ffywIV2', row.$_name);
    const [x, y] = row.$_monsterlocal;
    this.$_boss.x = x;
    this.$_boss.y = y;
    this.$_boss.scaleX = row.$_scale;
    this.$_boss.scaleY = row.$_scale;
    this.$_boss.look = row.f_look;
    Object.assign(this.$_btn1, this.state === 'occupying' ? CHALLENGE_LABEL : SEAL_LABEL);
    this.f_updateTime();
  }
  /**
   * A point counts as unknown while it is missing or its `$_refresh` isn't set, and then no
   * countdown is shown.
   */
  private get state() {
    const point = model().f_getPoint(this.id);
    return point?.$_refresh ? point.f_state : 'unknown';
  }
  private f_updateTime(): void {
    const point = model().f_getPoint(this.id);
    const { state } = this;
    // A missing or past end gives 0, so the countdown never becomes negative.
    const left = (end = 0) => Math.max(0, end - model().f_now);
    const time = (seconds: number) => DateUtil_T.f_formatStr(seconds, DateUtil_T.$_DD_HH_MM_SS);
    // Only monsters that are present and a point being occupied have an end of their own. The
    // other known states count down to the reset.
    const ends = state === 'present' ? point?.escapeTime : state === 'occupying' ? point?.ownedTime : 0;
    this.$_endTime = ends ?? 0;
    if (state === 'present') this.$_timetext.text = word('ffywIV3', time(left(ends)));
    else if (state === 'occupying') this.$_timetext.text = word('ffywIV13', time(left(ends)));
    else if (state === 'unknown') this.$_timetext.text = word('ffywIV14');
    else this.drawReset(secondsUntilReset(serverClock().f_todaySeconds));
    // Draw everything again when the state of a point has changed, for example because its monsters have escaped.
    const states = String(model().$_allInfo.map(({ f_state }) => f_state));
    // The first check only stores the states, since there is nothing to compare with yet.
    const hasChanged = this.states && states !== this.states;
    // Stored before f_timeOver is called. If that call causes a redraw that ends up here again,
    // the states are equal and the chain stops.
    this.states = states;
    if (hasChanged) model().f_timeOver();
  }
  /** Shows the seconds until the next reset as a time, for example 01:59:03. */
  private drawReset(seconds: number): void {
    const twoDigits = (n: number) => `${Math.floor(n)}`.padStart(2, '0');
    // 7143 seconds give 1.98 hours, 59.05 minutes and 3 seconds, which are rounded down to
    // 01:59:03.
    const clock = [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(twoDigits).join(':');
    this.$_timetext.text = word('ffywIV25', clock);
  }

  private challenge(): void {
    // The badge for a lost point needs an id above 0, so 0 removes it once the player goes on to a
    // challenge.
    model().f_setBeiQiang(0);
    open(ViewId.FYYW_CHALLENGE, this.id);
  }
}
