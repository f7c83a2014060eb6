import { expect, it } from 'vitest';
import { costumeItem, heroItem, spiritItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { changeItem, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { play } from '../../testing/play';
import type { UnitView } from '../units/UnitView';

/** Card of a hero in the line-up. */
const GUARD = 103;
/** Number of the guard's costume. */
const SAMURAI = 5;
/** Id of this costume with one star. The table has a row for each star. */
const COSTUME_ROW = 10 * SAMURAI + 1;
const SPIRIT = 7;
/** When the player has enough goal stars, the id of the main role's card rises by this number. */
const NEXT_CARD = 2;

it('the idle battle restarts when the appearance of the line-up changes', async () => {
  const game = await play({
    level: 60,
    values: { f_checkPoint: 5 },
    costumes: { given: [1, 2, SAMURAI, 7, 14] },
    spirits: { isWelcome: true },
  });
  const { world, role } = game;
  reward(world, role, `item,${costumeItem(SAMURAI)},1`);
  game.run();
  AlertPanel.f_hide();
  controls.$_dress.f_active(COSTUME_ROW, costumeItem(SAMURAI));
  controls.map.f_showOnHook();
  game.runUntil(() => controls.$_battle.f_canFight, 'both sides have met');
  const figures = () =>
    (controls.$_battle.f_objectList?.f_selfObjects ?? []).map(
      (unit) => (unit.$__elementShow as UnitView).$__clothes?.f_pathKey,
    );
  const changes: Record<string, () => void> = {
    'a costume': () => controls.$_dress.f_wear(COSTUME_ROW),
    'a hidden costume': () => GameManager.$_save.put(SaveDataUtil.$_DRESS_HIDE_EFF, `${heroItem(GUARD)},1`),
    'another card of the main role'() {
      const [main] = [1, 2].flatMap((card) => itemsOf(role, heroItem(card)));
      changeItem(world, role, main, { item: main.item + NEXT_CARD });
    },
    'the first spirit'() {
      reward(world, role, `item,${spiritItem(SPIRIT)},1`);
      game.run();
      controls.$_jingLing.f_wear(1, itemsOf(role, spiritItem(SPIRIT))[0].id);
    },
  };
  const unchanged = figures();
  game.run(3000);
  expect(figures()).toEqual(unchanged);
  const results = Object.entries(changes).map(([name, change]) => {
    const before = JSON.stringify(figures());
    change();
    game.run(2000);
    return [name, JSON.stringify(figures()) !== before];
  });
  expect(results).toEqual(Object.keys(changes).map((name) => [name, true]));
});
