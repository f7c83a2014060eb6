import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ExattrItemsinfo } from '../../items/stores/records';
import type { WornByOther } from '../../social/playercard/otherTeam';
import type { ShenwenBaseCVO, ShenwenXilianCVO } from './tables';

/** A slot of a rune with its rolled attribute. */
export class XilianInfo extends row({
  /** Number of the slot, 1-based. 0 for a locked slot. */
  $_index: i8,
  /** Id in `ShenwenXilianDicCVO`, 0 for an empty slot. */
  $_type: i8,
  $_value: i32,
  // The last roll, as long as the player has not accepted it. Both are 0 if there is none.
  $_tempType: i8,
  $_tempValue: i32,
}) {
  /** Number of the slot on the screen, 1-based. Locked slots have one, too. */
  $_showIndex = 0;
  /** Kind of the rune that the slot belongs to. */
  pos = 0;

  get row(): ShenwenXilianCVO | undefined {
    return GameManager.cvo.f_getShenwenXilian().f_getInfo(this.$_index, this.$_type);
  }
  /** Row of the last roll, as long as the player has not accepted it. */
  get newRow(): ShenwenXilianCVO | undefined {
    return this.$_tempValue > 0
      ? GameManager.cvo.f_getShenwenXilian().f_getInfo(this.$_index, this.$_tempType)
      : undefined;
  }
}

/** A rune of the player, or of another player. */
export class ShenwenInfo extends row({
  /** Battle position of the hero who wears it, 0 for none. */
  $_wearPos: i8,
  /** The item, which depends on the kind and the grade. */
  $_itemId: i32,
  /** Experience within the current strengthening level. */
  $_strengExp: i16,
  $_strengLv: i16,
  /** Rank. When the rune has reached the highest rank of its grade, the player can raise it to the next grade. */
  $_jieLv: i16,
  $_xilianInfo: list(rows(XilianInfo)),
}) {
  /** Kind of the rune, 1-based. 0 for the placeholder that stands for no rune. */
  pos = 0;
  /** True if the rune belongs to another player. */
  $_isOtherRole = false;

  get base(): ShenwenBaseCVO | undefined {
    return GameManager.cvo.f_getShenwenBase().f_getInfo(this.$_itemId);
  }

  /** Sets the kind of a received rune and sorts its slots. Returns undefined if the item is not a rune. */
  static f_place(rune: ShenwenInfo): ShenwenInfo | undefined {
    const { base } = rune;
    if (!base) return undefined;
    rune.pos = base.$_index;
    rune.$_xilianInfo.sort((a, b) => a.$_index - b.$_index);
    return rune;
  }
}

/** Creates the rune that another player's hero wears. */
export function wornRune({ item, pos, extras }: WornByOther): ShenwenInfo {
  const extra = (kind: number) => ExattrItemsinfo.f_findValue(kind, extras, 0);
  const info = new ShenwenInfo({
    $_wearPos: pos,
    $_itemId: item,
    $_strengLv: extra(ItemsConst.$_EXATTR_LEV),
    $_jieLv: extra(ItemsConst.$_EXATTR_PHASE),
    $_xilianInfo: extras
      .filter(({ $_type }) => $_type === ItemsConst.$_EXATTR_FIGHT_ATTRS)
      .map(({ $_target, $_value, $_desc }) => new XilianInfo({ $_index: Number($_desc), $_type: $_target, $_value })),
  });
  return Object.assign(info, { pos: info.base?.$_index ?? 0, $_isOtherRole: true });
}
