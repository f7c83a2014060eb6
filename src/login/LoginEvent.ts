/** Raised on the login model. */
export const LoginEvent = {
  /** The channel has logged the account in. */
  $_SDK_LOGIN_SUCCEED: 'A',
  $_SDK_LOGIN_OUT: 'B',
  /** With a name that the server suggests for a new role. */
  $_RANDOM_NAME: 'C',
  /** The player has agreed to the privacy terms. */
  $_GOUXUAN_QUEDING: 'D',
} as const;
