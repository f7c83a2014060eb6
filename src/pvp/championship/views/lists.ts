import type { FightReport } from '../../../battle/results/BattleTongjiView';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EUIMoneyIcon } from '../../../core/ui/EUIMoneyIcon';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import type { Kf1v1GuessInfo, Kf1v1ReportInfo, Kf1v1RoleInfo } from '../records';
import {
  Kf1v1WeekJcItemSkin,
  Kf1v1WeekJcViewSkin,
  Kf1v1WeekRank64ItemSkin,
  Kf1v1WeekRank64ViewSkin,
  Kf1v1WeekRecordItemSkin,
  Kf1v1WeekRecordViewSkin,
  Kf1v1WeekRwdItemSkin,
  Kf1v1WeekRwdViewSkin,
} from '../skins';
import type { Kf1v1WeekRankGainCVO } from '../tables';

const model = () => models.f_getCrossPvp();

/** Base class of the windows that open above the championship screen, each with a list. */
abstract class WeekListPanel extends Panel4 {
  constructor(
    view: number,
    private readonly Content: new () => EUIView_T,
  ) {
    super(view, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 970);
  }
  override f_show(..._args: unknown[]): void {
    super.f_show();
    this.$__currentView ??= this.$__commonLayer1.addChild(new this.Content());
  }
  f_getBackData(): unknown[] | null {
    return null;
  }
}

// Past fights

/** Draws both players of a fight and its result. */
function drawFight(row: Kf1v1WeekJcItem | Kf1v1WeekRecordItem, fight: Kf1v1GuessInfo | Kf1v1ReportInfo): void {
  for (const side of [0, 1] as const) {
    const player = fight.$_roleList[side];
    row[`$_icon${side}`].player = player?.player;
    row[`$_nameTxt${side}`].text = player?.$_showName ?? '';
  }
  row.$_tagImg.source = fight.f_isBattleWin ? 'kfyvy_img_win_png' : 'kfyvy_img_lose_png';
}
const showDamage = (fight: FightReport | null) => fight && open(ViewId.BATTLE_TONGJI, fight);

/** The player's bets. */
export class Kf1v1WeekJcPanel extends WeekListPanel {
  constructor() {
    super(ViewId.KF1V1_WEEK_JC, Kf1v1WeekJcView);
  }
  override f_start(): void {
    super.f_start();
    this.f_setTitle('label_kfyvyzs_mybets_png', 148, 40);
  }
}
class Kf1v1WeekJcView extends skinned(EUIView_T, Kf1v1WeekJcViewSkin) {
  declare private list: Rows<Kf1v1GuessInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, Kf1v1WeekJcItem, { emptyText: 'championshipNoBets' });
    controls.$_crossPvp.f_guessList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_WEEK_GUESS_LIST], () => this.list.show(model().$_guessRecList));
  }
}
export class Kf1v1WeekJcItem extends skinned(ScrollerItem2<Kf1v1GuessInfo>, Kf1v1WeekJcItemSkin) {
  declare private money: EUIMoneyIcon;

  override f_initUI(): void {
    super.f_initUI();
    this.money = this.own(new EUIMoneyIcon());
    this.money.f_initialize(MoneyConst.$_MONEY_KF1V1_GUESS, this.$_moneyIcon, true);
    this.button(() => this.$_data?.f_replayReport(), this.$_btnPlay);
    this.button(() => showDamage(this.$_data), this.$_btnStat);
  }
  override f_drawData(bet: Kf1v1GuessInfo): void {
    drawFight(this, bet);
    // Without a result there is nothing to replay yet.
    this.$_tagImg.visible = this.$_btnPlay.visible = this.$_btnStat.visible = !!bet.$_winRid;
    this.$_descTxt0.text = model().f_getWheelTitle(bet.$_type, bet.$_wheel);
    this.$_descTxt1.text = word('kf1v1WeekIV38') + bet.f_guessRole.$_showName;
    const hasWon = bet.$_gainCnt > 0;
    const key = hasWon ? 'kf1v1WeekIV40' : bet.$_winRid ? 'kf1v1WeekIV39' : 'championshipStaked';
    this.$_moneyLabel.text = word(key);
    this.money.f_updateMoneyType(MoneyConst.$_MONEY_KF1V1_GUESS);
    this.$_moneyIcon.x = this.$_moneyLabel.x + Math.ceil(this.$_moneyLabel.width);
    this.$_moneyTxt.x = this.$_moneyIcon.x + 33;
    this.$_moneyTxt.text = `${hasWon ? bet.$_gainCnt : bet.$_guessCnt}`;
    const { $_GREEN, $_RED, $_DARK } = GameColor;
    this.$_moneyTxt.textColor = hasWon ? $_GREEN : bet.$_winRid ? $_RED : $_DARK;
  }
}

/** Past fights: the player's own in the score stage, or those of a group in the knock-out. */
export class Kf1v1WeekRecordPanel extends WeekListPanel {
  /** Stage of the championship. */
  declare $_warType: number;
  /** In the knock-out: the group, or 0 for the fights of the group winners. */
  declare $_reportType: number;

  constructor() {
    super(ViewId.KF1V1_WEEK_RECORD, Kf1v1WeekRecordView);
  }
  override f_start(): void {
    super.f_start();
    this.f_setTitle('label_kfyvy_tzjl_png', 148, 40);
  }
  override f_show(stage?: number, type = 0): void {
    if (stage !== undefined) this.f_setData(stage, type);
    super.f_show();
  }
  f_setData(stage: number, type: number): void {
    this.$_warType = stage;
    this.$_reportType = type;
    model().$_weekReportList = [];
    controls.$_crossPvp.f_reportList(stage, type);
  }
  override f_getBackData(): unknown[] {
    return [this.$_warType, this.$_reportType];
  }
}
class Kf1v1WeekRecordView extends skinned(EUIView_T, Kf1v1WeekRecordViewSkin) {
  declare private list: Rows<Kf1v1ReportInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, Kf1v1WeekRecordItem, { emptyText: 'championshipNoFights' });
    // An empty list can also mean that the server has not responded yet.
    if (model().$_weekReportList.length) this.list.show(model().$_weekReportList);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_WEEK_REPORT_LIST], () => this.list.show(model().$_weekReportList));
  }
}
export class Kf1v1WeekRecordItem extends skinned(ScrollerItem2<Kf1v1ReportInfo>, Kf1v1WeekRecordItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(() => this.$_data?.f_replayReport(), this.$_btnPlay);
    this.button(() => showDamage(this.$_data), this.$_btnStat);
  }
  override f_drawData(fight: Kf1v1ReportInfo): void {
    drawFight(this, fight);
    this.$_roundTxt.html = model().f_getWheelTitle(fight.$_type, fight.$_wheel);
  }
}

// The score stage

const SCORE_STAGE_ENDED = 1;
export class Kf1v1WeekRank64Panel extends WeekListPanel {
  constructor() {
    super(ViewId.KF1V1_WEEK_RANK64, Kf1v1WeekRank64View);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), CrossPvpEvent.$_WEEK6_RANK64_LIST, this.drawTitle);
  }
  private drawTitle(): void {
    if (model().$_weekRank64Type === SCORE_STAGE_ENDED) this.f_setTitle('label_kfyvyzs_64jjmd_png', 166, 35);
    else this.f_setTitle('label_kfyvyzs_zjfb_png', 187, 35);
  }
}
class Kf1v1WeekRank64View extends skinned(EUIView_T, Kf1v1WeekRank64ViewSkin) {
  declare private list: Rows<Kf1v1RoleInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, Kf1v1WeekRank64Item, { emptyText: 'rankNobodyListed' });
    controls.$_crossPvp.f_week6Rank64();
    this.drawOwnRank();
    // An empty list can also mean that the server has not responded yet.
    if (model().$_weekRank64List.length) this.list.show(model().$_weekRank64List);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_WEEK6_RANK64_LIST], () => {
      this.drawOwnRank();
      this.list.show(model().$_weekRank64List);
    });
  }
  private drawOwnRank(): void {
    const { $_weekSelfRank, $_weekSelfScore } = model();
    this.$_rankTxt.html = word('kf1v1WeekIV14') + ($_weekSelfRank || word('kf1v1WeekIV8'));
    this.$_scoreTxt.html = word('kf1v1WeekIV15') + $_weekSelfScore;
  }
}
class Kf1v1WeekRank64Item extends skinned(ScrollerItem2<Kf1v1RoleInfo>, Kf1v1WeekRank64ItemSkin) {
  override f_drawData(player: Kf1v1RoleInfo): void {
    this.$_place.rank = player.$_rank;
    this.$_icon.player = player.player;
    this.$_nameTxt.text = player.$_showName;
    this.$_power.value = player.fc;
    this.$_scoreTxt.html = word('kf1v1WeekIV13', player.$_score);
  }
}

// Rewards by rank

/** Distance from one reward to the next in a row. */
const GAIN_STEP = 115;
/** Returns the position of a row with `count` rewards. Up to three are at the right, more than three can be scrolled. */
function gainsX(count: number): number {
  const width = Math.min(400, GAIN_STEP * count);
  return Math.min(Math.max(222, 470 - Math.floor((400 - width) / 2)), 622 - width);
}

export class Kf1v1WeekRwdPanel extends WeekListPanel {
  constructor() {
    super(ViewId.KF1V1_WEEK_RWD, Kf1v1WeekRwdView);
  }
  override f_start(): void {
    super.f_start();
    this.f_setTitle('label_vivo_jiangli_png', 76, 40);
  }
}
class Kf1v1WeekRwdView extends skinned(EUIView_T, Kf1v1WeekRwdViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.drawTime();
    this.drawOwnRank();
    rowsIn(this.$_scroller, Kf1v1WeekRwdItem).show(GameManager.cvo.f_getKf1v1Week().f_rankGains);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.drawTime);
  }
  private drawOwnRank(): void {
    const { $_weekRank: rank } = model();
    const gains = GameManager.cvo.f_getKf1v1Week().f_getRankGains(rank);
    this.$_rankTxt.html = word('kf1v1WeekIV14') + (rank || word('kf1v1WeekIV8'));
    this.$_gainTxt.html = word(gains.length ? 'kf1v1WeekIV18' : 'kf1v1WeekIV54');
    this.$_gains.items = gains;
    this.$_gains.x = this.$_scroller.x + gainsX(gains.length);
  }
  private drawTime(): void {
    const left = DateUtil_T.f_formatStr(model().f_getWeekLeftTime(), DateUtil_T.$_DD_HH_MM_SS);
    this.$_timeTxt.html = `${word('kuafu1v1IV17')}:${left}`;
  }
}
class Kf1v1WeekRwdItem extends skinned(ScrollerItem2<Kf1v1WeekRankGainCVO>, Kf1v1WeekRwdItemSkin) {
  override f_drawData({ $_desc, $_gains }: Kf1v1WeekRankGainCVO): void {
    this.$_descTxt.html = $_desc;
    this.$_gains.items = $_gains;
    this.$_gains.x = gainsX($_gains.length);
  }
}
