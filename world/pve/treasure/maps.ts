import { SpiritTreasureInfoCMD, SpTreaDigData } from '../../../src/pve/treasure/messages';
import { DigConstant, SpotStatus, SpiritTreasureConst as Type } from '../../../src/pve/treasure/SpiritTreasureConst';
import { pick } from '../../content/pseudoRandom';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { reward, spend } from '../../core/values';
import { giveItem } from '../../items/stores/things';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { LENS, MAP } from './goods';
import { digsLeft, hasUnpaidFight, rewardOf, type Spot, typeOf } from './spots';
import {
  bandAt,
  costOf,
  EVENTS_OF_MAP,
  eventsOf,
  gifts,
  levelAt,
  limits,
  mapsOf,
  spotsOf,
  UNLOCK_RULE,
} from './tables';

// The treasure maps: a role gets one each day, and opens the next one when it has finished the last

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

const FIRST_ITEMS = { maps: 2, lenses: 1 };

/** Gives a map each day. When the dig is unlocked, gives `FIRST_ITEMS` instead. */
export function giveMaps(server: GameServer, role: Role): void {
  if (!isOpen(server, role, UNLOCK_RULE)) return;
  giveItem(server, role, MAP.id, role.dig.hasFirstItems ? 1 : FIRST_ITEMS.maps);
  if (!role.dig.hasFirstItems) giveItem(server, role, LENS.id, FIRST_ITEMS.lenses);
  role.dig.hasFirstItems = true;
}

export function sendState({ push }: GameServer, role: Role): void {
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
}

/** Opens the next map when the current one is finished. Returns 0, or the reason why this is not possible. */
export function openMap(server: GameServer, role: Role): number {
  if (!isOpen(server, role, UNLOCK_RULE)) return Refusal.NOT_OPEN;
  if (digsLeft(role) > 0) return Refusal.NOT_DONE;
  if (!spend(server, role, costOf(DigConstant.MAP))) return Refusal.ITEMS;
  startNextMap(server, role);
  sendState(server, role);
  return 0;
}
function startNextMap(server: GameServer, role: Role): void {
  const { dig } = role;
  // Give the unclaimed rewards of fights. The player gets them even if he has not won.
  for (const spot of dig.spots.filter(hasUnpaidFight)) reward(server, role, rewardOf(spot));
  if (dig.map) dig.finished++;
  dig.phase = levelAt(dig.finished);
  const others = mapsOf(dig.phase).filter((id) => id !== dig.map);
  dig.map = pick(others, server.random());
  const band = bandAt(role.values.f_level);
  dig.spots = shuffled(server, EVENTS_OF_MAP.slice(0, spotsOf(dig.map))).map((type, i) => {
    const [event] = shuffled(server, eventsOf(band, dig.phase, type));
    return { pos: i + 1, event, status: SpotStatus.HIDDEN, isSettled: false };
  });
}
const shuffled = <T>({ random }: GameServer, all: readonly T[]): T[] =>
  all
    .map((one) => [random(), one] as const)
    .sort(([a], [b]) => a - b)
    .map(([, one]) => one);

/** Gives a test role its progress: it has finished about one map a day and is in the middle of another one. */
export function growRole(server: GameServer, role: Role): void {
  const { dig } = role;
  dig.finished = Math.min(limits.rows[limits.rows.length - 2].$_need, server.openDayOf(role));
  dig.score = 42 * dig.finished;
  const reached = gifts.rows.filter(({ $_need }) => $_need <= dig.score).map(({ id }) => id);
  dig.gifts = reached.slice(0, -1);
  dig.hasFirstItems = true;
  dig.map = 0;
  startNextMap(server, role);
  for (const type of [Type.$_EVENT_TYPE_NORMAL, Type.$_EVENT_TYPE_BOOM]) {
    const spot = dig.spots.find((one) => typeOf(one) === type);
    if (spot) spot.status = SpotStatus.DUG;
  }
  giveItem(server, role, MAP.id, 3);
  giveItem(server, role, LENS.id, 2);
}
