/*
 * Keeps the camp stamps and learned stamp skills of a role, and answers the commands that raise
 * them. A command checks its conditions, takes the price and changes the stored state, and then
 * `afterUpgrade` sends the new state and strength. The strength and passive callbacks only read
 * that state. Levels and phases take turns: a stamp at the end of a phase can't gain levels until
 * the phase command succeeds.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { CAMPS, MAIN_ROLE_CAMP } from '../../../src/pve/campstamps/CampStampConst';
import { CampStInfoCMD, CampStLevCMD, CampStPhaseCMD, CampStSkillCMD } from '../../../src/pve/campstamps/messages';
import { CampStData, CampStSkillData } from '../../../src/pve/campstamps/records';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
import { spend } from '../../core/values';
import { fightersOf, heroCard, registerPassives, registerStrength, sendStrength } from '../../hero/lineup/strength';
import { giveItem } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { STAMP_HEART, STAMP_STONE } from './goods';
import { averageStampLevel, skillLevels, stampLevels, stampPhases } from './tables';

interface Stamp {
  camp: number;
  level: number;
  phase: number;
}
declare module '../../server/World' {
  interface Role {
    stamps: {
      list: Stamp[];
      /** Learned stamp skills. */
      skills: { id: number; level: number }[];
    };
  }
}

const stampOf = ({ stamps }: Role, camp: number) => stamps.list.find((stamp) => stamp.camp === camp);
/**
 * Undefined beyond the last level, which is how the skill command detects a fully upgraded skill.
 */
const skillRow = (id: number, level: number) => skillLevels.rows.find((row) => row.id === id && row.$_lev === level);
/** Returns the phase to which the stamp must advance before its level can rise. Undefined if it can rise now. */
const requiredPhase = ({ camp, level, phase }: Stamp) =>
  stampPhases.rows.find((row) => row.$_type === camp && row.$_limitLev === level && row.$_phase === phase + 1);

registerStrength('stamps', (role, position) => {
  const hero = fightersOf(role).find(({ pos }) => pos === position);
  const stamp = hero && stampOf(role, heroCard(hero).camp);
  if (!stamp) return '';
  // Each row holds only the gain of its own step, so all rows up to the current one count. A stamp
  // at level 12 and phase 1 joins 12 level rows and one phase row.
  const levels = stampLevels.rows.filter((row) => row.$_type === stamp.camp && row.$_lev <= stamp.level);
  const phases = stampPhases.rows.filter((row) => row.$_type === stamp.camp && row.$_phase <= stamp.phase);
  return [...levels, ...phases].map(({ $_attr }) => $_attr).join('|');
});
registerPassives(({ stamps }, hero) =>
  stamps.skills.flatMap(({ id, level }) => {
    const row = skillRow(id, level);
    return row?.$_needType === heroCard(hero).camp ? Number(row.$_skillId) : [];
  }),
);

export const stampServer: Feature = (server) => {
  const { answer, onEnter, onGrowTo, push, rolePart } = server;
  const newStamps = () => CAMPS.map((camp) => ({ camp, level: 0, phase: 0 }));
  rolePart('stamps', () => ({ list: newStamps(), skills: [] }));

  const sendState = (role: Role) => {
    const { list, skills } = role.stamps;
    const $_stamps = list.map(
      ({ camp, level, phase }) => new CampStData({ $_type: camp, $_lev: level, $_phase: phase }),
    );
    const $_skills = skills.map(({ id, level }) => new CampStSkillData({ $_type: id, $_lev: level }));
    push(CampStInfoCMD, { $_stamps, $_skills }, role);
  };
  /** Call after upgrading a stamp or a skill. */
  const afterUpgrade = (role: Role) => {
    countDeed(server, role, 'stamp');
    sendState(role);
    sendStrength(server, role);
  };
  onEnter(sendState);

  answer(CampStLevCMD, (role, { $_type }) => {
    const refused = (refusal: number) => ({ $_type, $_result: refusal });
    const stamp = stampOf(role, $_type);
    // `stamp` can still be undefined here, because the check for it follows below. At level 60
    // there is no row for 61, so `next` is undefined and the request is refused.
    const next = stampLevels.rows.find((row) => row.$_type === $_type && row.$_lev === (stamp?.level ?? 0) + 1);
    if (!isOpen(server, role, OpenCVO.$_CAMP_STAMP)) return refused(Refusal.LEVEL);
    if (!stamp || !next || requiredPhase(stamp)) return refused(Refusal.IMPOSSIBLE);
    // `$_limit` is the level that the main role's stamp must have: 2 below the new level, so level
    // 5 needs 3. In the rows of the main role's own stamp it is 0, which never refuses.
    if ((stampOf(role, MAIN_ROLE_CAMP)?.level ?? 0) < next.$_limit) return refused(Refusal.NOT_DONE);
    // Payment comes after the other checks, so a request that they refuse costs nothing.
    if (!spend(server, role, next.$_loss)) return refused(Refusal.ITEMS);
    stamp.level++;
    if (next.$_skill) role.stamps.skills.push({ id: next.$_skill, level: 1 });
    afterUpgrade(role);
    return { $_type, $_result: 0 };
  });
  answer(CampStPhaseCMD, (role, { $_type }) => {
    const stamp = stampOf(role, $_type);
    const next = stamp && requiredPhase(stamp);
    if (!next) return { $_type, $_result: Refusal.IMPOSSIBLE };
    if (!spend(server, role, next.$_loss)) return { $_type, $_result: Refusal.ITEMS };
    stamp.phase++;
    afterUpgrade(role);
    return { $_type, $_result: 0 };
  });
  answer(CampStSkillCMD, (role, { id }) => {
    const skill = role.stamps.skills.find((other) => other.id === id);
    const row = skill && skillRow(id, skill.level);
    // The row of the current level holds the price and the requirement of the next one. For the
    // first skill of a camp, the step from 1 to 2 needs stamp level 3 + 6 = 9.
    if (!row || !skillRow(id, skill.level + 1)) return { id, $_result: Refusal.IMPOSSIBLE };
    if ((stampOf(role, row.$_needType)?.level ?? 0) < row.$_needLev) return { id, $_result: Refusal.NOT_DONE };
    if (!spend(server, role, row.$_loss)) return { id, $_result: Refusal.ITEMS };
    skill.level++;
    afterUpgrade(role);
    return { id, $_result: 0 };
  });

  onGrowTo((role, level) => {
    const highestLevel = averageStampLevel(level);
    role.stamps.list = newStamps().map(({ camp }) => {
      // With an average of 20, the stamp of camp 3 gets level 17. Of the phase limits only 10 lies
      // below 17, so its phase is 1.
      const stampLevel = Math.max(0, highestLevel - (camp === MAIN_ROLE_CAMP ? 0 : camp));
      // A stamp that has just reached the last level of a phase has not advanced to the next phase yet.
      const phase = stampPhases.rows.filter((row) => row.$_type === camp && row.$_limitLev < stampLevel).length;
      return { camp, level: stampLevel, phase };
    });
    // Needs the new `list` assigned above, because `stampOf` reads the levels from it.
    role.stamps.skills = stampLevels.rows
      .filter((row) => row.$_skill && row.$_lev <= (stampOf(role, row.$_type)?.level ?? 0))
      .map((row) => {
        const stamp = stampOf(role, row.$_type)?.level ?? 0;
        // An average player upgrades a skill when his stamp is 4 levels above the required one.
        const upgrades = skillLevels.rows.filter(({ id, $_needLev }) => id === row.$_skill && $_needLev + 4 <= stamp);
        // At stamp level 20, the first skill passes 9 + 4 and 15 + 4 but not 21 + 4, so its level
        // is 3. From stamp level 37 on, all five rows match, which would give 6 without the limit.
        return { id: row.$_skill, level: Math.min(5, 1 + upgrades.length) };
      });
    if (!highestLevel) return;
    giveItem(server, role, STAMP_STONE, 200);
    giveItem(server, role, STAMP_HEART, 10);
  });

  server.onCollect('improve', ({ role, repeat }) => {
    for (const { camp: $_type } of role.stamps.list) {
      repeat(CampStLevCMD, { $_type });
      repeat(CampStPhaseCMD, { $_type });
    }
    // Reads `skills` after the stamp commands, since a level gained there can add a skill to the
    // list.
    for (const { id } of role.stamps.skills) repeat(CampStSkillCMD, { id });
  });
};
