import { GMCmdListCMD, GMCmdRequestCMD, type GMCommand } from '../../src/core/console/GM';
import { exp, LAST_LEVEL } from '../content/curve';
import { findGood } from '../content/goods';
import { LAST_CHECKPOINT } from '../content/ids';
import type { Feature, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { giveAll, growTo } from './testers';
import { type RoleValues, reward, setValues } from './values';

interface AdminCommand extends GMCommand {
  /** Gives back what the console shows. */
  run(server: GameServer, role: Role, value: number, second?: number): string;
}

function setter(cmd: string, name: keyof RoleValues, desc: string, least: number, most: number): AdminCommand {
  const range = `${least} ~ ${most}`;
  return {
    ...{ type: '角色', cmd, desc: `${desc} ${range}`, example: `${cmd} ${most}` },
    run(server, role, value) {
      if (!isBetween(value, least, most)) return range;
      setValues(server, role, { [name]: value, ...(name === 'f_level' && { exp: 0, $_expMax: exp(value) }) });
      return `${desc} ${value}`;
    },
  };
}
const isBetween = (value: number, least: number, most: number) =>
  Number.isInteger(value) && value >= least && value <= most;

/** Lets the client read everything anew: it comes back by itself. */
function renewClient(server: GameServer, role: Role): void {
  setTimeout(() => {
    for (const session of server.sessions) if (session.role === role) server.drop(session);
  }, ANSWER_TIME).unref();
}
/** Milliseconds in which the answer arrives. */
const ANSWER_TIME = 500;

/** Features add their own. */
export const adminCommands: AdminCommand[] = [
  setter('level', 'f_level', '等级', 1, LAST_LEVEL),
  setter('vip', 'f_vipLevel', 'VIP等级', 0, 15),
  setter('gold', 'f_gold', '钻石', 0, 1e9),
  setter('coin', 'f_coin', '金币', 0, 1e12),
  {
    ...{ type: '角色', cmd: 'item', desc: '获得物品 编号 数量', example: 'item 40000001 10' },
    run(server, role, item, count = 10) {
      const good = findGood(item);
      if (!good) return `没有这个物品: ${item}`;
      if (!isBetween(count, 1, 9999)) return '1 ~ 9999';
      reward(server, role, `item,${item},${count}`);
      return `${good.name} ${count}`;
    },
  },
  {
    ...{ type: '角色', cmd: 'checkpoint', desc: `通关关卡 0 ~ ${LAST_CHECKPOINT}`, example: 'checkpoint 60' },
    run(server, role, value) {
      if (!isBetween(value, 0, LAST_CHECKPOINT)) return `0 ~ ${LAST_CHECKPOINT}`;
      role.values.f_checkPoint = value;
      renewClient(server, role);
      return `通关关卡 ${value}`;
    },
  },
  {
    ...{ type: '角色', cmd: 'day', desc: '成为开服第几天的角色 1 ~ 999', example: 'day 30' },
    run(server, role, value) {
      if (!isBetween(value, 1, 999)) return '1 ~ 999';
      growTo(server, role, value);
      renewClient(server, role);
      return `第${value}天 等级 ${role.values.f_level}`;
    },
  },
  {
    ...{ type: '角色', cmd: 'all', desc: '拥有一切', example: 'all 1' },
    run(server, role) {
      giveAll(server, role);
      renewClient(server, role);
      return '拥有一切';
    },
  },
  {
    ...{ type: '系统', cmd: 'midnight', desc: '跨天', example: 'midnight' },
    run(server) {
      for (const role of server.world.roles) {
        role.day = 0;
        server.renew(role);
      }
      return '跨天完成';
    },
  },
];

/** The commands of the developer console. In this world everyone may use them. */
export const admin: Feature = (server) => {
  server.answer(GMCmdListCMD, (_, { str }) => ({ $_list: adminCommands.filter(({ cmd }) => cmd.includes(str)) }));
  server.answer(GMCmdRequestCMD, (role, { str }) => {
    const [word, value, second] = str.trim().split(/\s+/);
    const command = adminCommands.find(({ cmd }) => cmd === word);
    const reply = command?.run(server, role, Number(value), second === undefined ? undefined : Number(second));
    return { $_reply: reply ?? `没有这个命令: ${word}` };
  });
};
