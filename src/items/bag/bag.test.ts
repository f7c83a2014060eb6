import { beforeEach, describe, expect, it } from 'vitest';
import { allGoods } from '../../../world/content/goods';
import { heroFragment, heroItem } from '../../../world/content/ids';
import { LUCKY_PACKET, RICH_PACKET } from '../../../world/items/bag/redPackets';
import { HERO_GIFT, SUPPLIES } from '../../../world/items/stores/gifts';
import { changeItem, giveItem, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Image, type Label, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { type Game, isOpen, play } from '../../testing/play';
import type { GongXiHuoDe } from '../gains/views/GongXiHuoDe';
import { ItemCombineCMD, ItemGiftSelectCMD, UseItemCMD } from '../stores/messages';
import type { BagItemTip } from '../tips/BagItemTip';
import { showItemInfoTips } from '../tips/showItemInfoTips';
import { BagConst } from './BagConst';
import type { BagPanel } from './views/BagPanel';

const { $_TAB_ITEMS, $_TAB_HERO, $_TAB_HERO_CLIP, $_TAB_EQUIE } = BagConst;
const TICKET = 40_000_001;
/** Items that are no heroes, equipment or fragments. */
const plainItems = allGoods().filter(({ id }) => id >= TICKET && id < 50_000_000);

let game: Game;
/** Starts the game with an empty bag. Only the main role and the heroes of the line-up remain. */
beforeEach(async () => {
  game = await play({ level: 40 });
  for (const thing of itemsOf(game.role)) {
    if (!thing.pos) changeItem(game.world, game.role, thing, { count: 0 });
  }
  game.run();
});
function give(item: number, count = 1): void {
  giveItem(game.world, game.role, item, count);
  game.run();
}
const open = (tab?: number) => game.open<BagPanel>(ViewId.BAG, ...(tab ? [tab] : []));
const grid = () => open().$__currentView?.$_scroller.f_container;
const tip = () => Manager_T.$_tip.f_currentTip as BagItemTip;
/** Opens the tip of an item in the bag. */
function openTip(item: number): void {
  const items = models.f_getItems();
  const info = [...items.f_getBagStore().f_itemList, ...items.f_getHeroStore().f_itemList].find(
    (thing) => thing.f_base_id === item,
  );
  if (!info?.cvo) throw new Error(`The bag does not contain item ${item}`);
  showItemInfoTips(info.cvo, info, info.$_quantity, null, true);
  game.run(100);
}

describe('bag', () => {
  it('shows the items of the selected tab in a grid of at least 30 cells', () => {
    const { $__currentView } = open($_TAB_ITEMS);
    const cellCount = () => $__currentView?.$_scroller.f_container?.f_getDataProvider().length;
    const itemCount = () => $__currentView?.$_scroller.f_container?.f_getDataProvider().filter(Boolean).length;
    expect([cellCount(), itemCount()]).toEqual([30, 0]);
    for (const good of plainItems.slice(0, 31)) giveItem(game.world, game.role, good.id);
    game.run();
    const held = models.f_getItems().f_getBagStore().f_count;
    expect([cellCount(), itemCount()]).toEqual([Math.max(30, Math.ceil(held / 5) * 5), held]);

    const heroTab = open($_TAB_HERO);
    expect([heroTab.$__currentView, itemCount()]).toEqual([$__currentView, itemsOf(game.role).length - held]);
    open($_TAB_EQUIE);
    expect(itemCount()).toBe(0);
  });

  it('opens with the tab for hero fragments if some can be combined', () => {
    expect(open().f_getBackData()).toEqual([$_TAB_ITEMS]);
    game.close(ViewId.BAG);
    give(heroFragment(103), 60);
    expect([open().f_getBackData(), grid()?.f_getDataProvider()[0]]).toEqual([
      [$_TAB_HERO_CLIP],
      expect.objectContaining({ $_quantity: 60 }),
    ]);
  });

  it('asks whether the player wants to decompose heroes, until he turns off the question', () => {
    // The question appears if the player has at least 10 heroes with 2 stars, or 2 heroes with 3 stars.
    const limits = [
      [2, 10],
      [3, 2],
    ];
    Object.assign(GameManager.cvo.f_getCardLabel().f_getCVO(5) ?? {}, { f_getNumArr2: () => limits });
    for (let n = 0; n < 3; n++) give(heroItem(102));
    open();
    expect(game.sees('$_btnYesBgImg')).toBe(true);
    game.tap('$_btnCheckImg');
    game.tap('$_btnNoBgImg');
    game.close(ViewId.BAG);
    open();
    expect(game.sees('$_btnYesBgImg')).toBe(false);
  });
});

describe('item tip', () => {
  it('uses the selected number of items', () => {
    give(SUPPLIES, 5);
    openTip(SUPPLIES);
    expect([game.text('$_cntTxt'), game.sees('$_btnSingleLabel1')]).toEqual(['5', true]);
    game.tap('$_btnSubBack');
    game.tap('$_btnSubBack');
    expect(game.text('$_cntTxt')).toBe('3');
    game.tap('$_btnAddBack');
    game.tap('$_btnSingleBack');
    game.run(1500);
    expect(game.server.received(UseItemCMD)).toEqual([expect.objectContaining({ $_count: 4, $_base_id: SUPPLIES })]);
    expect([isOpen(ViewId.GONG_XI_HUO_DE), tip()]).toEqual([true, null]);
  });

  it('combines fragments if there are enough', () => {
    give(heroFragment(103), 19);
    openTip(heroFragment(103));
    expect(game.sees('$_btnSingleBack')).toBe(false);
    Manager_T.$_tip.f_hide();
    give(heroFragment(103), 21);
    openTip(heroFragment(103));
    expect([game.text('$_cntTxt'), game.sees('$_btnSingleLabel2')]).toEqual(['2', true]);
    game.tap('$_btnSingleBack');
    expect(game.server.received(ItemCombineCMD)).toEqual([{ $_itemBase: heroItem(103), $_count: 2 }]);
  });

  it('uses one item if several cannot be used at once', () => {
    const row = GameManager.cvo.f_getItem().f_getCvo(SUPPLIES);
    Object.defineProperty(row, '$_multiUseable', { value: false, configurable: true });
    give(SUPPLIES, 5);
    openTip(SUPPLIES);
    game.tap('$_btnSingleBack');
    expect(game.server.received(UseItemCMD)).toEqual([expect.objectContaining({ $_count: 1, $_base_id: SUPPLIES })]);
  });

  it('lists the rewards of a gift that is not in the bag', () => {
    game.close();
    game.open(ViewId.PRE_GAIN_TIP, [[HERO_GIFT, 1]] as never, '');
    game.tap('$_icon');
    expect(isOpen(ViewId.ITEM_GIFT_TIPS)).toBe(true);
    stage.input.begin(0, 5, 5);
    stage.input.end(0, 5, 5);
    expect(isOpen(ViewId.ITEM_GIFT_TIPS)).toBe(false);
  });

  it('opens a gift only after a reward has been selected', () => {
    const row = GameManager.cvo.f_getItem().f_getCvo(HERO_GIFT);
    Object.defineProperty(row, '$_multiUseable', { value: true, configurable: true });
    give(HERO_GIFT, 2);
    openTip(HERO_GIFT);
    game.tap('$_btnSingleBack');
    expect(game.text('$_descTxt')).toBe('以下奖励任选其一');
    game.tap('$_btnOkBack');
    expect([game.toasts(), isOpen(ViewId.ITEM_GIFT_SELECT)]).toEqual([['请先选择一项奖励'], true]);
    // A tap on the icon only opens its tip.
    game.tap('$_icon', 2);
    game.close(ViewId.HERO_INFO);
    game.run(1000);
    expect(game.sees('$_select', 2)).toBe(false);
    const { x, y } = game.part<Image>('$_clickImg', 1).localToGlobal(60, 125);
    stage.input.begin(0, x, y);
    stage.input.end(0, x, y);
    game.tap('$_btnOkBack');
    expect(game.server.received(ItemGiftSelectCMD)).toEqual([{ $_itemBase: HERO_GIFT, num: 2, $_index: 2 }]);
    game.run(1000);
    expect([isOpen(ViewId.ITEM_GIFT_SELECT), isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([false, true]);
  });

  it('opens a red packet only if its conditions are met', () => {
    // The player can open three of these packets a day and has already opened one.
    models.f_getItems().f_setUseCount(LUCKY_PACKET, 1);
    give(LUCKY_PACKET, 10);
    give(RICH_PACKET);
    openTip(LUCKY_PACKET);
    expect([game.text('$_cntTxt'), game.part<Label>('$_nameTxt').text]).toEqual(['2', expect.stringContaining('2/3')]);
    Manager_T.$_tip.f_hide();
    // This packet requires a recharge, so a dialog offers to open the recharge screen.
    openTip(RICH_PACKET);
    game.tap('$_btnSingleBack');
    expect(game.sees('$_btnYesBgImg')).toBe(true);
    expect(!!tip()).toBe(true);
    expect(game.server.received(UseItemCMD)).toEqual([]);
  });

  it('lists the places where the player can get an item, with the closed ones at the end', () => {
    give(TICKET);
    openTip(TICKET);
    const items = GameManager.cvo.f_getItem();
    const { f_cvo } = tip();
    const [first, ...others] = f_cvo?.f_tujingIds ?? [];
    expect(others.length).toBeGreaterThan(0);
    Object.defineProperty(items.f_getTujing(first), 'f_link', { value: undefined });
    tip().$_tujing?.f_setData(tip());
    expect(tip().$_tujing?.$_scroller.f_container?.f_getDataProvider()).toEqual([
      ...others.map((id) => items.f_getTujing(id)),
      items.f_getTujing(first),
    ]);
  });
});

describe('window of gained items', () => {
  const view = () => Manager_T.$_view.f_getView<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE);
  const gain = (...counts: number[]) => counts.map((count) => [TICKET, count] as const);

  it('shows the items one after the other, with those that arrive meanwhile', () => {
    const list = gain(1, 2, 3);
    game.open<GongXiHuoDe>(ViewId.GONG_XI_HUO_DE).f_setInfos(list);
    game.run(150);
    view()?.f_setInfos(gain(4, 5, 6));
    game.run(150);
    expect(view()?.$_infos?.length).toBe(6);
    expect(view()?.$_revealed).toEqual(expect.any(Number));
    expect(list).toHaveLength(3);
    expect(view()?.$_revealed).toBeLessThan(6);
    game.run(1000);
    expect(view()?.$_revealed).toBe(6);
    // Items from a battle (scene type 15) replace the list.
    view()?.f_setInfos(gain(7), 15, 1);
    expect([view()?.$_infos?.length, view()?.$_revealed]).toEqual([1, 0]);
    game.close(ViewId.GONG_XI_HUO_DE);
  });

  it('new red packets are opened automatically, up to the daily limit', () => {
    models.f_getItems().f_setUseCount(LUCKY_PACKET, 1);
    give(LUCKY_PACKET, 5);
    expect([isOpen(ViewId.GAIN_ITEMS_TIP), game.text('$_btnUseTxt')]).toEqual([true, '打开（15）']);
    game.run(15_500);
    expect(game.server.received(UseItemCMD)).toEqual([
      expect.objectContaining({ $_base_id: LUCKY_PACKET, $_count: 2 }),
    ]);
    expect(isOpen(ViewId.GAIN_ITEMS_TIP)).toBe(false);
  });

  it('the red packet window does not open more packets than the player still has', () => {
    give(LUCKY_PACKET);
    give(LUCKY_PACKET, 2);
    for (const thing of itemsOf(game.role)) {
      if (thing.item === LUCKY_PACKET) changeItem(game.world, game.role, thing, { count: 1 });
    }
    game.run(15_500);
    expect(game.server.received(UseItemCMD)).toEqual([expect.objectContaining({ $_count: 1 })]);
  });

  it('the preview of rewards shows them below a text', () => {
    const gains = Array.from({ length: 7 }, () => [TICKET, 1]);
    const { $_scroller } = game.open<never>(ViewId.PRE_GAIN_TIP, gains, '完成目标后获得') as { $_scroller: Label };
    expect([$_scroller.width, game.text('$__txtDesc')]).toEqual([665, '完成目标后获得']);
    game.tap('$__btnBack');
    expect(isOpen(ViewId.PRE_GAIN_TIP)).toBe(false);
  });
});
