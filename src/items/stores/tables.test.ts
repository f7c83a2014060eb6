/*
 * Checks how the item and recipe tables parse their rows and build lookups from them. The first
 * tests write small tables with `table` and read them back through the real parser, which makes
 * edge cases possible. The others use the tables of the started game or build a single row
 * directly.
 */
import { beforeEach, expect, it } from 'vitest';
import { equipment } from '../../../world/content/goods';
import { heroFragment, heroItem, pieceFragment } from '../../../world/content/ids';
import { type Block, block } from '../../../world/tables/write';
import { GameManager } from '../../core/GameManager';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { type Game, play } from '../../testing/play';
import { ItemsConst } from './ItemsConst';
import { HechengCVO, HechengDicCVO, ItemsCVO, ItemsDicCVO } from './tables';

const { $_GROUP_HERO, $_GROUP_EQUIP, $_GROUP_HERO_CLIP, $_GROUP_COMMON } = ItemsConst;
let game: Game;
beforeEach(async () => {
  game = await play();
});

/** Writes the rows in the format of the table files and lets the table read them. */
function table<T extends { f_parse(b: ByteArrayExtend_T, blocks: number): void }>(parsed: T, { type, rows }: Block): T {
  // The parser expects the number of rows first, then the rows.
  const bytes = new ByteArrayExtend_T();
  bytes.writeShort(rows.length);
  // A row is plain data, so its properties are copied onto an object with the prototype of the row
  // class, which supplies `f_write`.
  for (const row of rows) Object.create(type.prototype, Object.getOwnPropertyDescriptors(row)).f_write(bytes);
  // Writing leaves the position at the end, so without the reset the parser would find no data.
  bytes.position = 0;
  parsed.f_parse(bytes, 1);
  return parsed;
}

it('the item table finds the item that represents a card', () => {
  const rows = block(ItemsCVO, [
    { id: 1, $_group: $_GROUP_HERO, $_objBase: 7, $_mapId: 8 },
    { id: 2, $_group: $_GROUP_HERO, $_objBase: 8 },
    { id: 3, $_group: $_GROUP_HERO },
  ]);
  const parsed = table(new ItemsDicCVO(), rows);
  const itemOf = (card: number) => parsed.f_getItemBase($_GROUP_HERO, 0, card);
  // `$_mapId` replaces `$_objBase`, so items 1 and 2 both represent card 8. The table finds the later one.
  expect([itemOf(7), itemOf(8), itemOf(0)]).toEqual([0, 2, 0]);
  // The opposite direction is unambiguous: items 1 and 2 both lead to card 8.
  expect([1, 2, 3].map((item) => parsed.f_getObjBase($_GROUP_HERO, 0, item))).toEqual([8, 8, 0]);
  expect(parsed.f_getItemBase($_GROUP_COMMON, 5, 8)).toBe(0);
});

it('the table of recipes finds the item that a fragment becomes, even if the recipe also costs money', () => {
  // Recipe 10 costs coins and one kind of item, so item 1 is its fragment. Recipe 20 costs two
  // kinds, so neither counts as a fragment.
  const rows = block(HechengCVO, [
    { $_itemBase: 10, f_loss: 'coin,500|item,1,30' },
    { $_itemBase: 20, f_loss: 'item,2,5|item,3,5' },
  ]);
  const parsed = table(new HechengDicCVO(), rows);
  expect(parsed.f_clipToItemBase(1)).toBe(10);
  // The number needed comes from the item cost, 30, and not from the 500 coins.
  expect(parsed.f_getMaxNumByClip(1)).toBe(30);
  expect(parsed.f_getCVO(20)?.f_loss.length).toBe(2);
  expect([parsed.f_clipToItemBase(2), parsed.f_getMaxNumByClip(2)]).toEqual([0, 0]);
  game.allow(/碎片道具【2】在 hecheng_data 中缺少数据/);
  expect(parsed.f_getByClip(2)).toBeUndefined();
});

it('among the places where players get an item, locked ones come last', () => {
  const items = GameManager.cvo.f_getItem();
  const [arena, guild, idle] = [6, 5, 1].map((id) => items.f_getTujing(id));
  // `f_updateSort` must run before `f_sort` is read, and array elements are evaluated from left to
  // right.
  const sources = [arena, guild, idle].map((source) => [source?.f_updateSort(), source?.f_sort]);
  // A locked source gets 100,000 added to its id, so 6 becomes 100,006, while the open source
  // keeps 1.
  expect(sources).toEqual([
    [false, 100_006],
    [false, 100_005],
    [true, 1],
  ]);
  game.allow(/道具获取途径不存在, id:99/);
  expect(items.f_getTujing(99)).toBeUndefined();
});

it('the places where players get a hero include the shops that sell his fragments', () => {
  const items = GameManager.cvo.f_getItem();
  const sources = (hero: number) =>
    items.f_getCvo(heroItem(hero))?.f_tujingIds.map((id) => items.f_getTujing(id)?.$_name);
  // Hero 101 is the case without a fragment shop, which leaves recruitment as his only source.
  expect([304, 305, 107, 109, 101].map(sources)).toEqual([
    ['竞技商店', '英雄商店', '英雄招募'],
    ['竞技商店', '英雄商店', '英雄招募'],
    ['公会商店', '英雄商店', '英雄招募'],
    ['跨服商店', '英雄商店', '英雄招募'],
    ['英雄招募'],
  ]);
});

it('an item reads its conditions, effects and sources from the texts in its row', () => {
  const item = new ItemsCVO({
    $_condition: 'use_count,5,3|charge_gold,300',
    $_effect: 'title,4|dress_time,86400',
    $_desc_output: '3|5',
    $_quality: 5,
    $_name: '剑',
  });
  // The count is the last number of `use_count,5,3`, not the 5.
  expect(item.f_useCnt).toBe(3);
  expect(item.f_chargeGold).toBe(300);
  expect(item.f_titleId).toBe(4);
  // The row has a dress duration but no dress effect, so the id is 0.
  expect(item.f_petDressId).toBe(0);
  expect(item.f_agingDressTime).toBe(86_400);
  expect(item.f_tujingIds).toEqual([3, 5]);
  expect(item.f_isLimitUse()).toBe(false);
  expect(item.f_colorName).toBe("<font color='#ff6c00'>剑</font>");
  expect([$_GROUP_EQUIP, $_GROUP_HERO_CLIP].map((group) => new ItemsCVO({ $_group: group }).f_isClip)).toEqual([
    false,
    true,
  ]);
});

it('the sample world has a recipe for every fragment', () => {
  const { f_cvos } = GameManager.cvo.f_getItem();
  const table = GameManager.cvo.f_getHecheng();
  const fragments = [...f_cvos.values()].filter((item) => item.f_isClip);
  // Keeps the fragments whose recipe leads to no existing item, so a failure shows the rows
  // concerned.
  expect(fragments.filter((item) => !f_cvos.has(table.f_clipToItemBase(item.id)))).toEqual([]);
  expect(table.f_clipToItemBase(heroFragment(105))).toBe(heroItem(105));
  expect(table.f_clipToItemBase(pieceFragment(equipment(1, 1)))).toBe(equipment(1, 1));
});
