import { beforeEach, expect, it } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { type Game, play } from '../../testing/play';
import { fightInTower } from './fixture';

let game: Game;
const model = () => GameManager.$_model.f_getBattle();
const control = () => GameManager.$_control.$_battle;
const xs = (...names: string[]) => names.map((name) => (game.sees(name) ? game.part<{ x: number }>(name).x : null));

beforeEach(async () => {
  game = await play({ level: 30 });
  game.role.values.f_checkPoint = 5;
  game.allow(/viewID:(17|112|187|189)/);
});

it('the buttons of a fight, in their rows', () => {
  fightInTower(game, 0.5);
  expect(xs('$_auto', '$_rate', '$_zhenxin', '$_exit', '$_skip')).toEqual([19, 97, 175, 635, 557]);
  expect(game.text('$_timer')).toBe('01:00');
});
