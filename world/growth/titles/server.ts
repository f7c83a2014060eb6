import { OpenCVO } from '../../../src/core/config/OpenCVO';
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
import { titleItem } from '../../content/ids';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { players, registerPlayerDetails } from '../../core/players';
import { onValuesChanged, rewardAndShow, spend } from '../../core/values';
import { registerStrength, sendStrength } from '../../hero/lineup/strength';
import { kindOf } from '../../items/stores/kinds';
import { itemsOf } from '../../items/stores/things';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { durationText, findTitle, hasReached, recyclingReward, type Title, titles } from './tables';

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
      /** The displayed title, 0 for none. */
      worn: number;
      owned: Owned[];
      /** Ids of the titles that the player has been given for his progress. */
      given: number[];
    };
  }
}

const DAY = 24 * 60 * 60;
/** Maximum number of items per request. */
const MAX_COUNT = 99;

const ownedBy = (role: Role, id: number) => role.titles.owned.find((one) => one.id === id);

registerStrength('titles', (role, position) =>
  role.titles.owned
    .flatMap(({ id }) => {
      const title = findTitle(id);
      if (title?.mainRoleAttributes) return position === HeroConst.$_HERO_POS_MASTER ? title.mainRoleAttributes : [];
      return title?.teamAttributes ?? [];
    })
    .join('|'),
);

const stateOf = ({ titles: { worn, owned } }: Role) => ({
  $_nowTitleId: worn,
  $_titles: owned.map(({ id, start, seconds }) => new TitleListItem({ id, $_startTime: start, $_seconds: seconds })),
});

/** Uses `num` items of a title. They unlock it, extend its time, or make it permanent. */
function activate(
  role: Role,
  { id, days = 0, itemsUntilPermanent = Number.POSITIVE_INFINITY }: Title,
  num: number,
  now: number,
) {
  let owned = ownedBy(role, id);
  if (!owned) {
    owned = { id, start: now, seconds: 0, used: 0 };
    role.titles.owned.push(owned);
  }
  owned.used += num;
  owned.seconds = owned.used >= itemsUntilPermanent ? 0 : owned.seconds + num * days * DAY;
}

/** Removes expired titles. Returns true if there were any. */
function removeExpired(server: GameServer, role: Role): boolean {
  const { titles: own } = role;
  const isOver = ({ start, seconds }: Owned) => seconds > 0 && start + seconds <= server.seconds;
  const expired = own.owned.filter(isOver);
  if (!expired.length) return false;
  own.owned = own.owned.filter((one) => !isOver(one));
  if (expired.some(({ id }) => id === own.worn)) own.worn = 0;
  return true;
}

export const titleServer: Feature = (server) => {
  const { after, answer, push, rolePart, eachDay, onEnter, eachMinute, onGrowTo } = server;
  rolePart('titles', () => ({ worn: 0, owned: [], given: [] }));
  registerPlayerDetails(server, (_, role) => role && { title: role.titles.worn });

  const sendState = (role: Role) => push(TitleDataCMD, stateOf(role), role);
  const expireTitles = (role: Role) => {
    if (!removeExpired(server, role)) return;
    sendStrength(server, role);
    sendState(role);
  };
  /** Makes the titles expire on time, instead of at the next full minute. */
  const scheduleExpiry = (role: Role) => {
    for (const { start, seconds } of role.titles.owned) {
      if (seconds) after(Math.max(0, start + seconds - server.seconds), () => expireTitles(role));
    }
  };
  const mailTitle = (role: Role, title: Title) =>
    sendMail(server, role.id, {
      title: '获得新称号',
      text: `${title.from}，获得称号“${title.name}”。\n激活后提升属性${durationText(title)}。`,
      gains: `item,${titleItem(title.id)},1`,
    });

  onEnter((role) => {
    removeExpired(server, role);
    sendState(role);
    scheduleExpiry(role);
  });
  // Titles of offline players expire as well, because other players see them.
  eachMinute((serverId) => {
    for (const role of server.world.roles) if (role.server === serverId) expireTitles(role);
  });

  const giveReachedTitles = (role: Role) => {
    if (!isOpen(server, role, OpenCVO.$_CHENGHAO)) return;
    const { given } = role.titles;
    for (const title of titles) {
      if (given.includes(title.id) || !hasReached(title, role.values)) continue;
      given.push(title.id);
      mailTitle(role, title);
    }
  };
  // During a request that replaces equipment, the power can be too high for a moment.
  onValuesChanged(server, (role) => server.atEndOfRequest(() => giveReachedTitles(role)));
  eachDay((role) => {
    if (!isOpen(server, role, OpenCVO.$_CHENGHAO)) return;
    const rank = 1 + players(server, role).filter(({ power }) => power > role.values.f_fight).length;
    const day = server.openDayOf(role);
    for (const title of titles) {
      if (title.openDays?.includes(day) || rank <= (title.maxRank ?? 0)) mailTitle(role, title);
    }
  });

  answer(TitleDataCMD, (role) => stateOf(role));
  answer(TitleUseCMD, (role, { $_itemId, num }) => {
    const title = titles.find(({ id }) => titleItem(id) === $_itemId);
    const result = (refusal: number) => ({ $_itemId, num, $_result: refusal });
    if (!title || num < 1 || num > MAX_COUNT) return result(Refusal.WRONG);
    if (!isOpen(server, role, OpenCVO.$_CHENGHAO)) return result(Refusal.LEVEL);
    removeExpired(server, role);
    const existing = ownedBy(role, title.id);
    const maxItems = title.itemsUntilPermanent ?? (title.days ? Number.POSITIVE_INFINITY : 1);
    // Refuse items that would have no effect.
    const isFull = existing?.seconds === 0 || (existing?.used ?? 0) + num > maxItems;
    if (isFull) return result(Refusal.IMPOSSIBLE);
    if (!spend(server, role, `item,${$_itemId},${num}`)) return result(Refusal.ITEMS);
    activate(role, title, num, server.seconds);
    scheduleExpiry(role);
    sendState(role);
    sendStrength(server, role);
    return result(0);
  });
  answer(TitleSaleCMD, (role, { $_itemId, num }) => {
    const title = titles.find(({ id }) => titleItem(id) === $_itemId);
    const result = (refusal: number) => ({ $_itemId, num, $_result: refusal });
    if (!title || num < 1 || num > MAX_COUNT) return result(Refusal.WRONG);
    if (ownedBy(role, title.id)?.seconds !== 0) return result(Refusal.IMPOSSIBLE);
    if (!spend(server, role, `item,${$_itemId},${num}`)) return result(Refusal.ITEMS);
    rewardAndShow(server, role, recyclingReward(title), num);
    sendState(role);
    return result(0);
  });
  answer(TitleDressCMD, (role, { $_titleId }) => {
    removeExpired(server, role);
    const isOwned = !!ownedBy(role, $_titleId);
    if (isOwned) role.titles.worn = $_titleId;
    sendState(role);
    return { $_titleId, $_result: isOwned ? 0 : Refusal.IMPOSSIBLE };
  });
  answer(TitleDropCMD, (role) => {
    role.titles.worn = 0;
    sendState(role);
    return { $_result: 0 };
  });

  onGrowTo((role, level) => {
    role.titles = { worn: 0, owned: [], given: [] };
    if (!isOpen(server, role, OpenCVO.$_CHENGHAO)) return;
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
