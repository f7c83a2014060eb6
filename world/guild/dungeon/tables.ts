import { GuildCopyArgsCVO, GuildCopyCVO } from '../../../src/guild/dungeon/tables';
import { MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { talentsOf } from '../../battle/skills/talents';
import { bosses, sizeOf, stats } from '../../content/cast';
import { averageHero, averageProgress, daily, power } from '../../content/curve';
import { good, goods, registerGoods } from '../../content/goods';
import { enemyId, Scene } from '../../content/ids';
import { type Boss, FIGHT_SECONDS, newBoss } from '../../pve/worldboss/bosses';
import { block } from '../../tables/write';

export const LAST_LEVEL = 30;
/** Maximum number of attacks that a player can have left. */
export const MAX_ATTACKS = 5;
/** Seconds until a player gets another attack. */
export const RESTORE_SECONDS = 7200;
/** Players get new attacks from this hour to midnight. */
export const OPENING_HOUR = 8;
/** Maximum number of attacks that a player can buy per day. */
export const MAX_PURCHASES = 3;
export const ATTACK_PRICE = 'gold,50';

/** The client shows the bonus (`BONUS`) as this item. */
export const [FIRE] = registerGoods([
  good(40_028_001, '战意之火', 30, 5, 'flame', 'red', '点燃后，全体成员的英雄在公会副本中都会更强'),
]);
/** Bonus that a member can buy for all members, up to `most` times. `rate` is per 10,000. */
export const BONUS = { rate: 500, seconds: 1800, most: 4, price: 'gold,30' };

/** Server day on which an average guild reaches a level of the dungeon. */
const dayOf = (level: number) => (level / 3) ** 2;
/** Role level for which the boss of a level is balanced. */
const roleLevel = (level: number) => averageProgress(dayOf(level)).level;
/** Average number of attacks per simulated member and hour. */
const ATTACKS_PER_HOUR = 1 / 6;
/** Number of members for which the HP of the bosses are balanced. */
const MEMBERS = 18;

const cardAt = (level: number) => bosses[(level - 1) % bosses.length];
/** Returns the id of a level's boss. The offset 100 keeps it different from all other enemies with the same card. */
const idAt = (level: number) => enemyId(cardAt(level).id, 100 + level);
/** Creates the boss of a level with full HP. `born` is the time of his arrival in server seconds. */
export const bossAt = (level: number, born: number): Boss => {
  const hours = 24 * (dayOf(level + 1) - dayOf(level));
  return newBoss(cardAt(level).id, roleLevel(level), born, hours, MEMBERS, ATTACKS_PER_HOUR);
};

const levelNumbers = Array.from({ length: LAST_LEVEL }, (_, i) => i + 1);
export const levels = block(
  GuildCopyCVO,
  levelNumbers.map((id) => {
    const worth = daily(roleLevel(id));
    return {
      id,
      $_name: `第${id}关`,
      $_monsterId: idAt(id),
      $_challengeTime: FIGHT_SECONDS,
      $_challengeReward: goods(worth / 40, 'guild_coin', 'coin'),
      $_killReward: goods(worth / 10, 'guild_coin', 40_000_031),
      $_passReward: goods(worth / 8, 'gold'),
      $_sceneId: Scene.BATTLE + ((id - 1) % 5),
      $_scrollerItemBg: `jtfb_bg_${(id - 1) % 5}_png`,
      $_scrollerItemIcon: `jtfb_boss_${cardAt(id).id}_png`,
    };
  }),
);
export const rowOf = (level: number) => levels.rows[level - 1];
export const rules = block(GuildCopyArgsCVO, [
  { $_type: 1, $_arg1: `${MAX_PURCHASES}`, $_arg2: ATTACK_PRICE },
  { $_type: 2, $_arg1: `${OPENING_HOUR}:00|24:00`, $_arg2: `${RESTORE_SECONDS}` },
  { $_type: 3, $_arg1: `${((24 - OPENING_HOUR) * 3600) / RESTORE_SECONDS}`, $_arg2: `${MAX_ATTACKS}` },
  {
    $_type: 4,
    $_arg1: `${BONUS.rate}|${BONUS.seconds}`,
    $_arg2: `${BONUS.most}`,
    $_arg3: `${BONUS.price}|item,${FIRE.id},1`,
  },
]);

/** Factor for the bosses' attack, so that an average line-up survives a whole fight. */
const STRENGTH = 0.2;
export const monsters = block(
  MonsterRow,
  levelNumbers.map((id) => {
    const card = cardAt(id);
    const level = roleLevel(id);
    return {
      id: idAt(id),
      $_heroBase: card.id,
      $_scale: sizeOf(card.type),
      $_type: card.type,
      $_passiveSkill: talentsOf(card).join(','),
      lev: averageHero(level).level,
      $_skillModel: true,
      ...stats(card, (STRENGTH * power(level)) / 320),
      $_hpMax: bossAt(id, 0).maxHp,
    };
  }),
);
