import { beforeEach, expect, it, vi } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { type Guild, guildOf, leaveGuild } from '../../../world/guild/core/guilds';
import type { Role } from '../../../world/server/World';
import { GameManager } from '../../core/GameManager';
import { goTo } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { GMingConst, GMingLabel } from './GMingConst';
import { GMingAtkCMD, GMingBuyCMD, GMingGetPitCMD, GMingMoveCMD, GMingStateCMD } from './messages';
import type { GMingInfo } from './records';
import { rewardFor } from './reward';
import { GMingMapPoint } from './views/GMingMapPoint';
import type { GMingMapView } from './views/GMingMapView';

const DAY = 30;
/** Id of a mine that is two sections away from the base. */
const MINE = 1;
let game: Game;
const model = () => models.f_getGMing();
const table = () => GameManager.cvo.f_getGMing();
const label = (id: number) => table().f_number(id);
const own = () => game.role.mining;

beforeEach(async () => {
  // A Wednesday, when no mine has a higher reward.
  game = await play({ openDay: DAY, login: false });
  growTo(game.world, game.role, DAY);
  game.enter();
});

function open(point = 0): GMingMapView {
  const view = game.open<GMingMapView>(ViewId.G_MING_MAP);
  game.run();
  if (point) Manager_T.$_view.f_show(ViewId.G_MING_POINT, [point]);
  game.run();
  return view;
}
/** Places the player at a point and opens it. */
function openAt(point: number, pit = 0): GMingMapView {
  Object.assign(own(), { point, pit, since: game.world.seconds });
  return open(point);
}
function enemies(point: number): GMingInfo[] {
  const guild = models.f_getGuild().id;
  return [...model().$_playerData.values()].filter(
    ({ $_point, $_guildId }) => $_point === point && $_guildId !== guild,
  );
}
/** Opens a pit that is held by another guild and attacks its holder. */
function attackHolder(): GMingInfo {
  const [enemy] = enemies(MINE);
  model().$_selectPitId = enemy.$_pit;
  Manager_T.$_view.f_show(ViewId.G_MING_PERSON, [MINE, enemy.$_pit]);
  game.run();
  game.tap('$_fightBtn');
  return enemy;
}

it('a player walks to a mine, works there and receives the displayed reward', () => {
  const view = open(MINE);
  expect([model().f_moveCount, game.text('$_moneyTxt')]).toEqual([10, '剩余行动力：10']);
  game.tap('$_goBtn');
  // The figure walks before the server is informed. The map cannot be touched meanwhile.
  expect([view.$_movIng, view.$_lockClick.visible, game.server.received(GMingMoveCMD)]).toEqual([true, true, []]);
  game.runUntil(() => !view.$_movIng, 'the figure has arrived');
  game.run();
  expect([game.server.received(GMingMoveCMD), own().point, model().$_myPoint]).toEqual([
    [{ $_point: MINE }],
    MINE,
    MINE,
  ]);
  expect([isOpen(ViewId.G_MING_POINT), model().f_moveCount]).toEqual([true, 8]);

  const free = [1, 2, 3, 4, 5, 6, 7, 8, 9].findIndex((pit) => !model().f_getPointInfo(MINE, pit));
  game.tap('$_pitImg', free);
  game.tap('$_btnYes');
  expect([game.server.received(GMingGetPitCMD), own().pit]).toEqual([[{ $_point: MINE, $_pit: free + 1 }], free + 1]);

  Manager_T.$_view.f_hide(ViewId.G_MING_POINT);
  own().since -= 3600 + 60;
  controls.$_gMing.f_getData();
  game.run(1500);
  const seen = Number(game.text('$_pgTxt'));
  const before = game.role.values.f_donate;
  expect(seen).toBeGreaterThanOrEqual(6 * 3 * 0.8);
  game.tap('$_clickReward');
  expect(game.role.values.f_donate - before).toBe(seen);
  // The player has worked for a minute towards the next step. This minute is not lost.
  expect(game.world.seconds - own().since).toBeGreaterThanOrEqual(60);
});

it('a victory costs both players HP, and a defeat returns the player to the base', () => {
  openAt(MINE);
  const enemy = attackHolder();
  fightOut(game, 'own');
  game.run();
  const hp = Math.max(0, enemy.hp - label(GMingLabel.HP_DEFEATED));
  expect(game.server.received(GMingAtkCMD)).toEqual([{ $_point: MINE, $_pit: enemy.$_pit, $_isWin: true }]);
  expect([game.text('$_score', 0), game.text('$_changeScore', 0)]).toEqual(['体力 95', '-5']);
  expect([game.text('$_score', 1), game.text('$_changeScore', 1)]).toEqual([`体力 ${hp}`, `${hp - enemy.hp}`]);
  expect([model().f_atkCount, own().attacks.count]).toEqual([4, 4]);

  Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  game.run(3000);
  expect([ViewId.G_MING_MAP, ViewId.G_MING_POINT, ViewId.G_MING_PERSON].map(isOpen)).toEqual([true, true, hp > 0]);

  own().hp = 10;
  Manager_T.$_view.f_hide(ViewId.G_MING_PERSON);
  attackHolder();
  fightOut(game, 'enemies');
  game.run();
  expect([own().point, own().hp, model().$_myPoint]).toEqual([0, label(GMingLabel.HP_BEATEN), 0]);
  Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  game.run(3000);
  Manager_T.$_view.f_show(ViewId.G_MING_RECORD);
  game.run();
  expect(model().$_recordData.map(([attacker]) => attacker.$_isWin)).toEqual([true, false]);
});

it('after a fight, the back button still returns to the screen before the mines', () => {
  Object.assign(own(), { point: MINE });
  game.open(ViewId.GUILD_ENTER);
  goTo(ViewId.G_MING_MAP);
  game.run();
  Manager_T.$_view.f_show(ViewId.G_MING_POINT, [MINE]);
  game.run();
  attackHolder();
  fightOut(game, 'own');
  Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  game.run(3000);
  for (const view of [ViewId.G_MING_PERSON, ViewId.G_MING_POINT, ViewId.G_MING_MAP])
    Manager_T.$_view.f_hide(view, true);
  game.run();
  expect([ViewId.G_MING_MAP, ViewId.GUILD_ENTER].map(isOpen)).toEqual([false, true]);
});

it('shows the loss of HP even if the record arrives before the result screen', () => {
  openAt(MINE);
  const fight = [model().f_myInfo as GMingInfo, attackHolder()] as const;
  const tell = vi.spyOn(controls.$_gMing, 'f_atk').mockImplementation(() => model().f_cmdRecord(fight));
  fightOut(game, 'own');
  game.run();
  tell.mockRestore();
  expect([0, 1].map((i) => game.text('$_score', i))).toEqual(fight.map(({ hp }) => `体力 ${hp}`));
  // A later attack on the player does not change the result.
  const [self, enemy] = fight;
  const attacker = Object.assign(Object.create(enemy), { $_battleTime: 1 });
  model().f_cmdRecord([attacker, self]);
  expect(model().f_lastFight).toBe(fight);
});

it('counts a fight once if its response was lost', () => {
  openAt(MINE);
  const enemy = attackHolder();
  const release = game.server.hold();
  fightOut(game, 'own');
  Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
  game.run(1500);
  expect(isOpen(ViewId.G_MING_MAP)).toBe(true);
  game.world.drop();
  release();
  game.run(5000);
  expect([own().attacks.count, own().fights.length]).toEqual([4, 1]);
  open(MINE);
  expect(model().f_getPointInfo(MINE, enemy.$_pit)?.hp ?? 0).toBe(
    enemy.hp > label(GMingLabel.HP_DEFEATED) ? enemy.hp - label(GMingLabel.HP_DEFEATED) : 0,
  );
});

it('a player who is attacked loses HP and finally his pit, but keeps his reward', () => {
  openAt(MINE, 9);
  const rival: Role = game.world.newRole('other', game.role.server, '阿强');
  Object.assign(rival.values, {
    f_level: 60,
    f_fight: game.role.values.f_fight,
    $_guildId: enemies(MINE)[0].$_guildId,
  });
  Object.assign(rival, { openTime: game.role.openTime });
  rival.mining.point = MINE;
  own().since -= 3600;
  own().hp = 30;
  for (const hp of [5, label(GMingLabel.HP_BEATEN)]) {
    game.world.askAs(rival, GMingAtkCMD, { $_point: MINE, $_pit: 9, $_isWin: true });
    game.run(1500);
    expect([own().hp, model().f_myInfo?.hp]).toEqual([hp, hp]);
  }
  expect([own().point, own().pit, model().f_myInfo?.$_point]).toEqual([0, 0, 0]);
  expect(game.toasts()).toContain('你的体力已耗尽，已返回大本营');
  expect(model().$_recordData).toHaveLength(2);
  expect(game.role.mail.mails.at(-1)).toMatchObject({ title: '跨服矿区' });
});

it('offers to buy exactly what is missing', () => {
  own().hp = 39;
  own().hpAt = game.world.seconds;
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
  expect([game.server.received(GMingBuyCMD), own().hp]).toEqual([[{ $_type: GMingConst.$_TYPE_HP, $_count: 60 }], 100]);

  own().moves = { count: 0, at: game.world.seconds };
  controls.$_gMing.f_getData();
  game.run();
  game.tap('$_goBtn');
  game.tap('$_btnYes');
  expect(game.server.received(GMingBuyCMD).at(-1)).toEqual({ $_type: GMingConst.$_TYPE_MOVE, $_count: 2 });
});

it('an open screen shows when a move has been restored', () => {
  own().moves = { count: label(GMingLabel.MAX_MOVES) - 1, at: game.world.seconds };
  open(MINE);
  expect(game.text('$_moneyTxt')).toBe('剩余行动力：9');
  game.run(1000 * (label(GMingLabel.MOVE_PERIOD) + 1));
  expect(game.text('$_moneyTxt')).toBe('剩余行动力：10');
});

it('ignores an outdated way, and returns the figure after a refused move', () => {
  const view = open();
  model().f_goTo(1);
  model().f_goTo(2);
  game.run();
  expect(model().$_movePath.at(-1)).toBe(2);
  model().f_moveAlert(2);
  own().moves = { count: 0, at: game.world.seconds };
  game.runUntil(() => !view.$_movIng, 'the figure has arrived');
  game.run();
  const base = table().f_getZeroCVO();
  expect([view.$_playerDragon.x, view.$_playerDragon.y]).toEqual([base?.f_posDX, base?.f_posDY]);
  expect(game.toasts()).toContain('次数不足');

  // A move that may have been paid for is completed, even if the map closes first.
  own().moves.count = 10;
  Manager_T.$_view.f_hide(ViewId.G_MING_POINT);
  controls.$_gMing.f_getData();
  game.run();
  model().f_goTo(2);
  game.run();
  model().f_moveAlert(2);
  game.run();
  Manager_T.$_view.f_hide(ViewId.G_MING_MAP);
  game.run();
  expect(own().point).toBe(2);
});

it('marks a mine with a higher reward and pays it for that time only', () => {
  const view = openAt(MINE, 9);
  Manager_T.$_view.f_hide(ViewId.G_MING_POINT);
  own().since -= 3600;
  controls.$_gMing.f_getData();
  game.run();
  const usual = model().f_nowRewardNum;
  expect(view.$_pointLayer.$children.some((point) => (point as GMingMapPoint).$_tipTxt.visible)).toBe(false);
  const now = game.world.seconds;
  const double = {
    id: 1,
    $_doublePoint: MINE,
    $_doubleStartTime: now - 1805,
    $_doubleEndTime: now + 60,
    $_doubleRate: 10_000,
  };
  game.server.push(GMingStateCMD, { $_doubles: [double, { ...double, $_doublePoint: 99 }] as never });
  expect((view.$_pointLayer.$children[MINE] as GMingMapPoint).$_tipTxt).toMatchObject({ visible: true, text: '双倍' });
  expect(model().f_nowRewardNum).toBe(Math.floor(usual * 1.5));
  expect(rewardFor({ step: 3, steps: 4, minutes: 10 }, { seconds: 9e5, bonus: 5000, cut: 1000 })).toBe(16);
});

it('leaving the guild returns the player to the base and mails his reward', () => {
  openAt(MINE, 9);
  own().since -= 3600;
  const guild = guildOf(game.world, game.role) as Guild;
  leaveGuild(game.world, game.role, guild, game.role.id);
  expect(own()).toMatchObject({ point: 0, pit: 0 });
  expect(game.role.mail.mails.filter(({ title }) => title === '跨服矿区')).toHaveLength(1);
});

it('a moved player redraws only the points that he has left and reached', () => {
  open();
  const draw = vi.spyOn(GMingMapPoint.prototype, 'f_drawData');
  const [one] = enemies(MINE);
  model().f_cmdUpdateData(Object.assign(Object.create(Object.getPrototypeOf(one)), one, { $_point: 5, $_pit: 1 }));
  game.run(100);
  expect(draw).toHaveBeenCalledTimes(2);
  draw.mockRestore();
});

it('reverses a way for the way back, and finds the price for the number of purchases', () => {
  const [way] = table().$_ways;
  const back = table().f_getPathData(way.$_toId, way.$_fromId);
  expect(back?.$_bezierPaB[0]).toEqual(way.$_bezierAPb[0].toReversed());
  expect([back?.$_lenPaB, back?.$_lenAB]).toEqual([way.$_lenAPb, way.$_lenAB]);
  const price = (bought: number) => table().f_getBuyCost(GMingConst.$_TYPE_ATK, bought)?.num;
  expect([0, 3, 4, 8, 9, 99].map(price)).toEqual([20, 20, 40, 40, 80, 80]);
});
