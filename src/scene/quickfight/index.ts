// Quick fights immediately bring the rewards of two idle hours. Privileges are cards that players buy. One of them adds
// quick fights each day. During a race, players compete for the most quick fights, and can buy more of them than usual.

import { OpenCVO } from '../../core/config/OpenCVO';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { QuickFightTip } from './QuickFightTip';
import * as skins from './skins';
import { QuickFightCVODict } from './tables';

const classes = {
  tables: { f_getQuickFight: QuickFightCVODict },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.QUICK_FIGHT_TIP, view: QuickFightTip, rule: OpenCVO.QUICK_FIGHT, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
