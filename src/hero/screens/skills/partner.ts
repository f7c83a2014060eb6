import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { heroStore } from '../../lineup/heroStore';

export interface Partner {
  item: ItemEntry;
  /** In the colour of its quality, but for one whom the player lacks. */
  name: string;
  /** He fights beside the hero; he could; the player has nobody who could; he is an example for somebody else's hero. */
  state: 'here' | 'held' | 'missing' | 'example';
}

/** Who joins a combination skill, or could: the best that the player has, else the first of those that he can win. */
export function partnerOf(card: CardConfigCVO, hero?: ItemsModelInfo | null): Partner | undefined {
  const isOwn = hero?.$_isSelfOwn ?? true;
  const team = isOwn ? models.f_hero : models.f_heroOther;
  // Others' heroes are also seen without their team.
  const here = hero && team.f_getItemByPos(hero.pos) === hero ? team.f_getCombineSkillHero(hero) : null;
  if (here) return { item: here, name: here.f_colorName, state: 'here' };
  const held =
    isOwn &&
    heroStore()
      .f_getAllList([], 1)
      .find(({ f_heroCVO: one }) => one && card.accepts(one));
  if (held) return { item: held, name: held.f_colorName, state: 'held' };
  const table = GameManager.cvo.f_getCardConfigDicCVO();
  const cards = table.f_getHeroIDs().flatMap((id) => table.f_getCVO(id) ?? []);
  const other = cards.find((one) => !one.f_isMainRole && card.accepts(one));
  if (!other) return undefined;
  if (!isOwn) return { item: other.f_itemBase, name: other.f_colorName, state: 'example' };
  return { item: other.f_itemBase, name: HtmlUtil_T.f_escape(other.$_name), state: 'missing' };
}
