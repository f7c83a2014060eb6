import { skins } from '../engine';
import { FloatMsg } from '../framework/ui/widgets/FloatMsg';
import * as commonSkins from '../framework/ui/widgets/skins';
import { controls } from './registry/controls';
import './config/ownTables';
import * as consoleSkins from './console/skins';
import { GameControl } from './GameControl';
import { GameModel } from './GameModel';
import { models } from './registry/models';
import { registerViews } from './registry/views';
import { SoundControl } from './SoundControl';
import { CheckNewPanel } from './start/CheckNewPanel';
import { PreloadView } from './start/PreloadView';
import * as startSkins from './start/skins';
import { ViewId } from './ViewId';

controls.bring('$_game', () => new GameControl());
controls.bring('$_sound', () => new SoundControl());
models.bring('f_getGame', () => new GameModel());

skins.addAll(commonSkins);
skins.addAll(startSkins);
skins.addAll(consoleSkins);
registerViews([
  { id: ViewId.FLOAT_MSG, view: FloatMsg },
  { id: ViewId.CHECK_NEW, view: CheckNewPanel },
  { id: ViewId.PRELOAD, view: PreloadView },
]);
