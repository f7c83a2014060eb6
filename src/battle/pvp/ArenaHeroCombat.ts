import { GameManager } from '../../core/GameManager';
import { CMDUtil } from '../../core/net/CMDUtil';
import { type Codec, flag, i8, i16, i32, list, pair, row } from '../../framework/layout';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { HeroConst } from '../../hero/cards/HeroConst';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BattleCardItem } from '../units/BattleCardItem';

const layout = {
  /** Object id of the hero (`ItemsModelInfo.id`). */
  $_heroId: i32,
  /** Card id of the hero, or id of the spirit. */
  $_heroBase: i32,
  $_isMonster: flag,
  $_pos: i8,
  $_lev: i16,
  /** Number of star-ups. */
  $_tupo: i8,
  $_phase: i16,
  /** Id of the costume. */
  $_dressBase: i32,
  $_attrs: list(pair(i16, i32)),
  /** Ids of the passive skills. */
  $_psSkills: list(i32),
  /** Ids of the buffs that the hero has when the fight begins. */
  $_buffList: list(i32),
};
type Field = keyof typeof layout;

/** A hero in a player's line-up, or the spirit that fights beside the heroes. */
export class ArenaHeroCombat extends row(layout) {
  /** Name of the owner. */
  $_roleName = '';

  /** True for a spirit. */
  get f_isJingling(): boolean {
    return this.$_pos === HeroConst.$_BATTLE_JINGLING_POS;
  }
  get f_heroCVO(): CardConfigCVO | undefined {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_heroBase);
  }
  get f_fight(): number {
    return this.$_attrs.length ? CMDUtil.f_attrVO(this.$_attrs).f_fight : 0;
  }

  /** Converts the hero for use in a battle. */
  f_cardItem(isAttacking: boolean): BattleCardItem {
    const item = new BattleCardItem();
    item.f_setValue(this.$_heroBase, CMDUtil.f_attrVO(this.$_attrs));
    item.$_psSkillList = [...this.$_psSkills];
    item.$_dressBase = this.$_dressBase;
    item.$_star = this.f_getItemsModelInfo().f_getStar();
    if (this.f_isJingling) {
      item.f_setIsJingling(this.$_heroBase, isAttacking, this.$_lev, this.$_phase, this.$_tupo);
    }
    item.$_buffs.push(...this.$_buffList);
    return item;
  }
  /** Converts the hero for icons and the hero screen. */
  f_getItemsModelInfo(): ItemsModelInfo {
    const { $_GROUP_JINGLING } = ItemsConst;
    const item = this.f_isJingling
      ? GameManager.cvo.f_getItem().f_getItemBase($_GROUP_JINGLING, 0, this.$_heroBase)
      : (this.f_heroCVO?.f_itemBase ?? 0);
    return Object.assign(ItemsModelInfo.from({ id: this.$_heroId, f_base_id: item, pos: this.$_pos, $_quantity: 1 }), {
      $_isSelfOwn: false,
      $_playerName: this.$_roleName,
      $_isMonster: this.$_isMonster,
      $_monBaseId: this.f_isJingling ? 0 : this.$_heroBase,
      f_level: this.$_lev,
      f_tupo: this.$_tupo,
      f_phase: this.$_phase,
      f_dressBase: this.$_dressBase,
      f_heroAttr: CMDUtil.f_attrVO(this.$_attrs),
    });
  }
}

/**
 * Returns a codec for line-ups that omits the fields listed in `without`. After reading, these fields are 0, false or
 * empty.
 *
 *   $_heroCombats: lineUp('$_phase', '$_buffList'),
 */
export function lineUp(...without: Field[]): Codec<ArenaHeroCombat[]> {
  const fields = (Object.keys(layout) as Field[]).filter((name) => !without.includes(name));
  return list({
    read(b) {
      const hero = new ArenaHeroCombat();
      for (const name of fields) Object.assign(hero, { [name]: layout[name].read(b) });
      return hero;
    },
    write(b, hero) {
      for (const name of fields) (layout[name] as Codec<unknown>).write(b, hero[name]);
    },
    zero: () => new ArenaHeroCombat(),
  });
}

/** Sets the owner's name on the heroes, because messages contain it only once per line-up. */
export function setOwnerName(heroes: readonly ArenaHeroCombat[], name: string): void {
  for (const hero of heroes) hero.$_roleName = name;
}
