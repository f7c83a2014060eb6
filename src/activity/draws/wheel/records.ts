import { fields } from '../../../core/net/message';
import { type Codec, i16, list, text } from '../../../framework/layout';

/** Somebody who has won something great at a wheel. */
export interface Winner {
  $_nickname: string;
  /** The quality of his name. */
  $_star: number;
  $_itemname: string;
  /** The award. */
  $_onlyid: number;
}
export const winners: Codec<Winner[]> = list(
  fields({ $_nickname: text, $_star: i16, $_itemname: text, $_onlyid: i16 }),
);
