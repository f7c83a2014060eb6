// Announces the functions that the next levels unlock (`GongnengYugao`), and shows the ones that a new level has
// unlocked. Also announces timed activities when they begin.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { GongnengYugaoModel } from './GongnengYugaoModel';
import * as skins from './skins';
import { GnygConstDicCVO } from './tables';
import { ActivityOpenTipView } from './views/ActivityOpenTipView';
import { FunctionOpenView } from './views/FunctionOpenView';
import { GongnengYugaoPanel } from './views/GongnengYugaoPanel';
import { GongxiShengjiPanel } from './views/GongxiShengjiPanel';
import { JiJiangKaiQi } from './views/JiJiangKaiQi';

const classes = {
  models: { f_getGongnengYugao: GongnengYugaoModel },
  tables: { f_getGnygConst: GnygConstDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT2;

const views = [
  { id: ViewId.JI_JIANG_KAI_QI, view: JiJiangKaiQi, modal },
  { id: ViewId.GONGXI_SHENGJI, view: GongxiShengjiPanel, modal },
  {
    id: ViewId.GONGNENG_YUGAO,
    view: GongnengYugaoPanel,
    link: LinkType.$_GONGNENG_YUGAO,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: ModalType_T.$_PANEL,
  },
  { id: ViewId.FUNCTION_OPEN, view: FunctionOpenView, modal },
  { id: ViewId.ACTIVITY_OPEN_TIP, view: ActivityOpenTipView, modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
