import { expect, test } from 'vitest';
import { players } from '../../../world/core/players';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Image } from '../../engine';
import { type Game, isOpen, play } from '../../testing/play';
import { XuanyaoInfoCMD } from './messages';
import type { XuanyaoView } from './XuanyaoView';

const { XUANYAO } = ViewId;
const RETURN_TIME = 1000;
const model = () => models.f_getXuanyao();
const table = () => GameManager.cvo.f_getXuanyao();
const entry = (type: number, group: number, ...jobs: number[]) => ({
  $_typeId: type,
  $_groupId: group,
  $_players: jobs.map(($_guildjob, i) => ({
    $_roleid: 100 - i,
    $_rolename: `第${i}位`,
    $_guildjob,
    $_guilname: '',
    $_herobase: 1,
    $_herostar: 3,
    fc: 1000 - i,
    $_title: 0,
  })),
});
/**
 * Closes the presentation, which is a window with the best players. Then opens and closes the bag, so that the player
 * returns to the scene.
 */
function returnToScene(game: Game): void {
  game.close(XUANYAO);
  game.open(ViewId.BAG);
  game.close(ViewId.BAG);
  game.run(RETURN_TIME);
}

test('the player can switch off a presentation for the rest of the day', async () => {
  const game = await play({ level: 40, openDay: 3, login: false });
  game.role.seen = game.world.seconds - 3600;
  game.enter();
  game.runUntil(() => isOpen(XUANYAO), 'the presentation opens');
  game.run(RETURN_TIME);
  const [best] = players(game.world, game.role);
  expect(game.text('$_name1')).toBe(best.name);
  expect(game.sees('$_name2')).toBe(false);
  expect(game.sees('$_kaifu')).toBe(true);
  const heroes = model().$_infos[1][0].map(({ $_herobase }) => $_herobase);
  expect([heroes.length, new Set(heroes).size]).toEqual([3, 3]);
  game.tap('$_des0');
  expect([game.part<Image>('$_gou').source, model().$_daySelfIdList]).toEqual(['comN1_select_on_png', [3]]);
  // The tick stays when the server sends new data.
  game.server.push(XuanyaoInfoCMD, { $_entries: [entry(3, 100, 1)] });
  expect(game.part<Image>('$_gou').source).toBe('comN1_select_on_png');
  returnToScene(game);
  expect(isOpen(XUANYAO)).toBe(false);

  // The tick is saved, so it is still there after a restart on the same day.
  model().f_init();
  model().f_initData([entry(3, 100, 1), entry(3, 101, 1)]);
  expect(model().f_openView()).toBe(true);
  expect(model().$_nowIdList).toEqual([4]);
  expect(model().f_openView()).toBe(false);
});

test('the sample server presents the same players only once', async () => {
  const game = await play({ level: 40, openDay: 30, login: false });
  game.role.seen = game.world.seconds - 3600;
  const presentations = [1, 2, 3].map(() => {
    game.enter();
    game.run(RETURN_TIME);
    const shown = [...model().$_nowIdList];
    controls.$_login.f_doLoginOut(false, true);
    game.run(3000);
    return shown;
  });
  // Presentation 1 shows the three strongest players, presentation 2 the master of the strongest guild.
  expect(presentations).toEqual([[1], [2], []]);
});

test('the order and conditions of the table decide which presentation opens next', async () => {
  // If the list arrived later, the first presentation would open by itself.
  const game = await play({ level: 40, server: 'normal' });
  const rows = [
    [1, 0],
    [2, 0],
    [3, 100],
  ].map(([type, group]) => table().f_getCVO(type, group));
  Object.defineProperty(table(), 'f_openTimesLimit', { value: 5 });
  const best = { $_entries: [entry(2, 0, 1), entry(1, 0, 1, 1), entry(3, 100, 1), entry(9, 9, 1)] };
  game.server.push(XuanyaoInfoCMD, best);
  // The presentation for new servers (type 3) does not open on the first server day.
  expect(model().f_openView()).toBe(true);
  expect(model().f_openView()).toBe(true);
  expect(model().f_openView()).toBe(false);
  expect(model().$_nowIdList).toEqual([rows[0]?.id, rows[1]?.id]);

  const view = game.open<XuanyaoView>(XUANYAO, 1, 0);
  game.server.push(XuanyaoInfoCMD, best);
  expect(view.$_name1.text).toBe('第0位');
  expect(view.$_name2.text).toBe('第1位');
  expect(view.$_name3.text).toBe('');
  expect(view.$_stand3.visible).toBe(false);
});

test('the players in an entry of presentation type 0 are sorted by their position in the guild', async () => {
  await play({ level: 40 });
  // Each entry is sorted separately, so the player of the second entry comes last.
  model().f_initData([entry(0, 0, 10, 2, 2), entry(0, 0, 1), entry(1, 0)]);
  expect([0, 1, 2, 3].map((i) => model().f_getInfo(0, 0, i)?.$_guildjob)).toEqual([2, 2, 10, 1]);
  expect([model().f_getInfo(0)?.$_roleid, model().f_getInfo(1)]).toEqual([98, undefined]);
});

test('damaged saved data does not switch off any presentation', async () => {
  await play({ level: 40 });
  for (const broken of [5, { [models.$_role?.id ?? 0]: 'x' }, null]) {
    GameManager.$_localStorage.f_setItem('xuanyao', broken);
    expect(model().$_daySelfIdList).toEqual([]);
  }
});
