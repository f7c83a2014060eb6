import { queryObjects, setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { describe, expect, it, vi } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { skills } from '../../../world/hero/growth/beyond/tables';
import { fightersOf } from '../../../world/hero/lineup/strength';
import { changeItem, giveItem } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ask } from '../../core/ui/ask';
import { ViewId } from '../../core/ViewId';
import { type Container, type DisplayObject, stage } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import {
  NShilianBattleEndCMD,
  NShilianBattleStartCMD,
  NShilianBuffIdCMD,
  NShilianEndBattleCMD,
  NShilianNowDataCMD,
  NShilianSetTeamCMD,
} from './messages';
import { NShilianConst, NShilianEvent } from './NShilianConst';
import { NShilianHelpHeroData, NShilianHistoryData } from './records';

const trial = () => models.f_getNShilianModel();
const battle = () => models.f_getBattle();
const heroes = () => models.f_getItems().f_getHeroStore();
/** Id of a blessing that increases the attack. */
const ATTACK_BLESSING = 2_502_003;

let game: Game;
/** Starts a run with an average player of this level and his strongest heroes. */
async function startRun(level = 60, high?: number, prepare = () => {}): Promise<void> {
  game = await play({ level, openDay: 7, login: false });
  game.world.grow(game.role, level);
  if (high !== undefined) game.role.trial = { high: { 1: high }, claimed: {} };
  prepare();
  game.enter();
  game.open(ViewId.N_SHILIAN_READY_FIGHT);
  const others = heroes().f_itemList.filter((hero) => hero.f_isCanBattle && !hero.f_heroCVO?.f_isMainRole);
  for (const hero of others.sort((a, b) => b.f_fight - a.f_fight).slice(0, 4)) {
    trial().f_addToSelectList(hero.id, hero.f_heroCVO?.id ?? 0);
  }
  game.tap('$_fight');
}
function chooseBlessing(id: number): void {
  game.close(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
  trial().$_battleBuffRandomList = [id];
  game.open(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
  game.tap('选择');
}
const waitForFight = () => game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
/** Returns position, HP and anger of each hero in the current fight. */
const teamInFight = () =>
  battle()
    .$_selfs.filter((one) => !one.f_isJingling)
    .map(({ $_serverId, $_curHp, $_curAng }) => [$_serverId, $_curHp, $_curAng]);
/** Wins the fight and begins the next one. */
function win(): void {
  fightOut(game, 'own');
  game.run();
  game.tap('$__btnNextBack');
}

describe('HP and anger after a fight', () => {
  const speeds: Record<string, () => void> = {
    'normal speed': () => {},
    'double speed': () => {
      battle().f_playRate = 2;
    },
    'skipped fight': () => battle().f_skip(),
  };
  const outcomes = new Set<string>();
  it.each(Object.keys(speeds))('are kept for the next level (%s)', async (speed) => {
    await startRun();
    battle().$_seed = 7;
    chooseBlessing(ATTACK_BLESSING);
    waitForFight();
    speeds[speed]();
    const { isWin, own } = fightOut(game);
    game.run();
    const left = own.map(({ item, hp, anger }) => [item.$_serverId, hp, anger]);
    expect([isWin, own.some(({ hp, hpMax }) => hp < hpMax)]).toEqual([true, true]);
    const [{ $_heroList }] = game.server.received(NShilianBattleEndCMD);
    // The list also contains the spirit, which has no HP.
    expect($_heroList.slice(0, 5).map(({ pos, $_hp, $_anger }) => [pos, $_hp, $_anger])).toEqual(left);
    game.tap('$__btnNextBack');
    expect(teamInFight()).toEqual(left.filter(([, hp]) => hp));
    outcomes.add(JSON.stringify(left));
    expect(outcomes.size).toBe(1);
  });
});

it('the healing blessing restores HP once, before the next fight, even if the player has reconnected', async () => {
  await startRun();
  for (const one of game.role.trial.run?.team ?? []) Object.assign(one, { hp: one.$_pos === 2 ? 0 : 1000, anger: 70 });
  game.world.drop();
  game.run(2000);
  chooseBlessing(NShilianConst.$_BUFF_ADD_HP);
  expect(teamInFight().map(([pos, hp]) => [pos, hp])).toEqual([1, 3, 4, 5].map((pos) => [pos, 1100]));
  expect(battle().$_selfs[0].$_buffs).toContain(NShilianConst.$_BUFF_ADD_HP);
  win();
  expect(battle().$_selfs[0].$_buffs).not.toContain(NShilianConst.$_BUFF_ADD_HP);
});

it('the icons of new rewards fly before the result shows, also at double speed', async () => {
  await startRun();
  chooseBlessing(ATTACK_BLESSING);
  waitForFight();
  battle().f_playRate = 2;
  const results: boolean[] = [];
  const note = () => results.push(isOpen(ViewId.GAME_OVER_WIN));
  EventFunManager.f_addFun(trial(), NShilianEvent.$_NOW_DATA_CHANGE_ANIM, note, trial());
  fightOut(game, 'own');
  game.run();
  expect(results).toEqual([false]);
});

it('the trial remembers by itself whether skills are automatic', async () => {
  await startRun();
  trial().$_storageData.f_setAutoFight(true);
  battle().$_isAuto2 = false;
  chooseBlessing(ATTACK_BLESSING);
  waitForFight();
  expect(battle().f_isAuto).toBe(true);
});

it('a run of 200 levels leaks no objects', async () => {
  await startRun(75, 0);
  chooseBlessing(ATTACK_BLESSING);
  setFlagsFromString('--expose_gc');
  const collect = runInNewContext('gc') as () => void;
  const count = (part: DisplayObject): number =>
    1 + ((part as Container).$children ?? []).reduce((sum, child) => sum + count(child), 0);
  const state = () => {
    collect();
    return { parts: count(stage), listeners: [...EventFunManager.dic.values()].reduce((n, one) => n + one.size, 0) };
  };
  let earlyState: ReturnType<typeof state> | undefined;
  let objectsAfterLevel100 = 0;
  for (let level = 1; level <= 200; level++) {
    fightOut(game, 'own');
    game.run();
    if (level === 20) earlyState = state();
    // All caches are filled by now.
    if (level === 100) objectsAfterLevel100 = queryObjects(Object, { format: 'count' });
    game.tap('$__btnNextBack');
    if (isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) game.tap('选择');
    game.run(1100);
    // The next fight has begun after its announcement.
    expect(battle().f_flow?.isOver).toBe(false);
    expect(battle().f_battle?.$_battlePassTime).toBeGreaterThan(50);
  }
  fightOut(game, 'own');
  game.run();
  expect(state()).toEqual(earlyState);
  // Each fight creates thousands of objects. On average, only 20 of them may remain.
  expect(queryObjects(Object, { format: 'count' }) - objectsAfterLevel100).toBeLessThan(100 * 20);
});

it('takes place on the map of each level', async () => {
  await startRun();
  chooseBlessing(ATTACK_BLESSING);
  waitForFight();
  const next = GameManager.cvo.f_getNShilianCVO().f_getLvCVO(1, trial().$_inBattleLevel + 1);
  const scene = models.f_getScene().f_sceneId + 1;
  if (next) Object.assign(next, { $_sceneId: scene });
  fightOut(game, 'own');
  game.run();
  const x = controls.$_battle.f_cameraX;
  game.tap('$__btnNextBack');
  expect([models.f_getScene().f_sceneId, controls.$_battle.f_cameraX]).toEqual([scene, x]);
});

it('the replay of a fight shows the cards of the heroes in the same colours', async () => {
  await startRun();
  chooseBlessing(ATTACK_BLESSING);
  waitForFight();
  const stars = () => battle().$_selfs.map(({ $_star }) => $_star);
  const before = stars();
  fightOut(game, 'own');
  game.run();
  game.tap('$__btnReplay');
  game.runUntil(() => models.f_getRecord().f_isReplayTotal, 'the replay runs');
  expect(before.some((count) => count > 0)).toBe(true);
  expect(stars()).toEqual(before);
});

describe('a run', () => {
  const coins = () => game.role.values.f_coin;
  const earned = () => trial().f_getNowRewards.find(([item]) => item === MoneyConst.$_ITEM_COIN)?.[1] ?? 0;
  const endAtMidnight = () =>
    game.server.push(NShilianNowDataCMD, {
      $_type: 0,
      $_startLevel: 0,
      $_nowLevel: 0,
      $_highLevel: 0,
      $_rewards: [],
    });

  it('begins a few levels lower after a defeat', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    const first = trial().$_inBattleLevel;
    for (let i = 0; i < 4; i++) win();
    const [before, sum] = [coins(), earned()];
    fightOut(game, 'enemies');
    game.run();
    expect(sum).toBeGreaterThan(0);
    expect(coins() - before).toBe(sum);
    expect(trial().f_isBattleEnd).toBe(true);
    // Leave through one of the links to screens that make heroes stronger.
    game.tap('$__click1');
    expect([trial().f_getNowChallengeLevel(), trial().$_gxhdRewards.length]).toEqual([first + 4 - 3, 2]);
    expect(game.server.received(NShilianEndBattleCMD)).toHaveLength(1);
  });

  it('begins even if the player taps the button again between the messages about the new run', async () => {
    await startRun(60, undefined, () => {
      const { f_teamChange } = trial();
      vi.spyOn(trial(), 'f_teamChange').mockImplementation((team, spirit) => {
        f_teamChange.call(trial(), team, spirit);
        if (team.length) trial().f_beginChallenge();
      });
    });
    expect([trial().$_team.length, isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)]).toEqual([5, true]);
  });

  it('is over after a defeat and a reconnect, even if the server does not remove the team', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    const { push } = game.world;
    vi.spyOn(game.world, 'push').mockImplementation((type, ...more) => {
      if (type !== NShilianSetTeamCMD) push(type, ...more);
    });
    fightOut(game, 'enemies');
    game.world.drop();
    game.run(2000);
    expect([trial().$_team.length, trial().f_isBattleEnd]).toEqual([5, true]);
  });

  it('gives its rewards once if the player leaves during a fight', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    win();
    const [before, sum] = [coins(), earned()];
    waitForFight();
    game.tap('$_outImg');
    game.tap('$_btnYes');
    expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run();
    expect(coins() - before).toBe(sum);
    expect(battle().f_isBattle).toBe(false);
    expect(isOpen(ViewId.N_SHILIAN_MAIN)).toBe(true);
    expect(game.role.trial.run?.team).toEqual([]);
  });

  it('does not report a victory if the run has ended at midnight, during the fight', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    win();
    const [before, sum] = [coins(), earned()];
    waitForFight();
    endAtMidnight();
    const reports = game.server.received(NShilianBattleEndCMD).length;
    fightOut(game, 'own');
    game.run();
    expect([game.server.received(NShilianBattleEndCMD).length, game.sees('$__btnNextBack')]).toEqual([reports, false]);
    expect([coins() - before, sum > 0]).toEqual([0, true]);
  });

  it('ends before a locked level', async () => {
    await startRun(54, 99);
    chooseBlessing(ATTACK_BLESSING);
    while (trial().$_inBattleLevel < 100) {
      win();
      if (isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) chooseBlessing(ATTACK_BLESSING);
    }
    waitForFight();
    for (const enemy of battle().f_battle?.f_objectList.f_otherObjects ?? []) enemy.f_hp = 0;
    game.runUntil(() => isOpen(ViewId.GONG_XI_HUO_DE), 'the rewards of the run are shown');
    game.run();
    expect([isOpen(ViewId.GAME_OVER_WIN), game.role.trial.high[1]]).toEqual([false, 100]);
    game.close(ViewId.GONG_XI_HUO_DE);
    game.run();
    expect([isOpen(ViewId.N_SHILIAN_MAIN), game.toasts().at(-1)]).toEqual([true, '玩家达到55级才能挑战第101层']);
  });

  it('ends after the last level', async () => {
    await startRun(60, 400);
    chooseBlessing(ATTACK_BLESSING);
    while (trial().$_inBattleLevel < 400) {
      win();
      if (isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) chooseBlessing(ATTACK_BLESSING);
    }
    fightOut(game, 'own');
    game.run();
    expect(game.text('$_level')).toBe('第400层');
    expect(game.sees('$__btnNextBack')).toBe(false);
    expect(trial().f_isBattleEnd).toBe(true);
  });

  it('ends at midnight even if the player is offline', async () => {
    await startRun();
    expect(trial().f_battleType).toBe(NShilianConst.$_TYPE_PUTONG);
    const { now } = game.world;
    game.world.isOpen = false;
    game.world.drop();
    game.world.now = () => now() + 86_400_000;
    game.run(1000);
    game.world.isOpen = true;
    game.run(20_000);
    expect([trial().f_battleType, trial().$_team]).toEqual([0, []]);
  });

  it('keeps waiting for the choice of a blessing after a reconnect', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    while (!isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) win();
    const level = trial().$_inBattleLevel;
    game.world.drop();
    game.run(2000);
    expect([isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP), trial().$_inBattleLevel]).toEqual([true, level]);
    game.tap('选择');
    expect([isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP), trial().$_inBattleLevel]).toEqual([false, level + 1]);
  });

  it('goes on with a random blessing if the player does not choose one between two fights', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    while (!isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) win();
    const level = trial().$_inBattleLevel;
    game.run(1000 * (GameManager.cvo.f_getNShilianCVO().f_buffTipCloseTime + 1));
    const isChoosing = isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
    expect(isChoosing).toBe(false);
    expect(battle().f_isBattle).toBe(true);
    expect(trial().$_inBattleLevel).toBe(level + 1);
  });

  it('ends at midnight even if the client has just chosen a blessing', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    while (!isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) win();
    const choices = () => game.server.received(NShilianBuffIdCMD).length;
    const before = choices();
    vi.spyOn(trial(), 'f_isMidnight', 'get').mockImplementation(() => choices() > before);
    game.run(1000 * (GameManager.cvo.f_getNShilianCVO().f_buffTipCloseTime + 1));
    endAtMidnight();
    expect([choices() - before, battle().f_isBattle, isOpen(ViewId.N_SHILIAN_MAIN)]).toEqual([1, false, true]);
  });

  it('if the connection breaks before the response, the player can start the run with a second tap', async () => {
    await startRun();
    chooseBlessing(ATTACK_BLESSING);
    fightOut(game, 'enemies');
    game.run(5000);
    game.open(ViewId.N_SHILIAN_READY_FIGHT);
    game.server.breakAfter(NShilianBattleStartCMD);
    game.tap('$_fight');
    game.run(5000);
    game.toasts();
    game.tap('$_fight');
    expect([isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP), game.toasts()]).toEqual([true, []]);
  });

  // The blessing may belong to the run that has just ended at midnight.
  it('ignores a blessing that the server sends in the first seconds of a day', async () => {
    await startRun();
    const clock = serverClock();
    const choose = (seconds: number) => {
      vi.spyOn(clock, 'f_serverTime', 'get').mockReturnValue(1000 * (clock.f_getZeroSec() + seconds));
      game.server.push(NShilianBuffIdCMD, { $_buffId: ATTACK_BLESSING });
      return trial().$_buffId;
    };
    expect([choose(2), choose(4)]).toEqual([0, ATTACK_BLESSING]);
  });
});

it('the dialog that asks whether to leave a run closes when the fight ends', async () => {
  await startRun();
  chooseBlessing(ATTACK_BLESSING);
  waitForFight();
  game.tap('$_outImg');
  game.tap('$_btnNo');
  const other = ask('?', () => {});
  fightOut(game, 'own');
  game.run();
  expect(AlertPanel.$_alert === other).toBe(true);
  other.f_dispose();
  game.tap('$__btnNextBack');
  waitForFight();
  game.tap('$_outImg');
  expect(!AlertPanel.$_alert).toBe(false);
  fightOut(game, 'own');
  game.run();
  expect(!AlertPanel.$_alert).toBe(true);
});

describe('the team', () => {
  it('consists of the main role and four different heroes', async () => {
    game = await play({ level: 60, openDay: 7 });
    for (const card of [103, 104, 105, 106, 107]) giveItem(game.world, game.role, heroItem(card));
    giveItem(game.world, game.role, heroItem(103));
    game.run();
    game.open(ViewId.N_SHILIAN_READY_FIGHT);
    const add = (card: number) => trial().f_addToSelectList(card, card);
    for (const card of [103, 103, 104, 105, 106, 107]) add(card);
    expect(game.toasts()).toEqual(['队伍中已有相同的英雄', '队伍已满，请先移出一名英雄']);
    trial().f_deleteFromSelectList(104, 104);
    add(107);
    expect(trial().$_teamSelectIds).toEqual([1, 103, 107, 105, 106]);
    // Besides the normal trial, each camp has a trial for heroes of that camp only.
    trial().$_mainTabIdx = NShilianConst.$_TAB_TESHU;
    trial().$_campType = NShilianConst.$_TYPE_CAMP2;
    trial().f_deleteFromSelectList(107, 107);
    add(107);
    expect(game.toasts()).toEqual(['该英雄不属于本阵营，无法参加试炼']);
  });
  it('has the same skills as outside the trial, including those from weapons and skill books', async () => {
    const book = skills.rows.find(({ $_skill }) => $_skill)?.$_itemId ?? 0;
    await startRun(110, undefined, () => {
      for (const hero of fightersOf(game.role)) {
        changeItem(game.world, game.role, hero, { extras: { [ItemsConst.$_EXATTR_TUPO]: 12 } });
        game.role.beyond[hero.id] = { weapon: 30, locked: 0, open: [], books: { 1: book }, stones: {} };
      }
    });
    const sorted = (ids: readonly number[] = []) => [...ids].sort();
    const team = trial().$_team.map((one) => ({
      one,
      own: heroes().f_itemList.find((hero) => hero.pos === one?.$_position && hero.f_heroCVO?.id === one.$_baseId),
    }));
    const known = team.filter(({ own }) => own);
    expect(Math.max(...known.map(({ one }) => one?.$_psSkill.length ?? 0))).toBe(2);
    for (const { one, own } of known) expect(sorted(one?.f_getPsSkillList())).toEqual(sorted(own?.f_getPsSkillList()));
  });
  it('loses the borrowed hero when the player returns him', async () => {
    await startRun();
    const lent = new NShilianHelpHeroData({ $_baseId: 210, $_playerId: 5 });
    trial().$_teamSelectIds = [1];
    trial().$_teamSelectHeroIds = [];
    trial().f_helpMeDataChange([lent]);
    trial().f_addToSelectList(NShilianConst.$_HELP_HERO_TAG, 210);
    trial().f_helpMeDataChange([]);
    expect([trial().$_teamSelectIds.filter(Boolean), trial().$_teamSelectHeroIds]).toEqual([[1], []]);
  });
});

it('the highest cleared level determines where a run begins and whether a first-clear reward is ready', async () => {
  game = await play({ level: 60, openDay: 7 });
  const at = (high: number, claimed: number) => {
    trial().f_historyDataInit(
      new Map([[1, new NShilianHistoryData({ $_type: 1, $_highLevel: high, $_getRewardLv: claimed })]]),
    );
    const [, state, level] = trial().f_getFirstReward(1) ?? [];
    return [trial().f_getNowChallengeLevel(), state, level];
  };
  expect([at(0, 0), at(5, 0), at(50, 50), at(400, 400)]).toEqual([
    [1, 5, 5],
    [1, 0, 5],
    [45, 55, 55],
    [395, -1, 400],
  ]);
  expect(trial().f_getFirstReward(0)).toBeNull();
});
