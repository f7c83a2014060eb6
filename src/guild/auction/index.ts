// The auction house (`Paimai`). It sells the treasures of the guild bosses: the items that a guild wins from its boss.
// The treasures are first offered to the members of the guild. Those that no member buys are then offered to the whole
// server. The members who fought the boss share the proceeds.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { PaimaiControl } from './PaimaiControl';
import { PaimaiModel } from './PaimaiModel';
import * as skins from './skins';
import { PaimaiDicCVO } from './tables';
import { PaimaiPanel } from './views/PaimaiPanel';
import { PaimaiRecordView } from './views/PaimaiRecordView';
import { PaimaiTip } from './views/PaimaiTip';

const classes = {
  controls: { $_paimai: PaimaiControl },
  models: { f_getPaimai: PaimaiModel },
  tables: { f_getPaimai: PaimaiDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const dialog = { modal: ModalType_T.$_ALERT2, forMembers: true } as const;

const views = [
  {
    id: ViewId.PAIMAI,
    view: PaimaiPanel,
    link: LinkType.$_PAIMAI,
    modal: ModalType_T.$_ALERT1,
    forMembers: true,
  },
  { id: ViewId.PAIMAI_TIP, view: PaimaiTip, data: 'setData', ...dialog },
  { id: ViewId.PAIMAI_RECORD, view: PaimaiRecordView, ...dialog },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
