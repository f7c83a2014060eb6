import { GameManager } from '../../../core/GameManager';
import { word } from '../../../framework/LangManager_T';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { Change } from '../HeroStarSuccItem';

/** Maximum number of attributes that the views show. */
const MAX_ATTRIBUTES = 4;
/** Returns the ids of the attributes that a new phase raises. */
export const phaseAttributes = (card: CardConfigCVO): readonly number[] =>
  card.$_phaseAttr?.f_keys.slice(0, MAX_ATTRIBUTES) ?? [];

export const phaseRowOf = (phase: number, card: CardConfigCVO) =>
  GameManager.cvo.f_getCardPhase().f_getCVO(phase, card.$_levType);

/** Returns the level limits of a hero in two phases. */
export function capChange(card: CardConfigCVO, from: number, to: number): Change {
  const cap = (phase: number) => phaseRowOf(phase, card)?.$_needLev || card.$_levMax;
  return { icon: 'juese_pj_png', name: word('heroIV214'), before: cap(from), after: cap(to) };
}

/** Returns the talent of a phase: a passive skill that the hero learns when it reaches the phase. */
const talentOf = (card: CardConfigCVO, phase: number) =>
  GameManager.cvo.f_getPassiveSkill().f_getCvo(card.$_passiveSkill[phase - 1] || 0);
/** Returns the name and description of a phase's talent, or an empty text if the phase has none. */
export function talentText(card: CardConfigCVO, phase: number): string {
  const talent = talentOf(card, phase);
  return talent ? talent.$_name + word('commonIV47') + talent.f_getDesc(card) : '';
}
export const talentAttributes = (card: CardConfigCVO, phase: number) => talentOf(card, phase)?.$_attrVO;
