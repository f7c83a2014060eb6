import { PlayerBot } from '../src/testing/PlayerBot';
import { averageProgress, power } from '../world/content/curve';

// Simulates a player who pays nothing for a month, and compares his progress with that of an average player. `SEED=2`
// simulates a player with other luck. With `CARELESS=1`, the player only strengthens his heroes after a defeat.

const DAYS = 30;
/** Maximum relative deviation from the average level. */
const MAX_DEVIATION = 0.15;

const player = new PlayerBot(Number(process.env.SEED ?? 1), process.env.CARELESS ? 'afterDefeats' : 'beforeFights');
console.log('day   level (average)  checkpoint (average)   won  lost   seconds   power / average');
for (let day = 1; day <= DAYS; day++) {
  const before = player.fights.length;
  player.playDay();
  const fights = player.fights.slice(before);
  const won = fights.filter(({ isWin }) => isWin).length;
  const seconds = fights.map((fight) => fight.seconds).sort((a, b) => a - b);
  const { f_level, f_checkPoint, f_fight } = player.role.values;
  const average = averageProgress(day);
  const isNear = Math.abs(f_level / average.level - 1) < MAX_DEVIATION;
  if (!isNear) process.exitCode = 1;
  const columns = [
    [`${isNear ? '✓' : '✗'} ${day}`, 4],
    [`${f_level} (${average.level})`, 17],
    [`${f_checkPoint} (${average.checkpoint})`, 22],
    [won, 6],
    [fights.length - won, 6],
    [Math.round(seconds[seconds.length >> 1] ?? 0), 10],
    [(f_fight / power(f_level)).toFixed(2), 18],
  ] as const;
  console.log(columns.map(([text, width]) => `${text}`.padStart(width)).join(''));
}
