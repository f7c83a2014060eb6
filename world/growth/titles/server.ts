import {
  TitleDataCMD,
  TitleDressCMD,
  TitleDropCMD,
  TitleSaleCMD,
  TitleUseCMD,
} from '../../../src/growth/titles/messages';
import { TitleListItem } from '../../../src/growth/titles/records';
import { HeroConst } from '../../../src/hero/cards/HeroConst';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { opensAt } from '../../content/curve';
import { titleItem } from '../../content/ids';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { players, registerPlayerDetails } from '../../core/players';
import { onValuesChanged, rewardAndShow, spend } from '../../core/values';
import { registerStrength, sendStrength } from '../../hero/lineup/strength';
import { kindOf } from '../../items/stores/kinds';
import { itemsOf } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { findTitle, hasReached, recyclingReward, type Title, titles } from './tables';

interface Owned {
  id: number;
  /** Seconds since 1970. */
  start: number;
  /** Duration in seconds, 0 for a permanent title. */
  seconds: number;
  /** Number of items used for it. */
  used: number;
}

declare module '../../server/World' {
  interface Role {
    titles: {
      worn: number;
      owned: Owned[];
      /** Titles that expired while the player was offline. Reported at the next login. */
      ended: Owned[];
      /** Ids of the titles given as rewards for progress. */
      given: number[];
    };
  }
}

/** Unlock rule of titles. */
const UNLOCK_RULE = 77;
const DAY = 24 * 60 * 60;
/** Maximum number of items per request. */
const MAX_COUNT = 99;

const ownedBy = (role: Role, id: number) => role.titles.owned.find((one) => one.id === id);

// Undefined for a new role, because its line-up is created before its titles.
registerStrength('titles', ({ titles: own }: Partial<Role>, position) =>
  (own?.owned ?? [])
    .flatMap(({ id }) => {
      const title = findTitle(id);
      return title?.own ? (position === HeroConst.$_HERO_POS_MASTER ? title.own : []) : (title?.team ?? []);
    })
    .join('|'),
);

const stateOf = ({ titles: { worn, owned } }: Role, ended: readonly Owned[] = []) => ({
  $_nowTitleId: worn,
  $_titles: [...owned, ...ended].map(
    ({ id, start, seconds }) => new TitleListItem({ id, $_startTime: start, $_seconds: seconds }),
  ),
});

/** Uses items for a title: unlocks it, extends its time, or makes it permanent. */
function activate(role: Role, { id, days = 0, lasting = Number.POSITIVE_INFINITY }: Title, num: number, now: number) {
  let one = ownedBy(role, id);
  if (!one) {
    one = { id, start: now, seconds: 0, used: 0 };
    role.titles.owned.push(one);
  }
  one.used += num;
  one.seconds = one.used >= lasting ? 0 : one.seconds + num * days * DAY;
}

/** Removes expired titles. Returns true if there were any. */
function removeExpired(server: GameServer, role: Role): boolean {
  const { titles: own } = role;
  const isOver = ({ start, seconds }: Owned) => seconds > 0 && start + seconds <= server.seconds;
  const over = own.owned.filter(isOver);
  if (!over.length) return false;
  own.owned = own.owned.filter((one) => !isOver(one));
  if (over.some(({ id }) => id === own.worn)) own.worn = 0;
  own.ended.push(...over);
  return true;
}

export const titleServer: Feature = (server) => {
  const { after, answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('titles', () => ({ worn: 0, owned: [], ended: [], given: [] }));
  registerPlayerDetails(server, (_, role) => role && { title: role.titles.worn });

  const isThere = (role: Role) => [...server.sessions].some((session) => session.role === role);
  const sendState = (role: Role) => push(TitleDataCMD, stateOf(role), role);
  const end = (role: Role) => {
    if (!removeExpired(server, role)) return;
    sendStrength(server, role);
    if (!isThere(role)) return;
    role.titles.ended = [];
    sendState(role);
  };
  /** While the player is online, titles expire exactly on time. */
  const awaitEnds = (role: Role) => {
    for (const { start, seconds } of role.titles.owned) {
      if (seconds) after(Math.max(0, start + seconds - server.seconds), () => end(role));
    }
  };
  const give = (role: Role, title: Title) =>
    sendMail(server, role.id, {
      title: '获得新称号',
      text: `${title.from}，获得称号“${title.name}”。`,
      gains: `item,${titleItem(title.id)},1`,
    });

  onEnter((role) => {
    removeExpired(server, role);
    // Send the expired titles first and the current ones afterwards, so that the client notices what has expired.
    if (role.titles.ended.length) push(TitleDataCMD, stateOf(role, role.titles.ended), role);
    role.titles.ended = [];
    sendState(role);
    awaitEnds(role);
  });
  // Also check roles that are offline, because other players see their titles.
  eachMinute((serverId) => {
    for (const role of server.world.roles) if (role.server === serverId) end(role);
  });

  onValuesChanged(server, (role) => {
    if (!role.titles || role.values.f_level < opensAt(UNLOCK_RULE)) return;
    const { given } = role.titles;
    for (const title of titles) {
      if (given.includes(title.id) || !hasReached(title, role.values)) continue;
      given.push(title.id);
      give(role, title);
    }
  });
  eachDay((role) => {
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return;
    const place = 1 + players(server, role).filter(({ power }) => power > role.values.f_fight).length;
    const day = server.openDayOf(role);
    for (const title of titles) {
      if (title.openDays?.includes(day) || place <= (title.place ?? 0)) give(role, title);
    }
  });

  answer(TitleDataCMD, (role) => stateOf(role));
  answer(TitleUseCMD, (role, { $_itemId, num }) => {
    const title = titles.find(({ id }) => titleItem(id) === $_itemId);
    const result = ($_result: number) => ({ $_itemId, num, $_result });
    if (!title || num < 1 || num > MAX_COUNT) return result(Refusal.WRONG);
    if (role.values.f_level < opensAt(UNLOCK_RULE)) return result(Refusal.LEVEL);
    removeExpired(server, role);
    // Refuse items that would have no effect.
    const has = ownedBy(role, title.id);
    const most = title.lasting ?? (title.days ? Number.POSITIVE_INFINITY : 1);
    const isFull = has?.seconds === 0 || (has?.used ?? 0) + num > most;
    if (isFull) return result(Refusal.IMPOSSIBLE);
    if (!spend(server, role, `item,${$_itemId},${num}`)) return result(Refusal.ITEMS);
    activate(role, title, num, server.seconds);
    awaitEnds(role);
    sendState(role);
    sendStrength(server, role);
    return result(0);
  });
  answer(TitleSaleCMD, (role, { $_itemId, num }) => {
    const title = titles.find(({ id }) => titleItem(id) === $_itemId);
    const result = ($_result: number) => ({ $_itemId, num, $_result });
    if (!title || num < 1 || num > MAX_COUNT) return result(Refusal.WRONG);
    if (ownedBy(role, title.id)?.seconds !== 0) return result(Refusal.IMPOSSIBLE);
    if (!spend(server, role, `item,${$_itemId},${num}`)) return result(Refusal.ITEMS);
    rewardAndShow(server, role, recyclingReward(title), num);
    sendState(role);
    return result(0);
  });
  answer(TitleDressCMD, (role, { $_titleId }) => {
    removeExpired(server, role);
    const has = !!ownedBy(role, $_titleId);
    if (has) role.titles.worn = $_titleId;
    sendState(role);
    return { $_titleId, $_result: has ? 0 : Refusal.IMPOSSIBLE };
  });
  answer(TitleDropCMD, (role) => {
    role.titles.worn = 0;
    sendState(role);
    return { $_result: 0 };
  });

  onGrowTo((role, level) => {
    role.titles = { worn: 0, owned: [], ended: [], given: [] };
    if (level < opensAt(UNLOCK_RULE)) return;
    const reached = titles.filter((title) => hasReached(title, { ...role.values, f_level: level }));
    for (const title of reached) activate(role, title, 1, server.seconds);
    role.titles.given = reached.map(({ id }) => id);
    role.titles.worn = reached.at(-1)?.id ?? 0;
  });

  server.onCollect('use', ({ role, ask }) => {
    for (const { item: $_itemId } of itemsOf(role).filter(
      ({ item }) => kindOf(item).group === ItemsConst.$_GROUP_TITLE,
    ))
      ask(TitleUseCMD, { $_itemId, num: 1 });
  });
};

adminCommands.push({
  type: '成长',
  cmd: 'title',
  desc: '称号 编号 剩余秒数',
  example: 'title 10 60',
  run(server, role, id, left = 0) {
    const title = findTitle(id);
    if (!title || !Number.isInteger(left) || left < 0) return titles.map((one) => `${one.id} ${one.name}`).join(' ');
    role.titles.owned = role.titles.owned.filter((one) => one.id !== id);
    role.titles.owned.push({ id, start: server.seconds, seconds: left, used: 1 });
    server.push(TitleDataCMD, stateOf(role), role);
    sendStrength(server, role);
    return title.name;
  },
});
