import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { opensAt } from '../../content/curve';
import type { Thing } from '../../items/stores/things';
import {
  AVERAGE_ROLL,
  bases,
  fullValue,
  LEVELS_PER_GRADE,
  RANKS_PER_GRADE,
  runeForProgress,
  runeProgress,
} from './tables';

type Extra = Thing['extras'][number];

/** The kind of rune that an average player wears at each battle position. The first position is the main role's. */
const KINDS = [3, 1, 2, 4, 5];
const ATTRIBUTE_COUNT = 4;

/**
 * Returns the entry in the `extras` of a rune for one of its random attributes. `slot` is 1-based, `$_target` is the id
 * of the attribute.
 */
export const rolledAttribute = (slot: number, $_target: number, $_value: number): Extra => ({
  $_type: ItemsConst.$_EXATTR_FIGHT_ATTRS,
  $_target,
  $_value,
  $_desc: `${slot}`,
});

/**
 * Returns the rune that an average player of this role level wears at a battle position. Undefined before runes are
 * unlocked.
 */
export function typicalRune(level: number, position: number): { item: number; extras: Extra[] } | undefined {
  const kind = KINDS[position - 1];
  const unlockLevel = opensAt(OpenCVO.$_SHENWEN_QIANGHUA);
  if (level < unlockLevel || !kind) return undefined;
  const progress = runeProgress(level, unlockLevel);
  const item = runeForProgress(kind, progress);
  const base = bases.get(item);
  const extra = ($_type: number, $_value: number): Extra => ({ $_type, $_value, $_target: 0, $_desc: '' });
  const rank = level < opensAt(OpenCVO.$_SHENWEN_JINJIE) ? 0 : Math.floor(progress * RANKS_PER_GRADE);
  const slotCount = level < opensAt(OpenCVO.$_SHENWEN_XILIAN) ? 0 : base.$_xilianNum;
  return {
    item,
    extras: [
      extra(ItemsConst.$_EXATTR_LEV, Math.floor(progress * LEVELS_PER_GRADE)),
      extra(ItemsConst.$_EXATTR_PHASE, rank),
      ...Array.from({ length: slotCount }, (_, i) => {
        const attribute = 1 + ((position + i) % ATTRIBUTE_COUNT);
        const maxValue = (fullValue(i + 1, attribute) * base.$_xilianEff) / FULL_RATE;
        return rolledAttribute(i + 1, attribute, Math.floor(maxValue * AVERAGE_ROLL));
      }),
    ],
  };
}
