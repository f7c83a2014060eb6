/*
 * Plays the pet features in a simulated game and checks the model, the screens and the messages
 * that the server received. Every test starts its own game with `play`, so no state carries over.
 * Where a change has to travel between server and client, `game.run` lets time pass before the
 * result is checked.
 */
import { expect, test } from 'vitest';
import { petCostumeItem } from '../../../world/content/ids';
import { order, PayKind, paid } from '../../../world/core/payments';
import { reward } from '../../../world/core/values';
import { BattleGetHookRewardCMD } from '../../battle/flow/messages';
import { TequanConst } from '../../charge/privileges/TequanConst';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { isOpen, play } from '../../testing/play';
import { PetDressCMD } from './messages';
import { PetDressConst } from './PetDressConst';

const DAY = 24 * 60 * 60 * 1000;
const { $_TAB_DRESS, $_BTN_USE, $_BTN_DRESS, $_BTN_DROP, $_BTN_NONE } = PetDressConst;
const model = () => models.f_getPetDress();
/** Data of a role without pets. The pets in `given` count as already received, so the server does not add them. */
const noPets = { shown: 0, owned: [], given: [1, 2, 9] };

test('a new pet can be unlocked, shown and hidden', async () => {
  const game = await play({ level: 50, pets: { ...noPets } });
  expect(model().f_nowDressModelId).toBe(9001);
  reward(game.world, game.role, `item,${petCostumeItem(4)},1`);
  game.run();
  expect(model().$_newGetPetId).toBe(4);
  expect(model().f_getPetBtnState(4)).toBe($_BTN_USE);
  expect(model().f_getPetBtnState(3)).toBe($_BTN_NONE);
  const { $_vip } = controls;
  // Both values are read before the pet is unlocked, since they serve as the base for the
  // comparisons below.
  const [coin, power] = [$_vip.f_addVipMoneyPer(), game.role.values.f_fight];
  game.tap('$_btnYes');
  expect(isOpen(ViewId.IDLE_PETS)).toBe(true);
  expect(model().$_selectId).toBe(4);
  expect(model().$_newGetPetId).toBe(0);
  controls.$_petDress.chooseItem(4);
  game.run();
  if (isOpen(ViewId.DRESS_SELECT)) game.tap('$_goBtn');
  expect(model().$_nowId).toBe(4);
  expect(model().f_getPetBtnState(4)).toBe($_BTN_DROP);
  // Bonuses count per 10,000, so a rise of 500 is 5%.
  expect($_vip.f_addVipMoneyPer()).toBe(coin + 500);
  expect(game.role.values.f_fight).toBeGreaterThan(power);

  game.tap('$_action');
  // Hiding the pet only resets the chosen id to 0. The pet stays owned, so the button offers to
  // show it again.
  expect([model().$_nowId, model().f_getPetBtnState(4)]).toEqual([0, $_BTN_DRESS]);
  game.tap('$_action');
  // Just the two taps on the button sent a choice. Unlocking the pet had already made it the
  // companion without this message.
  expect([model().f_nowPetDressCVO?.id, game.server.received(PetDressCMD)]).toEqual([4, [{ id: 0 }, { id: 4 }]]);
});

test('buying a privilege unlocks its pet even if the pet screen is still locked', async () => {
  const game = await play({ level: 12 });
  paid(game.world, order(game.world, game.role, PayKind.PRIVILEGE, TequanConst.$_TYPE_HOOK_SPEED)?.id ?? '');
  game.run();
  expect(model().f_nowPetDressCVO?.id).toBe(7);
});

test('the pet in the idle battle changes as soon as the player chooses another one', async () => {
  // A duration of 0 seconds means a permanent pet, so neither can expire during the test.
  const owned = [1, 8].map((id) => ({ id, start: 0, seconds: 0 }));
  const game = await play({ level: 50, pets: { ...noPets, shown: 1, owned } });
  controls.map.f_showOnHook();
  const pet = () => controls.$_battle.f_objectList?.f_getSelfPet();
  // `f_changePetModel` returns early while there is no figure, so the choice below must wait until
  // the pet has appeared.
  game.runUntil(() => !!pet(), 'the pet is in the idle battle');
  expect(pet()?.$_modelId).toBe(17_001);
  controls.$_petDress.f_dress(8);
  game.run();
  expect(pet()?.$_modelId).toBe(17_008);
});

test('a temporary pet leaves the player when its time has passed', async () => {
  const game = await play({ level: 50 });
  // The start time needs the clock of the running game, so the pet is added after `play` and then
  // requested with `f_getData`.
  game.role.pets = { ...noPets, shown: 5, owned: [{ id: 5, start: game.world.seconds, seconds: 60 }] };
  controls.$_petDress.f_getData();
  game.run();
  game.open(ViewId.IDLE_PETS, $_TAB_DRESS, 5);
  game.run();
  expect([model().f_getPetBtnState(5), model().f_getAddExp()]).toEqual([$_BTN_DROP, 800]);
  const { now } = game.world;
  // The old clock function is kept in `now`, because the new one would otherwise call itself
  // without end. One day is far more than the pet's 60 seconds.
  game.world.now = () => now() + DAY;
  game.run(130_000);
  // The bonus sum skips expired pets by itself, so the empty map is checked too: it shows that the
  // entry is gone.
  expect(model().$_infos.size).toBe(0);
  expect(model().f_getAddExp()).toBe(0);
  expect(game.role.pets.owned).toEqual([]);
  expect(game.text('$_time')).toBe('');
});

test('the player collects the idle income on the pet panel', async () => {
  const game = await play({ level: 50 });
  // Twenty hours is more than the 16 hours expected on the screen, so this also covers the upper
  // limit of the time shown.
  game.role.mainLine.since = game.world.seconds - 20 * 60 * 60;
  game.run(61_000);
  game.open(ViewId.IDLE_PETS);
  game.run(1500);
  expect([game.text('$_time'), models.f_getBattle().$_rewards.length > 3]).toEqual(['16:00:00', true]);
  const { f_coin } = game.role.values;
  game.tap('$_collect');
  expect(game.server.received(BattleGetHookRewardCMD)).toHaveLength(1);
  expect(game.role.values.f_coin).toBeGreaterThan(f_coin);
  expect(models.f_getBattle().$_rewards).toEqual([]);
});
