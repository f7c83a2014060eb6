import { GMCmdListCMD, GMCmdRequestCMD, type GMCommand } from '../../src/core/console/GM';
import { eventNames, periods, weekday } from '../content/calendar';
import { exp, LAST_LEVEL } from '../content/curve';
import { findGood, VIP } from '../content/goods';
import { LAST_CHECKPOINT } from '../content/ids';
import type { Feature, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { order, paid } from './payments';
import { giveEverything, growTo } from './testers';
import { type RoleValues, reward, setValues } from './values';

interface AdminCommand extends GMCommand {
  /**
   * Runs the command and returns the text for the console. `words` are all words after the command, `value` and
   * `second` the first two of them as numbers.
   */
  run(server: GameServer, role: Role, value: number, second: number | undefined, words: readonly string[]): string;
}

/** Creates a command that sets a value of the role. */
function valueCommand(cmd: string, name: keyof RoleValues, desc: string, min: number, max: number): AdminCommand {
  const range = `${min} ~ ${max}`;
  return {
    type: '角色',
    cmd,
    desc: `${desc} ${range}`,
    example: `${cmd} ${max}`,
    run(server, role, value) {
      if (!isBetween(value, min, max)) return range;
      const relatedValues =
        name === 'f_level'
          ? { exp: 0, $_expMax: exp(value) }
          : name === 'f_vipLevel' && { f_vipExp: VIP[value - 1] ?? 0 };
      setValues(server, role, { [name]: value, ...relatedValues });
      return `${desc} ${value}`;
    },
  };
}
const isBetween = (value: number, min: number, max: number) => Number.isInteger(value) && value >= min && value <= max;

/** Drops the connection, so that the client reconnects and loads everything again. */
function reconnectClient(server: GameServer, role?: Role): void {
  setTimeout(() => {
    for (const session of server.sessions) if (!role || session.role === role) server.drop(session);
  }, RECONNECT_DELAY).unref();
}
/** Milliseconds before the connection is dropped, so that the response of the command still reaches the client. */
const RECONNECT_DELAY = 500;

/** All commands. Features add their own. */
export const adminCommands: AdminCommand[] = [
  valueCommand('level', 'f_level', '等级', 1, LAST_LEVEL),
  valueCommand('vip', 'f_vipLevel', 'VIP等级', 0, 15),
  valueCommand('gold', 'f_gold', '钻石', 0, 1e9),
  valueCommand('coin', 'f_coin', '金币', 0, 1e12),
  {
    type: '角色',
    cmd: 'item',
    desc: '获得物品 编号 数量',
    example: 'item 40000001 10',
    run(server, role, item, count = 10) {
      const good = findGood(item);
      if (!good) return `没有这个物品: ${item}`;
      if (!isBetween(count, 1, 9999)) return '1 ~ 9999';
      reward(server, role, `item,${item},${count}`);
      return `${good.name} ${count}`;
    },
  },
  {
    type: '角色',
    cmd: 'pay',
    desc: '支付 种类 编号',
    example: 'pay 1 1',
    run(server, role, kind, id = 1) {
      const made = order(server, role, kind, id);
      return made && paid(server, made.id) ? `已支付 ${kind} ${id}` : `无法购买: ${kind} ${id}`;
    },
  },
  {
    type: '角色',
    cmd: 'checkpoint',
    desc: `通关关卡 0 ~ ${LAST_CHECKPOINT}`,
    example: 'checkpoint 60',
    run(server, role, value) {
      if (!isBetween(value, 0, LAST_CHECKPOINT)) return `0 ~ ${LAST_CHECKPOINT}`;
      role.values.f_checkPoint = value;
      reconnectClient(server, role);
      return `通关关卡 ${value}`;
    },
  },
  {
    type: '角色',
    cmd: 'day',
    desc: '成为开服第几天的角色 1 ~ 999',
    example: 'day 30',
    run(server, role, value) {
      if (!isBetween(value, 1, 999)) return '1 ~ 999';
      growTo(server, role, value);
      reconnectClient(server, role);
      return `第${value}天 等级 ${role.values.f_level}`;
    },
  },
  {
    type: '角色',
    cmd: 'all',
    desc: '拥有一切',
    example: 'all 1',
    run(server, role) {
      giveEverything(server, role);
      reconnectClient(server, role);
      return '拥有一切';
    },
  },
  {
    type: '活动',
    cmd: 'event',
    desc: '进入活动下一次开启的第一天 名称',
    example: 'event flip',
    run(server, role, _, __, [word]) {
      const name = eventNames.find((one) => one === word);
      if (!name) return eventNames.join(' ');
      const run = periods(name).find(({ first }) => first > server.openDayOf(role));
      if (!run) return '今年不再开启';
      role.openTime = server.secondsAt(server.dayOf() - run.first + 1);
      // When the client reconnects, the server begins the role's day again. This sets up the data of the event.
      role.day = 0;
      reconnectClient(server, role);
      return `${name} ${run.n}: 第${run.first}天 ~ 第${run.last}天`;
    },
  },
  {
    type: '系统',
    cmd: 'clock',
    desc: '时间前进到 星期(1 ~ 7) 小时 分钟',
    example: 'clock 3 21 30',
    run(server, _, day, hour = 0, [, , minute = '0']) {
      if (!isBetween(day, 1, 7) || !isBetween(hour, 0, 23) || !isBetween(Number(minute), 0, 59)) {
        return '1 ~ 7 0 ~ 23 0 ~ 59';
      }
      const daysAhead = (day - weekday(server) + 7) % 7;
      const [at] = [daysAhead, daysAhead + 7]
        .map((days) => server.secondsAt(server.dayOf() + days, hour) + 60 * Number(minute))
        .filter((at) => at > server.seconds);
      server.world.ahead = (server.world.ahead ?? 0) + at - server.seconds;
      reconnectClient(server);
      return new Date(1000 * at).toLocaleString('zh-CN');
    },
  },
  {
    type: '系统',
    cmd: 'midnight',
    desc: '跨天',
    example: 'midnight',
    run(server) {
      for (const role of server.world.roles) {
        role.day = 0;
        server.renew(role);
      }
      return '跨天完成';
    },
  },
];

/** Answers the requests of the tester's console. In the sample world, every player may use it. */
export const admin: Feature = (server) => {
  server.answer(GMCmdListCMD, (_, { str }) => ({ $_list: adminCommands.filter(({ cmd }) => cmd.includes(str)) }));
  server.answer(GMCmdRequestCMD, (role, { str }) => ({ $_reply: runCommand(server, role, str) }));
};

/** Runs a line from the console and returns the text to show. For an unknown command, this is a list of all commands. */
export function runCommand(server: GameServer, role: Role, line: string): string {
  const [word, ...words] = line.trim().split(/\s+/);
  const command = adminCommands.find(({ cmd }) => cmd === word);
  const [value, second] = words.map(Number);
  return (
    command?.run(server, role, value ?? Number.NaN, second, words) ??
    `所有命令: ${adminCommands.map(({ cmd }) => cmd).join(' ')}`
  );
}
