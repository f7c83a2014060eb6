import { ActivityStatusCMD, ActivityStatusListCMD } from '../../../src/home/icons/messages';
import { ActivityStatus } from '../../../src/home/icons/records';
import { DailyActivityCVO } from '../../../src/home/icons/tables';
import { type ModeName, openingHours } from '../../content/calendar';
import { adminCommands } from '../../core/admin';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { icons as rows } from './list';

/** State of an activity (a `$_STATE_` constant of `DailyActivityCVO`), and the seconds until it ends; 0 for no end. */
interface IconState {
  status: number;
  left: number;
}
type GetState = (server: GameServer, role: Role) => IconState | undefined;

const { $_STATE_IN, $_STATE_END } = DailyActivityCVO;
const states = new Map<number, GetState>();

/**
 * Registers an activity whose times only the server knows. `state` returns undefined while the activity is over. The
 * client calculates the times of all other activities itself.
 */
export function registerIconState(icon: number, state: GetState): void {
  states.set(icon, state);
}

const guildIcons: number[] = [];
/** Registers an activity whose icon only appears for guild members. */
export function registerGuildIcon(icon: number, state: GetState): void {
  guildIcons.push(icon);
  registerIconState(icon, (server, role) => (role.values.$_guildId ? state(server, role) : undefined));
}
/** Registers a guild activity with fixed opening hours. */
export function registerGuildHours(icon: number, mode: ModeName): void {
  registerGuildIcon(icon, (server) => {
    const { isOpen, until } = openingHours(server, mode);
    return isOpen ? { status: $_STATE_IN, left: until - server.seconds } : undefined;
  });
}
/** Sends the states of all guild activities. Call this when the player has joined or left a guild. */
export function sendGuildIcons(server: GameServer, role: Role): void {
  for (const icon of guildIcons) sendIconState(server, role, icon);
}

/** Sends the current state of one activity to the player. */
export function sendIconState(server: GameServer, role: Role, icon: number): void {
  const { status = $_STATE_END, left = 0 } = states.get(icon)?.(server, role) ?? {};
  server.push(ActivityStatusCMD, { $_iconId: icon, $_status: status, $_leftTime: left }, role);
}

export const icons: Feature = (server) => {
  const sendAllStates = (role: Role) => {
    const $_list = [...states].flatMap(([$_iconId, getState]) => {
      const state = getState(server, role);
      return state ? [new ActivityStatus({ $_iconId, $_status: state.status, $_leftTime: state.left })] : [];
    });
    server.push(ActivityStatusListCMD, { $_list }, role);
  };
  server.onEnter(sendAllStates);
  server.eachDay(sendAllStates);
};

adminCommands.push({
  type: '活动',
  cmd: 'icon',
  desc: '开启活动图标 编号 秒数',
  example: 'icon 3 600',
  run(server, role, icon, left = 600) {
    if (!rows.some(({ id }) => id === icon) || !Number.isInteger(left) || left < 0)
      return rows.map(({ id }) => id).join(' ');
    server.push(ActivityStatusCMD, { $_iconId: icon, $_status: $_STATE_IN, $_leftTime: left }, role);
    return `${icon} ${left}`;
  },
});
