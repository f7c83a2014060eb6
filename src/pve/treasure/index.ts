// The treasure dig (`SpiritTreasure`, `SpTrea`, `Jlbz`): players dig at spots on a map. Under each spot is a reward, a
// monster or a bomb. Digging also raises the player's score. When the score is high enough, he can claim gifts.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import * as messages from './messages';
import { SpiritTreasureModel } from './SpiritTreasureModel';
import { SpTreaControl } from './SpTreaControl';
import * as skins from './skins';
import {
  SpiritTreasureConstDicCVO,
  SpiritTreasureEventDicCVO,
  SpiritTreasureGiftDicCVO,
  SpiritTreasureLimitDicCVO,
  SpiritTreasureMapDicCVO,
  SpiritTreasurePhaseDicCVO,
} from './tables';
import { SpiritTreasureView } from './views/SpiritTreasureView';
import { SpTreaAwardTipsView } from './views/SpTreaAwardTipsView';
import { SpTreaAwardView } from './views/SpTreaAwardView';
import { SpTreaFinishView } from './views/SpTreaFinishView';
import { SpTreaLvUpView, SpTreaLvView } from './views/SpTreaLvView';

const tables = {
  f_getSptreaConst: SpiritTreasureConstDicCVO,
  f_getSptreaPhase: SpiritTreasurePhaseDicCVO,
  f_getSptreaEvent: SpiritTreasureEventDicCVO,
  f_getSptreaMap: SpiritTreasureMapDicCVO,
  f_getSptreaGift: SpiritTreasureGiftDicCVO,
  f_getSptreaLimit: SpiritTreasureLimitDicCVO,
};
const classes = {
  controls: { $_spTrea: SpTreaControl },
  models: { f_getSpiritTreasure: SpiritTreasureModel },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const modal = ModalType_T.$_ALERT1;
const views = [
  {
    id: ViewId.SPIRIT_TREASURE,
    view: SpiritTreasureView,
    link: LinkType.$_SP_TREA,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_SPIRIT_SCORE],
  },
  { id: ViewId.SP_TREA_FINISH, view: SpTreaFinishView, modal },
  { id: ViewId.SP_TREA_AWARD_TIPS, view: SpTreaAwardTipsView, modal },
  { id: ViewId.SP_TREA_LV, view: SpTreaLvView, modal },
  { id: ViewId.SP_TREA_LV_UP, view: SpTreaLvUpView, modal },
  { id: ViewId.SP_TREA_AWARD, view: SpTreaAwardView, modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, tables, messages, skins, views });
