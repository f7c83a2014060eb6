import { beforeEach, describe, expect, it, vi } from 'vitest';
import { pairsOf } from '../../../world/battle/pvp/fights';
import { runCommand } from '../../../world/core/admin';
import { player } from '../../../world/core/players';
import { setValues } from '../../../world/core/values';
import { completeGuides } from '../../../world/home/guide/completeGuides';
import { ladderOf, rankIn } from '../../../world/pvp/arena/ladder';
import { ArenaCombatCMD } from '../../battle/pvp/messages';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { RedId } from '../../home/red/RedId';
import { closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { ArenaCombatListCMD, ArenaRankChangeCMD } from './messages';
import type { ArenaRankInfo } from './records';
import type { ArenaItem } from './views/ArenaItem';
import { ArenaRankUpView } from './views/ArenaRankUpView';

/** Longer than the animation after which the ladder shows the new order. */
const ANIMATION_MS = 3000;
let game: Game;
const model = () => GameManager.$_model.f_getArena();
const rank = (id = game.role.id) => rankIn(ladderOf(game.world, game.role.server), id);
/** All rows of the ladder, from the list of the first ranks and from the list below it. */
const rows = () => {
  const scrollers = ['$_first', '$_scroller'].map((name) => game.part<{ f_container: { f_items: ArenaItem[] } }>(name));
  return scrollers.flatMap(({ f_container }) => f_container.f_items.map((row) => row.f_getData() as ArenaRankInfo));
};
const moveToRank = (place: number) => {
  runCommand(game.world, game.role, `rank ${place}`);
  game.run();
};
/** Closes the result screen in the same way as a tap beside it. */
function leaveResult(): void {
  closeResult();
  game.runUntil(() => isOpen(ViewId.ARENA), 'the ladder shows again');
  game.run();
}
function fightOpponent(entry: ArenaRankInfo, winner: 'own' | 'enemies'): void {
  controls.$_arena.f_combat(entry.$_rank, entry.rid);
  game.run();
  fightOut(game, winner);
  game.run();
  leaveResult();
}

beforeEach(async () => {
  game = await play({ level: 29 });
});

describe('the ladder', () => {
  it('after a victory, shows the old order first and then the new one', () => {
    expect(rank()).toBe(201);
    game.open(ViewId.ARENA);
    expect(rows().map(({ $_rank }) => $_rank)).toEqual([1, 113, 124, 135, 146, 157, 168, 179, 190, 201]);
    while (rank() > 100) {
      const before = rank();
      const next = rows()[1];
      GameManager.$_model.f_getArena().f_targetInfo = next;
      fightOpponent(next, 'own');
      expect([rank(), isOpen(ViewId.ARENA)]).toEqual([next.$_rank, true]);
      // First the ladder shows the order before the fight, then the new one.
      const at = (place: number) => rows().find(({ $_rank }) => $_rank === place);
      expect(at(next.$_rank)?.$_isSelf).toBe(false);
      game.run(ANIMATION_MS);
      expect(at(rank())?.$_isSelf).toBe(true);
      expect(game.text('$_best')).toBe(`${rank()}`);
      expect(game.text('$_rise')).toBe(`${before - rank()}`);
      Manager_T.$_tip.f_hide();
    }
  });

  it('lists opponents up to 20 ranks above the player if he is stronger than all others', () => {
    moveToRank(24);
    setValues(game.world, game.role, { f_fight: 1e9 });
    game.open(ViewId.ARENA);
    expect(rows().map(({ $_rank }) => $_rank)).toEqual([1, 4, 9, 14, 19, 24, 25, 26, 27]);
  });

  it('refuses further attacks after five defeats on one day', () => {
    moveToRank(100);
    game.open(ViewId.ARENA);
    const [, first] = rows();
    for (let left = 5; left; left--) {
      expect(model().f_leftCnt).toBe(left);
      fightOpponent(first, 'enemies');
    }
    expect(rank()).toBe(100);
    expect(model().f_leftCnt).toBe(0);
    expect(game.role.arena.won).toBe(0);
    game.toasts();
    game.tap('$_btn2', rows().findIndex(({ $_isSelf }) => $_isSelf) - 1);
    expect(isOpen(ViewId.ARENA)).toBe(true);
    expect(game.text('$_left')).toBe('今日还可购买2次');
    expect(game.server.received(ArenaCombatCMD)).toHaveLength(5);
    controls.$_arena.f_combat(first.$_rank, first.rid);
    game.run();
    expect([isOpen(ViewId.ARENA), game.role.arena.used]).toEqual([true, 5]);
  });

  it('refuses attacks on players who are ranked too high or were not listed', () => {
    moveToRank(60);
    game.open(ViewId.ARENA);
    game.tap('$_btn2');
    expect([game.toasts(), game.server.received(ArenaCombatCMD)]).toEqual([['排名达到第20名才能挑战他'], []]);
    const { order } = ladderOf(game.world, game.role.server);
    controls.$_arena.f_combat(30, order[29]);
    game.run();
    expect(game.role.arena.used).toBe(0);
  });

  it('lets the guide point at the last opponent if the player has no rank', () => {
    game.open(ViewId.ARENA);
    const guide = models.f_getGuide();
    vi.spyOn(guide, 'f_toCheckShowGuide').mockReturnValue(true);
    const pointAt = vi.spyOn(guide, 'pointAt').mockReturnValue();
    const $_rankList = model().$_rankList.filter(({ $_isSelf }) => !$_isSelf);
    model().$_rank = 0;
    game.server.push(ArenaCombatListCMD, { $_maxRank: 200, $_rankList });
    pointAt.mock.lastCall?.[2]();
    expect(model().f_targetInfo?.$_rank).toBe($_rankList.at(-1)?.$_rank);
  });

  it('reloads the list when a listed player changes rank', () => {
    moveToRank(100);
    game.open(ViewId.ARENA);
    const asked = () => game.server.received(ArenaCombatListCMD).length;
    const before = asked();
    const { order } = ladderOf(game.world, game.role.server);
    expect(order).toContain(rows()[1].rid);
    runCommand(game.world, game.role, 'attacked');
    game.run();
    expect(asked() - before).toBe(game.role.arena.reports[0].isWin ? 1 : 0);

    // Each new list scrolls to the player.
    const scroller = game.part<Scroller_TT>('$_scroller');
    const { scrollV } = scroller.viewport;
    scroller.f_scrollTo(0, false);
    controls.$_arena.f_combatList(true);
    game.run();
    expect([scrollV > 0, scroller.viewport.scrollV]).toEqual([true, scrollV]);
  });

  it('a second tap uses no second attempt if the list is reloaded before the response', () => {
    moveToRank(100);
    game.open(ViewId.ARENA);
    const attack = () => game.tap('$_btn2', rows().findIndex(({ $_isSelf }) => $_isSelf) - 1);
    const lists = () => game.server.received(ArenaCombatListCMD).length;
    const before = lists();
    const release = game.server.hold(ArenaCombatCMD);
    attack();
    game.server.push(ArenaRankChangeCMD, { $_rank1: rows()[0].$_rank, $_rank2: rows()[1].$_rank });
    expect(lists() - before).toBe(1);
    attack();
    release();
    expect([game.server.received(ArenaCombatCMD).length, game.role.arena.used]).toEqual([1, 1]);
  });
});

it('a quick fight uses all remaining attempts, which count for the daily tasks', () => {
  moveToRank(100);
  game.open(ViewId.ARENA);
  const { f_honor } = game.role.values;
  game.part<Scroller_TT>('$_scroller').f_scrollTo(Number.MAX_SAFE_INTEGER, false);
  game.run(100);
  game.tap(
    '$_btn1',
    rows().findIndex(({ $_rank }) => $_rank === 101),
  );
  expect(isOpen(ViewId.ARENA_QUICK)).toBe(true);
  game.run(2000);
  expect(game.role.arena.used).toBe(5);
  expect(game.role.values.f_honor - f_honor).toBe(100);
  expect(rank()).toBe(100);
  game.part<Scroller_TT>('$_scroller').f_scrollTo(0, false);
  game.run(100);
  expect(game.sees('第1次挑战')).toBe(true);
  game.tap('$_ok');

  game.open(ViewId.ARENA_TASK);
  game.tap('$_claim');
  expect([game.role.arena.claimed, game.text('$_progress')]).toEqual([[10], '1/6']);
});

it('the list of his own fights tells the player that he has lost his rank', () => {
  moveToRank(100);
  const isLost = () => game.role.arena.reports[0]?.isWin && rank() > 100;
  for (let minute = 1; !isLost() && minute < 50; minute++) {
    const now = game.world.now();
    game.world.now = () => now + 60_000;
    runCommand(game.world, game.role, 'attacked');
  }
  game.run();
  expect(isLost()).toBe(true);
  game.open(ViewId.ARENA_ZHANBAO0);
  expect([game.text('$_text'), Number(game.text('$_change'))]).toEqual(['对方战胜了你', 100 - rank()]);
});

it('the ladder leads neither to past fights nor to tasks, and only attempts light its red dot', () => {
  moveToRank(100);
  game.open(ViewId.ARENA);
  expect(game.sees('$_btnFirst')).toBe(false);
  expect(game.sees('$_btnRwd')).toBe(false);
  expect(models.red.f_isRed(RedId.ARENA)).toBe(true);
  controls.$_arena.f_quickCombat(5);
  game.run(1000);
  // The rewards of the tasks can be claimed now.
  expect(game.role.arena.used).toBe(5);
  expect(models.red.f_isRed(RedId.ARENA)).toBe(false);
  expect(models.red.f_isRed(RedId.ARENA_TIP)).toBe(false);
});

it('a replay shows the original result and ends on the ladder', () => {
  game.open(ViewId.ARENA);
  game.open(ViewId.ARENA_ZHANBAO1);
  const [{ $_isWin }] = model().$_zhanbaoList1;
  game.tap('$_play');
  fightOut(game, $_isWin ? 'enemies' : 'own');
  game.run();
  expect(game.sees('$_shenglitu')).toBe($_isWin);
  expect(game.role.arena.used).toBe(0);
  expect(model().$_seeCount).toBe(1);
  leaveResult();
  expect(isOpen(ViewId.ARENA_ZHANBAO1)).toBe(false);
});

it('tells the player that he has risen since his last visit', () => {
  const changes = () => {
    game.open(ViewId.ACT_PUSH);
    game.run();
    return [rank(), game.sees('排名上升了')];
  };
  game.open(ViewId.ARENA);
  fightOpponent(rows()[1], 'own');
  leaveResult();
  expect(changes()).toEqual([113, true]);
  controls.$_login.f_doLoginOut(false, false);
  game.enter();
  expect(changes()).toEqual([113, false]);
});

describe('the window that announces a new best rank', () => {
  const announce = (count: number) => {
    const tip = Manager_T.$_tip.f_show(ArenaRankUpView);
    tip.f_setData([120, 80, pairsOf(`coin,${count}|honor,${count}`)]);
    game.run();
    return tip;
  };

  it.each([5, 99_990_000])('leaves 10 pixels between its two rewards if each amount is %i', (count) => {
    const tip = announce(count);
    expect(Math.round(tip.$_money1.x - tip.$_count0.x - tip.$_count0.width)).toBe(10);
  });

  it('closes after a tap at any position', () => {
    for (const [x, y] of [
      [360, 1250],
      [360, 640],
      [100, 250],
    ]) {
      announce(5);
      stage.input.begin(0, x, y);
      stage.input.end(0, x, y);
      game.run();
      expect(Manager_T.$_tip.f_isOpenning(ArenaRankUpView), `${x} ${y}`).toBe(false);
    }
  });
});

it('the VIP level limits how many attempts the player can buy per day', () => {
  runCommand(game.world, game.role, 'gold 1000');
  game.open(ViewId.ARENA);
  for (const price of [20, 20]) {
    const gold = game.role.values.f_gold;
    game.tap('$_btnAdd');
    expect(game.text('$_text')).toContain(`花费${price}钻石购买1次`);
    game.tap('$_yes');
    expect(gold - game.role.values.f_gold).toBe(price);
  }
  expect([model().f_leftCnt, game.role.arena.bought]).toEqual([7, 2]);
  game.tap('$_btnAdd');
  expect([isOpen(ViewId.ARENA_VIP_TIPS), game.text('$_text')]).toEqual([true, '成为VIP1，每日可多购买1次挑战']);
});

it('two real players can attack each other in the ladder', () => {
  const other = game.world.newRole('other', game.role.server, '对手');
  Object.assign(other.values, { f_level: 60, f_checkPoint: 1 });
  completeGuides(other);
  moveToRank(200);
  expect([rank(other.id), player(game.world, game.role, other.id)?.name]).toEqual([202, '对手']);
  runCommand(game.world, other, 'rank 189');
  // The command `rank` moves one player. All other real players keep their ranks.
  expect([rank(), rank(other.id)]).toEqual([200, 189]);
  game.open(ViewId.ARENA);
  const entry = rows().find(({ rid }) => rid === other.id);
  if (!entry) throw new Error('The other player is not listed');
  fightOpponent(entry, 'own');
  expect([rank(), rank(other.id)]).toEqual([189, 200]);
});
