import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';
import { DingyueDetail, ERewardState, type InvitedRoleInfo, type RewardShareGiftInfo, SpeShareDetail } from './records';
import { ShareConst, ShareEvent } from './ShareConst';

/**
 * The invited roles, the rewards for special shares (such as sharing a recruited hero), and whether the player allows
 * the game to send him messages.
 */
export class ShareModel extends BaseModel_T {
  /** Invited roles in the order of the server. Roles that it sends later are appended. */
  declare $_invitedList: InvitedRoleInfo[];
  declare $_invitedDic: Map<number, InvitedRoleInfo>;
  declare $_speShareDetail: SpeShareDetail;
  declare $_dingyueDetail: DingyueDetail;
  /** True if the client has already asked the player whether he allows messages. It asks only once after each start. */
  declare $_bDingyue: boolean;
  /** Whether the platform of the mini-game can share. */
  declare $_canShare: boolean;

  override f_init(): void {
    this.$_invitedList = [];
    this.$_invitedDic = new Map();
    this.$_speShareDetail = new SpeShareDetail();
    this.$_dingyueDetail = new DingyueDetail();
    // Keep these at logout.
    this.$_bDingyue ??= false;
    this.$_canShare ??= false;
    EventFunManager.f_addFun(dispatcher(), RoleEvent.$_UPDATE_LEVEL, this.f_onLvlUpdate, this);
  }

  // Invited roles

  f_initInvitedList(list: InvitedRoleInfo[]): void {
    this.$_invitedList = list;
    this.$_invitedDic = new Map(list.map((info) => [info.$_roleId, info]));
    this.invitedChanged();
  }
  f_updateInvitedRoleInfo(role: InvitedRoleInfo): void {
    const known = this.f_getInvitedRoleInfo(role.$_roleId);
    if (known) Object.assign(known, role);
    else {
      this.$_invitedList.push(role);
      this.$_invitedDic.set(role.$_roleId, role);
    }
    this.invitedChanged(role.$_roleId);
  }
  private invitedChanged(...role: number[]): void {
    this.raise(ShareEvent.$_INVITED_ROLE_UPDATE, ...role);
    this.updateReds();
  }

  f_getInvitedRoleInfo(role: number): InvitedRoleInfo | undefined {
    return this.$_invitedDic.get(role);
  }
  /** Returns the internal list. Do not change it. */
  f_getInvitedList(): readonly InvitedRoleInfo[] {
    return this.$_invitedList;
  }
  /** Whether all rewards for this invited role have been claimed. */
  f_isAllGot(role: number): boolean {
    const info = this.f_getInvitedRoleInfo(role);
    if (info?.$_state !== ERewardState.eGot) return false;
    return info.$_getId >= GameManager.cvo.f_getShareGiftNor().$_maxId;
  }

  override get reds(): Reds {
    return { [RedId.INVITE]: () => this.f_checkGiftRedNor() };
  }
  f_checkGiftRedNor(): boolean {
    const firstRoles = this.$_invitedList.slice(0, GameManager.cvo.f_shareParams().f_maxNum());
    return firstRoles.some((info) => info.f_canReward());
  }

  // Special shares and messages

  f_onRewardShareGiftRet(rewarded: RewardShareGiftInfo[]): void {
    this.$_speShareDetail.f_update(rewarded);
  }
  f_onInitDingyue(detail: DingyueDetail): void {
    this.$_dingyueDetail = detail;
  }

  /**
   * Asks the player for permission to send him messages, once per start of the client, when his role has reached the
   * required level.
   */
  f_onLvlUpdate(): void {
    if (!isHighEnough() || this.$_bDingyue) return;
    this.$_bDingyue = true;
    EventFunManager.f_removeFun(dispatcher(), RoleEvent.$_UPDATE_LEVEL, this.f_onLvlUpdate, this);
    GameManager.$_platform.f_requestSubscribeMessage(ShareConst.$_DingyueIds);
  }
  /** Checks the level at login, because the role may already have reached the required one. */
  override f_afterLogin(): void {
    this.f_onLvlUpdate();
  }
}

function dispatcher() {
  return models.$_roleDispatcher;
}
function isHighEnough(): boolean {
  return (models.$_role?.f_level ?? 0) >= ShareConst.$_DY_Lixian_Lvl;
}
