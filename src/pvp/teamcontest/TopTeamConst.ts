export const TopTeamConst: Readonly<{ $_SYS_SHIELF: boolean }> = {
  /** Nothing leads to the contest. */
  $_SYS_SHIELF: false,
};
