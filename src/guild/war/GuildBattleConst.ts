import { events } from '../../framework/events';

/** Its activity icon. */
export const GuildBattleConst = { $_ACT_ID: 21 } as const;

/** A new day raises it on its model. */
export const GuildBattleEvent = events('$_CHALLENGE_INFO');
