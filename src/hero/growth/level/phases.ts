import { GameManager } from '../../../core/GameManager';
import { word } from '../../../framework/LangManager_T';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { Change } from '../HeroStarSuccItem';

const MAX_ATTRIBUTES = 4;
/** Attributes that a phase raises, up to the number that the views show. */
export const phaseAttributes = (card: CardConfigCVO): readonly number[] =>
  card.$_phaseAttr?.f_keys.slice(0, MAX_ATTRIBUTES) ?? [];

export const phaseRowOf = (phase: number, card: CardConfigCVO) =>
  GameManager.cvo.f_getCardPhase().f_getCVO(phase, card.$_levType);

/** Returns the change of the highest level between two phases. */
export function capChange(card: CardConfigCVO, from: number, to: number): Change {
  const cap = (phase: number) => phaseRowOf(phase, card)?.$_needLev || card.$_levMax;
  return { icon: 'juese_pj_png', name: word('heroIV214'), before: cap(from), after: cap(to) };
}

const talentOf = (card: CardConfigCVO, phase: number) =>
  GameManager.cvo.f_getPassiveSkill().f_getCvo(card.$_passiveSkill[phase - 1] || 0);
/** Returns the description of a phase's talent, empty if there is none. */
export function talentText(card: CardConfigCVO, phase: number): string {
  const talent = talentOf(card, phase);
  return talent ? talent.$_name + word('commonIV47') + talent.f_getDesc(card) : '';
}
export const talentAttributes = (card: CardConfigCVO, phase: number) => talentOf(card, phase)?.$_attrVO;
