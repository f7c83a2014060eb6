/*
 * Lets a role buy levels of stars with items and waiting time, and turns them into strength for
 * the heroes of the plate's camp. The handlers change the list in `role.astrolabe`, and the
 * functions registered for strength and passives read it. A purchase sets an end time, which
 * `finishLevels` clears once it has passed. The handlers that buy or hurry a level call it first,
 * so that a level whose time is over does not count as running.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import {
  StarPlateBackCMD,
  StarPlateChangeCMD,
  StarPlateCMD,
  StarPlateResetCMD,
  StarPlateTimeCMD,
  StarPlateUpCMD,
} from '../../../src/growth/astrolabe/messages';
import { StarPlateInfo } from '../../../src/growth/astrolabe/records';
import { PayType, StarPlateResult } from '../../../src/growth/astrolabe/StarPlateConst';
import { opensAt } from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { Refusal } from '../../core/errorCodes';
import { requireUnlock } from '../../core/gates';
import { refuse } from '../../core/notices';
import { rewardAndShow, spend } from '../../core/values';
import { fightersOf, heroCard, registerPassives, registerStrength, sendStrength } from '../../hero/lineup/strength';
import { giveItem } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { HOURGLASS, STARDUST } from './goods';
import { HURRY, levels, PLATES, RESET_COST, starId, trades } from './tables';

interface Star {
  id: number;
  /** The latest level, which can still be in progress. */
  lv: number;
  /** End of the level in progress in seconds since 1970, 0 if it is finished. */
  end: number;
}

declare module '../../server/World' {
  interface Role {
    astrolabe: { stars: Star[] };
  }
}

type Level = (typeof levels)['rows'][number];
const levelsByStar = new Map<number, Level[]>();
// Keeps the ascending order of levels in the table. `levelsOf` and the purchase rely on it: the
// first `lv` rows are already bought, and the row at index `lv` is the next one.
for (const level of levels.rows) levelsByStar.set(level.id, [...(levelsByStar.get(level.id) ?? []), level]);
/** Returns the rows of the levels that a star has, including one in progress. */
const levelsOf = ({ id, lv }: Star): Level[] => levelsByStar.get(id)?.slice(0, lv) ?? [];

const starsOf = ({ astrolabe }: Role, plate: number): Star[] =>
  astrolabe.stars.filter(({ id }) => levelsByStar.get(id)?.[0].$_type === plate);
/**
 * Returns the level that counts for attributes and for the requirements of other stars. A star
 * with `lv` 2 and an end time still counts as level 1.
 */
const reachedLevel = ({ lv, end }: Star): number => (end ? lv - 1 : lv);

registerStrength('astrolabe', (role, position) => {
  const hero = fightersOf(role).find(({ pos }) => pos === position);
  const stars = hero ? starsOf(role, heroCard(hero).camp) : [];
  return stars.flatMap((star) => levelsOf({ ...star, lv: reachedLevel(star) }).map(({ $_attr }) => $_attr)).join('|');
});
// Heroes get the skill of a star's level as soon as the player has bought the level, but the attributes only when it is
// finished.
registerPassives((role, hero) =>
  starsOf(role, heroCard(hero).camp).flatMap((star) => levelsOf(star).at(-1)?.$_skillId || []),
);

/** Returns the total costs of these stars, with one entry for each kind of item or currency. */
function totalCosts(stars: readonly Star[]): string {
  const sums = new Map<string, number>();
  // A level in progress counts too, since it was paid in full when it started. What was spent on
  // hurrying is not in these rows, so a reset does not return it.
  for (const { $_cost } of stars.flatMap(levelsOf)) {
    for (const { text, count } of gainsOf($_cost)) {
      // Drops the count but keeps an item's id, so `item,7,30` and `item,7,60` add up to
      // `item,7,90`.
      const kind = text.slice(0, text.lastIndexOf(','));
      sums.set(kind, (sums.get(kind) ?? 0) + count);
    }
  }
  return [...sums].map((sum) => sum.join(',')).join('|');
}

export const astrolabeServer: Feature = (server) => {
  const { after, answer, onEnter, eachMinute, onGrowTo, push, rolePart } = server;
  rolePart('astrolabe', () => ({ stars: [] }));

  const sendState = (role: Role) => {
    const $_points = role.astrolabe.stars.map(({ id, lv, end }) => new StarPlateInfo({ id, lv, $_endTime: end }));
    push(StarPlateCMD, { $_points }, role);
  };
  const sendResult = (role: Role, $_code = 0) => push(StarPlateBackCMD, { $_code }, role);
  const sendRefusal = (role: Role, refusal: number) => {
    refuse(server, role, refusal);
    sendResult(role);
  };
  /** Ends the levels in progress whose time has passed. This strengthens the heroes. */
  const finishLevels = (role: Role) => {
    // An end of 0 marks a finished level and must be skipped, or each call would send the strength
    // again.
    const finished = role.astrolabe.stars.filter(({ end }) => end && end <= server.seconds);
    for (const star of finished) star.end = 0;
    if (finished.length) sendStrength(server, role);
  };

  onEnter((role) => {
    finishLevels(role);
    sendState(role);
  });
  // Also ends levels without a timer of their own, such as the one that `onGrowTo` puts in
  // progress.
  eachMinute((serverId) => {
    for (const role of server.world.roles) if (role.server === serverId) finishLevels(role);
  });

  requireUnlock(server, OpenCVO.$_STAR_PLATE, StarPlateUpCMD, StarPlateTimeCMD, StarPlateResetCMD, StarPlateChangeCMD);
  answer(StarPlateUpCMD, (role, { id }) => {
    finishLevels(role);
    const { stars } = role.astrolabe;
    // A new star joins the list only after payment, so a refusal leaves no entry behind.
    const star = stars.find((one) => one.id === id) ?? { id, lv: 0, end: 0 };
    const next = levelsByStar.get(id)?.[star.lv];
    if (!next || star.end) return sendRefusal(role, Refusal.IMPOSSIBLE);
    if (role.values.f_level < Number(next.$_openCond.split(',')[1])) return sendRefusal(role, Refusal.LEVEL);
    const isStarMissing = next.$_preCond.split('|').some((pair) => {
      // The first star requires none: its empty condition becomes the number 0, which passes. Star
      // 114 has `112,2|113,2`, so both stars must have finished level 2.
      const [other, requiredLevel] = pair.split(',').map(Number);
      const required = stars.find((one) => one.id === other);
      return other && (required ? reachedLevel(required) : 0) < requiredLevel;
    });
    if (isStarMissing) return sendRefusal(role, Refusal.NOT_DONE);
    if (!spend(server, role, next.$_cost)) return sendRefusal(role, Refusal.ITEMS);
    if (!star.lv) stars.push(star);
    star.lv = next.lv;
    // Stars in the first row have a `cd` of 0, so their end is 0 and the level is finished at
    // once.
    star.end = next.cd && server.seconds + next.cd;
    push(StarPlateUpCMD, { id, lv: star.lv, $_endTime: star.end || server.seconds }, role);
    sendResult(role, next.cd ? 0 : next.lv > 1 ? StarPlateResult.UPDATE : StarPlateResult.UN_LOCK);
    // The timer needs no cancelling: a level that was hurried or reset in the meantime is simply
    // no longer due. An instant level has no end time for `finishLevels` to find, so its strength
    // is sent here.
    if (next.cd) after(next.cd, () => finishLevels(role));
    else sendStrength(server, role);
  });

  answer(StarPlateTimeCMD, (role, { id, type }) => {
    finishLevels(role);
    const star = role.astrolabe.stars.find((one) => one.id === id);
    if (!star?.end) return sendRefusal(role, Refusal.OVER);
    // Rounds up: 601 seconds left make 2 units, which cost 2 hourglasses or 4 diamonds.
    const units = Math.ceil((star.end - server.seconds) / HURRY.seconds);
    const isGold = type === PayType.GOLD;
    if (!spend(server, role, isGold ? `gold,${units * HURRY.gold}` : `item,${HOURGLASS},${units}`))
      return sendRefusal(role, isGold ? Refusal.DIAMONDS : Refusal.ITEMS);
    // Not 0, because `finishLevels` must still find the star as due in order to send the new
    // strength.
    star.end = server.seconds;
    finishLevels(role);
    sendState(role);
    sendResult(role, StarPlateResult.ACCELERATE);
  });

  answer(StarPlateResetCMD, (role, { type }) => {
    const stars = starsOf(role, type);
    if (!stars.length) return sendRefusal(role, Refusal.IMPOSSIBLE);
    if (!spend(server, role, RESET_COST)) return sendRefusal(role, Refusal.DIAMONDS);
    role.astrolabe.stars = role.astrolabe.stars.filter((star) => !stars.includes(star));
    rewardAndShow(server, role, totalCosts(stars));
    sendState(role);
    sendResult(role, StarPlateResult.RESET);
    sendStrength(server, role);
  });

  answer(StarPlateChangeCMD, (role, { id }) => {
    const trade = trades.find(id);
    if (!trade) return sendRefusal(role, Refusal.WRONG);
    if (!spend(server, role, `${trade.$_cost1}|${trade.$_cost2}`)) return sendRefusal(role, Refusal.ITEMS);
    rewardAndShow(server, role, trade.$_get);
    sendResult(role);
  });

  // Test roles have bought all levels except those that became available recently. Only the latest level of star 5 on
  // the first plate is still in progress.
  onGrowTo((role, level) => {
    // If the astrolabe opens at role level 50, a role of level 80 gets a delay of 6 and has the
    // levels that open up to 74. Below the opening level, no star is lit.
    const delay = (level - opensAt(OpenCVO.$_STAR_PLATE)) / 5;
    const isLit = ({ $_openCond }: Level) => Number($_openCond.split(',')[1]) + delay <= level;
    const stars = [...levelsByStar].map(([id, rows]) => ({ id, lv: rows.filter(isLit).length, end: 0 }));
    role.astrolabe.stars = stars.filter(({ lv }) => lv);
    const inProgress = role.astrolabe.stars.find(({ id }) => id === starId(PLATES[0], 5));
    if (inProgress) inProgress.end = server.seconds + 1500;
    if (!role.astrolabe.stars.length) return;
    giveItem(server, role, STARDUST, 2000);
    giveItem(server, role, HOURGLASS, 10);
  });

  server.onCollect('improve', ({ role, ask }) => {
    for (const { id } of role.astrolabe.stars) ask(StarPlateUpCMD, { id });
  });
};
