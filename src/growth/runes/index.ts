// Runes (`Shenwen`): the player can own one of each kind. The hero at a battle position can wear one. Each kind is made
// for certain heroes, such as tanks, but all heroes can wear it. Strengthening raises the level of a rune.
// A rune also has a rank. After five ranks, the player can raise the rune to the next grade. Each grade allows higher
// levels and unlocks another slot. For a slot, the player rolls a random attribute, as often as he likes (re-rolling).

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import * as messages from './messages';
import { wornRune } from './records';
import { ShenWenModel } from './ShenWenModel';
import { ShenwenControl } from './ShenwenControl';
import { ShenwenRedPoint } from './ShenwenRedPoint';
import * as skins from './skins';
import * as tables from './tables';
import { ShenwenComposeView } from './views/ShenwenComposeView';
import { ShenwenMainView } from './views/ShenwenMainView';
import { ShenwenMessageView } from './views/ShenwenMessageView';
import { ShenwenSelectItemView } from './views/ShenwenSelectItemView';
import { ShenwenShengpinView2 } from './views/ShenwenShengpinView2';
import { ShenwenXilianSettingView } from './views/ShenwenXilianSettingView';
import { ShenwenXilianView } from './views/ShenwenXilianView';
import { words } from './words';

const classes = {
  controls: { $_shenwen: ShenwenControl },
  models: { f_getShenwen: ShenWenModel },
  tables: {
    f_getShenwenBase: tables.ShenwenBaseDicCVO,
    f_getShenwenStreng: tables.ShenwenStrengDicCVO,
    f_getShenwenLV: tables.ShenwenLevelUpDicCVO,
    f_getShenwenQuality: tables.ShenwenQualityDicCVO,
    f_getShenwenXilian: tables.ShenwenXilianDicCVO,
    f_getShenwenXilianDetail: tables.ShenwenXilianDetailDicCVO,
    f_getShenwenConst: tables.ShenwenConstDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    wornRune: typeof wornRune;
    ShenwenRedPoint: ShenwenRedPoint;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.SHENWEN_MAIN,
    view: ShenwenMainView,
    link: LinkType.$_SHENWEN,
    rule: OpenCVO.$_SHENWEN_QIANGHUA,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.SHENWEN_SELECT_ITEM, view: ShenwenSelectItemView, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.SHENWEN_XILIAN, view: ShenwenXilianView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.SHENWEN_XILIAN_SETTING, view: ShenwenXilianSettingView, modal: ModalType_T.$_ALERT1 },
  {
    id: ViewId.SHENWEN_COMPOSE,
    data: 'f_setData',
    view: ShenwenComposeView,
    link: LinkType.$_SHENWEN_COMPOSE,
    modal: ModalType_T.$_ALERT2,
  },
  { id: ViewId.SHENWEN_MESSAGE, view: ShenwenMessageView, data: 'f_setData', modal: ModalType_T.$_TIP },
  { id: ViewId.SHENWEN_SHENGPIN2, view: ShenwenShengpinView2, modal: ModalType_T.$_TIP },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  parts: { wornRune, ShenwenRedPoint: ShenwenRedPoint.ins },
  messages,
  skins,
  words,
  views,
});
