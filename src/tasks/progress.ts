/** What the server tells as the progress of a task, in any list, once its reward is claimed. */
export const CLAIMED = -1;
