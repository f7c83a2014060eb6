import {
  CrossTimeCMD,
  LoginCheckNameCMD,
  LoginCMD,
  LoginPushFinishCMD,
  LoginRoleBaseInfoCMD,
  LoginRoleCreateCMD,
  LoginRoleListCMD,
  LoginRoleSelectCMD,
  MergeInfoCMD,
  RoleAttrListCMD,
  RoleNewHandCmd,
  SystemKickCMD,
  SystemLogCMD,
  SystemMidnightCMD,
} from '../../src/login/messages';
import { pick } from '../content/pseudoRandom';
import { isSimulatedPlayerName } from '../content/simulatedPlayers';
import { makeTester } from '../core/testers';
import { firstValues } from '../core/values';
import { giveFirstHeroes } from '../items/stores/typicalItems';
import type { Feature, GameServer } from '../server/GameServer';
import { ClientFault, type Session } from '../server/Session';
import { roleNames } from './roleNames';

declare module '../server/World' {
  interface Role {
    /** Seconds since 1970. */
    createTime: number;
    /** Time of the last login, in seconds since 1970. */
    loginTime: number;
    /** Id of the role that has invited the player, or 0. */
    inviter: number;
  }
}

/** Reasons for refusing a name or the creation of a role. */
const Refused = { NAME_TAKEN: 1, NAME_LENGTH: 2, NAME_LETTERS: 3, HAS_ROLE: 4 } as const;

/** Reasons for kicking a player. */
export const Kick = { ELSEWHERE: 1, MAINTENANCE: 2, BY_HAND: 3, BANNED: 4, EXPIRED: 5, BROKEN: 6 } as const;
/**
 * Milliseconds between a kick message and the end of the connection. Tests with a simulated slow connection lose all
 * messages that are still on their way when the connection ends.
 */
const KICK_DELAY = 1000;

/** Accepts all accounts. Each can have one role per server. */
export const login: Feature = (server) => {
  const { answer, answerSession, push, eachRole, eachDay, world } = server;

  eachRole((role) => {
    role.createTime ??= server.seconds;
    role.openTime ??= server.secondsAt(server.dayOf(role.createTime));
    role.loginTime ??= 0;
    role.inviter ??= 0;
    role.values = { ...firstValues(), ...role.values };
  });
  eachDay((role) => push(SystemMidnightCMD, { $_time: server.present }, role));

  answerSession(LoginCMD, (session, { $_account }) => {
    session.account = $_account;
    return { $_result: 0 };
  });

  answerSession(LoginRoleListCMD, ({ account }, { $_serverID }) => {
    makeTester(server, account, $_serverID);
    return {
      $_ip: '',
      $_roles: world.roles
        .filter((role) => role.account === account && role.server === $_serverID)
        .map(({ id, name, createTime, values }) => ({ ...values, id, f_nickName: name, $_createTime: createTime })),
    };
  });

  answerSession(LoginCheckNameCMD, (_, { $_career }) => {
    const [{ $_name, $_boy, $_girl }] = roleNames.rows;
    const free = $_name
      .flatMap((commonPart) => ($_career === 1 ? $_boy : $_girl).map((genderPart) => commonPart + genderPart))
      .filter((name) => !nameFault(server, name));
    if (!free.length) return { $_result: -1, $_name: '' };
    return { $_result: 0, $_name: pick(free, server.random()) };
  });

  answerSession(LoginRoleCreateCMD, ({ account }, { $_name, $_career, $_serverID, $_inviterID }) => {
    const refuse = (refusal: number) => ({ $_result: refusal, id: 0 });
    const fault = nameFault(server, $_name);
    if (fault) return refuse(fault);
    if (world.roles.some((role) => role.account === account && role.server === $_serverID))
      return refuse(Refused.HAS_ROLE);
    const role = server.newRole(account, $_serverID, $_name);
    role.inviter = $_inviterID;
    role.values.$_career = $_career === 1 ? 1 : 2;
    // The card of the main role.
    role.values.$_combatBases = [$_career === 1 ? 2 : 1];
    giveFirstHeroes(server, role);
    // Save immediately. The player must find the role again even if this process crashes.
    server.save();
    const { id, createTime, values } = role;
    return { $_result: 0, id, $_createTime: createTime, $_career: values.$_career, f_nickName: $_name };
  });

  answerSession(LoginRoleSelectCMD, (session, { $_roleID }) => {
    const role = world.roles.find(({ id, account }) => id === $_roleID && account === session.account);
    if (!role) throw new ClientFault('NoRole', `${$_roleID} is not a role of this account`);
    for (const other of server.sessions) if (other !== session && other.role === role) kick(server, other);
    server.enter(session, role);
    const lastLogin = role.loginTime;
    role.loginTime = server.seconds;
    session.push(RoleAttrListCMD, new Map());
    session.push(MergeInfoCMD, { $_time: 0, $_srvIds: [] });
    session.push(LoginRoleBaseInfoCMD, {
      ...role.values,
      id: role.id,
      $_serverID: role.server,
      f_nickName: role.name,
      $_lastLoginTime: lastLogin,
      $_thisLoginTime: role.loginTime,
    });
    session.push(LoginPushFinishCMD, {});
  });

  answer(RoleNewHandCmd, ({ values }, { $_guideId }) => {
    if (!values.$_guideIdList.includes($_guideId)) values.$_guideIdList.push($_guideId);
    return { $_guideId };
  });
  answerSession(CrossTimeCMD, () => ({ $_time: server.seconds }));
  answerSession(SystemLogCMD, () => {});
};

/** Returns why a name is not allowed for a role, or 0 if it is allowed. */
export function nameFault({ world }: GameServer, name: string): number {
  const length = [...name].length;
  if (length < 1 || length > 5) return Refused.NAME_LENGTH;
  if (/[\s<>\p{C}]/u.test(name)) return Refused.NAME_LETTERS;
  return isSimulatedPlayerName(name) || world.roles.some((role) => role.name === name) ? Refused.NAME_TAKEN : 0;
}

/** Kicks a player and tells him the reason. */
export function kick(server: GameServer, session: Session, reason: number = Kick.ELSEWHERE): void {
  session.push(SystemKickCMD, { $_reason: reason });
  session.role = null;
  // Also ignore heartbeats. The client would take an answer as proof that its last requests have been processed.
  session.receive = () => {};
  setTimeout(() => server.drop(session), KICK_DELAY).unref();
}
