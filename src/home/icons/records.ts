import { i8, i16, i32, row } from '../../framework/layout';

export const status = { $_iconId: i16, $_status: i8, $_leftTime: i32 };

/** State of an activity as the server sends it. */
export class ActivityStatus extends row(status) {}
