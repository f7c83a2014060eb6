import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { MathUtil_T } from '../../../framework/util/MathUtil_T';
import { GwardEnter } from '../../guard/GwardConst';
import { MapView } from '../../guard/views/MapView';
import { GTradeConst, GTradeLabel } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { sampleCaravan } from '../samples';
import { GTradeViewSkin } from '../skins';
import { GTradeHeadIcon } from './GTradeHeadIcon';

/** Position of the chat icon while the map is open and afterwards, in pixels. */
const CHAT_POSITION = [646, 800] as const;
/** Number of sections into which the way of a caravan is divided. */
const SECTIONS = 3;
/** Positions of the buildings on the map, as x and y in pixels. */
const BUILDINGS = [
  [443, 450],
  [155, 420],
  [10, 230],
  [330, 100],
];
const [firstCurve] = GTradeConst.$_BezierCurves;
const model = () => models.f_getGTrade();
const table = () => GameManager.cvo.f_getGTrade();

/** Map of the road with the caravans that have the most goods, and the progress of the player's own caravan. */
export class GTradeView extends skinned(MapView, GTradeViewSkin) {
  /** Pins of the caravans on the map. */
  declare $_headList: GTradeHeadIcon[];

  override f_start(): void {
    super.f_start();
    models.f_getChat().chatIcon.f_setPos(...CHAT_POSITION);
  }
  protected override get mapId(): number {
    return table().f_number(GTradeLabel.SCENE);
  }
  override f_show(): void {
    super.f_show();
    if (model().$_lastBujiEvtState) open(ViewId.G_TRADE_BUJI_EVT);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_btnCloseBack);
    this.button(() => explain(word('gtradeIV6'), true), this.$_btnHelpBack);
    this.button(() => open(ViewId.G_TRADE_SHANG_D), this.$_imgShangdui, this.$_lbShangdui);
    this.button(() => open(ViewId.G_TRADE_DIDUI), this.$_imgEnermy, this.$_lbEnermy);
    this.button(() => open(ViewId.GWARD_RANK), this.$_imgReward, this.$_lbReward);
    this.button(() => open(ViewId.G_TRADE_SELECT_CAR), this.$_imgStart, this.$_imgStart2);
    this.button(() => open(ViewId.G_TRADE_JIESUAN, Object.assign(sampleCaravan(0), { $_career: 2 })), this.$_imgBuji);
    this.drawState();
    this.drawBuildings();
    const cars = model().$_shangduiList.slice(0, table().f_number(GTradeLabel.ON_MAP));
    this.$_headList = this.own(cars.map((car, i) => this.addHead(car, i)));
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.drawTime);
    this.drawTime();
  }

  private drawState(): void {
    const { $_isOpening, $_isRunning, $_curScore, $_curGuildScore, f_leftAtkCnt } = model();
    for (const part of [this.$_imgShangdui, this.$_lbShangdui, this.$_imgEnermy, this.$_lbEnermy]) {
      part.visible = $_isOpening;
    }
    for (const part of [this.$_rightLayer, this.$_bottomLayer, this.$_dragonLayer]) part.visible = $_isRunning;
    for (const part of [this.$_imgStart, this.$_imgStart2]) part.visible = !$_isRunning;
    this.drift($_isRunning);
    this.$_lbMyGoods.html = `${word('gtradeIV1', $_curScore)}\n${word('gtradeIV2', $_curGuildScore)}`;
    this.$_lbRobNum.html = word('gtradeIV3', f_leftAtkCnt, table().f_text(GTradeLabel.ATTACKS));
    this.$_rwdRedImg.visible = model().f_isRoleRwdRed() || model().f_isGuildRwdRed();
    this.$_lbRecover.html = word('gtradeIV4', table().f_text(GTradeLabel.RECOVERY));
  }
  /** Shows the remaining time of the run and of its present section. */
  private drawTime(): void {
    const length = table().f_number(GTradeLabel.LENGTH);
    const { $_timeRunStart } = model();
    this.$_lbLeftTime.end = $_timeRunStart + length;
    this.$_lbTimeBuji.end = serverSeconds() + (model().f_leftTimeYab($_timeRunStart) % (length / SECTIONS));
  }
  private drawBuildings(): void {
    for (const [i, building] of [...this.$_pathLayer.$children].entries()) {
      const position = BUILDINGS[i];
      building.visible = !!position;
      if (position) [building.x, building.y] = position;
    }
  }

  /** Adds the pin of a caravan at a random point of the first part of the road. */
  private addHead(car: GTradeShangdInfo, i: number): GTradeHeadIcon {
    const head = new GTradeHeadIcon();
    head.f_setPlayer(car, i);
    head.f___click(({ f_data }) => f_data && open(ViewId.G_TRADE_CAR, f_data));
    const [a, b, c, d, e] = firstCurve;
    const point = MathUtil_T.f_calBezierPos4(Math.random(), a, b, c, d, e);
    head.f_setPosition(point.x, point.y);
    Manager_T.$_pool.f_pushPoint(point);
    return this.$_pathLayer.addChild(head);
  }

  override f_dispose(): void {
    controls.$_gward.f_enter(GwardEnter.LEAVE);
    super.f_dispose();
  }
}
