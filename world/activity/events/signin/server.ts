import {
  QiandaoAccGainCMD,
  QiandaoDailyUpdCMD,
  QiandaoGainCMD,
  QiandaoInfoCMD,
} from '../../../../src/activity/events/signin/messages';
import { QiandaoConst } from '../../../../src/activity/events/signin/QiandaoConst';
import { QiandaoLabel } from '../../../../src/activity/events/signin/tables';
import { mailUnclaimed } from '../../../core/claims';
import { Refusal } from '../../../core/errorCodes';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { constantOf, countRewards, DAYS, days, ID_FACTOR, LOOPS } from './tables';

/** A role's state in the normal sign-in or in the noble one, which is for players who have recharged on that day. */
interface Track {
  /** Days of the present loop for which the role has signed in. A loop lasts `DAYS` days. */
  days: number[];
  /** Ids of the claimed rewards of `countRewards`. */
  gains: number[];
  /** True if the player has made up for a missed day today. */
  isMadeUp: boolean;
}
declare module '../../../server/World' {
  interface Role {
    signIn: {
      /** Number of the loop since server day 1, 0-based; -1 before the first day. */
      n: number;
      normal: Track;
      noble: Track;
    };
  }
}
const { $_SIGN_NORMAL, $_SIGN_NOBLE } = QiandaoConst;
const unsigned = (): Track => ({ days: [], gains: [], isMadeUp: false });

export const signIn: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  /** Returns the number of the present loop since server day 1, 0-based. */
  const currentLoop = (role: Role) => Math.floor((server.openDayOf(role) - 1) / DAYS);
  const today = (role: Role) => ({
    $_loop: (currentLoop(role) % LOOPS) + 1,
    day: ((server.openDayOf(role) - 1) % DAYS) + 1,
  });
  const trackOf = ({ signIn }: Role, type: number): Track | undefined =>
    ({ [$_SIGN_NORMAL]: signIn.normal, [$_SIGN_NOBLE]: signIn.noble })[type];
  /** Returns the id of the row with this 1-based number in the present loop. */
  const rowId = (role: Role, n: number) => today(role).$_loop * ID_FACTOR + n;
  const countRewardsOf = (loop: number) => countRewards.rows.filter(({ id }) => Math.floor(id / ID_FACTOR) === loop);

  /** Clears the sign-ins when a new loop begins. */
  const startNewLoop = (role: Role) => {
    if (role.signIn.n !== currentLoop(role))
      role.signIn = { n: currentLoop(role), normal: unsigned(), noble: unsigned() };
  };
  rolePart('signIn', () => ({ n: -1, normal: unsigned(), noble: unsigned() }));
  firstDay(startNewLoop);
  mailUnclaimed(server, '每日签到', (role) => {
    const { n, normal, noble } = role.signIn;
    if (n < 0 || n === currentLoop(role)) return [];
    const claimsOf = (track: Track, column: 'f_gains1' | 'f_gains2') => ({
      claimed: track.gains,
      rewards: countRewardsOf((n % LOOPS) + 1).map((reward) => ({
        id: reward.id,
        gains: reward[column],
        isReached: track.days.length >= reward.day,
      })),
    });
    return [claimsOf(normal, 'f_gains1'), claimsOf(noble, 'f_gains2')];
  });
  eachDay((role) => {
    startNewLoop(role);
    role.signIn.normal.isMadeUp = role.signIn.noble.isMadeUp = false;
    push(QiandaoDailyUpdCMD, today(role), role);
  });
  onEnter((role) => {
    const toMessage = ({ days, gains, isMadeUp }: Track) => ({
      $_days: days,
      $_gains: gains,
      $_isMadeUp: isMadeUp ? 1 : 0,
    });
    const { normal, noble } = role.signIn;
    push(QiandaoInfoCMD, { ...today(role), $_normal: toMessage(normal), $_noble: toMessage(noble) }, role);
  });
  /**
   * Test roles have signed in on most days before today. They have claimed each reward that needs fewer sign-ins than
   * they have.
   */
  onGrowTo((role) => {
    startNewLoop(role);
    const { day, $_loop } = today(role);
    const signedDays = Array.from({ length: day - 1 }, (_, i) => i + 1).filter((pastDay) => pastDay % 9 !== 4);
    const claimed = countRewardsOf($_loop).filter((reward) => reward.day < signedDays.length);
    role.signIn.normal = { days: signedDays, gains: claimed.map(({ id }) => id), isMadeUp: false };
  });

  /** Returns the number of diamonds that a player must have recharged today to sign in for a day. */
  const neededDiamonds = (isNoble: boolean, isMissed: boolean): number => {
    if (isNoble) return constantOf(isMissed ? QiandaoLabel.NOBLE_MISSED : QiandaoLabel.NOBLE);
    return isMissed ? constantOf(QiandaoLabel.MISSED) : 0;
  };
  answer(QiandaoGainCMD, (role, { $_signType, day }) => {
    const track = trackOf(role, $_signType);
    const row = days.find(rowId(role, day));
    const currentDay = today(role).day;
    const isMissed = day < currentDay;
    if (!track || !row || day < 1 || day > currentDay) return Refusal.WRONG;
    if (track.days.includes(day)) return Refusal.CLAIMED;
    if (isMissed && track.isMadeUp) return Refusal.ATTEMPTS;
    const isNoble = $_signType === $_SIGN_NOBLE;
    if (role.paid.gold < neededDiamonds(isNoble, isMissed)) return Refusal.NOT_DONE;
    track.days.push(day);
    track.isMadeUp ||= isMissed;
    rewardAndShow(server, role, isNoble ? row.$_gains2 : row.$_gains1);
    return { $_signType, day };
  });
  answer(QiandaoAccGainCMD, (role, { $_signType, $_accId }) => {
    const track = trackOf(role, $_signType);
    const row = countRewards.find(rowId(role, $_accId % ID_FACTOR));
    if (row?.id !== $_accId || !track) return Refusal.WRONG;
    if (track.gains.includes($_accId)) return Refusal.CLAIMED;
    if (track.days.length < row.day) return Refusal.NOT_DONE;
    track.gains.push($_accId);
    rewardAndShow(server, role, $_signType === $_SIGN_NOBLE ? row.f_gains2 : row.f_gains1);
    return { $_signType, $_accId };
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id: $_accId } of countRewards.rows)
      ask(QiandaoAccGainCMD, { $_signType: QiandaoConst.$_SIGN_NORMAL, $_accId });
  });
};
