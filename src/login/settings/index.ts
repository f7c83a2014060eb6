import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { registerViews } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { skins } from '../../engine';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { ConfigControl } from './ConfigControl';
import { ConfigDuiHuanMaView } from './ConfigDuiHuanMaView';
import { ConfigFeedback } from './ConfigFeedback';
import { ConfigModel } from './ConfigModel';
import { ConfigPanel } from './ConfigPanel';
import { ConfigRename } from './ConfigRename';
import * as settingsSkins from './skins';

controls.bring('$_config', () => new ConfigControl());
models.bring('f_getConfig', () => new ConfigModel());

skins.addAll(settingsSkins);
const { $_ALERT1, $_PANEL } = ModalType_T;
registerViews([
  {
    id: ViewId.CONFIG,
    view: ConfigPanel,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: $_PANEL,
  },
  { id: ViewId.CONFIG_RENAME, view: ConfigRename, modal: $_ALERT1 },
  { id: ViewId.CONFIG_FEEDBACK, view: ConfigFeedback, modal: $_ALERT1 },
  { id: ViewId.CONFIG_DUI_HUAN_MA, view: ConfigDuiHuanMaView, modal: $_ALERT1 },
]);
