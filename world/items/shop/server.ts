import {
  ShopBuyCMD,
  ShopDeleteCMD,
  ShopNoticeRedCMD,
  ShopQueryCMD,
  ShopRefreshCMD,
} from '../../../src/items/shop/messages';
import { ShopConst } from '../../../src/items/shop/ShopConst';
import { ShopVipInfo, tabKey } from '../../../src/items/shop/tables';
import { pick } from '../../content/pseudoRandom';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { refuse } from '../../core/notices';
import { onValuesChanged, reward, rewardAndShow, spend } from '../../core/values';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { GOODS_AFTER_REFRESH, isOutdated, shopGoods, shopTabs, shopTypes } from './tables';

interface RefreshState {
  /** Ids of the goods that the tab shows. */
  goods: number[];
  /** Number of used free refreshes. */
  free: number;
  /** Server time in seconds at which the player gets back a used free refresh, 0 if he has used none. */
  freeAt: number;
  /** Number of used paid refreshes. */
  paid: number;
}

declare module '../../server/World' {
  interface Role {
    shop: {
      /** By goods id, how often the player has bought the goods since their tab was last renewed. */
      bought: Record<number, number>;
      /** State of the tabs that the player can refresh, by `tabKey`. */
      tabs: Record<number, RefreshState>;
      /** `tabKey` of the tabs with new goods for which the client does not show a red dot yet. */
      fresh: number[];
      /** The day on which the goods were last renewed. */
      day: number;
    };
  }
}

/**
 * By item id, functions that return true if the player has no use for another copy of the item. The shops then treat it
 * as sold out.
 */
export const isUselessFor = new Map<number, (role: Role) => boolean>();
/** Returns the number of purchases by goods id. For goods that are useless for the player, this is their limit. */
function boughtBy(role: Role): Map<number, number> {
  const bought = new Map(Object.entries(role.shop.bought).map(([id, count]) => [Number(id), count]));
  for (const { id, $_base_id, $_limit } of shopGoods.rows) {
    if ($_limit && isUselessFor.get($_base_id)?.(role)) bought.set(id, $_limit);
  }
  return bought;
}

/** Seconds after which the player gets back a used free refresh. */
const FREE_REFRESH_SECONDS = 4 * 60 * 60;
const { $_REFRESH_BY_PLAYER, $_REFRESH_TIME_DAY, $_REFRESH_TIME_WEEK, $_REFRESH_TIME_MONTH } = ShopConst;

type Tab = (typeof shopTabs.rows)[number];
const keyOf = (tab: Tab) => tabKey(tab.$_shop_id, tab.$_index);
const canRefresh = (tab: Tab) => tab.$_refresh_type === $_REFRESH_BY_PLAYER && tab.$_free_count > 0;
const monthOf = (day: number) => new Date(day * 86_400_000).toISOString().slice(0, 7);
/** Returns all goods of a tab, also those that the player does not see now. */
const goodsOf = (tab: Tab) =>
  shopGoods.rows.filter((row) => row.$_shop_id === tab.$_shop_id && row.$_index === tab.$_index);
const shopOfTab = (tab: Tab) => shopTypes.find(tab.$_shop_id);
const allGoodsOf = (tab: Tab) => goodsOf(tab).map((row) => row.id);
/** Returns the level from which players can buy at least one of the goods of a tab. */
const firstLevelOf = (tab: Tab) => Math.min(...goodsOf(tab).map(({ $_cond }) => levelFor($_cond)));

export const shops: Feature = (server) => {
  const { answer, push, rolePart, eachDay, onEnter } = server;
  rolePart('shop', () => ({ bought: {}, tabs: {}, fresh: [], day: server.dayOf() }));

  const sendRedDots = (role: Role) => {
    for (const key of role.shop.fresh.splice(0)) {
      // Split the number that `tabKey` has made.
      push(ShopNoticeRedCMD, { $_shop_id: Math.floor(key / 10_000), $_index: key % 10_000 }, role);
    }
  };
  onEnter(sendRedDots);
  eachDay((role) => {
    const before = role.shop.day;
    const today = server.dayOf();
    role.shop.day = today;
    const renewed = shopTabs.rows.filter((tab) => {
      if (tab.$_refresh_type === $_REFRESH_TIME_WEEK) return server.weekOf(before) !== server.weekOf(today);
      if (tab.$_refresh_type === $_REFRESH_TIME_MONTH) return monthOf(before) !== monthOf(today);
      return tab.$_refresh_type === $_REFRESH_TIME_DAY || canRefresh(tab);
    });
    const goods = renewed.flatMap(allGoodsOf);
    for (const id of goods) delete role.shop.bought[id];
    for (const tab of renewed) delete role.shop.tabs[keyOf(tab)];
    role.shop.fresh = renewed.filter((tab) => canRefresh(tab) && firstLevelOf(tab) <= role.values.f_level).map(keyOf);
    push(ShopDeleteCMD, { $_goods: goods }, role);
    // Also send the event shops, because they may have opened or closed.
    for (const tab of shopTabs.rows) {
      if (tab.$_time || renewed.includes(tab)) push(ShopRefreshCMD, refreshMessage(server, role, tab), role);
    }
    if ([...server.sessions].some((session) => session.role === role)) sendRedDots(role);
  });

  // When the player reaches a new level, replace the goods that are outdated at this level.
  onValuesChanged(server, (role, { f_level }) => {
    if (!f_level) return;
    for (const tab of shopTabs.rows.filter(canRefresh)) {
      const state = role.shop.tabs[keyOf(tab)];
      const shown = goodsOf(tab).filter(({ id }) => state?.goods.includes(id));
      const kept = shown.filter((row) => !isOutdated(row, f_level)).map(({ id }) => id);
      if (kept.length === shown.length) continue;
      state.goods = chooseGoods(server, role, tab, kept);
      push(ShopRefreshCMD, refreshMessage(server, role, tab), role);
    }
  });

  answer(ShopQueryCMD, (role, { $_type }, session) => {
    session.push(ShopQueryCMD, { $_bought: boughtBy(role) });
    if ($_type !== ShopQueryCMD.$_WITH_GOODS) return;
    for (const tab of shopTabs.rows) session.push(ShopRefreshCMD, refreshMessage(server, role, tab));
  });

  answer(ShopRefreshCMD, (role, { $_shop_id, $_index }) => {
    const tab = shopTabs.rows.find((row) => row.$_shop_id === $_shop_id && row.$_index === $_index);
    if (!tab || !canRefresh(tab)) return Refusal.WRONG;
    if (role.values.f_level < levelFor(shopOfTab(tab)?.$_cond)) return Refusal.LEVEL;
    const state = stateOf(server, role, tab);
    if (state.free < tab.$_free_count) {
      if (!state.free) state.freeAt = server.seconds + FREE_REFRESH_SECONDS;
      state.free++;
    } else {
      const { $_vipCount } = new ShopVipInfo(tab.$_refresh_count);
      if (state.paid >= ($_vipCount.get(`${role.values.f_vipLevel}`) ?? 0)) return Refusal.ATTEMPTS;
      if (!spend(server, role, `${tab.$_label},${tab.$_price}`)) return undefined;
      state.paid++;
    }
    for (const id of state.goods) delete role.shop.bought[id];
    push(ShopDeleteCMD, { $_goods: state.goods }, role);
    state.goods = chooseGoods(server, role, tab);
    return refreshMessage(server, role, tab);
  });

  answer(ShopBuyCMD, (role, { id, $_count }) => {
    const notBought = { id, $_count, $_bought: 0 };
    const refuseFor = (refusal: number) => {
      refuse(server, role, refusal);
      return notBought;
    };
    const row = shopGoods.find(id);
    const tab = shopTabs.rows.find((one) => one.$_shop_id === row?.$_shop_id && one.$_index === row.$_index);
    if (!row || !tab || $_count < 1 || !refreshMessage(server, role, tab).$_goods.includes(id))
      return refuseFor(Refusal.WRONG);
    const bought = boughtBy(role).get(id) ?? 0;
    if (row.$_limit && bought + $_count > row.$_limit) return refuseFor(Refusal.ATTEMPTS);
    if (role.values.f_level < Math.max(levelFor(row.$_cond), levelFor(shopOfTab(tab)?.$_cond)))
      return refuseFor(Refusal.LEVEL);
    const costs = [price(row.$_label1, row.$_price1), price(row.$_label2, row.$_price2)].filter(Boolean).join('|');
    if (!spend(server, role, costs, $_count)) return notBought;
    if (row.$_limit) role.shop.bought[id] = bought + $_count;
    const give = clientShowsPurchase(row) ? reward : rewardAndShow;
    give(server, role, `item,${row.$_base_id},${row.$_item_count}`, $_count);
    countDeed(server, role, 'buy');
    return { id, $_count, $_bought: 1 };
  });

  server.onCollect('claim', ({ repeat }) => {
    // The goods on the second tab of the arena shop are rewards. Buying them claims them.
    for (const { id, $_shop_id, $_index } of shopGoods.rows)
      if ($_shop_id === ShopConst.$_SHOP_ARENA && $_index === 2) repeat(ShopBuyCMD, { id, $_count: 1 });
  });
};

/**
 * Returns true if the client shows by itself what the player has bought. In event shops, it does so only for goods that
 * cost diamonds.
 */
const clientShowsPurchase = ({ $_shop_id, $_label1 }: (typeof shopGoods.rows)[number]) =>
  $_shop_id < 1000 || $_label1 === 'gold';

/** Returns the level that the role needs. Rows of shops and goods contain no other conditions. */
const levelFor = (conditions = '') => Number(/\blev,(\d+)/.exec(conditions)?.[1] ?? 0);
/** Returns whether a tab is open. Event shops are open on certain server days. */
function isOpen(server: GameServer, role: Role, { $_time }: Tab): boolean {
  const [, first, last] = /open,\{(\d+),(\d+)/.exec($_time) ?? [];
  const day = server.openDayOf(role);
  return !last || (day >= Number(first) && day <= Number(last));
}

const price = (label: string, count: number) =>
  label && (Number.isNaN(Number(label)) ? `${label},${count}` : `item,${label},${count}`);

/**
 * Returns the state of a tab that the player can refresh. First gives back the free refreshes for which enough time has
 * passed.
 */
function stateOf(server: GameServer, role: Role, tab: Tab) {
  role.shop.tabs[keyOf(tab)] ??= { goods: chooseGoods(server, role, tab), free: 0, freeAt: 0, paid: 0 };
  const state = role.shop.tabs[keyOf(tab)];
  while (state.free && state.freeAt <= server.seconds) {
    state.free--;
    state.freeAt = state.free ? state.freeAt + FREE_REFRESH_SECONDS : 0;
  }
  return state;
}
/**
 * Chooses goods for a tab at random from those that are unlocked and not outdated at the role's level. `kept` are the
 * ids of goods that the tab must contain. Returns all ids.
 */
function chooseGoods(server: GameServer, role: Role, tab: Tab, kept: readonly number[] = []): number[] {
  // If the shop or all goods are still locked, choose goods for the level that unlocks the first ones.
  const level = Math.max(role.values.f_level, levelFor(shopOfTab(tab)?.$_cond), firstLevelOf(tab));
  const others = goodsOf(tab)
    .filter((row) => levelFor(row.$_cond) <= level && !isOutdated(row, level) && !kept.includes(row.id))
    .map((row) => row.id);
  // Show only about 70 % of the unlocked goods, so that the next refresh can bring others.
  const count = Math.min(GOODS_AFTER_REFRESH, Math.ceil(0.7 * (kept.length + others.length)));
  const shown = role.shop.tabs[keyOf(tab)]?.goods ?? [];
  while (others.length > Math.max(0, count - kept.length)) {
    // First leave out what the tab shows now, so that each refresh brings other goods.
    const old = others.filter((id) => shown.includes(id));
    others.splice(others.indexOf(pick(old.length ? old : others, server.random())), 1);
  }
  return [...kept, ...others];
}

function refreshMessage(server: GameServer, role: Role, tab: Tab) {
  const state = canRefresh(tab) ? stateOf(server, role, tab) : undefined;
  return {
    $_shop_id: tab.$_shop_id,
    $_index: tab.$_index,
    $_freeCount: state?.free ?? 0,
    $_shopUtime: state?.freeAt ?? 0,
    $_refreshCount: state?.paid ?? 0,
    $_goods: state?.goods ?? (isOpen(server, role, tab) ? allGoodsOf(tab) : []),
  };
}
