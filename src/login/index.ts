import { GameModel } from '../core/GameModel';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { tables } from '../core/registry/tables';
import { registerViews } from '../core/registry/views';
import { ViewId } from '../core/ViewId';
import { skins } from '../engine';
import { NameDicCVO } from './CreateRoleNames';
import { CreateRoleView } from './CreateRoleView';
import './entry';
import { GameEntryView } from './GameEntryView';
import { LoginControl } from './LoginControl';
import { LoginModel } from './LoginModel';
import './portrait';
import { ReconnectView } from './ReconnectView';
import './settings';
import * as loginSkins from './skins';

controls.bring('$_login', () => new LoginControl());
models.bring('f_getLogin', () => new LoginModel());
tables.bring('f_getName', () => new NameDicCVO());

skins.addAll(loginSkins);
registerViews([
  { id: ViewId.CREATE_ROLE, view: CreateRoleView },
  { id: ViewId.RECONNECT, view: ReconnectView },
]);

// Until there is a home screen, whose feature names its own here: then this line, the view and its skin can go.
GameModel.makeHome = () => new GameEntryView();
