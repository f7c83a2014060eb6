import { events } from '../../framework/events';

/** As the server numbers them; shares count so, too. */
export const ChatChannelType = { $_WORLD: 1, $_CORPS: 2, $_SERVER: 3, $_FRIENDS: 4, $_SYSTEM: 5 } as const;

export const ChatConst = {
  /** So many lines of a list are kept and shown, the newest. */
  $_MAX_MSG: 50,
  /** With how many people a private talk is kept. */
  PARTNERS: 20,
  /** Whose history the device keeps beside that of the role in the game. */
  OTHER_ROLES: 6,
  /** Seconds from one line to the world to the next. */
  PAUSE: 15,
  /** So long a line can be that is typed here. */
  LONGEST: 50,
  // Either stands in a line by which a guild looks for members; nobody can type them
  $_CHAT_GM_GUILD_ZHAOMU: '^~1~^',
  $_CHAT_GM_GUILD_ZHAOMU2: '^~2~^',
} as const;

/** Raised on the model: a channel has a new line or other counts, a private talk is to open. */
export const ChatEvent = events('$_ADD_CHANNEL_MSG', '$_OPEN_PRIVATE');
