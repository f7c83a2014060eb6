/*
 * Draws item icons on the stage and checks the texts and pictures that come out, then checks rows
 * of rewards, costs and taps in the same way. A new game is started before each test and kept in
 * `game`, which the helpers use to let time pass. `show` puts a pooled icon on the stage and
 * `contentsOf` reads it back, so a test has to show an icon before it reads it. The later tests
 * place whole components on the stage instead and send touches to them.
 */
import { beforeEach, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { GainLossVO } from '../../core/config/GainLossVO';
import { type Container, type Image, type Label, skin, skinned, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { type Game, play } from '../../testing/play';
import { ItemsConst } from '../stores/ItemsConst';
import { ItemsModelInfo } from '../stores/ItemsModelInfo';
import type { BaseDiamond } from './BaseDiamond';
import { ChooseDiamond } from './ChooseDiamond';
import { Diamond } from './Diamond';
import { ItemDiamond } from './ItemDiamond';
import { ItemDiamond2 } from './ItemDiamond2';
import { gainRow, itemIcon } from './itemIcon';

let game: Game;
beforeEach(async () => {
  game = await play({ level: 30 });
});

/**
 * An icon is spread over several layers, so each layer has to be put on the stage.
 */
function show<T extends BaseDiamond>(Type: new () => T): T {
  const icon = Manager_T.$_pool.f_create(Type);
  for (const layer of icon.f_layers) stage.addChild(layer);
  return icon;
}
/** Returns the texts of an icon and the names of its marks. */
function contentsOf(icon: BaseDiamond): { texts: string[]; marks: string[] } {
  // Runs the game before reading, so that drawing that waits for a later frame is included.
  game.run(50);
  const parts = icon.f_layers.flatMap((layer: Container) => layer.$children);
  // The empty array makes `flatMap` drop parts without a text. An empty string would stay in the
  // result.
  const texts = parts.flatMap((part) => (part as Label).text ?? []);
  // The backgrounds of numbers are left out, so that the marks don't depend on whether a count or
  // level is shown.
  const marks = parts.flatMap((part) => (part as Image).source ?? []).filter((s) => !/num_back/.test(`${s}`));
  return { texts, marks: marks.map(String) };
}
/**
 * `fields` is spread last, so a test can override the defaults, including the quantity of 1.
 */
const ownedItem = (item: number, fields: Partial<ItemsModelInfo> = {}) =>
  ItemsModelInfo.from({ id: 1, f_base_id: item, $_quantity: 1, ...fields });
const attribute = ($_type: number, $_value: number) => ({ $_type, $_target: 0, $_value });
const SWORD = 11010501;

it('an icon shows its count in short form, and hides a count below the minimum', () => {
  const icon = show(Diamond);
  icon.cvo = 40000021;
  // The minimum is 2, so 1 is hidden. Numbers are shortened from 100000 on: 123456789 / 100000000
  // is 1.23, shown as 1.2亿. `NaN` shows nothing.
  const counts = [1, 2, 99_999, 100_000, 1_500_000, 123_456_789, Number.NaN].map((count) => {
    icon.f_setCount(count, null, 2);
    return contentsOf(icon).texts;
  });
  expect(counts).toEqual([[], ['2'], ['99999'], ['10万'], ['150万'], ['1.2亿'], []]);
  // With a minimum of 0 even a count of 0 is shown, and it replaces `{0}` in the format.
  icon.f_setCount(0, '{0}/5', 0);
  expect(contentsOf(icon).texts).toEqual(['0/5']);
});

it('an icon that shows another item removes the marks and texts of the previous item', () => {
  const icon = show(Diamond);
  icon.f_isShowTag = true;
  icon.f_setCount(1);
  const worn = ownedItem(SWORD, {
    pos: 1,
    f_infoDict: [attribute(ItemsConst.$_EXATTR_LEV, 7), attribute(ItemsConst.$_EXATTR_REFINE, 2)],
  });
  icon.f_info = worn;
  expect(contentsOf(icon)).toEqual({
    texts: ['1', '+7', '+2'],
    marks: expect.arrayContaining(['comN2_diamond_using_png']),
  });
  // Setting the same object again keeps the old level text, even though its level has changed.
  // Only `f_invalidQh` makes the new level appear.
  worn.f_level = 8;
  icon.f_info = worn;
  expect(contentsOf(icon).texts).toContain('+7');
  icon.f_invalidQh();
  expect(contentsOf(icon).texts).toContain('+8');
  icon.cvo = 40000021;
  expect([contentsOf(icon).marks, icon.f_info]).toEqual([['comN2_diamond_4_png'], null]);
  icon.cvo = 1;
  expect(contentsOf(icon)).toEqual({ texts: [], marks: ['comN2_diamond_png'] });
});

it.each([
  [3, 'the tag for fighters', 'comN2_diamond_duiwu_png'],
  [12, 'the tag for assistants', 'comN2_diamond_zhuzhan_png'],
  [0, 'no tag', undefined],
])('the icon of a hero at position %i has %s', (pos, _, tag) => {
  const icon = show(ItemDiamond);
  // The quantity is 1, but `RewardDiamond` hides amounts of heroes, so the only text is the level,
  // 2.
  icon.f_setData(ownedItem(heroItem(103), { pos, f_infoDict: [attribute(ItemsConst.$_EXATTR_LEV, 2)] }));
  const { texts, marks } = contentsOf(icon);
  expect([texts, marks.find((mark) => /duiwu|zhuzhan/.test(mark))]).toEqual([['2'], tag]);
});

it('the icon in a list of rewards accepts every kind of entry', () => {
  const icon = show(ItemDiamond2);
  // One icon takes all entries in turn, so a count left over from the previous entry would show up
  // in the next result. A count of 1 stays below the minimum of 2.
  const texts = [new GainLossVO('item,40000021,5'), [40000021, 1], [40000021, 2], 40000021, ownedItem(SWORD)].map(
    (entry) => {
      icon.f_setData(entry);
      return contentsOf(icon).texts;
    },
  );
  expect(texts).toEqual([['5'], [], ['2'], [], []]);
});

const Skin = skin(
  { width: 600, height: 300 },
  { $_cost: itemIcon({ x: 50, y: 150 }), $_gains: gainRow({ width: 400 }) },
);
class View extends skinned(EUIView_T, Skin) {}

function showView(): View {
  const view = new View();
  view.touchEnabled = false;
  return stage.addChild(view);
}

it('a row of rewards scrolls only if it is too long', () => {
  const view = showView();
  view.$_gains.items = GainLossVO.f_parse('item,40000021,5|coin,300');
  // The second icon starts at 98 + 14 = 112. Both need 2 * 112 - 14 = 210 pixels, which fit into
  // 400.
  expect(view.$_gains.icons.map(({ x }) => x)).toEqual([0, 112]);
  view.$_gains.items = GainLossVO.f_parse('gold,1|gold,2|gold,3|gold,4|gold,5');
  // Five icons need 5 * 112 - 14 = 546 pixels, more than 400, so they move from the row into the
  // content group of its scroller.
  expect([view.$_gains.icons.length, view.$_gains.icons[0].parent === view.$_gains]).toEqual([5, false]);
  view.f_dispose();
});

it('a tap on a cost that the player cannot pay shows where to get the item', () => {
  const view = showView();
  // The new player has fewer than 5 of this item, so `drawCost` turns on the tip that shows its
  // sources.
  view.$_cost.cost = new GainLossVO('item,40000021,5');
  game.run(50);
  game.tap('$_cost');
  expect([game.text('$_titleTxt'), game.sees('$_btnBack')]).toEqual(['进阶石', true]);
  view.f_dispose();
});

it('a tap selects the icon only if the callback allows it', () => {
  const cell = stage.addChild(new ChooseDiamond());
  const selections: boolean[] = [];
  let canSelectMore = false;
  cell.f_info = ownedItem(SWORD);
  cell.f_setCallBack(
    (icon: ChooseDiamond) => selections.push(icon.f_getIsSelect()),
    null,
    () => canSelectMore,
  );
  game.run(50);
  const tap = () => {
    stage.input.begin(0, 60, 60);
    stage.input.end(0, 60, 60);
  };
  tap();
  canSelectMore = true;
  tap();
  canSelectMore = false;
  tap();
  // The first tap is refused and reports nothing. The second selects the icon. The third deselects
  // it although the callback returns false again, so the callback limits only selecting.
  expect(selections).toEqual([true, false]);
  cell.f_dispose();
});
