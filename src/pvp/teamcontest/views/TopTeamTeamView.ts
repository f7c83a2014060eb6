import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Ease, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { TopTeamTeamSkin } from '../skins';
import { NO_FIGHTS_BEFORE_END, TEAM_SIZE, TopTeamConst, TopTeamEvent, TopTeamLabel } from '../TopTeamConst';
import { ChatBox } from './ChatBox';
import { TopTeamTeamItem } from './TopTeamTeamItem';

const model = () => models.f_getTopTeam();
/** Horizontal positions of the members. */
const MEMBER_X = [70, 420];
/** Horizontal positions from which they slide in. */
const START_X = [215, 720];
/** Vertical position of the members. */
const MEMBER_Y = 420;
const CHAT_Y = 948;
const SLIDE_MS = 1000;
/** Smallest and largest width of the progress bar in pixels. */
const BAR_WIDTH = { min: 20, max: 235 };
/**
 * The contest begins and ends at midnight. This many milliseconds after its start and before its end, the dates are
 * those of its first and last day.
 */
const DATE_MARGIN = 10;

/**
 * Page with the player's team, and the buttons to find a team-mate and to fight. Opening the page signs the player up
 * for the running contest. The large button still says "sign up" until he taps it or opens the page again.
 */
export class TopTeamTeamView extends skinned(EUIView_T, TopTeamTeamSkin) {
  /** True while the large button says "sign up". */
  $_isEnroll = false;
  $_roleItemArr: TopTeamTeamItem[] = [];
  declare private chat: ChatBox;

  override f_configUI(): void {
    super.f_configUI();
    this.$_isEnroll = !model().$_teamInfo.length;
    if (this.$_isEnroll) controls.$_topTeam.f_sendEnroll();
    const { $_TYPE_APPLY, $_TYPE_INVITE } = TopTeamConst;
    this.button(this.f_onClickMain, this.$_btnBack, this.$_btnLabel);
    this.button(() => open(ViewId.TOP_TEAM_APPLY, $_TYPE_APPLY), this.$_applyBtn);
    this.button(() => open(ViewId.TOP_TEAM_APPLY, $_TYPE_INVITE), this.$_recruit);
    this.button(() => explain(word('topTeamIV27')), this.$_help);
    this.button(() => open(ViewId.TOP_TEAM_RECORD), this.$_record);
    this.button(() => open(ViewId.TOP_TEAM_AWARD, 0), this.$_more);
    this.button(() => open(ViewId.TOP_TEAM_AWARD, 1), this.$_award);
    this.chat = this.addChild(this.own(new ChatBox()));
    this.chat.f_move(6, CHAT_Y);
    this.drawAll();
    this.open.play();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [TopTeamEvent.$_POST_TEAM_INFO, TopTeamEvent.$_POST_ATK_COUNT], this.drawAll);
    this.every(1000, this.drawAttempts);
  }
  /** Does nothing, because the page reads all data from the model. */
  f_setData(): void {}

  private drawAll(): void {
    const { $_startTime, $_endTime, $_teamInfo } = model();
    const first = new Date($_startTime * 1000 + DATE_MARGIN).toLocaleDateString();
    const last = new Date($_endTime * 1000 - DATE_MARGIN).toLocaleDateString();
    this.$_date.text = $_endTime ? word('topTeamIV3', first, last) : '';
    this.$_state.text = word($_teamInfo.length > 1 ? 'topTeamIV4' : 'topTeamIV5');
    this.drawMembers();
    this.drawAttempts();
    this.chat.f_drawLines();
    this.f_drawBtn();
    this.drawTier();
  }
  private drawMembers(): void {
    const count = this.$_isEnroll ? Math.min(model().$_teamInfo.length, TEAM_SIZE) : TEAM_SIZE;
    for (let i = 0; i < count; i++) this.member(i, this.$_isEnroll ? START_X[0] : MEMBER_X[i]);
    // Also redraw places whose member has left.
    for (const [i, member] of this.$_roleItemArr.entries()) member.f_setData(i);
  }
  /** Returns the item for a member. Creates it at the position `x` if it does not exist yet. */
  private member(i: number, x: number): TopTeamTeamItem {
    const existing = this.$_roleItemArr[i];
    if (existing) return existing;
    const item = this.own(new TopTeamTeamItem());
    item.f_move(x, MEMBER_Y);
    this.$_roleItemArr[i] = this.$_roles.addChild(item);
    return item;
  }
  private drawAttempts(): void {
    const { $_atkCount, $_ts } = model();
    this.$_count.text = word('topTeamIV20', $_atkCount);
    const isFull = $_atkCount >= GameManager.cvo.f_getTopTeamConst().f_number(TopTeamLabel.ATTEMPTS);
    const isDue = $_ts <= serverSeconds();
    const left = DateUtil_T.f_formatStr($_ts - serverSeconds(), DateUtil_T.$_HH_MM_SS);
    this.$_restore.visible = !isFull;
    this.$_restore.text = isFull || isDue ? '' : word('topTeamIV30', left);
  }
  private drawTier(): void {
    const table = GameManager.cvo.f_getTopTeamPhase();
    const { f_teamScore: score } = model();
    const tier = table.f_getInfoByScore(score);
    if (!tier) return;
    const next = table.f_getInfo(tier.$_rank + 1);
    const goal = next ? tier.$_nextScore : (table.f_getInfo(tier.$_rank - 1)?.$_nextScore ?? score);
    this.$_tierIcon.source = tier.icon;
    this.$_tierName.text = tier.$_name;
    this.$_nextIcon.source = next?.icon ?? null;
    this.$_nextName.text = next?.$_name ?? '';
    this.$_more.visible = !!next;
    const width = Math.min(BAR_WIDTH.max, Math.max(BAR_WIDTH.min, (score / goal) * BAR_WIDTH.max));
    this.$_bar.width = next ? width : BAR_WIDTH.max;
    this.$_bar.visible = !next || score !== 0;
    this.$_progress.text = `${score}/${goal}`;
  }

  private f_drawBtn(): void {
    const isTeam = model().$_teamInfo.length >= TEAM_SIZE;
    const canForm = !this.$_isEnroll && !isTeam;
    this.$_btnBack.source = !this.$_isEnroll && isTeam ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_BLUE;
    if (this.$_isEnroll) this.$_btnLabel.source = 'label_btn2_bmcz_png';
    else this.$_btnLabel.source = isTeam ? 'label_btn_tiaozhanbig1_png' : 'label_btn2_tqcs_png';
    for (const part of [this.$_applyBtn, this.$_recruit, this.$_desc]) part.visible = canForm;
    this.$_teams.visible = this.$_isEnroll && !model().$_teamInfo.length;
  }
  private f_onClickMain(): void {
    const { $_actType, $_atkCount, $_endTime, $_teamInfo } = model();
    if (!$_actType) FloatMsg.f_show(word('topTeamIV28'));
    else if (this.$_isEnroll) {
      // If the team is still empty, the request to sign up was lost or refused, so send it again.
      if ($_teamInfo.length) this.slideIn();
      else controls.$_topTeam.f_sendEnroll();
    } else if ($_atkCount <= 0) FloatMsg.f_show(word('topTeamIV29'));
    else if ($_endTime <= serverSeconds() + NO_FIGHTS_BEFORE_END) FloatMsg.f_show(word('topTeamIV31'));
    else open(ViewId.TOP_TEAM_DUAN_WEI);
  }
  private slideIn(): void {
    this.$_isEnroll = false;
    for (const [i, x] of MEMBER_X.entries()) {
      const member = this.member(i, START_X[i]);
      member.f_setData(i);
      Tween.get(member).to({ x }, SLIDE_MS, Ease.quadOut);
    }
    this.f_drawBtn();
  }

  override f_dispose(): void {
    for (const member of this.$_roleItemArr) Tween.removeTweens(member);
    super.f_dispose();
  }
}
