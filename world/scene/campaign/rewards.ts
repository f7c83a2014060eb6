import { FULL_RATE } from '../../../src/core/config/rates';
import { dropsIn, type IdleTime } from '../../battle/flow/idleDrops';
import { checkpoint, idle, levelsCost, pageOf } from '../../content/curve';
import { amounts, averageTier, equipment, goods } from '../../content/goods';
import { LAST_CHECKPOINT, Owner, ownSkill, RECRUITING_TICKET } from '../../content/ids';
import { partsOfAwards } from '../../tasks/artifacts/parts';

// Rewards of the main line: awards for passing certain checkpoints, and items from idling. Those for victories are in
// `content/curve.ts`.

/**
 * The last checkpoint on each page of the map has an award. Up to checkpoint FREQUENT_UNTIL, there is also an award
 * every AWARD_INTERVAL checkpoints.
 */
const AWARD_INTERVAL = 5;
const FREQUENT_UNTIL = 30;
const isPageEnd = (id: number) => pageOf(id) !== pageOf(id + 1);

/**
 * Awards that help new players just before difficult bosses. They contain the materials to raise five heroes by
 * `levels` levels. `from` is the level of an average player's heroes at that checkpoint.
 */
const TRAINING_AWARDS: Readonly<Record<number, readonly [from: number, levels: number]>> = {
  14: [40, 6],
  29: [55, 6],
  44: [72, 15],
};

/** Returns the award for passing a checkpoint, or an empty text. Most checkpoints have none. */
export function stageAward(id: number): string {
  if (TRAINING_AWARDS[id]) return levelsCost(...TRAINING_AWARDS[id]);
  const artifactPart = partsOfAwards[id] ? `item,${partsOfAwards[id]},1|` : '';
  // `AimTaskGodView` shows only two items of each award.
  const others = artifactPart ? [RECRUITING_TICKET] : [RECRUITING_TICKET, 'gold'];
  if (isPageEnd(id)) return artifactPart + goods((id <= FREQUENT_UNTIL ? 100 : 200) + 10 * pageOf(id), ...others);
  return id <= FREQUENT_UNTIL && id % AWARD_INTERVAL === 0 ? artifactPart + goods(50, 'gold') : '';
}

// Items from idling

/** Idling brings one stone every `hours` hours. */
const STONE = { item: 40_000_021, hours: 2 };
// Idling also brings a piece of equipment every PIECE_HOURS hours, for the slots 1 to PIECES in turn.
const PIECE_HOURS = 8;
const PIECES = 4;
/**
 * Minutes after which the sequence of all items from idling repeats. The pieces of equipment repeat every 32 hours.
 * `growth/spirits/equipment/server.ts` adds a chest every 3 hours. So everything repeats every 3 × 32 hours.
 */
export const DROP_CYCLE = 3 * 60 * PIECE_HOURS * PIECES;
/** Number of equipment tiers. There is a list of drops for each of them. */
export const TIERS = 8;
/** Returns the id of the drops for a role level. They contain the equipment of an average player of this level. */
export const dropOf = (level: number): number => ownSkill(Owner.SCENES, averageTier(level));
export const drops = Array.from({ length: TIERS }, (_, i) => i + 1).flatMap((tier) => {
  const id = ownSkill(Owner.SCENES, tier);
  return [
    ...['hero_exp', 'reward_coin'].map((money) => ({ id, $_gain: amounts({ [money]: 1 }), $_rate: FULL_RATE })),
    { id, $_gain: `item,${STONE.item},1`, $_rate: FULL_RATE / STONE.hours },
    ...Array.from({ length: PIECES }, (_, i) => i + 1).map((slot) => ({
      id,
      $_gain: `item,${equipment(slot, tier)},1`,
      $_rate: Math.floor(FULL_RATE / PIECE_HOURS / PIECES),
    })),
  ];
});

/**
 * Returns everything that a period of idling brings, as a list of gains. `id` is the last checkpoint that the role has
 * passed. `bonuses` raises the income of each currency by a rate, per 10,000: `{ coin: 500 }` means 5% more coins.
 */
export function idleGains(id: number, time: IdleTime, bonuses: Readonly<Record<string, number>> = {}): string {
  const money = Object.fromEntries(
    Object.entries(idle(id, time.minutes)).flatMap(([kind, count]) =>
      count > 0 ? [[kind, Math.ceil(count + (count * (bonuses[kind] ?? 0)) / FULL_RATE)]] : [],
    ),
  );
  // The role idles at the checkpoint after `id`. The quick fight dialog lists the equipment that drops at that
  // checkpoint, so use the same tier here.
  const tier = averageTier(checkpoint(Math.min(id + 1, LAST_CHECKPOINT)).level);
  const pieceMinutes = 60 * PIECE_HOURS;
  const firstPiece = Math.floor(time.before / pieceMinutes);
  const items = [
    [STONE.item, dropsIn(time, 60 * STONE.hours)],
    ...Array.from({ length: dropsIn(time, pieceMinutes) }, (_, i) => [
      equipment(1 + ((firstPiece + i) % PIECES), tier),
      1,
    ]),
  ];
  const dropped = items.filter(([, count]) => count).map((thing) => `item,${thing.join()}`);
  return [amounts(money), ...dropped].filter(Boolean).join('|');
}
