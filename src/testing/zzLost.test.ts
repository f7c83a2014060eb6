import { appendFileSync, writeFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { heroItem, Shop } from '../../world/content/ids';
import { growTo } from '../../world/core/testers';
import { reward, setValues } from '../../world/core/values';
import { shopGoods } from '../../world/items/shop/tables';
import { giveItem } from '../../world/items/stores/things';
import { startMission } from '../../world/pve/adventure/missions';
import { missions } from '../../world/pve/adventure/tables';
import { rows as trials } from '../../world/pve/herotrial/tables';
import { eventOf } from '../../world/pve/treasure/tables';
import { BLUE_ORB } from '../../world/pve/warcollege/goods';
import { TICKET } from '../../world/pve/worldboss/goods';
import { ladderOf, place } from '../../world/pvp/arena/ladder';
import type { AnyMessage } from '../../world/server/GameServer';
import { ActivityConst } from '../activity/framework/ActivityConst';
import { BattleMainDunCMD, BattleQuickFightCMD } from '../battle/flow/messages';
import { GameManager } from '../core/GameManager';
import { send } from '../core/net/message';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { AlertPanel } from '../core/ui/AlertPanel';
import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';
import { GuildDonateCMD } from '../guild/core/programmeMessages';
import { GCopyConst } from '../guild/dungeon/GCopyConst';
import { GuildCopyBuyAtkCountCMD } from '../guild/dungeon/messages';
import { GMingConst } from '../guild/mining/GMingConst';
import { GMingAtkCMD, GMingBuyCMD } from '../guild/mining/messages';
import { ZhaomuOperateCMD } from '../hero/recruit/draw/messages';
import { DrawType } from '../hero/recruit/draw/ZhaomuConst';
import { ShopBuyCMD } from '../items/shop/messages';
import { enterAdventure } from '../pve/adventure/battle';
import { MaoXianBattleResCMD } from '../pve/adventure/messages';
import { BabyBossRewardCMD } from '../pve/babyboss/messages';
import { CampDunCPCMD } from '../pve/campdun/messages';
import { f_dilao } from '../pve/crawl/battle';
import { DiLaoResCMD } from '../pve/crawl/messages';
import { MolongBuyCntCMD } from '../pve/dragoncave/messages';
import { SxmjSendHurtCMD } from '../pve/dreamboss/messages';
import { f_dailyDun } from '../pve/dungeon/daily';
import { CmdDailyDunFinish, TowerFinishCMD } from '../pve/dungeon/messages';
import { f_wujin } from '../pve/dungeon/tower';
import { f_heroTrial } from '../pve/herotrial/battle';
import { YxslBuyCMD, YxslHurtInfoCMD } from '../pve/herotrial/messages';
import { FfywConst } from '../pve/sealmap/FfywConst';
import { FyywMonsterBattleResultCMD } from '../pve/sealmap/messages';
import { SpiritTreasureBattleAwardCMD } from '../pve/treasure/messages';
import { SpiritTreasureConst } from '../pve/treasure/SpiritTreasureConst';
import { NShilianBattleEndCMD } from '../pve/trial/messages';
import { WarCollegeBuyCMD, WarCollegeHurtCMD } from '../pve/warcollege/messages';
import { AttackType, SummonType } from '../pve/warcollege/WarCollegeConst';
import { VivoConst } from '../pve/worldboss/VivoConst';
import { ArenaBuyCMD, ArenaCombatResultCMD } from '../pvp/arena/messages';
import { WeekTab } from '../pvp/championship/ChampionshipConst';
import { f_shengDian } from '../pvp/sanctuary/battle';
import { ShengDianFightResCMD } from '../pvp/sanctuary/messages';
import { EASIEST } from '../pvp/sanctuary/ShengDianConst';
import { TopTeamResultCMD } from '../pvp/teamcontest/messages';
import { fightOut } from './fights';
import { type Game, isOpen, play } from './play';

/*
 * Tests all battles and purchases with a server that responds late and omits optional messages, on a connection that
 * breaks.
 */

/** Buttons of the home screen that lead to the idle map, the city, the guild and the field. */
type Place = '$_fight' | '$_town' | '$_army' | '$_adventurn';
/** A battle to test. The battles are grouped by the time at which the server allows them. */
interface Mode {
  /** The button that leads to the place where the battle starts. */
  from: Place;
  /** Starts the battle. */
  enter(game: Game): void;
  /** The message that reports the result. Omitted if the server determines it before the battle. */
  report?: AnyMessage;
}
/** The camp that is open on Wednesdays. */
const CHAOS = 3;
const { $_battle } = controls;
const model = () => models.f_getBattle();

const tuesdayMorning: Record<string, Mode> = {
  'a monster of the seal map': {
    from: '$_adventurn',
    enter(game) {
      // Remove the other players.
      for (const one of Object.values(game.world.world.sealMaps?.[game.role.server].points ?? {})) {
        Object.assign(one, { owner: 0, taken: 0, hp: undefined });
      }
      models.f_getFyyw().f_ask();
      game.run();
      FfywConst.$_bossid = 2;
      game.open(ViewId.FYYW_MAP);
      game.run();
      game.tap('$_btn0');
      game.tap('$_btn0');
    },
    report: FyywMonsterBattleResultCMD,
  },
};
const tuesdayNoon: Record<string, Mode> = {
  'the boss of a checkpoint': { from: '$_fight', enter: () => $_battle.f_hoodToBoss(), report: BattleMainDunCMD },
  'the endless tower': {
    from: '$_adventurn',
    enter: () => f_wujin(models.f_getDungeon().f_towerId + 1),
    report: TowerFinishCMD,
  },
  'a daily dungeon': {
    from: '$_adventurn',
    enter: () => f_dailyDun(1, models.f_getDungeon().f_dailyDunInfo2(1) + 1),
    report: CmdDailyDunFinish,
  },
  'the guild boss': {
    from: '$_army',
    enter(game) {
      game.open(ViewId.GBOSS2);
      game.run();
      game.tap('$_btn');
    },
  },
  'a player with more damage to the guild boss': {
    from: '$_army',
    enter(game) {
      game.open(ViewId.GBOSS2);
      game.open(ViewId.GBOSS2_GRAB);
      game.run(1000);
      game.tap('$_btn', 1);
    },
    report: ArenaCombatResultCMD,
  },
  'a world boss': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.VIVO2, VivoConst.$_TYPE_VIP);
      game.run();
      game.tap('$_btnBack');
    },
  },
  'a player on the arena ladder': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.ARENA);
      game.run();
      const other = models.f_getArena().$_rankList.findLast(({ $_isSelf }) => !$_isSelf);
      if (other) controls.$_arena.f_combat(other.$_rank, other.rid);
    },
    report: ArenaCombatResultCMD,
  },
  'a player on the cross-server ladder': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.CROSS_PVP);
      game.run();
      game.tap('$_btnLabel');
    },
    report: ArenaCombatResultCMD,
  },
  'a hole of the dragon cave': {
    from: '$_adventurn',
    enter(game) {
      game.open(ViewId.MOLONG);
      game.run();
      game.tap('$_clickLayer', 0);
      game.tap('$_btn1Back');
    },
    report: ArenaCombatResultCMD,
  },
  'a boss of the guild dungeon': {
    from: '$_army',
    enter: () => controls.$_guild.f_reqGCopyAtk(models.f_getGuildCopy().f_nowLv, GCopyConst.$_CHALLENGE_FIGHT),
  },
  'a chapter of the guild war': { from: '$_army', enter: () => controls.$_guildBattle.f_sendChallenge(1) },
  'the sanctuary': {
    from: '$_town',
    enter: (game) => {
      game.open(ViewId.SANCTUARY);
      game.run();
      game.tap('$_back', EASIEST);
      game.tap('$_fight');
    },
    report: ShengDianFightResCMD,
  },
  'an adventure': {
    from: '$_adventurn',
    enter(game) {
      const { role, world } = game;
      if (!role.adventure.run) startMission(world, role, missions.rows.find(({ $_diff }) => $_diff === role.adventure.level)!);
      game.run(2000);
      const { run } = role.adventure;
      if (run) run.open = run.pages[0].map((_, cell) => cell);
      const [cell, group] = [...models.f_getMaoXian().$_grid2EnemyData][0];
      const row = GameManager.cvo.f_getMaoXianMonster().f_getCVO(group);
      if (row) enterAdventure({ row, cell, team: models.f_getMaoXian().$_saveData });
    },
    report: MaoXianBattleResCMD,
  },
  'a stage of the crawl': {
    from: '$_adventurn',
    report: DiLaoResCMD,
    enter(game) {
      controls.$_dungeon.f_qxdlSaveHero();
      game.run(1000);
      f_dilao(models.f_getDungeon().f_qxcurrentId + 1);
    },
  },
  'a teacher of the war college': {
    from: '$_adventurn',
    enter(game) {
      reward(game.world, game.role, `item,${BLUE_ORB.id},20`);
      const college = models.f_getWarCollege();
      for (let i = 0; i < 20 && !college.f_haveSelfTeacher(); i++) {
        controls.$_warCollege.f_sendSummon(SummonType.BLUE);
        game.run(1000);
        controls.$_warCollege.f_sendGetFocusList();
        game.run(1000);
      }
      const teacher = game.world.world.college?.teachers.find(({ owner }) => owner === game.role.id);
      controls.$_warCollege.f_sendAttack(teacher?.id ?? 0, AttackType.SINGLE);
    },
    report: WarCollegeHurtCMD,
  },
  'an enemy at a treasure': {
    from: '$_adventurn',
    report: SpiritTreasureBattleAwardCMD,
    enter(game) {
      game.open(ViewId.SPIRIT_TREASURE);
      game.run();
      if (game.sees('$_go')) game.tap('$_go');
      const { spots } = game.role.dig;
      const fight = spots.find(({ event }) => eventOf(event)?.$_type === SpiritTreasureConst.$_EVENT_TYPE_FIGHT);
      controls.$_spTrea.f_sendDig(fight?.pos ?? 0);
    },
  },
  'the hero trial': {
    from: '$_town',
    enter: (game) => {
      const { role, world } = game;
      const before = role.openTime;
      role.openTime = world.secondsAt(world.dayOf() + 1 - Number(trials.rows[0].$_begin));
      world.drop();
      game.run(4000);
      closeViews(game);
      f_heroTrial(trials.rows[0].id);
      role.openTime = before;
      role.openTime = world.secondsAt(world.dayOf() + 1 - Number(trials.rows[0].$_begin));
    },
    report: YxslHurtInfoCMD,
  },
  'a level of the endless trial': {
    from: '$_adventurn',
    enter(game) {
      game.open(ViewId.N_SHILIAN_READY_FIGHT);
      game.tap('$_fight');
      game.run(1000);
      if (isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) game.tap('选择');
    },
    report: NShilianBattleEndCMD,
  },
  'a team of the team contest': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.TOP_TEAM);
      game.run(1000);
      game.tap('$_btnBack');
    },
    report: TopTeamResultCMD,
  },
  'a dream boss': {
    from: '$_adventurn',
    report: SxmjSendHurtCMD,
    enter(game) {
      game.open(ViewId.SXMJ_MAIN);
      game.run();
      game.tap('$_imgTz1');
    },
  },
  'the holiday boss': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.ACTIVITY_TITLE2, ActivityConst.$_HOLIDAY_BOSS);
      game.run();
      game.tap('$_challenge');
    },
  },
  'a player at a mine': {
    from: '$_army',
    enter(game) {
      Object.assign(game.role.mining, { point: 1, pit: 0, since: game.world.seconds });
      game.open(ViewId.G_MING_MAP);
      game.run(1000);
      const guild = models.f_getGuild().id;
      const mining = models.f_getGMing();
      const enemy = [...mining.$_playerData.values()].find((one) => one.$_point === 1 && one.$_guildId !== guild);
      mining.$_selectPitId = enemy?.$_pit ?? 0;
      Manager_T.$_view.f_show(ViewId.G_MING_POINT, [1]);
      Manager_T.$_view.f_show(ViewId.G_MING_PERSON, [1, enemy?.$_pit]);
      game.run();
      game.tap('$_fightBtn');
    },
    report: GMingAtkCMD,
  },
};
const wednesdayEvening: Record<string, Mode> = {
  'a camp dungeon': {
    from: '$_adventurn',
    enter({ role }) {
      role.campDungeons.cleared = {};
      const heroes = models.f_getItems().f_getHeroStore();
      const own = heroes.f_heroIdList.find((id) => heroes.f_getItemById(id)?.f_heroCVO?.id === 304) ?? 0;
      const camps = models.f_getCampDun();
      camps.f_prepare(CHAOS);
      controls.$_campDun.f_sendCombat(CHAOS, 1, [camps.$_selectHeroIds[0], own]);
    },
    report: CampDunCPCMD,
  },
  'a stronghold': {
    from: '$_army',
    enter(game) {
      game.open(ViewId.G_POINT);
      game.run();
      controls.$_gPoint.pointDetail(false, 3);
      game.run();
      game.tap('$_btnBack', 2);
    },
    report: ArenaCombatResultCMD,
  },
};
const thursdayNoon: Record<string, Mode> = {
  'a target of the guard': {
    from: '$_army',
    enter(game) {
      game.open(ViewId.GWARD);
      game.run();
      game.tap('$_btnBack');
    },
    report: ArenaCombatResultCMD,
  },
  'a treasure boss': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.ACTIVITY, ActivityConst.$_BABYBOSS);
      game.run();
      game.tap('$_fight');
    },
    report: BabyBossRewardCMD,
  },
};
const sundayEvening: Record<string, Mode> = {
  'a replay of the championship': {
    from: '$_town',
    enter(game) {
      game.open(ViewId.KF1V1_WEEK, WeekTab.WAR);
      game.run(1000);
      game.tap('$_btnPlay');
    },
  },
};

const HOUR = 3600 * 1000;
const TIMEOUT = 600_000;
const waitForStart = (game: Game) => game.runUntil(() => $_battle.f_canFight, 'both sides have met');
async function begin(): Promise<Game> {
  // Most activities are running on this day. May 7th, 2024 is a Tuesday.
  const game = await play({
    openDay: 27,
    date: new Date(2024, 4, 7, 11, 5),
    login: false,
    server: (process.env.KIND as 'unkind') ?? 'normal',
  });
  const { role, world } = game;
  growTo(world, role, 27);
  setValues(world, role, { f_gold: 100_000, f_vipLevel: 6 });
  giveItem(world, role, heroItem(304));
  giveItem(world, role, TICKET, 2);
  place(ladderOf(world, role.server), role.id, 119);
  game.enter();
  game.run(3000);
  return game;
}
/** Closes all views above the scene. */
function closeViews(game: Game): void {
  const { $_view, $_tip } = Manager_T;
  for (let i = 0; i < 8 && (!i || $_view.$_openningViews.size); i++) {
    $_view.f_hideAll();
    // This view normally waits for a tap.
    $_view.f_hide(ViewId.ACTIVITY_OPEN_TIP, false, true);
    $_tip.f_hide();
    AlertPanel.f_hide();
    game.run();
  }
}

const OUT = process.env.OUT ?? '/tmp/lost.txt';
it(
  'scratch',
  async () => {
    writeFileSync(OUT, '');
    const game = await begin();
    const only = process.env.ONLY;
    const fight = (name: string, mode: Mode) => {
      if (only && !name.includes(only)) return;
      let line = '';
      try {
        closeViews(game);
        game.tap(mode.from);
        closeViews(game);
        mode.enter(game);
        game.runUntil(() => !model().$_isBattleHook && !!model().f_flow, 'the fight has begun', 8000);
        waitForStart(game);
        game.toasts();
        if (mode.report && process.env.LOSE !== 'no')
          game.server[(process.env.LOSE as 'breakAfter') ?? 'breakAfter'](mode.report);
        const before = mode.report && game.server.received(mode.report).length;
        fightOut(game, 'own');
        if (process.env.DROP && !mode.report) game.world.drop();
        const log: string[] = [];
        if (process.env.CLOSE) {
          game.run(50);
          for (const view of [ViewId.GAME_OVER_WIN]) if (isOpen(view)) Manager_T.$_view.f_hide(view, false, true);
        }
        for (let i = 0, last = ''; i < 200; i++) {
          game.run(100);
          const open = [...Manager_T.$_view.$_openningViews.values()]
            .map((view) => {
              const v = view as any;
              const gains = v.$__gains ?? v.$_infos;
              const n = view.constructor.name;
              return /GameOver|GongXi|Over/.test(n)
                ? `${n}(${typeof gains === 'string' ? gains : JSON.stringify(gains?.map?.((g: any) => (Array.isArray(g) ? g : [g.$_baseId ?? g.f_baseId, g.num ?? g.$_num])))})`
                : n;
            })
            .join(' + ');
          const state = open;
          const toasts = game.toasts();
          if (state !== last || toasts.length)
            log.push(`    ${i / 10}s ${state}${toasts.length ? ` TOASTS ${toasts}` : ''}`);
          last = state;
        }
        line = `sent ${mode.report ? game.server.received(mode.report).length - (before ?? 0) : '-'}\n${log.join('\n')}`;
      } catch (error) {
        line = `ERROR ${error instanceof Error ? error.message : error}`;
        game.faults.length = 0;
      }
      appendFileSync(OUT, `${name} [${mode.report?.name ?? ''}]: ${line}\n`);
      try {
        for (const view of [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL, ViewId.DI_LAO_OVER_WIN])
          if (isOpen(view)) Manager_T.$_view.f_hide(view, false, true);
        game.run(1500);
        closeViews(game);
        controls.map.f_showMain(true);
        game.run(1000);
      } catch (e) {
        appendFileSync(OUT, `   after: ${e}\n`);
        game.faults.length = 0;
      }
    };
    const sleep = (hours: number) => {
      game.sleep(hours * HOUR);
      game.runUntil(() => Manager_T.$_socket.f_isEntered, 'the player is in the game again', 20_000);
      game.run(3000);
      closeViews(game);
      game.run(3000);
    };
    for (const [name, mode] of Object.entries(tuesdayMorning)) fight(name, mode);
    sleep(1.1);
    for (const [name, mode] of Object.entries(tuesdayNoon)) fight(name, mode);
    sleep(32.9);
    for (const [name, mode] of Object.entries(wednesdayEvening)) fight(name, mode);
    sleep(15);
    for (const [name, mode] of Object.entries(thursdayNoon)) fight(name, mode);
  },
  TIMEOUT,
);
