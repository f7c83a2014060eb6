import type { Answer } from '../../src/core/net/message';
import { RoleInfo } from '../../src/core/role/RoleInfo';
import { AttrType } from '../../src/core/upcoming';
import {
  LoginRoleBaseInfoCMD,
  RoleInfoUpdateInt32CMD,
  RoleInfoUpdateInt64CMD,
  RoleInfoUpdateStrCMD,
} from '../../src/login/messages';
import type { GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { levels } from './tables';

// What the client shows of a role wherever it is: its level, its money, its name. Features change them with these.

/** The values of a role, by the client's names for them. */
export type RoleValues = Omit<
  Answer<LoginRoleBaseInfoCMD>,
  'id' | '$_serverID' | 'f_nickName' | '$_lastLoginTime' | '$_thisLoginTime'
>;

declare module '../server/World' {
  interface Role {
    values: RoleValues;
  }
}

export function firstValues(): RoleValues {
  const { id, $_serverID, f_nickName, $_lastLoginTime, $_thisLoginTime, ...none } = LoginRoleBaseInfoCMD.answer.zero();
  return {
    ...none,
    $_career: 1,
    f_level: 1,
    $_expMax: levels.rows[0].exp,
    f_gold: 100,
    f_coin: 10_000,
    f_fight: 1000,
    f_battleCnt: 1,
  };
}

/** Changes values of a role, and tells the player if he is there. */
export function setValues(server: GameServer, role: Role, changes: Partial<RoleValues>): void {
  Object.assign(role.values, changes);
  for (const [$_key, name] of RoleInfo.updates) {
    const $_value = changes[name as keyof RoleValues];
    if (typeof $_value !== 'number') continue;
    const type = Math.abs($_value) < 2 ** 31 ? RoleInfoUpdateInt32CMD : RoleInfoUpdateInt64CMD;
    server.push(type, [{ $_key, $_value }], role);
  }
}
export function setName(server: GameServer, role: Role, name: string): void {
  role.name = name;
  server.push(RoleInfoUpdateStrCMD, [{ $_key: AttrType.$_NAME, $_value: name }], role);
}

/** The kinds of rewards, by their words in the tables. */
const MONEY: Partial<Record<string, 'f_gold' | 'f_coin'>> = { gold: 'f_gold', coin: 'f_coin' };

/** Gives a role the rewards of a table row: "gold,50|coin,5000". */
export function reward(server: GameServer, role: Role, gains: string): void {
  for (const gain of gains.split('|').filter(Boolean)) {
    const [kind, count] = gain.split(',');
    const name = MONEY[kind];
    if (!name) throw new Error(`"${gain}" is no reward that this server can give yet`);
    setValues(server, role, { [name]: role.values[name] + Number(count) });
  }
}
