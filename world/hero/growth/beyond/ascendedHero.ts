import { OpenCVO } from '../../../../src/core/config/OpenCVO';
import { SaveDataUtil } from '../../../../src/core/save/SaveDataUtil';
import { HeroSantaConst as Beyond } from '../../../../src/hero/growth/beyond/HeroSantaConst';
import { ItemsConst } from '../../../../src/items/stores/ItemsConst';
import { card, qualities } from '../../../content/cast';
import { opensAt } from '../../../content/curve';
import { heroItem } from '../../../content/ids';
import { adminCommands } from '../../../core/admin';
import { isOpen } from '../../../core/gates';
import { starOf } from '../../../items/recycle/growth';
import { changeItem, giveItem, type Thing } from '../../../items/stores/things';
import type { Feature, GameServer } from '../../../server/GameServer';
import type { Role } from '../../../server/World';
import { fightersOf } from '../../lineup/strength';
import { bookItem, FORGE_STONE, HOLE_STONE, LOCK_CHAIN, stoneItem } from './items';
import { highestUnlocked, holeOf, type Progress } from './server';
import { LAST_STAR, skills } from './tables';

// Gives test roles a hero with more than ten stars, so that testers can see the screens for such heroes. An average
// player does not have one yet.

const { $_NORMAL_TUPO_MAX } = Beyond;
/** Card of this hero. */
const CARD = 209;
/** Position in the line-up at which it replaces the present hero. */
const POSITION = 5;
const SUPPLIES: readonly (readonly [item: number, count: number])[] = [
  ...[1, 2, 3, 4, 5, 6].flatMap((type) => [3, 4, 5].map((quality) => [stoneItem(type, quality), 9 - quality] as const)),
  ...[1, 4, 7, 9, 11].map((n) => [bookItem(n), 1] as const),
  [FORGE_STONE, 300],
  [HOLE_STONE, 80],
  [LOCK_CHAIN, 3],
];

/** Returns the weapon level, books and stones for the new hero: slightly less than the most that his stars allow. */
function progressFor(hero: Thing): Progress {
  const star = starOf(hero);
  const [books, stones, open]: [Progress['books'], Progress['stones'], number[]] = [{}, {}, []];
  for (let hole = 1; hole < highestUnlocked(star, '$_skillCount'); hole++)
    books[hole] = skills.rows[(2 * hole) % skills.rows.length].$_itemId;
  for (let hole = 1; hole < highestUnlocked(star, '$_holeCount'); hole++) {
    open.push(hole);
    const type = holeOf(hero, hole)?.$_itemType || 1 + (hole % 2);
    stones[hole] = stoneItem(type, 4);
  }
  return { weapon: Math.max(0, highestUnlocked(star, '$_maxLev') - 2), locked: 0, open, books, stones };
}

/**
 * Replaces the hero in the last battle position by one with `star` stars. Gives the role books, stones and materials.
 */
function giveAscendedHero(server: GameServer, role: Role, star: number): void {
  const hero = fightersOf(role).find(({ pos }) => pos === POSITION);
  if (!hero) return;
  const extras = { [ItemsConst.$_EXATTR_TUPO]: star - qualities[card(CARD).quality].star };
  changeItem(server, role, hero, { item: heroItem(CARD), extras });
  role.beyond[hero.id] = progressFor(hero);
  // The player has already opened the screen for this hero, so the hero screen has no red dot for it.
  role.config.text += `${SaveDataUtil.$_HERO_SANTA_OPEN},${hero.id};`;
  for (const [item, count] of SUPPLIES) giveItem(server, role, item, count);
}

export const ascendedHero: Feature = (server) => {
  server.onGrowTo((role, level) => {
    role.beyond = {};
    const isTester = /^(?:day\d+|all)\b/.test(role.account);
    if (isTester && isOpen(server, role, OpenCVO.$_HERO_SANTA)) {
      giveAscendedHero(server, role, $_NORMAL_TUPO_MAX + Math.floor((level - opensAt(OpenCVO.$_HERO_SANTA)) / 2));
    }
  });
};
adminCommands.push({
  type: '角色',
  cmd: 'santa',
  desc: '第5阵位换上圣阶英雄 星级（重新登录后可见）',
  example: 'santa 22',
  run(server, role, star) {
    if (!(star >= $_NORMAL_TUPO_MAX && star <= LAST_STAR)) return `${$_NORMAL_TUPO_MAX} ~ ${LAST_STAR}`;
    giveAscendedHero(server, role, star);
    return `${card(CARD).name} ${star}`;
  },
});
