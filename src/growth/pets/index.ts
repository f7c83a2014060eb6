// Pets (`PetDress`): all owned pets increase the idle income. The player chooses one that accompanies him on the idle
// map. In battle, the chosen pet can also give a passive skill to heroes of one location.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { PetDressControl } from './PetDressControl';
import { PetDressModel } from './PetDressModel';
import * as skins from './skins';
import { PetDressDicCVO } from './tables';
import { PetDressPanel } from './views/PetDressPanel';

const classes = {
  controls: { $_petDress: PetDressControl },
  models: { f_getPetDress: PetDressModel },
  tables: { f_getPetDress: PetDressDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.IDLE_PETS,
    view: PetDressPanel,
    link: LinkType.$_PET_DRESS,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: ModalType_T.$_PANEL,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
