import { expect, it } from 'vitest';
import { races } from '../../../world/activity/crossgoalrace/tables';
import { periods } from '../../../world/content/calendar';
import { growTo } from '../../../world/core/testers';
import { reward } from '../../../world/core/values';
import { BLUE_ORB } from '../../../world/pve/warcollege/goods';
import { events, MAX_FREE_TICKETS } from '../../../world/pve/warcollege/tables';
import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { openingTimes, windowIndex } from './hours';
import {
  WarCollegeAttackCMD,
  WarCollegeFocusCMD,
  WarCollegeFocusListCMD,
  WarCollegeHurtCMD,
  WarCollegeInfoCMD,
} from './messages';
import { WarCollegeData, WarCollegeTeacher } from './records';
import { WarCollegeTaskCVO, WarCollegeTaskDicCVO } from './tables';
import { AttackType, ShareType, SummonType, WarCollegeConst } from './WarCollegeConst';

const WEDNESDAY = new Date(2024, 4, 8, 10, 0, 0);
let game: Game;
const model = () => models.f_getWarCollege();
const own = () => game.role.college;
const teacher = () => {
  const found = game.world.world.college?.teachers.find(({ owner }) => owner === game.role.id);
  if (!found) throw new Error('The player has not summoned a teacher');
  return found;
};
const leave = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, false);
  game.run();
};

/** Starts a game. Unless `summons` is false, the player summons a teacher. */
async function startGame({ date = WEDNESDAY, summons = true } = {}): Promise<void> {
  game = await play({ openDay: 9, login: false, date });
  growTo(game.world, game.role, 9);
  game.enter();
  game.run();
  if (!summons) return;
  reward(game.world, game.role, `item,${BLUE_ORB.id},20`);
  // Some summons only bring a gift.
  while (!model().f_haveSelfTeacher()) {
    controls.$_warCollege.f_sendSummon(SummonType.BLUE);
    controls.$_warCollege.f_sendGetFocusList();
    game.run();
  }
}

it('all players who have fought a teacher get a reward when it is defeated', async () => {
  await startGame();
  controls.$_warCollege.f_sendShare(ShareType.WORLD);
  game.run();
  const { id, maxHp } = teacher();
  expect(teacher().followers.length).toBeGreaterThan(1);
  expect(model().$_shareCd).toBeGreaterThan(0);
  expect(own().shares).toBe(1);

  const other = game.world.newRole('other', game.role.server, '伙伴');
  growTo(game.world, other, 9);
  game.world.askAs(other, WarCollegeFocusCMD, { $_teacherId: id });
  game.world.askAs(other, WarCollegeAttackCMD, { $_teacherId: id, $_type: AttackType.SINGLE });
  game.world.askAs(other, WarCollegeHurtCMD, { $_teacherId: id, $_hurt: maxHp - 500 });
  game.run();
  expect(Math.round(maxHp * (model().$_focusObj[id]?.f_hpRate ?? 0))).toBe(500);

  game.open(ViewId.WAR_COLLEGE);
  game.tap('$_leftBack');
  game.runUntil(() => models.f_getBattle().$_enemys.length > 0, 'the fight begins');
  // The teacher starts with the HP that remained after the other player's fight.
  const [enemy] = models.f_getBattle().$_enemys;
  expect([enemy.$_curHp, enemy.$_lastHpMax]).toEqual([500, maxHp]);
  const { isWin } = fightOut(game);
  game.run();
  expect(isWin).toBe(true);
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  expect(own().tickets).toBe(MAX_FREE_TICKETS - 1);
  expect(own().kills).toBe(4);
  const gain = events.rows[0].$_killGain.split(',')[1];
  expect(model().$_fightAward.map(([item]) => `${item}`)).toContain(gain);
  expect(other.mail.mails.some(({ title }) => title === '战争学院')).toBe(true);
  leave();
  expect([isOpen(ViewId.WAR_COLLEGE), model().f_haveSelfTeacher()]).toEqual([true, false]);
});

it.each([
  ['another player defeats the teacher', false],
  ['another player defeats the teacher', true],
  ['the college closes', false],
])(
  "the player's victory still counts if %s during his fight (he has fought before: %s)",
  async (event, hasFoughtBefore) => {
    const closes = event === 'the college closes';
    await startGame(closes ? { date: new Date(2024, 4, 12, 21, 59, 0) } : {});
    const { id, kind, maxHp } = teacher();
    const { kills, damage } = own();
    const begin = (role = game.role) =>
      game.world.askAs(role, WarCollegeAttackCMD, { $_teacherId: id, $_type: AttackType.SINGLE });
    const report = ($_hurt: number, role = game.role) =>
      game.world.askAs(role, WarCollegeHurtCMD, { $_teacherId: id, $_hurt });
    if (hasFoughtBefore) {
      begin();
      report(1);
    }
    const hp = hasFoughtBefore ? maxHp - 1 : maxHp;
    begin();
    if (closes) game.sleep(70_000);
    else {
      const other = game.world.newRole('other', game.role.server, '伙伴');
      growTo(game.world, other, 9);
      game.world.askAs(other, WarCollegeFocusCMD, { $_teacherId: id });
      begin(other);
      report(hp, other);
    }
    report(hp);
    expect([own().kills - kills, own().damage - damage]).toEqual([1, maxHp]);
    // A player who has fought the teacher before gets the reward by mail when another player defeats it.
    const mails = game.role.mail.mails.filter(({ title }) => title === '战争学院').length;
    const hasReward = own().lastRewards.endsWith(events.rows[kind].$_killGain);
    expect([mails, hasReward]).toEqual(hasFoughtBefore ? [1, false] : [0, true]);
  },
);

it('a fight counts once if the client reports it again after a lost connection', async () => {
  await startGame();
  const { id } = teacher();
  controls.$_warCollege.f_sendAttack(id, AttackType.SINGLE);
  game.run();
  const release = game.server.hold();
  fightOut(game, 'enemies');
  game.run();
  const left = teacher().hp;
  const { exp } = game.role.values;
  game.world.drop();
  release();
  game.runUntil(() => game.server.received(WarCollegeHurtCMD).length > 1, 'the report is repeated');
  game.run();
  expect(teacher().hp).toBe(left);
  expect(game.role.values.exp).toBe(exp);
  expect(own().tickets).toBe(MAX_FREE_TICKETS - 1);
});

it('a player who closes the page during a fight gets the ticket back', async () => {
  await startGame();
  own().tickets = 1;
  controls.$_warCollege.f_sendAttack(teacher().id, AttackType.SINGLE);
  game.run();
  controls.$_login.f_doLoginOut(false, false);
  game.enter();
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  game.run();
  game.tap('$_leftBack');
  expect([game.server.received(WarCollegeAttackCMD).length, own().tickets]).toEqual([2, 0]);
  game.runUntil(() => models.f_getBattle().f_isBattle, 'the fight begins');
});

it('the college closes on Sunday and opens again on Monday', async () => {
  await startGame({ date: new Date(2024, 4, 12, 21, 59, 0) });
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  expect(model().f_getLeftTime()).toBeGreaterThan(0);
  game.run(75_000);
  expect([model().f_getLeftTime(), game.text('$_leftTime')]).toEqual([0, '本期剩余：00:00:00']);
  game.tap('$_leftBack');
  expect(game.toasts()).toHaveLength(1);
  expect(game.server.received(WarCollegeAttackCMD)).toEqual([]);
  game.sleep(2 * 3_600_000);
  game.run(5000);
  expect(model().f_getLeftTime()).toBeGreaterThan(0);
  expect(model().$_focusList).toEqual([]);
  expect(model().$_allInfo.$_kill).toBe(0);
});

it('players get the rewards for the weekly ranking by mail when the next week begins', async () => {
  await startGame({ date: new Date(2024, 4, 12, 23, 58, 0), summons: false });
  const other = game.world.newRole('other', game.role.server, '伙伴');
  growTo(game.world, other, 9);
  own().score = 1000;
  other.college.score = 2000;
  const rankMails = ({ mail }: typeof game.role) => mail.mails.filter(({ title }) => title === '战争学院排名奖励');
  expect(rankMails(game.role)).toEqual([]);
  game.run(180_000);
  const places = [game.role, other].map((role) => rankMails(role).map(({ text }) => text.match(/\d+/)?.[0]));
  expect(places).toEqual([['2'], ['1']]);
  expect(own().score).toBe(0);
  expect(other.college.score).toBe(0);
});

it('a player gets the rewards of finished tasks only', async () => {
  await startGame({ summons: false });
  game.open(ViewId.WAR_COLLEGE_RANK);
  expect(model().f_canGetAward()).toBe(true);
  game.tap('$_btnBack');
  expect(model().f_canGetAward()).toBe(false);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.toasts();
  game.tap('$_claim');
  expect(game.toasts()).toEqual(['还没有可以领取的奖励']);
});

it("the button to the college's race covers no other button", async () => {
  const race = races.find(({ kind }) => kind === QuanMingConst.$_QUANMING_CROSS_DAOSHI);
  game = await play({ level: 60, openDay: periods('crossRace').find(({ n }) => n === race?.n)?.first });
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  game.run();
  expect(game.sees('$_chongbang')).toBe(true);
  game.tap('$_awardBack');
  expect(isOpen(ViewId.WAR_COLLEGE_RANK)).toBe(true);
});

it('if the server is late with a free ticket, the client does not request it every second', async () => {
  await startGame({ summons: false });
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  game.run();
  const late = new WarCollegeData({ $_chanllegeTime: serverSeconds() - 7200 });
  game.world.answer(WarCollegeInfoCMD, () => ({ $_info: late }));
  Object.assign(model().$_allInfo, { $_times: 0, $_chanllegeTime: serverSeconds() - 1 });
  const before = game.server.received(WarCollegeInfoCMD).length;
  game.run(10_000);
  expect(game.server.received(WarCollegeInfoCMD).length - before).toBeLessThanOrEqual(2);
});

it('a player without a ticket item can buy tickets for diamonds, or the item in the shop', async () => {
  await startGame({ summons: false });
  reward(game.world, game.role, 'gold,1000');
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  game.run();
  game.tap('$_addCountBack');
  expect(isOpen(ViewId.SHOP_BUY)).toBe(true);
  game.close(ViewId.SHOP_BUY);
  game.tap('$_buy');
  game.tap('$_btn2Back');
  expect([own().bought, model().$_allInfo.$_times]).toEqual([1, MAX_FREE_TICKETS + 1]);
});

it('a task for a role level replaces the general task with the same id', () => {
  const task = (id: number, $_level: number) => new WarCollegeTaskCVO({ id, $_level, $_type: 1 });
  const table = new WarCollegeTaskDicCVO({ $_rows: [task(1, 0), task(2, 0), task(1, 3)] });
  const idsAt = (level: number) => [...table.f_getAllInfo(level).values()].map(({ id, $_level }) => [id, $_level]);
  expect(idsAt(0)).toEqual([
    [1, 0],
    [2, 0],
  ]);
  expect(idsAt(3)).toEqual([
    [1, 3],
    [2, 0],
  ]);
  expect(table.f_getInfo(1)?.$_level).toBe(3);
});

it('the client requests the next free ticket in time, even while the college is not on the screen', async () => {
  await startGame({ summons: false });
  const now = serverSeconds();
  Object.assign(model().$_allInfo, { $_times: 0, $_chanllegeTime: now - 1 });
  game.run(1500);
  expect(model().$_allInfo.$_times).toBe(MAX_FREE_TICKETS);
});

it('attacks by other players do not scroll the list of teachers', async () => {
  await startGame({ summons: false });
  const all = Array.from({ length: 9 }, (_, i) => i + 1);
  // Every call creates new objects, as every response of the server does.
  const sendTeachers = () =>
    model().f_postFocusList(all.map(($_teacherId) => new WarCollegeTeacher({ $_teacherId, $_baseId: 1, $_type: 1 })));
  game.world.answer(WarCollegeFocusListCMD, () => ({ $_list: [...model().$_focusList] }));
  sendTeachers();
  game.open(ViewId.WAR_COLLEGE, WarCollegeConst.$_TAB_CHALLENGE);
  model().$_isShareEnter = true;
  model().$_shareTeacherId = 8;
  sendTeachers();
  game.run();
  const strip = game.part<Scroller_TT>('$_scroller');
  expect(strip.viewport.scrollH).toBeGreaterThan(0);
  strip.f_scrollTo(0, false);
  sendTeachers();
  game.run();
  expect(strip.viewport.scrollH).toBe(0);
});

it('an invitation in the chat leads to its teacher', async () => {
  await startGame({ summons: false });
  const [{ $_teacherId }] = model().$_focusList;
  game.open(ViewId.CHAT);
  model().f_focusTeacher($_teacherId);
  game.run();
  game.tap('$_leftBack');
  expect(game.server.received(WarCollegeAttackCMD)).toEqual([{ $_teacherId, $_type: AttackType.SINGLE }]);
});

it('a time window from 8 to 12 contains 8:00, but not 12:00', () => {
  const hours = [7, 8, 12, 21, 23].map((hour) => windowIndex('8-12,20-22,22-24', hour));
  expect(hours).toEqual([0, 1, 0, 2, 3]);
});

it('the opening hours of a week are calculated from weekdays and hours', () => {
  const [from, until] = openingTimes('1,0,7,22', WEDNESDAY.getTime());
  expect([new Date(from), new Date(until)]).toEqual([new Date(2024, 4, 6), new Date(2024, 4, 12, 22)]);
});
