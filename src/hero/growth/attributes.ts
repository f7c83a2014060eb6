import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../attributes/AttrVO';
import { HeroConst } from '../cards/HeroConst';

/**
 * Returns the present attributes of a hero. At positions 1 to 4, they include the attributes that the role gives to its
 * heroes; at position 5, they do not. The caller owns the object.
 */
export function attributesOf(hero: ItemsModelInfo): AttrVO {
  const own = hero.f_heroBaseAttr?.f_clone() ?? hero.f_getHeroAttr(hero.f_level, hero.f_phase, hero.f_tupo);
  if (hero.pos > 0 && hero.pos < HeroConst.$_BATTLE_CNT) own.f_addAttrVO(models.f_getLogin().$_attrVO);
  return own;
}
/** Returns a copy in which the rate of `part` has changed from `from` to `to`, per 10,000. */
export function withChangedRate(now: AttrVO, part: AttrVO | null, from: number, to: number): AttrVO {
  const changed = now.f_clone();
  changed.f_subAttrVO(part, from);
  changed.f_addAttrVO(part, to);
  return changed;
}
