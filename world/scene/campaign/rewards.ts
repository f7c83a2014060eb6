import { dropsIn, type IdleTime } from '../../battle/flow/idleDrops';
import { checkpoint, idle, levelsCost, pageOf } from '../../content/curve';
import { amounts, equipment, goods, usualTier } from '../../content/goods';
import { LAST_CHECKPOINT, Owner, ownSkill } from '../../content/ids';
import { partsOfAwards } from '../../tasks/artifacts/parts';

// Rewards of the main line in addition to those for victories

const TICKET = 40_000_001;
/**
 * Up to checkpoint FREQUENT_UNTIL there is an award every STEP checkpoints, after that one at the end of each page. The
 * awards never decrease.
 */
const STEP = 5;
const FREQUENT_UNTIL = 30;
const isPageEnd = (id: number) => pageOf(id) !== pageOf(id + 1);

/**
 * Awards with materials for levelling up, just before bosses that are difficult for new players. By checkpoint: the
 * usual level of heroes there, and the number of levels that five heroes can gain.
 */
const TRAINING: Readonly<Record<number, readonly [from: number, levels: number]>> = {
  14: [40, 6],
  29: [55, 6],
  44: [72, 15],
};

/** Returns the award for reaching a checkpoint. Most checkpoints have none. */
export function stageAward(id: number): string {
  if (TRAINING[id]) return levelsCost(...TRAINING[id]);
  const part = partsOfAwards[id] ? `item,${partsOfAwards[id]},1|` : '';
  // The window of the artifacts only has room for two kinds.
  const rest = part ? [TICKET] : [TICKET, 'gold'];
  if (isPageEnd(id)) return part + goods((id <= FREQUENT_UNTIL ? 100 : 200) + 10 * pageOf(id), ...rest);
  return id <= FREQUENT_UNTIL && id % STEP === 0 ? part + goods(50, 'gold') : '';
}

// Items from idling

/** Idling brings one of these items every `hours` hours. */
const STONE = { item: 40_000_021, hours: 2 };
const PIECE_HOURS = 8;
const PIECES = 4;
/** Minutes after which the sequence of all drops, including those of other features, repeats. */
export const DROP_CYCLE = 3 * 60 * PIECE_HOURS * PIECES;
/** The drops depend on the usual equipment tier. */
export const TIERS = 8;
export const dropOf = (level: number): number => ownSkill(Owner.SCENES, usualTier(level));
export const drops = Array.from({ length: TIERS }, (_, i) => i + 1).flatMap((tier) => {
  const id = ownSkill(Owner.SCENES, tier);
  return [
    ...['hero_exp', 'reward_coin'].map((money) => ({ id, $_gain: amounts({ [money]: 1 }), $_rate: 10_000 })),
    { id, $_gain: `item,${STONE.item},1`, $_rate: 10_000 / STONE.hours },
    ...Array.from({ length: PIECES }, (_, i) => i + 1).map((slot) => ({
      id,
      $_gain: `item,${equipment(slot, tier)},1`,
      $_rate: Math.floor(10_000 / PIECE_HOURS / PIECES),
    })),
  ];
});

/**
 * Returns everything that a period of idling behind a checkpoint brings, as a reward text. `more` increases money by its
 * label, per 10,000.
 */
export function idleGains(id: number, time: IdleTime, more: Readonly<Record<string, number>> = {}): string {
  const money = Object.fromEntries(
    Object.entries(idle(id, time.minutes)).flatMap(([kind, count]) =>
      count > 0 ? [[kind, Math.ceil(count + (count * (more[kind] ?? 0)) / 10_000)]] : [],
    ),
  );
  // Tier of the next checkpoint, which the client displays
  const tier = usualTier(checkpoint(Math.min(id + 1, LAST_CHECKPOINT)).level);
  const each = 60 * PIECE_HOURS;
  const first = Math.floor(time.before / each);
  const things = [
    [STONE.item, dropsIn(time, 60 * STONE.hours)],
    ...Array.from({ length: dropsIn(time, each) }, (_, i) => [equipment(1 + ((first + i) % PIECES), tier), 1]),
  ];
  const found = things.filter(([, count]) => count).map((thing) => `item,${thing.join()}`);
  return [amounts(money), ...found].filter(Boolean).join('|');
}
