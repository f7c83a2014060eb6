// Equipment and treasures (`Baowu`), which battle positions wear in six slots. The forge strengthens (`Qianghua`) and
// refines (`Jinglian`) them. When all equipment or all treasures of a position have reached a certain level, the
// position also gets a master level (`Dashi`), which adds attributes. Copies of a piece of equipment can be composed
// into a better piece. Treasures have sockets for skills. A new treasure can also have random attributes and random
// skills, which need no socket.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { EqmControl } from './EqmControl';
import { EqmModel } from './EqmModel';
import { EquipControl } from './EquipControl';
import * as messages from './messages';
import * as skins from './skins';
import { EqmComposeDicCVO, EqmDicCVO } from './tables';
import { EqmBaowuSkillDic, EqmRandomAttrDic } from './treasureTables';
import { EqmView } from './views/EqmView';
import { EquipComposeTipsView } from './views/EquipComposeTipsView';
import { WearEqmView } from './views/WearEqmView';
import { words } from './words';

const classes = {
  controls: { $_equip: EquipControl, $_eqm: EqmControl },
  models: { eqm: EqmModel },
  tables: {
    f_getEqm: EqmDicCVO,
    f_getEqmCompose: EqmComposeDicCVO,
    f_getEqmRandomAttrDic: EqmRandomAttrDic,
    f_getEqmBaowuSkillDic: EqmBaowuSkillDic,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownWords extends Readonly<typeof words> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const { $_ALERT1 } = ModalType_T;

const views = [
  {
    id: ViewId.EQM,
    view: EqmView,
    link: LinkType.$_EQM_VIEW,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.WEAR_EQM, view: WearEqmView, modal: $_ALERT1 },
  { id: ViewId.EQUIP_COMPOSE_TIPS, view: EquipComposeTipsView, modal: $_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });
