import { expect, test } from 'vitest';
import { heroes } from '../../../world/content/cast';
import { findGood, moneys } from '../../../world/content/goods';
import { heroFragment, piece, pieceFragment, pieceOfFragment, spiritFragment } from '../../../world/content/ids';
import { guildId } from '../../../world/content/simulatedPlayers';
import { order, PayKind, paid } from '../../../world/core/payments';
import { features } from '../../../world/game';
import { CHEST } from '../../../world/growth/spirits/equipment/pieces';
import { enterGuild, guildAt } from '../../../world/guild/core/guilds';
import { stoneItem } from '../../../world/hero/growth/beyond/items';
import { shopGoods } from '../../../world/items/shop/tables';
import { SOUL_BOX } from '../../../world/items/stores/gifts';
import { kindOf } from '../../../world/items/stores/kinds';
import { Source, sources } from '../../../world/items/stores/sources';
import { itemTables } from '../../../world/items/stores/tables';
import type { TableRows } from '../../../world/tables/write';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { play } from '../../testing/play';
import type { ShopView } from '../shop/views/ShopView';
import { ItemsConst } from '../stores/ItemsConst';
import { gotoSource } from './ItemTujing';

const items = (itemTables.item_data?.[0].rows ?? []) as readonly { id: number; $_desc_output: string }[];
const sourcesOf = ({ $_desc_output }: { $_desc_output: string }) =>
  $_desc_output.split('|').filter(Boolean).map(Number);
/** Matches the names of columns that contain costs. */
const costColumn = /loss|cost|material|need|consume|^it\d$|^\$_label1$|oldItem/i;
const moneyByLabel = new Map(moneys.map(({ label, id }) => [label, id]));

/** Returns the ids of all goods that a table value mentions. */
function goodsIn(value: unknown): number[] {
  if (typeof value === 'number') return findGood(value) && value > 1e7 ? [value] : [];
  if (typeof value !== 'string') return [];
  const ids = [...value.matchAll(/\d{8}/g)].map(([id]) => Number(id)).filter((id) => findGood(id));
  return [...ids, ...[...value.matchAll(/[a-z_]\w+/g)].flatMap(([label]) => moneyByLabel.get(label) ?? [])];
}
/**
 * Returns the ids of the goods that these tables mention. Reads all tables if `tables` is undefined. Reads only the
 * columns with costs if `inCosts` is true, otherwise only the other columns.
 */
function goodsOf(tables: readonly string[] | undefined, inCosts: boolean): Set<number> {
  const all = features.flatMap((feature) => Object.entries((feature.tables ?? {}) as TableRows));
  const rows = all.flatMap(([name, blocks]) =>
    name !== 'item_data' && (!tables || tables.includes(name)) ? (blocks ?? []).flatMap((block) => block.rows) : [],
  );
  const fields = rows.flatMap((row) => Object.entries(row));
  return new Set(fields.flatMap(([field, value]) => (costColumn.test(field) === inCosts ? goodsIn(value) : [])));
}

/** For each tested source, the tables that contain its rewards. Another test checks the shops. */
const rewards: Readonly<Record<number, readonly string[]>> = {
  [Source.IDLE]: ['drop_data', 'f_getQuickFight'],
  [Source.RECRUIT]: ['f_getZhaomu'],
  [Source.CHARGE]: ['f_getCharge', 'f_getVip'],
  [Source.BOSS]: ['f_getVivo'],
  [Source.GOALS]: ['f_getAimTaskModel'],
  [Source.ASTROLABE]: ['f_getStarPlate'],
  [Source.CAMP_DUNGEON]: ['f_getCampDunChap'],
  [Source.FRIENDS]: ['f_getFriend'],
  [Source.DONATIONS]: ['f_getGuild'],
  [Source.ARENA_FIGHTS]: ['f_getArena'],
  [Source.LADDER]: ['f_getCrossPvpCountAward', 'f_getCrossPvpRankAward'],
  [Source.GUILD_HOME]: ['f_getGuild'],
  [Source.GUARD]: ['f_getGward', 'f_getDailyActivity'],
  [Source.WARDROBE]: ['f_getDress'],
  [Source.CRAWL]: ['drop_data'],
  [Source.ADVENTURES]: ['f_getMaoXianMission', 'f_getMaoXianHandler', 'f_getCardConfigDicCVO', 'f_getMaoXianConst'],
  [Source.MAIN_LINE]: ['f_getCheckPoint'],
  [Source.COMMISSIONS]: ['f_getYongzheGuildTask'],
  [Source.ADVENTURERS]: ['f_getYongzheExchange'],
  [Source.TOWER]: ['f_getDungeonTower'],
  [Source.DAILY_TASKS]: ['f_getDailyTask'],
  [Source.WAR_COLLEGE]: ['f_getWarCollegeTask'],
  [Source.DREAM_BOSS]: ['f_getSxmjDicCVO'],
  [Source.GUILD_BOSS]: ['f_getGboss'],
  [Source.GUILD_DUNGEON]: ['f_getGuildCopy'],
  [Source.CHAMPIONSHIP]: ['f_getKf1v1Week'],
  [Source.EXP_DUNGEON]: ['f_getDungeonDaily'],
  [Source.HERO_DUNGEON]: ['f_getDungeonDaily'],
  [Source.COIN_DUNGEON]: ['f_getDungeonDaily'],
  [Source.RUNE_DUNGEON]: ['f_getDungeonDaily'],
  [Source.EQUIPMENT_DUNGEON]: ['f_getDungeonDaily'],
  [Source.SEAL_MAP]: ['drop_data'],
  [Source.IDLE_DROP]: ['f_getGjwf'],
  [Source.HOLIDAY_DROP]: ['f_getGjwf'],
  [Source.LUCKY_WHEEL]: ['f_getZhuanPan'],
  [Source.RECHARGE_WHEEL]: ['f_getZhuanPan'],
  [Source.TREASURE]: ['f_getLostTGrade'],
  [Source.PACK_GROUP]: ['f_getXslg'],
  [Source.EVENT_DRAW]: ['f_getjyzh'],
  [Source.PASS]: ['f_getBraveCVO'],
};

/** No shop sells treasures of quality 2. Their tips link to the shop that sells this treasure of quality 3. */
const SOLD_TREASURE = piece(5, 3);
/**
 * Returns the good's own id and the ids of related goods, such as its fragments. Each source in the tip of the good
 * must give at least one of them.
 */
function origins(id: number): readonly number[] {
  const { group, object } = kindOf(id);
  switch (group) {
    case ItemsConst.$_GROUP_HERO:
      return [id, heroFragment(object)];
    case ItemsConst.$_GROUP_EQUIP:
      // Runes also belong to this group. Players make them from essence (40000041).
      return [id, pieceFragment(id), 40_000_041, ...(id >= piece(5, 0) ? [SOLD_TREASURE] : [])];
    case ItemsConst.$_GROUP_EQM_CLIP:
      return [id, pieceOfFragment(id), SOLD_TREASURE];
    case ItemsConst.$_GROUP_JINGLING:
      return [id, spiritFragment(object)];
    case ItemsConst.$_GROUP_JINGLING_EQUIP:
      return [id, CHEST.id];
    case ItemsConst.$_GROUP_ZHANLING:
      return [id, SOUL_BOX];
    case ItemsConst.$_GROUP_SANTA_STONE:
      return [id, stoneItem(Math.floor((id % 1e6) / 100), 3)];
    default:
      return [id];
  }
}

test('every item that the player can spend has at least one source in its tip', () => {
  const withoutSource = new Set(items.filter((item) => !sourcesOf(item).length).map(({ id }) => id));
  const costs = [...goodsOf(undefined, true)];
  expect(costs.length).toBeGreaterThan(150);
  expect(costs.filter((id) => withoutSource.has(id)).map((id) => findGood(id)?.name)).toEqual([]);
});

test('the player can really get an item from each source in its tip', () => {
  // Ids of goods that a source gives although the tables in `rewards` do not mention them.
  const notInTables: Readonly<Record<number, readonly number[]>> = {
    [Source.IDLE]: [CHEST.id],
    [Source.RECRUIT]: heroes.map(({ id }) => 20_000_000 + id),
    [Source.ADVENTURES]: [...heroes.map(({ id }) => heroFragment(id)), 60_000_207, 60_000_208, 60_000_212],
    [Source.CHARGE]: [90_000_001, 90_000_099],
    [Source.DAILY_TASKS]: [90_000_004, 90_000_010, 90_000_024],
    [Source.FRIENDS]: [90_000_304],
    [Source.WARDROBE]: [90_000_019, 14_000_003, 14_000_006],
    [Source.CHAMPIONSHIP]: [90_000_119],
    [Source.TREASURE]: [40_013_001],
  };
  const goodsBySource = new Map(
    Object.entries(rewards).map(([source, tables]) => [Number(source), goodsOf(tables, false)] as const),
  );
  const gives = (source: number, id: number) => goodsBySource.get(source)?.has(id) || notInTables[source]?.includes(id);
  const wrong = items.flatMap((item) =>
    sourcesOf(item)
      .filter((source) => goodsBySource.has(source) && !origins(item.id).some((id) => gives(source, id)))
      .map((source) => `${findGood(item.id)?.name}: ${sources.find(source)?.$_name}`),
  );
  expect(wrong).toEqual([]);
});

const rowOf = (source: number) => GameManager.cvo.f_getItem().f_getTujing(source);
const isShop = (source: number) => rowOf(source)?.f_link?.$_viewId === LinkType.$_SHOP_ITEM_PANEL;

test('the link to a shop opens the tab that sells the item', async () => {
  const game = await play({ level: 100, openDay: 8 });
  const shops = new Map<number, Set<number>>();
  for (const item of items)
    for (const source of sourcesOf(item).filter(isShop)) {
      if (!shops.has(source)) {
        const row = rowOf(source);
        game.close();
        if (row) gotoSource(row, item.id);
        game.run(300);
        const shop = Manager_T.$_view.f_getView(ViewId.SHOP) as ShopView;
        const tab = shop.$_tabIndexDic.get(shop.$_tabPage);
        const sold = shopGoods.rows.filter(({ $_shop_id, $_index }) => $_shop_id === shop.$_shopID && $_index === tab);
        shops.set(source, new Set(sold.map(({ $_base_id }) => $_base_id)));
      }
      const isSold = origins(item.id).some((id) => shops.get(source)?.has(id));
      expect(isSold, `${findGood(item.id)?.name} in ${source}`).toBe(true);
    }
  expect(shops.size).toBeGreaterThan(15);
});

test('the link to every source opens a screen in at least one of four weeks', async () => {
  const notOpened = new Set(items.flatMap(sourcesOf));
  // A Monday at noon, when the guild boss and the guild guard are open.
  const date = new Date(2024, 4, 6, 12, 10);
  // These server days are in four weeks with different events: see `world/content/calendar.ts`.
  for (const openDay of [2, 9, 16, 27]) {
    const game = await play({ level: 100, openDay, date, login: false });
    const guild = guildAt(game.world, guildId(game.role.server, 4), 10);
    if (guild) enterGuild(game.world, guild, game.role.id);
    game.enter();
    // The recharge wheel is only available to players who have paid.
    paid(game.world, order(game.world, game.role, PayKind.PRODUCT, 1)?.id ?? '');
    game.run();
    for (const source of notOpened) {
      const row = rowOf(source);
      if (!row) continue;
      game.close();
      gotoSource(row);
      game.run(500);
      const isScene = row.f_link?.$_viewId === LinkType.$_HOOK_SCENE;
      if (isScene || Manager_T.$_view.f_topViewID) notOpened.delete(source);
    }
  }
  expect([...notOpened].map((source) => rowOf(source)?.$_name)).toEqual([]);
});
