import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { ChatChannelType } from '../../../social/chat/ChatConst';
import type { TopTeamRole } from '../records';
import { TopTeamApplyItemSkin, TopTeamApplySkin } from '../skins';
import { TopTeamConst, TopTeamEvent } from '../TopTeamConst';

const model = () => models.f_getTopTeam();
const hasApplied = ({ rid }: TopTeamRole) => model().$_selfApplyList.includes(rid);

/** List of applicants for the player's team, or of teams that he can join. */
export class TopTeamApplyView extends skinned(ScreenView, TopTeamApplySkin) {
  $_type: number = TopTeamConst.$_TYPE_APPLY;
  declare private list: Rows<TopTeamRole>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, TopTeamApplyItem, { emptyText: 'teamNobody' });
    this.button(() => controls.$_topTeam.f_sendInvite(ChatChannelType.$_SERVER, 0), this.$_invite);
    this.button(this.close, this.$_close);
    this.drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_POST_APPLY_LIST, $_POST_SELF_APPLY_LIST, $_POST_INVITE_LIST } = TopTeamEvent;
    this.follow(model(), [$_POST_APPLY_LIST, $_POST_SELF_APPLY_LIST, $_POST_INVITE_LIST], this.drawList);
  }
  override f_show(type: number = TopTeamConst.$_TYPE_APPLY): void {
    this.$_type = type;
    super.f_show();
    controls.$_topTeam.f_sendInviteList();
    this.drawLater(this.drawList);
  }

  private drawList(): void {
    const isApply = this.$_type === TopTeamConst.$_TYPE_APPLY;
    this.currentState = isApply ? 'apply' : 'inviteList';
    this.$_title.text = word(isApply ? 'teamRequests' : 'teamOpenTeams');
    const own = models.$_role?.id;
    const all = isApply ? model().$_applyList : model().$_inviteTeamList.filter(({ rid }) => rid !== own);
    const order = all.map((role) => ({ role, isLast: !isApply && hasApplied(role), power: role.f_teamFight }));
    order.sort((a, b) => Number(a.isLast) - Number(b.isLast) || b.power - a.power);
    this.list.show(order.map(({ role }) => role));
  }
}

class TopTeamApplyItem extends skinned(ScrollerItem2<TopTeamRole>, TopTeamApplyItemSkin) {
  override f_initUI(): void {
    this.button(() => this.answer(false), this.$_refuse);
    this.button(() => this.answer(true), this.$_accept);
    this.button(this.apply, this.$_apply);
  }
  override f_drawData(role: TopTeamRole): void {
    this.$_player.player = role.player;
    this.$_refuse.visible = this.$_accept.visible = role.$_applyType;
    this.$_apply.visible = !role.$_applyType;
    const isWaiting = hasApplied(role);
    this.$_apply.touchEnabled = !isWaiting;
    if (isWaiting) FilterUtil_T.f_setGrayFilter(this.$_apply);
    else this.$_apply.filters = null;
  }
  private answer(isAccepted: boolean): void {
    if (!this.$_data) return;
    controls.$_topTeam.f_sendAccept(this.$_data.rid, isAccepted);
    if (isAccepted) Manager_T.$_view.f_hide(ViewId.TOP_TEAM_APPLY);
  }
  private apply(): void {
    if (!this.$_data || hasApplied(this.$_data)) return;
    if (model().$_teamInfo.length > 1) {
      FloatMsg.f_show(word('topTeamIV25'));
      return;
    }
    controls.$_topTeam.f_sendApply(this.$_data.rid);
  }
}
