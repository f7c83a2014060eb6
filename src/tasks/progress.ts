/** The server sends this as the progress of a task whose reward has been claimed. All kinds of tasks use it. */
export const CLAIMED = -1;
