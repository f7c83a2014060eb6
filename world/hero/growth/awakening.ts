/*
 * Keeps an awakening level and progress for each battle position in `role.growth.awakening`, which
 * the strength calculation, the message on entry and the button handler all read. A press pays
 * with crystals or gold, adds random progress and may raise the level, after which the hero is
 * updated.
 */
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { HeroJueXingAllCMD, HeroJueXingCMD } from '../../../src/hero/lineup/messages';
import { qualities } from '../../content/cast';
import { opensAt } from '../../content/curve';
import { findGood } from '../../content/goods';
import { countDeed } from '../../core/deeds';
import { isOpen } from '../../core/gates';
import { amountHeld, spend } from '../../core/values';
import { changeItem } from '../../items/stores/things';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { fightersOf, heroCard, registerStrength } from '../lineup/strength';
import { awakeningLevels, CRYSTAL, GOLD_PER_CRYSTAL, LAST_AWAKENING_LEVEL } from './tables';

/** Awakening state of a battle position. */
export interface Progress {
  /**
   * Levels reached so far. It is also the index of the next level's row, so no row is found once
   * the last level is reached.
   */
  lv: number;
  /** Progress towards the next level. */
  num: number;
}
const POSITIONS = [1, 2, 3, 4, 5];
/** Minimum and maximum progress that one press of the button brings. */
const [MIN_PROGRESS, MAX_PROGRESS] = [8, 12];

const progressOf = (role: Role, position: number): Progress => role.growth.awakening[position] ?? { lv: 0, num: 0 };

// Bonuses add up: level 3 joins the attributes of rows 0 to 2, and level 0 gives an empty text.
registerStrength('awakening', (role, position) =>
  awakeningLevels(position)
    .slice(0, progressOf(role, position).lv)
    .map(({ $_attrAdd }) => $_attrAdd)
    .join('|'),
);

export const awakening: Feature = (server) => {
  const { answer, onEnter, onGrowTo, push, random } = server;

  onEnter((role) => {
    const all = POSITIONS.map((position) => ({ position, ...progressOf(role, position) }));
    push(
      HeroJueXingAllCMD,
      all.map(({ position, lv, num }) => ({ $_pos: position, lv, $_num: num })),
      role,
    );
  });
  onGrowTo((role, level) => {
    // One level per three role levels after the opening level, so 7 levels past it give 2. The
    // limits prevent negative levels and levels beyond the last.
    const lv = Math.min(LAST_AWAKENING_LEVEL, Math.max(0, Math.floor((level - opensAt(OpenCVO.$_HERO_JUEXING)) / 3)));
    role.growth.awakening = Object.fromEntries(POSITIONS.map((position) => [position, { lv, num: 0 }]));
  });

  answer(HeroJueXingCMD, (role, { $_pos, $_num: isTenfold }) => {
    const before = progressOf(role, $_pos);
    // Works on a copy, so that a failed payment leaves the stored progress unchanged.
    const after = { ...before };
    const next = awakeningLevels($_pos)[before.lv];
    const hero = fightersOf(role).find(({ pos }) => pos === $_pos);
    const crystal = findGood(CRYSTAL);
    const canAwaken = hero && next && crystal && isOpen(server, role, OpenCVO.$_HERO_JUEXING);
    if (canAwaken && qualities[heroCard(hero).quality].star >= 5) {
      // Ten presses end early when a new level is reached. The player does not pay for the remaining ones.
      let presses = 0;
      while (presses < (isTenfold ? 10 : 1) && after.num < next.$_maxNum) {
        after.num += MIN_PROGRESS + Math.floor(random() * (MAX_PROGRESS - MIN_PROGRESS + 1));
        presses++;
      }
      const needed = presses * next.$_costNumOnce;
      // Crystals are used first and gold covers the shortage: with 10 needed and 7 held, the price
      // is 7 crystals plus gold for 3. A part that is zero drops out of the price.
      const owned = Math.min(needed, amountHeld(role, crystal));
      const price = [
        owned && `item,${CRYSTAL},${owned}`,
        needed > owned && `gold,${(needed - owned) * GOLD_PER_CRYSTAL}`,
      ];
      if (spend(server, role, price.filter(Boolean).join('|'))) {
        // Surplus progress carries over to the next level.
        if (after.num >= next.$_maxNum) Object.assign(after, { lv: before.lv + 1, num: after.num - next.$_maxNum });
        role.growth.awakening[$_pos] = after;
        countDeed(server, role, 'awaken', presses);
        // Update the hero, because it is stronger now.
        if (after.lv > before.lv) changeItem(server, role, hero, {});
      }
    }
    // Reads the stored state again, so a refused press returns the old values.
    const { lv, num } = progressOf(role, $_pos);
    return { $_pos, $_isLevelled: lv > before.lv, lv, $_num: num };
  });

  server.onCollect('improve', ({ role, repeat }) => {
    for (const { pos: $_pos } of fightersOf(role)) repeat(HeroJueXingCMD, { $_pos, $_num: 1 });
  });
};
