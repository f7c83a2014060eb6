/*
 * Collects skill ids from a hero's card and from everything that strengthens him: treasures,
 * stamps, souls, pet dress and star plate. Each source yields a list, empty if it contributes
 * nothing, and `heroSkills` joins them in a fixed order. Spirits take a single skill from their
 * own table.
 */
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { ItemsConst } from './ItemsConst';
import type { ItemsModelInfo } from './ItemsModelInfo';

const SOUL_SOCKETS = 8;

/** Returns the passive skills that a hero or spirit uses in battle, in the order in which they take effect. */
export function passiveSkills(info: ItemsModelInfo): number[] {
  // A hero without a card row gets no skills instead of failing.
  if (info.f_isHeroGroup()) return info.f_heroCVO ? heroSkills(info, info.f_heroCVO) : [];
  if (!info.f_isJinglingGroup()) return [];
  return asList(GameManager.cvo.f_getJingLing().f_getCVO(info.f_base_id)?.f_getPsSkill(info.f_phase));
}

function heroSkills(hero: ItemsModelInfo, card: CardConfigCVO): number[] {
  const pet = models.f_getPetDress().f_nowPetDressCVO;
  const beyondTenStars = models.f_getHeroSanta();
  // The order of the entries is the order of effect, so moving one changes battles. The phase
  // limits the card's own skills: in phase 2 only the first two are candidates.
  return [
    ...(hero.isInBattle ? skillsOfTreasures(hero.pos) : []),
    ...skillsOfStamps(card.$_camp),
    ...card.$_passiveSkill
      .slice(0, hero.f_phase)
      .filter((id) => GameManager.cvo.f_getPassiveSkill().f_getCvo(id)?.f_isBattlePassive),
    ...skillsOfSouls(hero.pos),
    ...asList(pet?.$_location === card.$_location ? pet.$_skill : 0),
    ...asList(hero.f_santaInfo ? beyondTenStars.f_getEqmSkill(hero) : 0),
    ...beyondTenStars.f_getHeroSkill(hero),
    ...models.f_getStarPlate().f_getActiveSkillId(card.$_camp),
  ];
}

function skillsOfTreasures(position: number): number[] {
  // Slots are read in reverse order, and empty ones add nothing.
  const worn = models.f_getItems().f_getEqmStore();
  return ItemsConst.$_EQM_TYPE_LIST_BW
    .toReversed()
    .flatMap((slot) => worn.f_getItem(position, slot)?.f_getBaowuPsSkill() ?? []);
}
function skillsOfStamps(camp: number): number[] {
  const stamps = models.f_getCampStamp().$_skillInfo.values();
  return [...stamps].flatMap(({ $_type, $_lev }) => {
    const row = GameManager.cvo.f_getCampStSkill().f_getInfo($_type, $_lev);
    return row?.$_needType === camp ? row.$_skillId : [];
  });
}
function skillsOfSouls(position: number): number[] {
  const heroes = models.f_hero;
  // Sockets are numbered from 1 to 8.
  const sockets = Array.from({ length: SOUL_SOCKETS }, (_, i) => i + 1);
  return sockets.flatMap((socket) => asList(heroes.f_getSoulWear(position, socket)?.cvo?.$_skillId));
}

/**
 * Turns a missing, zero or negative id into an empty list, so that callers can spread the result
 * unchecked.
 */
function asList(skill: number | undefined): number[] {
  return skill && skill > 0 ? [skill] : [];
}
