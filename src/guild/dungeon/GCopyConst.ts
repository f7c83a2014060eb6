import { events } from '../../framework/events';

export const GCopyConst = { $_GUILD_COPY_LINK_ID: 5500, $_HOME_SHOW_MONSTER_HP: 1, $_HOME_SHOW_PASSREWARD: 2 } as const;

/** Raised on its model. */
export const GuildCopyEvent = events('$_FLUSH_HOME_DOWN_SHOW');
