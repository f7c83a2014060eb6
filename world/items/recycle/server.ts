import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { HuishouConst as Kind } from '../../../src/items/recycle/HuishouConst';
import { Label } from '../../../src/items/recycle/tables';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { ItemHuishouCsCMD, ItemHuishouFjCMD } from '../../../src/items/stores/messages';
import { card } from '../../content/cast';
import { averageHero } from '../../content/curve';
import { averageTier, equipment, findGood, totalsOf } from '../../content/goods';
import { heroItem, piece } from '../../content/ids';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { isOpen } from '../../core/gates';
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
const textOf = (label: number) => labels.get(label).$_valueStr;

/**
 * For a decomposed item, the player gets materials and everything that he has spent on its upgrades. For a reborn item,
 * he gets only what he has spent, keeps the item and pays a price.
 */
export const recycling: Feature = (server) => {
  const { answer, onGrowTo } = server;
  // Give test roles heroes and equipment that a player has upgraded earlier and does not need any more.
  onGrowTo((role, level) => {
    const earlierHero = averageHero(level / 2);
    for (const [id, tupo] of [
      [106, 1],
      [302, 0],
    ]) {
      const { level: heroLevel, phase } = earlierHero;
      const extras = { [$_EXATTR_LEV]: heroLevel, [$_EXATTR_PHASE]: phase, [$_EXATTR_TUPO]: tupo };
      giveItem(server, role, heroItem(id), 1, { extras });
    }
    for (const slot of ItemsConst.$_EQM_TYPE_LIST_EQM) {
      const extras = { [$_EXATTR_LEV]: 10 * slot, [$_EXATTR_REFINE]: slot };
      giveItem(server, role, equipment(slot, Math.max(1, averageTier(level) - 1)), 1, { extras });
    }
    if (!isOpen(server, role, OpenCVO.$_EQM_QH_BW)) return;
    for (const slot of ItemsConst.$_EQM_TYPE_LIST_BW) {
      for (const quality of [2, 3, 3, 4]) giveItem(server, role, piece(slot, quality));
    }
  });

  answer(ItemHuishouFjCMD, (role, { $_isPreview, $_type, $_ids }) => {
    const things = [...new Set($_ids)].flatMap((id) => findItem(role, id) ?? []);
    if (!things.length || !things.every((thing) => isOfKind(thing, $_type) && isSpare(role, thing)))
      return Refusal.WRONG;
    const gains = things.flatMap((thing) => {
      const good = findGood(thing.item);
      return good ? [decomposeReward(good), ...spentOn(thing)].filter(Boolean) : [];
    });
    if (!gains.length) return Refusal.WRONG;
    const sums = totalsOf(gains.join('|'));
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
    const takesBackStars = $_type === Kind.$_HERO_HUITUI;
    const isForSpirits = $_type === Kind.$_VIEW_TYPE_JINGLING;
    if (!thing || !(isForSpirits ? isSpirit(thing) : isOfKind(thing, takesBackStars ? Kind.$_VIEW_TYPE_HERO : $_type)))
      return Refusal.WRONG;
    const starsToTakeBack = textOf(Label.STARS).split(',');
    if (takesBackStars && !starsToTakeBack.includes(`${starOf(thing)}`)) return Refusal.NOT_DONE;
    const isHero = $_type !== Kind.$_VIEW_TYPE_EQM && !isForSpirits;
    // The main role and worn equipment cannot be reborn, so the answer lists no gains besides the item itself.
    if (isHero ? isMain(thing) : thing.pos && !isForSpirits) {
      return { $_isPreview, $_type, id, $_items: [{ f_base_id: thing.item, $_quantity: 1, f_infoDict: [] }] };
    }
    const extras = keptExtras(thing, takesBackStars);
    const sums = totalsOf(spentOn(thing, takesBackStars).join('|'));
    if (!$_isPreview && sums.size) {
      if (!spend(server, role, costOf(server, role, thing, isHero, takesBackStars))) return undefined;
      thing.extras = extras;
      changeItem(server, role, thing, {});
      give(server, role, sums);
    }
    const rebornItem = { f_base_id: thing.item, $_quantity: 1, f_infoDict: extras };
    const gains = Array.from(sums, ([f_base_id, $_quantity]) => ({ f_base_id, $_quantity, f_infoDict: [] }));
    return { $_isPreview, $_type, id, $_items: [rebornItem, ...gains] };
  });
};

/** Returns the extra attributes that remain after a rebirth. */
function keptExtras(thing: Thing, takesBackStars: boolean): Thing['extras'] {
  // A spirit keeps its position.
  if (isSpirit(thing)) return thing.extras.filter(({ $_type }) => $_type === ItemsConst.$_EXATTR_HERO_POS);
  const starUps = takesBackStars ? 0 : extraOf(thing, $_EXATTR_TUPO);
  return starUps ? [{ $_type: $_EXATTR_TUPO, $_target: 0, $_value: starUps, $_desc: '' }] : [];
}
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
function costOf(server: GameServer, role: Role, thing: Thing, isHero: boolean, takesBackStars: boolean): string {
  if (!isHero) return textOf(isSpirit(thing) ? Label.JINGLING_COST : Label.EQM_COST);
  const [first, last] = SALE_DAYS;
  const day = server.openDayOf(role);
  const isCheap = takesBackStars || starOf(thing) <= Number(textOf(Label.SALE_STAR));
  const isReduced = day >= first && day <= last && isCheap;
  return textOf(isReduced ? Label.SALE_COST : Label.HERO_COST);
}

function give(server: GameServer, role: Role, sums: ReadonlyMap<number, number>): void {
  reward(server, role, Array.from(sums, ([item, count]) => `item,${item},${count}`).join('|'));
}
