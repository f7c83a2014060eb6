import { HuishouConst as Kind } from '../../../src/items/recycle/HuishouConst';
import { Label } from '../../../src/items/recycle/tables';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { ItemHuishouCsCMD, ItemHuishouFjCMD } from '../../../src/items/stores/messages';
import { card } from '../../content/cast';
import { opensAt, usualHero } from '../../content/curve';
import { equipment, findGood, gainsOf, usualTier } from '../../content/goods';
import { heroItem, piece } from '../../content/ids';
import { countDeed } from '../../core/deeds';
import { reward, spend } from '../../core/values';
import { isSpirit } from '../../growth/spirits/growth';
import type { Feature, GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { kindOf } from '../stores/kinds';
import { decomposeReward } from '../stores/tables';
import { changeItem, extraOf, findItem, giveItem, isSpare, type Thing } from '../stores/things';
import { spentOn, starOf } from './growth';
import { labels, SALE_DAYS } from './tables';

const { $_GROUP_HERO, $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_REFINE, $_EXATTR_TUPO, f_isEqm, f_isBaowu } = ItemsConst;
const TREASURES = 70;
const textOf = (label: number) => labels.rows.find(({ id }) => id === label)?.$_valueStr ?? '';

/**
 * Decomposing returns the value of the item and everything spent on it. Rebirth returns only what was spent, and has a
 * price.
 */
export const recycling: Feature = (server) => {
  const { answer, onGrowTo } = server;
  // Heroes that the player used earlier, and equipment that is no longer worn
  onGrowTo((role, level) => {
    const before = usualHero(level / 2);
    for (const [id, tupo] of [
      [106, 1],
      [302, 0],
    ]) {
      const extras = { [$_EXATTR_LEV]: before.level, [$_EXATTR_PHASE]: before.phase, [$_EXATTR_TUPO]: tupo };
      giveItem(server, role, heroItem(id), 1, { extras });
    }
    for (const slot of ItemsConst.$_EQM_TYPE_LIST_EQM) {
      const extras = { [$_EXATTR_LEV]: 10 * slot, [$_EXATTR_REFINE]: slot };
      giveItem(server, role, equipment(slot, Math.max(1, usualTier(level) - 1)), 1, { extras });
    }
    if (level < opensAt(TREASURES)) return;
    for (const slot of ItemsConst.$_EQM_TYPE_LIST_BW) {
      for (const quality of [2, 3, 3, 4]) giveItem(server, role, piece(slot, quality));
    }
  });

  answer(ItemHuishouFjCMD, (role, { $_isPreview, $_type, $_ids }) => {
    const things = [...new Set($_ids)].flatMap((id) => findItem(role, id) ?? []);
    if (!things.length || !things.every((thing) => isOfKind(thing, $_type) && isSpare(role, thing))) return;
    const gains = things.flatMap((thing) => {
      const good = findGood(thing.item);
      return good ? [decomposeReward(good), ...spentOn(thing)].filter(Boolean) : [];
    });
    if (!gains.length) return;
    const sums = sumOf(gains);
    if (!$_isPreview) {
      for (const thing of things) changeItem(server, role, thing, { count: 0 });
      give(server, role, sums);
      countDeed(server, role, 'decompose');
    }
    const $_gains = Array.from(sums, ([$_itemBase, $_count]) => ({ $_itemBase, $_count }));
    return { $_isPreview, $_type, $_ids, $_gains };
  });

  answer(ItemHuishouCsCMD, (role, { $_isPreview, $_type, id }) => {
    const thing = findItem(role, id);
    const isBack = $_type === Kind.$_HERO_HUITUI;
    const isOfSpirits = $_type === Kind.$_VIEW_TYPE_JINGLING;
    if (!thing || !(isOfSpirits ? isSpirit(thing) : isOfKind(thing, isBack ? Kind.$_VIEW_TYPE_HERO : $_type))) return;
    if (
      isBack &&
      !textOf(Label.STARS)
        .split(',')
        .includes(`${starOf(thing)}`)
    )
      return;
    const isHero = $_type !== Kind.$_VIEW_TYPE_EQM && !isOfSpirits;
    // The main role and worn equipment cannot be reborn. Returning only the item itself tells the client so.
    if (isHero ? isMain(thing) : thing.pos && !isOfSpirits) {
      return { $_isPreview, $_type, id, $_items: [{ f_base_id: thing.item, $_quantity: 1, f_infoDict: [] }] };
    }
    // A reborn hero keeps the stars.
    const tupo = isBack ? 0 : extraOf(thing, $_EXATTR_TUPO);
    const extras = isOfSpirits
      ? thing.extras.filter(({ $_type }) => $_type === ItemsConst.$_EXATTR_HERO_POS)
      : tupo
        ? [{ $_type: $_EXATTR_TUPO, $_target: 0, $_value: tupo, $_desc: '' }]
        : [];
    const sums = sumOf(spentOn(thing, isBack));
    if (!$_isPreview && sums.size) {
      if (!isBack && !spend(server, role, costOf(server, role, thing, isHero))) return;
      thing.extras = extras;
      changeItem(server, role, thing, {});
      give(server, role, sums);
    }
    const itself = { f_base_id: thing.item, $_quantity: 1, f_infoDict: extras };
    const others = Array.from(sums, ([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, f_infoDict: [] }));
    return { $_isPreview, $_type, id, $_items: [itself, ...others] };
  });
};

function isOfKind({ item }: Thing, kind: number): boolean {
  const { group, type } = kindOf(item);
  if (kind === Kind.$_VIEW_TYPE_HERO) return group === $_GROUP_HERO;
  if (kind === Kind.$_ZHANLING_FJ) return group === ItemsConst.$_GROUP_ZHANLING;
  return kind === Kind.$_VIEW_TYPE_EQM ? f_isEqm(type) : kind === Kind.$_VIEW_TYPE_BAOWU && f_isBaowu(type);
}
function isMain({ item }: Thing): boolean {
  const { group, object } = kindOf(item);
  return group === $_GROUP_HERO && card(object).id < 100;
}
function costOf(server: GameServer, role: Role, thing: Thing, isHero: boolean): string {
  if (!isHero) return textOf(isSpirit(thing) ? Label.JINGLING_COST : Label.EQM_COST);
  const [first, last] = SALE_DAYS;
  const day = server.openDayOf(role);
  const isSale = day >= first && day <= last && starOf(thing) <= Number(textOf(Label.SALE_STAR));
  return textOf(isSale ? Label.SALE_COST : Label.HERO_COST);
}

function sumOf(gains: readonly string[]): Map<number, number> {
  const sums = new Map<number, number>();
  for (const { good, count } of gains.flatMap(gainsOf)) if (good) sums.set(good.id, (sums.get(good.id) ?? 0) + count);
  return sums;
}
function give(server: GameServer, role: Role, sums: ReadonlyMap<number, number>): void {
  reward(server, role, Array.from(sums, ([item, count]) => `item,${item},${count}`).join('|'));
}
