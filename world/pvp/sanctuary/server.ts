import {
  ShengDianBattlePanelCMD,
  ShengDianCDCMD,
  ShengDianChenghaoDiushiCMD,
  ShengDianEnterCMD,
  ShengDianFightResCMD,
  ShengDianLevelCMD,
  ShengDianPanelCMD,
  ShengDianRecCMD,
} from '../../../src/pvp/sanctuary/messages';
import { BossPanelInfo, RecItemInfo } from '../../../src/pvp/sanctuary/records';
import { STEPS } from '../../../src/pvp/sanctuary/ShengDianConst';
import { opensAt } from '../../content/curve';
import { pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { sendMail } from '../../core/mail';
import { refuse } from '../../core/notices';
import { lineup, player } from '../../core/players';
import { registerHeroStrength, sendStrength } from '../../hero/lineup/strength';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ladderOf, rankIn } from '../arena/ladder';
import { MAX_STEPS, sanctuaries } from './tables';

interface Victory {
  id: number;
  /** Role id of the winner. */
  by: number;
  time: number;
  steps: number;
}
interface Sanctuary {
  /** Role id; 0 for a free sanctuary. */
  holder: number;
  /** Level of the boss after the last victory, and the time of it. Since then he loses one level per hour. */
  steps: number;
  since: number;
  victories: Victory[];
}
declare module '../../server/World' {
  interface World {
    /** By server id and sanctuary id. */
    sanctuaries?: Record<number, Record<number, Sanctuary>>;
  }
  interface Role {
    sanctuary: {
      /** Id of the sanctuary that the player holds; 0 for none. */
      held: number;
      /** Time from which the player can fight again. */
      until: number;
      /** Sanctuary for which the player is fighting, and the start of the fight. */
      fight?: { id: number; since: number };
    };
  }
}

/** Unlock rule of the sanctuaries. */
const UNLOCK_RULE = 15;
const HOUR = 3600;
/** Seconds after a victory until the sanctuary can be attacked again, and until the player can fight again. */
const REST = 10 * 60;
const PAUSE = 2 * 60;
/** Maximum duration of a fight in seconds. */
const MAX_FIGHT_SECONDS = 10 * 60;
const MAX_VICTORIES = 10;
/** Interval at which simulated players attack a sanctuary, and hours for which a new holder is safe from them. */
const ATTACK_MINUTES = 60;
const CALM_HOURS = 8;

const isOpen = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
const rowOf = (id: number) => sanctuaries.rows.find((row) => row.id === id);

// While a role is being created, this part does not exist yet.
registerHeroStrength(({ sanctuary }) => `${rowOf(sanctuary?.held)?.$_attr ?? ''}`);

/** At first, a simulated player of a suitable arena rank holds each sanctuary. */
function sanctuariesOf(server: GameServer, serverId: number): Record<number, Sanctuary> {
  server.world.sanctuaries ??= {};
  const { order } = ladderOf(server, serverId);
  server.world.sanctuaries[serverId] ??= Object.fromEntries(
    sanctuaries.rows.map(({ id, $_enterRank }) => {
      const holder = order.slice(0, $_enterRank).findLast((one) => simulatedPlayerNumber(one) >= 0) ?? 0;
      const since = server.seconds - HOUR * id;
      const victory = { id: 1, by: holder, time: since, steps: STEPS[0] };
      return [id, { holder, steps: 2 * STEPS[2] - id, since, victories: holder ? [victory] : [] }];
    }),
  );
  return server.world.sanctuaries[serverId];
}
const stepsOf = ({ steps, since }: Sanctuary, now: number) => Math.max(0, steps - Math.floor((now - since) / HOUR));

export const sanctuaryServer: Feature = (server) => {
  const { answer, push, sendOrQueue, rolePart, onEnter, eachMinute } = server;
  rolePart('sanctuary', () => ({ held: 0, until: 0 }));

  const nameOf = (role: Role | undefined, id: number) =>
    (id && server.world.roles.find((one) => one.id === id)?.name) ||
    (role && id && player(server, role, id)?.name) ||
    '';
  const holdersOn = (serverId: number) => {
    const anybody = server.world.roles.find((role) => role.server === serverId);
    const all = Object.entries(sanctuariesOf(server, serverId));
    return { $_holders: new Map(all.map(([id, { holder }]) => [Number(id), nameOf(anybody, holder)])) };
  };
  const restsOn = (serverId: number) => {
    const all = Object.entries(sanctuariesOf(server, serverId));
    const resting = all.filter(([, { since, holder }]) => holder && since + REST > server.seconds);
    return { $_times: new Map(resting.map(([id, { since }]) => [Number(id), since + REST])) };
  };
  const ownOf = ({ sanctuary }: Role) => ({
    $_myLevel: rowOf(sanctuary.held)?.$_level ?? 0,
    $_endTime: sanctuary.until,
  });

  /** Makes a player the holder of this sanctuary. He loses any other one. */
  const takeSanctuary = (serverId: number, id: number, by: number, steps: number) => {
    const all = sanctuariesOf(server, serverId);
    const now = server.seconds;
    const place = all[id];
    const loser = server.world.roles.find((role) => role.id === place.holder && role.id !== by);
    for (const other of Object.values(all)) if (other.holder === by) other.holder = 0;
    place.steps = Math.min(MAX_STEPS, stepsOf(place, now) + steps);
    const last = place.victories[0]?.id ?? 0;
    place.victories = [{ id: last + 1, by, time: now, steps }, ...place.victories].slice(0, MAX_VICTORIES);
    Object.assign(place, { holder: by, since: now });

    const winner = server.world.roles.find((role) => role.id === by);
    if (winner) {
      winner.sanctuary.held = id;
      sendStrength(server, winner);
      push(ShengDianLevelCMD, ownOf(winner), winner);
    }
    if (loser) {
      loser.sanctuary.held = 0;
      sendStrength(server, loser);
      sendOrQueue(ShengDianChenghaoDiushiCMD, ownOf(loser), loser.id);
      const text = `${nameOf(loser, by)}夺走了你守护的圣殿，它的称号和加成也随之失去。养精蓄锐，再把它夺回来吧！`;
      sendMail(server, loser.id, { title: '圣殿失守', text });
    }
    push(ShengDianPanelCMD, holdersOn(serverId), serverId);
    push(ShengDianCDCMD, restsOn(serverId), serverId);
  };

  onEnter((role) => {
    if (!isOpen(role)) return;
    push(ShengDianLevelCMD, ownOf(role), role);
    server.pushOptional(ShengDianPanelCMD, holdersOn(role.server), role);
    push(ShengDianCDCMD, restsOn(role.server), role);
  });
  eachMinute((serverId, minute) => {
    if (minute % ATTACK_MINUTES) return;
    const all = sanctuariesOf(server, serverId);
    const row = sanctuaries.rows[Math.floor(pseudoRandom(serverId, minute, 'sanctuary') * sanctuaries.rows.length)];
    const { since } = all[row.id];
    const isFoughtFor = server.world.roles.some(({ sanctuary: { fight } }) => {
      return fight?.id === row.id && server.seconds <= fight.since + MAX_FIGHT_SECONDS;
    });
    if (isFoughtFor || server.seconds < since + CALM_HOURS * HOUR) return;
    // The higher the boss's level, the more often he wins.
    if (STEPS[2] * pseudoRandom(serverId, minute, 'boss') < stepsOf(all[row.id], server.seconds)) return;
    const free = ladderOf(server, serverId)
      .order.slice(0, row.$_enterRank)
      .filter((id) => simulatedPlayerNumber(id) >= 0 && !Object.values(all).some(({ holder }) => holder === id));
    const by = free[Math.floor(pseudoRandom(serverId, minute, 'attacker') * free.length)];
    if (by) takeSanctuary(serverId, row.id, by, STEPS[0]);
  });

  answer(ShengDianPanelCMD, (role) => holdersOn(role.server));
  answer(ShengDianBattlePanelCMD, (role, { $_shengdianId: id }) => {
    const place = sanctuariesOf(server, role.server)[id];
    if (!place) return;
    const holder = place.holder ? player(server, role, place.holder) : undefined;
    const { name = '', sex = 0, portrait = 0, frame = 0 } = holder ?? {};
    return new BossPanelInfo({
      id,
      $_rid: holder?.id ?? 0,
      $_name: name,
      sex,
      $_icon: portrait,
      $_iconBack: frame,
      $_times: stepsOf(place, server.seconds),
    });
  });
  answer(ShengDianRecCMD, (role, { id }) => {
    const victories = sanctuariesOf(server, role.server)[id]?.victories ?? [];
    const $_list = victories.flatMap((victory) => {
      const one = player(server, role, victory.by);
      if (!one) return [];
      const $_heroList = lineup(server, one).map(({ $_phase, $_dressBase, $_psSkills, $_buffList, ...hero }) => hero);
      return new RecItemInfo({
        id,
        $_nick: one.name,
        $_time: victory.time,
        $_combat: one.power,
        $_times: victory.steps,
        $_recId: victory.id,
        $_heroList: $_heroList as RecItemInfo['$_heroList'],
      });
    });
    return { $_list };
  });

  const mayFight = (role: Role, id: number): boolean => {
    const row = rowOf(id);
    const place = sanctuariesOf(server, role.server)[id];
    if (!row || !place || !isOpen(role) || place.holder === role.id) return false;
    const rank = rankIn(ladderOf(server, role.server), role.id);
    const { held, until } = role.sanctuary;
    const isResting = server.seconds < until || restsOn(role.server).$_times.has(id);
    return !isResting && !(held && held <= id) && rank > 0 && rank <= row.$_enterRank;
  };
  answer(ShengDianEnterCMD, (role, { $_shengdianId: id }) => {
    if (!mayFight(role, id)) return { $_mayEnter: 0 };
    Object.assign(role.sanctuary, { fight: { id, since: server.seconds }, until: server.seconds + PAUSE });
    push(ShengDianLevelCMD, ownOf(role), role);
    return { $_mayEnter: 1 };
  });
  answer(ShengDianFightResCMD, (role, { $_shengdianId, $_times }) => {
    const { fight } = role.sanctuary;
    role.sanctuary.fight = undefined;
    const isKnown = fight?.id === $_shengdianId && (STEPS as readonly number[]).includes($_times);
    // If two players fight at the same time, the first to win holds the sanctuary.
    const place = sanctuariesOf(server, role.server)[$_shengdianId];
    const isLate = isKnown && !!place.holder && place.since > fight.since;
    if (isLate) refuse(server, role, Refusal.LATE);
    const $_isWin = isKnown && !isLate && server.seconds <= fight.since + MAX_FIGHT_SECONDS;
    if ($_isWin) takeSanctuary(role.server, $_shengdianId, role.id, $_times);
    return { $_shengdianId, $_isWin };
  });

  adminCommands.push({
    type: '竞技场',
    cmd: 'sanctuary',
    desc: '占领圣殿，0为失去',
    example: 'sanctuary 6',
    run(_, role, id) {
      const { held } = role.sanctuary;
      const robber = ladderOf(server, role.server).order.findLast((one) => simulatedPlayerNumber(one) >= 0) ?? 0;
      if (rowOf(id)) takeSanctuary(role.server, id, role.id, STEPS[0]);
      else if (held) takeSanctuary(role.server, held, robber, STEPS[0]);
      return `${role.sanctuary.held}`;
    },
  });
};
