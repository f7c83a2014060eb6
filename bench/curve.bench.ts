import { PlayerBot } from '../src/testing/PlayerBot';
import { power, usualProgress } from '../world/content/curve';

// Plays one month as a player who pays nothing, and compares him with the values of `usual`. `SEED=2` plays another player;
// `CARELESS=1` plays one who only strengthens his heroes after a defeat.

const DAYS = 30;
/** Maximum relative deviation from the usual level. */
const NEAR = 0.15;

const player = new PlayerBot(Number(process.env.SEED ?? 1), !process.env.CARELESS);
console.log('day   level (usual)  checkpoint (usual)   won  lost   seconds   power, of the usual');
for (let day = 1; day <= DAYS; day++) {
  const before = player.fights.length;
  player.playDay();
  const fights = player.fights.slice(before);
  const won = fights.filter(({ isWin }) => isWin).length;
  const seconds = fights.map((fight) => fight.seconds).sort((a, b) => a - b);
  const { f_level, f_checkPoint, f_fight } = player.role.values;
  const planned = usualProgress(day);
  const isNear = Math.abs(f_level / planned.level - 1) < NEAR;
  if (!isNear) process.exitCode = 1;
  const columns = [
    [`${isNear ? '✓' : '✗'} ${day}`, 4],
    [`${f_level} (${planned.level})`, 14],
    [`${f_checkPoint} (${planned.checkpoint})`, 20],
    [won, 6],
    [fights.length - won, 6],
    [Math.round(seconds[seconds.length >> 1] ?? 0), 10],
    [(f_fight / power(f_level)).toFixed(2), 22],
  ] as const;
  console.log(columns.map(([text, width]) => `${text}`.padStart(width)).join(''));
}
