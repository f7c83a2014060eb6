import { ESCORT_FIGHT } from '../../../src/guild/escort/battle';
import { GTradeConst, GTradeDeed, SUPPLY_PRICE } from '../../../src/guild/escort/GTradeConst';
import {
  GTradeBujiCMD,
  GTradeCarCMD,
  GTradeDeedCMD,
  GTradeInfoCMD,
  GTradeJiesuanCMD,
  GTradeListCMD,
} from '../../../src/guild/escort/messages';
import { GTradeDiduiInfo, GTradeShangdInfo } from '../../../src/guild/escort/records';
import { ChatNoticeCMD } from '../../../src/social/chat/messages';
import { chance } from '../../content/chance';
import { personOf } from '../../content/people';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { bringNotice, filled, NoticeAt } from '../../core/notices';
import { beats, type Player, player, players } from '../../core/players';
import { reward, spend } from '../../core/values';
import { settles, startFight } from '../../pvp/arena/fights';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { type Guild, guildOf, realMembers, tellsMembers } from '../core/guilds';
import { type Call, type Caravan, caravanOf, isOnRoad, isOpen, lootOf, populate, roadOf, setOut } from './road';
import { ATTACKS, carts, guildTasks, HELPS, LENGTH, PART, RECOVERY, RUNS, roleTasks, SHARE } from './tables';

/** Somebody who has fought for the player's goods; 0 are bandits. */
interface Enemy {
  id: number;
  type: number;
  foe: number;
  goods: number;
  time: number;
}
declare module '../../server/World' {
  interface Role {
    escort: {
      // Today
      runs: number;
      attacks: number;
      helps: number;
      score: number;
      /** From then on the next attack comes back. */
      since: number;
      enemies: Enemy[];
    };
  }
}
declare module '../core/guilds' {
  interface Guild {
    escort?: { day: number; score: number };
  }
}
/** What a fight is about: `id` is that of the caravan, the enemy or the call. */
interface Cause {
  deed: number;
  id: number;
  goods: number;
}

const { $_DIDUI_FUCHOU, $_DIDUI_XIEZHU, $_DIDUI_TUFEI_LOSS, $_DIDUI_TUFEI_WIN } = GTradeConst;
const MOST_ENEMIES = 10;
const DAY = 24 * 3600;
const GOODS_PER_POINT = 1000;
/** For each fight that is won, beside the goods. */
const HONOUR = 'guild_coin,30';
/** Until somebody of the guild answers a call, and until the robbed are there. */
const ANSWER = 120;
/** How likely an ambush is, of which so much are bandits. */
const AMBUSH = 0.7;
const BANDITS = 0.5;
/** How often they win. */
const LOST = 0.5;

const passing = (n: number, text: string) => bringNotice({ id: 2920 + n, at: NoticeAt.PASSING, text });
const robbed = passing(1, '{0}抢走了你的一部分货物！');
const repelled = passing(2, '{0}来抢你的商队，被打退了');
const bandits = passing(3, '劫匪抢走了你的一部分货物！');
const routed = passing(4, '你的商队击退了劫匪');
const arrived = passing(5, '战斗期间对方的商队已经抵达，你的战利品照常有效');
const closed = passing(6, '战斗期间护送已经结束，这场战斗照常有效');
const helped = passing(7, '{0}帮你夺回了货物！');
const failed = passing(8, '{0}没能帮你夺回货物');

const freshDay = () => ({ runs: 0, attacks: 0, helps: 0, score: 0 });
const realRole = (server: GameServer, id: number) => server.world.roles.find((role) => role.id === id);
const tellPassing = (server: GameServer, role: Role, one: typeof robbed, ...by: Player[]) =>
  server.push(ChatNoticeCMD, filled(one, by), role);

// What players hear

const looksOf = (one: Player | undefined) => ({
  ...{ $_name: one?.name ?? '', $_serverId: (one?.server ?? 0) % 10_000, $_lvl: one?.level ?? 0 },
  ...{ $_career: one?.sex ?? 0, $_headIcon: one?.portrait ?? 0, $_iconBack: one?.frame ?? 0 },
});
const carOf = (server: GameServer, viewer: Role, caravan: Caravan) =>
  new GTradeShangdInfo({
    ...{ id: caravan.id, $_carId: caravan.cart, ...looksOf(player(server, viewer, caravan.owner)) },
    ...{ $_startTime: caravan.start, $_goodsCount: caravan.goods, $_robCount: lootOf(caravan) },
  });

function scoreOf(server: GameServer, guild: Guild): { day: number; score: number } {
  if (guild.escort?.day !== server.dayOf()) guild.escort = { day: server.dayOf(), score: 0 };
  return guild.escort;
}
function tellState(server: GameServer, role: Role): void {
  const guild = guildOf(server, role);
  if (!guild) return;
  const { runs, attacks, helps, score } = role.escort;
  const state = { $_isOpening: isOpen(server, role.server), $_timeRunStart: caravanOf(server, role)?.start ?? 0 };
  const counts = { $_yabiaoCnt: runs, $_atkCnt: attacks, $_assistCnt: helps };
  const scores = { $_curScore: score, $_curGuildScore: scoreOf(server, guild).score };
  server.push(GTradeInfoCMD, { ...state, ...counts, ...scores }, role);
}
function tellLists(server: GameServer, role: Role): void {
  const { caravans, calls } = roadOf(server, role.server);
  const own = role.values.$_guildId;
  if (!own) return;
  const isOther = (one: Caravan) => one.guild !== own && one.owner !== role.id && isOnRoad(one, server.seconds);
  const enemy = (id: number, $_type: number, who: number, $_robCount: number, $_startTime: number) =>
    new GTradeDiduiInfo({ ...looksOf(player(server, role, who)), id, $_type, $_robCount, $_startTime });
  server.push(
    GTradeListCMD,
    {
      $_shangduiList: caravans.filter(isOther).map((one) => carOf(server, role, one)),
      $_diduiList: role.escort.enemies.map(({ id, type, foe, goods, time }) => enemy(id, type, foe, goods, time)),
      $_xiezhuList: calls
        .filter(({ guild, asker }) => guild === own && asker !== role.id)
        .map(({ id, asker, goods, time }) => enemy(id, $_DIDUI_XIEZHU, asker, goods, time)),
    },
    role,
  );
}
const onServer = (server: GameServer, serverId: number) =>
  [...server.sessions].flatMap(({ role }) => (role?.server === serverId ? role : []));
/** Everybody who could rob it hears of the one alone. */
function tellCaravan(server: GameServer, serverId: number, caravan: Caravan): void {
  for (const role of onServer(server, serverId)) {
    if (role.values.$_guildId && role.values.$_guildId !== caravan.guild) {
      server.push(GTradeCarCMD, { $_car: carOf(server, role, caravan) }, role);
    }
  }
}

// What happens on the way

function lose(caravan: Caravan): number {
  const goods = lootOf(caravan);
  caravan.goods -= goods;
  caravan.isRobbed = true;
  return goods;
}
function remember(server: GameServer, role: Role, type: number, foe: number, goods: number, time: number): void {
  const id = ++roadOf(server, role.server).last;
  role.escort.enemies = [{ id, type, foe, goods, time }, ...role.escort.enemies].slice(0, MOST_ENEMIES);
}
/** Another player, or bandits, try to rob a real player's caravan. */
function ambush(server: GameServer, role: Role, caravan: Caravan, foe: Player | undefined, now: number): void {
  const own = player(server, role, role.id);
  if (foe && own) {
    const isLost = beats(foe, own, now);
    if (isLost) remember(server, role, $_DIDUI_FUCHOU, foe.id, lose(caravan), now);
    tellPassing(server, role, isLost ? robbed : repelled, foe);
  } else if (chance(caravan.id, now, 'bandits') < LOST) {
    remember(server, role, $_DIDUI_TUFEI_LOSS, 0, lose(caravan), now);
    tellPassing(server, role, bandits);
  } else {
    const goods = lootOf(caravan);
    caravan.goods += goods;
    remember(server, role, $_DIDUI_TUFEI_WIN, 0, goods, now);
    tellPassing(server, role, routed);
  }
  tellLists(server, role);
  tellCaravan(server, role.server, caravan);
}
/** One of about the player's power, of another guild. */
function rival(server: GameServer, role: Role, seed: number): Player | undefined {
  const power = role.values.f_fight;
  const others = players(server, role).filter(
    ({ id, guildId }) => personOf(id) >= 0 && guildId !== role.values.$_guildId,
  );
  const near = others.sort((a, b) => Math.abs(a.power - power) - Math.abs(b.power - power)).slice(0, 10);
  return near[Math.floor(chance(seed, 'rival') * near.length)];
}

function payTasks(server: GameServer, to: readonly Role[], tasks: typeof roleTasks, from: number, score: number): void {
  const title = tasks === roleTasks ? '护送积分奖励' : '公会护送积分奖励';
  for (const { $_score, $_gains: gains } of tasks.rows) {
    if ($_score <= from || $_score > score) continue;
    for (const { id } of to) sendMail(server, id, { title, text: `护送积分达到${$_score}`, gains });
  }
}
/** Its goods have come; a real player gets what they are worth, and sees it. */
function arrive(server: GameServer, caravan: Caravan): void {
  const { owner, guild: guildId, goods, isRobbed } = caravan;
  const points = Math.round(goods / GOODS_PER_POINT);
  const guild = server.world.guilds?.[guildId];
  const members = guild ? realMembers(server, guild) : [];
  if (guild) {
    const kept = scoreOf(server, guild);
    kept.score += points;
    payTasks(server, members, guildTasks, kept.score - points, kept.score);
  }
  const role = realRole(server, owner);
  if (role) {
    const { $_baseGift, $_extraGift } = carts.rows[caravan.cart - 1];
    reward(server, role, $_baseGift, 2);
    if (!isRobbed) reward(server, role, $_extraGift);
    role.escort.score += points;
    payTasks(server, [role], roleTasks, role.escort.score - points, role.escort.score);
    server.tell(GTradeJiesuanCMD, { $_car: carOf(server, role, caravan), $_isWhole: !isRobbed }, owner);
  }
  for (const one of members) tellState(server, one);
}
function travel(server: GameServer, role: Role, caravan: Caravan, now: number): void {
  const way = (now - caravan.start) / PART;
  const part = Math.floor(way);
  if (part > caravan.told) {
    caravan.told = part;
    server.push(GTradeBujiCMD, {}, role);
  }
  // Half-way through each part
  if (way >= caravan.passed + 0.5) {
    const at = caravan.passed++;
    const isBandits = chance(caravan.id, at, 'who') < BANDITS;
    if (caravan.supplied !== at && chance(caravan.id, at) < AMBUSH) {
      ambush(server, role, caravan, isBandits ? undefined : rival(server, role, caravan.id + at), now);
    }
  }
  const avenger = caravan.avengers.shift();
  if (avenger) ambush(server, role, caravan, player(server, role, avenger), now);
}

/** The goods of a call are taken back, or not. */
function answerCall(server: GameServer, { id, asker, foe, goods }: Call, by: Player, isWin: boolean): void {
  const road = roadOf(server, by.server);
  if (isWin || personOf(by.id) >= 0) road.calls = road.calls.filter((call) => call.id !== id);
  const role = realRole(server, asker);
  if (!role) return;
  if (isWin) {
    reward(server, role, `coin,${goods}`);
    role.escort.enemies = role.escort.enemies.filter((enemy) => enemy.foe !== foe || enemy.goods !== goods);
  }
  server.tell(ChatNoticeCMD, filled(isWin ? helped : failed, [by]), asker);
  tellLists(server, role);
}

/** What has been used comes back one by one. */
function recover(role: Role, now: number): boolean {
  const { attacks, since } = role.escort;
  const back = Math.min(attacks, Math.floor((now - since) / RECOVERY));
  if (back <= 0) return false;
  role.escort.attacks -= back;
  role.escort.since += back * RECOVERY;
  return true;
}

// What players do

type Deed = (server: GameServer, role: Role, guild: Guild, id: number) => number;
function fight(server: GameServer, role: Role, foeId: number, about: Cause): number {
  const foe = player(server, role, foeId);
  if (!foe) return Refusal.OVER;
  const { escort } = role;
  if (about.deed === GTradeDeed.HELP) {
    if (escort.helps >= HELPS) return Refusal.ATTEMPTS;
    escort.helps++;
  } else {
    recover(role, server.seconds);
    if (escort.attacks >= ATTACKS) return Refusal.ATTEMPTS;
    if (!escort.attacks) escort.since = server.seconds;
    escort.attacks++;
  }
  startFight(server, role, { kind: ESCORT_FIGHT, foe, about });
  tellState(server, role);
  return 0;
}
/** Only who is on the way himself fights, and while it is open. */
const whyNoFight = (server: GameServer, role: Role): number =>
  !isOpen(server, role.server) ? Refusal.NOT_OPEN : caravanOf(server, role) ? 0 : Refusal.NOT_DONE;
/** What he has seen is no longer so. */
const gone = (server: GameServer, role: Role): number => {
  tellLists(server, role);
  return Refusal.OVER;
};

const deeds: Readonly<Record<number, Deed>> = {
  [GTradeDeed.START](server, role, guild, id) {
    const cart = carts.rows.find((one) => one.id === id);
    if (!isOpen(server, role.server)) return Refusal.NOT_OPEN;
    if (!cart) return Refusal.WRONG;
    if (caravanOf(server, role)) return Refusal.IMPOSSIBLE;
    if (role.escort.runs >= RUNS) return Refusal.ATTEMPTS;
    if (!spend(server, role, cart.$_cost)) return Refusal.DIAMONDS;
    role.escort.runs++;
    const start = server.seconds;
    setOut(roadOf(server, role.server), { owner: role.id, guild: guild.id, cart: id, start });
    for (const other of onServer(server, role.server)) tellLists(server, other);
    tellState(server, role);
    return 0;
  },
  [GTradeDeed.REFRESH](server, role) {
    populate(server, role, server.seconds);
    tellLists(server, role);
    return 0;
  },
  [GTradeDeed.ROB](server, role, guild, id) {
    const why = whyNoFight(server, role);
    if (why) return why;
    const caravan = roadOf(server, role.server).caravans.find((one) => one.id === id);
    if (!caravan || !isOnRoad(caravan, server.seconds)) return gone(server, role);
    if (caravan.guild === guild.id) return Refusal.IMPOSSIBLE;
    if (caravan.robbers.includes(role.id)) return Refusal.TOO_SOON;
    return fight(server, role, caravan.owner, { deed: GTradeDeed.ROB, id, goods: lootOf(caravan) });
  },
  [GTradeDeed.REVENGE](server, role, _, id) {
    const why = whyNoFight(server, role);
    if (why) return why;
    const enemy = role.escort.enemies.find((one) => one.id === id && one.type === $_DIDUI_FUCHOU);
    if (!enemy) return gone(server, role);
    if (server.seconds >= enemy.time + LENGTH) return Refusal.EXPIRED;
    return fight(server, role, enemy.foe, { deed: GTradeDeed.REVENGE, id, goods: enemy.goods });
  },
  [GTradeDeed.ASK_HELP](server, role, guild, id) {
    const { calls } = roadOf(server, role.server);
    const enemy = role.escort.enemies.find((one) => one.id === id && one.type === $_DIDUI_FUCHOU);
    if (!enemy) return gone(server, role);
    if (calls.some((call) => call.id === id)) return Refusal.TOO_SOON;
    calls.push({ id, guild: guild.id, asker: role.id, foe: enemy.foe, goods: enemy.goods, time: server.seconds });
    for (const member of realMembers(server, guild)) tellLists(server, member);
    return 0;
  },
  [GTradeDeed.HELP](server, role, guild, id) {
    const why = whyNoFight(server, role);
    if (why) return why;
    const call = roadOf(server, role.server).calls.find((one) => one.id === id);
    if (!call) return gone(server, role);
    if (call.guild !== guild.id || call.asker === role.id) return Refusal.IMPOSSIBLE;
    return fight(server, role, call.foe, { deed: GTradeDeed.HELP, id, goods: call.goods });
  },
  [GTradeDeed.SUPPLY](server, role) {
    const caravan = caravanOf(server, role);
    if (!caravan) return Refusal.NOT_DONE;
    const part = Math.floor((server.seconds - caravan.start) / PART);
    if (caravan.supplied === part) return Refusal.SOLD;
    if (!spend(server, role, SUPPLY_PRICE)) return Refusal.ITEMS;
    caravan.supplied = part;
    return 0;
  },
};

/** What was begun in time counts, and the player hears what has ended meanwhile. */
settles(ESCORT_FIGHT, (server, role, { isWin, foe, about }) => {
  const { deed, id, goods }: Cause = about;
  const road = roadOf(server, role.server);
  const caravan = deed === GTradeDeed.ROB ? road.caravans.find((one) => one.id === id) : undefined;
  if (!isOpen(server, role.server)) tellPassing(server, role, closed);
  else if (isWin && deed === GTradeDeed.ROB && !caravan) tellPassing(server, role, arrived);
  if (!isWin) return {};

  if (caravan) {
    caravan.goods -= goods;
    caravan.isRobbed = true;
    caravan.robbers.push(role.id);
    tellCaravan(server, role.server, caravan);
    const owner = realRole(server, caravan.owner);
    const self = player(server, role, role.id);
    if (owner && self) {
      remember(server, owner, $_DIDUI_FUCHOU, role.id, goods, server.seconds);
      server.tell(ChatNoticeCMD, filled(robbed, [self]), owner.id);
      tellLists(server, owner);
    }
    const mates = players(server, role).filter(({ id, guildId }) => guildId === caravan.guild && personOf(id) >= 0);
    const avenger = mates[Math.floor(chance(role.id, caravan.id) * mates.length)];
    if (avenger) caravanOf(server, role)?.avengers.push(avenger.id);
  }
  if (deed === GTradeDeed.REVENGE) {
    role.escort.enemies = role.escort.enemies.filter((enemy) => enemy.id !== id);
    road.calls = road.calls.filter((call) => call.id !== id);
  }
  const call = deed === GTradeDeed.HELP && road.calls.find((one) => one.id === id);
  const self = call && foe && player(server, role, role.id);
  if (self) answerCall(server, call, self, true);
  tellLists(server, role);
  const won = deed === GTradeDeed.HELP ? Math.floor(goods * SHARE.help) : goods;
  return { gains: `coin,${won}|${HONOUR}` };
});

export const escortServer: Feature = (server) => {
  const { answer, rolePart, eachDay, eachMinute, grown } = server;
  rolePart('escort', () => ({ ...freshDay(), since: 0, enemies: [] }));
  eachDay((role) => {
    Object.assign(role.escort, freshDay());
    tellState(server, role);
  });
  tellsMembers((_, role) => {
    recover(role, server.seconds);
    populate(server, role, server.seconds);
    tellState(server, role);
    tellLists(server, role);
  });
  answer(GTradeDeedCMD, (role, { $_type, id }) => {
    const guild = guildOf(server, role);
    const deed = deeds[$_type];
    const $_result = !guild ? Refusal.NO_RIGHT : !deed ? Refusal.WRONG : deed(server, role, guild, id);
    return { $_type, $_result };
  });

  eachMinute((serverId, minute, isPast) => {
    const now = isPast ? 60 * minute : server.seconds;
    const road = roadOf(server, serverId);
    const there = road.caravans.filter((one) => !isOnRoad(one, now));
    road.caravans = road.caravans.filter((one) => isOnRoad(one, now));
    for (const one of there) arrive(server, one);
    for (const one of road.caravans) {
      const role = realRole(server, one.owner);
      if (role) travel(server, role, one, now);
    }
    for (const call of road.calls.filter(({ asker, time }) => personOf(asker) < 0 && now >= time + ANSWER)) {
      const role = realRole(server, call.asker);
      const mate = role && players(server, role).find((one) => personOf(one.id) >= 0 && one.guildId === call.guild);
      const foe = role && player(server, role, call.foe);
      if (mate && foe) answerCall(server, call, mate, beats(mate, foe, call.id));
    }

    const members = onServer(server, serverId).filter(({ values }) => values.$_guildId);
    const before = road.isOpen;
    road.isOpen = isOpen(server, serverId);
    for (const role of members) {
      role.escort.enemies = role.escort.enemies.filter(({ time }) => now < time + DAY);
      if (recover(role, now) || before !== road.isOpen) tellState(server, role);
    }
    const isNew = !isPast && members.map((role) => populate(server, role, now)).includes(true);
    if (isNew || there.length) for (const role of members) tellLists(server, role);
  });

  // On the way since forty minutes, and robbed once
  grown((role) => {
    const guild = guildOf(server, role);
    if (!guild || caravanOf(server, role)) return;
    const start = server.seconds - PART;
    const caravan = setOut(roadOf(server, role.server), { owner: role.id, guild: guild.id, cart: 2, start });
    Object.assign(caravan, { told: 1, passed: 1 });
    role.escort.runs = 1;
    const foe = rival(server, role, role.id);
    if (foe) remember(server, role, $_DIDUI_FUCHOU, foe.id, lose(caravan), server.seconds - PART / 2);
    remember(server, role, $_DIDUI_TUFEI_WIN, 0, lootOf(caravan), server.seconds - PART / 2);
  });
};

adminCommands.push(
  {
    ...{ type: '公会', cmd: 'escort', desc: '立即开放公会护送 分钟', example: 'escort 60' },
    run(server, role, minutes) {
      if (!(minutes > 0 && minutes <= 1440)) return '1 ~ 1440';
      roadOf(server, role.server).until = server.seconds + 60 * minutes;
      for (const one of onServer(server, role.server)) {
        populate(server, one, server.seconds);
        tellState(server, one);
        tellLists(server, one);
      }
      return `开放${minutes}分钟`;
    },
  },
  {
    ...{ type: '公会', cmd: 'ambush', desc: '自己的商队遭到抢夺', example: 'ambush' },
    run(server, role) {
      const caravan = caravanOf(server, role);
      if (!caravan) return '没有护送中的商队';
      ambush(server, role, caravan, rival(server, role, server.seconds), server.seconds);
      return '遭到抢夺';
    },
  },
  {
    ...{ type: '公会', cmd: 'arrive', desc: '自己的商队立即抵达', example: 'arrive' },
    run(server, role) {
      const road = roadOf(server, role.server);
      const caravan = caravanOf(server, role);
      if (!caravan) return '没有护送中的商队';
      road.caravans = road.caravans.filter((one) => one !== caravan);
      arrive(server, caravan);
      tellState(server, role);
      return '已抵达';
    },
  },
);
