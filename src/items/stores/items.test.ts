/*
 * Runs the client's item stores, controls and tips against a simulated game world. A fresh game
 * starts before each test, and listeners record the events that the model raises. Some tests push
 * hand-made messages through `game.server`, which makes object ids and the order of entries exact.
 * Others change the world with `reward`, `giveItem` or `changeItem` and call `game.run`, so that
 * requests and answers pass between client and world. The checks then read the stores, the
 * recorded events, the toasts and stubbed windows. Reading events or toasts also consumes them, so
 * the order of the checks within a test matters.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { equipment } from '../../../world/content/goods';
import { heroFragment, heroItem, piece } from '../../../world/content/ids';
import { reward, setValues } from '../../../world/core/values';
import { HERO_GIFT, SUPPLIES } from '../../../world/items/stores/gifts';
import { changeItem, giveItem, itemsOf } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { TextTip2 } from '../../core/ui/TextTip2';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewLevel_T } from '../../framework/ui/ViewConst';
import { EqmEvent } from '../../hero/equipment/EqmConst';
import { type Game, play } from '../../testing/play';
import { itemTips } from '../tips/itemTips';
import { ItemCountType, ItemsConst, ItemsEvent } from './ItemsConst';
import type { ItemsModel } from './ItemsModel';
import { ItemsModelInfo } from './ItemsModelInfo';
import {
  AddItemReturnCMD,
  DeleteItemReturnCMD,
  ItemsQueryCMD,
  ItemTimeoutCMD,
  ItemUseCountCMD,
  UpdateItemReturnCMD,
} from './messages';
import type { OwnedItem } from './records';
import { ItemsCVO } from './tables';

/**
 * These store types serve both as `$_type` in messages and as the argument of the update events.
 */
const { $_BAG, $_EQUIE, $_HERO } = ItemsConst;
const TICKET = 40_000_001;
const POTION = 40_000_072;
/** Gives some hours of idle income. The player can use only a few a day. */
const HOURS_OF_INCOME = 40_000_081;

let game: Game;
/**
 * Fetched again for each new game, because a model kept from the previous game would not receive
 * the messages of this one.
 */
let items: ItemsModel;
/** Events that the model has raised since the last call of `events`, each with its store. */
let raised: string[];

beforeEach(async () => {
  game = await play();
  items = models.f_getItems();
  raised = [];
  const events = { ...ItemsEvent, ...EqmEvent };
  for (const name of Object.keys(events) as (keyof typeof events)[]) {
    // Some events, such as `$_EQM_WEAR_CHANGE`, are raised without a store. The default value and
    // `trim` reduce their entry to the bare name.
    EventFunManager.f_addFun(items, events[name], (store = '') => raised.push(`${name} ${store}`.trim()), items);
  }
});
/**
 * `splice(0)` returns the recorded events and empties the array in place, so the listeners keep
 * pushing into the same array.
 */
const events = () => raised.splice(0);

/**
 * Builds an entry of a server list. `id` identifies the single object, `f_base_id` the kind of
 * item. `extras` maps an `$_EXATTR_` constant to its value; object keys become strings, so `+kind`
 * turns them back into numbers.
 */
const ownedItem = (
  id: number,
  f_base_id: number,
  $_quantity = 1,
  pos = 0,
  extras: Record<number, number> = {},
): OwnedItem => ({
  id,
  pos,
  f_base_id,
  $_quantity,
  $_time: 0,
  f_infoDict: Object.entries(extras).map(([kind, $_value]) => ({ $_type: +kind, $_target: 0, $_value, $_desc: '' })),
});
/**
 * Names the bag even when the list contains heroes, so the model has to choose the store from the
 * item itself.
 */
const add = (...list: OwnedItem[]) =>
  game.server.push(AddItemReturnCMD, { $_isNotice: true, $_type: $_BAG, $_items: list });
/**
 * The store is a parameter here because worn equipment is reported under `$_EQUIE`. Each entry
 * carries the full new state of an object, not a difference.
 */
const update = ($_type: number, ...list: OwnedItem[]) =>
  game.server.push(UpdateItemReturnCMD, { $_isNotice: true, $_type, $_items: list });
/**
 * Takes object ids, whereas `count` takes an item id.
 */
const remove = ($_type: number, ...$_ids: number[]) => game.server.push(DeleteItemReturnCMD, { $_type, $_ids });
const count = (item: number) => items.f_getCountByBase(item);

describe('item messages of the server', () => {
  it('put heroes and fragments into the hero store, and other items into the bag', () => {
    const [stack] = [ownedItem(901, POTION, 7)];
    game.server.push(ItemsQueryCMD, {
      $_type: $_BAG,
      $_total: 300,
      $_items: [
        ownedItem(902, heroItem(105)),
        stack,
        ownedItem(903, heroFragment(105), 12),
        ownedItem(904, heroItem(105)),
      ],
    });
    // One event for the bag is enough here, although the same answer also filled the hero store.
    expect(events()).toEqual([`$_ITEM_UPDATE_EVENT ${$_BAG}`]);
    expect(items.f_getBagStore().f_total).toBe(300);
    expect(count(POTION)).toBe(7);
    expect(count(heroFragment(105))).toBe(12);
    // Heroes do not stack: the objects 902 and 904 count as two.
    expect(count(heroItem(105))).toBe(2);
    // Hero 902 must be in exactly one store. If it stayed in the bag as well, later updates and
    // deletions would have to keep two copies in step.
    expect([items.f_getBagItem(902), items.f_getHeroItem(902)?.$_storagetype]).toEqual([undefined, $_HERO]);
  });

  it('tell the player about every received item once', () => {
    add(ownedItem(901, POTION, 2));
    expect(game.toasts()).toEqual([expect.stringMatching(/^获得 <.*>治疗药 x 2<.*>$/)]);
    // An update contains the new total, so the toast has to show the increase: 5 - 2 = 3.
    update($_BAG, ownedItem(901, POTION, 5));
    expect(game.toasts()).toEqual([expect.stringContaining('治疗药 x 3')]);
    // An unchanged quantity (5 to 5) and a loss (5 to 1) must both stay silent, yet the loss still
    // has to reach the store.
    update($_BAG, ownedItem(901, POTION, 5));
    update($_BAG, ownedItem(901, POTION, 1));
    expect([game.toasts(), count(POTION)]).toEqual([[], 1]);
  });

  it('can contain invalid entries, which are logged and ignored', () => {
    add(ownedItem(901, POTION, 3), ownedItem(902, TICKET, 4));
    const trace = vi.spyOn(Manager_T.$_log, 'f_trace');
    // Takes the logged calls since the last look and keeps those at warning level or above, so
    // that ordinary trace output does not disturb the comparisons.
    const lines = () =>
      trace.mock.calls.splice(0).flatMap(([level, ...line]) => (level >= LogType_T.$_WARNING ? line.join('') : []));
    game.allow(/错误的/);

    // Two of the three entries are invalid: an unknown item id and a negative quantity. The valid
    // one after them must still be stored, which gives 3 + 4 = 7 potions.
    add(ownedItem(903, 12345), ownedItem(904, POTION, -2), ownedItem(905, POTION, 4));
    expect([count(POTION), items.f_getBagItem(904)]).toEqual([7, undefined]);
    expect(lines()).toEqual(['错误的道具, id=12345', `错误的道具数量, id=${POTION}, 数量:-2`]);
    // A stack with quantity 0 is deleted.
    update($_BAG, ownedItem(901, POTION, 0));
    expect(count(POTION)).toBe(4);
    expect(items.f_getBagItem(901)).toBeUndefined();
    expect(lines()).toHaveLength(1);
    // 7 is not a known store type, so the whole message is dropped and the count stays at 4.
    update(7, ownedItem(906, POTION));
    expect([count(POTION), lines()]).toEqual([4, ['错误的背包类型: 7']]);

    // The first 902 deletes the tickets, so the second one finds nothing. All ids without an
    // object are reported together in one line.
    remove($_BAG, 77, 902, 78, 902);
    expect([count(TICKET), lines()]).toEqual([0, ['没有可删除的道具, id=77,78,902']]);
  });

  it('can delete heroes and other items at the same time', () => {
    add(ownedItem(901, heroItem(105)), ownedItem(902, POTION));
    // Discards the events that `add` raised, so that the check below sees those of the deletion
    // only.
    events();
    remove($_BAG, 901, 902);
    expect([items.f_getHeroItem(901), count(POTION)]).toEqual([undefined, 0]);
    // One message that touches two stores raises one event for each, the bag first.
    expect(events()).toEqual([`$_ITEM_UPDATE_EVENT ${$_BAG}`, `$_HERO_UPDATE_EVENT ${$_HERO}`]);
  });

  it('delete only the items that the player lost while he was disconnected', () => {
    reward(game.world, game.role, `item,${TICKET},3|item,${POTION},2|item,${heroItem(105)},1`);
    // Gives the rewards time to reach the client before the test takes references to its objects.
    game.run(100);
    const ticket = items.f_getBagStore().f_getItemByBase(TICKET);
    const main = items.f_getHeroStore().f_getMainRole();
    // The changes below happen while the connection is down, so no delete message reaches the
    // client. It can learn of the losses only by comparing the new lists with its stores.
    game.world.drop();
    for (const item of [POTION, heroItem(105)]) {
      for (const lostItem of itemsOf(game.role, item)) changeItem(game.world, game.role, lostItem, { count: 0 });
    }
    game.runUntil(() => count(POTION) === 0, 'the server has sent the item lists again');
    // `runUntil` stops as soon as the potions are gone. The extra run lets further messages arrive
    // before the heroes are checked.
    game.run();
    expect([count(TICKET), count(heroItem(105))]).toEqual([3, 0]);
    // `toBe` compares identity: surviving items must remain the same objects, because code that
    // holds a reference would otherwise keep an outdated copy.
    expect(items.f_getBagStore().f_getItemByBase(TICKET)).toBe(ticket);
    expect(items.f_getHeroStore().f_getMainRole()).toBe(main);
  });

  it('delete only lost items even if the item list is too long for one message', () => {
    const item = piece(1, 3);
    const extras = { [ItemsConst.$_EXATTR_LEV]: 5, [ItemsConst.$_EXATTR_REFINE]: 2 };
    // Every piece is an object of its own, and the extras make each entry longer, so 3000 of them
    // exceed one message.
    giveItem(game.world, game.role, item, 3000, { extras });
    game.run(100);
    const main = items.f_getHeroStore().f_getMainRole();
    const [first] = items.f_getBagStore().f_getInfoListByBaseId(item);
    // Counting the calls reveals items that were deleted and then added again, which the final
    // count of 2999 would hide.
    const deleted = vi.spyOn(items.f_getBagStore(), 'f_delItem');
    game.world.drop();
    const [lost] = itemsOf(game.role, item).slice(-1);
    changeItem(game.world, game.role, lost, { count: 0 });
    game.runUntil(() => count(item) === 2999, 'the server has sent the item lists again');
    game.run();
    // If the first part of the list were taken for the whole, the pieces of the later parts would
    // be deleted too and more ids would appear here.
    expect(deleted.mock.calls).toEqual([[lost.id]]);
    expect([items.f_getHeroStore().f_getMainRole(), items.f_getBagItem(first)?.f_level]).toEqual([main, 5]);
    expect(game.world.faults).toEqual([]);
  });
});

describe('heroes', () => {
  const store = () => items.f_getHeroStore();
  const at = (position: number) => store().f_getItemByPos(position)?.id;

  it('can swap their positions in one message', () => {
    add(ownedItem(901, heroItem(105), 1, 1), ownedItem(902, heroItem(106), 1, 2));
    // While the first entry is applied, 901 moves to position 2, which 902 still holds. Applying
    // the second entry must not clear position 2 again, or 901 would vanish from it.
    update($_BAG, ownedItem(901, heroItem(105), 1, 2), ownedItem(902, heroItem(106), 1, 1));
    expect([at(1), at(2)]).toEqual([902, 901]);
    remove($_BAG, 901);
    expect(store().f_getBattleList(true)).toMatchObject([{ id: 902 }, { id: 2 }, { id: 3 }, { id: 4 }, { id: 5 }]);
    // The assist list has a fixed length of 8, and empty places are `undefined`.
    expect(store().f_getAssistList()).toEqual(Array(8).fill(undefined));
  });

  it('are counted only if the player can spend them', () => {
    const [id, other] = [heroItem(105), heroItem(106)];
    // Three copies of one hero: 901 stands at position 4, 902 is idle and ungrown, 903 is idle but
    // has level 20. Only 902 can be spent.
    add(ownedItem(901, id, 1, 4), ownedItem(902, id), ownedItem(903, id, 1, 0, { [ItemsConst.$_EXATTR_LEV]: 20 }));
    expect([count(id), items.f_getSelfCount(id)]).toEqual([1, 1]);
    // This count type adds the grown hero 903, but 901 stays excluded because of its position.
    expect(items.f_getSelfCount(id, ItemCountType.$_INCLUDE_GROWN)).toBe(2);
    // The server can turn a hero into another one: the object id stays the same, but the item id changes.
    update($_BAG, ownedItem(902, other));
    expect(count(id)).toBe(0);
    expect(count(other)).toBe(1);
    // The list by item id ignores whether a hero can be spent, so it still has 903 and 901. The
    // changed hero 902 must have left it.
    expect(store().f_getItemByBaseId(id)).toEqual([903, 901]);
  });
});

describe('worn equipment', () => {
  const worn = (position: number, slot: number, kind?: number) =>
    items.f_getEqmStore().f_getItem(position, slot, kind)?.id;
  const sword = equipment(1, 3);

  it('can be swapped between two heroes in one message', () => {
    update($_EQUIE, ownedItem(901, sword, 1, 1), ownedItem(902, sword, 1, 2));
    // Both swords change hands in one list, so the place that 901 takes is still occupied by 902
    // when its entry is read.
    update($_EQUIE, ownedItem(901, sword, 1, 2), ownedItem(902, sword, 1, 1));
    expect([worn(1, 1), worn(2, 1)]).toEqual([902, 901]);
    events();
    // After the swap 902 is at position 1. Moving it to 3 has to empty its old place, otherwise
    // two heroes would appear to wear the same sword.
    update($_EQUIE, ownedItem(902, sword, 1, 3));
    expect([worn(1, 1), worn(3, 1)]).toEqual([undefined, 902]);
    expect(events()).toEqual(['$_EQM_WEAR_CHANGE', `$_EQUIP_UPDATE_EVENT ${$_EQUIE}`]);
    // Although every update asked for a notice, moving equipment is no gain and shows no toast.
    expect(game.toasts()).toEqual([]);
  });
});

describe('using items', () => {
  const shown = vi.fn();

  beforeEach(() => {
    // The mock is created once for the whole group, so calls from an earlier test would otherwise
    // be counted.
    shown.mockClear();
    class Gains {
      f_show(): void {}
      f_hide = () => true;
      f_setInfos(list: unknown[]): void {
        // Reduces each gain to its item id and quantity, so that the tests can compare plain
        // numbers instead of model objects.
        shown(list.map((gain) => (gain instanceof ItemsModelInfo ? [gain.f_base_id, gain.$_quantity] : gain)));
      }
    }
    Manager_T.$_view.f_registerView(ViewId.GONG_XI_HUO_DE, Gains, ViewLevel_T.$_NONE);
  });
  // Looks up a stack by item id, because a use request needs the object id as well. If the player
  // owns none, nothing is requested. The run lets the answer arrive before the caller checks the
  // result.
  const use = (item: number, count: number) => {
    const info = items.f_getBagStore().f_getItemByBase(item);
    if (info) controls.$_items.f_useItems(info.id, count, item);
    game.run();
  };

  it('opens gifts and shows their rewards', () => {
    reward(game.world, game.role, `item,${SUPPLIES},3|item,${HERO_GIFT},2`);
    game.run(100);
    use(SUPPLIES, 2);
    expect([count(SUPPLIES), shown.mock.calls.length]).toEqual([1, 1]);
    // One gift is left, so a request for five must change nothing rather than open the remaining
    // one.
    use(SUPPLIES, 5);
    expect(count(SUPPLIES)).toBe(1);

    // The list counts from 0 but `f_giftSelect` takes the choice counted from 1, so index 2 here
    // is choice 3 below.
    const { $_gains } = GameManager.cvo.f_getItem().f_getGiftCVOs(HERO_GIFT)[2];
    const hero = $_gains?.$_baseId ?? 0;
    const before = count(hero);
    controls.$_items.f_giftSelect(HERO_GIFT, 2, 3);
    // This second call comes before the first is answered. The hero count must rise by 2, not 3.
    controls.$_items.f_giftSelect(HERO_GIFT, 1, 3);
    game.run();
    expect(count(HERO_GIFT)).toBe(0);
    expect(count(hero) - before).toBe(2);
    expect(shown.mock.lastCall).toEqual([[[hero, 2]]]);
  });

  it('is refused when the daily limit of the item is reached', () => {
    reward(game.world, game.role, `item,${HOURS_OF_INCOME},9`);
    game.run(100);
    use(HOURS_OF_INCOME, 3);
    // Three uses leave two, so the daily limit is 5.
    expect([count(HOURS_OF_INCOME), items.f_leftUseCnt(HOURS_OF_INCOME)]).toEqual([6, 2]);
    // Three uses exceed the two that are left. The request is refused as a whole, so 6 items
    // remain.
    use(HOURS_OF_INCOME, 3);
    expect([count(HOURS_OF_INCOME), game.toasts()]).toEqual([6, ['次数不足']]);
    use(HOURS_OF_INCOME, 2);
    const info = items.f_getBagStore().f_getItemByBase(HOURS_OF_INCOME) as ItemsModelInfo;
    // The two uses above exhausted the limit. Four items still exist, so the refusal comes from
    // the limit and not from an empty stack.
    expect([items.f_checkUse(info, true), game.toasts()]).toEqual([false, ['今日使用次数已用完']]);
    // An item without a daily limit reports infinity, so a comparison with the wanted count needs
    // no special case.
    expect(items.f_leftUseCnt(TICKET)).toBe(Number.POSITIVE_INFINITY);
  });

  it('can raise a currency above its limit if the items give idle income', () => {
    // The limit of the currency "intelligence" is 10,000.
    setValues(game.world, game.role, { f_checkPoint: 20, f_qingbao: 9900 });
    reward(game.world, game.role, `item,${HOURS_OF_INCOME},2`);
    game.run(100);
    const gains = () => game.role.values.f_qingbao - 9900;
    use(HOURS_OF_INCOME, 1);
    const one = gains();
    use(HOURS_OF_INCOME, 1);
    // The currency starts 100 below its limit, so a gain above 100 proves that the limit was
    // passed. The second item must yield just as much although the value is already over it.
    expect([one > 100, gains()]).toEqual([true, 2 * one]);
  });

  it('combines fragments into heroes, each with its own icon in the window of gains', () => {
    const id = heroItem(105);
    reward(game.world, game.role, `item,${heroFragment(105)},45`);
    game.run(100);
    const fragment = items.f_getHeroStore().f_getClipList([])[0];
    // A hero costs 20 fragments: 45 are enough for two, with 5 left over.
    expect(fragment.f_hechengCount).toBe(2);
    expect(fragment.$_isCanHecheng).toBe(true);
    expect(fragment.f_sortPos).toBe(-999);
    // Three heroes would cost 60 fragments, so this call must have no effect and must not block
    // the valid one after it.
    controls.$_items.f_hecheng(id, 3);
    controls.$_items.f_hecheng(id, 2);
    game.run();
    expect(count(id)).toBe(2);
    expect(count(heroFragment(105))).toBe(5);
    // The window opens once, with two entries of quantity 1 instead of one entry of quantity 2.
    expect(shown.mock.calls).toEqual([
      [
        [
          [id, 1],
          [id, 1],
        ],
      ],
    ]);
  });
});

describe('an item', () => {
  const row = (id: number) => GameManager.cvo.f_getItem().f_getCvo(id) as ItemsCVO;

  it('opens the tip that fits its kind', () => {
    const opened: unknown[][] = [];
    const tip = (name: string) =>
      class Tip {
        f_show(...data: unknown[]): void {
          // Data can arrive through `f_show` or through a separate `f_setData`. An empty `f_show`
          // is ignored, so each opening is recorded once.
          if (data.length) this.f_setData(...data);
        }
        f_hide = () => true;
        f_dispose(): void {}
        f_setData(...data: unknown[]): void {
          // Table rows are replaced by their ids to keep the expected list short.
          opened.push([name, ...data.map((x) => (x instanceof ItemsCVO ? x.id : x))]);
        }
      };
    for (const name of ['ItemTip', 'EquipTip'] as const) itemTips.register(name, () => tip(name) as never);
    for (const name of ['EQUIP_BAOWU_TIP', 'HERO_INFO', 'ITEM_GIFT_TIPS'] as const) {
      Manager_T.$_view.f_registerView(ViewId[name], tip(name), ViewLevel_T.$_NONE);
    }
    const [sword, ring] = [equipment(1, 1), piece(6, 4)];
    const { $_items } = controls;
    for (const id of [sword, ring, HERO_GIFT, POTION]) $_items.f_showItemTips(row(id), 3);
    // The ring opened its own window above. With `true` as the last argument it gets the plain
    // item tip instead.
    $_items.f_showItemTips2(row(ring), 1, true);
    expect(opened).toEqual([
      ['EquipTip', sword, undefined],
      ['EQUIP_BAOWU_TIP', ring],
      ['ITEM_GIFT_TIPS', HERO_GIFT],
      ['ItemTip', POTION, 3],
      ['ItemTip', ring, 1],
    ]);
  });

  // A fragment turns red at exactly the 20 pieces that one hero costs. A gift needs at least one
  // copy, and a potion has no dot however many there are.
  it.each([
    [HERO_GIFT, 1, true],
    [HERO_GIFT, 0, false],
    [POTION, 5, false],
    // Items with a daily limit have no red dot.
    [HOURS_OF_INCOME, 5, false],
    [heroFragment(105), 19, false],
    [heroFragment(105), 20, true],
  ])('has a red dot if the player can use or combine it: id %i, count %i, red dot %o', (id, count, isRed) => {
    expect(items.f_isItemUseRed(row(id), count)).toBe(isRed);
  });

  it('tells the player what replaces it when it expires', () => {
    const f_setData = vi.spyOn(TextTip2.prototype, 'f_setData');
    // 12345 is not in the item table, so the text must leave it out instead of failing.
    const $_items = [POTION, 12345, TICKET].map(($_itemBase) => ({ $_itemBase, $_count: 2 }));
    game.server.push(ItemTimeoutCMD, { $_itemBase: HERO_GIFT, $_items });
    // Removes the colour tags, so that the check depends on the wording alone.
    const text = f_setData.mock.lastCall?.[0].replace(/<[^>]*>/g, '');
    expect(text).toBe('A级英雄自选礼包已过期，获得治疗药×2、招募券×2');
  });

  it('has the use count that the server sends', () => {
    const counts = (isPart: number, ...entries: [number, number][]) => {
      game.server.push(ItemUseCountCMD, { $_isPart: isPart, $_counts: new Map(entries) });
      return [POTION, TICKET].map((item) => items.f_getUseCount(item));
    };
    // The three messages build on each other. The partial one adds the ticket and keeps the potion
    // at 3; the last is complete, so the potion falls back to 0.
    expect([counts(0, [POTION, 3]), counts(1, [TICKET, 1]), counts(0, [TICKET, 2])]).toEqual([
      [3, 0],
      [3, 1],
      [0, 2],
    ]);
  });
});
