import { SceneType } from '../../../src/battle/flow/SceneType';
import { ItemGainsGxhdCMD } from '../../../src/items/stores/messages';
import {
  dayTier,
  dreamOf,
  fightTier,
  isDoubleDream,
  limitsOf,
  rewardFactor,
  tiersOf,
} from '../../../src/pve/dreamboss/dreams';
import {
  SxmjFightGiftCMD,
  SxmjGetGiftMJLCMD,
  SxmjMengJLExpUpdateCMD,
  SxmjMengJLUnlockCMD,
  SxmjRecordCMD,
  SxmjRewardGiftCMD,
  SxmjSendHurtCMD,
  SxmjZLInitCMD,
} from '../../../src/pve/dreamboss/messages';
import { Claimed, SxmjMengJLInfo, SxmjTzjlInfo } from '../../../src/pve/dreamboss/records';
import { Doubled, DreamType } from '../../../src/pve/dreamboss/SxmjConst';
import { endsFight } from '../../battle/flow/server';
import { averageProgress, opensAt } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { mailUnclaimed, passClaims } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { PayKind, registerOffers } from '../../core/payments';
import { unlocks } from '../../core/unlocks';
import { reward, rewardAndShow } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { PASS_EXP } from './dreams';
import { dayTiers, FIGHT_SECONDS, FIGHTS, fightTiers, levels, offer, rows, settings } from './tables';

declare module '../../server/World' {
  interface Role {
    dream: {
      /** Day to which `fights` and `isClaimed` belong. */
      day: number;
      /**
       * Results of the fights: damage or survived seconds. The type of the boss decides which of them counts. The other
       * is 0.
       */
      fights: { hurt: number; seconds: number }[];
      /** True if the daily reward has been claimed. */
      isClaimed: boolean;
      /** Month to which the pass belongs, counted from year 0. */
      season: number;
      exp: number;
      /** True if the player has bought the paid part of the pass. */
      isPaid: boolean;
      /** Claimed rewards of the pass by level: values of `Claimed`. */
      marks: Record<number, number>;
    };
  }
}

/** Id of the unlock rule. */
const UNLOCK_RULE = 126;
/** Server day of the first boss. */
const FIRST_DAY = unlocks.rows.find(({ id }) => id === UNLOCK_RULE)?.$_serverDay ?? 0;
const [setting] = settings.rows;
const range = (text: string) => (text ? text.split(',').map(Number) : []);
/** The double dream: when it takes place, and the factor by which it multiplies rewards. */
const doubleDream = {
  $_bShowScmj: setting.$_bShowScmj === '1',
  $_scmjCondi_1: range(setting.$_scmjCondi_1),
  $_scmjCondi_2: setting.$_scmjCondi_2,
  $_scmjCondi_3: range(setting.$_scmjCondi_3),
  $_scmjType: Number(setting.$_scmjType),
  $_scmjJiaCheng: Number(setting.$_scmjJiaCheng),
};
/** Returns the factor for rewards at a time in server seconds. `kind` is `Doubled.FIGHT` or `Doubled.DAY`. */
function rewardFactorAt(server: GameServer, role: Role, kind: 1 | 2, seconds: number): number {
  const openDay = server.dayOf(seconds) - server.dayOf(role.openTime) + 1;
  return rewardFactor(doubleDream, isDoubleDream(doubleDream, openDay, 1000 * seconds), kind);
}
/** Multiplies all counts in a reward text. */
const multiplyRewards = (gains: string, factor: number) =>
  gains.replace(/\d+(?=\||$)/g, (count) => `${Math.floor(Number(count) * factor)}`);
const itemsOf = (gains: string) =>
  gainsOf(gains).flatMap(({ good, count }) =>
    good ? [{ f_base_id: good.id, $_quantity: count, f_infoDict: [] }] : [],
  );

function unlockPass(server: GameServer, role: Role): void {
  if (role.dream.isPaid) return;
  role.dream.isPaid = true;
  rewardAndShow(server, role, offer.rows[0].$_reward);
  server.push(SxmjMengJLUnlockCMD, { $_isUnlocked: true }, role);
}

export const dreamServer: Feature = (server) => {
  const { answer, push, rolePart, firstDay, eachDay, onEnter, onGrowTo } = server;
  rolePart('dream', () => ({
    day: 0,
    fights: [],
    isClaimed: false,
    season: 0,
    exp: 0,
    isPaid: false,
    marks: {},
  }));
  const info = ({ dream }: Role) => ({ $_curTime: dream.fights.length, $_isClaimed: dream.isClaimed ? 1 : 0 });
  const sendFights = (role: Role) => {
    const $_list = role.dream.fights.map(
      ({ hurt, seconds }) => new SxmjTzjlInfo({ $_hurt: hurt, $_timeInterval: seconds }),
    );
    push(SxmjRecordCMD, { $_list }, role);
  };
  const sendState = (role: Role) => {
    const { isPaid, exp, marks } = role.dream;
    const $_gotDic = new Map(Object.entries(marks).map(([level, mark]) => [Number(level), mark]));
    push(SxmjZLInitCMD, { $_pass: new SxmjMengJLInfo({ $_bUnlock: isPaid, $_exp: exp, $_gotDic }) }, role);
    sendFights(role);
    push(SxmjRewardGiftCMD, info(role), role);
  };
  const seasonNow = () => {
    const now = new Date(1000 * server.seconds);
    return 12 * now.getFullYear() + now.getMonth();
  };
  const startNewDay = (role: Role) => {
    const { dream } = role;
    const season = seasonNow();
    Object.assign(dream, { day: server.dayOf(), fights: [], isClaimed: false });
    if (season !== dream.season) Object.assign(dream, { season, exp: 0, isPaid: false, marks: {} });
  };
  firstDay((role) => {
    if (!role.dream.day) startNewDay(role);
  });
  const isOpen = ({ values }: Role) => values.f_level >= opensAt(UNLOCK_RULE);
  /** Returns the boss of a day. Days are counted from 1970, as in `server.dayOf()`. */
  const bossOn = (role: Role, day: number) =>
    dreamOf(rows.rows, server.openDayOf(role) - (server.dayOf() - day) - FIRST_DAY + 1);

  /**
   * Returns the daily reward at a time in server seconds. Returns undefined if it has been claimed, if the player has
   * fights left, or if his best result is too low.
   */
  const dayReward = (role: Role, seconds: number): { gains: string; exp: number } | undefined => {
    const { dream } = role;
    const boss = bossOn(role, dream.day);
    const [lowest] = boss ? tiersOf(fightTiers.rows, boss.$_id) : [];
    if (!boss || !lowest || dream.isClaimed || dream.fights.length < FIGHTS) return undefined;
    const best = Math.max(...dream.fights.map(({ hurt, seconds }) => hurt || seconds));
    if (best < limitsOf(lowest, boss.$_type)[0]) return undefined;
    const tiers = tiersOf(dayTiers.rows, boss.$_id);
    const tier = tiers[dayTier(tiers, boss.$_type, best)];
    const factor = rewardFactorAt(server, role, Doubled.DAY, seconds);
    return { gains: multiplyRewards(tier.$_gift, factor), exp: Math.floor(tier.$_mengJLNum * factor) };
  };

  mailUnclaimed(server, '当日的深渊梦境', (role) => {
    const { dream } = role;
    const unclaimed = dayReward(role, server.secondsAt(dream.day + 1) - 1);
    if (!unclaimed) return [];
    // Add the exp immediately, because the pass can end in the same night. Only the items are sent by mail.
    dream.exp += unclaimed.exp;
    dream.isClaimed = true;
    return [{ claimed: [], rewards: [{ id: 1, gains: unclaimed.gains, isReached: true }] }];
  });
  mailUnclaimed(server, '梦境令', ({ dream }) => {
    if (dream.season === seasonNow()) return [];
    const passLevels = levels.rows.map(({ $_id: level, $_num, $_gift1: free, $_gift2: paid }) => {
      return { level, free, paid, isReached: dream.exp >= $_num };
    });
    return [passClaims(passLevels, dream.marks, dream.isPaid)];
  });
  eachDay((role) => {
    startNewDay(role);
    sendState(role);
  });
  onEnter(sendState);

  answer(SxmjSendHurtCMD, (role, { $_hurt, $_time }) => {
    const { dream } = role;
    const boss = bossOn(role, dream.day);
    if (!endsFight(role, SceneType.$_SXMJ)) {
      push(SxmjFightGiftCMD, { $_items: [] }, role);
      return info(role);
    }
    if (!boss || !isOpen(role) || dream.fights.length >= FIGHTS) return info(role);
    const isByDamage = boss.$_type === DreamType.DAMAGE;
    const result = { hurt: isByDamage ? $_hurt : 0, seconds: isByDamage ? 0 : Math.min($_time, FIGHT_SECONDS) };
    dream.fights.push(result);
    const tier = fightTier(tiersOf(fightTiers.rows, boss.$_id), boss.$_type, result.hurt || result.seconds);
    const gains = multiplyRewards(tier?.$_gift ?? '', rewardFactorAt(server, role, Doubled.FIGHT, server.seconds));
    reward(server, role, gains);
    sendFights(role);
    push(SxmjFightGiftCMD, { $_items: itemsOf(gains) }, role);
    return info(role);
  });

  answer(SxmjRewardGiftCMD, (role) => {
    const { dream } = role;
    const dailyReward = dayReward(role, server.seconds);
    if (!dailyReward) {
      refuse(server, role, dream.isClaimed ? Refusal.CLAIMED : Refusal.NOT_DONE);
      return info(role);
    }
    const { gains, exp } = dailyReward;
    dream.isClaimed = true;
    dream.exp += exp;
    reward(server, role, gains);
    push(SxmjMengJLExpUpdateCMD, { $_exp: dream.exp }, role);
    push(ItemGainsGxhdCMD, { $_items: itemsOf(`item,${PASS_EXP.id},${exp}|${gains}`) }, role);
    return info(role);
  });

  answer(SxmjGetGiftMJLCMD, (role, { $_level }) => {
    const { dream } = role;
    const state = dream.marks[$_level] ?? 0;
    const level = levels.rows.find(({ $_id }) => $_id === $_level);
    const isClaimed = state === Claimed.ALL || (state === Claimed.FREE && !dream.isPaid);
    if (!level || dream.exp < level.$_num || isClaimed) {
      refuse(server, role, isClaimed ? Refusal.CLAIMED : Refusal.NOT_DONE);
      return { $_level, $_state: state };
    }
    const rewards = [state ? '' : level.$_gift1, dream.isPaid ? level.$_gift2 : ''];
    dream.marks[$_level] = dream.isPaid ? Claimed.ALL : Claimed.FREE;
    rewardAndShow(server, role, rewards.filter(Boolean).join('|'));
    return { $_level, $_state: dream.marks[$_level] };
  });

  /**
   * A test role has claimed the rewards of the pass, except those of the last two levels that it has reached. If its
   * role level is at least that of an average player after 30 days, it has also bought the paid part.
   */
  onGrowTo((role, level) => {
    startNewDay(role);
    if (level < opensAt(UNLOCK_RULE)) return;
    const days = server.openDayOf(role);
    const exp = 70 * Math.min(days, new Date(1000 * server.seconds).getDate());
    const reached = levels.rows.filter(({ $_num }) => $_num <= exp).map(({ $_id }) => $_id);
    const isPaid = level >= averageProgress(30).level;
    const marks = Object.fromEntries(reached.slice(0, -2).map((id) => [id, isPaid ? Claimed.ALL : Claimed.FREE]));
    Object.assign(role.dream, { exp, isPaid, marks });
  });
};

registerOffers(
  PayKind.DREAM_PASS,
  offer.rows.map(({ id, $_priceRMB: $_money }) => ({ id, $_money })),
  unlockPass,
  { refuses: (_, role) => role.dream.isPaid },
);
