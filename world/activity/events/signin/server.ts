import {
  QiandaoAccGainCMD,
  QiandaoDailyUpdCMD,
  QiandaoGainCMD,
  QiandaoInfoCMD,
} from '../../../../src/activity/events/signin/messages';
import { QiandaoConst } from '../../../../src/activity/events/signin/QiandaoConst';
import { QiandaoLabel } from '../../../../src/activity/events/signin/tables';
import { mailUnclaimed } from '../../../core/claims';
import { rewardAndShow } from '../../../core/values';
import type { Feature } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { countRewards, DAYS, days, LOOPS, needed } from './tables';

/** Signed days, and ids of the claimed rewards for the number of signed days. */
interface Track {
  days: number[];
  gains: number[];
  /** True if the player has made up for a missed day today. */
  isMadeUp: boolean;
}
declare module '../../../server/World' {
  interface Role {
    signIn: {
      /** Number of the loop since the server opened, 0-based; -1 before the first day. */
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
  const nth = (role: Role) => Math.floor((server.openDayOf(role) - 1) / DAYS);
  const today = (role: Role) => ({ $_loop: (nth(role) % LOOPS) + 1, day: ((server.openDayOf(role) - 1) % DAYS) + 1 });
  const trackOf = ({ signIn }: Role, type: number): Track | undefined =>
    ({ [$_SIGN_NORMAL]: signIn.normal, [$_SIGN_NOBLE]: signIn.noble })[type];
  const rowOf = <R extends { id?: number }>(rows: readonly R[], role: Role, place: number): R | undefined =>
    rows.find(({ id = 0 }) => id === today(role).$_loop * needed(QiandaoLabel.STRIDE) + place);

  /** Clears the signed days when a new loop begins. */
  const startNewLoop = (role: Role) => {
    if (role.signIn.n !== nth(role)) role.signIn = { n: nth(role), normal: unsigned(), noble: unsigned() };
  };
  rolePart('signIn', () => ({ n: -1, normal: unsigned(), noble: unsigned() }));
  firstDay(startNewLoop);
  mailUnclaimed(server, '每日签到', (role) => {
    const { n, normal, noble } = role.signIn;
    const loop = (n % LOOPS) + 1;
    const own = countRewards.rows.filter(({ id }) => Math.floor(id / needed(QiandaoLabel.STRIDE)) === loop);
    const of = (track: Track, gain: 'f_gains1' | 'f_gains2') => ({
      claimed: track.gains,
      rewards: own.map((acc) => ({ id: acc.id, gains: acc[gain], isReached: track.days.length >= acc.day })),
    });
    return n < 0 || n === nth(role) ? [] : [of(normal, 'f_gains1'), of(noble, 'f_gains2')];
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
  /** Test roles have signed most days before today and have claimed all rewards except the last one. */
  onGrowTo((role) => {
    startNewLoop(role);
    const { day } = today(role);
    const signed = Array.from({ length: day - 1 }, (_, i) => i + 1).filter((past) => past % 9 !== 4);
    const claimed = countRewards.rows.filter(
      (acc) => rowOf(countRewards.rows, role, acc.id % needed(QiandaoLabel.STRIDE)) === acc,
    );
    const gains = claimed.filter((acc) => acc.day < signed.length).map(({ id }) => id);
    role.signIn.normal = { days: signed, gains, isMadeUp: false };
  });

  answer(QiandaoGainCMD, (role, { $_signType, day }) => {
    const track = trackOf(role, $_signType);
    const row = rowOf(days.rows, role, day);
    const now = today(role).day;
    const isMissed = day < now;
    if (!track || !row || day < 1 || day > now || track.days.includes(day) || (isMissed && track.isMadeUp)) return;
    const isNoble = $_signType === $_SIGN_NOBLE;
    const label = isMissed
      ? isNoble
        ? QiandaoLabel.NOBLE_MISSED
        : QiandaoLabel.MISSED
      : isNoble && QiandaoLabel.NOBLE;
    if (label && role.paid.gold < needed(label)) return;
    track.days.push(day);
    track.isMadeUp ||= isMissed;
    rewardAndShow(server, role, isNoble ? row.$_gains2 : row.$_gains1);
    return { $_signType, day };
  });
  answer(QiandaoAccGainCMD, (role, { $_signType, $_accId }) => {
    const track = trackOf(role, $_signType);
    const row = rowOf(countRewards.rows, role, $_accId % needed(QiandaoLabel.STRIDE));
    if (row?.id !== $_accId || !track || track.gains.includes($_accId) || track.days.length < row.day) return;
    track.gains.push($_accId);
    rewardAndShow(server, role, $_signType === $_SIGN_NOBLE ? row.f_gains2 : row.f_gains1);
    return { $_signType, $_accId };
  });

  server.onCollect('claim', ({ ask }) => {
    for (const { id: $_accId } of countRewards.rows)
      ask(QiandaoAccGainCMD, { $_signType: QiandaoConst.$_SIGN_NORMAL, $_accId });
  });
};
