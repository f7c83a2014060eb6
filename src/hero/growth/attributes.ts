import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../attributes/AttrVO';
import { HeroConst } from '../cards/HeroConst';

/**
 * Returns a copy of the hero's present attributes, which the caller has to release. For positions 1 to 4, it contains
 * what all fighting heroes share.
 */
export function attributesOf(hero: ItemsModelInfo): AttrVO {
  // The server only updates the base attributes of heroes in the line-up.
  const base = hero.isInBattle ? hero.f_heroBaseAttr : null;
  const attributes = base?.f_clone() ?? hero.f_getHeroAttr(hero.f_level, hero.f_phase, hero.f_tupo);
  const { $_attrVO: sharedByFighters } = models.f_getLogin();
  if (hero.pos > 0 && hero.pos < HeroConst.$_BATTLE_CNT) attributes.f_addAttrVO(sharedByFighters);
  return attributes;
}
/**
 * Returns a new object: `attributes` - `growth` × `oldRate` + `growth` × `newRate`. Both rates are per 10,000. Use it
 * to show the attributes before or after an upgrade.
 */
export function withChangedRate(attributes: AttrVO, growth: AttrVO | null, oldRate: number, newRate: number): AttrVO {
  const changed = attributes.f_clone();
  changed.f_subAttrVO(growth, oldRate);
  changed.f_addAttrVO(growth, newRate);
  return changed;
}
