import { GameManager } from '../../../core/GameManager';
import { word } from '../../../framework/LangManager_T';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { Change } from '../HeroStarSuccItem';

const MOST = 4;
/** The attributes that a phase raises, as far as they are shown. */
export const phaseAttributes = (card: CardConfigCVO): readonly number[] =>
  card.$_phaseAttr?.f_keys.slice(0, MOST) ?? [];

export const phaseRowOf = (phase: number, card: CardConfigCVO) =>
  GameManager.cvo.f_getCardPhase().f_getCVO(phase, card.$_levType);

/** The level caps of two phases. */
export function capChange(card: CardConfigCVO, from: number, to: number): Change {
  const cap = (phase: number) => phaseRowOf(phase, card)?.$_needLev || card.$_levMax;
  return { icon: 'juese_pj_png', name: word('heroIV214'), before: cap(from), after: cap(to) };
}

const talentOf = (card: CardConfigCVO, phase: number) =>
  GameManager.cvo.f_getPassiveSkill().f_getCvo(card.$_passiveSkill[phase - 1] || 0);
/** What a phase teaches, in words; empty for nothing. */
export function talentText(card: CardConfigCVO, phase: number): string {
  const talent = talentOf(card, phase);
  return talent ? talent.$_name + word('commonIV47') + talent.f_getDesc(card) : '';
}
export const talentAttributes = (card: CardConfigCVO, phase: number) => talentOf(card, phase)?.$_attrVO;
