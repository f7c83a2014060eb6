import { beforeEach, expect, it } from 'vitest';
import { opensAt } from '../../../world/content/curve';
import { giveItem } from '../../../world/items/stores/things';
import { DIFFICULTIES, stages } from '../../../world/pve/crawl/tables';
import { DungeonConst } from '../../battle/flow/DungeonConst';
import type { End } from '../../battle/flow/modes';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { f_dilao, starsOf } from './battle';
import { HpKind } from './CrawlConst';
import {
  DiLaoBuffCMD,
  DiLaoENDTime,
  DiLaoHpCMD,
  DiLaoInfoCMD,
  DiLaoItemUseCMD,
  DiLaoResCMD,
  DiLaoStarCMD,
} from './messages';

const model = () => models.f_getDungeon();
let game: Game;
beforeEach(async () => {
  game = await play({ level: 60, openDay: 7 });
  controls.$_dungeon.f_qxdlSaveHero();
  game.run();
  game.toasts();
});
/** Sets the last cleared stage and reconnects, so that the client receives the new state. */
const crawlTo = (stage: number, more: object = {}) => {
  Object.assign(game.role.crawl, { stage, ...more });
  game.world.drop();
  game.run(20_000);
};

it('heroes enter the next fight with the HP and anger that they have left', () => {
  const [first, second] = model().$_saveData.map(({ id }) => id);
  game.server.push(DiLaoHpCMD, {
    $_kind: HpKind.OWN,
    $_hp: new Map([
      [first, 0],
      [second, 700],
    ]),
  });
  model().$_dilaoAnger = new Map([[second, 250]]);
  const state = () => model().f_qxSelf.map(({ $_serverId, $_curHp, $_curAng }) => [$_serverId, $_curHp, $_curAng]);
  expect(state()).toEqual([[second, 700, 250]]);
  // After this potion the next fight starts with full anger.
  game.server.push(DiLaoItemUseCMD, { $_items: [DungeonConst.$_QXDL_ANGER] });
  expect(state()).toEqual([[second, 700, 1000]]);
  // Heroes who are not in the latest HP message have full HP.
  game.server.push(DiLaoHpCMD, { $_kind: HpKind.OWN, $_hp: new Map() });
  expect(model().f_qxSelf).toHaveLength(2);
  game.server.push(DiLaoItemUseCMD, { $_items: [] });
  expect(model().f_getQXDLItemIsUse(DungeonConst.$_QXDL_ANGER)).toBe(false);
});

it('buffs that are used up have no effect, and buffs that are not for the own heroes are put on the enemies', () => {
  const [own] =
    stages.rows
      .find(({ $_buffId }) => $_buffId)
      ?.$_buffId.split('|')
      .map(Number) ?? [];
  const buff = (id: number, $_buffId: number, $_times: number) => ({ id, $_buffId, $_isUse: true, $_times });
  game.server.push(DiLaoBuffCMD, { $_buffs: [buff(1, own, -1), buff(2, own, 0), buff(3, 2_200_001, 2)] });
  const { $_qxBuffIdList, $_qxBuffList, $_qxEnemyBuffList } = model();
  expect($_qxBuffIdList).toEqual([1, 2, 3]);
  expect($_qxBuffList).toEqual([own]);
  expect($_qxEnemyBuffList).toEqual([2_200_001]);
});

it.each([
  [{ isWin: true, dead: 0, seconds: 45.5 }, { win: 1, nodead: 0, time: 46 }, [true, true, true]],
  [{ isWin: true, dead: 1, seconds: 45.5 }, { win: 1, nodead: 0, time: 45 }, [true, false, false]],
  [{ isWin: true, dead: 0, seconds: 1 }, { win: 1, nodead: 0 }, [true, true, false]],
])('a fight that ends with %o, under the conditions %o, earns the stars %o', (end, $_conditionData, stars) => {
  expect(starsOf({ ...end, data: { $_conditionData } } as unknown as End)).toEqual(stars);
});

it('after a defeat the player cannot fight again before he has revived a hero', () => {
  f_dilao(1);
  fightOut(game, 'enemies');
  // Some servers do not respond to a defeat.
  expect(controls.$_battle.f_isWaiting).toBe(false);
  game.run();
  expect([isOpen(ViewId.GAME_OVER_FAIL), isOpen(ViewId.DI_LAO_OVER_WIN)]).toEqual([true, false]);
  const { stage, stars } = game.role.crawl;
  expect(stage).toBe(0);
  expect(stars).toBe(0);
  expect(model().f_areAllDead).toBe(true);
  game.close();
  open(ViewId.DI_LAO_PREPER, 1, 1);
  game.run();
  game.tap('$_fight');
  expect(game.toasts()).toEqual(['队伍已全部阵亡，请先使用复活药']);
});

it.each([
  ['the response to the victory', () => game.server.breakAfter(DiLaoResCMD)],
  ['the report of the stars', () => game.server.breakBefore(DiLaoStarCMD)],
])('the stars of a victory count even if %s was lost with the connection', (_, loseConnection) => {
  // The next stage is a shop, which a victory without a fight completes.
  const SHOP = 4;
  crawlTo(SHOP - 2);
  f_dilao(SHOP - 1);
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  loseConnection();
  fightOut(game, 'own');
  game.run(20_000);
  const { stage, stars } = game.role.crawl;
  expect(stage).toBe(SHOP - 1);
  expect(stars).toBeGreaterThan(0);
  expect(model().$_qxStar).toBe(stars);
});

it('a second defeat in the same stage shows no error message', () => {
  for (let i = 0; i < 2; i++) {
    f_dilao(1);
    fightOut(game, 'enemies');
    game.run();
    expect([isOpen(ViewId.GAME_OVER_FAIL), game.toasts()]).toEqual([true, []]);
    controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, false);
    game.role.crawl.hp = {};
    controls.$_dungeon.f_qxdlSaveHero();
    game.world.push(DiLaoHpCMD, { $_kind: HpKind.OWN, $_hp: new Map() }, game.role);
    game.run(2000);
    game.toasts();
  }
});

it('a victory after the end of the period is refused with a message', () => {
  f_dilao(1);
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  // When a new period begins, the server deletes the crawl team.
  Object.assign(game.role.crawl, { team: { heroes: [], power: 0, spirit: 0 } });
  fightOut(game, 'own');
  game.run();
  expect([game.role.crawl.stage, game.toasts()]).toEqual([0, ['已经过期了']]);
});

it('a potion is only used up if it has an effect', () => {
  const { $_QXDL_HP, $_QXDL_HP_FULL } = DungeonConst;
  const held = () => [$_QXDL_HP_FULL, $_QXDL_HP].map((item) => models.f_getItems().f_getCountByBase(item));
  for (const item of [$_QXDL_HP, $_QXDL_HP_FULL]) giveItem(game.world, game.role, item);
  game.run();
  const [revivals, healings] = held();
  game.open(ViewId.DI_LAO_PREPER, [1, 1]);
  game.run();
  game.tap('$_item0');
  expect(game.toasts()).toEqual(['没有倒下的英雄']);
  // The server must also refuse potions that have no effect.
  const use = (item: number) => {
    const id = models.f_getItems().f_getBagStore().f_getItemByBase(item)?.id ?? 0;
    controls.$_items.f_useItems(id, 1, item);
    game.run();
  };
  for (const item of [$_QXDL_HP, $_QXDL_HP_FULL]) use(item);
  expect([game.toasts(), held()]).toEqual([
    ['条件尚未达到', '条件尚未达到'],
    [revivals, healings],
  ]);

  const [{ id }] = model().$_saveData;
  game.role.crawl.hp[id] = 1;
  use($_QXDL_HP);
  expect([held(), game.role.crawl.hp[id] > 1]).toEqual([[revivals, healings - 1], true]);
});

it('two quick taps on a chest complete only the stage of the chest, not the next battle', () => {
  crawlTo(7);
  f_dilao(8);
  f_dilao(8);
  game.run();
  expect([game.role.crawl.stage, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([8, true]);
  controls.$_dungeon.f_settleStage();
  game.run();
  expect([game.role.crawl.stage, game.server.received(DiLaoResCMD).length]).toEqual([8, 2]);
});

it('a buff costs its price in stars and can be bought only once', () => {
  crawlTo(3, { stars: 7 });
  game.open(ViewId.DI_LAO);
  f_dilao(4);
  game.run();
  const offers = model().f_getQXDLBuffShop(1, 4);
  const { f_getPrice } = GameManager.cvo.f_getDiLaoBuff();
  const priceOf = (buff: number) => f_getPrice.call(GameManager.cvo.f_getDiLaoBuff(), buff);
  const [cheap] = offers.toSorted((a, b) => priceOf(a.$_buffId) - priceOf(b.$_buffId));
  for (const { $_buffId } of [cheap, cheap]) {
    controls.$_dungeon.f_qxdlBuffSelect(1, 4, $_buffId);
    game.run();
  }
  game.toasts();
  expect([model().$_qxStar, model().$_qxBuffIdList.length]).toEqual([7 - priceOf(cheap.$_buffId), 1]);
  expect(
    model()
      .f_getQXDLBuffShop(1, 4)
      .filter(({ $_isBuy }) => $_isBuy),
  ).toHaveLength(1);
});

it('after the first difficulty the player chooses a harder one, and after the second the summary opens', () => {
  crawlTo(16);
  game.open(ViewId.DI_LAO);
  game.run();
  expect(isOpen(ViewId.DI_LAO_DIFF_SELECT)).toBe(true);
  game.tap('$_go');
  expect(model().f_qxdiff).toBe(2);
  expect(model().$_diyuShow).toBe(true);
  expect(isOpen(ViewId.DI_LAO_DIFF_SELECT)).toBe(false);
  const [card] = model().f_nextStage?.$_bossIds[0] ?? [];
  const { max } = model().f_enemyHpOf(card);
  // Choose the hard version of the second difficulty, in which the enemies have more HP.
  controls.$_dungeon.f_qxdlDiyu(1);
  game.run();
  expect(model().f_enemyHpOf(card).max).toBe(Math.round(1.5 * max));
  game.close();
  crawlTo(16);
  game.open(ViewId.DI_LAO);
  game.run();
  expect([model().isRunOver, isOpen(ViewId.DI_LAO_FINISH)]).toEqual([true, true]);
  // The player can spend an item to restart the run in the same period. When he completes the run again, the summary
  // must open again. `$_gongxihuodeClose` makes the summary open when the window of gained items closes.
  const pushProgress = ($_diff: number, $_stage: number) => game.server.push(DiLaoInfoCMD, { $_diff, $_stage });
  pushProgress(1, 0);
  pushProgress(2, 16);
  expect(model().$_gongxihuodeClose).toBe(true);
  // The choice of the hard version ends with the period.
  game.server.push(DiLaoENDTime, { $_end: model().$_qxdlEndTime + 1 });
  expect(model().$_diyu).toBe(false);
});

it('a run that begins with the highest difficulty ends after it, because there is no higher one to choose', () => {
  crawlTo(16, { first: DIFFICULTIES, difficulty: DIFFICULTIES });
  game.open(ViewId.DI_LAO);
  game.run();
  const views = [ViewId.DI_LAO_DIFF_SELECT, ViewId.DI_LAO_FINISH, ViewId.DI_LAO];
  expect(views.map(isOpen)).toEqual([false, true, true]);
});

// The client keeps the HP of the enemies by card. After a lost connection, it may also report a victory twice, and the
// server recognizes the second report by its enemies.
it('each enemy card appears in only one stage of a difficulty', () => {
  const cards = stages.rows.flatMap(({ $_bossIds, $_diff, id }) =>
    [...new Set($_bossIds.split(',').filter(Boolean))].map((card) => [`${$_diff}-${card}`, id]),
  );
  expect(new Map(cards as [string, number][]).size).toBe(cards.length);
});

it('a tap on a stage first asks the player to save the crawl team', () => {
  model().$_saveData = [];
  game.role.crawl.team.heroes = [];
  game.open(ViewId.DI_LAO);
  // Wait until the banner for a finished goal has disappeared, because it also has an icon.
  game.run(10_000);
  // Icons 0 to 5 are the battles on the upper page of the map. Icon 6 is the first stage, on the lower page.
  game.tap('$_icon', 6);
  game.tap('$_yes');
  const { DI_LAO_PREPER, DI_LAO_SURE } = ViewId;
  expect(isOpen(DI_LAO_PREPER)).toBe(false);
  expect(isOpen(DI_LAO_SURE)).toBe(false);
  expect(model().$_saveData.length).toBeGreaterThan(0);
  game.run(10_000);
  game.tap('$_icon', 6);
  expect(isOpen(DI_LAO_PREPER)).toBe(true);
});

it('an open preparation screen shows the team as soon as it is saved', () => {
  model().$_saveData = [];
  game.role.crawl.team.heroes = [];
  game.open(ViewId.DI_LAO_PREPER, 1, 1);
  game.run();
  game.tap('$_fight');
  game.tap('$_yes');
  expect(game.part<{ item: unknown }>('$_own0').item).toBe(model().$_saveData[0]);
});

it('the map and the choice of the hard version close when the period ends', () => {
  game.open(ViewId.DI_LAO);
  open(ViewId.DI_LAO_DIFF, 1);
  game.run();
  const openViews = () => [ViewId.DI_LAO, ViewId.DI_LAO_DIFF].map(isOpen);
  expect(openViews()).toEqual([true, true]);
  game.server.push(DiLaoENDTime, { $_end: model().$_qxdlEndTime + 1 });
  game.run(1000);
  expect(openViews()).toEqual([false, false]);
});

it('the button `$_shop` on the map opens a shop as soon as the crawl is unlocked', async () => {
  game = await play({ level: opensAt(OpenCVO.$_DILAO) });
  game.open(ViewId.DI_LAO);
  game.tap('$_shop');
  expect([game.toasts(), isOpen(ViewId.SHOP)]).toEqual([[], true]);
});
