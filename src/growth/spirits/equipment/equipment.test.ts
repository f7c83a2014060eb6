import { expect, test } from 'vitest';
import { spiritEquipment, spiritItem } from '../../../../world/content/ids';
import { reward } from '../../../../world/core/values';
import { itemsOf } from '../../../../world/items/stores/things';
import type { RaceButton } from '../../../activity/goalrace/raceButton';
import { combatantsOf } from '../../../battle/flow/combatants';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import type { Figure } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { EquipWearCMD } from '../../../hero/equipment/messages';
import { type Game, isOpen, play } from '../../../testing/play';
import { JingLingBookItem } from '../book/JingLingBookView';
import { JingLingConst } from '../JingLingConst';
import { JingLingBookCVO } from '../tables';
import { wearPiece } from './views/wearing';

const model = () => models.f_getSpiritEquip();
const spirit = () => models.f_getJingLing().f_getInfoByHeroPos(1);
// A family consists of four kinds of pieces in several qualities. The pieces of one quality are a suit.
/** Returns the item id of a piece. */
const item = (family: number, kind: number, quality: number) => spiritEquipment(100 * family + 10 * kind + quality);
/** Returns the id of a suit. */
const suit = (family: number, quality: number) => 10 * family + quality;

/** Starts the game with these items and a spirit that the main role wears. */
async function playWithPieces(...items: number[]): Promise<Game> {
  const game = await play({ level: 70, spirits: { isWelcome: true } });
  for (const id of [spiritItem(1), ...items]) reward(game.world, game.role, `item,${id},1`);
  game.run();
  const [slot] = models.f_getJingLing().f_getArrData;
  controls.$_jingLing.f_wear(1, slot);
  game.run();
  return game;
}
/** Puts these pieces into the slots of the spirit, starting with slot 1. */
function wear(game: Game, ...items: number[]): void {
  for (const [i, id] of items.entries()) wearPiece(spirit(), i + 1, itemsOf(game.role, id)[0].id, true);
  game.run();
}

test('a piece of higher quality can complete a suit', async () => {
  const pieces = [item(1, 1, 4), item(1, 2, 4), item(1, 3, 4), item(1, 4, 5)];
  const game = await playWithPieces(...pieces);
  expect([model().f_posRed(spirit(), 1), model().f_allRed]).toEqual([true, true]);
  const power = game.role.values.f_fight;
  wear(game, ...pieces.slice(0, 3));
  expect([model().f_activeSuit(spirit()), model().f_getSuitItemCount(spirit(), suit(1, 4))]).toEqual([[], 3]);
  wear(game, ...pieces);
  // The last piece has a higher quality than the others. It completes their suit. Its own suit remains incomplete.
  expect(model().f_activeSuit(spirit())).toEqual([suit(1, 4)]);
  expect(game.role.values.f_fight).toBeGreaterThan(power);
  const hero = models.f_getItems().f_getHeroStore().f_getItemByPos(1);
  const buffs = model().f_getSelfBuffList(hero?.id ?? 0);
  expect(buffs).toHaveLength(1);
  expect(hero && combatantsOf([hero])[0].$_buffs).toEqual(buffs);
  expect(model().f_getEnemyBuffList(hero?.id ?? 0)).toEqual([]);
  expect(spirit()?.f_getEquipArr()).toHaveLength(4);
});

test('a piece can be put on, upgraded and taken off', async () => {
  const game = await playWithPieces(item(1, 2, 5), item(2, 2, 3), item(3, 2, 4), item(1, 1, 3));
  game.open(ViewId.JING_LING, JingLingConst.$_TAB_EQUIP);
  game.run();
  // If there is a race in spirits, the player can tap its button on this tab, too.
  game.part<RaceButton>('$_race').visible = true;
  game.tap('$_race');
  game.tap('$_slot2');
  game.tap('$_btnBack1');
  // `$_itemPos` is 1000 + 10 × slot of the piece + position of the hero who wears the spirit.
  expect(game.server.received(EquipWearCMD)).toMatchObject([{ $_itemPos: 1021, $_wearType: 1 }]);
  const worn = model().worn(spirit(), 2);
  expect(worn?.f_base_id).toBe(item(1, 2, 5));

  game.tap('$_slot2');
  game.tap('$_upgrade');
  expect(isOpen(ViewId.SPIRIT_EQUIP_UPGRADE)).toBe(true);
  const before = worn?.f_fight ?? 0;
  game.tap('$_quick');
  // The fourth piece cannot be selected as material, because it is of another kind.
  expect(model().$_upgradeSelectList).toHaveLength(2);
  game.tap('$_upgrade');
  expect([model().$_upgradeSelectList, itemsOf(game.role, item(2, 2, 3))]).toEqual([[], []]);
  expect(model().worn(spirit(), 2)?.f_fight).toBeGreaterThan(before);
  game.tap('$_closeBtn');

  game.tap('$_slot2');
  game.tap('$_takeOff');
  expect([model().worn(spirit(), 2), game.server.received(EquipWearCMD).at(-1)]).toMatchObject([
    undefined,
    { $_itemPos: 1021, $_wearType: 0 },
  ]);
});

test('the tip of a piece leads to the worn pieces of its suit, and to a general tip of the others', async () => {
  const pieces = [item(1, 1, 4), item(1, 2, 4)];
  const game = await playWithPieces(...pieces);
  wear(game, ...pieces);
  game.open(ViewId.SPIRIT_EQUIP_TIP, model().worn(spirit(), 1), true, spirit());
  game.run();
  game.tap('$_suitPiece2');
  expect([isOpen(ViewId.SPIRIT_EQUIP_TIP), game.sees('$_upgrade')]).toEqual([true, false]);
  game.tap('$_suitPiece3');
  expect([isOpen(ViewId.SPIRIT_EQUIP_TIP), Manager_T.$_tip.f_currentTip?.constructor.name]).toEqual([false, 'ItemTip']);
});

test('a spirit that no hero wears cannot wear equipment', async () => {
  const game = await playWithPieces(spiritItem(2), item(1, 1, 5), item(2, 1, 3));
  wear(game, item(1, 1, 5));
  game.open(ViewId.JING_LING, JingLingConst.$_TAB_EQUIP, 0, 2, true);
  game.run();
  expect([models.f_getJingLing().f_selectInfo?.id, game.sees('$_red1')]).toEqual([2, false]);
  game.toasts();
  game.tap('$_slot1');
  expect([game.toasts(), isOpen(ViewId.SPIRIT_EQUIP_WEAR_EQM)]).toEqual([['请先让英雄佩戴这只精灵'], false]);
  expect(model().worn(spirit(), 1)?.f_base_id).toBe(item(1, 1, 5));
});

test('a tap activates a pair of spirits in the book if the player has owned both', async () => {
  const game = await playWithPieces(spiritItem(2));
  const power = game.role.values.f_fight;
  game.open(ViewId.JING_LING_BOOK, 1);
  game.run();
  game.tap('$_cover');
  expect(models.f_getJingLing().f_getBookState(1)).toBe(JingLingConst.$_JINGLING_BOOK_ACTIVED);
  expect(game.role.values.f_fight).toBeGreaterThan(power);
});

test('a tap on a missing spirit in the book opens its screen, and a tap on the cover shows a message', async () => {
  const game = await playWithPieces();
  game.open(ViewId.JING_LING_BOOK, 1);
  game.run();
  game.tap('$_cover');
  expect([game.toasts().length, isOpen(ViewId.JING_LING)]).toEqual([1, false]);
  game.tap('$_right');
  expect([isOpen(ViewId.JING_LING), models.f_getJingLing().f_selectInfo?.id]).toEqual([true, 2]);
});

test('`JingLingBookItem` shows a single spirit in the middle', async () => {
  const game = await playWithPieces(spiritItem(2));
  game.open(ViewId.JING_LING_BOOK, 1);
  game.run();
  const [pair] = GameManager.cvo.f_getJingLing().$_bookData.f_values;
  const list = rowsIn(game.part<Scroller_TT>('$_scroller'), JingLingBookItem);
  list.show([Object.assign(new JingLingBookCVO(), pair, { $_rightId: 0 })]);
  game.run();
  expect([game.part<Figure>('$_figure1').x, game.part<Figure>('$_figure2').look]).toEqual([163, '']);
  list.show([pair]);
  game.run();
  expect([game.part<Figure>('$_figure1').x, game.part<Figure>('$_figure2').x]).toEqual([88, 238]);
  game.tap('$_activate');
  expect(models.f_getJingLing().f_getBookState(pair.id)).toBe(JingLingConst.$_JINGLING_BOOK_ACTIVED);
});
