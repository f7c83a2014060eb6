// The world bosses (`Vivo`), which all players of a server fight together. Players are ranked by points. They earn
// points by damaging the boss, and can take points from each other in fights. There are normal bosses and VIP bosses.
// Only VIP players can fight the VIP bosses, whose rewards depend on the player's place in the ranking.

import './battle';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import * as skins from './skins';
import { VivoDicCVO } from './tables';
import { VivoControl } from './VivoControl';
import { VivoModel } from './VivoModel';
import { Vivo2Panel } from './views/Vivo2Panel';
import { Vivo2TaskGainPanel } from './views/Vivo2TaskGainPanel';
import { words } from './words';

const classes = {
  controls: { $_vivo: VivoControl },
  models: { f_getVivo: VivoModel },
  tables: { f_getVivo: VivoDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.VIVO2,
    view: Vivo2Panel,
    link: LinkType.$_VIVO,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.VIVO2_TASK_GAIN, view: Vivo2TaskGainPanel, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
