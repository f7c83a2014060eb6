import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { FIGHTS, fightTiers, levels } from '../../../world/pve/dreamboss/tables';
import { BattleResultType } from '../../battle/flow/BattleResultType';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { dayTier, dreamOf, fightTier, isDoubleDream, tiersOf } from './dreams';
import { SxmjSendHurtCMD, SxmjZLInitCMD } from './messages';
import { SxmjMengJLInfo } from './records';
import { DreamType } from './SxmjConst';

/** On this day the damage counts, and on the next one the survived time. */
const DAY = 9;
let game: Game;
const model = () => models.f_getSxmj();
const own = () => game.role.dream;
const isRed = () => models.red.f_isRed(RedId.DREAM_BOSS);
const told = () => game.server.received(SxmjSendHurtCMD);
const leave = () => {
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, false);
  game.run();
};

async function begin(openDay = DAY, date?: Date): Promise<void> {
  game = await play({ openDay, login: false, date });
  growTo(game.world, game.role, openDay);
  game.enter();
  game.run();
}
const fight = () => {
  models.f_getBattle().$_seed = 7;
  game.tap('$_imgTz1');
};

it('a fight has the same result watched and skipped, and the best one of the day brings exp for the pass', async () => {
  await begin();
  game.open(ViewId.SXMJ_MAIN);
  expect([model().f_typeJieSuan, isRed(), model().f_isFull()]).toEqual([DreamType.DAMAGE, true, false]);
  fight();
  const { damage, data, own: heroes } = fightOut(game);
  game.run();
  const done = damage((data as { $_bossId: number }).$_bossId);
  expect(heroes.every(({ hp }) => !hp)).toBe(true);
  expect(told()).toEqual([{ $_hurt: done, $_time: 0 }]);
  expect([isOpen(ViewId.GAME_OVER_WIN), game.text('$_bartext')]).toEqual([true, `${done}`]);
  const tier = fightTier(tiersOf(fightTiers.rows, DAY), DreamType.DAMAGE, done);
  expect(game.text('$_lvtext')).toBe(`${tier?.$_lvl}`);
  leave();

  expect([isOpen(ViewId.SXMJ_MAIN), model().$_myHurtMax]).toEqual([true, done]);
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  controls.$_battle.f_sendResult(BattleResultType.$_SKIP);
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the skipped fight has ended');
  game.run();
  expect(told()[1].$_hurt).toBe(done);
  leave();

  game.open(ViewId.SXMJ_JLYL);
  game.tap('$_imgLingQu');
  expect(game.toasts()).toEqual([`完成${FIGHTS}次挑战后才能领取`]);
  own().fights.push({ hurt: 1, seconds: 0 });
  game.world.drop();
  game.runUntil(() => model().f_isFull(), 'the update arrives');
  game.tap('$_imgLingQu');
  expect([model().$_bRewardedHurtGift, isOpen(ViewId.SXMJ_JLYL)]).toEqual([true, false]);
  expect(model().$_mengJLInfo.$_exp).toBe(own().exp);
});

it('a fight counts once if the connection drops before the response arrives', async () => {
  await begin();
  game.open(ViewId.SXMJ_MAIN);
  fight();
  const release = game.server.hold();
  fightOut(game, 'enemies');
  game.run();
  expect(own().fights).toHaveLength(1);
  game.world.drop();
  release();
  game.run(3000);
  expect([own().fights.length, model().$_curTime, told().length]).toEqual([1, 1, 1]);
});

it('the next boss appears at midnight, and no fight can be started in the last minutes before it', async () => {
  await begin(DAY, new Date(2024, 4, 8, 23, 56, 0));
  game.open(ViewId.SXMJ_MAIN);
  const name = game.part<{ source: string }>('$_imgName').source;
  fight();
  game.run(70_000);
  fightOut(game, 'enemies');
  game.run();
  expect([model().$_curTime, own().fights.length]).toEqual([1, 1]);
  leave();
  game.tap('$_imgTz1');
  expect(game.toasts()).toEqual(['每天最后3分钟不能挑战']);
  game.run(240_000);
  expect([model().f_typeJieSuan, model().$_curTime]).toEqual([DreamType.TIME, 0]);
  expect(game.part<{ source: string }>('$_imgName').source).not.toBe(name);
});

it('a fight against a boss of the second type counts the survived seconds', async () => {
  await begin(DAY + 1);
  game.open(ViewId.SXMJ_MAIN);
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  game.run(2000);
  // The time is also updated between two attacks.
  model().$_cvoTongji = null;
  game.tap('$_showbtn');
  expect(isOpen(ViewId.YXSL_SHOW)).toBe(true);
  const { seconds } = fightOut(game);
  game.run();
  expect(told()).toEqual([{ $_hurt: 0, $_time: Math.floor(seconds) }]);
  expect(game.text('$_bartext')).toMatch(new RegExp(`^${Math.floor(seconds)}秒/`));
  leave();

  // A skipped fight ends at the same second.
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  controls.$_battle.f_sendResult(BattleResultType.$_SKIP);
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the skipped fight has ended');
  expect(Math.floor(models.f_getBattle().$_battlePassTime / 1000)).toBe(told()[1].$_time);
});

it('the pass scrolls back to its first levels when a new month begins', async () => {
  await begin();
  const tell = ($_exp: number, claimed: readonly number[]) =>
    game.server.push(SxmjZLInitCMD, {
      $_pass: new SxmjMengJLInfo({ $_bUnlock: false, $_exp, $_gotDic: new Map(claimed.map((level) => [level, 1])) }),
    });
  const scrolled = () => game.part<{ viewport: { scrollV: number } }>('$_scrollList').viewport.scrollV;
  tell(levels.rows[10].$_num, [1, 2, 3, 4, 5, 6, 7, 8]);
  game.open(ViewId.SXMJ_KYL);
  game.run();
  expect(scrolled()).toBeGreaterThan(0);
  tell(0, []);
  game.run();
  expect(scrolled()).toBe(0);
});

it('the free rewards of the pass can be claimed immediately, and the paid ones after the purchase', async () => {
  await begin();
  Object.assign(own(), { exp: levels.rows[1].$_num, isPaid: false, marks: {} });
  game.world.drop();
  game.runUntil(() => model().$_mengJLInfo.$_exp === own().exp, 'the update arrives');
  game.open(ViewId.SXMJ_KYL);
  const states = () =>
    [1, 2, 3].map((k) => [model().$_mengJLInfo.f_canReward(k), model().$_mengJLInfo.f_isRewarded(k)]);
  const [open, claimed, closed] = [
    [true, false],
    [false, true],
    [false, false],
  ];
  game.tap('$_imgLingqu1');
  expect(states()).toEqual([claimed, open, closed]);
  Manager_T.$_view.f_hide(ViewId.GONG_XI_HUO_DE);
  game.open(ViewId.DREAM_PASS_OFFER);
  game.tap('$_buy');
  game.runUntil(() => model().f_isVIP, 'the purchase is complete');
  expect(states()).toEqual([open, open, closed]);
});

it('the rows determine the boss of a day, the reward tier and the time of the double dream', () => {
  const rows = Array.from({ length: 10 }, (_, i) => ({ $_id: i + 1, $_lun: i < 3 ? 1 : 0 }));
  expect([1, 3, 4, 10, 11, 17, 18].map((day) => dreamOf(rows, day)?.$_id)).toEqual([1, 3, 4, 10, 4, 10, 4]);
  const tiers = [
    { $_hurt: 10, $_hurtTop: 100, $_time: 0, $_timeTop: 0 },
    { $_hurt: 100, $_hurtTop: 500, $_time: 0, $_timeTop: 0 },
  ];
  const of = (value: number) => [tiers.indexOf(fightTier(tiers, 1, value) ?? tiers[0]), dayTier(tiers, 1, value)];
  expect([5, 100, 101, 500, 900].map(of)).toEqual([
    [0, 0],
    [0, 1],
    [1, 1],
    [1, 1],
    [1, 1],
  ]);
  const when = { $_bShowScmj: true, $_scmjCondi_1: [3, 4], $_scmjCondi_2: '', $_scmjCondi_3: [6, 7] };
  const double = { ...when, $_scmjType: 3, $_scmjJiaCheng: 10_000 };
  const on = (openDay: number, date: number) => isDoubleDream(double, openDay, new Date(2024, 4, date, 12).getTime());
  // May 12 is a Sunday.
  expect([on(4, 8), on(5, 8), on(5, 12), on(5, 13)]).toEqual([true, false, true, false]);
});
