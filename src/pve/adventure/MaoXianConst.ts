import { events } from '../../framework/events';

/** The kinds of missions. */
export const MaoXianConst = { $_TYPE_CARD: 4 } as const;

/** The goods of the adventure shop have come; raised on the shop model. */
export const MaoXianEvent = events('$_MXWF_SHOP_LIST', '$_MXWF_QINGBAO_GUIDE');
