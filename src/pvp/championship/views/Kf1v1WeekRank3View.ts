import { GameConst } from '../../../core/config/GameConst';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { serverClock } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import { WeekLabel } from '../ChampionshipConst';
import { Kf1v1WeekRank3ItemSkin, Kf1v1WeekRank3ViewSkin } from '../skins';
import { TOP, type WeekPlace, WeekView } from './WeekView';

const model = () => models.f_getCrossPvp();
const { YES, NO } = AlertPanel;
/** Seconds from the beginning of Monday to the beginning of Sunday. */
const SUNDAY = 6 * 24 * 3600;
/**
 * Positions of the pedestals for the ranks 1 to 3. `name` and `effect` are the distances in pixels of the name and the
 * effect from the top of the pedestal.
 */
const PLACES = [
  { x: 240, y: 30, name: 110, effect: 51 },
  { x: 0, y: 130, name: 85, effect: 40 },
  { x: 480, y: 130, name: 75, effect: 35 },
];
/** Area in pixels in which the number of likes is centred. */
const LIKES_AREA = { x: 102, width: 70 };

/** Tab with last week's top three, and the state of this week's championship. */
export class Kf1v1WeekRank3View extends skinned(WeekView, Kf1v1WeekRank3ViewSkin) {
  private items: Kf1v1WeekRank3Item[] = [];
  private time = '';

  /**
   * Opens the line-up. If betting on the current round has begun, asks the player first, because his changes may only
   * count in the next round.
   */
  static f_gotoBuzhen(): void {
    const go = () => void goTo(ViewId.HERO);
    if (!model().f_isWeekStarting || model().f_isPrepareTime2()) go();
    else AlertPanel.f_show(word('kf1v1WeekIV56'), null, go, null, YES | NO, AlignType_T.$_LEFT);
  }
  static f_gotoShop(): void {
    const shop = GameManager.cvo.f_getKf1v1Week().f_number(WeekLabel.SHOP);
    if (shop) goTo(ViewId.SHOP, shop);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.items = this.own(PLACES.map((_, i) => this.$_items.addChild(new Kf1v1WeekRank3Item(i + 1))));
    this.button(Kf1v1WeekRank3View.f_gotoBuzhen, this.$_btn1);
    this.button(Kf1v1WeekRank3View.f_gotoShop, this.$_btn2);
    this.button(() => open(ViewId.KF1V1_WEEK_RANK64), this.$_btn3);
    this.button(() => open(ViewId.KF1V1_WEEK_RWD), this.$_btn4);
    this.button(() => explain(word('kf1v1WeekIV2'), true), this.$_btnHelp);
    this.$_btn2.visible = !GameConst.$_minGame_verify;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_WEEK_RANK3_LIST], this.drawPodium);
    this.follow(model(), [CrossPvpEvent.$_WEEK_RANK3_ZAN], this.drawLikes);
    this.follow(model(), [CrossPvpEvent.$_WEEK_INFO, CrossPvpEvent.$_WEEK_RANK], this.drawText);
  }
  override f_sendData(): void {
    controls.$_crossPvp.f_weekLastRank3();
  }
  override f___resize({ y, scaleY }: WeekPlace): void {
    this.$_btnLayer.y = Math.ceil((TOP - y) / scaleY);
  }
  override f_countdownRender(): void {
    if (this.$_isShow && this.$_descTxt) this.f_drawDesc();
  }

  protected override f_drawData(): void {
    this.drawPodium();
    this.drawText();
  }
  private drawPodium(): void {
    for (const item of this.items) item.f_setData();
  }
  private drawLikes(): void {
    for (const item of this.items) item.f_drawLike();
  }
  private drawText(): void {
    this.f_drawDesc(true);
  }
  private f_drawDesc(isForced = false): void {
    const left = DateUtil_T.f_formatStr(model().f_getWeekLeftTime(), DateUtil_T.$_DD_HH_MM_SS);
    if (!isForced && left === this.time) return;
    this.time = left;
    const { $_weekRank, $_weekScoreRank, $_weekHisRank, f_isWeekStarting: isOn } = model();
    const clock = serverClock();
    const rank = clock.f_serverSecond < model().f_getWeek6StartTs() ? $_weekScoreRank : $_weekRank;
    const monday = clock.f_getWeekZeroSec();
    const [from, until] = [monday, monday + SUNDAY].map((day) => DateUtil_T.f_formatDate(day, 'MM_DD', '.'));
    const timeLeft = HtmlUtil_T.f_addColorTag(word('kf1v1WeekIV57', left), GameColor.$_GREEN3);
    this.$_descTxt.html = [
      word('kf1v1WeekIV3') + word(isOn ? 'kf1v1WeekIV5' : model().f_isWeekEnd() ? 'kf1v1WeekIV6' : 'kf1v1WeekIV4'),
      word('kf1v1WeekIV7') + (rank > 0 ? rank : word('kf1v1WeekIV8')),
      word('kf1v1WeekIV9') + ($_weekHisRank > 0 ? $_weekHisRank : word('kf1v1WeekIV10')),
      `${word('kf1v1WeekIV11')}${from}-${until}${timeLeft}`,
      word('kf1v1WeekIV12'),
    ].join('\n');
  }
}

/** One of the top three on his pedestal, with a button to like him. */
export class Kf1v1WeekRank3Item extends skinned(EUIView_T, Kf1v1WeekRank3ItemSkin) {
  constructor(private readonly rank: number) {
    super();
  }
  private get info() {
    return model().f_getWeekRank3(this.rank);
  }
  override f_configUI(): void {
    super.f_configUI();
    const { x, y, name, effect } = PLACES[this.rank - 1];
    this.f_move(x, y);
    for (const [i, back] of [this.$_back1, this.$_back2, this.$_back3].entries()) back.visible = i + 1 === this.rank;
    this.$_nameTxt.y = this.$_back1.y + name;
    this.$_effect.y = this.$_back1.y + effect;
    this.$_effect.effect = `kf1v1_eff_rank_${this.rank}`;
    const like = () => this.info && controls.$_crossPvp.f_weekZan(this.rank);
    this.button(like, this.$_btnBack, this.$_btnLabel, this.$_zan);
    this.f_setData();
  }
  f_setData(): void {
    if (!this.$_nameTxt) return;
    const { info } = this;
    const parts = [this.$_nameTxt, this.$_btnBack, this.$_btnLabel, this.$_zan, this.$_figure];
    for (const part of parts) part.visible = !!info;
    this.$_nameTxt.text = info?.f_showName ?? '';
    this.$_figure.look = info?.look ?? '';
    this.$_zan.value = info?.$_zanCnt ?? 0;
    this.$_zan.x = LIKES_AREA.x + Math.max(0, Math.floor((LIKES_AREA.width - this.$_zan.length) / 2));
    this.f_drawLike();
  }
  f_drawLike(): void {
    if (!this.$_btnBack) return;
    const canLike = !!this.info && !model().$_isWeekZan;
    this.$_red.visible = this.$_btnBack.touchEnabled = canLike;
    this.$_btnBack.source = canLike ? Pic.BUTTON_BLUE : Pic.BUTTON_GREY;
  }
}
