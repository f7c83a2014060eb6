import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player } from './player';
let player: Player;
beforeAll(async () => { player = await Player.begin(); });
afterAll(() => player.end());
test('x', async () => {
  player.page.page.on('console', (m) => { if (m.text().startsWith('ZZ')) process.stderr.write(`${m.text()}\n`); });
  for (const name of ['$_closeNoticeBtn', '$_btnEnter']) await player.tap(name);
  await player.reach('$_icon1');
  process.stderr.write('BUILT\n');
  for (const name of ['$_icon1', '$_dice', '$_btnStart']) await player.tap(name);
  await player.until(() => expect(player.playing).toHaveLength(1));
  const steps: string[] = [];
  while (steps.at(-1) !== '2-2') { steps.push(await player.page.run(() => gameHand.follow())); process.stderr.write(`${steps}\n`); }
  await new Promise((done) => setTimeout(done, 1500));
  await player.page.shot('zz');
  process.stderr.write(`${JSON.stringify(await player.page.run(() => (gameHand as any).zz()))}\n`);
}, 200000);
