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
import { GTradeConst, GTradeEvent, GTradeLabel } from '../GTradeConst';
import type { GTradeShangdInfo } from '../records';
import { sampleCaravan } from '../samples';
import { GTradeViewSkin } from '../skins';
import { GTradeAwardView } from './GTradeAwardView';
import { GTradeHeadIcon } from './GTradeHeadIcon';

/** Position of the chat icon while the map is open, in pixels. */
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
const curves = GTradeConst.$_BezierCurves;
/** Share of each curve (0 to 1) that buildings cover at its start and at its end. No caravan is placed there. */
const COVERED_SHARE = 0.25;
const model = () => models.f_getGTrade();
const table = () => GameManager.cvo.f_getGTrade();

/** Map of the road with the caravans of other players, and the progress of the player's own caravan. */
export class GTradeView extends skinned(MapView, GTradeViewSkin) {
  /** Pins of the caravans on the map. */
  $_headList: GTradeHeadIcon[] = [];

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
    model().f_replaceExpired();
    this.button(this.goBack, this.$_btnCloseBack);
    this.button(() => explain(word('gtradeIV6'), true), this.$_btnHelpBack);
    this.button(() => open(ViewId.G_TRADE_SHANG_D), this.$_imgShangdui, this.$_lbShangdui);
    this.button(() => open(ViewId.G_TRADE_DIDUI), this.$_imgEnermy, this.$_lbEnermy);
    this.button(() => Manager_T.$_tip.f_show(GTradeAwardView), this.$_imgReward, this.$_lbReward);
    this.button(() => open(ViewId.G_TRADE_SELECT_CAR), this.$_imgStart, this.$_imgStart2);
    this.button(this.showOwnCaravan, this.$_imgBuji);
    this.$_lbRecover.html = word('gtradeIV4', table().f_text(GTradeLabel.RECOVERY));
    this.drawBuildings();
    // Check before the first draw, because a run may have ended while the map was closed.
    this.checkArrival();
    this.drawAll();
  }
  /** Shows which goods and rewards the player's caravan will bring. */
  private showOwnCaravan(): void {
    open(ViewId.G_TRADE_JIESUAN, model().$_own ?? sampleCaravan(0));
  }
  private drawHeads(): void {
    const cars = model().$_shangduiList.slice(0, table().f_number(GTradeLabel.ON_MAP));
    const drawn = this.$_headList.map((head) => head.f_data);
    if (cars.length === drawn.length && cars.every((car, i) => drawn[i] === car)) return;
    const heads = cars.map((car, i) => this.addHead(car, i));
    this.$_headList = this.own(heads, this.$_headList);
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GTradeEvent.$_CHANGED], this.drawAll);
    this.every(1000, () => {
      model().f_replaceExpired();
      this.checkArrival();
      this.drawTime();
    });
  }
  /** Ends the run if the caravan has arrived, and shows what it has brought. */
  private checkArrival(): void {
    const arrived = model().f_arrive();
    if (arrived) open(ViewId.G_TRADE_JIESUAN, arrived);
  }

  private drawAll(): void {
    const { $_isOpening, $_isRunning, $_curScore, $_curGuildScore, f_leftAtkCnt } = model();
    for (const part of [this.$_imgShangdui, this.$_lbShangdui, this.$_imgEnermy, this.$_lbEnermy]) {
      part.visible = $_isOpening;
    }
    for (const part of [this.$_rightLayer, this.$_bottomLayer, this.$_dragonLayer]) part.visible = $_isRunning;
    for (const part of [this.$_imgStart, this.$_imgStart2, this.$_waiting]) part.visible = !$_isRunning;
    this.drift($_isRunning);
    this.$_horse.look = $_isRunning ? 'huoce' : '';
    this.$_lbMyGoods.html = `${word('gtradeIV1', $_curScore)}\n${word('gtradeIV2', $_curGuildScore)}`;
    this.$_lbRobNum.html = word('gtradeIV3', f_leftAtkCnt, table().f_text(GTradeLabel.ATTACKS));
    this.$_rwdRedImg.visible = false;
    this.drawHeads();
    this.drawTime();
  }
  private drawTime(): void {
    const end = model().$_timeRunStart + table().f_number(GTradeLabel.LENGTH);
    const left = Math.max(0, end - serverSeconds());
    this.$_lbLeftTime.end = end;
    // Count down to the end of the present section.
    const section = table().f_number(GTradeLabel.LENGTH) / SECTIONS;
    this.$_lbTimeBuji.end = serverSeconds() + (left % section || Math.min(left, section));
  }
  private drawBuildings(): void {
    for (const [i, building] of [...this.$_pathLayer.$children].entries()) {
      const position = BUILDINGS[i];
      building.visible = !!position;
      if (position) [building.x, building.y] = position;
    }
  }

  /** Adds the pin of a caravan. Each one is on another curve of the road, so that no name covers another. */
  private addHead(car: GTradeShangdInfo, i: number): GTradeHeadIcon {
    const head = new GTradeHeadIcon();
    head.f_setPlayer(car, i);
    head.f___click(({ f_data }) => f_data && open(ViewId.G_TRADE_CAR, f_data));
    const [a, b, c, d, e] = curves[i % curves.length];
    const point = MathUtil_T.f_calBezierPos4(COVERED_SHARE + (1 - 2 * COVERED_SHARE) * Math.random(), a, b, c, d, e);
    head.f_setPosition(point.x, point.y);
    Manager_T.$_pool.f_pushPoint(point);
    return this.$_pathLayer.addChild(head);
  }

  override f_dispose(): void {
    models.f_getChat().placeIcon();
    controls.$_gward.f_enter(GwardEnter.LEAVE);
    super.f_dispose();
  }
}
