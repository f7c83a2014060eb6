import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { CAMPS, MAIN_ROLE_CAMP } from '../../../src/pve/campstamps/CampStampConst';
import { CampStampLevCVO, CampStampPhaseCVO, CampStampSkillCVO } from '../../../src/pve/campstamps/tables';
import { textOf } from '../../battle/skills/rankedPassives';
import { attributes, opensAt, spent, systemPower } from '../../content/curve';
import { roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { STAMP_HEART, STAMP_STONE } from './goods';
import { icon, passive, stampSkills } from './skills';

const UNLOCK_LEVEL = opensAt(OpenCVO.$_CAMP_STAMP);
/** Last level of a stamp. */
export const LAST_LEVEL = 60;
/** Number of levels in a phase. */
const LEVELS_PER_PHASE = 10;
/** Number of levels by which other stamps may be ahead of the main role's stamp. */
const MAX_LEAD = 2;
const HEROES_IN_LINE_UP = 5;
/** Number of role levels in which an average player raises his stamps by one level. */
const ROLE_LEVELS_PER_STAMP_LEVEL = 0.75;

/** Returns the role level for which a stamp level is balanced. */
const roleLevelFor = (stampLevel: number): number => UNLOCK_LEVEL + ROLE_LEVELS_PER_STAMP_LEVEL * stampLevel;
/** Returns the stamp level of an average player with this role level. */
export const averageStampLevel = (roleLevel: number): number =>
  Math.max(0, Math.min(LAST_LEVEL, Math.floor((roleLevel - UNLOCK_LEVEL) / ROLE_LEVELS_PER_STAMP_LEVEL)));
/** Returns by how much a value grows between two stamp levels. `valueAt` returns the value at a role level. */
const growth = (valueAt: (roleLevel: number) => number, from: number, to: number) =>
  valueAt(roleLevelFor(to)) - valueAt(roleLevelFor(from));
/** Returns the power that an average stamp gives each hero. */
const powerAt = (roleLevel: number) => systemPower('stamps', roleLevel) / HEROES_IN_LINE_UP;
/** Returns how much an average player has spent on one stamp, in diamonds. */
const costAt = (roleLevel: number) => spent('stamps', roleLevel) / CAMPS.length;

/** How the power of a stamp is divided: levels increase attack and HP, phases increase defence. */
const POWER_PARTS = { levels: 0.7, phases: 0.3 };
/** How the cost of a stamp is divided. */
const COST_PARTS = { levels: 0.6, phases: 0.15, skills: 0.25 };
/** Returns an amount of stamp stones with this worth. */
const stones = (diamonds: number) => `item,${STAMP_STONE},${Math.max(1, roundToTwoDigits(2 * diamonds))}`;
/** Returns an amount of stamp hearts with this worth. */
const hearts = (diamonds: number) => `item,${STAMP_HEART},${Math.max(1, Math.round(diamonds / 10))}`;

const upTo = (n: number) => Array.from({ length: n }, (_, i) => i + 1);
/** Stamp levels that teach a skill. */
const SKILL_LEVELS = [3, 15, 30];
/** A skill can rise by one level for each 6 levels of its stamp. */
const STAMP_LEVELS_PER_SKILL_LEVEL = 6;
const skillId = (camp: number, n: number): number => 10 * camp + n;

export const stampLevels = block(
  CampStampLevCVO,
  CAMPS.flatMap((camp) =>
    upTo(LAST_LEVEL).map(($_lev) => ({
      $_type: camp,
      $_lev,
      $_limit: camp === MAIN_ROLE_CAMP ? 0 : Math.max(0, $_lev - MAX_LEAD),
      $_loss: stones(COST_PARTS.levels * growth(costAt, $_lev - 1, $_lev)),
      $_attr: attributes(POWER_PARTS.levels * growth(powerAt, $_lev - 1, $_lev), 'atk', 'hp'),
      $_skill: SKILL_LEVELS.includes($_lev) ? skillId(camp, SKILL_LEVELS.indexOf($_lev) + 1) : 0,
    })),
  ),
);
export const stampPhases = block(
  CampStampPhaseCVO,
  CAMPS.flatMap((camp) =>
    upTo(LAST_LEVEL / LEVELS_PER_PHASE).map(($_phase) => {
      const $_limitLev = LEVELS_PER_PHASE * $_phase;
      return {
        $_type: camp,
        $_phase,
        $_limitLev,
        $_loss: hearts(COST_PARTS.phases * growth(costAt, $_limitLev - LEVELS_PER_PHASE, $_limitLev)),
        $_attr: attributes(
          POWER_PARTS.phases * growth(powerAt, $_limitLev - LEVELS_PER_PHASE, $_limitLev),
          'pdef',
          'mdef',
        ),
      };
    }),
  ),
);
export const skillLevels = block(
  CampStampSkillCVO,
  stampSkills.flatMap((skillsOfCamp, campIndex) =>
    skillsOfCamp.flatMap((skill, skillIndex) =>
      skill.ranks.map((_, rankIndex) => {
        const camp = campIndex + 1;
        const n = skillIndex + 1;
        const level = rankIndex + 1;
        /** Stamp level that the next skill level requires. */
        const neededLevel = SKILL_LEVELS[skillIndex] + STAMP_LEVELS_PER_SKILL_LEVEL * level;
        const cost = COST_PARTS.skills * growth(costAt, neededLevel - STAMP_LEVELS_PER_SKILL_LEVEL, neededLevel);
        return {
          id: skillId(camp, n),
          $_lev: level,
          $_skillId: `${passive(camp, n, level)}`,
          $_loss: level < skill.ranks.length ? hearts(cost) : '',
          $_needType: camp,
          $_needLev: neededLevel,
          $_skillName: skill.name,
          $_skillIcon: icon(camp, n),
          $_skillDesc: textOf(skill, level),
        };
      }),
    ),
  ),
);

export const stampTables = {
  f_getCampStLev: [stampLevels],
  f_getCampStSkill: [skillLevels],
  f_getCampStPhase: [stampPhases],
};
