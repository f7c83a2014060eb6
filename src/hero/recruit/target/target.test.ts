/*
 * Plays targeted draws and swaps through the real screens, and checks both what the player sees
 * and which messages the server receives. Each test of the screens starts its own game with
 * `play`, changes the server's state with helpers such as `giveItem` and `changeItem`, and then
 * calls `game.run` so that the client catches up before the checks. The pause between the seer's
 * winks is tested directly as a function.
 */
import { expect, test } from 'vitest';
import { heroItem, Owner, ownItem } from '../../../../world/content/ids';
import { reward } from '../../../../world/core/values';
import { changeItem, giveItem, itemsOf } from '../../../../world/items/stores/things';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { stage } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { type Game, isOpen, play } from '../../../testing/play';
import { ZhaomuDxChangeCMD, ZhaomuDxChangeSureCMD, ZhaomuDxOperateCMD } from '../draw/messages';
import { blinkPause } from './views/DxSeer';
import type { DxZhaomuPanel } from './views/DxZhaomuPanel';
import type { DxZhaomuResult } from './views/DxZhaomuResult';
import type { DxZhaomuView } from './views/DxZhaomuView';

const { DX_ZHAOMU, DX_ZHAOMU_RESULT, DX_GAIN, GONG_XI_HUO_DE, HERO_INFO } = ViewId;
/**
 * `ORB` pays for targeted draws and `PILL` for swaps.
 */
const [ORB, PILL] = [1, 2].map((n) => ownItem(Owner.RECRUITING, n));
/**
 * A function, so that the model is looked up when a test needs it and not while this module loads,
 * before `play` has run.
 */
const model = () => models.f_zhaomu;

// Each row holds the name, the numbers in the table, the fixed random value and the expected
// milliseconds. For 3 and 8 with 0.9999 the pause is 3 + 0.9999 * 5 = 7.9995 seconds, expected as
// 7999.
test.each<[string, number[], number, number]>([
  ['5 seconds if the table contains 5', [5], 0.9, 5000],
  ['at least 3 seconds if the table contains 3 and 8', [3, 8], 0, 3000],
  ['less than 8 seconds if the table contains 3 and 8', [3, 8], 0.9999, 7999],
  ['1 second if the table contains no number', [], 0.5, 1000],
  ['1 second if the table contains 0', [0], 0.5, 1000],
])('the seer winks again after %s', (_, seconds, random, pause) => {
  expect(blinkPause(seconds, () => random)).toBe(pause);
});

function tapScreen(game: Game): void {
  stage.input.begin(0, 360, 300);
  stage.input.end(0, 360, 300);
  game.run(100);
}

/** Taps once to continue the reveal. Returns whether the result has opened. */
function tapUntilResult(game: Game): boolean {
  // The tap comes before the check, so `runUntil` stops as soon as the result is open and no
  // further tap lands on it.
  tapScreen(game);
  return isOpen(DX_GAIN);
}

test('the player draws from a camp, then again with the button on the result', async () => {
  const game = await play({ level: 30 });
  game.open(DX_ZHAOMU);
  game.tap('$_btnBack');
  // If the player cannot pay and has not selected a camp either, he is only told about the price.
  expect(game.toasts()).not.toContain('请先选择一个阵营');
  Manager_T.$_tip.f_hide();
  game.run();
  // Each draw uses up one orb, so three orbs pay for the three draws below and the fourth one
  // cannot be paid.
  reward(game.world, game.role, `item,${ORB},3`);
  game.run();
  expect([game.sees('$_redImg'), models.red.f_isRed(RedId.TARGETED_RECRUITING)]).toEqual([true, true]);
  // The draw can be paid now, so the missing camp is what stops it, and nothing reaches the
  // server.
  game.tap('$_btnBack');
  expect(game.toasts()).toContain('请先选择一个阵营');
  expect(game.server.received(ZhaomuDxOperateCMD)).toEqual([]);

  game.tap('$_btnCamp2');
  // The test calls the view's method directly, so that both calls happen with no time passing
  // between them.
  const view = Manager_T.$_view.f_getView<DxZhaomuPanel>(DX_ZHAOMU)?.$__currentView as DxZhaomuView;
  // A double tap draws only once.
  view.f_onDraw();
  view.f_onDraw();
  expect(game.server.received(ZhaomuDxOperateCMD)).toEqual([{ $_camp: 2 }]);
  game.runUntil(() => tapUntilResult(game), 'the result is open');
  expect(isOpen(DX_ZHAOMU_RESULT)).toBe(false);
  game.run();
  game.tap('$_btnAgainBack');
  // The button closes the result at once and sends the next draw without asking for a camp again.
  expect([isOpen(DX_GAIN), game.server.received(ZhaomuDxOperateCMD).length]).toEqual([false, 2]);
  game.runUntil(() => tapUntilResult(game), 'the second result is open');
  game.run();
  game.tap('$_btnAgainBack');
  game.runUntil(() => tapUntilResult(game), 'the third result is open');
  game.run();
  // The client sends the draw although the player cannot pay. The server refuses it.
  game.tap('$_btnAgainBack');
  expect([isOpen(DX_GAIN), game.server.received(ZhaomuDxOperateCMD).length]).toEqual([false, 4]);
});

test('the reveal of a targeted draw shows only good heroes', async () => {
  const game = await play({ level: 30 });
  const heroItems = (...cards: number[]) =>
    cards.map((card) => ItemsModelInfo.from({ f_base_id: heroItem(card), $_quantity: 1 }));
  const { $_zhaomu } = controls;
  // The items go straight to the controller, so the test decides which cards were drawn. Neither
  // 101 nor 102 gets a reveal, so the result opens immediately.
  $_zhaomu.f_onZhaomuDxOperateCMD(1, heroItems(101, 102));
  expect([isOpen(DX_GAIN), isOpen(DX_ZHAOMU_RESULT)]).toEqual([true, false]);
  game.close(DX_GAIN);

  $_zhaomu.f_onZhaomuDxOperateCMD(1, heroItems(101, 103, 102, 104));
  // The loop sees the same card several times, and a set keeps it once, in the order of first
  // appearance. The last check therefore covers the order of the reveal too.
  const revealedCards = new Set<number | undefined>();
  game.runUntil(() => {
    const view = Manager_T.$_view.f_getView<DxZhaomuResult>(DX_ZHAOMU_RESULT);
    revealedCards.add(view?.$_item?.f_heroCVO?.id);
    // Both revealed heroes are purple, so they are on small cards, which disappear without a tap.
    game.run(100);
    return isOpen(DX_GAIN);
  }, 'the reveal is over');
  expect([...revealedCards].filter(Boolean)).toEqual([103, 104]);
  game.close(DX_GAIN);

  // The reveal begins with two doors that open, and a flash. A tap during the flash does not skip a hero.
  $_zhaomu.f_onZhaomuDxOperateCMD(1, heroItems(103, 104));
  const view = () => Manager_T.$_view.f_getView<DxZhaomuResult>(DX_ZHAOMU_RESULT);
  game.runUntil(() => !!view()?.$_flash.visible, 'the doors are open');
  tapScreen(game);
  game.run(900);
  expect(view()?.$_item?.f_heroCVO?.id).toBe(103);
});

test('the player accepts or declines a hero who is offered in a swap', async () => {
  const game = await play({ level: 30 });
  const { world, role } = game;
  const [hero] = giveItem(world, role, heroItem(106));
  const [other] = giveItem(world, role, heroItem(107));
  giveItem(world, role, heroItem(103));
  game.open(DX_ZHAOMU, 1);
  game.run(300);
  game.tap('$_btnBack');
  expect(game.toasts()).toContain('请先选择要转化的英雄');
  // Selects the hero through the model instead of tapping him in the list.
  model().f_dxSelectId = hero.id;
  game.run(300);
  expect([game.text('$_btnCount'), game.sees('$_redImg')]).toEqual(['4', false]);
  game.tap('$_btnBack');
  expect(game.server.received(ZhaomuDxChangeCMD)).toEqual([]);
  Manager_T.$_tip.f_hide();

  reward(world, role, `item,${PILL},8`);
  game.run();
  game.tap('$_btnBack');
  // The answer buttons stay hidden until the effect of the new hero is over, so the test has to
  // wait for them.
  game.runUntil(() => game.sees('$_btn1'), 'the player can accept or decline');
  expect([model().f_dxSelectId, game.server.received(ZhaomuDxChangeCMD)]).toEqual([hero.id, [{ $_heroId: hero.id }]]);
  game.tap('$_clickLayer');
  expect(game.toasts()).toContain('请先决定是否接受当前的转化');
  game.tap('$_heroBack2');
  expect(isOpen(HERO_INFO)).toBe(true);
  game.close(HERO_INFO);

  game.tap('$_btn1');
  expect(game.sees('$_btn1')).toBe(false);
  expect(game.sees('$_changeBtn')).toBe(true);
  // After a refusal the hero still has the card that the view last displayed, so `f_onOffer` keeps
  // him selected.
  expect(model().f_dxSelectId).toBe(hero.id);
  expect(hero.item).toBe(heroItem(106));

  // An offer that arrives while another hero is selected can still be answered.
  model().f_dxSelectId = other.id;
  // Sets the offer by hand, so that the new card is known to be 208. The view has not requested
  // this one, so it shows the answer buttons without playing the effect.
  role.swap = { hero: hero.id, from: 106, to: 208 };
  game.server.push(ZhaomuDxChangeCMD, { $_heroId: hero.id, $_heroBase: 106, $_newBase: 208 });
  game.run(300);
  expect([game.sees('$_btn1'), model().f_dxSelectId]).toEqual([true, hero.id]);
  // An offer remains valid while the screen is closed.
  game.close(DX_ZHAOMU);
  game.open(DX_ZHAOMU, 1);
  game.run(300);
  game.tap('$_btn2');
  expect(game.server.received(ZhaomuDxChangeSureCMD)).toEqual([{ $_isChange: 0 }, { $_isChange: 1 }]);
  expect(isOpen(GONG_XI_HUO_DE)).toBe(true);
  expect(hero.item).toBe(heroItem(208));
  // The hero now has another card than the one displayed before, so the view deselects him.
  expect(model().f_dxSelectId).toBe(0);
  expect(models.f_getItems().f_getHeroItem(hero.id)?.f_heroCVO?.id).toBe(208);
});

test('the offer of a swap ends when the old hero has been spent or changed', async () => {
  const game = await play({ level: 30 });
  const { world, role } = game;
  reward(world, role, `item,${PILL},20`);
  const [hero, other] = giveItem(world, role, heroItem(106), 2);
  // Starts with an offer for a hero who does not exist. The new request must replace it.
  role.swap = { hero: 9999, from: 106, to: 208 };
  controls.$_zhaomu.f_dxChange(hero.id);
  game.run();
  expect([role.swap.hero, model().$_dxHeroId]).toEqual([hero.id, hero.id]);

  // The hero joins the line-up after the offer. Then he cannot become a card that the line-up already contains.
  const [twin] = giveItem(world, role, heroItem(role.swap.to));
  changeItem(world, role, twin, { pos: 2 });
  changeItem(world, role, hero, { pos: 3 });
  controls.$_zhaomu.f_dxChangeSure(1);
  game.run();
  expect(hero.item).toBe(heroItem(106));
  expect(model().$_dxHeroId).toBe(hero.id);
  expect(game.toasts()).toEqual(['阵容中已经有这名英雄了']);
  // The hero has been turned into another card by a different feature.
  changeItem(world, role, hero, { item: heroItem(107) });
  game.run();
  expect([role.swap.hero, model().$_dxHeroId]).toEqual([0, 0]);
  controls.$_zhaomu.f_dxChange(other.id);
  game.run();
  expect(model().$_dxHeroId).toBe(other.id);
  // A count of 0 removes the hero, which covers the case of a spent hero. The change to card 107
  // above covers the other case.
  changeItem(world, role, other, { count: 0 });
  game.run();
  expect([role.swap.hero, model().$_dxHeroId]).toEqual([0, 0]);
});

test('the player cannot select heroes of the line-up for a swap', async () => {
  const game = await play({ level: 30 });
  const [hero] = giveItem(game.world, game.role, heroItem(106));
  game.open(DX_ZHAOMU, 1);
  game.run(300);
  expect(game.sees('$_emptyTxt')).toBe(false);
  changeItem(game.world, game.role, hero, { pos: 2 });
  game.run(300);
  // The hero still exists, so the list is empty because of his place in the line-up and not
  // because he is gone.
  expect([game.sees('$_emptyTxt'), itemsOf(game.role, heroItem(106)).length]).toEqual([true, 1]);
});
