import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Label, Shape, skinned, Tween } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { GraphicsUtil_T } from '../../../framework/util/GraphicsUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import type { Segment } from '../curves';
import { GMingBezierDragon } from '../GMingBezierDragon';
import { GMingConst, GMingEvent, GMingLabel } from '../GMingConst';
import { note } from '../note';
import { GMingMapViewSkin } from '../skins';
import type { GMingCVO } from '../tables';
import { CurveAid } from './BezierPoint';
import { cornerOf, GMingMapPoint } from './GMingMapPoint';

const SCREEN = { width: 720, height: 1280 };
const { $_LIMIT_UP, $_LIMIT_DOWN, $_LIMIT_LEFT, $_LIMIT_RIGHT } = GMingConst;
const RING = { middle: 42, radius: 42, top: -90 };
/** Smallest part of the reward ring that is drawn, 0 to 1. */
const MIN_FILL = 0.01;
const { YES, NO } = AlertPanel;
const model = () => models.f_getGMing();
const table = () => GameManager.cvo.f_getGMing();

/**
 * Distance by which a scrolled area has to move so that a position keeps its distance from the edges. Works for one axis.
 */
function shift(at: number, scrolled: number, size: number, before: number, after: number, end: number): number {
  if (at < scrolled + before) return Math.max(at - (scrolled + before), -scrolled);
  const last = scrolled + size - after;
  return at > last ? Math.min(at - last, end - scrolled) : 0;
}

/** Map of the mines, on which the player's figure moves. */
export class GMingMapView extends skinned(PersistentView, GMingMapViewSkin) {
  $_movIng = false;
  declare $_bezierDragon: GMingBezierDragon;
  private points: Map<number, GMingMapPoint> = new Map();
  /** Points to redraw. */
  private changed: Set<number> = new Set();
  /** Point at which the figure was last placed. */
  private shown = -1;
  declare private $_mask: Shape;

  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_bg.url = $_path.f_getJtwkPath('bg', 'jpg');
    this.$_rewardIcon.url = $_path.f_getIconPath(MoneyConst.$_ITEM_DONATE);
    this.$_mask = this.$_rewardLayer.addChild(new Shape());
    this.$_pgCircle.mask = this.$_mask;
    this.$_bezierDragon = this.own(new GMingBezierDragon(this.$_playerDragon));
    const hero = models.f_hero.f_getItemByPos(HeroConst.$_HERO_POS_MASTER);
    this.$_playerDragon.look = hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase, false)?.$_resource ?? '';
    for (const row of table().$_points) {
      const point = new GMingMapPoint();
      point.f_setData(row);
      this.points.set(row.id, this.own(this.$_pointLayer.addChild(point)));
    }

    this.button(this.goBack, this.$_closeBtn);
    this.button(() => open(ViewId.G_MING_REWARD), this.$_rewardBtn);
    this.button(() => open(ViewId.G_MING_RECORD), this.$_recordBtn);
    this.button(() => explain(word('gMingIV6')), this.$_ruleBtn);
    this.own(new CurveAid(this));
    model().$_loginRed = false;
    model().f_checkRed();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), GMingEvent.$_CHANGE_DATA, this.onChange);
    this.f_addE(model(), GMingEvent.$_DOUBLE_CHANGE, this.drawDoubles);
    this.f_addE(model(), GMingEvent.$_MOVE_BACK, this.walk);
    this.f_addE(model(), GMingEvent.$_MOVE_COST, this.askToGoHome);
    this.follow(model(), [GMingEvent.$_MY_DATA], this.f_updateCount);
    this.requestData(() => controls.$_gMing.f_getData());
    this.f_addE(this.$_clickReward, EventType.TOUCH_TAP, this.collect);
    this.every(1000, this.f_renderMask);
    this.f_placePlayer();
    this.f_renderMask();
  }

  // Points

  /** Redraws the points that a player has left or reached. Without arguments, redraws all of them. */
  private onChange(...points: (number | undefined)[]): void {
    const ids = points.length ? points : this.points.keys();
    for (const id of ids) if (id !== undefined) this.changed.add(id);
    if (!points.length) this.shown = -1;
    this.drawLater(this.drawChanged);
  }
  private drawChanged(): void {
    for (const id of this.changed) this.points.get(id)?.f_drawData();
    this.changed.clear();
    if (!this.$_movIng && this.shown !== this.here) this.f_placePlayer();
    this.drawReward();
    this.f_updateCount();
  }
  private drawDoubles(): void {
    for (const point of this.points.values()) point.f_drawDouble();
  }

  // Remaining moves, attacks and HP

  f_updateCount(): void {
    const { f_moveCount, f_atkCount, f_hpCount, $_moveUpdateTime, $_atkUpdateTime, f_myInfo } = model();
    const most = (id: number) => table().f_number(id);
    const { MAX_MOVES, MOVE_PERIOD, MAX_ATTACKS, ATTACK_PERIOD, MAX_HP, HP_PERIOD } = GMingLabel;
    this.$_moveTxt.text = word('gMingIV8', f_moveCount, most(MAX_MOVES));
    this.$_atkTxt.text = word('gMingIV9', f_atkCount, most(MAX_ATTACKS));
    this.$_hpTxt.text = word('gMingIV10', f_hpCount, most(MAX_HP));
    const draw = (text: Label, grows: boolean, since: number, period: number) => {
      text.visible = grows;
      const left = period - ((serverSeconds() - since) % period);
      if (grows) text.text = DateUtil_T.f_formatStr(left, DateUtil_T.$_MM_SS, true, false, true);
    };
    draw(this.$_moveTime, f_moveCount < most(MAX_MOVES), $_moveUpdateTime, most(MOVE_PERIOD));
    draw(this.$_atkTime, f_atkCount < most(MAX_ATTACKS), $_atkUpdateTime, most(ATTACK_PERIOD));
    const heals = f_myInfo?.$_point === 0 && f_hpCount < most(MAX_HP);
    draw(this.$_hpTime, heals, f_myInfo?.$_hpStartTime ?? 0, most(HP_PERIOD));
  }
  f_renderMask(): void {
    this.f_updateCount();
    this.drawReward();
    this.drawDoubles();
  }
  /** Ring above the player's own mine, which shows his reward so far. */
  private drawReward(): void {
    const { f_myInfo: own, f_nowRewardNum } = model();
    const point = own?.$_pit ? own.cvo : undefined;
    this.$_rewardLayer.visible = !!point;
    if (!point) return;
    Object.assign(this.$_rewardLayer, cornerOf(point), { alpha: f_nowRewardNum > 0 ? 1 : 0 });
    this.$_pgTxt.text = `${f_nowRewardNum}`;
    const { x, y } = this.$_pgCircle;
    const done = Math.max(MIN_FILL, f_nowRewardNum / point.f_getMaxReward());
    const { middle, radius, top } = RING;
    GraphicsUtil_T.f_drawSector(this.$_mask.graphics, x + middle, y + middle, radius, 0, 360 * done, top);
  }
  private collect(): void {
    const { f_myInfo, f_nowRewardNum } = model();
    if (!f_myInfo?.$_point || f_nowRewardNum <= 0) return;
    note(`领取${f_myInfo.$_point}号据点`);
    controls.$_gMing.f_getReward();
  }

  // Player's figure

  private get here(): number {
    return model().f_myInfo?.$_point ?? 0;
  }
  private f_placePlayer(): void {
    this.shown = this.here;
    const { x, y } = this.$_playerDragon;
    this.stand(table().f_getCVO(this.shown) ?? table().f_getZeroCVO());
    // Only scroll if the figure has moved, because the player may be looking at another part of the map.
    if (x !== this.$_playerDragon.x || y !== this.$_playerDragon.y) this.f_lockScroller();
  }
  private stand(point: GMingCVO | undefined): void {
    if (point) Object.assign(this.$_playerDragon, { x: point.f_posDX, y: point.f_posDY });
    this.$_playerDragon.action = FigureAction.$_STAND;
  }
  /** Scrolls until the figure is visible. */
  f_lockScroller(): void {
    const { x, y } = this.$_playerDragon;
    const { viewport } = this.$_scroller;
    const { scrollH, scrollV } = viewport;
    const endH = viewport.contentWidth - this.$_scroller.width;
    const endV = viewport.contentHeight - this.$_scroller.height;
    this.$_scroller.f_stopAnimation();
    viewport.scrollH = scrollH + shift(x, scrollH, SCREEN.width, $_LIMIT_LEFT, $_LIMIT_RIGHT, endH);
    viewport.scrollV = scrollV + shift(y, scrollV, SCREEN.height, $_LIMIT_UP, $_LIMIT_DOWN, endV);
  }

  private askToGoHome(): void {
    if (model().$_selectPointId) return;
    const text = word('gMingIV36', model().$_moveCost);
    AlertPanel.f_show(text, null, () => model().f_moveAlert(0), null, YES | NO, AlignType_T.$_MIDDLE, false);
  }
  /** Walks along the way in the model. On arrival, the server is informed. */
  private walk(): void {
    const { $_movePath } = model();
    if (this.$_movIng || $_movePath.length < 2) return;
    Manager_T.$_view.f_hide(ViewId.G_MING_POINT);
    this.$_movIng = true;
    this.f_walkOn(table().f_segments($_movePath), (length) => table().f_getSpeed(length), this.arrive);
  }
  /** Walks along the curves one after the other. */
  f_walkOn(
    way: readonly { segment: Segment; length: number }[],
    time: (length: number) => number,
    done: () => void,
  ): void {
    this.$_lockClick.visible = true;
    this.$_playerDragon.action = FigureAction.$_WALK;
    const tween = Tween.get(this.$_bezierDragon, { onChange: () => this.f_lockScroller() });
    for (const [i, { segment, length }] of way.entries()) {
      tween
        .call(() => {
          model().lengthT = 0;
          this.$_bezierDragon.initBezierPoint(segment);
        })
        .to({ bezierT: 1 }, time(length))
        .call(() => note(`☎ bezier line ${i + 1} len is ${Math.round(model().lengthT)}`));
    }
    tween.call(() => {
      this.$_lockClick.visible = false;
      this.$_playerDragon.action = FigureAction.$_STAND;
      done.call(this);
    });
  }
  private arrive(): void {
    const target = model().$_movePath.at(-1) ?? 0;
    this.$_movIng = false;
    this.stand(table().f_getCVO(target));
    controls.$_gMing.f_moveTo(target, true);
    if (target) open(ViewId.G_MING_POINT, target);
  }

  override f_dispose(): void {
    if (this.$_bezierDragon) Tween.removeTweens(this.$_bezierDragon);
    // The move may have been paid for, so complete it.
    const target = this.$_movIng ? model().$_movePath.at(-1) : undefined;
    if (target !== undefined && models.f_getLogin().$_isLogin) controls.$_gMing.f_moveTo(target, true);
    super.f_dispose();
  }
}
