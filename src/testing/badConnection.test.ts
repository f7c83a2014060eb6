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
import { ArenaCombatResultCMD } from '../battle/pvp/messages';
import { GameManager } from '../core/GameManager';
import { send } from '../core/net/message';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { AlertPanel } from '../core/ui/AlertPanel';
import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';
import { GuildDonateCMD } from '../guild/core/programmeMessages';
import { GCopyConst } from '../guild/dungeon/GCopyConst';
import { GuildCopyBuffCMD, GuildCopyBuyAtkCountCMD } from '../guild/dungeon/messages';
import { GwardBuyCntCMD } from '../guild/guard/messages';
import { GMingConst } from '../guild/mining/GMingConst';
import { GMingAtkCMD, GMingBuyCMD } from '../guild/mining/messages';
import { GuildBattleBuyCMD } from '../guild/war/messages';
import { ZhaomuOperateCMD } from '../hero/recruit/draw/messages';
import { DrawType } from '../hero/recruit/draw/ZhaomuConst';
import { ShopBuyCMD } from '../items/shop/messages';
import { enterAdventure } from '../pve/adventure/battle';
import { MaoXianBattleResCMD } from '../pve/adventure/messages';
import { BabyBossRewardCMD } from '../pve/babyboss/messages';
import { CampDunCPCMD } from '../pve/campdun/messages';
import { CampStSkillCMD } from '../pve/campstamps/messages';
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
import { SpiritTreasureConst } from '../pve/treasure/SpiritTreasureConst';
import { NShilianBattleEndCMD } from '../pve/trial/messages';
import { WarCollegeBuyCMD, WarCollegeHurtCMD } from '../pve/warcollege/messages';
import { AttackType, SummonType } from '../pve/warcollege/WarCollegeConst';
import { VivoBuyItemCMD } from '../pve/worldboss/messages';
import { VivoConst, VivoPurchase } from '../pve/worldboss/VivoConst';
import { ArenaBuyCMD } from '../pvp/arena/messages';
import { WeekTab } from '../pvp/championship/ChampionshipConst';
import { ShengDianFightResCMD } from '../pvp/sanctuary/messages';
import { EASIEST } from '../pvp/sanctuary/ShengDianConst';
import { TopTeamResultCMD } from '../pvp/teamcontest/messages';
import { fightOut } from './fights';
import { type Game, isOpen, play } from './play';

/*
 * Tests all battles and some purchases with a server that responds late and omits optional messages, on a connection
 * that breaks.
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
/** The camp whose dungeon is open on Wednesdays. */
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
      models.f_getFyyw().requestMap();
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
  'a player who has done more damage to the guild boss': {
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
    enter(game) {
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
      const mission = missions.rows.find(({ $_diff }) => $_diff === role.adventure.level);
      if (!role.adventure.run && mission) startMission(world, role, mission);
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
    enter(game) {
      controls.$_dungeon.f_qxdlSaveHero();
      game.run(1000);
      f_dilao(models.f_getDungeon().f_qxcurrentId + 1);
    },
    report: DiLaoResCMD,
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
    enter(game) {
      game.open(ViewId.SPIRIT_TREASURE);
      game.run();
      if (game.sees('$_go')) game.tap('$_go');
      const { spots } = game.role.dig;
      const fight = spots.find(({ event }) => eventOf(event)?.$_type === SpiritTreasureConst.$_EVENT_TYPE_FIGHT);
      controls.$_spTrea.f_sendDig(fight?.pos ?? 0);
    },
  },
  'the hero trial': { from: '$_town', enter: () => f_heroTrial(4), report: YxslHurtInfoCMD },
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
    enter(game) {
      game.open(ViewId.SXMJ_MAIN);
      game.run();
      game.tap('$_imgTz1');
    },
    report: SxmjSendHurtCMD,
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
  'an enemy in the guild guard event': {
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
/** Timeout in milliseconds for all battles. */
const TIMEOUT = 600_000;
const results = [ViewId.GAME_OVER_WIN, ViewId.GAME_OVER_FAIL, ViewId.DI_LAO_OVER_WIN];
const waitForStart = (game: Game) => game.runUntil(() => $_battle.f_canFight, 'both sides have met');
/** Waits for the start of the battle and ends it. */
type Ending = (game: Game, mode: Mode) => void;
/** Wins the battle, but the connection is lost before the response to the report arrives. */
const winWithoutResponse: Ending = (game, { report }) => {
  waitForStart(game);
  if (report) game.server.breakAfter(report);
  fightOut(game, 'own');
  if (!report) game.world.drop();
  game.run(3000);
};
/** The ways in which a battle can end. */
const endings: Record<string, Ending> = {
  won: (game) => void fightOut(game, 'own'),
  lost: (game) => void fightOut(game, 'enemies'),
  escaped(game) {
    waitForStart(game);
    $_battle.f_leaveMode(model().$_curType, false);
  },
  'won while the connection breaks': winWithoutResponse,
  'interrupted by a lost connection'(game) {
    waitForStart(game);
    game.world.drop();
  },
  'won without a connection'(game, { report }) {
    waitForStart(game);
    game.world.isOpen = false;
    game.world.drop();
    const before = report && game.server.received(report).length;
    fightOut(game, 'own');
    game.run(3000);
    const isShown = isOpen(ViewId.GAME_OVER_WIN) && model().$_isBattleWin;
    game.world.isOpen = true;
    game.run(15_000);
    if (report && isShown && game.server.received(report).length === before)
      throw new Error('The client has not reported the result');
  },
};

async function begin(): Promise<Game> {
  // Most activities are running on this day. May 7th, 2024 is a Tuesday.
  const game = await play({ openDay: 27, date: new Date(2024, 4, 7, 11, 5), login: false, server: 'unkind' });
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
    game.close();
    // This view normally waits for a tap.
    game.close(ViewId.ACTIVITY_OPEN_TIP, { outside: true });
    $_tip.f_hide();
    AlertPanel.f_hide();
    game.run();
  }
}

/**
 * Fights in each mode, at a time at which the server allows it. The battles end in the given ways, in turn. Afterwards
 * the player must be back at the place where he started the battle. Returns a description of each error.
 */
function fightInEachMode(game: Game, ways: Record<string, Ending>): string[] {
  const wrong: string[] = [];
  const names = Object.keys(ways);
  let fights = 0;
  const fight = (name: string, mode: Mode) => {
    const end = names[fights++ % names.length];
    try {
      closeViews(game);
      game.tap(mode.from);
      closeViews(game);
      mode.enter(game);
      game.runUntil(() => !model().$_isBattleHook && !!model().f_flow, 'the fight has begun', 8000);
      ways[end](game, mode);
      game.runUntil(
        () => [...results, ViewId.GWARD].some(isOpen) || game.sees(mode.from),
        'the result is visible',
        15_000,
      );
      game.run(1000);
      for (const view of results) if (isOpen(view)) game.close(view, { outside: true });
      game.run(1500);
      closeViews(game);
      if (!game.sees(mode.from)) throw new Error('The menu is not visible');
      if (model().f_isBattle || models.f_getStory().$_isPlayStory || isOpen(ViewId.CHECK_POINT_BOSS)) {
        throw new Error('The battle, a story or a dialog has not ended');
      }
    } catch (error) {
      const open = [...Manager_T.$_view.$_openningViews.values()].map((view) => view.constructor.name);
      wrong.push(`${name}, ${end}: ${error instanceof Error ? error.message : error} (open: ${open})`);
      game.faults.length = 0;
      game.world.isOpen = true;
      controls.map.f_showMain(true);
      game.run(1000);
    }
  };
  /** Leaves the game for some hours. */
  const sleep = (hours: number) => {
    game.sleep(hours * HOUR);
    game.runUntil(() => game.isInGame, 'the player is in the game again', 20_000);
    game.run(3000);
    closeViews(game);
    // Wait until the icons of new features have moved to their places.
    game.run(3000);
  };
  for (const [name, mode] of Object.entries(tuesdayMorning)) fight(name, mode);
  sleep(1.1);
  for (const [name, mode] of Object.entries(tuesdayNoon)) fight(name, mode);
  // Wait until the next day.
  sleep(32.9);
  for (const [name, mode] of Object.entries(wednesdayEvening)) fight(name, mode);
  sleep(15);
  for (const [name, mode] of Object.entries(thursdayNoon)) fight(name, mode);
  // Wait until the results of the first knock-out round are public: Sunday, 19:08.
  sleep((new Date(2024, 4, 12, 19, 8, 5).getTime() - game.world.now()) / HOUR);
  for (const [name, mode] of Object.entries(sundayEvening)) fight(name, mode);
  return wrong;
}

it(
  'after every battle, the player is back at the place where he started it',
  async () => expect(fightInEachMode(await begin(), endings)).toEqual([]),
  TIMEOUT,
);

/**
 * Purchases with diamonds. Each function sends the same request as the view for this purchase, and returns whether the
 * client has sent it.
 */
const purchases: Record<string, (game: Game) => boolean> = {
  'a fight in the arena': () => send(ArenaBuyCMD),
  'a fight in the dragon cave': () => send(MolongBuyCntCMD),
  'a quick fight': () => send(BattleQuickFightCMD),
  'ten heroes': () => send(ZhaomuOperateCMD, { $_zhaomuId: 2, $_type: DrawType.TEN_MONEY }),
  'a donation': () => send(GuildDonateCMD, { type: 3 }),
  'a move at the mines': () => send(GMingBuyCMD, { $_type: GMingConst.$_TYPE_MOVE, $_count: 1 }),
  'an attack in the guild dungeon': () => send(GuildCopyBuyAtkCountCMD, { num: 1 }),
  'a ticket of the war college': () => send(WarCollegeBuyCMD),
  'goods of the shop': () => send(ShopBuyCMD, { id: goods?.id ?? 0, $_count: 1 }),
  'the trial of a hero'({ role, world }) {
    const [{ id, $_begin }] = trials.rows;
    role.openTime = world.secondsAt(world.dayOf() + 1 - Number($_begin));
    return send(YxslBuyCMD, { id });
  },
};
const goods = shopGoods.rows.find((row) => row.$_shop_id === Shop.DIAMONDS && row.$_price1);

it('a purchase that was refused for lack of diamonds succeeds when the player repeats it with enough diamonds', async () => {
  const game = await begin();
  const { values, mainLine, cave, guildDungeon, programme } = game.role;
  // The server only sells attempts after the player has used free ones.
  mainLine.free = 0;
  cave.used = 1;
  Object.assign(guildDungeon, { attacks: 0, back: game.world.seconds });
  // A player can donate once a day.
  programme.donation = 0;
  const wrong = Object.entries(purchases).flatMap(([name, buy]) => {
    // The client does not know yet that the diamonds are gone, so it sends the request.
    values.f_gold = 0;
    const isSent = buy(game);
    game.run(2000);
    values.f_gold = 100_000;
    const isSentAgain = buy(game);
    game.run(1500);
    closeViews(game);
    const isPaid = values.f_gold < 100_000;
    return isSent && isSentAgain && isPaid ? [] : [{ name, isSent, isSentAgain, isPaid }];
  });
  expect(wrong).toEqual([]);
});

/** Other requests that cost something each time. */
const otherCosts: Record<string, () => boolean> = {
  'a skill of a stamp': () => send(CampStSkillCMD, { id: 41 }),
  'a ticket for the world bosses': () => send(VivoBuyItemCMD, { $_type: VivoPurchase.TICKET }),
  'a bonus for the guild dungeon': () => send(GuildCopyBuffCMD),
  'a challenge in the guild war': () => send(GuildBattleBuyCMD),
  'a fight of the guild guard': () => send(GwardBuyCntCMD, { $_type: 0 }),
};

it('a second tap pays nothing if the server sends the state of all features before the response', async () => {
  const game = await begin();
  const requests = Object.entries({ ...purchases, ...otherCosts });
  const tapAll = () => requests.filter(([, buy]) => buy(game)).map(([name]) => name);
  // The requests do not reach the server.
  for (const session of game.world.sessions) session.receive = () => {};
  expect(tapAll()).toEqual(requests.map(([name]) => name));
  game.world.sendInitialState(game.role);
  game.run(1000);
  expect(tapAll()).toEqual([]);
});
