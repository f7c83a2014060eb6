import { FULL_RATE } from '../../core/config/rates';
import { models } from '../../core/registry/models';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { BattleCardItem } from '../units/BattleCardItem';

/** Kinds of extra values of a boss fight. Fights between players have those of `CombatExtra`. */
export const VivoExtra = {
  /** Score of the fight. */
  $_BONUS: 0,
  /** Amount of the event's currency that a fight against the boss of a holiday brings. */
  $_NEWYEAR_BONUS: 1,
  /** Bonus to the attributes of the player's side, per 10,000. */
  $_STRONGER: 2,
} as const;

const ATTRIBUTES_WITH_BONUS = [AttrType.$_attack, AttrType.$_mag_Def, AttrType.$_phy_Def, AttrType.$_hp_Max];

/** A fight against a boss whose HP the server keeps. The server has already decided its outcome. */
export class VivoCombatInfo {
  /**
   * Number of the mode, see `bosses.register`: 0 world boss, 1 guild boss, 2 holiday boss, 3 guild dungeon, 4 guild
   * war.
   */
  $_type = 0;
  $_isWin = false;
  /** Id of the boss's card. */
  $_bossBase = 0;
  /** HP of the boss before the fight. */
  hp = 0;
  /** HP of the boss after the fight. */
  $_leftHp = 0;
  /** Attributes of the boss. */
  $_attrs: readonly (readonly [id: number, value: number])[] | AttrVO = [];
  $_gains: [item: number, count: number][] = [];
  /** Extra values; `kind` is one of `VivoExtra`. */
  $_exattrInfos: readonly (readonly [kind: number, value: number])[] = [];
  /** Time limit in milliseconds. */
  $_battleTime = 0;
  $_sceneId = 0;

  f_getExattrInfo(kind: number, missing = 0): number {
    return this.$_exattrInfos.find(([k]) => k === kind)?.[1] ?? missing;
  }

  /** The player's line-up with the bonus for this fight. Null if there is no bonus. */
  get f_selfs(): BattleCardItem[] | null {
    const bonus = this.f_getExattrInfo(VivoExtra.$_STRONGER);
    if (bonus <= 0) return null;
    return models
      .f_getItems()
      .f_getHeroStore()
      .f_getBattleList()
      .flatMap((hero) => {
        if (!hero?.f_heroCVO) return [];
        const attrs = new AttrVO();
        attrs.f_addAttrVO(hero.f_getAttrVO());
        for (const id of ATTRIBUTES_WITH_BONUS) {
          const value = attrs.f_getAttrValue(id);
          if (value > 0) attrs.put(id, Math.floor((value * (FULL_RATE + bonus)) / FULL_RATE));
        }
        const item = new BattleCardItem();
        item.$_serverId = hero.id;
        item.$_isSelf = true;
        item.f_setValue(hero.f_heroCVO.id, attrs, [], attrs.f_getAttrValue(AttrType.$_hp_Max) || 1);
        return [item];
      });
  }

  get f_enemys(): BattleCardItem[] {
    let attrs = this.$_attrs;
    if (!(attrs instanceof AttrVO)) {
      const pairs = attrs;
      attrs = new AttrVO();
      for (const [id, value] of pairs) attrs.put(id, value);
    }
    const boss = new BattleCardItem();
    boss.f_setValue(this.$_bossBase, attrs, [], this.hp, undefined, this.$_leftHp);
    return [boss];
  }
}
