import {
  AccRechargeAwardCMD,
  AccRechargeInfoCMD,
  AccRechargeInfoData,
  AccRechargeUpdateChargeCMD,
} from '../../../src/charge/sums/messages';
import { AccRechargeCVO } from '../../../src/charge/sums/tables';
import { endOf } from '../../content/spans';
import { type Claims, claim, mailUnclaimed } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { onPayment } from '../../core/payments';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { sumGifts } from './tables';

declare module '../../server/World' {
  interface Role {
    /** State by activity. */
    rechargeSums: Record<number, Sum>;
  }
}
/** A role's state in an activity. */
interface Sum {
  /** End of the activity in server seconds. The state is reset when the activity runs again. */
  end: number;
  /** Diamonds that the role has recharged since the activity began. */
  money: number;
  /** Ids of the claimed gifts. */
  got: number[];
}

const claimsOf = (activity: number, { money, got: claimed }: Sum): Claims => ({
  claimed,
  rewards: sumGifts.rows
    .filter(({ id }) => id === activity)
    .map(({ $_giftId: id, $_gold, $_gain: gains }) => ({ id, gains, isReached: money >= $_gold })),
});

/** All activities, each as a row with its schedule. */
const activities = [
  ...new Map(sumGifts.rows.map(({ id, $_timeType, $_time }) => [id, { id, $_timeType, $_time }])).values(),
].map((row) => new AccRechargeCVO(row));

export const sumServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('rechargeSums', () => ({}));

  /** Returns the running activities with the role's state. */
  const running = (role: Role) =>
    activities.flatMap((activity) => {
      const { id } = activity;
      const ofSameType = activities.filter(({ $_timeType }) => $_timeType === activity.$_timeType);
      const end = endOf(server, role, activity, ofSameType);
      if (!end) return [];
      if (role.rechargeSums[id]?.end !== end) role.rechargeSums[id] = { end, money: 0, got: [] };
      return { id, sum: role.rechargeSums[id] };
    });
  const sendState = (role: Role) => {
    const $_list = running(role).map(
      ({ id, sum }) => new AccRechargeInfoData({ $_actId: id, $_money: sum.money, $_giftId: sum.got }),
    );
    push(AccRechargeInfoCMD, { $_list }, role);
  };
  mailUnclaimed(server, '累计充值', (role) =>
    Object.entries(role.rechargeSums).flatMap(([id, sum]) =>
      sum.end <= server.seconds ? claimsOf(Number(id), sum) : [],
    ),
  );
  onEnter(sendState);
  eachDay(sendState);
  onPayment(server, (role, { gold }) => {
    for (const { id, sum } of running(role)) {
      sum.money += gold;
      push(AccRechargeUpdateChargeCMD, { $_actId: id, $_money: sum.money }, role);
    }
  });

  answer(AccRechargeAwardCMD, (role, { $_actId, $_giftId }) => {
    const sum = running(role).find(({ id }) => id === $_actId)?.sum;
    const refusal = sum ? claim(server, role, claimsOf($_actId, sum), $_giftId, Refusal.EXPIRED) : Refusal.EXPIRED;
    if (!refusal) return { $_actId, $_giftId };
    refuse(server, role, refusal);
    sendState(role);
    return undefined;
  });
};
