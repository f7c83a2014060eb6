import { expect, it } from 'vitest';
import { guildId } from '../../../world/content/simulatedPlayers';
import { guildBossOf } from '../../../world/guild/boss/hunts';
import { BOSS_ATTACKS } from '../../../world/guild/boss/tables';
import { enterGuild, type Guild, guildAt } from '../../../world/guild/core/guilds';
import type { Role } from '../../../world/server/World';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, type PlayOptions, play } from '../../testing/play';
import {
  GbossAtkBossCMD,
  GbossAtkRoleCMD,
  GbossEnterCMD,
  GbossGrabListCMD,
  GbossNoticeListCMD,
  GbossRoleRankCMD,
} from './messages';
import { GbossRankInfo } from './records';

let game: Game;
const model = () => models.f_getGboss();
const boss = () => guildBossOf(game.world, game.role) as NonNullable<ReturnType<typeof guildBossOf>>;
/** Makes a player a member of a guild, given by its number. */
const join = (role: Role, n = 4) =>
  enterGuild(game.world, guildAt(game.world, guildId(role.server, n), 10) as Guild, role.id);

/** Starts the game at this time of day. The player is a member of guild number 4. */
const start = async (hour: number, minute = 0, options: PlayOptions = {}) => {
  const date = new Date(2024, 4, 8, hour, minute);
  game = await play({ level: 60, openDay: 10, date, ...options, login: false });
  join(game.role);
  game.enter();
  game.run();
};
/** Adds a second real player to the server. */
const addPlayer = (name: string, guild = 4): Role => {
  const role = game.world.newRole(name, game.role.server, name);
  Object.assign(role.values, { f_level: 60, f_fight: 900_000 });
  join(role, guild);
  return role;
};
/** Leaves the finished fight and returns to the boss screen. */
const leaveFight = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.GBOSS2), 'the boss screen is open again');
  game.run();
};

it('all members of a guild attack the same boss and see the same HP', async () => {
  await start(12, 10);
  const mate = addPlayer('阿强');
  const rival = addPlayer('小红', 5);
  expect(models.red.f_isRed(RedId.GUILD_BOSS_TIP)).toBe(true);
  game.open(ViewId.GBOSS2);
  game.run();
  expect([game.server.received(GbossEnterCMD), game.text('$_cnt1')]).toEqual([[{ $_isEnter: 1 }], '剩余次数 3/3']);
  // Simulated members have been attacking since noon.
  expect(model().$_roleRanks.length).toBeGreaterThan(20);
  expect([model().$_bossHp, model().$_bossHpMax]).toEqual([boss().hp, boss().maxHp]);
  // The players with the highest scores, from all guilds, are shown around the boss.
  const best = model().$_roleRanks.flatMap((one) => (one && one.$_rid !== game.role.id ? [one.f_showName] : []));
  for (const name of best.slice(0, 12)) expect(game.sees(name)).toBe(true);

  game.tap('$_btn');
  fightOut(game);
  game.run();
  expect([isOpen(ViewId.GAME_OVER_WIN), model().$_bossAtkCnt]).toEqual([true, 1]);
  leaveFight();
  const hpBefore = boss().hp;
  const guildScore = model().$_guildScore;
  game.world.askAs(mate, GbossAtkBossCMD, {});
  game.world.askAs(rival, GbossAtkBossCMD, {});
  game.run(3000);
  expect([model().$_bossHp, boss().hp < hpBefore]).toEqual([boss().hp, true]);
  expect(guildBossOf(game.world, mate)).toBe(boss());
  expect(guildBossOf(game.world, rival)).not.toBe(boss());
  const scoreOf = (role: Role) => model().$_roleRanks.find((one) => one?.$_rid === role.id)?.$_score ?? 0;
  expect(scoreOf(mate)).toBeGreaterThan(1000);
  expect(model().$_guildScore - guildScore).toBeGreaterThanOrEqual(scoreOf(mate));
  expect([game.sees('$_cdTxt'), game.sees('$_btn')]).toEqual([true, false]);

  for (let i = 0; i < BOSS_ATTACKS; i++) {
    game.role.guildBoss.rest = 0;
    controls.$_gboss.f_atkBoss();
    game.run();
  }
  expect([model().$_bossAtkCnt, game.toasts().includes('次数不足')]).toEqual([BOSS_ATTACKS, true]);
});

it('the event begins, ends and pays its rewards on time', async () => {
  await start(11, 59);
  game.open(ViewId.GBOSS2);
  game.run();
  expect([game.text('$_time').startsWith('首领将在'), game.sees('$_grabBtn')]).toEqual([true, false]);
  game.tap('$_btn');
  expect([game.toasts(), game.server.received(GbossAtkBossCMD)]).toEqual([['首领还没有出现'], []]);
  game.run(66_000);
  expect([game.text('$_time').startsWith('讨伐剩余时间'), game.sees('$_grabBtn')]).toEqual([true, true]);
  expect(game.server.received(GbossEnterCMD)).toEqual([{ $_isEnter: 1 }]);
  // After a reconnect, the client reports again that the screen is open.
  game.world.drop();
  game.run(9000);
  expect(game.server.received(GbossEnterCMD)).toHaveLength(2);

  boss().damage[game.role.id] = boss().maxHp;
  game.world.world.ahead = 30 * 60 - 25;
  game.run(20_000);
  expect([game.text('$_time').startsWith('首领将在'), game.sees('$_grabBtn')]).toEqual([true, false]);
  expect(models.red.f_isRed(RedId.GUILD_BOSS_TIP)).toBe(false);
  expect(game.role.mail.mails.filter(({ title }) => title === '公会首领')).toHaveLength(2);
  // The ranking shows the same rank as the reward mail.
  expect(game.role.mail.mails.some(({ text }) => text.includes(`第${model().$_rank}名`))).toBe(true);
  expect(game.sees('$_score1')).toBe(false);
});

it('if a fight against another player ends after the event, the winner gets no score and is told why', async () => {
  await start(20, 28);
  game.open(ViewId.GBOSS2);
  game.open(ViewId.GBOSS2_GRAB);
  game.run();
  game.tap('$_btn', 1);
  game.world.world.ahead = 180;
  game.run(60_000);
  fightOut(game, 'own');
  game.run();
  expect([boss().taken[game.role.id], game.toasts().at(-1)]).toEqual([
    undefined,
    '公会首领战已经结束，这场战斗不再夺取积分',
  ]);
});

it('a player who defeats a member of another guild wins some of his score', async () => {
  await start(20, 5);
  const rival = addPlayer('小红', 5);
  game.world.askAs(rival, GbossAtkBossCMD, {});
  game.open(ViewId.GBOSS2);
  game.open(ViewId.GBOSS2_GRAB);
  game.run();
  const targets = model().$_grabList.flatMap((one) => one ?? []);
  expect([targets.length, targets.some((one) => one.f_isSameGuild() || one.f_isScoreLimit())]).toEqual([10, false]);
  const [, { $_rid }] = targets;
  // A player who is not in the list can be attacked, too, because the ranking may have changed since the list was sent.
  const notListed = model().$_roleRanks.find(
    (one) => one && one.$_guildId !== rival.values.$_guildId && !targets.some(({ $_rid }) => $_rid === one.$_rid),
  );
  game.world.askAs(rival, GbossAtkRoleCMD, { $_tarRid: notListed?.$_rid ?? 0 });
  expect(rival.guildBoss.grabs).toBe(1);
  game.tap('$_btn', 1);
  fightOut(game, 'own');
  game.run();
  const stolen = boss().taken[game.role.id];
  expect(stolen).toBeGreaterThan(5);
  leaveFight();
  expect(model().$_roleScore).toBe(stolen);
  expect(model().$_totalScore).toBe(stolen);
  expect(model().$_roleAtkCnt).toBe(1);
  controls.$_gboss.f_atkRole($_rid);
  game.run();
  expect(game.toasts().at(-1)).toBe('冷却中，请稍后再试');
  game.open(ViewId.GBOSS2_REC);
  game.run();
  expect(game.text('$_txt1')).toContain('夺走了');
  game.open(ViewId.GBOSS2_RANK, 2);
  game.run();
  expect(game.text('$_rank')).toContain('个人排名');
});

it('after the event, the screen shows the three best players, and the player has all his attacks again', async () => {
  await start(12, 29);
  game.world.askAs(game.role, GbossAtkBossCMD, {});
  game.run(2 * 60_000);
  game.open(ViewId.GBOSS2);
  game.run();
  expect([game.sees(model().$_rank3List[0]?.f_showName ?? '无'), game.sees('虚位以待')]).toEqual([true, false]);
  expect(game.text('$_cnt1')).toBe('剩余次数 3/3');
});

it('ranks that the server has not sent stay empty', async () => {
  await start(12, 1);
  const entry = ($_rank: number) =>
    new GbossRankInfo({ $_rid: $_rank, $_roleName: `玩家${$_rank}`, $_rank, $_score: 40 });
  game.server.push(GbossRoleRankCMD, { $_roles: [5, 1, 2].map(entry), $_score: 0, $_rank: 5 });
  expect([1, 3, 5].map((rank) => model().f_rankInfo(2, rank)?.$_rid)).toEqual([1, undefined, 5]);
  game.open(ViewId.GBOSS2_RANK, 2);
  expect(game.text('$_rank')).toBe('个人排名：未上榜');
  game.server.push(GbossGrabListCMD, { $_roles: [7].map(entry) });
  expect(model().$_grabList[6]?.$_rid).toBe(7);
});

it('news are skipped if the client has no text for them', async () => {
  await start(12, 1);
  const shown: unknown[] = [];
  model().raise = (_, ...news) => void shown.push(...news);
  game.server.push(GbossNoticeListCMD, { $_notices: [{ id: 9999, $_params: [], ts: 1 }] });
  expect(shown).toEqual([[]]);
});
