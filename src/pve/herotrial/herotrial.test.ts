import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { FREE, levels, MAX_BOUGHT, PRICE } from '../../../world/pve/herotrial/tables';
import { ActivityConst } from '../../activity/framework/ActivityConst';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { f_heroTrial } from './battle';
import { trialLevel } from './levels';
import { YxslHurtInfoCMD } from './messages';

/** Server day on which the first trial begins. */
const DAY = 22;
let game: Game;
const model = () => models.f_getYxsl();
const progress = () => game.role.heroTrial;
const isRed = () => models.red.f_isRed(RedId.HERO_TRIAL);
const openPage = () => game.open(ViewId.ACTIVITY_TITLE, ActivityConst.$_YXSL);
const leave = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, false);
  game.run();
};

async function begin(date?: Date): Promise<void> {
  game = await play({ openDay: DAY, login: false, date });
  growTo(game.world, game.role, DAY);
  game.enter();
  game.run();
}

it('a fight reports its damage and uses up an attempt', async () => {
  await begin();
  openPage();
  expect(model().f_getActIDArr()).toEqual([1]);
  expect(isRed()).toBe(true);
  expect(game.text('$_count')).toBe(`剩余次数：${FREE}/${FREE}`);
  game.tap('$_fight');
  const { damage, data } = fightOut(game, 'enemies');
  game.run();
  const dealt = damage((data as { $_monsterid: number }).$_monsterid);
  const { level, goal } = trialLevel(levels.rows, dealt);
  expect([dealt, game.text('$_bartext')]).toEqual([model().$_score, `${dealt}/${goal}`]);
  expect([isOpen(ViewId.GAME_OVER_WIN), game.server.received(YxslHurtInfoCMD)]).toEqual([
    true,
    [{ id: 1, $_hurt: dealt }],
  ]);
  expect([level, progress().fought]).toEqual([model().$_chooseLv, { 1: 1 }]);
  leave();
  expect([isOpen(ViewId.ACTIVITY_TITLE), game.text('$_count')]).toEqual([true, `剩余次数：${FREE - 1}/${FREE}`]);
});

it('a player without attempts can buy one', async () => {
  await begin();
  openPage();
  progress().fought[1] = FREE;
  game.role.values.f_gold = PRICE;
  game.world.drop();
  game.runUntil(() => model().f_getLeft(1) === 0 && !isRed(), 'the update arrives');
  game.tap('$_fight');
  expect(game.text('$_txtDesc2')).toContain(`${MAX_BOUGHT}`);
  game.tap('$_btn2Back');
  expect(game.toasts()).toEqual(['购买成功']);
  expect(game.role.values.f_gold).toBe(0);
  expect(model().f_getLeft(1)).toBe(1);
  expect(isRed()).toBe(true);
});

it('a fight counts once if the connection drops before the response arrives', async () => {
  await begin();
  f_heroTrial(1);
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  const release = game.server.hold();
  fightOut(game, 'enemies');
  game.run();
  expect(progress().fought).toEqual({ 1: 1 });
  game.world.drop();
  release();
  game.run(3000);
  expect([progress().fought, game.toasts()]).toEqual([{ 1: 1 }, []]);
});

it('a fight counts even if the trial ends during the fight', async () => {
  await begin(new Date(2024, 4, 8, 23, 59, 30));
  growTo(game.world, game.role, DAY + 6);
  game.world.drop();
  game.runUntil(() => model().f_getActIDArr()[0] === 2, 'the second boss is available');
  // The fight would wait behind the level-up screen.
  game.runUntil(() => isOpen(ViewId.GONGXI_SHENGJI), 'the level-up screen is open');
  game.close();
  openPage();
  f_heroTrial(2);
  game.run(60_000);
  fightOut(game, 'enemies');
  game.run();
  expect(model().f_getActIDArr()).toEqual([]);
  expect(progress().fought).toEqual({});
  expect(progress().spare[2]).toBe(FREE - 1);
  leave();
  expect([isOpen(ViewId.ACTIVITY_TITLE), isRed()]).toEqual([false, false]);
});

it('the damage determines the level and the progress to the next level', () => {
  const rows = [
    { lv: 1, $_hurtdown: 0, $_hurtup: 100 },
    { lv: 2, $_hurtdown: 100, $_hurtup: 300 },
    { lv: 3, $_hurtdown: 300, $_hurtup: 900 },
  ];
  expect([0, 50, 100, 200, 600, 900, 5000].map((damage) => Object.values(trialLevel(rows, damage)))).toEqual([
    [1, 100, 0],
    [1, 100, 0.5],
    [2, 300, 0],
    [2, 300, 0.5],
    [3, 900, 0.5],
    [3, 900, 1],
    [3, 900, 1],
  ]);
});
