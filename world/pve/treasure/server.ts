import {
  SpiritTreasureBattleAwardCMD,
  SpiritTreasureDigCMD,
  SpiritTreasureDoubleCMD,
  SpiritTreasureGiftCMD,
  SpiritTreasureInfoCMD,
  SpiritTreasureOpenCMD,
  SpiritTreasureScanCMD,
  SpTreaDigData,
} from '../../../src/pve/treasure/messages';
import { DigConstant, SpotStatus, SpiritTreasureConst as Type } from '../../../src/pve/treasure/SpiritTreasureConst';
import { pick } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { hasRoomFor, onValuesChanged, reward, rewardAndShow, spend } from '../../core/values';
import { giveItem } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { LENS, MAP } from './goods';
import {
  bandAt,
  costOf,
  EVENTS_OF_MAP,
  eventOf,
  eventsOf,
  gifts,
  levelAt,
  limits,
  mapsOf,
  phases,
  spotsOf,
  UNLOCK_LEVEL,
} from './tables';

interface Spot {
  pos: number;
  event: number;
  status: number;
  /** True after the role has received the reward of a fight, or has doubled a big reward (`$_EVENT_TYPE_AWARD`). */
  isSettled: boolean;
}
declare module '../../server/World' {
  interface Role {
    dig: {
      /** Id of the current map, 0 if there is none. */
      map: number;
      /** Level of the treasure dig. It rises with the number of finished maps. */
      phase: number;
      spots: Spot[];
      /** The role cannot dig before this time in server seconds. */
      pausedUntil: number;
      /** Ids of the claimed gifts. */
      gifts: number[];
      score: number;
      /** Number of finished maps. */
      finished: number;
      /** The role has received its first maps. */
      hasFirstItems: boolean;
    };
  }
}

/** Seconds between two digs. */
const DIG_PAUSE = 3;
const FIRST_ITEMS = { maps: 2, lenses: 1 };

export const digServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, onGrowTo } = server;
  rolePart('dig', () => ({
    map: 0,
    phase: 1,
    spots: [],
    pausedUntil: 0,
    gifts: [],
    score: 0,
    finished: 0,
    hasFirstItems: false,
  }));
  const isOpen = ({ values }: Role) => values.f_level >= UNLOCK_LEVEL;
  const sendState = (role: Role) => {
    const { map, phase, spots, pausedUntil, gifts, score, finished } = role.dig;
    const $_digInfo = spots.map(
      ({ pos, event, status }) => new SpTreaDigData({ $_posId: pos, $_eventId: event, $_status: status }),
    );
    push(
      SpiritTreasureInfoCMD,
      {
        $_phase: phase,
        mId: phase,
        f_mapId: map,
        $_digInfo,
        $_breakTime: pausedUntil,
        $_getGiftArr: gifts,
        $_giftScore: score,
        f_mapCount: finished,
      },
      role,
    );
  };
  /** Gives a map each day. When the dig is unlocked, gives `FIRST_ITEMS` instead. */
  const giveMaps = (role: Role) => {
    if (!isOpen(role)) return;
    giveItem(server, role, MAP.id, role.dig.hasFirstItems ? 1 : FIRST_ITEMS.maps);
    if (!role.dig.hasFirstItems) giveItem(server, role, LENS.id, FIRST_ITEMS.lenses);
    role.dig.hasFirstItems = true;
  };
  eachDay(giveMaps);
  onValuesChanged(server, (role, { f_level }) => {
    if (f_level && !role.dig.hasFirstItems) giveMaps(role);
  });
  onEnter((role) => {
    if (!role.dig.hasFirstItems) giveMaps(role);
    sendState(role);
  });
  answer(SpiritTreasureInfoCMD, sendState);

  const digsLeft = ({ dig }: Role) =>
    dig.map
      ? (phases.rows[dig.phase - 1]?.num ?? 0) - dig.spots.filter(({ status }) => status === SpotStatus.DUG).length
      : 0;
  const typeOf = ({ event }: Spot) => eventOf(event)?.$_type;
  const rewardOf = ({ event }: Spot) => eventOf(event)?.$_reward ?? '';
  const spotAt = ({ dig }: Role, pos: number) => dig.spots.find((spot) => spot.pos === pos);
  const hasUnpaidFight = (spot: Spot) =>
    typeOf(spot) === Type.$_EVENT_TYPE_FIGHT && spot.status === SpotStatus.DUG && !spot.isSettled;

  const shuffled = <T>(all: readonly T[]): T[] =>
    all
      .map((one) => [server.random(), one] as const)
      .sort(([a], [b]) => a - b)
      .map(([, one]) => one);
  function openNextMap(role: Role): void {
    const { dig } = role;
    // Give the unclaimed rewards of fights. The player gets them even if he has not won.
    for (const spot of dig.spots.filter(hasUnpaidFight)) reward(server, role, rewardOf(spot));
    if (dig.map) dig.finished++;
    dig.phase = levelAt(dig.finished);
    const others = mapsOf(dig.phase).filter((id) => id !== dig.map);
    dig.map = pick(others, server.random());
    const band = bandAt(role.values.f_level);
    dig.spots = shuffled(EVENTS_OF_MAP.slice(0, spotsOf(dig.map))).map((type, i) => {
      const [event] = shuffled(eventsOf(band, dig.phase, type));
      return { pos: i + 1, event, status: SpotStatus.HIDDEN, isSettled: false };
    });
  }

  answer(SpiritTreasureOpenCMD, (role) => {
    if (!isOpen(role)) return { $_result: Refusal.NOT_OPEN };
    if (digsLeft(role) > 0) return { $_result: Refusal.NOT_DONE };
    if (!spend(server, role, costOf(DigConstant.MAP))) return { $_result: Refusal.ITEMS };
    openNextMap(role);
    sendState(role);
    return { $_result: 0 };
  });
  answer(SpiritTreasureDigCMD, (role, { pos }) => {
    const { dig } = role;
    const spot = spotAt(role, pos);
    const refused = ($_result: number) => ({ pos, $_breakTime: dig.pausedUntil, $_result });
    if (!spot || spot.status === SpotStatus.DUG) return refused(Refusal.IMPOSSIBLE);
    if (digsLeft(role) <= 0) return refused(Refusal.ATTEMPTS);
    if (dig.pausedUntil > server.seconds) return refused(Refusal.TOO_SOON);
    const isFight = typeOf(spot) === Type.$_EVENT_TYPE_FIGHT;
    const gains = rewardOf(spot);
    if (!hasRoomFor(role, gains)) return refused(Refusal.FULL);
    spot.status = SpotStatus.DUG;
    dig.pausedUntil = server.seconds + DIG_PAUSE;
    dig.score += eventOf(spot.event)?.$_score ?? 0;
    if (!isFight) reward(server, role, gains);
    return { pos, $_breakTime: dig.pausedUntil, $_result: 0 };
  });
  answer(SpiritTreasureBattleAwardCMD, (role, { pos }) => {
    const spot = spotAt(role, pos);
    const isDug = spot?.status === SpotStatus.DUG && typeOf(spot) === Type.$_EVENT_TYPE_FIGHT;
    if (!spot || !isDug) return { pos, $_result: Refusal.IMPOSSIBLE };
    // The client repeats the request if the response was lost.
    if (hasUnpaidFight(spot)) reward(server, role, rewardOf(spot));
    spot.isSettled = true;
    return { pos, $_result: 0 };
  });
  answer(SpiritTreasureDoubleCMD, (role, { pos }) => {
    const spot = spotAt(role, pos);
    const isFound = spot?.status === SpotStatus.DUG && typeOf(spot) === Type.$_EVENT_TYPE_AWARD;
    if (!spot || !isFound) return { pos, $_result: Refusal.IMPOSSIBLE };
    if (spot.isSettled) return { pos, $_result: Refusal.CLAIMED };
    if (!spend(server, role, costOf(DigConstant.DOUBLE))) return { pos, $_result: Refusal.DIAMONDS };
    spot.isSettled = true;
    reward(server, role, rewardOf(spot));
    return { pos, $_result: 0 };
  });
  answer(SpiritTreasureScanCMD, (role) => {
    const awards = role.dig.spots.filter((spot) => typeOf(spot) === Type.$_EVENT_TYPE_AWARD);
    if (digsLeft(role) <= 0 || awards.some(({ status }) => status !== SpotStatus.HIDDEN))
      return { $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, costOf(DigConstant.SCAN))) return { $_result: Refusal.ITEMS };
    for (const spot of awards) spot.status = SpotStatus.REVEALED;
    return { $_result: 0 };
  });
  answer(SpiritTreasureGiftCMD, (role, { id }) => {
    const { dig } = role;
    const gift = gifts.rows.find((row) => row.id === id);
    if (!gift) return { id, $_result: Refusal.WRONG };
    if (dig.gifts.includes(id)) return { id, $_result: Refusal.CLAIMED };
    if (dig.score < gift.$_need) return { id, $_result: Refusal.NOT_DONE };
    if (!hasRoomFor(role, gift.$_reward)) return { id, $_result: Refusal.FULL };
    dig.gifts.push(id);
    rewardAndShow(server, role, gift.$_reward);
    return { id, $_result: 0 };
  });

  /** A test role has finished about one map a day and is in the middle of another one. */
  onGrowTo((role, level) => {
    if (level < UNLOCK_LEVEL) return;
    const { dig } = role;
    dig.finished = Math.min(limits.rows[limits.rows.length - 2].$_need, server.openDayOf(role));
    dig.score = 42 * dig.finished;
    const reached = gifts.rows.filter(({ $_need }) => $_need <= dig.score).map(({ id }) => id);
    dig.gifts = reached.slice(0, -1);
    dig.hasFirstItems = true;
    dig.map = 0;
    openNextMap(role);
    for (const type of [Type.$_EVENT_TYPE_NORMAL, Type.$_EVENT_TYPE_BOOM]) {
      const spot = dig.spots.find((one) => typeOf(one) === type);
      if (spot) spot.status = SpotStatus.DUG;
    }
    giveItem(server, role, MAP.id, 3);
    giveItem(server, role, LENS.id, 2);
  });
};
