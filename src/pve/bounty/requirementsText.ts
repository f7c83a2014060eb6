import { GameManager } from '../../core/GameManager';
import { word } from '../../framework/LangManager_T';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { HeroConst } from '../../hero/cards/HeroConst';
import type { RewardTaskCVO } from './tables';
import type { Need } from './team';

const nameOf = (card: number) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.$_name ?? '';

function textOf({ kind, value, count }: Need): string {
  if (kind === 'camp') return word('bountyCampHeroes', HeroConst.f_campName(value), count);
  if (kind === 'star') return word('bountyStarHeroes', value, count);
  return word('bountyNamedHero', nameOf(value));
}

/** Returns the duration and the requirements of a task as text. */
export const requirementsText = ({ $_condition, $_time }: RewardTaskCVO): string =>
  [DateUtil_T.f_formatStr($_time, DateUtil_T.$_DD_HH_MM_SS), ...$_condition.map(textOf)].join('\n');
