// The dungeon crawl (`DiLao`, `QXDL`). The player saves his line-up as the crawl team and leads it through a run. The
// heroes keep their HP and anger from one fight to the next. Each difficulty has 16 stages, and a run leads through two
// difficulties, or only one if it begins with the highest. The server chooses the first one. After clearing it, the
// player chooses a higher one from a list, and then its easy or its hard version. A new run begins with each period,
// which lasts one or more days. `DungeonModel` and `DungeonControl` of `pve/dungeon` extend the model and the control
// in this folder.

import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { serverSeconds } from '../../core/net/serverTime';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import * as skins from './skins';
import { DiLaoBuffCvoDict, DiLaoConstDicCVO, DiLaoDiffDicCVO, DungeonDiLaoCvoDict } from './tables';
import { DiLaoBuffView } from './views/DiLaoBuffView';
import { DiLaoConfirmPanel } from './views/DiLaoConfirmPanel';
import { DiLaoDiffSelectView } from './views/DiLaoDiffSelectView';
import { DiLaoDiffView } from './views/DiLaoDiffView';
import { DiLaoFinishView } from './views/DiLaoFinishView';
import { DiLaoOverWinPanel } from './views/DiLaoOverWinPanel';
import { DiLaoPanel } from './views/DiLaoPanel';
import { DiLaoPreperView } from './views/DiLaoPreperView';
import { DiLaoSelfBuffView } from './views/DiLaoSelfBuffView';
import { DiLaoSureView } from './views/DiLaoSureView';

const classes = {
  tables: {
    f_getDungeonDiLao: DungeonDiLaoCvoDict,
    f_getDiLaoBuff: DiLaoBuffCvoDict,
    f_getDilaoConst: DiLaoConstDicCVO,
    f_getDilaoDiff: DiLaoDiffDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/** Returns true if the crawl can open, a message if its period has ended, and false if it is still locked. */
function canOpen(): boolean | string {
  if (models.f_getDungeon().$_qxdlEndTime <= serverSeconds()) return word('dungeonIV35');
  return GameManager.$_module.f_isOpen(ViewId.DI_LAO);
}

const modal = ModalType_T.$_ALERT1;
const views = [
  {
    id: ViewId.DI_LAO,
    view: DiLaoPanel,
    link: LinkType.$_DILAO,
    rule: OpenCVO.$_DILAO,
    gate: canOpen,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.DI_LAO_PREPER, view: DiLaoPreperView, modal },
  { id: ViewId.DI_LAO_DIFF, view: DiLaoDiffView, modal: ModalType_T.$_TIP },
  { id: ViewId.DI_LAO_SURE, view: DiLaoSureView, modal },
  { id: ViewId.DI_LAO_BUFF, view: DiLaoBuffView, data: 'setDiLaoId', modal },
  { id: ViewId.DI_LAO_SELF_BUFF, view: DiLaoSelfBuffView, modal },
  { id: ViewId.DI_LAO_DIFF_SELECT, view: DiLaoDiffSelectView, modal },
  { id: ViewId.DI_LAO_FINISH, view: DiLaoFinishView, modal },
  { id: ViewId.DI_LAO_OVER_WIN, view: DiLaoOverWinPanel, modal, level: ViewLevel_T.$_NONE },
  { id: ViewId.DI_LAO_CONFIRM, view: DiLaoConfirmPanel, modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
