import { idText, parseObject } from '../../platform/input';
import type { LoginNotice, ServerEntry, ServerGroup } from '../LoginModel';

/** State of a server that is closed to players. */
export const CLOSED = -1;

/**
 * The server list. The first group contains the servers on which the account has a role, the other groups contain all
 * servers.
 */
export interface ServerList {
  /** Message for players who tap the enter button while the server is closed or the list contains no servers. */
  msg: string;
  items: ServerGroup[];
}

/** Parses the server list. Returns null if it contains no groups. */
export function readServerList(answer: string): ServerList | null {
  const { msg, items } = parseObject(answer);
  if (!Array.isArray(items) || !items.length) return null;
  return { msg: idText(msg), items: items.map(readGroup) };
}
function readGroup(group: unknown): ServerGroup {
  const { name, list } = Object(group);
  return { name: idText(name), list: listOf(list).map(readServer) };
}
function readServer(server: unknown): ServerEntry {
  const { name, host, port, ssl_port, serverID, state, ...others } = Object(server);
  return {
    // The report about a closed server contains all fields, also those that the client does not use.
    ...others,
    name: idText(name),
    host: idText(host),
    port: numberOf(port),
    ssl_port: numberOf(ssl_port),
    serverID: numberOf(serverID),
    state: numberOf(state),
    ...(others.nick_name && {
      nick_name: idText(others.nick_name),
      level: numberOf(others.level),
      sex: numberOf(others.sex),
      icon: numberOf(others.icon),
      icon_back: numberOf(others.icon_back),
    }),
  };
}

/** Parses the notice. Returns null if it contains neither a text nor rewards. */
export function readNotice(answer: string): LoginNotice | null {
  const { content, items, is_award } = parseObject(answer);
  const rewards = listOf(items).map((item) => {
    const { item_id, num } = Object(item);
    return { item_id: numberOf(item_id), num: numberOf(num) };
  });
  if (!idText(content) && !rewards.length) return null;
  return { content: idText(content), items: rewards, is_award: !!is_award };
}

function listOf(value: unknown): unknown[] {
  return Array.isArray(value) ? value : [];
}
/** Converts a number, which some APIs send as a string. Returns 0 if the value is not a number. */
function numberOf(value: unknown): number {
  const number = Number(idText(value));
  return Number.isFinite(number) ? number : 0;
}
