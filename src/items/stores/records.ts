import { fields } from '../../core/net/message';
import { i16, i32, list, text } from '../../framework/layout';

/** One extra attribute of a thing; `ItemsConst` has its kinds, and what the rest says depends on the kind. */
export interface ExattrItemsinfo {
  $_type: number;
  $_target: number;
  $_value: number;
  $_desc?: string;
}
export const ExattrItemsinfo = {
  /** The value of the first entry of a kind. */
  f_findValue<D>(kind: number, entries: readonly ExattrItemsinfo[] | null | undefined, missing: D): number | D {
    return entries?.find((entry) => entry.$_type === kind)?.$_value ?? missing;
  },
};

const exattr = { $_type: i16, $_target: i32, $_value: i32 };
export const exattrs = list(fields({ ...exattr, $_desc: text }));

/** A thing that the player holds, as the item lists name it. */
export const ownedItem = fields({
  /** Of the thing itself. */
  id: i32,
  /** Where it is worn: see `ItemsModelInfo`. */
  pos: i16,
  /** The item. */
  f_base_id: i32,
  $_quantity: i16,
  f_infoDict: exattrs,
  $_time: i32,
});
/** An entry of a reward list, for the messages of every feature that gives something. */
export const rewardItem = fields({ f_base_id: i32, $_quantity: i32, f_infoDict: list(fields(exattr)) });
/** What came out of a used item. */
export const usedItem = fields({ f_base_id: i32, $_quantity: i32, f_infoDict: exattrs });

export type OwnedItem = ReturnType<(typeof ownedItem)['read']>;
export type RewardItem = ReturnType<(typeof rewardItem)['read']>;
export type UsedItem = ReturnType<(typeof usedItem)['read']>;
