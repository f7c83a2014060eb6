import { models } from '../../core/registry/models';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BattleCardItem } from '../units/BattleCardItem';

export interface EnemyOptions {
  /** HP that are left from an earlier fight. By default, all. */
  hp?: number;
  anger?: number;
  /** Replaces the attributes of the card. */
  attrs?: AttrVO | null;
  /** Ids of buffs that the enemy and the units that it summons have from the start. */
  buffs?: readonly number[];
  /** Additional HP and attack as a ratio: 0.15 for 15 %. */
  add?: number;
}

/** Creates an enemy or the player's pet from a card, given by its id. */
export function createEnemy(
  card: number,
  { hp, anger, attrs, buffs = [], add = 0 }: EnemyOptions = {},
): BattleCardItem {
  const item = new BattleCardItem();
  item.$_add = add;
  item.f_setValue(card, attrs?.f_clone(), [], hp, anger);
  item.f_addSceneBuffs(buffs);
  return item;
}

/** Creates combatants from the player's heroes. */
export function combatantsOf(heroes: readonly ItemsModelInfo[]): BattleCardItem[] {
  return heroes.map((hero) => {
    const card = hero.f_heroCVO?.id ?? 0;
    const item = new BattleCardItem();
    item.$_serverId = hero.id;
    item.f_setValue(card, hero.f_getAttrVO()?.f_clone());
    item.$_psSkillList = hero.f_getPsSkillList();
    item.$_dressBase = hero.f_dressBase;
    item.$_buffs.push(...models.f_getSpiritEquip().f_getSelfBuffList(hero.id));
    if (hero.f_isJinglingGroup()) item.f_setIsJingling(hero.f_base_id, true, hero.f_level, hero.f_phase, hero.f_tupo);
    item.$_isSelf = true;
    return item;
  });
}

/** Returns the heroes in the battle positions and the spirit. */
export function ownLineUp(): BattleCardItem[] {
  const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
  const spirit = models.f_getJingLing().f_getBattleItem();
  return [...combatantsOf(heroes.filter((hero) => !!hero)), ...(spirit ? [spirit] : [])];
}
