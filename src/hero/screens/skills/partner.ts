import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { heroStore } from '../../lineup/heroStore';

/** A hero who activates the combination skill of another hero if both are in the line-up. */
export interface Partner {
  item: ItemEntry;
  /** The partner's name as HTML: without colour if `state` is `missing`, otherwise in the colour of his quality. */
  name: string;
  /**
   * `here`: the hero and the partner are both in the line-up. `held`: the player owns a partner, but the hero and the
   * partner are not in the line-up together. `missing`: the player does not own a partner yet. `example`: the hero
   * belongs to another player, whose line-up contains no partner or is unknown.
   */
  state: 'here' | 'held' | 'missing' | 'example';
}

/**
 * Returns the partner who activates the combination skill of a hero. If there is none in the line-up, returns the best
 * suitable hero of the player. If the player owns none, returns the first suitable hero of the game.
 */
export function partnerOf(card: CardConfigCVO, hero?: ItemsModelInfo | null): Partner | undefined {
  const isOwn = hero?.$_isSelfOwn ?? true;
  const lineUp = isOwn ? models.f_hero : models.f_heroOther;
  // `f_heroOther` only contains the line-up that was opened last. The hero may belong to somebody else.
  const here = hero && lineUp.f_getItemByPos(hero.pos) === hero ? lineUp.f_getCombineSkillHero(hero) : null;
  if (here) return { item: here, name: here.f_colorName, state: 'here' };
  const held =
    isOwn &&
    heroStore()
      .f_getAllList([], 1)
      .find(({ f_heroCVO }) => f_heroCVO && card.accepts(f_heroCVO));
  if (held) return { item: held, name: held.f_colorName, state: 'held' };
  const table = GameManager.cvo.f_getCardConfigDicCVO();
  const cards = table.f_getHeroIDs().flatMap((id) => table.f_getCVO(id) ?? []);
  const suitable = cards.find((other) => !other.f_isMainRole && card.accepts(other));
  if (!suitable) return undefined;
  if (!isOwn) return { item: suitable.f_itemBase, name: suitable.f_colorName, state: 'example' };
  return { item: suitable.f_itemBase, name: HtmlUtil_T.f_escape(suitable.$_name), state: 'missing' };
}
