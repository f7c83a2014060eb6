import { i16, i32, row } from '../../framework/layout';

/** Progress of a task, or `CLAIMED` if the player has claimed the experience that the task gives. */
export class BraveTaskData extends row({ id: i16, $_progress: i32 }) {}
