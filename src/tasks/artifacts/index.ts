// Artifacts (`God`): the player awakens them by collecting their parts, and then strengthens them by infusion (`Pin`).
// Infusion raises the grade of an artifact. Flames around the artifact show its grade. The goal panel has two tabs for
// artifacts. `AimTaskModel` contains their state.

import { LinkType } from '../../core/links/LinkType';
import { toView } from '../../core/links/linkTargets';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { AimTaskConst } from '../goals/AimTaskConst';
import * as messages from './messages';
import * as skins from './skins';
import { AimTaskGodDicCVO, AimTaskGodPinDicCVO } from './tables';
import { AimGodUnLockTip } from './views/AimGodUnLockTip';
import { AimTaskGodAttrTip } from './views/AimTaskGodAttrTip';

const classes = {
  tables: { f_getAimTaskGod: AimTaskGodDicCVO, f_getAimTaskGodPin: AimTaskGodPinDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT2;

const views = [
  { id: ViewId.AIM_GOD_UN_LOCK_TIP, view: AimGodUnLockTip, data: 'f_setData', modal },
  { id: ViewId.AIM_TASK_GOD_ATTR_TIP, view: AimTaskGodAttrTip, modal },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  messages,
  skins,
  views,
  // These links open the two artifact tabs of the goal panel.
  links: {
    [LinkType.$_GOD_ACTIVE]: (_args, type) => toView(ViewId.AIM_TASK)([AimTaskConst.$_VIEW_TAB2], type),
    [LinkType.$_GOD_LING]: (_args, type) => toView(ViewId.AIM_TASK)([AimTaskConst.$_VIEW_TAB3], type),
  },
});
