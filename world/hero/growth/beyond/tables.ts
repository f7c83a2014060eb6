import { HeroSantaConst as Beyond } from '../../../../src/hero/growth/beyond/HeroSantaConst';
import {
  HeroSantaComposeCVO,
  HeroSantaEqmCVO,
  HeroSantaEqmLvCVO,
  HeroSantaEqmSkillCVO,
  HeroSantaLabelCVO,
  HeroSantaSkillCVO,
  HeroSantaStarMapCVO,
  HeroSantaUnlockCVO,
  BATTLE_SKILL,
  SantaLabel,
} from '../../../../src/hero/growth/beyond/tables';
import { card, growth, heroes, mainRoles, qualities } from '../../../content/cast';
import { amounts } from '../../../content/goods';
import { block, type TableRows } from '../../../tables/write';
import { bookItem, bookSkill, books, FORGE_STONE, HOLE_STONE, LOCK_CHAIN, QUALITIES, stoneItem, TYPES } from './items';
import { hasBattleEffect, weaponSkill, weaponSkills } from './skills';
import { arms, constellations } from './weapons';

const FIRST = Beyond.$_NORMAL_TUPO_MAX;
export const LAST = Math.max(...Object.values(qualities).map(({ lastStar }) => lastStar));
const GRADE = 6;

// Unlocks by star

/** Star that unlocks each hole of the wheel and of the map. */
const SKILL_HOLES = [12, 12, 12, 17, 19, 22, 25, 29, 34];
const MAP_HOLES = [16, 18, 20, 21, 23, 24, 26, 27, 30, 33, 35, 38];
const LEVELS_PER_STAR = 3;
const SYSTEMS: Readonly<Record<number, readonly [type: number, text: string]>> = {
  10: [Beyond.$_SYS_TYPE_EQM, '解锁 专属神兵'],
  11: [Beyond.$_SYS_TYPE_EQM_LV, '解锁 神兵锤炼'],
  12: [Beyond.$_SYS_TYPE_SKILL, '解锁 技能转盘'],
  16: [Beyond.$_SYS_TYPE_STAR_MAP, '解锁 英雄星图'],
};
const gradeOf = (star: number) => Math.floor((star - FIRST) / GRADE);
const nameOf = (star: number) => {
  const points = (star - FIRST) % GRADE;
  return `圣阶${gradeOf(star) || '初'}阶${points ? `${points}星` : ''}`;
};
export const unlocks = block(
  HeroSantaUnlockCVO,
  Array.from({ length: LAST - FIRST + 1 }, (_, i) => {
    const $_star = FIRST + i;
    const [type, text] = SYSTEMS[$_star] ?? [];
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
  Object.entries(arms).map(([id, [$_name]]) => {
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
/** Multiplies all numbers of an attribute text. */
function times(text: string, by: number): string {
  return text.replace(/\d+/g, (n) => `${Math.max(1, Math.round(Number(n) * by))}`);
}
export const weaponLevels = block(
  HeroSantaEqmLvCVO,
  weapons.rows.flatMap(({ $_id, $_baseAttr }) =>
    Array.from({ length: LEVELS_PER_STAR * (LAST - FIRST) }, (_, i) => {
      const $_lev = i + 1;
      return {
        $_id,
        $_lev,
        $_attr: times($_baseAttr, 0.12),
        $_loss: `item,${FORGE_STONE},${5 + 2 * i}|${amounts({ coin: 20_000 * $_lev })}`,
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

// Star maps: three arms around a centre. The holes alternate between the arms, from the outside to the inside

const CENTRE = { x: 362, y: 452 };
const ARMS = [210, 330, 90];
const [OUTERMOST, STEP] = [236, 50];
const placeOf = (hole: number): string => {
  const arm = (hole - 1) % 3;
  const ring = Math.floor((hole - 1) / 3);
  const angle = ((ARMS[arm] + (ring % 2 ? -12 : 12)) * Math.PI) / 180;
  const radius = OUTERMOST - STEP * ring;
  return `${Math.round(CENTRE.x + radius * Math.cos(angle))},${Math.round(CENTRE.y + radius * Math.sin(angle))}`;
};
const goesOn = ({ quality }: (typeof heroes)[number]) => qualities[quality].lastStar > FIRST;
export const starMaps = block(
  HeroSantaStarMapCVO,
  [...heroes, ...mainRoles].filter(goesOn).flatMap(({ id }) =>
    MAP_HOLES.map((_, i) => ({
      $_heroId: id,
      $_hole: i + 1,
      $_pos: placeOf(i + 1),
      $_itemType: i < 6 ? 0 : 1 + ((id + i) % 3),
      $_loss: `item,${HOLE_STONE},${5 * (i + 1)}`,
    })),
  ),
);
export const recipes = block(
  HeroSantaComposeCVO,
  TYPES.flatMap((type) =>
    QUALITIES.slice(0, -1).map((quality) => ({
      // The rarer types share the last tab.
      $_oldItem: stoneItem(type, quality),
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
export const labelOf = (id: number): string => labels.rows.find((row) => row.id === id)?.$_value ?? '';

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
