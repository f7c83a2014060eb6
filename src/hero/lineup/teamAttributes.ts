import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** Pairs of attribute id and value. */
export type Attributes = readonly (readonly [id: number, value: number])[];

/** Which other heroes a passive skill strengthens: all, or those of the same camp. */
const Range = { ALL: 1, CAMP: 2 } as const;

/**
 * Returns copies of the heroes with the attributes that they would have in battle as this line-up. The attributes
 * include bonuses from positions (`byPosition`), bonds and passive skills.
 *
 * @param extraCard Card whose camp counts towards the bonds as well, 0 for none.
 */
export function teamWithAttributes(
  team: readonly ItemsModelInfo[],
  byPosition: Readonly<Record<number, Attributes>>,
  extraCard = 0,
): ItemsModelInfo[] {
  const { cvo } = GameManager;
  const heroesByCamp: Record<number, number> = {};
  const count = (camp = 0) => {
    heroesByCamp[camp] = (heroesByCamp[camp] ?? 0) + 1;
  };
  const copies = team.map((hero) => {
    const copy = hero.f_cloneHeroBase();
    // Do not use the attributes that the server has sent for the hero. They already include the hero's current position
    // and bonds.
    const attributes = hero.f_getHeroAttr(hero.f_level, hero.f_phase, hero.f_tupo);
    attributes.f_addList(byPosition[hero.pos] ?? []);
    models.f_getHeroSanta().addAttributes(attributes, hero);
    copy.f_updateHeroBaseAttr(attributes);
    count(hero.f_heroCVO?.$_camp);
    return copy;
  });
  if (extraCard) count(cvo.f_getCardConfigDicCVO().f_getCVO(extraCard)?.$_camp);

  const bonds = cvo.f_getJiban().activeBonds(heroesByCamp);
  for (const hero of copies) {
    for (const bond of bonds) hero.f_heroBaseAttr?.f_addAttrVO(bond.$_attr);
    const camp = hero.f_heroCVO?.$_camp;
    for (const id of hero.f_heroCVO?.$_passiveSkill.slice(0, hero.f_phase) ?? []) {
      const skill = id ? cvo.f_getPassiveSkill().f_getCvo(id) : undefined;
      if (!skill?.$_attrVO) continue;
      for (const other of copies) {
        const isInRange =
          skill.$_attrRange === Range.ALL || (skill.$_attrRange === Range.CAMP && other.f_heroCVO?.$_camp === camp);
        if (other !== hero && isInRange) other.f_heroBaseAttr?.f_addAttrVO(skill.$_attrVO);
      }
    }
  }
  return copies;
}
