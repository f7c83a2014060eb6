/** Progress value that the server sends for a task whose reward has been claimed. The same for all kinds of tasks. */
export const CLAIMED = -1;
