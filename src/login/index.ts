// The login: connects to a game server and takes the player into the game. A new player first creates a role. While the
// client is reconnecting after a lost connection, a screen covers the game.

import { register } from '../core/registry';
import type { ScreensOf, ViewEntry } from '../core/registry/views';
import { ViewId } from '../core/ViewId';
import { NameDicCVO } from './CreateRoleNames';
import { CreateRoleView } from './CreateRoleView';
import './entry';
import { LoginControl } from './LoginControl';
import { LoginModel } from './LoginModel';
import * as messages from './messages';
import { ReconnectView } from './ReconnectView';
import * as skins from './skins';

declare module '../core/registry/known' {
  interface KnownControls {
    $_login: LoginControl;
  }
  interface KnownModels {
    f_getLogin: LoginModel;
  }
  interface KnownTables {
    f_getName: NameDicCVO;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.CREATE_ROLE, view: CreateRoleView },
  { id: ViewId.RECONNECT, view: ReconnectView },
] as const satisfies readonly ViewEntry[];

register({
  controls: { $_login: LoginControl },
  models: { f_getLogin: LoginModel },
  tables: { f_getName: NameDicCVO },
  messages,
  skins,
  views,
});
