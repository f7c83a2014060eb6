import { i16, i32, row } from '../../framework/layout';

/** Progress of a task, -1 if its reward has been claimed. */
export class BraveTaskData extends row({ id: i16, $_progress: i32 }) {}
