import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { State } from '../../../battle/flow/State';
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type Container, nextHashCode, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EventFunManager } from '../../../framework/EventFunManager';
import { Manager_T } from '../../../framework/Manager_T';
import { PoolObject } from '../../../framework/PoolObject';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import { Diamond } from '../../../items/icons/Diamond';
import { AimTaskConst, AimTaskEvent } from '../../../tasks/goals/AimTaskConst';
import type { CheckPointCVO } from '../tables';

/** Values of `$_pointType` of a checkpoint. */
const PointType = { POINT: 1, MILESTONE: 2, BOSS: 3 } as const;
const ICONS: Readonly<Record<number, string>> = {
  [PointType.POINT]: 'battle_point_1_png',
  [PointType.MILESTONE]: 'qxdl_board03_png',
  [PointType.BOSS]: 'battle_point_boss_png',
};
/** Picture of a milestone that the role has not passed yet. */
const MILESTONE_ICON_AHEAD = 'battle_point_4_png';
const PATH_HEIGHT = 16;

/** Distance of bubbles above their checkpoint. Bubbles above a boss are higher by `BOSS_DISTANCE`. */
const EFFECT_DISTANCE = 35;
const BOSS_DISTANCE = 15;
/** Bubbles rise by this distance, and sink again. Each movement takes `BOB_TIME` milliseconds. */
const BOB_HEIGHT = 5;
const BOB_TIME = 500;

/** Value of `$_movePos` with which the reward flies to the right half of the bar at the bottom. */
const RIGHT_TARGET = 4;
const TARGET_X = { left: 260, right: 460 };
/** Distance of the target below the upper edge of the bar. */
const TARGET_DISTANCE = 60;
/** Milliseconds */
const FLIGHT_TIME = 1700;
const TRANSPARENT = 'comS9_bg_an7_png';

/**
 * A checkpoint on the map, with the path to the next one. It can have a boss, a reward in a bubble and an effect that
 * opens a link. These three disappear when the role has passed the checkpoint.
 */
export class CheckPointView extends PoolObject {
  readonly hashCode = nextHashCode();
  declare $_curCp: CheckPointCVO;
  /** Undefined for the last checkpoint of the page. */
  $_nextCp: CheckPointCVO | undefined;
  private $_icon: Image_T | null = null;
  private $_line: Image_T | null = null;
  /** Contains the boss and the effect. */
  private $_monsterLayer: Container | null = null;
  private $_monsterAnim: Animation_T | null = null;
  private $_actAnim: Animation_T | null = null;
  /** Contains the bubble. */
  private $_animLayer: Container | null = null;
  private $_rewardImg: ImageRemote_T | null = null;
  private $_bubbleImg: Image_T | null = null;
  private readonly touchAreas: Image_T[] = [];
  /** `$_movePos` of the checkpoint if its reward has to fly when the result screen closes, otherwise 0. */
  private $_movePose = 0;
  /** 1 if the link of the next checkpoint has to open when the result screen closes, otherwise 0. */
  private $_showTipId = 0;
  private position: readonly [x: number, y: number] = [0, 0];

  /** `paths` is a separate layer below all checkpoints, for the paths between them. */
  constructor(
    private readonly $_parent: Container,
    private readonly paths: Container = $_parent,
  ) {
    super();
  }

  get x(): number {
    return this.$_icon?.x ?? this.position[0];
  }
  get y(): number {
    return this.$_icon?.y ?? this.position[1];
  }
  /** Call before `f_setCvo`. */
  f_move(x: number, y: number): void {
    this.position = [x, y];
  }

  f_setCvo(cur: CheckPointCVO, next?: CheckPointCVO): void {
    this.$_curCp = cur;
    this.$_nextCp = next;
    this.$_movePose = 0;
    this.$_showTipId = 0;
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun($_roleDispatcher, BattleEvent.$_BATTLE_CHECKPOINT_UPDATE, this.f_updateCPHandler, this);
    const battle = models.f_getBattle();
    EventFunManager.f_addFun(battle, BattleEvent.$_BATTLE_CP_PLAYER_TIPS, this.f_otherPlayerTipsUpdate, this);
    EventFunManager.f_addFun(battle, BattleEvent.$_BATTLE_AFTER_GAME_OVER, this.f_onBack, this);
    // After a defeat, only the next idle battle tells that the player has stopped fighting bosses.
    EventFunManager.f_addFun(battle, BattleEvent.$_BATTLE_ON_HOOK, this.f_onBack, this);
    const goals = models.f_getAimTask();
    EventFunManager.f_addFun(goals, AimTaskEvent.$_UPDATE_STAR, this.f_aimTaskLock, this);
    EventFunManager.f_addFun(goals, BattleEvent.$_GAME_OVER_WIN_DISPOSE, this.f_moveToPosEvent, this);
    this.$_icon = Manager_T.$_component.f_createImage(ICONS[cur.$_pointType] ?? null, ...this.position);
    this.$_icon.f_setCompleteFun(centre, this);
    // A boss has an animation instead of an icon.
    this.$_icon.alpha = this.isBoss ? 0 : 1;
    this.$_parent.addChild(this.$_icon.f_layers[0]);
    this.f_updateCPHandler();
    this.f_aimTaskLock();
  }
  private get isBoss(): boolean {
    return this.$_curCp.$_pointType === PointType.BOSS;
  }
  private get isPassed(): boolean {
    return this.$_curCp.id < currentId();
  }
  /** Called when the server sends the checkpoints of other players. Does nothing: the map does not show them. */
  f_otherPlayerTipsUpdate(_list: readonly number[]): void {}
  /**
   * Called when the player gets a goal star. Does nothing, because the map does not show how many goal stars a boss
   * battle requires.
   */
  f_aimTaskLock(): void {}

  // Point and path

  f_updateCPHandler(): void {
    this.f_updateIcon();
    this.f_drawLine();
    this.f_showEff(this.x, this.y - EFFECT_DISTANCE);
  }
  f_updateIcon(): void {
    const { $_icon: icon, $_curCp: row } = this;
    if (!icon) return;
    if (row.$_pointType === PointType.POINT) icon.visible = row.id <= currentId();
    else if (row.$_pointType === PointType.MILESTONE) {
      icon.source = this.isPassed ? ICONS[PointType.MILESTONE] : MILESTONE_ICON_AHEAD;
    }
  }
  /** Draws the path to the next checkpoint once the role has passed this one. */
  f_drawLine(): void {
    const { $_nextCp: next, $_curCp: cur } = this;
    if (!next || this.$_line || !this.isPassed) return;
    const dx = cur.pos[0] - next.pos[0];
    const dy = cur.pos[1] - next.pos[1];
    const length = Math.hypot(dx, dy);
    const line = Manager_T.$_component.f_createImage('comS9_ProgressBar_red_png', this.x, this.y, length, PATH_HEIGHT);
    line.anchorX = length;
    line.anchorY = PATH_HEIGHT / 2;
    line.rotation = ((Math.atan2(dy, dx) * 180) / Math.PI + 360) % 360;
    this.paths.addChild(line.f_layers[0]);
    this.$_line = line;
  }

  // Bosses, rewards and effects

  /** Shows boss, reward and effect, or hides them if the role has passed the checkpoint. `force` always shows them. */
  f_showEff(x: number, y: number, force = false): void {
    const { $_curCp: row } = this;
    const isShown = force || !this.isPassed;
    const boss = isShown && this.isBoss ? AimTaskConst.f_getBossEffByCamp(campOf(row)) : '';
    const effect = isShown ? row.$_actEffStr : '';
    const reward = isShown ? row.$_bubbleEffGain : undefined;
    if (boss || effect) {
      this.$_monsterLayer ??= this.addLayer(x, y);
      if (boss) this.showBoss(this.$_monsterLayer, boss);
      if (effect) this.showEffect(this.$_monsterLayer, effect);
    }
    if (this.$_monsterLayer) this.$_monsterLayer.visible = !!(boss || effect);
    if (reward) this.showBubble(x, y - (boss ? BOSS_DISTANCE : 0), reward);
    else if (this.$_animLayer) {
      Tween.removeTweens(this.$_animLayer);
      this.$_animLayer.visible = false;
    }
  }
  private addLayer(x: number, y: number): Container {
    const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
    layer.x = x;
    layer.y = y;
    layer.touchEnabled = false;
    layer.touchChildren = true;
    return this.$_parent.addChild(layer);
  }
  /** Adds an invisible area for taps. The pictures themselves are larger than what is visible on them. */
  private addTouchArea(layer: Container, x: number, y: number, width: number, height: number, click: () => void): void {
    const area = Manager_T.$_component.f_createImage(TRANSPARENT, x, y, width, height);
    area.alpha = 0;
    area.f_click(click, this);
    layer.addChild(area.f_layers[0]);
    this.touchAreas.push(area);
  }
  private showBoss(layer: Container, name: string): void {
    if (this.$_monsterAnim) return;
    this.$_monsterAnim = GameManager.$_animation.f_createEffect(name, false);
    this.$_monsterAnim.f_move(0, 50);
    layer.addChild(this.$_monsterAnim.f_layers[0]);
    this.addTouchArea(layer, -25, 25, 50, 50, this.f_clickMonsterAnim);
  }
  private showEffect(layer: Container, name: string): void {
    if (this.$_actAnim) return;
    // The position of the effect is the top left corner of its pictures, not their centre.
    this.$_actAnim = GameManager.$_animation.f_createEffect(name, false, null, null, 0, 0);
    layer.addChild(this.$_actAnim.f_layers[0]);
    this.addTouchArea(layer, -50, 80, 100, 45, this.f_clickActAnim);
  }
  private showBubble(x: number, y: number, { cvo }: GainLossVO): void {
    this.$_animLayer ??= this.addBubble(x, y);
    const layer = this.$_animLayer;
    if (this.$_rewardImg) this.$_rewardImg.f_url = cvo ? GameManager.$_path.f_getIconPath(cvo.$_imgId1) : null;
    if (this.$_bubbleImg) this.$_bubbleImg.source = AimTaskConst.f_getBubbleEffByQuality(cvo?.f_quality ?? 0);
    layer.visible = true;
    Tween.removeTweens(layer);
    layer.y = y;
    Tween.get(layer, { loop: true })
      .to({ y: y - BOB_HEIGHT }, BOB_TIME)
      .to({ y }, BOB_TIME);
  }
  private addBubble(x: number, y: number): Container {
    const layer = this.addLayer(x, y);
    this.$_rewardImg = Manager_T.$_component.f_createImageRemote(-30, -30, 60, 60);
    this.$_rewardImg.$_isChangeClear = true;
    this.$_bubbleImg = Manager_T.$_component.f_createImage(null, -35, -35, 70, 70);
    layer.addChild(this.$_rewardImg.f_layers[0]);
    layer.addChild(this.$_bubbleImg.f_layers[0]);
    this.addTouchArea(layer, -35, -35, 60, 60, this.f_clickBubbleAnim);
    return layer;
  }

  // After a victory

  /**
   * Moves the reward to the bar at the bottom, immediately if `now` is true, otherwise when the result screen has
   * closed.
   */
  f_moveToPos(movePos: number, now = false): void {
    this.$_movePose = now ? 0 : movePos;
    if (now && this.$_curCp.$_bubbleEffGain) this.flyReward(movePos);
  }
  /**
   * Opens the screen to which the next checkpoint links, immediately if `now` is true, otherwise when the result screen
   * has closed.
   */
  f_checkShowTips(flag: number, now = false): void {
    this.$_showTipId = now ? 0 : flag;
    if (now && this.$_nextCp) openLink(this.$_nextCp);
  }
  /**
   * Called when the player leaves a battle, and when the idle battle begins. After a victory the result screen is still
   * open; `f_moveToPosEvent` then runs when it closes.
   */
  private f_onBack(): void {
    if (!Manager_T.$_view.f_isOpenning(ViewId.GAME_OVER_WIN)) this.openPendingLink();
  }
  f_moveToPosEvent(): void {
    if (this.$_movePose) this.f_moveToPos(this.$_movePose, true);
    this.openPendingLink();
  }
  private openPendingLink(): void {
    // If the player has started the next boss battle from the result screen, wait until he leaves that battle.
    if (this.$_showTipId && !isFightingBoss()) this.f_checkShowTips(this.$_showTipId, true);
  }
  /** Moves the bubble with the reward to the bar at the bottom of the screen. */
  private flyReward(movePos: number): void {
    this.f_showEff(this.x, this.y - EFFECT_DISTANCE, true);
    const layer = this.$_animLayer;
    if (!layer) return;
    Tween.removeTweens(layer);
    const barY = models.f_getGame().$_home?.f_bottom?.y ?? Manager_T.$_stage.$_contentHeight;
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_HOME, layer);
    Tween.get(layer)
      .to({ x: movePos === RIGHT_TARGET ? TARGET_X.right : TARGET_X.left, y: barY + TARGET_DISTANCE }, FLIGHT_TIME)
      .call(() => this.f_onCheckPointEndEff());
  }
  f_onCheckPointEndEff(): void {
    const layer = this.$_animLayer;
    if (!layer) return;
    layer.visible = false;
    layer.x = this.x;
    layer.y = this.y - EFFECT_DISTANCE;
    this.$_parent.addChild(layer);
  }

  // Taps

  f_click(): void {
    if (!this.isPassed) open(ViewId.CHECK_POINT_INFO, this.$_curCp);
  }
  f_showOtherView(): void {
    open(ViewId.CHECK_POINT_OTHER_PLAYER, this.$_curCp);
  }
  f_clickMonsterAnim(): void {
    if (this.isBoss) this.f_click();
  }
  f_clickActAnim(): void {
    // A screen must not open over the fight against the boss.
    if (this.$_curCp.$_actEffStr && !isFightingBoss()) openLink(this.$_curCp);
  }
  f_clickBubbleAnim(): void {
    const { $_bubbleEffGain: reward } = this.$_curCp;
    if (reward?.cvo) Diamond.f_showItemInfoTips(reward.cvo, null, reward.num);
  }

  override f_disposeSelf(): void {
    EventFunManager.f_removeFunAll2(this);
    for (const layer of [this.$_animLayer, this.$_monsterLayer]) if (layer) Tween.removeTweens(layer);
    const parts = [this.$_icon, this.$_line, this.$_monsterAnim, this.$_actAnim, this.$_rewardImg, this.$_bubbleImg];
    for (const part of [...parts, ...this.touchAreas.splice(0)]) part?.f_pool();
    for (const layer of [this.$_animLayer, this.$_monsterLayer]) {
      if (layer) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    }
    this.$_icon = this.$_line = this.$_bubbleImg = null;
    this.$_monsterAnim = this.$_actAnim = null;
    this.$_rewardImg = null;
    this.$_animLayer = this.$_monsterLayer = null;
  }
}

/** Returns the id of the role's current checkpoint. */
function currentId(): number {
  return models.$_role?.$_curBattleCheckPoint ?? 0;
}
function isFightingBoss(): boolean {
  return models.f_getBattle().f_battleType === State.$_BOSS;
}
function centre(_loader: unknown, image: Image_T): void {
  image.anchorX = image.width / 2;
  image.anchorY = image.height / 2;
}
/** Returns the camp of the first enemy in the first wave. */
function campOf({ $_bossIDs }: CheckPointCVO): number {
  const card = $_bossIDs[0]?.[0] ?? 0;
  return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.$_camp ?? 0;
}
function openLink({ $_actLinkId }: CheckPointCVO): void {
  const [link, ...params] = $_actLinkId.split('|');
  if (link) ViewLinkCVO.f_gotoTo(Number(link), params);
}
