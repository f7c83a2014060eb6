/*
 * Runs a weekend event that offers one free bag a day from Saturday to Monday, and supplies its
 * table, texts and pictures. The state of a role is the Saturday of its event plus the claimed
 * ids. A daily check replaces this state when `saturday()` moves on, and claims, mails and
 * messages all count days from the stored Saturday.
 */
import { WeekendRewardCMD, WeekendRewardGetRewardCMD } from '../../../../src/activity/events/weekend/messages';
import { WeekendRewardCVO } from '../../../../src/activity/events/weekend/tables';
import { write } from '../../../art/canvas';
import { inks, type Look, look } from '../../../art/looks';
import { drawThing, type Thing } from '../../../art/things';
import { weekday } from '../../../content/calendar';
import { goods } from '../../../content/goods';
import { mailUnclaimed } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { block } from '../../../tables/write';
import type { WorldFeature } from '../../../WorldFeature';
import { banner } from '../../framework/banner';

declare module '../../../server/World' {
  interface Role {
    weekend: {
      /** Saturday of the weekend to which `claimed` belongs, as a calendar day (`dayOf()`). */
      first: number;
      /** Ids of the claimed bags. */
      claimed: number[];
    };
  }
}

const SATURDAY = 6;
const BAG_DAYS = 3;
/**
 * The order of the rows matters: the index of a row is the number of days since Saturday, so
 * Sunday is index 1 and has bag id 2. `$_cond` is the weekday number.
 */
const bags = block(
  WeekendRewardCVO,
  (
    [
      [6, goods(200, 'gold', 40_000_021)],
      [0, goods(250, 40_000_001, 'coin')],
      [1, goods(200, 40_000_031, 'hero_exp')],
    ] as const
  ).map(([$_cond, $_reward], i) => ({ $_group: 1, id: i + 1, $_startDay: SATURDAY, $_cond, $_reward })),
);

const server: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  /** Returns the Saturday on which the event began. Between two events, returns the next Saturday. */
  const saturday = () => server.dayOf() - 2 + ((SATURDAY + 2 + 7 - weekday(server)) % 7);
  // Resets the claims once per event. `saturday()` stays the same from Saturday to Monday: on
  // Monday (1), it is today - 2 + 14 % 7, two days ago. On Tuesday (2), 13 % 7 = 6 gives today +
  // 4, so the claims are cleared then.
  const startNewWeekend = (role: Role) => {
    if (role.weekend.first !== saturday()) role.weekend = { first: saturday(), claimed: [] };
  };
  const sendState = (role: Role) => {
    const { first, claimed } = role.weekend;
    // All bags share this span, which ends when Tuesday begins, although each can be claimed on
    // its own day only.
    const times = { $_startTime: server.secondsAt(first), $_endTime: server.secondsAt(first + BAG_DAYS) };
    const $_bags = bags.rows.map(({ id, $_group }) => ({
      id,
      $_group,
      ...times,
      $_reward: claimed.includes(id) ? 1 : 0,
    }));
    push(WeekendRewardCMD, { $_bags }, role);
  };

  rolePart('weekend', () => ({ first: 0, claimed: [] }));
  firstDay(startNewWeekend);
  // The player can claim each bag on one day only, so mail it at the end of that day.
  mailUnclaimed(server, '当日的周末礼包', ({ day, weekend: { first, claimed } }) => {
    const bag = bags.rows[day - first];
    // An index outside 0 to 2 finds no bag, so nothing is mailed. Bags have no condition besides
    // their day, hence the constant `isReached`.
    return bag ? [{ claimed, rewards: [{ id: bag.id ?? 0, gains: bag.$_reward, isReached: true }] }] : [];
  });
  eachDay((role) => {
    // Must come before `sendState`, which reads the stored Saturday and claims.
    startNewWeekend(role);
    sendState(role);
  });
  onEnter(sendState);
  onGrowTo(startNewWeekend);

  answer(WeekendRewardGetRewardCMD, (role, { id }) => {
    // Undefined from Tuesday to Friday, when the stored Saturday is still ahead; each unclaimed id
    // is then refused as expired.
    const bag = bags.rows[server.dayOf() - role.weekend.first];
    if (role.weekend.claimed.includes(id)) return { id, $_result: Refusal.CLAIMED };
    if (bag?.id !== id) return { id, $_result: Refusal.EXPIRED };
    // Recorded before `sendState`, so that the message already shows the bag as claimed.
    role.weekend.claimed.push(id);
    rewardAndShow(server, role, bag.$_reward);
    sendState(role);
    return { id, $_result: 0 };
  });
};

/** Pictures of the bags, each with its day. */
const looks: readonly (readonly [thing: Thing, day: string])[] = [
  [['swap-bag', 'blue'], '周六'],
  [['swap-bag', 'red'], '周日'],
  [['swap-bag', 'gold'], '周一'],
];
function bagPicture(i: number): Look {
  const [bag, day] = looks[i];
  return look(170, 150, (pen, w, h) => {
    drawThing(pen, bag, w / 2, h / 2, 132);
    write(pen, day, w / 2, h - 24, w, { ...inks.title, size: 34 });
  });
}
const effectOf = (i: number) => ({ look: 'thing', thing: looks[i][0], word: looks[i][1], width: 140 }) as const;

export const weekend: WorldFeature = {
  server,
  tables: { WeekendRewardCVODic: [bags] },
  texts: {
    weekendRewardIV: {
      1: '还没到领取的日子',
      2: '已经过期了，下个周末再来吧',
      3: '活动时间：{0}年{1}月{2}日~{3}年{4}月{5}日',
      4: '已经领取过了',
    },
  },
  effects: { zmfl_saturday: effectOf(0), zmfl_sunday: effectOf(1), zmfl_monday: effectOf(2) },
  art: [
    [/^zmfl_bag(\d)/, (_, n) => bagPicture(Number(n) - 1)],
    [/^zmfl_banner/, () => banner('周末福利', '周六到周一，每天一份大礼', 304, 700, 296)],
  ],
};
