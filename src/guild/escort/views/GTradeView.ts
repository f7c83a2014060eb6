import { GameManager } from '../../../core/GameManager';
import { greyUnlessBuilt, isBuilt, tellNotYet } from '../../../core/links/notYet';
import { showWith } from '../../../core/links/showWith';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { explain } from '../../../framework/ui/widgets/ask';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import { MathUtil_T } from '../../../framework/util/MathUtil_T';
import { SceneEvent } from '../../../scene/scenes/SceneConst';
import { GTradeConst, GTradeLabel } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { sampleCaravan } from '../samples';
import { GTradeViewSkin } from '../skins';
import { GTradeHeadIcon } from './GTradeHeadIcon';

const CHAT = [646, 800] as const;
/** Supplies can be bought once in each part of the way. */
const PARTS = 3;
const BUILDINGS = [
  [443, 450],
  [155, 420],
  [10, 230],
  [330, 100],
];
const curves = GTradeConst.$_BezierCurves;
/** So much of each curve belongs to the buildings. */
const ENDS = 0.25;
const LEAVE = 0;
const model = () => models.f_getGTrade();
const table = () => GameManager.cvo.f_getGTrade();
const second = () => models.f_getLogin().$_serverTimeInfo.f_serverSecond;
const map = () => GameManager.$_control.map;
const mapId = () => table().f_number(GTradeLabel.SCENE);

/** The road with its caravans, and the way of the player's own. */
export class GTradeView extends skinned(ScreenView, GTradeViewSkin) {
  declare $_headList: GTradeHeadIcon[];

  override f_start(): void {
    super.f_start();
    this.$_headList = [];
    models.f_getChat().chatIcon.f_setPos(...CHAT);
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_COMMON;
  }
  override f_show(): void {
    super.f_show();
    if (model().$_lastBujiEvtState) Manager_T.$_view.f_show(ViewId.G_TRADE_BUJI_EVT);
  }
  /** Nobody closes it by the way. */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    const scene = models.f_getScene();
    // A fight or another scene that has been entered meanwhile stays.
    const isHere = scene.f_sceneId === mapId() && !models.f_getBattle().$_needToEnterMapId;
    map().f_mapScene.f_mapScene.f_farMoveStart();
    super.f_hide();
    if (isHere) scene.f_backLastScene();
    return true;
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_view } = Manager_T;
    this.button(this.goBack, this.$_btnCloseBack);
    this.button(() => explain(word('gtradeIV6'), true), this.$_btnHelpBack);
    this.button(() => $_view.f_show(ViewId.G_TRADE_SHANG_D), this.$_imgShangdui, this.$_lbShangdui);
    this.button(() => $_view.f_show(ViewId.G_TRADE_DIDUI), this.$_imgEnermy, this.$_lbEnermy);
    this.button(this.showRewards, this.$_imgReward, this.$_lbReward);
    this.button(() => $_view.f_show(ViewId.G_TRADE_SELECT_CAR), this.$_imgStart, this.$_imgStart2);
    this.button(this.showSupplies, this.$_imgBuji);
    this.$_lbRecover.html = word('gtradeIV4', table().f_text(GTradeLabel.RECOVERY));
    greyUnlessBuilt(this.$_imgReward, isBuilt(ViewId.GWARD_RANK));
    this.showMap();
    this.drawBuildings();
    this.$_headList = model()
      .$_shangduiList.slice(0, table().f_number(GTradeLabel.ON_MAP))
      .map((car, i) => this.addHead(car, i));
    this.drawAll();
  }
  private showMap(): void {
    const scene = GameManager.cvo.f_getScene().f_getCVO(mapId());
    if (!scene) return;
    scene.$_isCanMove = false;
    // The idle map may still be on its way.
    models.f_getBattle().$_needToEnterMapId = 0;
    map().f_setIdle();
    map().f_showScene(scene.id);
  }
  private showRewards(): void {
    if (isBuilt(ViewId.GWARD_RANK)) Manager_T.$_view.f_show(ViewId.GWARD_RANK);
    else tellNotYet();
  }
  private showSupplies(): void {
    showWith(ViewId.G_TRADE_JIESUAN, 'f_setData', Object.assign(sampleCaravan(0), { $_career: 2 }));
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const scene = models.f_getScene();
    this.f_addE(scene, SceneEvent.$_UPD_SCENE_ID, () => {
      if (scene.f_sceneId !== mapId()) Manager_T.$_render.f_add(this.f_delayHide, this, 1, 1);
    });
    this.every(1000, this.drawTime);
  }
  f_delayHide(): void {
    Manager_T.$_view.f_hide(ViewId.G_TRADE);
  }

  private drawAll(): void {
    const { $_isOpening, $_isRunning, $_curScore, $_curGuildScore, f_leftAtkCnt } = model();
    for (const part of [this.$_imgShangdui, this.$_lbShangdui, this.$_imgEnermy, this.$_lbEnermy]) {
      part.visible = $_isOpening;
    }
    for (const part of [this.$_rightLayer, this.$_bottomLayer, this.$_dragonLayer]) part.visible = $_isRunning;
    for (const part of [this.$_imgStart, this.$_imgStart2]) part.visible = !$_isRunning;
    const { f_mapScene } = map().f_mapScene;
    if ($_isRunning) f_mapScene.f_farMoveStart();
    else f_mapScene.f_farMoveStop();
    this.$_cart.look = $_isRunning ? 'huoce' : '';
    this.$_lbMyGoods.html = `${word('gtradeIV1', $_curScore)}\n${word('gtradeIV2', $_curGuildScore)}`;
    this.$_lbRobNum.html = word('gtradeIV3', f_leftAtkCnt, table().f_text(GTradeLabel.ATTACKS));
    this.$_rwdRedImg.visible = model().f_isRoleRwdRed() || model().f_isGuildRwdRed();
    this.drawTime();
  }
  private drawTime(): void {
    const end = model().$_timeRunStart + table().f_number(GTradeLabel.LENGTH);
    const left = Math.max(0, end - second());
    this.$_lbLeftTime.end = end;
    this.$_lbTimeBuji.end = second() + (left % (table().f_number(GTradeLabel.LENGTH) / PARTS));
  }
  private drawBuildings(): void {
    for (const [i, building] of [...this.$_pathLayer.$children].entries()) {
      const place = BUILDINGS[i];
      building.visible = !!place;
      if (place) [building.x, building.y] = place;
    }
  }

  /** One on each curve of the road, so that no name hides another. */
  private addHead(car: GTradeShangdInfo, i: number): GTradeHeadIcon {
    const head = this.own(new GTradeHeadIcon());
    head.f_setPlayer(car, i);
    head.f___click(({ f_data }) => f_data && showWith(ViewId.G_TRADE_CAR, 'f_setData', f_data));
    const [a, b, c, d, e] = curves[i % curves.length];
    const point = MathUtil_T.f_calBezierPos4(ENDS + (1 - 2 * ENDS) * Math.random(), a, b, c, d, e);
    head.f_setPosition(point.x, point.y);
    Manager_T.$_pool.f_pushPoint(point);
    return this.$_pathLayer.addChild(head);
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_delayHide, this);
    controls.find('$_gward')?.f_enter(LEAVE);
    super.f_dispose();
  }
}
