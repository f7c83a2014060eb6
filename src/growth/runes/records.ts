import { GameManager } from '../../core/GameManager';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ExattrItemsinfo } from '../../items/stores/records';
import type { WornByOther } from '../../pvp/arena/otherTeam';
import type { ShenwenBaseCVO, ShenwenXilianCVO } from './tables';

/** A slot of a rune with its rolled attribute. */
export class XilianInfo extends row({
  /** 1-based. */
  $_index: i8,
  /** Id in the table of re-rolls, 0 for an empty slot. */
  $_type: i8,
  $_value: i32,
  // A roll that has not been accepted yet, 0 for none
  $_tempType: i8,
  $_tempValue: i32,
}) {
  // Position in a list
  $_showIndex = 0;
  /** Kind of the rune that it belongs to. */
  pos = 0;

  get row(): ShenwenXilianCVO | undefined {
    return GameManager.cvo.f_getShenwenXilian().f_getInfo(this.$_index, this.$_type);
  }
  /** Row of the roll that has not been accepted yet. */
  get newRow(): ShenwenXilianCVO | undefined {
    return this.$_tempValue > 0
      ? GameManager.cvo.f_getShenwenXilian().f_getInfo(this.$_index, this.$_tempType)
      : undefined;
  }
}

/** A rune. A player has at most one of each kind. */
export class ShenwenInfo extends row({
  /** The battle position that wears it, 0 for none. */
  $_wearPos: i8,
  $_itemId: i32,
  /** Experience within the current level. */
  $_strengExp: i16,
  $_strengLv: i16,
  $_jieLv: i16,
  $_xilianInfo: list(rows(XilianInfo)),
}) {
  /** Kind of the rune, 1-based. */
  pos = 0;
  $_isOtherRole = false;

  get base(): ShenwenBaseCVO | undefined {
    return GameManager.cvo.f_getShenwenBase().f_getInfo(this.$_itemId);
  }

  /** Sets the kind of a received rune and sorts its slots. Returns undefined if the item is not a rune. */
  static f_place(told: ShenwenInfo): ShenwenInfo | undefined {
    const { base } = told;
    if (!base) return undefined;
    told.pos = base.$_index;
    told.$_xilianInfo.sort((a, b) => a.$_index - b.$_index);
    return told;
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
