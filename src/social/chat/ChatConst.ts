import { events } from '../../framework/events';

/** Numbers of the channels in messages: world, guild, all servers, private messages, and system. */
export const ChatChannelType = { $_WORLD: 1, $_CORPS: 2, $_SERVER: 3, $_FRIENDS: 4, $_SYSTEM: 5 } as const;

export const ChatConst = {
  /** Maximum number of messages per list. Older ones are removed. */
  $_MAX_MSG: 50,
  /** Maximum number of partners whose private conversations are kept. */
  MAX_PARTNERS: 20,
  /** The device keeps the chat history of the current role and of this many other roles. */
  MAX_OTHER_ROLES: 6,
  /** Minimum number of seconds between two messages in the world channel. */
  COOLDOWN: 15,
  /** Maximum length of a message that the player types. */
  MAX_LENGTH: 50,
  // A message that contains one of these marks is a guild's recruiting message. Players cannot type the marks.
  $_CHAT_GM_GUILD_ZHAOMU: '^~1~^',
  $_CHAT_GM_GUILD_ZHAOMU2: '^~2~^',
} as const;

/** Events of `ChatModel`. */
export const ChatEvent = events<{
  $_ADD_CHANNEL_MSG: [channels?: readonly number[]];
}>()(
  /** The messages or unread numbers of a channel have changed. */
  '$_ADD_CHANNEL_MSG',
  /** The chat should show another channel or private conversation. */
  '$_OPEN_PRIVATE',
);
