import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { CountDownVO } from '../../../core/net/CountDownVO';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import { Stage, WeekLabel } from '../ChampionshipConst';
import { Kf1v1WeekWarStopViewSkin } from '../skins';
import { Kf1v1WeekRank3View } from './Kf1v1WeekRank3View';
import { TOP, type WeekPlace } from './WeekView';

const model = () => models.f_getCrossPvp();
const PLACEHOLDER = '{0}';

/** Text about the state of the championship, shown while there is no fight. */
export class Kf1v1WeekWarStopView extends skinned(EUIView_T, Kf1v1WeekWarStopViewSkin) {
  /** Text with a placeholder for the countdown; null if the text has none. */
  $_descStr: string | null = null;
  declare $_langCd: CountDownVO;
  $_isShow = true;

  override f_configUI(): void {
    super.f_configUI();
    this.$_langCd = this.own(CountDownVO.f_create());
    this.$_flag.url = GameManager.$_path.f_getKf1v1Zs('kfyvyzs_img_flag', 'png');
    this.button(Kf1v1WeekRank3View.f_gotoBuzhen, this.$_btn1);
    this.button(Kf1v1WeekRank3View.f_gotoBuzhen, this.$_btn);
    this.button(Kf1v1WeekRank3View.f_gotoShop, this.$_btn2);
    this.button(() => open(ViewId.KF1V1_WEEK_RANK64), this.$_btn3);
    this.button(() => explain(word('kf1v1WeekIV2'), true), this.$_btnHelp);
    this.button(this.showFights, this.$_look);
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_xqTxt, EventType.TOUCH_TAP, this.showFights);
    const { $_WEEK_INFO, $_WEEK_RANK, $_WEEK_WHEEL_INFO, $_WEEK_BATTLE_INFO } = CrossPvpEvent;
    this.follow(model(), [$_WEEK_INFO, $_WEEK_RANK, $_WEEK_WHEEL_INFO, $_WEEK_BATTLE_INFO], this.f_drawData);
  }
  private showFights(): void {
    open(ViewId.KF1V1_WEEK_RECORD, Stage.SCORE, 0);
  }

  f_switch(isShown: boolean): void {
    this.visible = this.$_isShow = isShown;
    if (isShown) this.drawLater(this.f_drawData);
  }
  f___resize({ y, scaleY }: WeekPlace): void {
    this.$_btnLayer.y = Math.ceil((TOP - y) / scaleY);
  }
  f_secondCDRender(): void {
    if (!this.$_isShow || this.$_descStr === null || !this.$_descTxt) return;
    const left = DateUtil_T.f_formatStr(this.$_langCd.f_countdown, DateUtil_T.$_DD_HH_MM_SS);
    this.$_descTxt.html = this.$_descStr.replaceAll(PLACEHOLDER, left);
  }

  private f_drawData(): void {
    if (!this.$_isShow) return;
    const { f_isWeekStarting: isOn, $_weekActType: stage } = model();
    this.$_xqTxt.visible = this.$_look.visible = false;
    if (isOn) {
      this.drawRound(stage);
      return;
    }
    if (model().f_isWeekNoWar()) this.showText('');
    if (model().f_isWeekToRank()) this.showText(word('kf1v1WeekIV19'));
    else if (model().f_isWeekEnd()) this.showText(word('kf1v1WeekIV46'));
    else if (stage === Stage.SCORE) this.showCountdown(word('kf1v1WeekIV20', PLACEHOLDER));
    else if (!model().f_isCanJoinWeek6()) this.showCountdown(word('kf1v1WeekIV22', PLACEHOLDER));
    else this.drawScore();
  }
  private drawRound(stage: number): void {
    const { $_battleWheel, $_weekWheel, $_battleList } = model();
    if ($_battleWheel >= $_weekWheel && $_battleList.length === 2) {
      // The live fight is shown instead.
      this.visible = false;
      return;
    }
    this.stopCountdown();
    if (stage === Stage.SCORE && !model().f_isCanJoinWeek6()) this.showText(word('kf1v1WeekIV21'));
    else if (stage === Stage.KNOCK_OUT && !model().f_isCanJoinWeek7()) this.showText(word('kf1v1WeekIV23'));
    else if (stage === Stage.SCORE || stage === Stage.KNOCK_OUT)
      this.showText(word('kf1v1WeekIV24', model().f_getWheelTitle(stage, $_weekWheel)));
  }
  /** Shows the player's result in the score stage. */
  private drawScore(): void {
    const { $_weekScore, $_weekRank, $_week6WinCnt } = model();
    const requiredWins = GameManager.cvo.f_getKf1v1Week().f_number(WeekLabel.WINS);
    const result = word(
      'kf1v1WeekIV60',
      $_weekScore,
      $_weekRank,
      $_week6WinCnt,
      Math.max(0, requiredWins - $_week6WinCnt),
    );
    const next = word(model().f_isCanJoinWeek7() ? 'kf1v1WeekIV63' : 'kf1v1WeekIV62', PLACEHOLDER);
    // The next call of `f_secondCDRender` shows the text.
    this.startCountdown(`${result}${next}\n${word('kf1v1WeekIV64', PLACEHOLDER)}`);
    this.$_xqTxt.visible = this.$_look.visible = true;
  }
  private stopCountdown(): void {
    this.$_descStr = null;
    this.$_langCd.f_stop();
  }
  private showText(text: string): void {
    this.stopCountdown();
    this.$_descTxt.html = text;
  }
  private startCountdown(text: string): void {
    this.$_descStr = text;
    this.$_langCd.f_updateCdTs(model().$_weekStartTs);
  }
  private showCountdown(text: string): void {
    this.startCountdown(text);
    this.f_secondCDRender();
  }
}
