import type { RadioSelector_T, Selectable } from '../RadioSelector_T';
import type { View_T } from './View_T';

/** Component in a group with one selected item. */
export interface GroupItem extends View_T, Selectable {
  f_setSelector(selector: RadioSelector_T): void;
  f_getSelected(): boolean;
  f_clearData?(): void;
}

/**
 * Component that shows one record of a list. Items that cannot be selected implement the selection methods as empty
 * functions.
 */
export interface ListItem extends GroupItem {
  /** Index of the record. Set by the list. */
  $_index: number;
  // biome-ignore lint/suspicious/noExplicitAny: each class of items has its own type of records
  f_setData(data: any): void;
  f_clearData(): void;
}
