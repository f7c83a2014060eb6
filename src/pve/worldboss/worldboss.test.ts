import { expect, it, vi } from 'vitest';
import { setValues } from '../../../world/core/values';
import { giveItem } from '../../../world/items/stores/things';
import { ranking } from '../../../world/pve/worldboss/bosses';
import { TICKET } from '../../../world/pve/worldboss/goods';
import { vipIds } from '../../../world/pve/worldboss/tables';
import type { Role } from '../../../world/server/World';
import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Container } from '../../engine';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { findParts } from '../../testing/parts';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import { VivoCombatBossCMD, VivoCombatPVPCMD, VivoDmgListCMD } from './messages';
import { type VivoPassInfo, VivoRankInfo } from './records';
import { SELECTED_ITEM, VivoConst } from './VivoConst';
import { Vivo2RankItem } from './views/Vivo2RankItem';

const { $_TYPE_NORMAL, $_TYPE_VIP } = VivoConst;
/** The strongest VIP boss that a role of level 60 can fight. */
const VIP_BOSS = vipIds[1];
let game: Game;
const model = () => models.f_getVivo();
const boss = (id: number): VivoPassInfo => model().f_getPassInfo(id);
type BossOnServer = NonNullable<Game['world']['world']['worldBosses']>[number][number];
const bossOnServer = (id: number) => game.world.world.worldBosses?.[game.role.server][id] as BossOnServer;

const start = async (hour = 12, options: PlayOptions = {}) => {
  game = await play({ level: 60, openDay: 10, date: new Date(2024, 4, 8, hour), ...options });
  setValues(game.world, game.role, { f_vipLevel: 6 });
  giveItem(game.world, game.role, TICKET, 2);
  game.run();
};
const createRival = (): Role => {
  const role = game.world.newRole('other', game.role.server, '阿强');
  Object.assign(role.values, { f_level: 60, f_vipLevel: 6, f_fight: 900_000 });
  giveItem(game.world, role, TICKET, 2);
  return role;
};
const leaveFight = () => {
  const { $_battle } = controls;
  $_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.VIVO2), 'the bosses are shown again');
  game.run();
};

it('all players see the same HP and ranking of a boss', async () => {
  await start();
  const rival = createRival();
  game.open(ViewId.VIVO2, $_TYPE_VIP);
  game.run();
  expect(model().$_curVivoId).toBe(VIP_BOSS);
  // Simulated players have fought since the morning, and continue while the player is watching.
  const { length } = boss(VIP_BOSS).$_dmgList;
  const before = boss(VIP_BOSS).hp;
  expect([length > 20, before < boss(VIP_BOSS).$_hpMax]).toEqual([true, true]);
  game.run(60_000);
  expect(boss(VIP_BOSS).hp).toBeLessThan(before);

  game.tap('$_btnBack');
  const { isWin } = fightOut(game);
  expect(isWin).toBe(false);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(model().$_combatVipId).toBe(VIP_BOSS);
  leaveFight();
  game.world.askAs(rival, VivoCombatBossCMD, { $_vivoId: VIP_BOSS });
  game.run(2000);
  const { damage, hp, maxHp } = bossOnServer(VIP_BOSS);
  const all = Object.values(damage).reduce((sum, one) => sum + one, 0);
  expect([boss(VIP_BOSS).hp, maxHp - hp]).toEqual([hp, all]);
  const seen = ranking(game.world, game.role, bossOnServer(VIP_BOSS)).list.map(({ id }) => id);
  expect(ranking(game.world, rival, bossOnServer(VIP_BOSS)).list.map(({ id }) => id)).toEqual(seen);
  expect([seen.includes(rival.id), model().$_roleRank]).toEqual([
    true,
    ranking(game.world, game.role, bossOnServer(VIP_BOSS)).place,
  ]);

  // Let the other player deal the final blow.
  bossOnServer(VIP_BOSS).hp = 1;
  rival.worldBoss.canFightBossesFrom = 0;
  game.world.askAs(rival, VivoCombatBossCMD, { $_vivoId: VIP_BOSS });
  game.run();
  expect(boss(VIP_BOSS).hp).toBe(0);
  expect(game.text('$_killerName')).toBe('阿强');
  expect(bossOnServer(VIP_BOSS).killer).toBe(rival.id);
  expect(boss(VIP_BOSS).f_hasGain).toBe(true);
  expect(model().$_combatVipId).toBe(0);
  expect(models.red.f_isRed(RedId.WORLD_BOSS_TIP)).toBe(true);
  game.tap('$_btnBack');
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  expect(boss(VIP_BOSS).f_isGain).toBe(true);
  expect(model().f_leftVipCnt).toBe(1);
});

it('the number of fights against normal bosses is limited', async () => {
  await start();
  game.open(ViewId.VIVO2, $_TYPE_NORMAL);
  const id = model().$_curVivoId;
  for (let i = 0; i < 4; i++) {
    controls.$_vivo.f_combatBoss(id);
    game.run(61_000);
  }
  expect([model().f_leftCnt, game.toasts().includes('次数不足')]).toEqual([0, true]);
});

it('the arrows select the next boss, which stays completely visible', async () => {
  await start();
  game.open(ViewId.VIVO2, $_TYPE_NORMAL);
  game.run();
  const last = model().$_curVivoId;
  const isWhole = () => {
    const mark = (findParts('$_selectImg') as Container[]).find(({ visible }) => visible) as Container;
    const scroller = game.part<Container>('$_bossScroller');
    const [left, right] = [0, SELECTED_ITEM.width].map(
      (x) => mark.localToGlobal(x, 0).x - scroller.localToGlobal(0, 0).x,
    );
    return left >= 0 && right <= scroller.width;
  };
  const seen: [number, boolean][] = [];
  for (const arrow of ['$_arrowR', '$_arrowR', '$_arrowL', '$_arrowL', '$_arrowL', '$_arrowL']) {
    game.tap(arrow);
    game.run(800);
    seen.push([model().$_curVivoId, isWhole()]);
  }
  expect(seen).toEqual([1, 2, 1, 0, -1, -2].map((way) => [last + way, true]));
});

it('the selected boss is still selected after a fight', async () => {
  await start();
  game.open(ViewId.VIVO2, $_TYPE_NORMAL);
  game.run();
  const last = model().$_curVivoId;
  game.tap('$_arrowL');
  game.run(800);
  game.tap('$_btnBack');
  fightOut(game);
  game.run();
  leaveFight();
  expect(model().$_curVivoId).toBe(last - 1);
});

it('an unclaimed reward comes by mail, with the bonus of the day on which the boss was defeated', async () => {
  await start(12, { date: new Date(2024, 4, 9, 21, 50) });
  Object.assign(bossOnServer(VIP_BOSS), { hp: 0, died: game.world.seconds, rewardRanks: { [game.role.id]: 1 } });
  game.open(ViewId.VIVO2, $_TYPE_VIP);
  game.run();
  const [{ num }] = models.f_getSjjl().f_changeGains(boss(VIP_BOSS).cvo?.$_gains ?? [], SjjlConst.$_ID_VIVO);
  // The player returns on the next day, when the bosses have no bonus.
  game.world.world.ahead = 12 * 3600;
  game.world.drop();
  game.run(10_000);
  const mail = game.role.mail.mails.find(({ title }) => title === 'VIP首领');
  expect([mail?.gains, boss(VIP_BOSS).f_isAlive]).toEqual([expect.stringMatching(`^gold,${num}\\|`), true]);
});

it('players can fight the bosses only during the opening hours, by the clock of the server', async () => {
  await start(9);
  game.open(ViewId.VIVO2);
  expect([game.text('$_txtBtn'), model().$_timeCombat]).toEqual(['10点开放', false]);
  const canTap = () => game.part<{ touchEnabled: boolean }>('$_btnBack').touchEnabled;
  expect(canTap()).toBe(false);
  // Rewards of VIP bosses cannot be claimed outside the opening hours either.
  Object.assign(bossOnServer(VIP_BOSS), { hp: 0, died: game.world.seconds, rewardRanks: { [game.role.id]: 1 } });
  game.close(ViewId.VIVO2);
  game.open(ViewId.VIVO2, $_TYPE_VIP);
  game.run();
  expect([boss(VIP_BOSS).f_hasGain, canTap()]).toEqual([true, false]);
  game.close(ViewId.VIVO2);
  game.open(ViewId.VIVO2, $_TYPE_NORMAL);
  for (const [hour, isNow] of [
    [10, true],
    [22, false],
  ] as const) {
    const now = game.world.seconds;
    const at = game.world.secondsAt(game.world.dayOf(), hour);
    game.world.world.ahead = (game.world.world.ahead ?? 0) + at - now - 2;
    game.run(9000);
    expect(model().$_timeCombat, `${hour}`).toBe(isNow);
    expect(game.sees('$_btnLabel'), `${hour}`).toBe(isNow);
  }
});

it.each([
  [9, 60, false],
  [12, 60, true],
  // All bosses are locked.
  [12, 20, false],
])('at %i:00 and level %i, the guide points at the button for fights: %s', async (hour, level, isPointing) => {
  await start(hour, { level });
  const guide = models.f_getGuide();
  vi.spyOn(guide, 'f_toCheckShowGuide').mockImplementation((step) => step === GuideConst.$_TYPE_VIVO_COMBAT);
  const pointAt = vi.spyOn(guide, 'pointAt').mockReturnValue(undefined);
  const next = vi.spyOn(guide, 'f_continueGuide');
  game.open(ViewId.VIVO2);
  expect([pointAt.mock.calls.length, next.mock.calls.length]).toEqual(isPointing ? [1, 0] : [0, 1]);
});

it("a victory over a player in the ranking takes some of that player's points", async () => {
  await start();
  game.open(ViewId.VIVO2, $_TYPE_VIP);
  game.run();
  const [first] = boss(VIP_BOSS).$_dmgList;
  controls.$_vivo.f_combat(VIP_BOSS, first.rid);
  game.run();
  fightOut(game, 'own');
  game.run();
  const stolen = Math.ceil(first.$_score / 10);
  expect(bossOnServer(VIP_BOSS).stolenPoints[game.role.id]).toBeGreaterThanOrEqual(stolen);
  expect(game.part<{ items: unknown[] }>('$__gainsRow').items).toHaveLength(1);
  leaveFight();
  expect([model().$_roleScore >= stolen, game.sees('$_cdTxt')]).toEqual([true, true]);
  controls.$_vivo.f_combat(VIP_BOSS, first.rid);
  game.run();
  expect([game.server.received(VivoCombatPVPCMD).length, game.toasts()]).toEqual([2, ['冷却中，请稍后再试']]);
});

/** Returns a ranking of 200 players. `shift` changes their order. */
const createRanking = (shift: number) =>
  Array.from(
    { length: 200 },
    (_, i) =>
      new VivoRankInfo({
        rid: 5000 + ((i + shift) % 200),
        $_name: `玩家${(i + shift) % 200}`,
        $_guildId: 1,
        $_guildName: '<b>公会',
        $_masterBase: 101,
        $_rank: i + 1,
        $_score: 900 - i,
        dmg: 1,
      }),
  );

it('an update of the ranking redraws only the visible rows', async () => {
  await start();
  game.open(ViewId.VIVO2, $_TYPE_VIP);
  game.run();
  game.server.push(VivoDmgListCMD, { $_vivoId: VIP_BOSS, $_list: createRanking(0) });
  const drawn = vi.spyOn(Vivo2RankItem.prototype, 'f_drawData');
  for (let i = 0; i < 200; i++) {
    model().f_postDamage(VIP_BOSS, createRanking(i));
    game.run(1);
  }
  expect(drawn.mock.calls.length / 200).toBeLessThan(10);
});

it('by default, a player follows the strongest unlocked bosses', async () => {
  await start();
  const followed = () =>
    model()
      .f_getBosses($_TYPE_NORMAL)
      .flatMap((one) => (one.$_isGuanzhu ? one.id : []));
  expect(followed()).toEqual([3, 4]);
  model().f_updateGuanzhu(1);
  expect([game.toasts(), followed()]).toEqual([['最多同时关注2个首领'], [3, 4]]);
});

it('the VIP level unlocks the VIP bosses', async () => {
  await start();
  game.open(ViewId.VIVO2, $_TYPE_NORMAL);
  const isLocked = [0, 6].map((f_vipLevel) => {
    setValues(game.world, game.role, { f_vipLevel });
    game.run();
    return game.sees('$_btnTab2Label2');
  });
  expect(isLocked).toEqual([true, false]);
});

it('a player gets a reward after a number of fights against the same boss', async () => {
  await start();
  game.role.worldBoss.fights = { 2: 10 };
  game.world.drop();
  game.runUntil(() => boss(2).$_totalCnt === 10, 'the player is logged in again');
  game.open(ViewId.VIVO2);
  game.tap('$_taskBtn');
  game.tap('$_claim');
  expect([game.role.worldBoss.claimedTasks, isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([[20], true]);
});
