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

/** Returns true if the given part of the home screen is visible now. */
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
    default:
      return true;
  }
}

type Opener = (step: GuideCVO) => void;

/** Returns true if a later step of the guide will lead the player to the screen. */
function isLedThereLater(step: GuideCVO, entry: number): boolean {
  return GameManager.cvo.f_getGuide().f_guideTypeIndex(step.id, entry) >= step.$_index;
}
const city =
  (part: number): Opener =>
  (step) => {
    if (step.$_autoOpen && !isShowing(part)) controls.map.f_showMain();
  };
const field: Opener = (step) => {
  if (step.$_autoOpen && !isShowing(G.$_SHOW_HOME_YEWAI)) controls.map.f_showAdventurn();
};
const idleMap: Opener = (step) => {
  if (step.$_autoOpen && !isShowing(G.$_SHOW_MAP_HOOK)) controls.map.f_showOnHook();
};
function f_checkShowMapHook(step: GuideCVO): void {
  if (!isLedThereLater(step, G.$_TYPE_HOME_ZHENGZHAN)) idleMap(step);
}
function f_checkShowView(step: GuideCVO, entry: number, view: number): void {
  if (isLedThereLater(step, entry) || Manager_T.$_view.f_isOpenning(view)) return;
  Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
}
const heroes =
  (part: number): Opener =>
  (step) => {
    // If the hero screen is already open, the scene does not matter.
    if (!Manager_T.$_view.f_isOpenning(ViewId.HERO)) city(part)(step);
    f_checkShowView(step, G.$_TYPE_HOME_ROLE_BTN, ViewId.HERO);
  };
const recruiting: Opener = (step) => {
  if (step.$_autoOpen && !isLedThereLater(step, G.$_TYPE_HOME_MAIN) && !scene().f_isShowMain) controls.map.f_showMain();
  f_checkShowView(step, G.$_TYPE_MAP_ZHAOMU, ViewId.ZHAOMU);
};
const noPlace: Opener = () => {};

const forGroups = (groups: readonly number[], opener: Opener) => groups.map((group) => [group, opener] as const);

/** For each guide group, the function that opens the scene and the screen it needs. */
const placeByGroup: ReadonlyMap<number, Opener> = new Map([
  ...forGroups(
    [G.$_GROUP_MAINLINE_BOSS, G.$_GROUP_HOOK_GAIN, G.$_GROUP_MAOXIAN, G.$_GROUP_QUICK_COMBAT],
    f_checkShowMapHook,
  ),
  ...forGroups([G.$_GROUP_ZHAOMU], recruiting),
  ...forGroups([G.$_GROUP_YONGZHE, G.$_GROUP_YONGZHE_JIE, G.$_GROUP_GUILD], city(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_GONGFANG, G.$_GROUP_LIANQI, G.$_GROUP_SHENWEN, G.$_GROUP_YXSD], city(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_SKZF, G.$_GROUP_JINGLING], city(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_WEAR_EQM], heroes(G.$_SHOW_HOME_MAIN)),
  ...forGroups([G.$_GROUP_HERO_COMBAT, G.$_GROUP_HERO_LEV], heroes(G.$_SHOW_HOME_ROLE)),
  ...forGroups([G.$_GROUP_HERO_HECHENG], city(G.$_SHOW_HOME_BAG)),
  ...forGroups([G.$_GROUP_ARENA_COMBAT, G.$_GROUP_WUJIN_COMBAT], city(G.$_SHOW_HOME_YEWAI)),
  ...forGroups([G.$_GROUP_FUBAN, G.$_GROUP_VIVO, G.$_GROUP_DINAO, G.$_GROUP_XSRW], field),
  ...forGroups([G.$_GROUP_MOLONG, G.$_GROUP_SHENGDIAN], field),
  ...forGroups([G.$_GROUP_TASK], city(G.$_SHOW_HOME_TASK)),
  ...forGroups([G.$_GROUP_FRIEND_ADD], city(G.$_SHOW_HOME_MORE)),
  ...forGroups([G.$_GROUP_QIANDAO, G.$_GROUP_SHOP], city(G.$_SHOW_HOME_TOP)),
  ...forGroups([G.$_GROUP_MAINLINE_BOX], idleMap),
  ...forGroups([G.$_GROUP_GUOCHANG, G.$_GROUP_BATTLE_JIASU, G.$_GROUP_BATTLE_TIAOGUO, G.$_GROUP_FIRST_CHARGE], noPlace),
  ...forGroups([G.$_GROUP_AIM_TASK, G.$_GROUP_AIM_UP, G.$_GROUP_MAP_WAR_COLLEGE], noPlace),
]);
/** Opens the scene and the screen that the step needs. Returns false if the group is unknown. */
export function openPlace(step: GuideCVO): boolean {
  const opener = placeByGroup.get(step.$_groupId);
  opener?.(step);
  return !!opener;
}

interface GuidedScreen {
  f_checkShowGuide?(): void;
  $__currentView?: GuidedScreen | null;
}
/**
 * Lets all open screens check whether they contain the target of the step, from the topmost one down, until one has
 * shown it.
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
