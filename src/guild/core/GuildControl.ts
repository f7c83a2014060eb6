import { send } from '../../core/net/message';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  GuildCopyAtkCMD,
  GuildCopyBuffCMD,
  GuildCopyBuyAtkCountCMD,
  GuildCopyCMD,
  GuildCopyMyInfoCMD,
  GuildCopyRewardCMD,
} from '../dungeon/messages';
import { GuildHelpHelpCMD, GuildHelpReqCMD, GuildHelpRewardCMD, GuildHelpSendMsgCMD } from '../help/messages';
import {
  GuildRedPacketBuyCMD,
  GuildRedPacketGetCMD,
  GuildRedPacketInfoCMD,
  GuildRedPacketSendCMD,
} from '../redpackets/messages';
import {
  GuildAddExpTipsCMD,
  GuildApplyFightLimitCMD,
  GuildApplyJoinCMD,
  GuildApplyListCMD,
  GuildAutoJoinCMD,
  GuildChangeJobCMD,
  GuildCreateCMD,
  GuildDealApplyCMD,
  GuildDepartCMD,
  GuildDescCMD,
  GuildJiesanCMD,
  GuildLevUpCMD,
  GuildListCMD,
  GuildMemListCMD,
  GuildNoticeListCMD,
  GuildSetAutoWelcomeCMD,
} from './messages';
import {
  GuildDailySignCMD,
  GuildDonateCMD,
  GuildHuoyueGainCMD,
  GuildHuoyueRanksCMD,
  GuildHuoyueValCMD,
  GuildHuoyueWeekGainCMD,
  GuildHuoyueWeekInfoCMD,
  GuildHyTargetRewardCMD,
  GuildJsGainsCMD,
  GuildMvpRanksCMD,
  GuildRoleSkillCMD,
} from './programmeMessages';

/** Sends the requests of this folder, and those of the guild's dungeon, red packets and help. */
export class GuildControl extends BaseControl_T {
  f_guildList(): void {
    send(GuildListCMD);
  }
  /** Returns false if there is no connection. */
  f_create($_name: string): boolean {
    return send(GuildCreateCMD, { $_name });
  }
  /** Applies to a guild or withdraws the application. */
  f_applyJoin($_guildId: number, $_isApply: boolean): void {
    send(GuildApplyJoinCMD, { $_guildId, $_isApply });
  }

  // For leaders

  f_applyList(): void {
    send(GuildApplyListCMD);
  }
  /** Accepts or rejects the applicant with the role id `rid`, or all applicants if it is 0. */
  f_dealApply(rid: number, $_isPass: boolean): void {
    send(GuildDealApplyCMD, { rid, $_isPass });
  }
  f_autoJoin($_autoJoin: boolean): void {
    send(GuildAutoJoinCMD, { $_autoJoin });
  }
  f_setApplyLimitFight($_limit: number): void {
    send(GuildApplyFightLimitCMD, { $_limit });
  }
  f_changeJob(rid: number, $_jobType: number): void {
    send(GuildChangeJobCMD, { rid, $_jobType });
  }
  /** Returns false if there is no connection. */
  f_changeDesc($_desc: string): boolean {
    return send(GuildDescCMD, { $_desc });
  }
  f_levUp(): void {
    send(GuildLevUpCMD);
  }
  f_jiesan(): void {
    send(GuildJiesanCMD);
  }

  // For members

  f_memList(): void {
    send(GuildMemListCMD);
  }
  /** Dismisses the member with the role id `rid`. If it is 0, the player himself leaves the guild. */
  f_depart(rid: number): void {
    models.f_getGuild().rememberDismissal(rid);
    send(GuildDepartCMD, { rid });
  }
  f_noticeList(): void {
    send(GuildNoticeListCMD);
  }
  f_setAutoWelcome($_isOn: boolean): void {
    send(GuildSetAutoWelcomeCMD, { $_isOn });
  }
  f_addExpTips(): void {
    send(GuildAddExpTipsCMD);
  }

  // Activities of members

  f_dailyAward(): void {
    send(GuildDailySignCMD);
  }
  f_donate(type: number): void {
    send(GuildDonateCMD, { type });
  }
  f_jsGains($_gainId: number): void {
    send(GuildJsGainsCMD, { $_gainId });
  }
  f_roleSkillUp($_skillId: number): void {
    send(GuildRoleSkillCMD, { $_skillId });
  }
  f_huoyueVal($_type: number, $_gainIdx: number): void {
    send(GuildHuoyueValCMD, { $_type, $_gainIdx });
  }
  f_huoyueGain($_gainId: number): void {
    send(GuildHuoyueGainCMD, { $_gainId });
  }
  f_huoyueRanks(): void {
    send(GuildHuoyueRanksCMD);
  }
  f_mvpRanks(): void {
    send(GuildMvpRanksCMD);
  }
  f_huoyueWeekInfo(): void {
    send(GuildHuoyueWeekInfoCMD);
  }
  /** Claims the weekly reward for the activity points of the player (`$_type` 1) or of the guild (2). */
  f_weekGain($_type: number): void {
    send(GuildHuoyueWeekGainCMD, { $_type });
  }
  /** Opens a box for which the guild has enough points from its weekly targets. */
  f_getTargReward(id: number): void {
    send(GuildHyTargetRewardCMD, { id });
  }

  // Guild dungeon

  f_reqGCopyData(): void {
    send(GuildCopyCMD);
  }
  f_reqGCopyMyInfo(): void {
    send(GuildCopyMyInfoCMD);
  }
  f_reqGCopyAtk(id: number, $_type: number): void {
    send(GuildCopyAtkCMD, { id, $_type });
  }
  f_reqGCopyBuyAtkCount(num: number): void {
    send(GuildCopyBuyAtkCountCMD, { num });
  }
  f_reqGCopyBuyAtkBuff(): void {
    send(GuildCopyBuffCMD);
  }
  f_reqGCopyReward(id: number): void {
    send(GuildCopyRewardCMD, { id });
  }

  // Red packets

  f_redPacketInfo(): void {
    send(GuildRedPacketInfoCMD);
  }
  /** Buys a red packet. `$_val` is its price in diamonds. */
  f_redPacketBuy($_val: number): void {
    send(GuildRedPacketBuyCMD, { $_val });
  }
  f_redPacketGet($_id: number): void {
    send(GuildRedPacketGetCMD, { $_id });
  }
  f_redPacketSend($_id: number): void {
    send(GuildRedPacketSendCMD, { $_id });
  }

  // Help among members

  f_reqGHelpReqHelp(id: number, $_pos: number, $_sendMsgFlag: number): void {
    send(GuildHelpReqCMD, { id, $_pos, $_sendMsgFlag });
  }
  f_reqGHelpHelpOther(id: number, $_playerId: number): void {
    send(GuildHelpHelpCMD, { id, $_playerId });
  }
  /** Claims the items of the player's request with this id. If `id` is 0, opens the box for completing all requests. */
  f_reqGHelpGetReward(id = 0): void {
    send(GuildHelpRewardCMD, { id });
  }
  f_reqGHelpSendMsg(): void {
    send(GuildHelpSendMsgCMD);
  }
}
