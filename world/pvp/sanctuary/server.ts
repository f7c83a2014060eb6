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
import { pick, pseudoRandom } from '../../content/pseudoRandom';
import { simulatedPlayerNumber } from '../../content/simulatedPlayers';
import { adminCommands } from '../../core/admin';
import { Refusal } from '../../core/errorCodes';
import { onUnlock } from '../../core/gates';
import { sendMail } from '../../core/mail';
import { refuse } from '../../core/notices';
import { lineup, player } from '../../core/players';
import { registerHeroStrength, sendStrength } from '../../hero/lineup/strength';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { ladderOf, rankIn } from '../arena/ladder';
import { MAX_STEPS, sanctuaries } from './tables';

/**
 * A victory over the boss of a sanctuary. Before the fight, the player chooses by how many steps the boss becomes
 * stronger. If the player wins, he holds the sanctuary. The boss keeps these steps, but becomes one step weaker each
 * hour.
 */
interface Victory {
  id: number;
  /** Role id of the winner. */
  by: number;
  time: number;
  /** Number of steps that the winner had chosen. */
  steps: number;
}
interface Sanctuary {
  /** Role id; 0 for a free sanctuary. */
  holder: number;
  /**
   * Number of steps by which the boss was strengthened at the time `since`. He has lost one step per hour since then.
   */
  steps: number;
  /** Time of the last victory. */
  since: number;
  /** Latest victory first. */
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
/** Time after a victory in which players cannot fight for the sanctuary. */
const CLOSED_SECONDS = 10 * 60;
/** Time that a player must wait between two fights. */
const PAUSE_SECONDS = 2 * 60;
/** Maximum duration of a fight in seconds. */
const MAX_FIGHT_SECONDS = 10 * 60;
const MAX_VICTORIES = 10;
/** Minutes between two attacks by simulated players. */
const ATTACK_INTERVAL = 60;
/** Hours after a victory in which simulated players do not attack the sanctuary. */
const SAFE_HOURS = 8;

const hasUnlocked = (role: Role) => role.values.f_level >= opensAt(UNLOCK_RULE);
const rowOf = (id: number) => sanctuaries.rows.find((row) => row.id === id);

// `sanctuary` is undefined while a role is being created.
registerHeroStrength(({ sanctuary }) => `${rowOf(sanctuary?.held)?.$_attr ?? ''}`);

/** Sanctuaries of a server by id. At first, simulated players with a suitable arena rank hold them. */
function sanctuariesOf(server: GameServer, serverId: number): Record<number, Sanctuary> {
  server.world.sanctuaries ??= {};
  const { order } = ladderOf(server, serverId);
  server.world.sanctuaries[serverId] ??= Object.fromEntries(
    sanctuaries.rows.map(({ id, $_enterRank }) => {
      const holder = order.slice(0, $_enterRank).findLast((roleId) => simulatedPlayerNumber(roleId) >= 0) ?? 0;
      const since = server.seconds - HOUR * id;
      const victory = { id: 1, by: holder, time: since, steps: STEPS[0] };
      return [id, { holder, steps: 2 * STEPS[2] - id, since, victories: holder ? [victory] : [] }];
    }),
  );
  return server.world.sanctuaries[serverId];
}
/** Returns by how many steps the boss is strengthened at the time `now`. */
const stepsOf = ({ steps, since }: Sanctuary, now: number) => Math.max(0, steps - Math.floor((now - since) / HOUR));

export const sanctuaryServer: Feature = (server) => {
  const { answer, push, sendOrQueue, rolePart, onEnter, eachMinute } = server;
  rolePart('sanctuary', () => ({ held: 0, until: 0 }));

  const nameOf = (role: Role | undefined, id: number) =>
    (id && server.realRole(id)?.name) || (role && id && player(server, role, id)?.name) || '';
  const holdersOn = (serverId: number) => {
    // `nameOf` needs a role to find the names of simulated players. Any role of their server will do.
    const viewer = server.world.roles.find((role) => role.server === serverId);
    const all = Object.entries(sanctuariesOf(server, serverId));
    return { $_holders: new Map(all.map(([id, { holder }]) => [Number(id), nameOf(viewer, holder)])) };
  };
  /** Sanctuaries for which players cannot fight now, with the time at which this ends. */
  const closedOn = (serverId: number) => {
    const all = Object.entries(sanctuariesOf(server, serverId));
    const closed = all.filter(([, { since, holder }]) => holder && since + CLOSED_SECONDS > server.seconds);
    return { $_times: new Map(closed.map(([id, { since }]) => [Number(id), since + CLOSED_SECONDS])) };
  };
  const stateOf = ({ sanctuary }: Role) => ({
    $_myLevel: rowOf(sanctuary.held)?.$_level ?? 0,
    $_endTime: sanctuary.until,
  });

  /**
   * Makes a player (`by`) the holder of a sanctuary. If the player held another sanctuary, it becomes free. Adds
   * `steps` to the steps that the boss had when the fight began.
   */
  const takeSanctuary = (serverId: number, id: number, by: number, steps: number, startedAt = server.seconds) => {
    const all = sanctuariesOf(server, serverId);
    const now = server.seconds;
    const sanctuary = all[id];
    const loser = server.world.roles.find((role) => role.id === sanctuary.holder && role.id !== by);
    for (const other of Object.values(all)) if (other.holder === by) other.holder = 0;
    sanctuary.steps = Math.min(MAX_STEPS, stepsOf(sanctuary, startedAt) + steps);
    const lastId = sanctuary.victories[0]?.id ?? 0;
    sanctuary.victories = [{ id: lastId + 1, by, time: now, steps }, ...sanctuary.victories].slice(0, MAX_VICTORIES);
    Object.assign(sanctuary, { holder: by, since: now });

    const winner = server.realRole(by);
    if (winner) {
      winner.sanctuary.held = id;
      sendStrength(server, winner);
      push(ShengDianLevelCMD, stateOf(winner), winner);
    }
    if (loser) {
      loser.sanctuary.held = 0;
      sendStrength(server, loser);
      sendOrQueue(ShengDianChenghaoDiushiCMD, stateOf(loser), loser.id);
      const text = `${nameOf(loser, by)}夺走了你守护的圣殿，它的称号和加成也随之失去。养精蓄锐，再把它夺回来吧！`;
      sendMail(server, loser.id, { title: '圣殿失守', text });
    }
    push(ShengDianPanelCMD, holdersOn(serverId), serverId);
    push(ShengDianCDCMD, closedOn(serverId), serverId);
  };

  const sendAll = (role: Role) => {
    push(ShengDianLevelCMD, stateOf(role), role);
    server.push(ShengDianPanelCMD, holdersOn(role.server), role);
    push(ShengDianCDCMD, closedOn(role.server), role);
  };
  onEnter((role) => {
    if (hasUnlocked(role)) sendAll(role);
  });
  onUnlock(server, UNLOCK_RULE, sendAll);
  eachMinute((serverId, minute) => {
    if (minute % ATTACK_INTERVAL) return;
    const all = sanctuariesOf(server, serverId);
    const row = pick(sanctuaries.rows, pseudoRandom(serverId, minute, 'sanctuary'));
    const { since } = all[row.id];
    const isFoughtFor = server.world.roles.some(({ sanctuary: { fight } }) => {
      return fight?.id === row.id && server.seconds <= fight.since + MAX_FIGHT_SECONDS;
    });
    if (isFoughtFor || server.seconds < since + SAFE_HOURS * HOUR) return;
    // The more a boss has been strengthened, the more often he wins.
    if (STEPS[2] * pseudoRandom(serverId, minute, 'boss') < stepsOf(all[row.id], server.seconds)) return;
    const attackers = ladderOf(server, serverId)
      .order.slice(0, row.$_enterRank)
      .filter((id) => simulatedPlayerNumber(id) >= 0 && !Object.values(all).some(({ holder }) => holder === id));
    const by = pick(attackers, pseudoRandom(serverId, minute, 'attacker'));
    if (by) takeSanctuary(serverId, row.id, by, STEPS[0]);
  });

  answer(ShengDianPanelCMD, (role) => holdersOn(role.server));
  answer(ShengDianBattlePanelCMD, (role, { $_shengdianId: id }) => {
    const sanctuary = sanctuariesOf(server, role.server)[id];
    if (!sanctuary) return;
    const holder = sanctuary.holder ? player(server, role, sanctuary.holder) : undefined;
    const { name = '', sex = 0, portrait = 0, frame = 0 } = holder ?? {};
    return new BossPanelInfo({
      id,
      $_rid: holder?.id ?? 0,
      $_name: name,
      sex,
      $_icon: portrait,
      $_iconBack: frame,
      $_times: stepsOf(sanctuary, server.seconds),
    });
  });
  answer(ShengDianRecCMD, (role, { id }) => {
    const victories = sanctuariesOf(server, role.server)[id]?.victories ?? [];
    const $_list = victories.flatMap((victory) => {
      const winner = player(server, role, victory.by);
      if (!winner) return [];
      const $_heroList = lineup(server, winner).map(
        ({ $_phase, $_dressBase, $_psSkills, $_buffList, ...hero }) => hero,
      );
      return new RecItemInfo({
        id,
        $_nick: winner.name,
        $_time: victory.time,
        $_combat: winner.power,
        $_times: victory.steps,
        $_recId: victory.id,
        $_heroList: $_heroList as RecItemInfo['$_heroList'],
      });
    });
    return { $_list };
  });

  const mayFight = (role: Role, id: number): boolean => {
    const row = rowOf(id);
    const sanctuary = sanctuariesOf(server, role.server)[id];
    if (!row || !sanctuary || !hasUnlocked(role) || sanctuary.holder === role.id) return false;
    const rank = rankIn(ladderOf(server, role.server), role.id);
    const { held, until } = role.sanctuary;
    const mustWait = server.seconds < until || closedOn(role.server).$_times.has(id);
    // Each sanctuary gives its holder a title. The sanctuary with the lowest id gives the highest title.
    const hasBetterTitle = held > 0 && held <= id;
    return !mustWait && !hasBetterTitle && rank > 0 && rank <= row.$_enterRank;
  };
  answer(ShengDianEnterCMD, (role, { $_shengdianId: id }) => {
    if (!mayFight(role, id)) {
      // The client's data is outdated, so send it again.
      sendAll(role);
      return { $_mayEnter: 0 };
    }
    Object.assign(role.sanctuary, { fight: { id, since: server.seconds }, until: server.seconds + PAUSE_SECONDS });
    push(ShengDianLevelCMD, stateOf(role), role);
    return { $_mayEnter: 1 };
  });
  answer(ShengDianFightResCMD, (role, { $_shengdianId, $_times }) => {
    const { fight } = role.sanctuary;
    role.sanctuary.fight = undefined;
    const isKnown = fight?.id === $_shengdianId && (STEPS as readonly number[]).includes($_times);
    // If two players fight at the same time, the first to win holds the sanctuary.
    const sanctuary = sanctuariesOf(server, role.server)[$_shengdianId];
    const isLate = isKnown && !!sanctuary.holder && sanctuary.since > fight.since;
    if (isLate) refuse(server, role, Refusal.LATE);
    const isWin = isKnown && !isLate && server.seconds <= fight.since + MAX_FIGHT_SECONDS;
    if (isWin) takeSanctuary(role.server, $_shengdianId, role.id, $_times, fight.since);
    // If the client reports a victory again, it gets the same response.
    return { $_shengdianId, $_isWin: sanctuary?.holder === role.id };
  });

  adminCommands.push({
    type: '竞技场',
    cmd: 'sanctuary',
    desc: '占领圣殿，0为失去',
    example: 'sanctuary 6',
    run(_, role, id) {
      const { held } = role.sanctuary;
      const otherPlayer =
        ladderOf(server, role.server).order.findLast((roleId) => simulatedPlayerNumber(roleId) >= 0) ?? 0;
      if (rowOf(id)) takeSanctuary(role.server, id, role.id, STEPS[0]);
      else if (held) takeSanctuary(role.server, held, otherPlayer, STEPS[0]);
      return `${role.sanctuary.held}`;
    },
  });
};
