import { MaoXianConst as Adventure } from '../../../src/pve/adventure/MaoXianConst';
import { good, registerGoods } from '../../content/goods';
import { adventureItem } from '../../content/ids';

const { $_ITEM_KEY, $_ITEM_HP, $_ITEM_MAGIC, $_ITEM_EXP, $_SHOP_ID_HP } = Adventure;

export const COPPER_KEY = adventureItem(201);
export const SILVER_KEY = adventureItem(202);
export const GOLD_KEY = adventureItem(203);
export const PICKAXE = adventureItem(204);
export const TORCH = adventureItem(205);
export const ROPE = adventureItem(206);
/** The two props, which help on the memory board, where the player looks for pairs of cards. */
export const HOURGLASS = adventureItem(209);
export const EYE = adventureItem(210);

registerGoods([
  good($_ITEM_KEY, '传送门钥匙', 0, 5, 'key', 'gold', '开启冒险地图上的传送门'),
  good(COPPER_KEY, '铜钥匙', 2, 3, 'skeleton-key', 'brown', '打开冒险中的铜宝箱'),
  good(SILVER_KEY, '银钥匙', 5, 4, 'skeleton-key', 'silver', '打开冒险中的银宝箱'),
  good(GOLD_KEY, '金钥匙', 10, 5, 'skeleton-key', 'gold', '打开冒险中的金宝箱'),
  good(PICKAXE, '矿镐', 3, 3, 'war-pick', 'silver', '敲碎挡路的巨石'),
  good(TORCH, '火把', 3, 3, 'torch', 'orange', '烧掉缠绕的荆棘'),
  good(ROPE, '绳索', 3, 3, 'rope-coil', 'brown', '跨过脚下的裂谷'),
  good($_ITEM_HP, '冒险药水', 5, 4, 'health-potion', 'red', '冒险中为一名英雄恢复一半生命'),
  good($_ITEM_MAGIC, '驱魔卷轴', 15, 5, 'scroll-unfurled', 'purple', '冒险中赶走一处的怪物'),
  good(HOURGLASS, '时光沙漏', 5, 4, 'hourglass', 'gold', '翻牌冒险中延长时间'),
  good(EYE, '洞察之眼', 5, 4, 'all-seeing-eye', 'blue', '翻牌冒险中看穿牌面'),
  good($_ITEM_EXP, '冒险经验', 0, 5, 'compass', 'teal', '积满后冒险等级提升'),
]);

interface AdventureGoods {
  id: number;
  item: number;
  /** Price in diamonds. */
  price: number;
  /** Maximum number of purchases per day, 0 for no limit. */
  limit: number;
  /** The price in tenths of the full price. 10 means no discount. */
  discount: number;
}
/**
 * Goods for all missions other than the memory board. The first one is the potion, which the player buys in the window
 * for healing heroes. Merchants sell the others.
 */
export const merchantGoods: readonly AdventureGoods[] = [
  { id: $_SHOP_ID_HP, item: $_ITEM_HP, price: 5, limit: 0, discount: 10 },
  { id: $_SHOP_ID_HP + 1, item: $_ITEM_MAGIC, price: 12, limit: 2, discount: 8 },
  { id: $_SHOP_ID_HP + 2, item: SILVER_KEY, price: 4, limit: 2, discount: 8 },
  { id: $_SHOP_ID_HP + 3, item: GOLD_KEY, price: 5, limit: 1, discount: 5 },
  { id: $_SHOP_ID_HP + 4, item: PICKAXE, price: 3, limit: 2, discount: 10 },
];
/** The props for the memory board. */
export const propGoods: readonly AdventureGoods[] = [
  { id: $_SHOP_ID_HP + 11, item: HOURGLASS, price: 5, limit: 5, discount: 10 },
  { id: $_SHOP_ID_HP + 12, item: EYE, price: 5, limit: 5, discount: 10 },
];

/** Ids of materials that players spend on growth. Each mission brings one of them as a reward. */
export const REWARD_MATERIALS = [40_000_021, 40_000_031, 40_000_041, 40_000_051];
