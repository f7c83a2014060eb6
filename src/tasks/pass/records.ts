import { i16, i32, row } from '../../framework/layout';

/** Progress of a task, `CLAIMED` if its experience has been claimed. */
export class BraveTaskData extends row({ id: i16, $_progress: i32 }) {}
