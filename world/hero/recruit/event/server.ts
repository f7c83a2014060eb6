import { DrawType } from '../../../../src/hero/recruit/draw/ZhaomuConst';
import {
  JyzhInfoCMD,
  JyzhRewardCMD,
  JyzhUpdateInfoCMD,
  JyzhZhaomuCMD,
} from '../../../../src/hero/recruit/event/messages';
import type { Card } from '../../../content/cast';
import { heroItem } from '../../../content/ids';
import { pick } from '../../../content/pseudoRandom';
import { type Claims, claim, mailUnclaimed } from '../../../core/claims';
import { countDeed } from '../../../core/deeds';
import { Refusal } from '../../../core/errorCodes';
import { reward, spend } from '../../../core/values';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { advancedOdds, chanceOfBest, drawHero, priceOf } from '../draw/odds';
import { events, featuredOf, rewards } from './tables';

declare module '../../../server/World' {
  interface Role {
    eventDraw: {
      /** Week that this state belongs to, counted from server day 1. -1 for new roles. */
      week: number;
      /** Number of free draws used today. */
      free: number;
      total: number;
      /** Number of draws since the last featured hero. Other heroes of the best quality do not reset it. */
      sinceBest: number;
      claimed: number[];
    };
  }
}

/** Chance that a drawn hero is replaced by a featured one of the same quality. */
const FEATURED_CHANCE = 0.5;

const currentWeek = (server: GameServer, role: Role) => Math.floor((server.openDayOf(role) - 1) / 7);
const eventOf = (week: number) => events.rows[week % events.rows.length];
/** Returns the time at which a week ends, in server seconds. */
const endOf = (server: GameServer, role: Role, week: number) =>
  server.secondsAt(server.dayOf(role.openTime) + 7 * (week + 1));

const newState = (week: number) => ({ week, free: 0, total: 0, sinceBest: 0, claimed: [] as number[] });
/** Returns the role's state for this week's event. Deletes the state of an earlier week. */
function stateOf(server: GameServer, role: Role): Role['eventDraw'] {
  const week = currentWeek(server, role);
  if (role.eventDraw.week !== week) role.eventDraw = newState(week);
  return role.eventDraw;
}
const countsOf = ({ week, free, total, sinceBest }: Role['eventDraw']) => ({
  id: eventOf(week).id,
  $_freeCount: free,
  $_freeTime: 0,
  $_totalCount: total,
  $_baodiCount: sinceBest,
});

const claimsOf = ({ week, total, claimed }: Role['eventDraw']): Claims => ({
  claimed,
  rewards: rewards.rows
    .filter(({ $_zhaomuid }) => $_zhaomuid === eventOf(week).id)
    .map(({ $_rewardid: id, $_count, $_gains: gains }) => ({ id, gains, isReached: total >= $_count })),
});

/** For each event: chance of drawing one of the best heroes (quality S or better) by luck, not by the guarantee. */
const bestChances = new Map(events.rows.map(({ id, $_baodi_cnt }) => [id, chanceOfBest(advancedOdds, $_baodi_cnt)]));

/** Draws one hero and updates `state`. `drawnBefore` are the previous heroes of the same draw of ten. */
function drawOne({ random }: GameServer, state: Role['eventDraw'], drawnBefore: readonly Card[]): Card {
  const { id, $_baodi_cnt } = eventOf(state.week);
  const featured = featuredOf(id);
  state.total++;
  state.sinceBest++;
  const isGuaranteed = state.sinceBest >= $_baodi_cnt;
  const getsBest = isGuaranteed || random() < (bestChances.get(id) ?? 0);
  const drawn = drawHero(random, advancedOdds, getsBest, 0, drawnBefore);
  const candidates = isGuaranteed ? featured : featured.filter((card) => card.quality === drawn.quality);
  const isFeatured = isGuaranteed || (candidates.length > 0 && random() < FEATURED_CHANCE);
  const card = isFeatured ? pick(candidates, random()) : drawn;
  // Only featured heroes reset the count, because the guarantee is for them.
  if (featured.includes(card)) state.sinceBest = 0;
  return card;
}

export const eventDrawServer: Feature = (server) => {
  const { rolePart, eachDay, onEnter, answer, push } = server;
  rolePart('eventDraw', () => newState(-1));
  const sendState = (role: Role) => {
    const state = stateOf(server, role);
    const $_endTime = endOf(server, role, state.week);
    push(JyzhInfoCMD, [{ ...countsOf(state), $_endTime, $_rewardArr: state.claimed }], role);
  };
  mailUnclaimed(server, '限时招募', (role) =>
    [-1, currentWeek(server, role)].includes(role.eventDraw.week) ? [] : [claimsOf(role.eventDraw)],
  );
  onEnter(sendState);
  eachDay((role) => {
    stateOf(server, role).free = 0;
    sendState(role);
  });

  answer(JyzhZhaomuCMD, (role, { id, $_cost_type }) => {
    const state = stateOf(server, role);
    const event = eventOf(state.week);
    if (id !== event.id) return Refusal.OVER;
    const cost = priceOf(event, $_cost_type);
    if ($_cost_type === DrawType.FREE) {
      if (state.free >= event.$_freecnt) return Refusal.ATTEMPTS;
      state.free++;
    } else if (!cost) return Refusal.WRONG;
    else if (!spend(server, role, cost)) return undefined;
    const cards: Card[] = [];
    while (cards.length < ($_cost_type >= DrawType.TEN_ITEM ? 10 : 1)) cards.push(drawOne(server, state, cards));
    for (const { id } of cards) reward(server, role, `item,${heroItem(id)},1`);
    countDeed(server, role, 'draw', cards.length);
    push(JyzhUpdateInfoCMD, countsOf(state), role);
    return { id, $_items: cards.map((card) => ({ f_base_id: heroItem(card.id), $_quantity: 1 })) };
  });
  answer(JyzhRewardCMD, (role, { id, $_gain_index }) => {
    const state = stateOf(server, role);
    if (eventOf(state.week).id !== id) return Refusal.OVER;
    return claim(server, role, claimsOf(state), $_gain_index) || { id, $_gain_index };
  });
};
