/*
 * Checks that the controls look up the current battle on each call, and that skill sounds obey
 * their delay and the skip flag. Both tests change the shared battle model and put it back at the
 * end.
 */
import { expect, test, vi } from 'vitest';
import { Buff } from '../../../world/battle/skills/buffs';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { Manager_T } from '../../framework/Manager_T';
import { play } from '../../testing/play';
import { newBattle } from '../engine/newBattle';
import { BattleCardItem } from '../units/BattleCardItem';

test('`controls.$_buff` and `controls.$_passSkill` give access to the battle that is on the screen', async () => {
  await play();
  const { $_buff, $_passSkill } = controls;
  const model = models.f_getBattle();
  const item = new BattleCardItem();
  item.f_setValue(501000);
  const battle = newBattle();
  const [unit] = battle.ground.f_createOtherViews([item]);
  battle.$_buff.f_addBuff(Buff.WRATH, unit.$_id, unit.$_id);
  battle.$_buff.f_addBuff(Buff.WRATH, unit.$_id, unit.$_id);
  // With no battle, the control's optional chaining yields undefined and the stack count falls
  // back to 0.
  model.f_battle = undefined;
  expect($_buff.f_getSuperposBy(unit.$_id, Buff.WRATH)).toBe(0);
  model.f_battle = battle;
  expect([$_buff.f_getSuperposBy(unit.$_id, Buff.WRATH), $_buff.f_isMeihuo(unit.$_id)]).toEqual([2, false]);
  expect($_passSkill.f_getPassiveByType(unit.$_id, 1)).toBeUndefined();
  model.f_battle = undefined;
});

test('the sound of a skill plays after its delay unless the player skips the battle', async () => {
  const game = await play();
  const { $_battle } = controls;
  const sounds = vi.spyOn(Manager_T.$_sound, 'f_playEffectSound').mockReturnValue(undefined as never);
  // `splice(0)` also empties the list of recorded calls, so each count covers only the calls since
  // the previous one.
  const count = () => sounds.mock.calls.splice(0).length;
  $_battle.f_playSkillSound('hit_blow', 200);
  $_battle.f_playSkillSound('hit_blow');
  $_battle.f_playSkillSound('');
  // Only the second call counts here: the first still waits for its delay of 200, and an empty
  // name plays nothing.
  expect(count()).toBe(1);
  game.run(300);
  expect(count()).toBe(1);
  models.f_getBattle().$_isSkiping = true;
  $_battle.f_playSkillSound('hit_blow');
  // Reset before the assertion, so a failure cannot leave the flag set.
  models.f_getBattle().$_isSkiping = false;
  expect(count()).toBe(0);
});
