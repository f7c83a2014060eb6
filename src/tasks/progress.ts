/** Most features with tasks receive this as the progress of a task whose reward has been claimed. */
export const CLAIMED = -1;
