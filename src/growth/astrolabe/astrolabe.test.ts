import { expect, test } from 'vitest';
import { lineup, player } from '../../../world/core/players';
import { reward, setValues } from '../../../world/core/values';
import { HOURGLASS, STARDUST } from '../../../world/growth/astrolabe/goods';
import { starSkillId } from '../../../world/growth/astrolabe/skills';
import { fightersOf, heroCard } from '../../../world/hero/lineup/strength';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { gotoSource } from '../../items/tips/ItemTujing';
import { type Game, isOpen, play } from '../../testing/play';
import { StarPlateChangeCMD, StarPlateResetCMD, StarPlateTimeCMD, StarPlateUpCMD } from './messages';
import { joinPoints, rowsOf } from './points';
import type { StarPlateCVO } from './tables';

const LEVEL = 57;
/** Number of the plate for heroes without a camp, such as the main role. In the tables, they have camp 4. */
const PLATE = 4;
/** Ids of the plate's first three stars and of its first large star. */
const [ROOT, LEFT, RIGHT, LARGE] = [401, 402, 403, 405];
const model = () => models.f_getStarPlate();
let game: Game;

/** Opens a star and buys its next level. */
function buy(id: number): void {
  game.open(ViewId.STAR_PLATE_UN_LOCK, id, (model().$_data.get(id)?.lv ?? 0) + 1);
  game.run();
  game.tap('$_unLockBtnImg');
}

/** Starts the game with these stars lit, and opens the plate. */
async function openPlate(...lit: number[]): Promise<void> {
  game = await play({ level: LEVEL, astrolabe: { stars: lit.map((id) => ({ id, lv: 1, end: 0 })) } });
  reward(game.world, game.role, `item,${STARDUST},5000|coin,1000000|gold,1000`);
  game.open(ViewId.STAR_PLATE_POINT, PLATE);
  game.run();
}

test('the player can light a star only after the star that it requires', async () => {
  await openPlate();
  expect(models.red.f_isRed2(RedId.ASTROLABE, PLATE)).toBe(true);
  const before = game.role.values.f_fight;
  buy(LEFT);
  expect([game.server.received(StarPlateUpCMD), game.toasts()]).toEqual([[], [expect.stringContaining('需要先点亮')]]);

  // The first star has no waiting time. The client must light it at once, even if its clock is behind the server's.
  // After these 700 ms, the server's clock shows the next second, but the client's clock does not.
  game.run(700);
  buy(ROOT);
  expect([model().f_getLv(ROOT), isOpen(ViewId.STAR_PLATE_UP)]).toEqual([1, false]);
  game.run(2000);
  expect(game.toasts().filter((text) => text.includes('已点亮'))).toHaveLength(1);
  expect(game.role.values.f_fight).toBeGreaterThan(before);
});

test('a star in progress strengthens the heroes once its time has passed', async () => {
  await openPlate(ROOT);
  buy(LEFT);
  expect(isOpen(ViewId.STAR_PLATE_UP)).toBe(true);
  expect(model().f_isOnTime(LEFT)).toBe(true);
  expect(model().f_isActive(LEFT)).toBe(false);
  const strength = game.role.values.f_fight;
  buy(RIGHT);
  game.toasts();
  game.run(302_000);
  expect([model().f_getLv(LEFT), model().f_getLv(RIGHT)]).toEqual([1, 1]);
  expect(game.toasts().filter((text) => text.includes('已点亮'))).toHaveLength(2);
  game.run(10_000);
  expect(game.role.values.f_fight).toBeGreaterThan(strength);
});

test('closing a plate leads back to the overview', async () => {
  game = await play({ level: LEVEL });
  game.open(ViewId.STAR_PLATE);
  game.run(2500);
  game.tap('$_imgDown');
  expect([isOpen(ViewId.STAR_PLATE_POINT), game.text('$_titleTxt')]).toEqual([true, '沙漏星盘　0/14']);
  game.tap('$_closeBtn');
  expect([isOpen(ViewId.STAR_PLATE_POINT), isOpen(ViewId.STAR_PLATE)]).toEqual([false, true]);
});

test('a star whose time passes while the player is offline is lit at the next login', async () => {
  const end = new Date(2024, 4, 8, 9).getTime() / 1000;
  game = await play({ level: LEVEL, astrolabe: { stars: [{ id: ROOT, lv: 1, end }] } });
  expect(model().f_isActive(ROOT)).toBe(true);
  expect(game.role.astrolabe.stars).toEqual([{ id: ROOT, lv: 1, end: 0 }]);
  expect(game.toasts()).toEqual([]);
});

test('the player can complete a level immediately for hourglasses, or for diamonds if he has no hourglass', async () => {
  await openPlate();
  buy(ROOT);
  buy(LEFT);
  const { f_gold } = game.role.values;
  game.tap('$_costBtnBg');
  expect([game.server.received(StarPlateTimeCMD), f_gold - game.role.values.f_gold]).toEqual([
    [{ id: LEFT, type: 2 }],
    2,
  ]);
  expect([model().f_getLv(LEFT), isOpen(ViewId.STAR_PLATE_UP)]).toEqual([1, false]);

  reward(game.world, game.role, `item,${HOURGLASS},1`);
  buy(RIGHT);
  game.toasts();
  game.tap('$_costBtnBg');
  expect(game.server.received(StarPlateTimeCMD)[1]).toEqual({ id: RIGHT, type: 1 });
  // The player is told about the new level only once, although the model looks for completed levels every second.
  game.run(3000);
  expect(game.toasts().filter((text) => text.includes('已点亮'))).toHaveLength(1);
});

test('a large star gives its skill only to heroes of its camp', async () => {
  await openPlate(ROOT, LEFT, RIGHT, LARGE);
  const skill = starSkillId(PLATE, 1, 1);
  expect(model().f_getActiveSkillId(PLATE)).toEqual([skill]);
  const heroes = models.f_getItems().f_getHeroStore().f_getBattleList();
  for (const hero of heroes.filter((one) => !!one)) {
    expect(hero.f_getPsSkillList().includes(skill)).toBe(hero.f_heroCVO?.$_camp === PLATE);
  }

  const { world, role } = game;
  const seen = lineup(world, player(world, role, role.id) as never);
  const camps = fightersOf(role).map((hero) => [hero.pos, heroCard(hero).camp]);
  for (const [pos, camp] of camps) {
    expect(seen.find(({ $_pos }) => $_pos === pos)?.$_psSkills.includes(skill)).toBe(camp === PLATE);
  }
});

test('the link in the tips of stardust leads to the exchange, whose costs only the server checks', async () => {
  game = await play({ level: LEVEL });
  const items = GameManager.cvo.f_getItem();
  const source = items.f_getTujing(items.f_getCvo(STARDUST)?.f_tujingIds[0] ?? 0);
  if (source) gotoSource(source);
  game.run(2500);
  game.tap('$_imgDown');
  game.tap('$_changeBtn');
  game.tap('$_btn');
  expect(game.server.received(StarPlateChangeCMD)).toHaveLength(1);
});

test('the description of a star shows the sum of the attributes of its levels', async () => {
  await openPlate();
  const table = GameManager.cvo.f_getStarPlate();
  for (const id of [ROOT, LEFT, LARGE]) {
    const rows = [1, 2, 3].flatMap((lv) => table.f_getCVO(id, lv) ?? []);
    const given = rows.map(({ $_attr }) => $_attr.f_getAttrValue($_attr.f_keys[0]));
    const sums = given.map((_, i) => given.slice(0, i + 1).reduce((sum, value) => sum + value));
    expect(rows.map(({ f_desc }) => Number(/\+(\d+)/.exec(f_desc)?.[1]))).toEqual(sums);
  }
});

test('resetting a plate returns the costs of its stars', async () => {
  await openPlate();
  game.tap('$_resetImg');
  expect([game.toasts(), game.server.received(StarPlateResetCMD)]).toEqual([['这座星盘还没有点亮的星辰'], []]);
  const count = () => models.f_getItems().f_getSelfCount(STARDUST);
  const dust = count();
  buy(ROOT);
  expect(count()).toBeLessThan(dust);
  setValues(game.world, game.role, { f_gold: 0 });
  game.run(1000);
  if (isOpen(ViewId.STAR_PLATE_UP)) game.close(ViewId.STAR_PLATE_UP);
  game.run();
  game.tap('$_resetImg');
  game.tap('$_btnYes');
  expect(game.server.received(StarPlateResetCMD)).toEqual([]);
  setValues(game.world, game.role, { f_gold: 100 });
  game.run();
  controls.$_starPlate.f_reset(PLATE);
  game.run();
  expect(game.role.astrolabe.stars).toEqual([]);
  expect(model().starsOnPlate(PLATE)).toEqual([]);
  expect(count()).toBe(dust);
});

test.each([
  // Star 3 has two parents without other children. It is the right child of star 1 and the left child of star 2.
  [{ 1: [], 2: [], 3: [1, 2] }, [[1, 2], [3]], { 1: [undefined, 3], 2: [3, undefined] }],
  [{ 1: [], 2: [1], 3: [1], 4: [2], 5: [2, 3], 6: [3] }, [[1], [2, 3], [4, 5, 6]], { 2: [4, 5], 3: [5, 6] }],
  // Star 4 has two parents. One of them, star 2, also has star 3 as a child.
  [
    { 1: [], 2: [], 3: [2], 4: [1, 2] },
    [
      [1, 2],
      [4, 3],
    ],
    { 1: [4, undefined], 2: [3, 4] },
  ],
  // Stars 11 and 12 are on another plate.
  [{ 1: [], 2: [1], 11: [], 12: [11, 1] }, [[1], [2]], {}],
])('arranges stars below the stars that they require: %j', (needs, rows, children) => {
  const firsts = Object.entries(needs).map(([id, others]) => ({
    id: Number(id),
    $_type: Number(id) > 10 ? 2 : 1,
    $_preCond: (others as number[]).map((other) => [other, 1]),
  }));
  const points = joinPoints(firsts as unknown as StarPlateCVO[]);
  expect(rowsOf(points, 1).map((row) => row.map(({ id }) => id))).toEqual(rows);
  for (const [id, [left, right]] of Object.entries(children)) {
    expect([points.get(Number(id))?.$_leftId, points.get(Number(id))?.$_rightId]).toEqual([left, right]);
  }
});
