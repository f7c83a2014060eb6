import { models } from '../../core/registry/models';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BattleCardItem } from '../units/BattleCardItem';

export interface FoeLook {
  /** What it has left, when it has fought before; else it is whole. */
  hp?: number;
  anger?: number;
  /** In the place of those of its card. */
  attrs?: AttrVO | null;
  /** That it has from the start, and whoever it summons. */
  buffs?: readonly number[];
  /** How much more HP and attack it has: 0.15 for 15 %. */
  add?: number;
}

/** Somebody to fight against, from his card. */
export function foe(card: number, { hp, anger, attrs, buffs = [], add = 0 }: FoeLook = {}): BattleCardItem {
  const item = new BattleCardItem();
  item.$_add = add;
  item.f_setValue(card, attrs?.f_clone(), [], hp, anger);
  item.f_addSceneBuffs(buffs);
  return item;
}

/** The player's heroes, as they fight. */
export function fighters(heroes: readonly ItemsModelInfo[]): BattleCardItem[] {
  return heroes.map((one) => {
    const card = one.f_heroCVO?.id ?? 0;
    const item = new BattleCardItem();
    item.$_serverId = one.id;
    item.f_setValue(card, one.f_getAttrVO()?.f_clone());
    item.$_psSkillList = one.f_getPsSkillList();
    item.$_dressBase = one.f_dressBase;
    item.$_buffs.push(...models.f_getSpiritEquip().f_getSelfBuffList(one.id));
    if (one.f_isJinglingGroup()) item.f_setIsJingling(one.f_base_id, true, one.f_level, one.f_phase, one.f_tupo);
    item.$_isSelf = true;
    return item;
  });
}

/** Who stands in the battle positions, with the spirit and the pet. */
export function lineUp(): BattleCardItem[] {
  const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
  const spirit = models.f_getJingLing().f_getBattleItem();
  const pet = models.f_getPetDress().f_nowDressModelId;
  return [
    ...fighters(heroes.filter((hero) => !!hero)),
    ...(spirit ? [spirit] : []),
    // What the enemies have in a mode is not his.
    ...(pet ? [foe(pet)] : []),
  ];
}
