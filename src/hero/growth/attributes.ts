import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../attributes/AttrVO';
import { HeroConst } from '../cards/HeroConst';

/** What a hero has now, with what the role gives to those who fight; the caller owns it. */
export function attributesOf(hero: ItemsModelInfo): AttrVO {
  const own = hero.f_heroBaseAttr?.f_clone() ?? hero.f_getHeroAttr(hero.f_level, hero.f_phase, hero.f_tupo);
  if (hero.pos > 0 && hero.pos < HeroConst.$_BATTLE_CNT) own.f_addAttrVO(models.f_getLogin().$_attrVO);
  return own;
}
/** The same with a part that counts otherwise: from one rate to another, per 10000. */
export function regrown(now: AttrVO, part: AttrVO | null, from: number, to: number): AttrVO {
  const then = now.f_clone();
  then.f_subAttrVO(part, from);
  then.f_addAttrVO(part, to);
  return then;
}
