import { i16, i32, row } from '../../framework/layout';

/** How far a task is; -1 once it has been claimed. */
export class BraveTaskData extends row({ id: i16, $_progress: i32 }) {}
