import { events } from '../framework/events';

/** Raised on the login model. */
export const LoginEvent = events(
  /** The channel has logged the account in. */
  '$_SDK_LOGIN_SUCCEED',
  '$_SDK_LOGIN_OUT',
  /** The server does not let the account in. */
  '$_REFUSED',
  /** With a name that the server suggests for a new role. */
  '$_RANDOM_NAME',
  /** The player has agreed to the privacy terms. */
  '$_GOUXUAN_QUEDING',
);
