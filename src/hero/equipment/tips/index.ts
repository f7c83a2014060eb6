// Tips that describe pieces of equipment and treasures, and the screen for the skills in the sockets of a treasure.

import { register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T } from '../../../framework/ui/ViewConst';
import { itemTips } from '../../../items/tips/itemTips';
import { EquipBaowuSkillTip } from './EquipBaowuSkillTip';
import { EquipBaowuTip } from './EquipBaowuTip';
import { EquipTip } from './EquipTip';
import * as skins from './skins';

declare module '../../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const { $_ALERT2, $_ALERT3 } = ModalType_T;
// After a battle, the client reopens only windows with a `level`.
const level = ViewLevel_T.$_VIEW2;

itemTips.register('EquipTip', () => EquipTip);
const views = [
  { id: ViewId.EQUIP_BAOWU_TIP, view: EquipBaowuTip, level, modal: $_ALERT2, isTip: true },
  { id: ViewId.EQUIP_BAOWU_SKILL_TIP, view: EquipBaowuSkillTip, level, modal: $_ALERT3 },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});
