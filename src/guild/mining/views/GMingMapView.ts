import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { EventType, type Label, Shape, skinned, Tween } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { countdown } from '../../../framework/util/countdown';
import { GraphicsUtil_T } from '../../../framework/util/GraphicsUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import type { Curve } from '../curves';
import { GMingBezierDragon } from '../GMingBezierDragon';
import { GMingConst, GMingEvent, GMingLabel } from '../GMingConst';
import { log, logPlain } from '../log';
import { GMingMapViewSkin } from '../skins';
import type { GMingCVO } from '../tables';
import { CurveEditor } from './BezierPoint';
import { cornerOf, GMingMapPoint } from './GMingMapPoint';

const SCREEN = { width: 720, height: 1280 };
const { $_LIMIT_UP, $_LIMIT_DOWN, $_LIMIT_LEFT, $_LIMIT_RIGHT } = GMingConst;
/** Ring that shows the reward. `centre` is its x and y coordinate in the picture. `startAngle` is in degrees. */
const RING = { centre: 42, radius: 42, startAngle: -90 };
/** The ring is always filled at least to this ratio. */
const MIN_FILL = 0.01;
const { YES, NO } = AlertPanel;
const model = () => models.f_getGMing();
const table = () => GameManager.cvo.f_getGMing();

/**
 * Returns by how many pixels to scroll, so that `position` is at least `marginBefore` and `marginAfter` away from the
 * edges of the visible area. Works for one axis. `size` is the length of the visible area.
 */
function scrollDistance(
  position: number,
  scroll: number,
  size: number,
  marginBefore: number,
  marginAfter: number,
  maxScroll: number,
): number {
  const first = scroll + marginBefore;
  const last = scroll + size - marginAfter;
  if (position < first) return Math.max(position - first, -scroll);
  return position > last ? Math.min(position - last, maxScroll - scroll) : 0;
}

/** Map of the mines, on which the player's figure moves. */
export class GMingMapView extends skinned(PersistentView, GMingMapViewSkin) {
  /** True while the player's figure walks. */
  $_movIng = false;
  declare $_bezierDragon: GMingBezierDragon;
  private points: Map<number, GMingMapPoint> = new Map();
  /** Ids of the points to redraw. */
  private changedPoints: Set<number> = new Set();
  /** Id of the point at which the figure was last placed; -1 to place it again. */
  private figurePoint = -1;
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
    this.$_playerDragon.look = hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    for (const row of table().$_points) {
      const point = new GMingMapPoint();
      point.f_setData(row);
      this.points.set(row.id, this.own(this.$_pointLayer.addChild(point)));
    }

    this.button(this.goBack, this.$_closeBtn);
    this.button(() => open(ViewId.G_MING_REWARD), this.$_rewardBtn);
    this.button(() => open(ViewId.G_MING_RECORD), this.$_recordBtn);
    this.button(() => explain(word('gMingIV6')), this.$_ruleBtn);
    this.own(new CurveEditor(this));
    // The red dot shows after login until the player opens the map.
    model().$_loginRed = false;
    model().f_checkRed();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), GMingEvent.$_CHANGE_DATA, this.onChange);
    this.f_addE(model(), GMingEvent.$_DOUBLE_CHANGE, this.drawRewardMarks);
    this.f_addE(model(), GMingEvent.$_MOVE_BACK, this.walk);
    this.f_addE(model(), GMingEvent.$_MOVE_COST, this.askToReturnToBase);
    this.follow(model(), [GMingEvent.$_MY_DATA], this.f_updateCount);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, () => controls.$_gMing.f_getData());
    controls.$_gMing.f_getData();
    this.f_addE(this.$_clickReward, EventType.TOUCH_TAP, this.claimReward);
    this.every(1000, this.f_renderMask);
    this.f_placePlayer();
    this.f_renderMask();
  }

  // Points

  /** Redraws the points that a player has left or reached. Without arguments, redraws all of them. */
  private onChange(...points: (number | undefined)[]): void {
    const ids = points.length ? points : this.points.keys();
    for (const id of ids) if (id !== undefined) this.changedPoints.add(id);
    if (!points.length) this.figurePoint = -1;
    this.drawLater(this.drawChanged);
  }
  private drawChanged(): void {
    for (const id of this.changedPoints) this.points.get(id)?.f_drawData();
    this.changedPoints.clear();
    if (!this.$_movIng && this.figurePoint !== this.ownPoint) this.f_placePlayer();
    this.drawReward();
    this.f_updateCount();
  }
  /** Marks the mines that bring a higher reward at present. */
  private drawRewardMarks(): void {
    for (const point of this.points.values()) point.f_drawDouble();
  }

  // Remaining moves, attacks and HP

  f_updateCount(): void {
    const { f_moveCount, f_atkCount, f_hpCount, $_moveUpdateTime, $_atkUpdateTime, f_myInfo } = model();
    const setting = (id: number) => table().f_number(id);
    const { MAX_MOVES, MOVE_PERIOD, MAX_ATTACKS, ATTACK_PERIOD, MAX_HP, HP_PERIOD } = GMingLabel;
    this.$_moveTxt.text = word('gMingIV8', f_moveCount, setting(MAX_MOVES));
    this.$_atkTxt.text = word('gMingIV9', f_atkCount, setting(MAX_ATTACKS));
    this.$_hpTxt.text = word('gMingIV10', f_hpCount, setting(MAX_HP));
    /** Shows the time until the next move, the next attack or HP are restored. */
    const drawCountdown = (text: Label, isRestoring: boolean, since: number, period: number) => {
      text.visible = isRestoring;
      const seconds = period - ((serverSeconds() - since) % period);
      if (isRestoring) text.text = countdown(seconds, true);
    };
    drawCountdown(this.$_moveTime, f_moveCount < setting(MAX_MOVES), $_moveUpdateTime, setting(MOVE_PERIOD));
    drawCountdown(this.$_atkTime, f_atkCount < setting(MAX_ATTACKS), $_atkUpdateTime, setting(ATTACK_PERIOD));
    const isHealing = f_myInfo?.$_point === 0 && f_hpCount < setting(MAX_HP);
    drawCountdown(this.$_hpTime, isHealing, f_myInfo?.$_hpStartTime ?? 0, setting(HP_PERIOD));
  }
  f_renderMask(): void {
    this.f_updateCount();
    this.drawReward();
    this.drawRewardMarks();
  }
  /** Draws the ring above the mine in which the player works. It shows his reward so far. */
  private drawReward(): void {
    const { f_myInfo, f_nowRewardNum } = model();
    const point = f_myInfo?.$_pit ? f_myInfo.cvo : undefined;
    this.$_rewardLayer.visible = !!point;
    if (!point) return;
    Object.assign(this.$_rewardLayer, cornerOf(point), { alpha: f_nowRewardNum > 0 ? 1 : 0 });
    this.$_pgTxt.text = `${f_nowRewardNum}`;
    const { x, y } = this.$_pgCircle;
    const fill = Math.max(MIN_FILL, f_nowRewardNum / point.f_getMaxReward());
    const { centre, radius, startAngle } = RING;
    GraphicsUtil_T.f_drawSector(this.$_mask.graphics, x + centre, y + centre, radius, 0, 360 * fill, startAngle);
  }
  private claimReward(): void {
    const { f_myInfo, f_nowRewardNum } = model();
    if (!f_myInfo?.$_point || f_nowRewardNum <= 0) return;
    log(`领取${f_myInfo.$_point}号据点`);
    controls.$_gMing.f_getReward();
  }

  // Player's figure

  private get ownPoint(): number {
    return model().f_myInfo?.$_point ?? 0;
  }
  private f_placePlayer(): void {
    this.figurePoint = this.ownPoint;
    const { x, y } = this.$_playerDragon;
    this.stand(table().f_getCVO(this.figurePoint) ?? table().f_getZeroCVO());
    // Only scroll if the figure has moved, because the player may be looking at another part of the map.
    if (x !== this.$_playerDragon.x || y !== this.$_playerDragon.y) this.f_lockScroller();
  }
  private stand(point: GMingCVO | undefined): void {
    if (point) Object.assign(this.$_playerDragon, { x: point.f_posDX, y: point.f_posDY });
    this.$_playerDragon.action = FigureAction.$_STAND;
  }
  /** Scrolls the map so that the figure is visible. */
  f_lockScroller(): void {
    const { x, y } = this.$_playerDragon;
    const { viewport } = this.$_scroller;
    const { scrollH, scrollV } = viewport;
    const maxScrollH = viewport.contentWidth - this.$_scroller.width;
    const maxScrollV = viewport.contentHeight - this.$_scroller.height;
    this.$_scroller.f_stopAnimation();
    viewport.scrollH = scrollH + scrollDistance(x, scrollH, SCREEN.width, $_LIMIT_LEFT, $_LIMIT_RIGHT, maxScrollH);
    viewport.scrollV = scrollV + scrollDistance(y, scrollV, SCREEN.height, $_LIMIT_UP, $_LIMIT_DOWN, maxScrollV);
  }

  /** If the player has tapped the base, asks whether he wants to return there. */
  private askToReturnToBase(): void {
    if (model().$_selectPointId) return;
    const text = word('gMingIV36', model().$_moveCost);
    AlertPanel.f_show(text, null, () => model().f_moveAlert(0), null, YES | NO, AlignType_T.$_MIDDLE, false);
  }
  /** Lets the figure walk along the way that the model has stored. */
  private walk(): void {
    const { $_movePath } = model();
    if (this.$_movIng || $_movePath.length < 2) return;
    Manager_T.$_view.f_hide(ViewId.G_MING_POINT);
    this.$_movIng = true;
    this.walkAlong(table().curvesAlong($_movePath), (length) => table().f_getSpeed(length), this.arrive);
  }
  /** Lets the figure walk along curves one after the other. `duration` returns the milliseconds for a length. */
  walkAlong(
    curves: readonly { curve: Curve; length: number }[],
    duration: (length: number) => number,
    onArrival: () => void,
  ): void {
    this.$_lockClick.visible = true;
    this.$_playerDragon.action = FigureAction.$_WALK;
    const tween = Tween.get(this.$_bezierDragon, { onChange: () => this.f_lockScroller() });
    for (const [i, { curve, length }] of curves.entries()) {
      tween
        .call(() => {
          model().lengthT = 0;
          this.$_bezierDragon.initBezierPoint(curve);
        })
        .to({ bezierT: 1 }, duration(length))
        .call(() => logPlain(`☎ bezier line ${i + 1} len is ${Math.round(model().lengthT)}`));
    }
    tween.call(() => {
      this.$_lockClick.visible = false;
      this.$_playerDragon.action = FigureAction.$_STAND;
      onArrival.call(this);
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
    // If the figure is still walking, report its arrival now, because the player may have paid for this walk.
    const target = this.$_movIng ? model().$_movePath.at(-1) : undefined;
    if (target !== undefined && models.f_getLogin().$_isLogin) controls.$_gMing.f_moveTo(target, true);
    super.f_dispose();
  }
}
