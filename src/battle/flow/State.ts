/**
 * Kind of the battle on the screen: idle battle, fight or scripted battle. The home screen shows different buttons for
 * each.
 */
export const State = { $_AUTO_HOOK: 1, $_BOSS: 2, $_GUIDE: 3 } as const;
