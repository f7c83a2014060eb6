import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { BaseHome } from '../frame/BaseHome';
import { GuideConst } from './GuideConst';
import type { GuideCVO } from './tables';

const G = GuideConst;
const scene = () => models.f_getScene();

/** Returns true if the given part of the home screen (`GuideConst.$_SHOW_…`) is visible now. */
export function isShowing(part: number): boolean {
  const first = Manager_T.$_view.f_firstViewID;
  if (first && Manager_T.$_view.f_getViewSizeType(first) === ViewSizeType_T.$_FULL) return false;
  switch (part) {
    case G.$_SHOW_HOME_TASK:
    case G.$_SHOW_HOME_TOP:
    case G.$_SHOW_HOME_MORE:
      return scene().f_isShowMain;
    case G.$_SHOW_MAP_HOOK:
      return scene().f_isShowHook;
    // The other parts are buttons of the bar at the bottom, which the city, the field and the idle map have in common.
    default:
      return true;
  }
}

type Opener = (step: GuideCVO) => void;

/**
 * Returns true if the player will open the screen himself in this step or a later one. `entry` is the type of the step
 * that asks him to do so.
 */
function isOpenedByLaterStep(step: GuideCVO, entry: number): boolean {
  return GameManager.cvo.f_getGuide().f_guideTypeIndex(step.id, entry) >= step.$_index;
}
/** Opens the city if the given part of the home screen (`GuideConst.$_SHOW_…`) is not visible. */
const openCity =
  (part: number): Opener =>
  (step) => {
    if (step.$_autoOpen && !isShowing(part)) controls.map.f_showMain();
  };
/** Opens the field if a full screen is open. Otherwise, the first step of the guide asks the player to go there. */
const openField: Opener = (step) => {
  if (step.$_autoOpen && !isShowing(G.$_SHOW_HOME_YEWAI)) controls.map.f_showAdventurn();
};
const openIdleMap: Opener = (step) => {
  if (step.$_autoOpen && !isShowing(G.$_SHOW_MAP_HOOK)) controls.map.f_showOnHook();
};
/** Opens the idle map, unless the player will open it himself. */
function f_checkShowMapHook(step: GuideCVO): void {
  if (!isOpenedByLaterStep(step, G.$_TYPE_HOME_ZHENGZHAN)) openIdleMap(step);
}
/** Opens the view, unless it is open or the player will open it himself. */
function f_checkShowView(step: GuideCVO, entry: number, view: number): void {
  if (isOpenedByLaterStep(step, entry) || Manager_T.$_view.f_isOpenning(view)) return;
  Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
}
const openHeroes =
  (part: number): Opener =>
  (step) => {
    openCity(part)(step);
    f_checkShowView(step, G.$_TYPE_HOME_ROLE_BTN, ViewId.HERO);
  };
const openNothing: Opener = () => {};

const forGroups = (groups: readonly number[], opener: Opener) => groups.map((group) => [group, opener] as const);

/** For each guide group, the function that opens the scene or screen in which its guides begin. */
const openerByGroup: ReadonlyMap<number, Opener> = new Map([
  ...forGroups(
    [G.$_GROUP_MAINLINE_BOSS, G.$_GROUP_HOOK_GAIN, G.$_GROUP_MAOXIAN, G.$_GROUP_QUICK_COMBAT],
    f_checkShowMapHook,
  ),
  ...forGroups([G.$_GROUP_ZHAOMU, G.$_GROUP_YONGZHE, G.$_GROUP_YONGZHE_JIE], openCity(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_GONGFANG, G.$_GROUP_LIANQI, G.$_GROUP_SHENWEN, G.$_GROUP_YXSD], openCity(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_SKZF, G.$_GROUP_JINGLING, G.$_GROUP_GUILD], openCity(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_WEAR_EQM], openHeroes(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_HERO_COMBAT, G.$_GROUP_HERO_LEV], openHeroes(G.$_SHOW_HOME_ROLE)),
  ...forGroups([G.$_GROUP_HERO_HECHENG], openCity(G.$_SHOW_HOME_BAG)),
  ...forGroups([G.$_GROUP_ARENA_COMBAT, G.$_GROUP_WUJIN_COMBAT], openCity(G.$_SHOW_HOME_YEWAI)),
  ...forGroups([G.$_GROUP_FUBAN, G.$_GROUP_VIVO, G.$_GROUP_DINAO, G.$_GROUP_XSRW], openField),
  ...forGroups([G.$_GROUP_MOLONG, G.$_GROUP_SHENGDIAN], openField),
  ...forGroups([G.$_GROUP_TASK], openCity(G.$_SHOW_HOME_TASK)),
  ...forGroups([G.$_GROUP_FRIEND_ADD], openCity(G.$_SHOW_HOME_MORE)),
  ...forGroups([G.$_GROUP_QIANDAO, G.$_GROUP_SHOP], openCity(G.$_SHOW_HOME_TOP)),
  ...forGroups([G.$_GROUP_MAINLINE_BOX], openIdleMap),
  ...forGroups(
    [G.$_GROUP_GUOCHANG, G.$_GROUP_BATTLE_JIASU, G.$_GROUP_BATTLE_TIAOGUO, G.$_GROUP_FIRST_CHARGE],
    openNothing,
  ),
  ...forGroups([G.$_GROUP_AIM_TASK, G.$_GROUP_AIM_UP, G.$_GROUP_MAP_WAR_COLLEGE], openNothing),
]);
/** Opens the scene or the screen that the step needs. Returns false if the group of the step is unknown. */
export function openScreensFor(step: GuideCVO): boolean {
  const opener = openerByGroup.get(step.$_groupId);
  opener?.(step);
  return !!opener;
}

interface GuidedScreen {
  f_checkShowGuide?(): void;
  $__currentView?: GuidedScreen | null;
}
/**
 * Makes the open screens look for the target of the current step, from the topmost screen down. The screen that
 * contains the target shows the guide's pointer on it. The search ends as soon as `isShown` returns true, because the
 * pointer is visible or another step has begun.
 */
export function findTarget(isShown: () => boolean): void {
  const views = [...Manager_T.$_view.$_openningViews.values()].reverse() as unknown as GuidedScreen[];
  const parts = [...BaseHome.$_shown] as unknown as GuidedScreen[];
  const screens = [
    ...views.flatMap((view) => [view.$__currentView, view]),
    ...parts,
    controls.map.f_mapScene.f_mapScene,
  ];
  for (const screen of screens as (GuidedScreen | null | undefined)[]) {
    if (isShown()) return;
    screen?.f_checkShowGuide?.();
  }
}
