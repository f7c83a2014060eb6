import { events } from '../framework/events';

/** Events of the login model. */
export const LoginEvent = events(
  /** The channel has logged in the account. */
  '$_SDK_LOGIN_SUCCEED',
  '$_SDK_LOGIN_OUT',
  /** The server has refused the account. */
  '$_REFUSED',
  /** The server has suggested a name for a new role. The argument is the name. */
  '$_RANDOM_NAME',
  /** The player has accepted the privacy terms. */
  '$_GOUXUAN_QUEDING',
);
