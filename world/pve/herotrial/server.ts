import { SceneType } from '../../../src/battle/flow/SceneType';
import { trialLevel } from '../../../src/pve/herotrial/levels';
import { YxslBuyCMD, YxslHurtInfoCMD, YxslInfoCMD } from '../../../src/pve/herotrial/messages';
import { YxslInfo } from '../../../src/pve/herotrial/records';
import { endsFight } from '../../battle/flow/server';
import { Refusal } from '../../core/errorCodes';
import { reward, spend } from '../../core/values';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { FREE, levels, MAX_BOUGHT, PRICE, rows } from './tables';

declare module '../../server/World' {
  interface Role {
    heroTrial: {
      /** Number of fights today, by the id of the trial. */
      fought: Record<number, number>;
      /** Number of attempts bought today, by the id of the trial. */
      bought: Record<number, number>;
      /**
       * Attempts that were left at midnight, by the id of the trial. Needed if a trial ends at midnight during a fight.
       */
      spare: Record<number, number>;
    };
  }
}

export const heroTrialServer: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter, onGrowTo } = server;
  const newProgress = () => ({ fought: {}, bought: {}, spare: {} });
  rolePart('heroTrial', newProgress);

  /** Returns the trials that are open on a server day. */
  const openOn = (day: number) =>
    rows.rows.filter(({ $_begin, $_end }) => Number($_begin) <= day && day <= Number($_end));
  /** Returns the number of attempts that the role has left today. */
  const leftOf = ({ heroTrial: { fought, bought } }: Role, id: number) => FREE + (bought[id] ?? 0) - (fought[id] ?? 0);
  const sendState = (role: Role) => {
    const { fought, bought } = role.heroTrial;
    const $_all = openOn(server.openDayOf(role)).map(
      ({ id }) => new YxslInfo({ $_act_id: id, $_enter_count: fought[id] ?? 0, $_buy_count: bought[id] ?? 0 }),
    );
    push(YxslInfoCMD, { $_all }, role);
  };
  onEnter(sendState);
  eachDay((role) => {
    const spare = Object.fromEntries(rows.rows.map(({ id }) => [id, leftOf(role, id)]));
    Object.assign(role.heroTrial, { fought: {}, bought: {}, spare });
    sendState(role);
  });
  onGrowTo((role) => {
    role.heroTrial = newProgress();
  });

  answer(YxslHurtInfoCMD, (role, { id, $_hurt }) => {
    if (!endsFight(role, SceneType.$_HERO_TRIAL)) return { $_result: 0 };
    const progress = role.heroTrial;
    const day = server.openDayOf(role);
    const isOpen = (onDay: number) => openOn(onDay).some((row) => row.id === id);
    // The trial may have ended at midnight during the fight.
    const isLate = !isOpen(day) && isOpen(day - 1);
    if (!isLate && !isOpen(day)) return { $_result: Refusal.OVER };
    if (!((isLate ? progress.spare[id] : leftOf(role, id)) > 0)) return { $_result: Refusal.ATTEMPTS };
    if (isLate) progress.spare[id]--;
    else progress.fought[id] = (progress.fought[id] ?? 0) + 1;
    const trialLevels = levels.rows.filter((row) => row.id === id);
    const { level } = trialLevel(trialLevels, $_hurt);
    if ($_hurt > 0) reward(server, role, trialLevels.find(({ lv }) => lv === level)?.$_gian ?? '');
    sendState(role);
    return { $_result: 0 };
  });

  answer(YxslBuyCMD, (role, { id }) => {
    const { bought } = role.heroTrial;
    if (!openOn(server.openDayOf(role)).some((row) => row.id === id)) return { $_result: Refusal.OVER };
    if ((bought[id] ?? 0) >= MAX_BOUGHT) return { $_result: Refusal.ATTEMPTS };
    if (!spend(server, role, `gold,${PRICE}`)) return { $_result: Refusal.DIAMONDS };
    bought[id] = (bought[id] ?? 0) + 1;
    sendState(role);
    return { $_result: 0 };
  });
};
