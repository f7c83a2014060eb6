import { checkpoint, idle, pageOf } from '../../content/curve';
import { amounts, equipment, goods, usualTier } from '../../content/goods';
import { LAST_CHECKPOINT, Owner, ownSkill } from '../../content/ids';
import { partsOfAwards } from '../../tasks/artifacts/parts';

// What the main line gives beside its victories

const TICKET = 40_000_001;
/** The first pages have an award every so many checkpoints, all others one at their end, and no page less than the last. */
const STEP = 5;
const EARLY = 30;
const isPageEnd = (id: number) => pageOf(id) !== pageOf(id + 1);

/** For whoever has come so far; most checkpoints have none. */
export function stageAward(id: number): string {
  const part = partsOfAwards[id] ? `item,${partsOfAwards[id]},1|` : '';
  // The page of the artifacts has room for two kinds.
  const rest = part ? [TICKET] : [TICKET, 'gold'];
  if (isPageEnd(id)) return part + goods((id <= EARLY ? 100 : 200) + 10 * pageOf(id), ...rest);
  return id <= EARLY && id % STEP === 0 ? part + goods(50, 'gold') : '';
}

// What idling may bring beside money

/** One every so many hours. */
const STONE = { item: 40_000_021, hours: 2 };
const PIECE_HOURS = 8;
/** The drops follow the usual equipment. */
export const TIERS = 8;
export const dropOf = (level: number): number => ownSkill(Owner.SCENES, usualTier(level));
export const drops = Array.from({ length: TIERS }, (_, i) => i + 1).flatMap((tier) => {
  const id = ownSkill(Owner.SCENES, tier);
  return [
    ...['hero_exp', 'reward_coin'].map((money) => ({ id, $_gain: amounts({ [money]: 1 }), $_rate: 10_000 })),
    { id, $_gain: `item,${STONE.item},1`, $_rate: 10_000 / STONE.hours },
    ...[1, 2, 3, 4].map((slot) => ({
      id,
      $_gain: `item,${equipment(slot, tier)},1`,
      $_rate: Math.floor(10_000 / PIECE_HOURS / 4),
    })),
  ];
});

/**
 * All that so many minutes of idling behind a checkpoint bring; `more` adds to some, of ten thousand.
 * A chance from 0 to 1 decides whether a part of the time that a piece takes has found one.
 */
export function idleGains(
  id: number,
  minutes: number,
  more: Readonly<Record<string, number>> = {},
  chance = 0,
): string {
  const money = Object.fromEntries(
    Object.entries(idle(id, minutes)).flatMap(([kind, count]) =>
      count > 0 ? [[kind, Math.ceil(count + (count * (more[kind] ?? 0)) / 10_000)]] : [],
    ),
  );
  const hours = minutes / 60;
  const pieces = Math.floor(hours / PIECE_HOURS + chance);
  // What the next checkpoint names
  const tier = usualTier(checkpoint(Math.min(id + 1, LAST_CHECKPOINT)).level);
  const first = Math.floor(16 * chance);
  const things = [
    [STONE.item, Math.floor(hours / STONE.hours)],
    ...Array.from({ length: pieces }, (_, i) => [equipment(1 + ((first + i) % 4), tier), 1]),
  ];
  const found = things.filter(([, count]) => count).map((thing) => `item,${thing.join()}`);
  return [amounts(money), ...found].filter(Boolean).join('|');
}
