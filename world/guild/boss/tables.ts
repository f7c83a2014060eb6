import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GbossLabel } from '../../../src/guild/boss/GbossConst';
import { GbossPlacesCVO } from '../../../src/guild/boss/tables';
import { amounts } from '../../content/goods';
import { Scene } from '../../content/ids';
import { FIGHT_SECONDS } from '../../pve/worldboss/bosses';
import { block } from '../../tables/write';
import { BLUEPRINT, NOTES } from '../science/goods';
import { SCORE } from './goods';

/** Card of the boss, a dragon. */
export const CARD = 601;
/** Maximum number of attacks on the boss per event. */
export const BOSS_ATTACKS = 3;
/** Maximum number of attacks on other players per event. */
export const PLAYER_ATTACKS = 5;
/** Players with less score cannot be attacked. An average attack on the boss gives 100. */
export const MIN_SCORE = 30;
const PLAYER_SECONDS = 60;

const labels: Readonly<Record<number, number>> = {
  [GbossLabel.BOSS_ATTACKS]: BOSS_ATTACKS,
  [GbossLabel.PLAYER_ATTACKS]: PLAYER_ATTACKS,
  [GbossLabel.FIGURE]: CARD,
  [GbossLabel.SCORE]: SCORE,
  [GbossLabel.BOSS_TIME]: 1000 * FIGHT_SECONDS,
  [GbossLabel.PLAYER_TIME]: 1000 * PLAYER_SECONDS,
  [GbossLabel.BOSS_SCENE]: Scene.BATTLE + 4,
  [GbossLabel.PLAYER_SCENE]: Scene.ARENA,
  [GbossLabel.MIN_SCORE]: MIN_SCORE,
};
export const constants = block(
  LabelCVO,
  Object.entries(labels).map(([id, value]) => ({ id: Number(id), $_valueStr: `${value}` })),
);

/** Returns the reward for a rank. It consists of only two parts, because the list has no room for a third one. */
const prize = (item: number, count: number, guild_coin: number) =>
  [`item,${item},${count}`, amounts({ guild_coin })].join('|');
/** Rewards for each member who has taken part, by the rank of the guild. */
export const guildPrizes = block(GbossPlacesCVO, [
  { $_places: '1', $_gains: prize(BLUEPRINT, 6, 300) },
  { $_places: '2', $_gains: prize(BLUEPRINT, 5, 250) },
  { $_places: '3', $_gains: prize(BLUEPRINT, 4, 200) },
  { $_places: '4,10', $_gains: prize(BLUEPRINT, 3, 150) },
  { $_places: '11,20', $_gains: prize(BLUEPRINT, 3, 100) },
]);
/** Rewards for a member, by his own rank. */
export const rolePrizes = block(GbossPlacesCVO, [
  { $_places: '1', $_gains: prize(NOTES, 45, 500) },
  { $_places: '2', $_gains: prize(NOTES, 38, 400) },
  { $_places: '3', $_gains: prize(NOTES, 32, 300) },
  { $_places: '4,10', $_gains: prize(NOTES, 25, 250) },
  { $_places: '11,20', $_gains: prize(NOTES, 20, 200) },
  { $_places: '21,50', $_gains: prize(NOTES, 15, 150) },
]);
/** Returns the reward for a rank, or an empty text if the rank is too low. */
export const prizeAt = (prizes: typeof rolePrizes, rank: number): string =>
  prizes.rows.find(({ $_places = '' }) => {
    const [first, last = first] = $_places.split(',').map(Number);
    return first <= rank && rank <= last;
  })?.$_gains ?? '';

/** Reward for each attack on the boss. */
export const ATTACK_REWARD = `item,${NOTES},3|guild_coin,50`;
