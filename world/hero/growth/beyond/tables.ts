import { HeroSantaConst as Beyond } from '../../../../src/hero/growth/beyond/HeroSantaConst';
import {
  BATTLE_SKILL,
  HeroSantaComposeCVO,
  HeroSantaEqmCVO,
  HeroSantaEqmLvCVO,
  HeroSantaEqmSkillCVO,
  HeroSantaLabelCVO,
  HeroSantaSkillCVO,
  HeroSantaStarMapCVO,
  HeroSantaUnlockCVO,
  SantaLabel,
} from '../../../../src/hero/growth/beyond/tables';
import { card, growth, heroes, mainRoles, qualities } from '../../../content/cast';
import { amounts } from '../../../content/goods';
import { block, type TableRows } from '../../../tables/write';
import { bookItem, bookSkill, books, FORGE_STONE, HOLE_STONE, LOCK_CHAIN, QUALITIES, stoneItem, TYPES } from './items';
import { hasBattleEffect, LEVELS_PER_STAR, weaponSkill, weaponSkills } from './skills';
import { starName } from './texts';
import { constellations, weaponLooks } from './weapons';

const FIRST_STAR = Beyond.$_NORMAL_TUPO_MAX;
export const LAST_STAR = Math.max(...Object.values(qualities).map(({ lastStar }) => lastStar));
const STARS_PER_GRADE = 6;

// Functions that each star unlocks

/** Stars that unlock the holes of the skill wheel. */
const SKILL_HOLES = [12, 12, 12, 17, 19, 22, 25, 29, 34];
/** Stars that unlock the holes of the star map. */
const MAP_HOLES = [16, 18, 20, 21, 23, 24, 26, 27, 30, 33, 35, 38];
/** Features by the star that unlocks them. */
const FEATURES: Readonly<Record<number, readonly [type: number, text: string]>> = {
  10: [Beyond.$_SYS_TYPE_EQM, '解锁 专属神兵'],
  11: [Beyond.$_SYS_TYPE_EQM_LV, '解锁 神兵锤炼'],
  12: [Beyond.$_SYS_TYPE_SKILL, '解锁 技能转盘'],
  16: [Beyond.$_SYS_TYPE_STAR_MAP, '解锁 英雄星图'],
};
const nameOf = (star: number) => {
  const grade = Math.floor((star - FIRST_STAR) / STARS_PER_GRADE);
  const starInGrade = (star - FIRST_STAR) % STARS_PER_GRADE;
  return starName.replace('{0}', `${grade}`).replace('{1}', `${starInGrade}`);
};
export const unlocks = block(
  HeroSantaUnlockCVO,
  Array.from({ length: LAST_STAR - FIRST_STAR + 1 }, (_, i) => {
    const $_star = FIRST_STAR + i;
    const [type, text] = FEATURES[$_star] ?? [];
    const holes = SKILL_HOLES.filter((star) => star <= $_star).length;
    const mapHole = MAP_HOLES.indexOf($_star) + 1;
    const skillText = SKILL_HOLES.includes($_star) ? `技能转盘 第${holes}孔` : '';
    const mapText = mapHole ? `英雄星图 第${mapHole}孔` : '';
    return {
      $_star,
      $_desc: nameOf($_star),
      $_unlockSys: `${type ?? ''}`,
      $_skillCount: holes,
      $_maxLev: LEVELS_PER_STAR * i,
      $_holeCount: mapHole,
      $_unlockDesc: text ?? (skillText || mapText),
    };
  }),
);

// Skill books

export const skills = block(
  HeroSantaSkillCVO,
  books.map(({ name, quality, gives }, i) => {
    const isSkill = hasBattleEffect(gives);
    return {
      $_id: i + 1,
      $_name: name,
      $_classify: 1,
      $_type: isSkill ? BATTLE_SKILL : 1,
      $_quality: quality,
      $_priority: 100 * (8 - quality) + i,
      $_itemId: bookItem(i + 1),
      $_iconRes: 'shengjie_shu',
      $_attr: isSkill ? '' : gives,
      $_skill: isSkill ? bookSkill(i + 1) : 0,
    };
  }),
);

// Weapons

export const weapons = block(
  HeroSantaEqmCVO,
  Object.entries(weaponLooks).map(([id, [$_name]]) => {
    const hero = card(Number(id) < 100 ? 1 : Number(id));
    return {
      $_id: Number(id),
      $_heroId: Number(id),
      $_name,
      $_baseAttr: times(growth(hero), 1),
      $_pos: constellations[hero.camp - 1],
      $_back: `constellation${hero.camp}`,
    };
  }),
);
/** Multiplies all values of an attribute text such as `atk,100|hp,1200`. */
function times(text: string, factor: number): string {
  return text.replace(/\d+/g, (n) => `${Math.max(1, Math.round(Number(n) * factor))}`);
}
export const weaponLevels = block(
  HeroSantaEqmLvCVO,
  weapons.rows.flatMap(({ $_id, $_baseAttr }) =>
    Array.from({ length: LEVELS_PER_STAR * (LAST_STAR - FIRST_STAR) }, (_, i) => {
      const $_lev = i + 1;
      return {
        $_id,
        $_lev,
        $_attr: times($_baseAttr, 0.3),
        $_loss: `item,${FORGE_STONE},${4 + i}|${amounts({ coin: 8000 * $_lev })}`,
        $_eqmSkill: weaponSkills.findIndex(({ level }) => level === $_lev) + 1,
      };
    }),
  ),
);
const skillsOfWeapons = block(
  HeroSantaEqmSkillCVO,
  weapons.rows.flatMap(({ $_id }) =>
    weaponSkills.map((_, i) => ({ $_eqmId: $_id, $_concertId: i + 1, $_lv: i + 1, $_skillId: weaponSkill(i + 1) })),
  ),
);

/**
 * Positions of the holes in the star maps. They lie on three lines that lead to the centre. The first row contains their
 * outer ends. Below and beside each hole, there is room for a caption such as "物防+640,法防+640".
 */
const HOLE_POSITIONS = [
  ['207,290', '620,290', '448,648'],
  ['322,262', '488,262', '330,614'],
  ['207,376', '620,376', '448,560'],
  ['322,348', '488,348', '330,528'],
].flat();
/** Returns whether the hero can get more than ten stars. */
const canGoBeyond = ({ quality }: (typeof heroes)[number]) => qualities[quality].lastStar > FIRST_STAR;
export const starMaps = block(
  HeroSantaStarMapCVO,
  [...heroes, ...mainRoles].filter(canGoBeyond).flatMap(({ id }) =>
    MAP_HOLES.map((_, i) => ({
      $_heroId: id,
      $_hole: i + 1,
      $_pos: HOLE_POSITIONS[i],
      // The first six holes accept all stones.
      $_itemType: i < 6 ? 0 : 1 + ((id + i) % 3),
      $_loss: `item,${HOLE_STONE},${5 * (i + 1)}`,
    })),
  ),
);
export const recipes = block(
  HeroSantaComposeCVO,
  TYPES.flatMap((type) =>
    QUALITIES.slice(0, -1).map((quality) => ({
      $_oldItem: stoneItem(type, quality),
      // Types 4 to 6 share the last tab.
      $_type: Math.min(type, 4),
      $_newItem: stoneItem(type, quality + 1),
      $_needCount: 3,
      $_loss: amounts({ coin: 10_000 * 3 ** (quality - 3) }),
    })),
  ),
);

const HOLE_EFFECTS = ['all', ...TYPES].map((type) => `starMap_hole_${type}`);
const labels = block(HeroSantaLabelCVO, [
  { id: SantaLabel.ALL_OPEN, $_value: '2000' },
  { id: SantaLabel.LOCK, $_value: `item,${LOCK_CHAIN},1` },
  { id: SantaLabel.HOLE_EFFECTS, $_value: HOLE_EFFECTS.join(',') },
  { id: SantaLabel.LINES, $_value: 'shengjie_line1|shengjie_line2|shengjie_line3' },
]);
/** Returns the value of a constant. */
export const labelOf = (id: number): string => labels.get(id).$_value;

export const beyondTables: TableRows = {
  f_getSanTaUnlock: [unlocks],
  f_getSanTaSkill: [skills],
  f_getSanTaEqm: [weapons],
  f_getSanTaEqmLv: [weaponLevels],
  f_getSanTaStarMap: [starMaps],
  f_getSanTaConst: [labels],
  f_getSanTaCompose: [recipes],
  f_getSanTaEqmSkill: [skillsOfWeapons],
};
