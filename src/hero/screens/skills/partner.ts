import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { heroStore } from '../../lineup/heroStore';

export interface Partner {
  item: ItemEntry;
  /** Coloured by quality, except for heroes that the player does not have. */
  name: string;
  /**
   * `here`: the partner fights beside the hero. `held`: the player owns the partner. `missing`: he does not own it yet.
   * `example`: the hero belongs to another player, and the shown team contains no partner.
   */
  state: 'here' | 'held' | 'missing' | 'example';
}

/**
 * Returns the partner that activates a combination skill. If none is in the team, returns the player's best matching
 * hero, or else the first matching hero that can be obtained.
 */
export function partnerOf(card: CardConfigCVO, hero?: ItemsModelInfo | null): Partner | undefined {
  const isOwn = hero?.$_isSelfOwn ?? true;
  const team = isOwn ? models.f_hero : models.f_heroOther;
  // Heroes of other players are also shown without their team.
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
