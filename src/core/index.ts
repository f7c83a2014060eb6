import { AnimationDicCVO } from '../framework/anim/AnimationDicCVO';
import * as commonSkins from '../framework/ui/widgets/looks/skins';
import { DropDictCVO } from './config/DropDictCVO';
import { ExpDicCVO } from './config/ExpDicCVO';
import { GlobalDicCVO } from './config/GameConst';
import { OpenDicCVO } from './config/OpenCVO';
import { ViewLinkDicCVO } from './config/ViewLinkCVO';
import * as consoleSkins from './console/skins';
import { GameControl } from './GameControl';
import { GameModel } from './GameModel';
import { ErrorCodeDicCVO } from './net/ErrorCode';
import * as systemMessages from './net/systemMessages';
import { type Instances, register } from './registry';
import type { ScreensOf, ViewEntry } from './registry/views';
import { VoiceSettingDicCVO } from './resources/VoiceSettingDicCVO';
import { SoundControl } from './SoundControl';
import { CheckNewPanel } from './start/CheckNewPanel';
import { PreloadView } from './start/PreloadView';
import * as startSkins from './start/skins';
import { FloatMsg } from './ui/FloatMsg';
import { ViewId } from './ViewId';

const classes = {
  controls: { $_game: GameControl, $_sound: SoundControl },
  models: { f_getGame: GameModel },
  tables: {
    f_getAnimation: AnimationDicCVO,
    f_getDrop: DropDictCVO,
    f_getErrorCode: ErrorCodeDicCVO,
    f_getExp: ExpDicCVO,
    f_getGlobal: GlobalDicCVO,
    f_getOpen: OpenDicCVO,
    f_getViewLink: ViewLinkDicCVO,
    f_getVoiceSetting: VoiceSettingDicCVO,
  },
};
declare module './registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.FLOAT_MSG, view: FloatMsg, data: 'f_setData' },
  { id: ViewId.CHECK_NEW, view: CheckNewPanel },
  { id: ViewId.PRELOAD, view: PreloadView },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  messages: systemMessages,
  skins: { ...commonSkins, ...startSkins, ...consoleSkins },
  views,
});
