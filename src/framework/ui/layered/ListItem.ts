import type { RadioSelector_T, Selectable } from '../RadioSelector_T';
import type { View_T } from './View_T';

/** A component in a group of which one can be selected. */
export interface GroupItem extends View_T, Selectable {
  f_setSelector(selector: RadioSelector_T): void;
  f_getSelected(): boolean;
  f_clearData?(): void;
}

/** Shows a record of a list. One that cannot be selected leaves the operations for that empty. */
export interface ListItem extends GroupItem {
  /** The place of the record in the data; set by the list. */
  $_index: number;
  // biome-ignore lint/suspicious/noExplicitAny: each kind of item takes its own records
  f_setData(data: any): void;
  f_clearData(): void;
}
