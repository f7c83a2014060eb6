import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { countdown } from '../../../framework/util/countdown';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ActIconEvent } from '../../../home/icons/IconConst';
import { DailyActivityCVO } from '../../../home/icons/tables';
import { GwardConst, GwardEnter, GwardEvent, GwardLabel } from '../GwardConst';
import type { GwardAtkInfo } from '../records';
import { GwardItemSkin, GwardViewSkin } from '../skins';
import { MapView } from './MapView';

/** Height of the skin. On shorter screens, the content moves up. */
const FULL_HEIGHT = 1280;
const MARGIN = 10;
/** Value of a countdown that is not running. */
const FINISHED = -1;
/** Milliseconds between the start of the event and the request for opponents. */
const ENTER_DELAY = 1000;

const model = () => models.f_getGward();
const table = () => GameManager.cvo.f_getGward();
/**
 * Returns the remaining seconds of a countdown after another `ms` milliseconds. A countdown that is over stays over.
 */
const countDown = (seconds: number, ms: number) =>
  seconds < 0 ? seconds : seconds - Math.max(1, Math.floor(ms / 1000));

/** Map of the event "guild guard" with the opponents whom the player can attack. */
export class GwardView extends skinned(MapView, GwardViewSkin) {
  /** True if the event was running at the last draw; undefined before the first one. */
  $_isStarting: boolean | undefined;
  /** Seconds until the player can request new opponents; negative if there is no countdown. */
  declare $_refreshCd: number;
  /** Seconds until an attack is restored; negative if there is no countdown. */
  declare $_addCntCd: number;
  declare private list: Rows<GwardAtkInfo>;

  override f_start(): void {
    super.f_start();
    controls.$_gward.f_enter(GwardEnter.ENTER);
  }
  protected override get mapId(): number {
    return table().f_number(GwardLabel.MAP);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  override f_resize(): void {
    this.$_leftLayer.y = this.$_centerLayer.y = Manager_T.$_stage.height - FULL_HEIGHT;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_btnClose);
    this.button(() => explain(word('guildShouweiIV25'), true), this.$_btnHelp);
    this.button(() => open(ViewId.GWARD_RANK), this.$_btnRwd, this.$_rewards);
    this.button(() => open(ViewId.GWARD_SHOUWEI), this.$_btn1, this.$_guard);
    this.button(this.refresh, this.$_btn2, this.$_btn2Label, this.$_btn2Label2);
    this.button(() => model().f_showCheckBuy(GwardConst.$_COMBAT_TYPE_ATK), this.$_btn3);
    this.list = rowsIn(this.$_scroller, GwardItem, { columns: 2 });
    this.$_refreshCd = model().$_refreshTs - serverSeconds() || FINISHED;
    this.startRecoveryCountdown();
    this.f_secondRender(0);
    this.f_drawList();
    this.f_drawScore();
    this.f_drawCount();
    this.f_drawAct(false);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SCORE, $_ENTER, $_UPD_CNT, $_ROLE_INFO, $_TASK_GAIN } = GwardEvent;
    this.follow(model(), [$_SCORE], this.f_drawScore);
    this.follow(model(), [$_ENTER], this.f_drawList);
    this.follow(model(), [$_UPD_CNT, $_ROLE_INFO], this.drawAttacks);
    this.follow(model(), [$_TASK_GAIN], this.f_drawRwdRed);
    for (const event of [ActIconEvent.$_LIST_UPDATE, ActIconEvent.$_SINGLE_UPDATE]) {
      this.f_addE(models.f_getActIcon(), event, () => this.f_drawAct());
    }
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.enter);
    this.every(1000, this.f_secondRender);
  }
  private enter(): void {
    controls.$_gward.f_enter(GwardEnter.ENTER);
  }
  private refresh(): void {
    if (!this.$_isStarting) {
      FloatMsg.f_show(word('guildShouweiIV31'));
      return;
    }
    controls.$_gward.f_enter(GwardEnter.REFRESH);
    this.$_refreshCd = table().f_number(GwardLabel.REFRESH);
    model().$_refreshTs = serverSeconds() + this.$_refreshCd;
    this.f_secondRender(0);
  }

  // Opponents

  /**
   * Shows whether the event is running. If it has just begun, `requestsOpponents` decides whether to request opponents.
   */
  private f_drawAct(requestsOpponents = true): void {
    const isOpen = models.f_getActIcon().f_isOpen(DailyActivityCVO.$_ACT_TYPE_GWARD);
    const wasOpen = this.$_isStarting;
    if (wasOpen === undefined && !isOpen) FloatMsg.f_show(word('guildShouweiIV30'));
    this.$_isStarting = isOpen;
    if (isOpen && !wasOpen && requestsOpponents) Manager_T.$_render.f_add(this.enter, this, ENTER_DELAY, 1);
    this.drift(isOpen);
    if (!isOpen) this.list.show([]);
  }
  private f_drawList(): void {
    const targets = model().$_atkList;
    for (const target of targets) target.$_isShowZhenfa = false;
    const [best] = targets
      .filter(({ $_canGetScore }) => $_canGetScore > 0)
      .sort((a, b) => b.$_canGetScore - a.$_canGetScore || a.fc - b.fc);
    if (best) best.$_isShowZhenfa = true;
    this.list.show(targets);
  }

  // The player's score and attacks

  private f_drawScore(): void {
    const { $_curScore, $_curGuildScore } = model();
    this.$_scoreTxt.html = `${word('guildShouweiIV11', $_curScore)}\n${word('guildShouweiIV12', $_curGuildScore)}`;
    this.$_txtScoreBack.width = this.$_scoreTxt.x - this.$_txtScoreBack.x + this.$_scoreTxt.textWidth + MARGIN;
    this.f_drawRwdRed();
  }
  private f_drawRwdRed(): void {
    this.$_rwdRedImg.visible = model().f_isRoleRwdRed() || model().f_isGuildRwdRed();
  }
  private f_drawCount(): void {
    const { f_leftAtkCnt, f_totalAtkCnt } = model();
    const left = HtmlUtil_T.f_addColorTag(`${f_leftAtkCnt}/${f_totalAtkCnt}`, GameColor.$_YELLOW_3);
    this.$_atkCntTxt.html = word('guildShouweiIV13', left);
  }
  private drawAttacks(): void {
    this.startRecoveryCountdown();
    this.f_secondRender(0);
    this.f_drawCount();
  }
  private startRecoveryCountdown(): void {
    this.$_addCntCd = model().f_combatAddCd || FINISHED;
  }

  /** Updates both countdowns. `ms` is the time since the last call in milliseconds. */
  private f_secondRender(ms: number): void {
    if (ms > 0) {
      this.$_refreshCd = countDown(this.$_refreshCd, ms);
      this.$_addCntCd = countDown(this.$_addCntCd, ms);
    }
    const isLocked = this.$_refreshCd >= 0;
    this.$_btn2Label.visible = !isLocked;
    this.$_btn2Label2.visible = isLocked;
    this.$_btn2.touchEnabled = !isLocked;
    if (isLocked) this.$_btn2Label2.text = word('guildShouweiIV26', this.$_refreshCd);
    const isRecovering = this.$_addCntCd >= 0;
    this.$_cdBack.visible = this.$_cdTxt.visible = isRecovering;
    if (isRecovering) this.$_cdTxt.text = word('guildShouweiIV39', countdown(this.$_addCntCd));
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.enter, this);
    controls.$_gward.f_enter(GwardEnter.LEAVE);
    super.f_dispose();
  }
}

/** An opponent in the list. */
class GwardItem extends skinned(ScrollerItem2<GwardAtkInfo>, GwardItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.attack, this.$_btnBack, this.$_txtDesc);
  }
  override f_drawData(target: GwardAtkInfo): void {
    const { f_showName, fc, $_canGetScore, $_isShowZhenfa } = target;
    this.$_nameTxt.text = word('guildShouweiIV36', f_showName);
    this.$_fightImg.value = fc;
    const canAttack = $_canGetScore > 0;
    this.$_btnBack.visible = this.$_txtDesc.visible = canAttack;
    this.$_yijibaiImg.visible = !canAttack;
    if (canAttack) this.$_txtDesc.text = word('guildShouweiIV14', $_canGetScore);
    this.$_mark.effect = $_isShowZhenfa ? 'gward_zhenfa' : '';
  }
  private attack(): void {
    if (!this.$_data) return;
    if (model().f_leftAtkCnt <= 0) FloatMsg.f_show(word('guildShouweiIV40'));
    else controls.$_gward.f_combatAtk(this.$_data.rid);
  }
}
