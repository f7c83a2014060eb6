// Choice packs (`Dxlb`): from time to time, the server makes an offer of several packs. The player can buy one of them
// until the offer ends.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { DxlbControl } from './DxlbControl';
import { Dxlbmodel } from './Dxlbmodel';
import * as messages from './messages';
import * as skins from './skins';
import { DxlbDicCVO } from './tables';
import { ChoicePackView } from './views/ChoicePackView';
import { DxlbView } from './views/DxlbView';

const classes = {
  controls: { $_dxlb: DxlbControl },
  models: { f_getdxlb: Dxlbmodel },
  tables: { f_getDxlb: DxlbDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.DXLB, view: DxlbView, link: LinkType.$_DUOXUAN_LIBAO, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.MULTI_CHOICE_PACK, view: ChoicePackView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  icon: { id: DailyActivityId.$_DUOXUANLIBAO, view: ViewId.DXLB },
});
