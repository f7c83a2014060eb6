// The adventure (`MaoXian`, `Mxwf`): the player explores missions, each on one or more boards of cells. The event of a
// cell is its content, such as a box or a shop. Missions cost intelligence, a currency that is part of the idle income.
// The player's adventure level decides which missions he can enter.

import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ask } from '../../core/ui/ask';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ModalType_T, ViewLevel_T, ViewOpenType_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { MaoXianConst } from './MaoXianConst';
import { MaoXianControl } from './MaoXianControl';
import { MxwfModel } from './MxwfModel';
import * as messages from './messages';
import * as skins from './skins';
import {
  MaoXianConstDicCVO,
  MaoXianEventDictCVO,
  MaoXianHandlerDictCVO,
  MaoXianLvDictCVO,
  MaoXianMissionDictCVO,
  MaoXianMonsterDictCVO,
} from './tables';
import { MaoXianCheckView } from './views/MaoXianCheckView';
import { MaoXianConfirmView } from './views/MaoXianConfirmView';
import { MaoXianConsumeView } from './views/MaoXianConsumeView';
import { MaoXianDiffSelectView } from './views/MaoXianDiffSelectView';
import { MaoXianEnterView1 } from './views/MaoXianEnterView1';
import { MaoXianEventView } from './views/MaoXianEventView';
import { MaoXianFightView } from './views/MaoXianFightView';
import { MaoXianItemConsumeView } from './views/MaoXianItemConsumeView';
import { MaoXianMagicView } from './views/MaoXianMagicView';
import { MaoXianView } from './views/MaoXianView';

const classes = {
  controls: { $_maoXian: MaoXianControl },
  models: { f_getMaoXian: MxwfModel },
  tables: {
    f_getMaoXianLv: MaoXianLvDictCVO,
    f_getMaoXianMission: MaoXianMissionDictCVO,
    f_getMaoXianEvent: MaoXianEventDictCVO,
    f_getMaoXianMonster: MaoXianMonsterDictCVO,
    f_getMaoXianHandler: MaoXianHandlerDictCVO,
    f_getMaoXianConst: MaoXianConstDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/** Opens another screen instead of the requested one. Returns false, so that the requested one stays closed. */
function redirect(view: number): false {
  Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
  return false;
}
/** Gate of the mission list. While a mission is running, its board opens instead. */
function mayOpenMissionList(): boolean {
  const isOpen = GameManager.$_module.f_isOpen(ViewId.MAO_XIAN_ENTER1, true);
  const { $_missionId, f_mission } = models.f_getMaoXian();
  if ($_missionId <= 0) return isOpen;
  const board = f_mission?.$_type === MaoXianConst.$_TYPE_CARD ? ViewId.MAO_XIAN2 : ViewId.MAO_XIAN;
  return checkRunningMission() && redirect(board);
}
/** Gate of the board. If no mission is running, the mission list opens instead. */
function mayOpenBoard(): boolean {
  return models.f_getMaoXian().$_missionId !== 0 ? checkRunningMission() : redirect(ViewId.MAO_XIAN_ENTER1);
}
/**
 * Returns whether the mission table contains the running mission. Its row can be missing if the player began the
 * mission in a newer release of the game. He is then asked to quit it.
 */
function checkRunningMission(): boolean {
  if (models.f_getMaoXian().f_mission) return true;
  ask(word('maoXianIV37'), () => controls.$_maoXian.f_sendQuit());
  return false;
}

const modal = ModalType_T.$_ALERT1;

const views = [
  {
    id: ViewId.MAO_XIAN_ENTER1,
    view: MaoXianEnterView1,
    link: LinkType.$_MXWF,
    rule: OpenCVO.$_MXWF,
    gate: mayOpenMissionList,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN, MoneyConst.$_MONEY_INTELLI],
  },
  // Views with a `level` reopen after a fight. The dialogs have none, so they stay closed.
  { id: ViewId.MAO_XIAN_DIFF_SELECT, view: MaoXianDiffSelectView, modal },
  {
    id: ViewId.MAO_XIAN,
    view: MaoXianView,
    rule: OpenCVO.$_MXWF,
    gate: mayOpenBoard,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.MAO_XIAN_CONSUME, view: MaoXianConsumeView, modal },
  { id: ViewId.MAO_XIAN_CONFIRM, view: MaoXianConfirmView, data: 'setCvo', modal },
  { id: ViewId.MAO_XIAN_FIGHT, view: MaoXianFightView, data: 'f_setCVO', modal },
  { id: ViewId.MAO_XIAN_CHECK, view: MaoXianCheckView, modal },
  { id: ViewId.MAO_XIAN_ITEM_CONSUME, view: MaoXianItemConsumeView, modal },
  { id: ViewId.MAO_XIAN_EVENT, view: MaoXianEventView, modal },
  { id: ViewId.MAO_XIAN_MAGIC, view: MaoXianMagicView, data: 'f_setGridId', modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
