import { fields } from '../../core/net/message';
import { i16, i32, list, text } from '../../framework/layout';

/**
 * One extra attribute: a property that differs between items with the same item id, such as the level. `$_type` is one
 * of the `$_EXATTR_` constants of `ItemsConst` and determines the meaning of the other fields.
 */
export interface ExattrItemsinfo {
  $_type: number;
  $_target: number;
  $_value: number;
  $_desc?: string;
}
export const ExattrItemsinfo = {
  /** Returns the value of the first entry of a kind, or `fallback` if there is none. */
  f_findValue<D>(kind: number, entries: readonly ExattrItemsinfo[] | null | undefined, fallback: D): number | D {
    return entries?.find((entry) => entry.$_type === kind)?.$_value ?? fallback;
  },
};

const exattr = { $_type: i16, $_target: i32, $_value: i32 };
export const exattrs = list(fields({ ...exattr, $_desc: text }));

/** An item that the player owns, as the server's item lists contain it. `ItemsModelInfo` explains the fields. */
export const ownedItem = fields({
  id: i32,
  pos: i16,
  f_base_id: i32,
  $_quantity: i16,
  f_infoDict: exattrs,
  $_time: i32,
});
/** An entry of a reward list in a message. */
export const rewardItem = fields({ f_base_id: i32, $_quantity: i32, f_infoDict: list(fields(exattr)) });
/** A reward that the player got by using an item. */
export const usedItem = fields({ f_base_id: i32, $_quantity: i32, f_infoDict: exattrs });

export type OwnedItem = ReturnType<(typeof ownedItem)['read']>;
export type RewardItem = ReturnType<(typeof rewardItem)['read']>;
