/**
 * Decides which buttons and bars the home screen shows: those of the idle battle, of a fight or of a scripted battle.
 */
export const State = { $_AUTO_HOOK: 1, $_BOSS: 2, $_GUIDE: 3 } as const;
