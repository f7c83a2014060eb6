import { expect, it } from 'vitest';
import { growTo } from '../../../world/core/testers';
import { FIGHTS, fightTiers, levels } from '../../../world/pve/dreamboss/tables';
import type { Battle } from '../../battle/engine/Battle';
import { BattleResultType } from '../../battle/flow/BattleResultType';
import { add } from '../../battle/skills/fixture';
import { FULL_RATE } from '../../core/config/rates';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { Label } from '../../engine';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { dayTier, dreamOf, fightTier, isDoubleDream, tiersOf } from './dreams';
import { SxmjSendHurtCMD } from './messages';
import { DreamType } from './SxmjConst';

/** On this day the goal of the fight is to deal damage, on the next day it is to survive. */
const DAY = 9;
let game: Game;
const model = () => models.f_getSxmj();
const progress = () => game.role.dream;
const isRed = () => models.red.f_isRed(RedId.DREAM_BOSS);
const reports = () => game.server.received(SxmjSendHurtCMD);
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

it('a skipped fight has the same result as a watched one', async () => {
  await begin();
  game.open(ViewId.SXMJ_MAIN);
  expect(model().f_typeJieSuan).toBe(DreamType.DAMAGE);
  expect(isRed()).toBe(true);
  expect(model().f_isFull()).toBe(false);
  fight();
  const { damage, data, own: heroes } = fightOut(game);
  game.run();
  const dealt = damage((data as { $_bossId: number }).$_bossId);
  expect(heroes.every(({ hp }) => !hp)).toBe(true);
  expect(reports()).toEqual([{ $_hurt: dealt, $_time: 0 }]);
  expect([isOpen(ViewId.GAME_OVER_WIN), game.text('$_bartext')]).toEqual([true, `${dealt}`]);
  const tier = fightTier(tiersOf(fightTiers.rows, DAY), DreamType.DAMAGE, dealt);
  expect(game.text('$_lvtext')).toBe(`${tier?.$_lvl}`);
  leave();

  expect([isOpen(ViewId.SXMJ_MAIN), model().$_myHurtMax]).toEqual([true, dealt]);
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  controls.$_battle.f_sendResult(BattleResultType.$_SKIP);
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the skipped fight has ended');
  game.run();
  expect(reports()[1].$_hurt).toBe(dealt);
});

it('summoned units have the passive skills of their cards', async () => {
  await begin();
  game.open(ViewId.SXMJ_MAIN);
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  const { skills, f_objectList } = models.f_getBattle().f_battle as Battle;
  const [boss] = f_objectList.f_otherObjects;
  skills.f_summon(boss.$_id, add.skill({ $_summonId: add.summon({ $_monsters: '101' }) }).id);
  const [summoned] = boss.$_summonList;
  expect(summoned.$_battleCardItem?.$_psSkillList).toEqual(summoned.f_cvo?.$_passiveSkill);
  expect(summoned.f_cvo?.$_passiveSkill.length).toBeGreaterThan(0);
});

it('the daily reward can be claimed after all fights of the day and brings exp for the pass', async () => {
  await begin();
  progress().fights = Array.from({ length: FIGHTS - 1 }, () => ({ hurt: 10_000_000, seconds: 0 }));
  game.world.drop();
  game.runUntil(() => model().$_curTime > 0, 'the update arrives');
  game.open(ViewId.SXMJ_JLYL);
  game.tap('$_imgLingQu');
  expect(game.toasts()).toEqual([`完成${FIGHTS}次挑战后才能领取`]);
  progress().fights.push({ hurt: 1, seconds: 0 });
  game.world.drop();
  game.runUntil(() => model().f_isFull(), 'the update arrives');
  game.tap('$_imgLingQu');
  expect([model().$_bRewardedHurtGift, isOpen(ViewId.SXMJ_JLYL)]).toEqual([true, false]);
  expect(model().$_mengJLInfo.$_exp).toBe(progress().exp);
});

const logInAgain = () => {
  controls.$_login.f_doLoginOut(false, false);
  game.enter();
};
it.each([
  ['the connection drops', () => game.world.drop()],
  ['the player logs in again', logInAgain],
])('a fight counts once if %s before the response arrives', async (_, interrupt) => {
  await begin();
  game.open(ViewId.SXMJ_MAIN);
  fight();
  game.server.hold();
  fightOut(game, 'enemies');
  game.run();
  interrupt();
  game.run(3000);
  expect([progress().fights.length, model().$_curTime]).toEqual([1, 1]);
});

it('no fight can be started in the last three minutes before the boss changes at midnight', async () => {
  await begin(DAY, new Date(2024, 4, 8, 23, 56, 0));
  game.open(ViewId.SXMJ_MAIN);
  const name = game.part<{ source: string }>('$_imgName').source;
  fight();
  game.run(70_000);
  fightOut(game, 'enemies');
  game.run();
  expect([model().$_curTime, progress().fights.length]).toEqual([1, 1]);
  leave();
  game.tap('$_imgTz1');
  expect(game.toasts()).toEqual(['每天最后3分钟不能挑战']);
  game.run(240_000);
  expect([model().f_typeJieSuan, model().$_curTime]).toEqual([DreamType.TIME, 0]);
  expect(game.part<{ source: string }>('$_imgName').source).not.toBe(name);
});

it('if the goal is to survive, the result of a fight is the number of survived seconds', async () => {
  await begin(DAY + 1);
  game.open(ViewId.SXMJ_MAIN);
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  game.run(2000);
  // The model has no reward tier before the first attack. The button that shows the rewards must work without it.
  model().$_cvoTongji = null;
  game.tap('$_showbtn');
  expect(isOpen(ViewId.YXSL_SHOW)).toBe(true);
  const { seconds } = fightOut(game);
  game.run();
  expect(reports()).toEqual([{ $_hurt: 0, $_time: Math.floor(seconds) }]);
  expect(game.text('$_bartext')).toMatch(new RegExp(`^${Math.floor(seconds)}秒/`));
  leave();

  // A skipped fight ends at the same second.
  fight();
  game.runUntil(() => controls.$_battle.f_canFight, 'the fight begins');
  controls.$_battle.f_sendResult(BattleResultType.$_SKIP);
  game.runUntil(() => isOpen(ViewId.GAME_OVER_WIN), 'the skipped fight has ended');
  expect(Math.floor(models.f_getBattle().$_battlePassTime / 1000)).toBe(reports()[1].$_time);
});

it('the free rewards of the pass can be claimed immediately, and the paid ones after the purchase', async () => {
  await begin();
  Object.assign(progress(), { exp: levels.rows[1].$_num, isPaid: false, marks: {} });
  game.world.drop();
  game.runUntil(() => model().$_mengJLInfo.$_exp === progress().exp, 'the update arrives');
  game.open(ViewId.SXMJ_KYL);
  const states = () =>
    [1, 2, 3].map((k) => [model().$_mengJLInfo.f_canReward(k), model().$_mengJLInfo.f_isRewarded(k)]);
  const [canClaim, claimed, notReached] = [
    [true, false],
    [false, true],
    [false, false],
  ];
  game.tap('$_imgLingqu1');
  expect(states()).toEqual([claimed, canClaim, notReached]);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.open(ViewId.DREAM_PASS_OFFER);
  game.tap('$_buy');
  game.runUntil(() => model().f_isVIP, 'the purchase is complete');
  expect(states()).toEqual([canClaim, canClaim, notReached]);
});

it('the damage required for the next reward tier is red, or green if the player has reached the highest tier', async () => {
  await begin();
  const colorFor = (best: number) => {
    Object.assign(model(), { $_curTime: 1, $_myHurtMax: best });
    game.open(ViewId.SXMJ_MAIN);
    const color = /color='(#\w+)'/.exec(game.part<Label>('$_lbDesc').html)?.[1];
    game.close(ViewId.SXMJ_MAIN);
    return color;
  };
  const highest = tiersOf(fightTiers.rows, DAY).at(-1)?.$_hurtTop ?? 0;
  expect([colorFor(1), colorFor(highest)]).toEqual(['#f32f2d', '#509e0c']);
});

it('the preview describes the second skill of the next boss when it has opened', async () => {
  await begin();
  game.open(ViewId.SXMJ_YG);
  game.run(500);
  expect(game.text('$_lbDesc')).not.toBe('');
});

it('after the last boss, the list starts again at the first row whose `$_lun` is 0', () => {
  const rows = Array.from({ length: 10 }, (_, i) => ({ $_id: i + 1, $_lun: i < 3 ? 1 : 0 }));
  expect([1, 3, 4, 10, 11, 17, 18].map((day) => dreamOf(rows, day)?.$_id)).toEqual([1, 3, 4, 10, 4, 10, 4]);
});

it('a result on the limit between two tiers gives the lower tier for the fight, but the higher one for the daily reward', () => {
  const tiers = [
    { $_hurt: 10, $_hurtTop: 100, $_time: 0, $_timeTop: 0 },
    { $_hurt: 100, $_hurtTop: 500, $_time: 0, $_timeTop: 0 },
  ];
  const tiersFor = (value: number) => [tiers.indexOf(fightTier(tiers, 1, value) ?? tiers[0]), dayTier(tiers, 1, value)];
  expect([5, 100, 101, 500, 900].map(tiersFor)).toEqual([
    [0, 0],
    [0, 1],
    [1, 1],
    [1, 1],
    [1, 1],
  ]);
});

it('the double dream (a bonus on rewards) is active on certain server days and on certain weekdays', () => {
  const when = { $_bShowScmj: true, $_scmjCondi_1: [3, 4], $_scmjCondi_2: '', $_scmjCondi_3: [6, 7] };
  const doubleDream = { ...when, $_scmjType: 3, $_scmjJiaCheng: FULL_RATE };
  const isActive = (openDay: number, date: number) =>
    isDoubleDream(doubleDream, openDay, new Date(2024, 4, date, 12).getTime());
  // May 12 is a Sunday.
  expect(isActive(4, 8)).toBe(true);
  expect(isActive(5, 8)).toBe(false);
  expect(isActive(5, 12)).toBe(true);
  expect(isActive(5, 13)).toBe(false);
});
