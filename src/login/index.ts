// The login: connects to a game server and takes the player into the game. A new player first creates a role. While the
// client is reconnecting after a lost connection, a screen covers the game.

import { type Instances, register } from '../core/registry';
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

const classes = {
  controls: { $_login: LoginControl },
  models: { f_getLogin: LoginModel },
  tables: { f_getName: NameDicCVO },
};
declare module '../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.CREATE_ROLE, view: CreateRoleView },
  { id: ViewId.RECONNECT, view: ReconnectView },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
