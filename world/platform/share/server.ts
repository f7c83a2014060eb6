import type { Answer } from '../../../src/core/net/message';
import {
  DingYueInitCMD,
  DrevikInfoCMD,
  DrevikShareCMD,
  FacebookInfoCMD,
  FacebookShareCMD,
  InvitedRoleInfoCMD,
  MyInviteListInitCMD,
  OstraleInfoCMD,
  OstraleShareCMD,
  RewardShareGiftCMD,
} from '../../../src/platform/share/messages';
import { DingyueDetail, ERewardState, InvitedRoleInfo, RewardShareGiftInfo } from '../../../src/platform/share/records';
import { ShareConst } from '../../../src/platform/share/ShareConst';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { onValuesChanged, reward } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { drevik, facebook, inviteRewards, ostrale, shareParams } from './tables';

declare module '../../server/World' {
  interface Role {
    share: {
      /** Number of rewards that were claimed for each invited role, by role id. */
      steps: Record<string, number>;
      /** Number of rewards for special shares, such as sharing a recruited hero, by type of share. */
      gifts: Record<string, number>;
      /**
       * Whether the player allows the game to send him messages, by the id of the message template. The values are the
       * constants `$_DY_STATE_…` of `ShareConst`.
       */
      templates: Record<string, string>;
      /** When a reward was claimed (in seconds since 1970), by channel and type. */
      claims: Record<string, number>;
    };
  }
}

/** Ids of the parameters that limit the rewards for special shares, by type. */
const LIMIT_PARAMS = new Map<number, number>([
  [ShareConst.$_SPE_SHARE_ZM, 2],
  [ShareConst.$_SPE_SHARE_SJ, 3],
]);
const INVITE_REWARDS = inviteRewards.rows.length;

/** Number of reward types in a channel's table. */
const REWARD_TYPES = 3;
/** Rewards that can be claimed every day, as channel and reward type. */
const DAILY = ['facebook0', 'ostrale1', 'drevik1'];

/** Handles invitations and the rewards of channels. */
export const share: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, world } = server;

  rolePart('share', () => ({ steps: {}, gifts: {}, templates: {}, claims: {} }));

  /** Sends the invited roles and the claimed rewards. Also called at midnight, when the daily rewards are reset. */
  const sendState = (role: Role) => {
    const friends = world.roles.filter((other) => other.inviter === role.id);
    push(MyInviteListInitCMD, { $_list: friends.map((friend) => invited(server, role, friend)) }, role);
    const flag = (claim: string) => (claim in role.share.claims ? 1 : 0);
    push(FacebookInfoCMD, { $_share: flag('facebook0'), $_appraise: flag('facebook1') }, role);
    push(
      OstraleInfoCMD,
      { $_guanzhu: flag('ostrale0'), $_invite: flag('ostrale1'), $_identity: flag('ostrale2') },
      role,
    );
    push(DrevikInfoCMD, { $_guanzhu: flag('drevik0'), $_invite: flag('drevik1') }, role);
  };

  eachDay((role) => {
    for (const claim of DAILY) delete role.share.claims[claim];
    sendState(role);
  });

  /** Tells the inviter of a role about its present level and the reward that this level may bring. */
  const notifyInviter = (role: Role) => {
    const inviter = role.inviter && server.realRole(role.inviter);
    if (inviter) push(InvitedRoleInfoCMD, invited(server, inviter, role), inviter);
  };
  onValuesChanged(server, (role, { f_level }) => {
    if (f_level !== undefined) notifyInviter(role);
  });

  onEnter((role) => {
    sendState(role);
    push(RewardShareGiftCMD, gifts(role), role);
    push(DingYueInitCMD, templates(role), role);
    notifyInviter(role);
  });

  answer(InvitedRoleInfoCMD, (role, { $_roleId }) => {
    const friend = world.roles.find(({ id, inviter }) => id === $_roleId && inviter === role.id);
    if (!friend) return Refusal.WRONG;
    const { $_getId, $_state } = invited(server, role, friend);
    if ($_state === ERewardState.eValid) {
      role.share.steps[friend.id] = $_getId;
      reward(server, role, inviteRewards.get($_getId).$_gain);
    }
    return invited(server, role, friend);
  });

  answer(RewardShareGiftCMD, (role, { $_type, $_shared }) => {
    const paramId = LIMIT_PARAMS.get($_type);
    const limit = Number(shareParams.find(paramId)?.$_value ?? 0);
    const count = role.share.gifts[$_type] ?? 0;
    if ($_shared && count < limit) {
      role.share.gifts[$_type] = count + 1;
      reward(server, role, 'gold,50');
    }
    return gifts(role);
  });

  answer(DingYueInitCMD, (role, { $_ids }) => {
    for (const id of $_ids) role.share.templates[id] = ShareConst.$_DY_STATE_ACCEPT;
    return templates(role);
  });

  const claim = (channel: string, rewards: typeof ostrale) => (role: Role, ask: { $_type: number }) => {
    const name = `${channel}${ask.$_type}`;
    const gains = ask.$_type < REWARD_TYPES && rewards.find(ask.$_type + 1)?.$_valueStr;
    if (!gains || name in role.share.claims) return ask;
    role.share.claims[name] = server.seconds;
    reward(server, role, gains);
    return ask;
  };
  answer(FacebookShareCMD, claim('facebook', facebook));
  answer(OstraleShareCMD, claim('ostrale', ostrale));
  answer(DrevikShareCMD, claim('drevik', drevik));
};

/** Returns the data of an invited role, with the state of the next reward that its inviter gets for it. */
function invited(server: GameServer, inviter: Role, friend: Role): Answer<InvitedRoleInfoCMD> {
  const claimed = inviter.share.steps[friend.id] ?? 0;
  const current = inviteRewards.rows[Math.min(claimed, INVITE_REWARDS - 1)];
  const days = server.dayOf() - server.dayOf(friend.createTime) + 1;
  const isReached = days >= current.$_cond1 && friend.values.f_level >= current.$_cond2;
  const next = isReached ? ERewardState.eValid : ERewardState.eNone;
  return new InvitedRoleInfo({
    $_roleId: friend.id,
    $_nickName: friend.name,
    $_career: friend.values.$_career,
    $_level: friend.values.f_level,
    $_createTime: friend.createTime,
    $_icon: friend.values.$_icon,
    $_iconBack: friend.values.$_iconBack,
    $_getId: current.id,
    $_state: claimed === INVITE_REWARDS ? ERewardState.eGot : next,
  });
}

function gifts(role: Role) {
  const counts = Object.entries(role.share.gifts);
  return { $_list: counts.map(([type, $_count]) => new RewardShareGiftInfo({ $_type: Number(type), $_count })) };
}
function templates(role: Role) {
  return new DingyueDetail({ $_states: new Map(Object.entries(role.share.templates)) });
}

adminCommands.push({
  type: '分享',
  cmd: 'invite',
  desc: '邀请一名好友，等级 1 ~ 150',
  example: 'invite 20',
  run(server, role, value) {
    if (!Number.isInteger(value) || value < 1 || value > 150) return '1 ~ 150';
    const name = `好友${server.world.roles.length}`;
    const friend = server.newRole(name, role.server, name);
    friend.inviter = role.id;
    friend.values.f_level = value;
    server.push(InvitedRoleInfoCMD, invited(server, role, friend), role);
    return `${name} ${value}`;
  },
});
