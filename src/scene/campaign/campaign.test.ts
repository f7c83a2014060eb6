import { describe, expect, it, vi } from 'vitest';
import { averageHero, joiningHeroes } from '../../../world/content/curve';
import { equipment } from '../../../world/content/goods';
import { reward, setValues } from '../../../world/core/values';
import { fightersOf } from '../../../world/hero/lineup/strength';
import { changeItem } from '../../../world/items/stores/things';
import { checkpoints } from '../../../world/scene/campaign/tables';
import { block } from '../../../world/tables/write';
import { BattleResultType } from '../../battle/flow/BattleResultType';
import { BattleCheckPointStageCMD, BattleGetHookRewardCMD, BattleMainDunCMD } from '../../battle/flow/messages';
import type { BattleMode } from '../../battle/flow/modes';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Animation_T } from '../../framework/anim/Animation_T';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';
import type { AnimationLoader_T } from '../../framework/res/AnimationLoader_T';
import { heroParts } from '../../hero/lineup/heroParts';
import { HeroViewConst } from '../../hero/screens/HeroViewConst';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { beginFight, closeResult } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import type { StageAward } from './overlay/StageAward';
import { CheckPointCVO } from './tables';

const { $_EXATTR_LEV } = ItemsConst;

/** Waits until the boss button is visible. */
const waitForBoss = (game: Game) => game.runUntil(() => game.sees('bossButton'), 'the boss can be fought');
function startBossBattle(game: Game): void {
  waitForBoss(game);
  // A touch removes the hand at the button, which would move the centre of the button.
  models.f_getGame().f_onRootClick();
  game.tap('bossButton');
  game.run(3000);
}
const skipBattle = () => controls.$_battle.f_sendResult(BattleResultType.$_SKIP);

/** Starts in the idle battle with strong heroes. `f_checkPoint` is the last checkpoint that the role has passed. */
async function playIdleBattle(f_checkPoint: number, options: PlayOptions = {}): Promise<Game> {
  const game = await play({ level: 20, ...options, values: { f_checkPoint, ...options.values } });
  for (const hero of fightersOf(game.role)) {
    changeItem(game.world, game.role, hero, { extras: { [$_EXATTR_LEV]: 60 } });
  }
  controls.map.f_showOnHook();
  game.run(1000);
  return game;
}

describe('a new player', () => {
  /** Puts the hero who has just joined into a position of the line-up. */
  function lineUp(game: Game, position: number): void {
    game.open(ViewId.HERO);
    game.tap('$_commonLayer', position - 1);
    game.tap('$_clickLayer', 0);
    const { $_tip } = Manager_T;
    while ($_tip.f_isOpenning(heroParts.get('HeroJibanActiveView'))) {
      $_tip.f_touchTap();
      game.run(300);
    }
    game.close();
    game.run(300);
  }
  /** Continues the scripted first fight. If a hint points to a hero's card, taps the card. */
  function firstFight(game: Game): void {
    const cards = models.f_getGame().$_home?.f_bossBottom?.$_cards ?? [];
    const pointed = cards.findIndex((card) => card.$_isGuiding);
    if (pointed >= 0) game.tap('$_cards', pointed);
    else game.run();
  }
  /**
   * Levels up each hero until he is one level above the heroes of an average player, or until a tap adds no more level.
   */
  function train(game: Game): void {
    const { level: average } = averageHero(game.role.values.f_level);
    for (const { pos, id } of fightersOf(game.role)) {
      game.open(ViewId.HERO, HeroViewConst.$_TAB_LEV, pos);
      const level = () => models.f_getItems().f_getHeroStore().f_getItemById(id)?.f_level ?? 0;
      for (let before = 0; before < level() && level() <= average; game.run()) {
        before = level();
        game.tap('f_btnBack');
      }
      // Close the tip about missing items.
      Manager_T.$_tip.f_touchTap();
    }
    game.close();
    game.toasts();
  }

  it('passes checkpoints 1 to 14 without buying anything, and loses to the dragon at checkpoint 15', async () => {
    const game = await play({ values: { f_checkPoint: 0 } });
    const { values } = game.role;
    while (!values.f_checkPoint) firstFight(game);
    while (values.f_checkPoint < 14) {
      const passed = values.f_checkPoint;
      waitForBoss(game);
      const joined = joiningHeroes.filter(([after]) => after <= passed).length + 1;
      if (fightersOf(game.role).length < Math.min(joined, values.f_battleCnt)) {
        lineUp(game, fightersOf(game.role).length + 1);
      }
      train(game);
      game.run(1000);
      startBossBattle(game);
      skipBattle();
      game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), `checkpoint ${passed + 1} is won`);
      // The result screen closes by itself.
      game.run(12_000);
      // Close the window that announces a new level.
      game.close(ViewId.GONGXI_SHENGJI);
      expect(values.f_checkPoint).toBe(passed + 1);
    }
    expect(values.f_level).toBe(8);
    expect(fightersOf(game.role)).toHaveLength(4);
    expect(game.toasts()).toEqual([]);
    startBossBattle(game);
    game.runUntil(() => isOpen(ViewId.NPC_TALK), 'the dragon speaks');
    game.close(ViewId.NPC_TALK);
    game.run();
    skipBattle();
    game.runUntil(() => isOpen(ViewId.GAME_OVER_FAIL), 'the dragon has won');
  });
});

describe('after the player has lost a fight in another mode', () => {
  /**
   * Loses a fight after some time in the idle battle. In this time the client releases unused pictures, and has to load
   * them again after the fight.
   */
  async function lose(rules: Partial<BattleMode<object>>, gains = ''): Promise<Game> {
    const game = await playIdleBattle(20, { level: 40 });
    reward(game.world, game.role, gains);
    game.run(15_000);
    beginFight(game, { enemies: [[501]] }, rules);
    controls.$_battle.f_sendResult(BattleResultType.$_FAIL);
    game.run(1000);
    return game;
  }
  function expectIdleMap(game: Game): void {
    game.run(3000);
    game.close();
    game.run(3000);
    expect(models.f_getScene().f_isShowHook).toBe(true);
    expect(isOpen(ViewId.PRELOAD)).toBe(false);
    expect(game.sees('$_town')).toBe(true);
    startBossBattle(game);
    expect(models.f_getBattle().f_isOnHook).toBe(false);
  }
  it.each([undefined, ViewId.RICHANG_FUBEN])(
    'the idle battle and its buttons come back (screen of the mode: %o)',
    async (back) => {
      const game = await lose({ back });
      closeResult();
      expectIdleMap(game);
    },
  );
  it.each([1, 2, 3, 4])('the idle battle comes back after a tap on hint %i of the result screen', async (way) => {
    const game = await lose({ back: ViewId.RICHANG_FUBEN }, `coin,10000000|item,${equipment(1, 5)},2`);
    game.tap(`$__click${way}`);
    game.run(1000);
    expect(Manager_T.$_view.f_anyViewID).toBeTruthy();
    expectIdleMap(game);
  });
});

describe('the outcome of a boss battle', () => {
  it('is reported when the connection is back', async () => {
    const game = await playIdleBattle(9);
    startBossBattle(game);
    game.world.isOpen = false;
    game.world.drop();
    skipBattle();
    game.run(9000);
    expect(game.role.values.f_checkPoint).toBe(9);
    game.world.isOpen = true;
    game.runUntil(() => game.role.values.f_checkPoint === 10, 'the server has received the victory');
    game.run(1000);
    expect([models.$_role?.f_checkPoint, models.f_getScene().f_isShowMain]).toEqual([10, true]);
    game.toasts();
  });

  it('is rewarded exactly once if the response is lost', async () => {
    const game = await playIdleBattle(9);
    startBossBattle(game);
    skipBattle();
    for (const { line } of game.world.sessions) line.send = () => {};
    game.runUntil(() => game.role.values.f_checkPoint === 10, 'the server has rewarded the victory');
    const { exp } = game.role.values;
    game.world.drop();
    game.run(8000);
    expect(game.server.received(BattleMainDunCMD)).toHaveLength(2);
    expect(game.role.values.f_checkPoint).toBe(10);
    expect(game.role.values.exp).toBe(exp);
    expect(models.$_role?.f_checkPoint).toBe(10);
    game.toasts();
  });
});

it('while adventures and bounties are locked, taps on their buttons show the required levels', async () => {
  const game = await playIdleBattle(20);
  game.toasts();
  game.tap('intelligence');
  game.tap('bounty');
  expect(game.toasts()).toEqual(['玩家等级达到28级开启', '玩家等级达到33级开启']);
});

it('the boss button tells the player that his level or his power is too low', async () => {
  const game = await playIdleBattle(20, { level: 8 });
  waitForBoss(game);
  game.tap('bossButton');
  expect([isOpen(ViewId.BOSS_BTN_TIPS), game.text('$_name')]).toEqual([true, '玩家等级达到9级才能挑战首领']);
  game.close();
  setValues(game.world, game.role, { f_level: 9 });
  setValues(game.world, game.role, { f_fight: 10 });
  game.run();
  game.close(ViewId.GONGXI_SHENGJI);
  game.tap('bossButton');
  expect([game.toasts(), models.f_getBattle().f_isBattle]).toEqual([
    [`战力达到${checkpoints.rows[20].$_power}才能挑战首领`],
    false,
  ]);
});

it('after the last checkpoint the boss button starts no battle', async () => {
  const game = await playIdleBattle(300, { level: 90 });
  waitForBoss(game);
  expect([game.sees('timer'), models.f_getBattle().f_isOnHook]).toEqual([false, true]);
  game.tap('bossButton');
  expect(models.f_getBattle().f_isBattle).toBe(false);
});

it('a checkpoint without monsters also leads to its boss', async () => {
  const game = await play({ level: 20, values: { f_checkPoint: 15 } });
  const row = GameManager.cvo.f_getCheckPoint().f_getCVO(16) as CheckPointCVO;
  vi.spyOn(row, '$_monsters', 'get').mockReturnValue([]);
  controls.map.f_showOnHook();
  waitForBoss(game);
  // The heroes walk on instead of backwards out of the screen.
  expect(models.f_getBattle().f_battle?.f_cameraX).toBeGreaterThan(0);
});

describe('the idle rewards', () => {
  it('depend on the time of the server, not of the device', async () => {
    // `date` sets the clock of the server. The clock of the device shows today's date, which is years later.
    const date = new Date(2024, 4, 8, 10);
    const since = date.getTime() / 1000 - 3 * 60 * 60;
    const game = await playIdleBattle(20, { date, mainLine: { since } });
    const { values } = game.role;
    const before = values.f_coin;
    game.tap('box');
    game.tap('$_collect');
    // The role idled for three hours and earned 50 + 2 × 20 coins per minute.
    const gained = values.f_coin - before;
    expect([isOpen(ViewId.GONG_XI_HUO_DE), Math.round(gained / 1000)]).toEqual([true, 16]);
    game.close();
    game.run();
    expect([game.sees('box'), values.f_coin - before]).toEqual([false, gained]);
  });

  it('have the same total however often the player claims them', async () => {
    const game = await play({ level: 60, values: { f_checkPoint: 200 } });
    const { world, role } = game;
    const held = () => {
      const counts: Record<string, number> = { coins: Math.round(role.values.f_coin / 1000) };
      for (const { item, count } of role.items.things) counts[item] = (counts[item] ?? 0) + count;
      return counts;
    };
    const collect = (times: number) => {
      const before = held();
      role.mainLine.collected = 0;
      for (let i = 0; i < times; i++) {
        role.mainLine.since = world.seconds - (12 * 3600) / times;
        world.askAs(role, BattleGetHookRewardCMD, {});
      }
      return Object.entries(held()).flatMap(([kind, count]) => {
        const gained = count - (before[kind] ?? 0);
        return gained ? [`${kind} × ${gained}`] : [];
      });
    };
    const once = collect(1);
    expect(once).toHaveLength(4);
    // The same 12 hours, with a claim every 90 seconds
    expect(collect(480)).toEqual(once);
  });

  it('appear in a box after 15 minutes', async () => {
    const game = await playIdleBattle(20);
    const model = models.f_getBattle();
    const now = serverSeconds();
    const seen = [890, 910].map((seconds) => {
      model.f_updateReward(20, now - seconds, []);
      game.run();
      return game.sees('box');
    });
    expect(seen).toEqual([false, true]);
  });
});

it('the list of checkpoint awards begins with those that the player can claim', async () => {
  const game = await playIdleBattle(12);
  expect(game.part<StageAward>('award').status.f_text).toBe('可领取');
  game.tap('award');
  expect([game.text('$_boardDesc'), game.sees('$_claimLight')]).toEqual(['通关1-5可领取', true]);
  game.tap('$_previewBack');
  expect([game.text('$_content', 0), game.text('$_content', 2)]).toEqual(['通关1-5可领取', '通关1-14可领取']);
  expect(() => game.tap('$_btnBack', 2)).toThrow('takes no touches');
  const before = game.role.values.f_gold;
  game.tap('$_btnBack', 0);
  expect(game.server.received(BattleCheckPointStageCMD)).toEqual([{ id: 5 }]);
  expect([game.role.mainLine.awards, game.role.values.f_gold - before]).toEqual([[5], 50]);
});

it('a tap on a boss on the checkpoint map opens his description, but not if he has been defeated', async () => {
  const game = await playIdleBattle(12, { level: 30 });
  const { f_mapScene } = controls.map.f_mapScene;
  const { $_pointViewList: points, $_selfPoint: self } = f_mapScene.f_points;
  const currentPoint = points?.get(13);
  expect([points?.size, [self?.x, self?.y]]).toEqual([15, [currentPoint?.x, currentPoint?.y]]);
  points?.get(5)?.f_click();
  expect(isOpen(ViewId.CHECK_POINT_INFO)).toBe(false);
  points?.get(15)?.f_clickMonsterAnim();
  game.run();
  expect(game.text('$_name')).toBe('1-15');
  // Most simulated players have passed the first page.
  expect(game.text('$_count')).toMatch(/^已有1\d\d名玩家通关$/);
});

it('a changed line-up fights in the idle battle when the player next enters the idle map', async () => {
  const game = await playIdleBattle(20);
  const fighting = () => controls.$_battle.f_objectList?.f_selfObjects.filter((unit) => !unit.f_isPet).length;
  const before = fighting();
  const [, companion] = fightersOf(game.role);
  changeItem(game.world, game.role, companion, { pos: 0 });
  game.run(2000);
  const unchanged = fighting();
  controls.map.f_showOnHook(true);
  game.run(2000);
  expect(before).toBe(2);
  expect(unchanged).toBe(2);
  expect(fighting()).toBe(1);
});

it('a victory opens the comparison of the old and the new idle income once', async () => {
  const game = await playIdleBattle(12, { level: 30 });
  startBossBattle(game);
  skipBattle();
  game.runUntil(() => isOpen(ViewId.CHECK_POINT_EFFECT), 'the income is compared');
  expect([isOpen(ViewId.GAME_OVER_WIN), game.text('$_title')]).toEqual([false, '1-14']);
  game.run(3500);
  expect([isOpen(ViewId.CHECK_POINT_EFFECT), models.f_getBattle().$_formCPId]).toEqual([false, -1]);
});

it('the comparison waits until the player returns from the screen that he has opened after a defeat', async () => {
  const game = await playIdleBattle(12, { level: 30 });
  startBossBattle(game);
  skipBattle();
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the victory is shown');
  game.tap('$__btnNext');
  game.runUntil(() => controls.$_battle.f_canFight, 'the next fight has begun');
  controls.$_battle.f_sendResult(BattleResultType.$_FAIL);
  game.runUntil(() => isOpen(ViewId.GAME_OVER_FAIL), 'the defeat is shown');
  game.tap('$__click1');
  game.run(1000);
  expect([isOpen(ViewId.HERO), isOpen(ViewId.CHECK_POINT_EFFECT)]).toEqual([true, false]);
  game.close();
  game.run(500);
  expect(isOpen(ViewId.CHECK_POINT_EFFECT)).toBe(true);
});

it('the screen linked to a checkpoint does not open until the player stops fighting bosses', async () => {
  const game = await playIdleBattle(12, { level: 30 });
  const row = GameManager.cvo.f_getCheckPoint().f_getCVO(14);
  vi.spyOn(row as CheckPointCVO, '$_actLinkId', 'get').mockReturnValue(`${ViewLinkCVO.$_AIM_TASK}|2|0`);
  startBossBattle(game);
  skipBattle();
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the boss has fallen');
  game.tap('$__btnNextBack');
  game.runUntil(() => controls.$_battle.f_canFight, 'the next boss fights');
  expect(isOpen(ViewId.AIM_TASK)).toBe(false);
  controls.$_battle.f_sendResult(BattleResultType.$_FAIL);
  game.runUntil(() => isOpen(ViewId.GAME_OVER_FAIL), 'the next boss has won');
  closeResult();
  game.run(2000);
  expect(isOpen(ViewId.AIM_TASK)).toBe(true);
});

it('the player can fight the boss again immediately after an escape', async () => {
  const game = await playIdleBattle(12, { level: 30 });
  startBossBattle(game);
  game.tap('$_exit');
  game.tap('$_btnYes');
  game.run(1500);
  expect([isOpen(ViewId.GAME_OVER_FAIL), game.sees('bossButton')]).toEqual([false, true]);
});

it.each([true, false])(
  'the animation of an opening chest closes by itself (pictures available: %o)',
  async (isThere) => {
    const game = await play({ day: 7 });
    if (!isThere) {
      vi.spyOn(Animation_T.prototype, 'f_load').mockImplementation(function (this: Animation_T) {
        this.f_loadfail({ $_path: this.$_path } as AnimationLoader_T);
      });
    }
    open(ViewId.CHECK_POINT_BOX_ANIM);
    game.run();
    expect(isOpen(ViewId.CHECK_POINT_BOX_ANIM)).toBe(true);
    game.run(6000);
    expect(isOpen(ViewId.CHECK_POINT_BOX_ANIM)).toBe(false);
  },
);

it('a victory over the last boss of a map page opens the next page, even if its scene is the same', async () => {
  const game = await playIdleBattle(14, { level: 30 });
  const [last, next] = [15, 16].map((id) => GameManager.cvo.f_getCheckPoint().f_getCVO(id) as CheckPointCVO);
  vi.spyOn(next, '$_sceneID', 'get').mockReturnValue(last.$_sceneID);
  startBossBattle(game);
  controls.$_battle.f_sendResult(BattleResultType.WIN);
  game.runUntil(() => {
    // Skip the dialogue with the dragon.
    game.close(ViewId.NPC_TALK);
    return isOpen(ViewId.GAME_OVER_WIN);
  }, 'the boss has fallen');
  game.run(12_000);
  const { f_points } = controls.map.f_mapScene.f_mapScene;
  expect([...(f_points.$_pointViewList?.keys() ?? [])]).toEqual(Array.from({ length: 15 }, (_, i) => 16 + i));
});

it.each([
  [{ $_bossIDs: '501001,502001|601002', $_monsters: '501001|502001' }, [[501001, 502001], [601002]], [501001, 502001]],
  [{}, [], []],
])('reads a table row with the enemies %j', (values, waves, monsters) => {
  const [written] = block(CheckPointCVO, [values]).rows;
  const bytes = new ByteArrayExtend_T();
  Object.create(CheckPointCVO.prototype, Object.getOwnPropertyDescriptors(written)).f_write(bytes);
  bytes.position = 0;
  const row = new CheckPointCVO();
  row.f_parse(bytes);
  expect(row.$_bossIDs).toEqual(waves);
  expect(row.$_monsters).toEqual(monsters);
  expect(row.$_stageAwardDesc).toEqual(['']);
  expect(row.$_canNextFight).toBe(true);
  expect(bytes.bytesAvailable).toBe(0);
});
