import { fields } from '../../../core/net/message';
import { type Codec, i16, list, text } from '../../../framework/layout';

/** A player who has won a grand prize. */
export interface Winner {
  $_nickname: string;
  /** The player's name is shown in the colour of this quality. */
  $_star: number;
  $_itemname: string;
  /** Id of the grand prize in the table. */
  $_onlyid: number;
}
export const winners: Codec<Winner[]> = list(
  fields({ $_nickname: text, $_star: i16, $_itemname: text, $_onlyid: i16 }),
);
