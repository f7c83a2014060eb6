import { GameManager } from '../../../core/GameManager';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { CardLabel } from '../../cards/tables';

/** Actions of the button on the level tab. */
export const UpType = {
  LEVEL: 0,
  PHASE: 1,
  /** There is no button, because the hero has reached the highest level and phase. */
  NONE: 2,
  /** Opens the star tab, because the hero needs another star first. */
  STAR: 3,
  /** Opens the goals, because the main role needs more goal stars (`tasks/goals`) first. */
  GOAL: 4,
} as const;
export type UpType = (typeof UpType)[keyof typeof UpType];

const MAX_LEVELS_PER_REQUEST = 5;

export const maxPhaseOf = (hero: ItemsModelInfo, card: CardConfigCVO): number =>
  GameManager.cvo.f_getCardLev().f_getMaxPhase(card, hero.f_phase);
/** Returns the highest level that the hero can reach in the current phase. */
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

/** Returns how many levels the hero can gain with one request. From a certain level on, it is only one. */
export function levelsPerRequest({ f_level }: ItemsModelInfo): number {
  const oneByOneFrom = GameManager.cvo.f_getCardLabel().f_getCVO(CardLabel.ONE_BY_ONE)?.f_getNumber();
  return oneByOneFrom !== undefined && f_level >= oneByOneFrom ? 1 : MAX_LEVELS_PER_REQUEST;
}

/** The levels that a tap on the button adds, and their price. */
export interface LevelStep {
  /** Number of levels. It is 1 if the player cannot pay for any, so that the button shows the price of the next one. */
  count: number;
  exp: number;
  coin: number;
  canPay: boolean;
}
/** Returns as many levels as the player can pay for, up to the maximum for one request. */
export function levelStep(hero: ItemsModelInfo, card: CardConfigCVO, held: { exp: number; coin: number }): LevelStep {
  const table = GameManager.cvo.f_getCardLev();
  const first = table.f_getCVO(hero.f_level, card.$_levType);
  const step = { count: 0, exp: 0, coin: 0 };
  for (let level = hero.f_level; level < hero.f_level + levelsPerRequest(hero); level++) {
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
