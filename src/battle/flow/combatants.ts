import { models } from '../../core/registry/models';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BattleCardItem } from '../units/BattleCardItem';

export interface EnemyOptions {
  /** Remaining HP from an earlier fight; by default full. */
  hp?: number;
  anger?: number;
  /** Replaces the attributes of the card. */
  attrs?: AttrVO | null;
  /** Buffs from the start, which its summoned units get as well. */
  buffs?: readonly number[];
  /** Additional HP and attack as a ratio: 0.15 for 15 %. */
  add?: number;
}

/** Makes an enemy from a card. */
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

/** Makes combatants from the player's heroes. */
export function combatantsOf(heroes: readonly ItemsModelInfo[]): BattleCardItem[] {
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

/**
 * Returns a text that changes whenever the player's line-up looks different on the battle ground: other heroes,
 * positions or costumes, hidden costume effects, or a spirit that was added or removed.
 */
export function lineUpLook(): string {
  const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
  const figures = heroes.map((hero) => {
    const card = hero?.f_heroCVO;
    return card && [hero.id, card.id, card.f_getCardModel(hero.f_dressBase)?.id];
  });
  const spirits = models.f_getJingLing();
  const hasSpirit = spirits.$_onBattlePos > 0 && !!spirits.f_getJingLingInfoByPos(spirits.$_onBattlePos)?.cvo;
  return JSON.stringify([figures, hasSpirit]);
}
/** Returns the heroes in the battle positions, the spirit and the pet. */
export function lineUp(): BattleCardItem[] {
  const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
  const spirit = models.f_getJingLing().f_getBattleItem();
  const pet = models.f_getPetDress().f_nowDressModelId;
  return [
    ...combatantsOf(heroes.filter((hero) => !!hero)),
    ...(spirit ? [spirit] : []),
    ...(pet ? [createEnemy(pet)] : []),
  ];
}
