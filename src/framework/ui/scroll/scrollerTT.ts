import { custom, type Part, type PartBuilder, type Values } from '../../../engine';
import { List_TT } from '../widgets/lists/List_TT';
import { Scroller_TT } from './Scroller_TT';

/** The skin part that shows a list; README.md beside this file tells how it is filled. */
export const scrollerTT: PartBuilder<Scroller_TT> = (set, parts) => custom(Scroller_TT, set, parts);

export const listTT = (set: Values<List_TT>): Part<List_TT> => custom(List_TT, set);
