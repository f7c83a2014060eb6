import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { heroStore } from '../../lineup/heroStore';

export interface Partner {
  item: ItemEntry;
  /** In the colour of its quality. */
  name: string;
  /** `here` fights beside the hero, `held` could, and nobody of the player's can be `missing`. */
  state: 'here' | 'held' | 'missing';
}

/** Who joins a combination skill, or could: the best that the player has, else the first of those that he can win. */
export function partnerOf(card: CardConfigCVO, hero?: ItemsModelInfo | null): Partner | undefined {
  const here = hero?.$_isSelfOwn ? models.f_hero.f_getCombineSkillHero(hero) : null;
  const held =
    here ??
    heroStore()
      .f_getAllList([], 1)
      .find(({ f_heroCVO: one }) => one && card.accepts(one));
  if (held) return { item: held, name: held.f_colorName, state: here ? 'here' : 'held' };
  const table = GameManager.cvo.f_getCardConfigDicCVO();
  const cards = table.f_getHeroIDs().flatMap((id) => table.f_getCVO(id) ?? []);
  const other = cards.find((one) => !one.f_isMainRole && card.accepts(one));
  return other && { item: other.f_itemBase, name: HtmlUtil_T.f_escape(other.$_name), state: 'missing' };
}
