import { events } from '../../framework/events';

export const GCopyConst = {
  ...{ $_GUILD_COPY_LINK_ID: 5500, $_HOME_SHOW_MONSTER_HP: 1, $_HOME_SHOW_PASSREWARD: 2 },
  /** The line-up is confirmed for it, and how it fights then. */
  ...{ $_SURE_TEAM_TIP: 2, $_CHALLENGE_FIGHT: 1 },
} as const;

/** Raised on its model. */
export const GuildCopyEvent = events('$_FLUSH_HOME_DOWN_SHOW');
