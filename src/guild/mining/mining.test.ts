import { beforeEach, expect, it, vi } from 'vitest';
import { openFight } from '../../../world/battle/pvp/fights';
import { type Player, player } from '../../../world/core/players';
import { growTo } from '../../../world/core/testers';
import { type Guild, guildOf, leaveGuild } from '../../../world/guild/core/guilds';
import type { Role } from '../../../world/server/World';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { GMingConst, GMingEvent, GMingLabel } from './GMingConst';
import { FIGHT_KIND } from './GMingModel';
import { GMingAtkCMD, GMingBuyCMD, GMingGetDataCMD, GMingGetPitCMD, GMingMoveCMD, GMingStateCMD } from './messages';
import { GMingInfo } from './records';
import { rewardFor } from './reward';
import { GMingMapPoint } from './views/GMingMapPoint';
import type { GMingMapView } from './views/GMingMapView';

const DAY = 30;
/** Id of a mine. It costs the player two moves to walk there from the base. */
const MINE = 1;
let game: Game;
const model = () => models.f_getGMing();
const table = () => GameManager.cvo.f_getGMing();
const setting = (id: number) => table().f_number(id);
/** State of the player on the server. */
const miner = () => game.role.mining;

beforeEach(async () => {
  // The tests begin on a Wednesday, because mines bring extra rewards at the weekend.
  game = await play({ openDay: DAY, login: false });
  growTo(game.world, game.role, DAY);
  game.enter();
});

/** Opens the map, and the window of a mine if `point` is given. */
function open(point = 0): GMingMapView {
  const view = game.open<GMingMapView>(ViewId.G_MING_MAP);
  game.run();
  if (point) Manager_T.$_view.f_show(ViewId.G_MING_POINT, [point]);
  game.run();
  return view;
}
/** Places the player at a mine and opens its window. */
function openAt(point: number, pit = 0): GMingMapView {
  Object.assign(miner(), { point, pit, since: game.world.seconds });
  return open(point);
}
function enemies(point: number): GMingInfo[] {
  const guild = models.f_getGuild().id;
  return [...model().$_playerData.values()].filter(
    ({ $_point, $_guildId }) => $_point === point && $_guildId !== guild,
  );
}
/** Attacks the holder of a pit who belongs to another guild. */
function attackHolder(): GMingInfo {
  const [enemy] = enemies(MINE);
  model().$_selectPitId = enemy.$_pit;
  Manager_T.$_view.f_show(ViewId.G_MING_PERSON, [MINE, enemy.$_pit]);
  game.run();
  game.tap('$_fightBtn');
  return enemy;
}

it('a player can walk to a mine and earn the displayed reward there', () => {
  const view = open(MINE);
  expect([model().f_moveCount, game.text('$_moneyTxt')]).toEqual([10, '剩余行动力：10']);
  game.tap('$_goBtn');
  // The figure walks before the server is informed. The map cannot be touched meanwhile.
  expect(view.$_movIng).toBe(true);
  expect(view.$_lockClick.visible).toBe(true);
  expect(game.server.received(GMingMoveCMD)).toEqual([]);
  game.runUntil(() => !view.$_movIng, 'the figure has arrived');
  game.run();
  expect(game.server.received(GMingMoveCMD)).toEqual([{ $_point: MINE }]);
  expect(miner().point).toBe(MINE);
  expect(model().$_myPoint).toBe(MINE);
  expect([isOpen(ViewId.G_MING_POINT), model().f_moveCount]).toEqual([true, 8]);

  const freeIndex = [1, 2, 3, 4, 5, 6, 7, 8, 9].findIndex((pit) => !model().f_getPointInfo(MINE, pit));
  const pit = freeIndex + 1;
  game.tap('$_pitImg', freeIndex);
  game.tap('$_btnYes');
  expect([game.server.received(GMingGetPitCMD), miner().pit]).toEqual([[{ $_point: MINE, $_pit: pit }], pit]);

  game.close(ViewId.G_MING_POINT);
  miner().since -= 3600 + 60;
  controls.$_gMing.f_getData();
  game.run(1500);
  const displayed = Number(game.text('$_pgTxt'));
  const donateBefore = game.role.values.f_donate;
  // Each of the six periods of ten minutes brings 3. Many occupied pits reduce the reward by up to 15 %, and the result
  // is rounded down.
  expect(displayed).toBeGreaterThanOrEqual(6 * 3 * 0.8);
  game.tap('$_clickReward');
  expect(game.role.values.f_donate - donateBefore).toBe(displayed);
  // The reward grows every 10 minutes. The player has worked for 61 minutes, and the last minute is not lost.
  expect(game.world.seconds - miner().since).toBeGreaterThanOrEqual(60);
});

it('a fight costs both players HP, and a player who has lost all HP returns to the base', () => {
  openAt(MINE);
  const enemy = attackHolder();
  fightOut(game, 'own');
  game.run();
  const hp = Math.max(0, enemy.hp - setting(GMingLabel.HP_DEFEATED));
  expect(game.server.received(GMingAtkCMD)).toEqual([{ $_point: MINE, $_pit: enemy.$_pit, $_isWin: true }]);
  expect([game.text('$_score', 0), game.text('$_changeScore', 0)]).toEqual(['体力 95', '-5']);
  expect([game.text('$_score', 1), game.text('$_changeScore', 1)]).toEqual([`体力 ${hp}`, `${hp - enemy.hp}`]);
  expect([model().f_atkCount, miner().attacks.count]).toEqual([4, 4]);

  closeResult();
  game.run(3000);
  expect([ViewId.G_MING_MAP, ViewId.G_MING_POINT, ViewId.G_MING_PERSON].map(isOpen)).toEqual([true, true, hp > 0]);

  miner().hp = 10;
  game.close(ViewId.G_MING_PERSON);
  attackHolder();
  fightOut(game, 'enemies');
  game.run();
  expect(miner().point).toBe(0);
  expect(miner().hp).toBe(setting(GMingLabel.HP_BEATEN));
  expect(model().$_myPoint).toBe(0);
  closeResult();
  game.run(3000);
  Manager_T.$_view.f_show(ViewId.G_MING_RECORD);
  game.run();
  expect(model().$_recordData.map(([attacker]) => attacker.$_isWin)).toEqual([true, false]);
});

it('after a fight, the back button of the map still returns to the screen from which the player came', () => {
  Object.assign(miner(), { point: MINE });
  game.open(ViewId.GUILD_ENTER);
  goTo(ViewId.G_MING_MAP);
  game.run();
  Manager_T.$_view.f_show(ViewId.G_MING_POINT, [MINE]);
  game.run();
  attackHolder();
  fightOut(game, 'own');
  closeResult();
  game.run(3000);
  for (const view of [ViewId.G_MING_PERSON, ViewId.G_MING_POINT, ViewId.G_MING_MAP]) game.close(view, { back: true });
  game.run();
  expect([ViewId.G_MING_MAP, ViewId.GUILD_ENTER].map(isOpen)).toEqual([false, true]);
});

it('the result screen shows the HP of both players even if the server sends their HP before it opens', () => {
  openAt(MINE);
  const fight = [model().f_myInfo as GMingInfo, attackHolder()] as const;
  const report = vi.spyOn(controls.$_gMing, 'f_atk').mockImplementation(() => model().f_cmdRecord(fight));
  fightOut(game, 'own');
  game.run();
  report.mockRestore();
  expect([0, 1].map((i) => game.text('$_score', i))).toEqual(fight.map(({ hp }) => `体力 ${hp}`));
  // A later attack on the player does not change the result.
  const [self, enemy] = fight;
  const attacker = Object.assign(Object.create(enemy), { $_battleTime: 1 });
  model().f_cmdRecord([attacker, self]);
  expect(model().f_lastFight).toBe(fight);
});

it('a fight counts only once if the connection drops before the response', () => {
  openAt(MINE);
  const enemy = attackHolder();
  const release = game.server.hold();
  fightOut(game, 'own');
  closeResult();
  game.run(1500);
  expect(isOpen(ViewId.G_MING_MAP)).toBe(true);
  game.world.drop();
  release();
  game.run(5000);
  expect([miner().attacks.count, miner().fights.length]).toEqual([4, 1]);
  open(MINE);
  expect(model().f_getPointInfo(MINE, enemy.$_pit)?.hp ?? 0).toBe(
    Math.max(0, enemy.hp - setting(GMingLabel.HP_DEFEATED)),
  );
});

/** Adds a second real player, who belongs to another guild, to the mine. */
function addRival(pit = 0): Role {
  const rival: Role = game.world.newRole('other', game.role.server, '阿强');
  Object.assign(rival.values, {
    f_level: 60,
    f_fight: game.role.values.f_fight,
    $_guildId: enemies(MINE)[0].$_guildId,
  });
  Object.assign(rival, { openTime: game.role.openTime });
  Object.assign(rival.mining, { point: MINE, pit, since: game.world.seconds });
  return rival;
}

it('a player who loses his pit receives the reward for his work by mail', () => {
  openAt(MINE, 9);
  const rival = addRival();
  miner().since -= 3600;
  miner().hp = 30;
  const foe = player(game.world, rival, game.role.id) as Player;
  for (const hp of [5, setting(GMingLabel.HP_BEATEN)]) {
    openFight(game.world, rival, { kind: FIGHT_KIND, foe, about: { point: MINE } });
    game.world.askAs(rival, GMingAtkCMD, { $_point: MINE, $_pit: 9, $_isWin: true });
    game.run(1500);
    expect([miner().hp, model().f_myInfo?.hp]).toEqual([hp, hp]);
  }
  expect(miner().point).toBe(0);
  expect(miner().pit).toBe(0);
  expect(model().f_myInfo?.$_point).toBe(0);
  expect(game.toasts()).toContain('你的体力已耗尽，已返回大本营');
  expect(model().$_recordData).toHaveLength(2);
  expect(game.role.mail.mails.at(-1)).toMatchObject({ title: '跨服矿区' });
});

it('a fight counts for both players even if they have left the mine before it ends', () => {
  openAt(MINE, 9);
  const pit = [1, 2, 3, 4, 5, 6, 7, 8].find((one) => !model().f_getPointInfo(MINE, one)) ?? 0;
  const rival = addRival(pit);
  controls.$_gMing.f_getData();
  game.run();
  model().$_selectPitId = pit;
  model().f_attack(model().f_getPointInfo(MINE, pit) as GMingInfo);
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  game.world.askAs(rival, GMingMoveCMD, { $_point: 0 });
  Object.assign(miner(), { point: 0, pit: 0 });
  fightOut(game, 'own');
  game.run();
  expect(rival.mining.point).toBe(0);
  expect(rival.mining.hp).toBe(setting(GMingLabel.MAX_HP) - setting(GMingLabel.HP_DEFEATED));
  expect(miner().attacks.count).toBe(4);
  expect([game.toasts(), game.text('$_score', 1)]).toEqual([[], `体力 ${rival.mining.hp}`]);
});

it('a fight counts even if the connection is lost before its end', () => {
  openAt(MINE);
  attackHolder();
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  game.world.drop();
  game.runUntil(() => !game.role.fights.open, 'the server has decided the fight');
  game.run(2000);
  expect([miner().attacks.count, miner().fights.length]).toEqual([4, 1]);
});

it('the player can buy the HP and moves that he lacks', () => {
  miner().hp = 39;
  miner().hpAt = game.world.seconds;
  open(MINE);
  game.tap('$_goBtn');
  expect([isOpen(ViewId.G_MING_BUY_HP_TIP), game.text('$_hpTxt')]).toEqual([true, '1']);
  game.tap('$_delBtn');
  expect(game.text('$_hpTxt')).toBe('1');
  // HP is restored while the dialog is open.
  game.run(61_000);
  game.tap('$_maxBtn');
  game.tap('$_addBtn');
  expect(game.text('$_hpTxt')).toBe('60');
  game.tap('$_buyBtn');
  expect([game.server.received(GMingBuyCMD), miner().hp]).toEqual([
    [{ $_type: GMingConst.$_TYPE_HP, $_count: 60 }],
    100,
  ]);

  miner().moves = { count: 0, at: game.world.seconds };
  controls.$_gMing.f_getData();
  game.run();
  game.tap('$_goBtn');
  game.tap('$_btnYes');
  expect(game.server.received(GMingBuyCMD).at(-1)).toEqual({ $_type: GMingConst.$_TYPE_MOVE, $_count: 2 });
});

it('an open window shows at once that a move has been restored', () => {
  miner().moves = { count: setting(GMingLabel.MAX_MOVES) - 1, at: game.world.seconds };
  open(MINE);
  expect(game.text('$_moneyTxt')).toBe('剩余行动力：9');
  game.run(1000 * (setting(GMingLabel.MOVE_PERIOD) + 1));
  expect(game.text('$_moneyTxt')).toBe('剩余行动力：10');
});

it('the path leads to the point that the player selected last, and is announced once after two taps', () => {
  open();
  const raise = vi.spyOn(model(), 'raise');
  for (const point of [1, 2, 2]) model().f_goTo(point);
  game.run();
  expect(model().$_movePath.at(-1)).toBe(2);
  expect(raise.mock.calls.filter(([event]) => event === GMingEvent.$_MOVE_COST)).toHaveLength(1);
});

it('the player can move on from his mine, whichever message lists him', () => {
  open();
  miner().point = MINE;
  const self = new GMingInfo({ ...(model().f_myInfo as GMingInfo), $_point: MINE });
  game.server.push(GMingGetDataCMD, { $_players: [self] });
  model().f_goTo(2);
  game.run();
  expect(model().$_movePath).toMatchObject({ 0: MINE });
});

it('a player holds only one pit, whichever message lists him', () => {
  for (const $_pit of [1, 2]) {
    game.server.push(GMingGetDataCMD, { $_players: [new GMingInfo({ $_playerId: 7, $_point: MINE, $_pit })] });
  }
  expect([1, 2].map((pit) => model().f_getPointInfo(MINE, pit)?.$_playerId)).toEqual([undefined, 7]);
});

it('the figure returns to its point if the server refuses the move', () => {
  const view = open();
  model().f_goTo(2);
  game.run();
  model().f_moveAlert(2);
  miner().moves = { count: 0, at: game.world.seconds };
  game.runUntil(() => !view.$_movIng, 'the figure has arrived');
  game.run();
  const base = table().f_getZeroCVO();
  expect([view.$_playerDragon.x, view.$_playerDragon.y]).toEqual([base?.f_posDX, base?.f_posDY]);
  expect(game.toasts()).toContain('次数不足');
});

it('a move is completed even if the player closes the map while his figure walks', () => {
  open();
  model().f_goTo(2);
  game.run();
  model().f_moveAlert(2);
  game.run();
  game.close(ViewId.G_MING_MAP);
  game.run();
  expect(miner().point).toBe(2);
});

it('if a mine pays double for half of the time that the player works there, he earns 1.5 times as much', () => {
  const view = openAt(MINE, 9);
  game.close(ViewId.G_MING_POINT);
  miner().since -= 3600;
  controls.$_gMing.f_getData();
  game.run();
  const usualReward = model().f_nowRewardNum;
  expect(view.$_pointLayer.$children.some((point) => (point as GMingMapPoint).$_tipTxt.visible)).toBe(false);
  const now = game.world.seconds;
  const period = {
    id: 1,
    $_doublePoint: MINE,
    $_doubleStartTime: now - 1805,
    $_doubleEndTime: now + 60,
    $_doubleRate: FULL_RATE,
  };
  game.server.push(GMingStateCMD, { $_doubles: [period, { ...period, $_doublePoint: 99 }] as never });
  expect((view.$_pointLayer.$children[MINE] as GMingMapPoint).$_tipTxt).toMatchObject({ visible: true, text: '双倍' });
  expect(model().f_nowRewardNum).toBe(Math.floor(usualReward * 1.5));
});

it('the reward for a pit stops growing at its maximum', () => {
  const pit = { amount: 3, minutes: 10, maxSteps: 4 };
  expect(rewardFor(pit, { seconds: 9e5, guildBonus: 5000, crowdCut: 1000 })).toBe(16);
});

it('a player who leaves his guild receives the reward for his work by mail', () => {
  openAt(MINE, 9);
  miner().since -= 3600;
  const guild = guildOf(game.world, game.role) as Guild;
  leaveGuild(game.world, game.role, guild, game.role.id);
  expect(miner()).toMatchObject({ point: 0, pit: 0 });
  expect(game.role.mail.mails.filter(({ title }) => title === '跨服矿区')).toHaveLength(1);
});

it('a mine does not belong to a single guild while a player of another guild is there, even without a pit', () => {
  const at = ($_playerId: number, $_guildId: number, $_pit: number, $_point = MINE) =>
    new GMingInfo({ $_playerId, $_guildId, $_pit, $_point });
  const [holder, stranger, member] = [at(1, 7, 1), at(2, 8, 0), at(3, 7, 0)];
  model().f_cmdInitData([holder, stranger, member]);
  expect(model().f_isThePointSingle(MINE)).toBe(false);
  model().f_cmdUpdateData(at(3, 7, 0, 0));
  expect(model().f_isThePointSingle(MINE)).toBe(false);
  model().f_cmdUpdateData(at(2, 8, 0, 0));
  expect(model().f_isThePointSingle(MINE)).toBe(true);
});

it('the map redraws only the points that a player has left and reached', () => {
  open();
  const draw = vi.spyOn(GMingMapPoint.prototype, 'f_drawData');
  const [enemy] = enemies(MINE);
  const moved = Object.assign(Object.create(Object.getPrototypeOf(enemy)), enemy, { $_point: 5, $_pit: 1 });
  model().f_cmdUpdateData(moved);
  game.run(100);
  expect(draw).toHaveBeenCalledTimes(2);
  draw.mockRestore();
});

it('the figure walks back along the same curves in reverse order', () => {
  const [way] = table().$_ways;
  const back = table().f_getPathData(way.$_toId, way.$_fromId);
  expect(back?.$_bezierPaB[0]).toEqual(way.$_bezierAPb[0].toReversed());
  expect([back?.$_lenPaB, back?.$_lenAB]).toEqual([way.$_lenAPb, way.$_lenAB]);
});

it('the price of an attack rises with the number of purchases', () => {
  const price = (bought: number) => table().f_getBuyCost(GMingConst.$_TYPE_ATK, bought)?.num;
  expect([0, 3, 4, 8, 9, 99].map(price)).toEqual([20, 20, 40, 40, 80, 80]);
});
