import { ItemsConst as Kind } from '../../../src/items/stores/ItemsConst';
import { opensAt } from '../../content/curve';
import type { Thing } from '../../items/stores/things';
import { bases, fullOf, LEVELS, runeOf, runeProgress, STRENGTHENINGS, USUAL_ROLL } from './tables';

export const Rule = { RUNES: 33, LEVELS: 34, ROLLS: 35 } as const;
type Extra = Thing['extras'][number];

/** The usual kinds of runes by battle position. The first is for the main role. */
const KINDS = [3, 1, 2, 4, 5];
const ATTRIBUTES = 4;

/** Creates the extra attribute for an accepted roll. It is stored with the item, so that other players can see it. */
export const rolled = (hole: number, $_target: number, $_value: number): Extra => ({
  $_type: Kind.$_EXATTR_FIGHT_ATTRS,
  $_target,
  $_value,
  $_desc: `${hole}`,
});

/**
 * Returns the rune that an average player of this role level wears at a battle position. Undefined before runes are
 * unlocked.
 */
export function typicalRune(level: number, position: number): { item: number; extras: Extra[] } | undefined {
  const kind = KINDS[position - 1];
  const opens = opensAt(Rule.RUNES);
  if (level < opens || !kind) return undefined;
  const progress = runeProgress(level, opens);
  const item = runeOf(kind, progress);
  const base = bases.rows.find(({ id }) => id === item);
  const extra = ($_type: number, $_value: number): Extra => ({ $_type, $_value, $_target: 0, $_desc: '' });
  const holes = level < opensAt(Rule.ROLLS) ? 0 : (base?.$_xilianNum ?? 0);
  return {
    item,
    extras: [
      extra(Kind.$_EXATTR_LEV, Math.floor(progress * STRENGTHENINGS)),
      extra(Kind.$_EXATTR_PHASE, level < opensAt(Rule.LEVELS) ? 0 : Math.floor(progress * LEVELS)),
      ...Array.from({ length: holes }, (_, i) => {
        const attribute = 1 + ((position + i) % ATTRIBUTES);
        const reach = (fullOf(i + 1, attribute) * (base?.$_xilianEff ?? 0)) / 10_000;
        return rolled(i + 1, attribute, Math.floor(reach * USUAL_ROLL));
      }),
    ],
  };
}
