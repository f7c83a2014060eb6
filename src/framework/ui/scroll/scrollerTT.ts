import { custom, type Part, type PartBuilder, type Values } from '../../../engine';
import { List_TT } from '../widgets/lists/List_TT';
import { Scroller_TT } from './Scroller_TT';

/** Skin part for a scroller with a list; see README.md in this folder. */
export const scrollerTT: PartBuilder<Scroller_TT> = (set, parts) => custom(Scroller_TT, set, parts);

/** Skin part for a short list, usually inside a `scrollerTT`. */
export const listTT = (set: Values<List_TT>): Part<List_TT> => custom(List_TT, set);
