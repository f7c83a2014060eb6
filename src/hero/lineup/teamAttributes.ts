import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

/** Pairs of an attribute and its value. */
export type Attributes = readonly (readonly [id: number, value: number])[];

/** Whom a passive skill strengthens beside its hero. */
const Range = { ALL: 1, CAMP: 2 } as const;

/**
 * The heroes of a team as they fight: copies whose base attributes have those of their positions, the bonds that their
 * camps make, and what the passive skills of the others add.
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
    // What the server tells of those who fight has their present position and bonds in it already.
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
