import { GameManager } from '../../../core/GameManager';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { CardLabel } from '../../cards/tables';

/** Purpose of the button on the level tab. */
export const UpType = {
  LEVEL: 0,
  PHASE: 1,
  /** The hero has reached the highest level and phase. */
  NONE: 2,
  /** The hero needs another star. */
  STAR: 3,
  /** The main role has to complete more goals. */
  GOAL: 4,
} as const;
export type UpType = (typeof UpType)[keyof typeof UpType];

/** Maximum number of levels per request. */
const BATCH = 5;

export const maxPhaseOf = (hero: ItemsModelInfo, card: CardConfigCVO): number =>
  GameManager.cvo.f_getCardLev().f_getMaxPhase(card, hero.f_phase);
/** Returns the highest level in the current phase. */
export const levelCapOf = ({ f_level, f_phase }: ItemsModelInfo, { $_levMax, $_levType }: CardConfigCVO): number =>
  f_level >= $_levMax ? $_levMax : (GameManager.cvo.f_getCardLev().f_getMaxLev($_levType, f_phase) ?? $_levMax);

export function upTypeOf(hero: ItemsModelInfo, card: CardConfigCVO): UpType {
  const { f_level: level, f_phase: phase } = hero;
  const isLast = level >= card.$_levMax;
  if (isLast && !card.f_isMainRole && phase >= maxPhaseOf(hero, card)) return UpType.NONE;
  if (isLast || level >= levelCapOf(hero, card)) return phaseTypeOf(hero, card);
  const next = GameManager.cvo.f_getCardLev().f_getCVO(level + 1, card.$_levType);
  return next && hero.f_getStar() < next.$_star ? UpType.STAR : UpType.LEVEL;
}
function phaseTypeOf(hero: ItemsModelInfo, card: CardConfigCVO): UpType {
  const { cvo } = GameManager;
  const next = cvo.f_getCardPhase().f_getCVO(hero.f_phase + 1, card.$_levType);
  const needsGoals = card.f_isMainRole && hero.f_phase < cvo.f_getAimTaskStar().f_maxPhase;
  if (needsGoals && hero.f_phase >= maxPhaseOf(hero, card)) return UpType.GOAL;
  if (next && next.$_star > hero.f_getStar()) return UpType.STAR;
  return next || needsGoals ? UpType.PHASE : UpType.NONE;
}

/** Returns the maximum number of levels per request. From a certain level on, it is 1. */
export function batchOf({ f_level }: ItemsModelInfo): number {
  const oneByOne = GameManager.cvo.f_getCardLabel().f_getCVO(CardLabel.ONE_BY_ONE)?.f_getNumber();
  return oneByOne !== undefined && f_level >= oneByOne ? 1 : BATCH;
}

export interface LevelStep {
  /** Number of levels. It is 1 if the player cannot pay for any, so that the price can be shown. */
  count: number;
  exp: number;
  coin: number;
  canPay: boolean;
}
/** Returns as many levels as the hero can gain and the player can pay for, up to the limit of a request. */
export function levelStep(hero: ItemsModelInfo, card: CardConfigCVO, held: { exp: number; coin: number }): LevelStep {
  const table = GameManager.cvo.f_getCardLev();
  const first = table.f_getCVO(hero.f_level, card.$_levType);
  const step = { count: 0, exp: 0, coin: 0 };
  for (let level = hero.f_level; level < hero.f_level + batchOf(hero); level++) {
    const [now, next] = [table.f_getCVO(level, card.$_levType), table.f_getCVO(level + 1, card.$_levType)];
    if (next && (hero.f_getStar() < next.$_star || hero.f_phase < next.$_phase)) break;
    if (!now || !next || level >= card.$_levMax) continue;
    if (held.exp < step.exp + now.exp || held.coin < step.coin + now.$_coin) break;
    step.count++;
    step.exp += now.exp;
    step.coin += now.$_coin;
  }
  if (step.count) return { ...step, canPay: step.exp + step.coin > 0 };
  return { count: 1, exp: first?.exp ?? 0, coin: first?.$_coin ?? 0, canPay: false };
}
