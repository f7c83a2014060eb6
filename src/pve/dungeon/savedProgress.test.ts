import { expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { guildId } from '../../../world/content/simulatedPlayers';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import { giveItem } from '../../../world/items/stores/things';
import { startMission } from '../../../world/pve/adventure/missions';
import { missions } from '../../../world/pve/adventure/tables';
import type { Role } from '../../../world/server/World';
import { DungeonConst } from '../../battle/flow/DungeonConst';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GCopyConst } from '../../guild/dungeon/GCopyConst';
import { fightOut } from '../../testing/fights';
import { type Game, play } from '../../testing/play';
import { enterAdventure } from '../adventure/battle';
import { BabyBossConst } from '../babyboss/BabyBossConst';
import { f_dilao } from '../crawl/battle';
import { f_dailyDun } from './daily';
import { f_wujin } from './tower';

/*
 * Some modes keep progress between fights: levels, attempts, HP, anger, used items. After a victory this progress must
 * be the same, whether the player has watched the fight, skipped it, lost the connection, or closed the page before the
 * server received the result. If he flees, the progress must not change. Add an entry for each new mode.
 */
interface Mode {
  /** Prepares the state before the fight. */
  prepare?(game: Game): void;
  /** Starts the next fight that is available. */
  enter(game: Game): void;
  /** Returns the progress that the server keeps. */
  progress(role: Role): unknown;
  /** Expected progress after a victory. */
  afterVictory: unknown;
  /** True if the server decides the result before the fight begins, so that the player cannot flee. */
  isDecided?: boolean;
}
const modes: Record<string, Mode> = {
  'an adventure': {
    enter(game) {
      const { role } = game;
      if (!role.adventure.run) startMission(game.world, role, missions.rows[0]);
      game.run();
      const { run } = role.adventure;
      if (run) run.open = run.pages[0].map((_, cell) => cell);
      const [cell, group] = [...models.f_getMaoXian().$_grid2EnemyData][0];
      const row = GameManager.cvo.f_getMaoXianMonster().f_getCVO(group);
      if (row) enterAdventure({ row, cell, team: models.f_getMaoXian().$_saveData });
    },
    progress: ({ adventure: { run } }) => ({ beaten: run?.beaten ?? 0, enemies: run?.enemies ?? {} }),
    afterVictory: { beaten: 1, enemies: {} },
  },
  'the endless tower': {
    enter: () => f_wujin(models.f_getDungeon().f_towerId + 1),
    progress: (role) => role.tower,
    afterVictory: { floor: 1, claimed: [] },
  },
  'a daily dungeon': {
    enter: () => f_dailyDun(1, models.f_getDungeon().f_dailyDunInfo2(1) + 1),
    progress: (role) => role.dungeons,
    afterVictory: { 1: { 1: 0 } },
  },
  'a stage of the crawl with wounded heroes and a potion': {
    prepare(game) {
      controls.$_dungeon.f_qxdlSaveHero();
      const [potion] = giveItem(game.world, game.role, DungeonConst.$_QXDL_ANGER);
      game.run();
      game.role.crawl.hp = { 1: 0, 2: 1234 };
      controls.$_items.f_useItems(potion.id, 1, potion.item);
      logInAgain(game);
    },
    enter: () => f_dilao(models.f_getDungeon().f_qxcurrentId + 1),
    progress: ({ crawl: { stage, stars, hp, foes, items } }) => ({ stage, stars, hp, foes, items }),
    afterVictory: { stage: 1, stars: 3, hp: { 1: 0, 2: 1234 }, foes: {}, items: [] },
  },
  'a treasure boss': {
    enter: () => models.f_getBabyBossModel().f_challenge(BabyBossConst.$_BABYBOSS_NEW, 11),
    progress: (role) => role.treasureBoss.newRole,
    afterVictory: { n: 0, group: 1, beaten: 11 },
  },
  'a camp dungeon': {
    enter(game) {
      const camp = [...models.f_getCampDun().$_campArr.keys()][0];
      models.f_getCampDun().f_prepare(camp);
      for (const id of models.f_getItems().f_getHeroStore().f_heroIdList) {
        if (!models.f_getCampDun().$_selectHeroIds.includes(id)) models.f_getCampDun().f_addHero(id);
      }
      controls.$_campDun.f_sendCombat(camp, 1, [...models.f_getCampDun().$_selectHeroIds]);
      game.run();
    },
    progress: ({ campDungeons: { used, cleared } }) => ({ used, cleared }),
    afterVictory: { used: 1, cleared: { 3: 1 } },
  },
  'a level of the endless trial with wounded heroes': {
    prepare(game) {
      models.f_getNShilianModel().f_beginChallenge();
      game.run();
      controls.$_nShilian.f_sendBuffId(2_502_004);
      game.run();
      for (const hero of game.role.trial.run?.team ?? []) hero.hp = 1234;
      logInAgain(game);
    },
    enter: () => models.f_getNShilianModel().f_inBattle(),
    progress: ({ trial: { high, run } }) => ({ high, level: run?.level, hp: run?.team.map(({ hp }) => hp) }),
    afterVictory: { high: { 1: 1 }, level: 1, hp: [1234] },
  },
  'a boss of the guild': {
    prepare(game) {
      const guild = guildAt(game.world, guildId(game.role.server, 4), 7) as Guild;
      enterGuild(game.world, guild, game.role.id);
      game.run();
      Object.assign(guild.dungeon?.boss ?? {}, { hp: 10 });
    },
    enter(game) {
      controls.$_guild.f_reqGCopyAtk(models.f_getGuildCopy().f_nowLv, GCopyConst.$_CHALLENGE_FIGHT);
      game.run();
    },
    progress: ({ guildDungeon: { attacks, damage } }) => ({ attacks, damage }),
    afterVictory: { attacks: 2, damage: 10 },
    isDecided: true,
  },
};

const waitForFight = (game: Game) => game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
function logInAgain(game: Game): void {
  controls.$_login.f_doLoginOut(false, false);
  game.enter();
}
/** Ways in which a fight that the player wins can end. The keys are part of the test names. */
const ends: Record<string, (game: Game) => void> = {
  'watched to the end': (game) => void fightOut(game, 'own'),
  skipped(game) {
    waitForFight(game);
    models.f_getBattle().f_skip();
    fightOut(game, 'own');
  },
  'reported after a reconnect'(game) {
    waitForFight(game);
    game.world.isOpen = false;
    game.world.drop();
    fightOut(game, 'own');
    game.run(5000);
    game.world.isOpen = true;
    game.run(5000);
  },
  'reported, but the player logs in again before the response arrives'(game) {
    waitForFight(game);
    for (const { line } of game.world.sessions) line.send = () => {};
    fightOut(game, 'own');
    game.run(2000);
    logInAgain(game);
  },
  'reported after a minute without a network'(game) {
    waitForFight(game);
    game.world.isOpen = false;
    game.world.drop();
    fightOut(game, 'own');
    game.run(60_000);
    // The client has stopped reconnecting. This button leads to the login screen.
    game.tap('$_leftBtn');
    game.world.isOpen = true;
    game.enter();
  },
};
const unitStates = (team: readonly BattleCardItem[]) =>
  team.map(({ id, $_curHp, $_curAng }) => [id, $_curHp, $_curAng]);
/** HP and anger of all units on both sides. */
const bothSides = () => [models.f_getBattle().$_selfs, models.f_getBattle().$_enemys].map(unitStates);

async function begin(): Promise<Game> {
  const game = await play({ level: 60, openDay: 7 });
  // The player needs a hero of the camp whose dungeon is open today.
  giveItem(game.world, game.role, heroItem(304));
  game.run();
  return game;
}

const combinations = Object.keys(modes).flatMap((mode) => Object.keys(ends).map((end) => [mode, end] as const));
it.each(combinations)('%s: a victory is saved when the fight is %s', async (name, end) => {
  const { prepare, enter, progress, afterVictory } = modes[name];
  const game = await begin();
  prepare?.(game);
  enter(game);
  ends[end](game);
  game.run();
  game.toasts();
  expect(progress(game.role)).toEqual(afterVictory);
});

it.each(Object.keys(modes).filter((mode) => !modes[mode].isDecided))(
  '%s: the progress does not change when the player flees from a fight',
  async (name) => {
    const { prepare, enter, progress } = modes[name];
    const game = await begin();
    prepare?.(game);
    const before = structuredClone(progress(game.role));
    enter(game);
    waitForFight(game);
    const firstFight = bothSides();
    game.run(1000);
    controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, false);
    game.run();
    expect(progress(game.role)).toEqual(before);
    enter(game);
    expect(bothSides()).toEqual(firstFight);
  },
);
