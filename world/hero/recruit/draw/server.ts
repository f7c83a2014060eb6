import {
  ZhaomuBoxGainCMD,
  ZhaomuInfoCMD,
  ZhaomuOperateCMD,
  ZhaomuSelectCampCMD,
  ZhaomuUpdInfoCMD,
} from '../../../../src/hero/recruit/draw/messages';
import { ZhaomuPoolInfo } from '../../../../src/hero/recruit/draw/records';
import { ZhaomuCVO } from '../../../../src/hero/recruit/draw/tables';
import { DrawType } from '../../../../src/hero/recruit/draw/ZhaomuConst';
import { type Card, card as cardOf, isBest } from '../../../content/cast';
import { gainsOf } from '../../../content/goods';
import { heroItem } from '../../../content/ids';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { reward, spend } from '../../../core/values';
import { changeItem } from '../../../items/stores/things';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { CAMPS, chanceOfBest, drawHero, priceOf } from './odds';
import { boxes, FIRST_DRAWN, FREE_WAIT, LUCKY_DRAWS, oddsOf, type Pool, pools } from './tables';

/** Items that pay for draws: one for the advanced pool, one for the camp pools. */
const TICKETS: readonly number[] = [40_000_001, 40_000_002];

/** State of a role's draws from one pool. */
interface Draws {
  /** Number of free draws used today. */
  free: number;
  tenFree: number;
  /** Time of the next free draw, in server seconds. */
  freeAt: number;
  total: number;
  /** Number of draws since the last of the best heroes (quality S or better). */
  sinceBest: number;
}

declare module '../../../server/World' {
  interface Role {
    recruit: {
      score: number;
      /** Claimed score boxes. */
      boxes: number[];
      /** 0 if no camp has been selected. */
      camp: number;
      pools: Record<number, Draws>;
    };
  }
}

function drawsOf(role: Role, pool: Pool): Draws {
  role.recruit.pools[pool.id] ??= { free: 0, tenFree: 0, freeAt: 0, total: 0, sinceBest: 0 };
  return role.recruit.pools[pool.id];
}
/** Returns the state of the pool as the client needs it. */
const infoOf = (role: Role, pool: Pool) => {
  const { free, tenFree, freeAt, total, sinceBest } = drawsOf(role, pool);
  return new ZhaomuPoolInfo({
    id: pool.id,
    $_freeCnt: free,
    $_tenFreeCnt: tenFree,
    $_freeTs: freeAt,
    $_totalCnt: total,
    $_baodiCnt: Math.max(0, pool.$_baodiCnt - sinceBest),
  });
};

/** For each pool: chance of drawing one of the best heroes by luck, not by the guarantee. */
const bestChances = new Map(pools.rows.map((pool) => [pool, chanceOfBest(oddsOf(pool), pool.$_baodiCnt)]));

/** Draws one hero from the pool and updates `draws`. `drawnBefore` are the previous heroes of the same draw of ten. */
export function drawFrom(random: () => number, pool: Pool, draws: Draws, drawnBefore: readonly Card[] = []): Card {
  const isGuaranteed = pool.$_baodiCnt > 0 && draws.sinceBest + 1 >= pool.$_baodiCnt;
  const isAdvanced = pool.$_type === ZhaomuCVO.$_TYPE_GAOJI;
  const chanceFactor = isAdvanced && draws.total < LUCKY_DRAWS ? 2 : 1;
  const getsBest = isGuaranteed || random() < (bestChances.get(pool) ?? 0) * chanceFactor;
  const isFirst = isAdvanced && !draws.total;
  const card = isFirst ? cardOf(FIRST_DRAWN) : drawHero(random, oddsOf(pool), getsBest, pool.$_camp, drawnBefore);
  draws.total++;
  draws.sinceBest = isBest(card) ? 0 : draws.sinceBest + 1;
  return card;
}

/** Uses one of the free draws. Returns 0, or the reason why the role has none. */
function useFreeDraw(server: GameServer, role: Role, pool: Pool, isTen: boolean): number {
  const draws = drawsOf(role, pool);
  if (isTen) {
    if (draws.tenFree >= pool.$_tenFreeCnt) return Refusal.ATTEMPTS;
    draws.tenFree++;
    return 0;
  }
  if (draws.free >= pool.$_freeCnt) return Refusal.ATTEMPTS;
  if (draws.freeAt > server.seconds) return Refusal.TOO_SOON;
  draws.free++;
  draws.freeAt = draws.free < pool.$_freeCnt ? server.seconds + FREE_WAIT : 0;
  return 0;
}

export const recruitServer: Feature = (server) => {
  const { rolePart, eachDay, onEnter, onGrowTo, answer, push } = server;
  rolePart('recruit', () => ({ score: 0, boxes: [], camp: 0, pools: {} }));
  const sendState = (role: Role) => {
    const { score, boxes } = role.recruit;
    const $_pools = pools.rows.map((pool) => infoOf(role, pool));
    push(ZhaomuInfoCMD, { $_score: score, $_boxes: boxes, $_pools }, role);
  };
  onEnter((role) => {
    push(ZhaomuSelectCampCMD, { $_camp: role.recruit.camp }, role);
    sendState(role);
  });
  eachDay((role) => {
    for (const draws of Object.values(role.recruit.pools)) Object.assign(draws, { free: 0, tenFree: 0, freeAt: 0 });
    sendState(role);
  });
  onGrowTo((role, level) => {
    const score = Math.floor(level ** 2 / 100);
    role.recruit.score = score;
    // All points of a test role come from the advanced pool, which gives one point for each drawn hero.
    const advanced = pools.rows.find(({ $_type }) => $_type === ZhaomuCVO.$_TYPE_GAOJI);
    if (advanced) Object.assign(drawsOf(role, advanced), { total: score, sinceBest: score % advanced.$_baodiCnt });
    reward(server, role, 'friend_xin,120|item,40000001,12|item,40000002,3');
  });

  answer(ZhaomuOperateCMD, (role, { $_zhaomuId, $_type }) => {
    const pool = pools.find($_zhaomuId);
    if (!pool) return Refusal.WRONG;
    const isFree = $_type === DrawType.FREE || $_type === DrawType.TEN_FREE;
    const cost = priceOf(pool, $_type);
    if (isFree) {
      const refusal = useFreeDraw(server, role, pool, $_type === DrawType.TEN_FREE);
      if (refusal) return refusal;
    } else if (!cost) return Refusal.WRONG;
    else if (!spend(server, role, cost)) return undefined;
    const draws = drawsOf(role, pool);
    const isTen = $_type >= DrawType.TEN_ITEM;
    const cards: Card[] = [];
    while (cards.length < (isTen ? 10 : 1)) cards.push(drawFrom(server.random, pool, draws, cards));
    const purchase = isTen ? pool.$_tenGains : pool.$_oneGains;
    const bought = isFree ? '' : purchase;
    const drawn = cards.map(({ id }) => `item,${heroItem(id)},1`);
    reward(server, role, [...drawn, ...(bought ? [bought] : [])].join('|'));
    if (pool.$_type !== ZhaomuCVO.$_TYPE_AIXIN) role.recruit.score += cards.length;
    countDeed(server, role, 'draw', cards.length);
    push(ZhaomuUpdInfoCMD, infoOf(role, pool), role);
    return {
      $_zhaomuId,
      $_score: role.recruit.score,
      $_gains: itemsOf(bought),
      $_items: cards.map(({ id }) => ({ f_base_id: heroItem(id), $_quantity: 1 })),
    };
  });
  answer(ZhaomuBoxGainCMD, (role, { $_gainId, $_itemBase }) => {
    const box = boxes.find($_gainId);
    const { recruit } = role;
    if (!box || recruit.boxes.includes($_gainId)) return Refusal.CLAIMED;
    if (recruit.score < box.$_needScore) return Refusal.NOT_DONE;
    recruit.boxes.push($_gainId);
    reward(server, role, box.$_gains);
    return { $_gainId, $_itemBase, $_gains: itemsOf(box.$_gains) };
  });
  answer(ZhaomuSelectCampCMD, (role, { $_camp }) => {
    if (!CAMPS.some((camp) => camp === $_camp)) return Refusal.WRONG;
    role.recruit.camp = $_camp;
    return { $_camp };
  });

  server.onCollect('use', ({ role }) => {
    // Remove the tickets, because a real player would have spent them on draws.
    const tickets = role.items.things.filter(({ item }) => TICKETS.includes(item));
    for (const ticket of tickets) changeItem(server, role, ticket, { count: 0 });
  });
};

const itemsOf = (gains: string) =>
  gainsOf(gains).map(({ good, count }) => ({ $_baseId: good?.id ?? 0, $_count: count }));
