import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** Pairs of attribute id and value. */
export type Attributes = readonly (readonly [id: number, value: number])[];

/** Which heroes a passive skill strengthens besides its owner. */
const Range = { ALL: 1, CAMP: 2 } as const;

/**
 * Returns copies of the heroes with their attributes in battle. Their base attributes include those of their positions,
 * of the team's bonds, and of the passive skills of the other heroes.
 */
export function teamWithAttributes(
  team: readonly ItemsModelInfo[],
  byPosition: Readonly<Record<number, Attributes>>,
  extraCard = 0,
): ItemsModelInfo[] {
  const { cvo } = GameManager;
  const counts: Record<number, number> = {};
  const count = (camp = 0) => {
    counts[camp] = (counts[camp] ?? 0) + 1;
  };
  const copies = team.map((hero) => {
    const copy = hero.f_cloneHeroBase();
    // The attributes that the server sends for fighting heroes already include the current position and bonds, so
    // compute them from the hero alone.
    const own = hero.f_getHeroAttr(hero.f_level, hero.f_phase, hero.f_tupo);
    own.f_addList(byPosition[hero.pos] ?? []);
    models.f_getHeroSanta().addTo(own, hero);
    copy.f_updateHeroBaseAttr(own);
    count(hero.f_heroCVO?.$_camp);
    return copy;
  });
  if (extraCard) count(cvo.f_getCardConfigDicCVO().f_getCVO(extraCard)?.$_camp);

  const bonds = cvo.f_getJiban().met(counts);
  for (const hero of copies) {
    for (const bond of bonds) hero.f_heroBaseAttr?.f_addAttrVO(bond.$_attr);
    const camp = hero.f_heroCVO?.$_camp;
    for (const id of hero.f_heroCVO?.$_passiveSkill.slice(0, hero.f_phase) ?? []) {
      const skill = id ? cvo.f_getPassiveSkill().f_getCvo(id) : undefined;
      if (!skill?.$_attrVO) continue;
      for (const other of copies) {
        const gains =
          skill.$_attrRange === Range.ALL || (skill.$_attrRange === Range.CAMP && other.f_heroCVO?.$_camp === camp);
        if (other !== hero && gains) other.f_heroBaseAttr?.f_addAttrVO(skill.$_attrVO);
      }
    }
  }
  return copies;
}
