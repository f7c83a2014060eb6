import { CampStampLevCVO, CampStampPhaseCVO, CampStampSkillCVO } from '../../../src/pve/campstamps/tables';
import { textOf } from '../../battle/skills/rankedPassives';
import { attributes, opensAt, power, share, spent } from '../../content/curve';
import { roundToTwoDigits } from '../../content/goods';
import { block } from '../../tables/write';
import { STAMP_HEART, STAMP_STONE } from './goods';
import { icon, passive, stampSkills } from './skills';

export const UNLOCK_RULE = 103;
const CAMPS = [1, 2, 3, 4] as const;
export const LEADER = 4;
export const LAST_LEVEL = 60;
/** Number of levels in a phase. */
const PER_PHASE = 10;
/** Number of levels by which other stamps may be ahead of the main role's stamp. */
const MAX_LEAD = 2;
const FIGHTERS = 5;

/** Returns the role level for which a stamp level is balanced. */
const levelAt = (stamp: number): number => opensAt(UNLOCK_RULE) + 0.75 * stamp;
export const usualStamp = (level: number): number =>
  Math.max(0, Math.min(LAST_LEVEL, Math.floor((level - opensAt(UNLOCK_RULE)) / 0.75)));
/** Returns the increase of a value between two stamp levels. `valueAt` takes the role level. */
const between = (valueAt: (level: number) => number, from: number, to: number) =>
  valueAt(levelAt(to)) - valueAt(levelAt(from));
const strength = (level: number) => (share('stamps', level) * power(level)) / FIGHTERS;
const worth = (level: number) => spent('stamps', level) / CAMPS.length;

/**
 * Levels increase attack and HP, phases increase defence. `…Cost` is the part of the total cost for each kind of step.
 */
const SHARES = { level: 0.7, phase: 0.3, levelCost: 0.6, phaseCost: 0.15, skillCost: 0.25 };
const stones = (diamonds: number) => `item,${STAMP_STONE},${Math.max(1, roundToTwoDigits(2 * diamonds))}`;
const hearts = (diamonds: number) => `item,${STAMP_HEART},${Math.max(1, Math.round(diamonds / 10))}`;

const upTo = (n: number) => Array.from({ length: n }, (_, i) => i + 1);
/** Stamp levels that teach a skill. */
const SKILL_LEVELS = [3, 15, 30];
/** Number of stamp levels between two levels of a skill. */
const PER_SKILL_LEVEL = 6;
const skillId = (camp: number, n: number): number => 10 * camp + n;

export const stampLevels = block(
  CampStampLevCVO,
  CAMPS.flatMap((camp) =>
    upTo(LAST_LEVEL).map(($_lev) => ({
      $_type: camp,
      $_lev,
      $_limit: camp === LEADER ? 0 : Math.max(0, $_lev - MAX_LEAD),
      $_loss: stones(SHARES.levelCost * between(worth, $_lev - 1, $_lev)),
      $_attr: attributes(SHARES.level * between(strength, $_lev - 1, $_lev), 'atk', 'hp'),
      $_skill: SKILL_LEVELS.includes($_lev) ? skillId(camp, SKILL_LEVELS.indexOf($_lev) + 1) : 0,
    })),
  ),
);
export const stampPhases = block(
  CampStampPhaseCVO,
  CAMPS.flatMap((camp) =>
    upTo(LAST_LEVEL / PER_PHASE).map(($_phase) => {
      const $_limitLev = PER_PHASE * $_phase;
      return {
        $_type: camp,
        $_phase,
        $_limitLev,
        $_loss: hearts(SHARES.phaseCost * between(worth, $_limitLev - PER_PHASE, $_limitLev)),
        $_attr: attributes(SHARES.phase * between(strength, $_limitLev - PER_PHASE, $_limitLev), 'pdef', 'mdef'),
      };
    }),
  ),
);
export const skillLevels = block(
  CampStampSkillCVO,
  stampSkills.flatMap((ofCamp, c) =>
    ofCamp.flatMap((lesson, n) =>
      lesson.ranks.map((_, l) => {
        const camp = c + 1;
        const needs = SKILL_LEVELS[n] + PER_SKILL_LEVEL * (l + 1);
        return {
          id: skillId(camp, n + 1),
          $_lev: l + 1,
          $_skillId: `${passive(camp, n + 1, l + 1)}`,
          // The last level has no successor.
          $_loss:
            l + 1 < lesson.ranks.length
              ? hearts(SHARES.skillCost * between(worth, needs - PER_SKILL_LEVEL, needs))
              : '',
          $_needType: camp,
          $_needLev: needs,
          $_skillName: lesson.name,
          $_skillIcon: icon(camp, n + 1),
          $_skillDesc: textOf(lesson, l + 1),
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
