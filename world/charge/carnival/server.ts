import { ZhuanshiKhInfoCMD, ZhuanshiKhZhuanGainCMD } from '../../../src/charge/carnival/messages';
import { currentPeriod } from '../../content/calendar';
import { gainsOf } from '../../content/goods';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { reward, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { carnivalSpins } from './tables';

declare module '../../server/World' {
  interface Role {
    /** Number of the last carnival (1-based), and spins that the role has used in it. */
    carnival: { n: number; count: number };
  }
}

/** A spin wins at least this many times its cost. */
const MIN_WIN_FACTOR = 1.2;

export const carnivalServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('carnival', () => ({ n: 0, count: 0 }));

  const sendState = (role: Role) => {
    const run = currentPeriod(server, role, 'carnival');
    if (run && role.carnival.n !== run.n) role.carnival = { n: run.n, count: 0 };
    push(ZhuanshiKhInfoCMD, { $_actId: run?.n ?? 0, $_count: role.carnival.count, $_endTs: run?.until ?? 0 }, role);
  };
  onEnter(sendState);
  eachDay(sendState);

  answer(ZhuanshiKhZhuanGainCMD, (role, { $_actId }) => {
    const { carnival } = role;
    const isRunning = currentPeriod(server, role, 'carnival')?.n === $_actId && carnival.n === $_actId;
    const spin = isRunning ? carnivalSpins.rows.find(({ $_count }) => $_count === carnival.count + 1) : undefined;
    const isUnlocked = !!spin && role.paid.gold >= spin.$_chargeGold;
    if (!isUnlocked || !spend(server, role, spin.$_loss)) {
      refuse(server, role, !spin ? Refusal.EXPIRED : isUnlocked ? Refusal.DIAMONDS : Refusal.NOT_DONE);
      sendState(role);
      return undefined;
    }
    const minWin = MIN_WIN_FACTOR * gainsOf(spin.$_loss)[0].count;
    // The product of two random numbers is rarely high, so high wins are rare.
    const luck = server.random() * server.random();
    const $_addGold = Math.round(minWin + (spin.$_showGold - minWin) * luck);
    reward(server, role, `gold,${$_addGold}`);
    return { $_actId, $_count: ++carnival.count, $_addGold };
  });
};
