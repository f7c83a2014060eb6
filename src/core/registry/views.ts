import { RectShape } from '../../engine';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import {
  type ModalType,
  type ViewExtArgKey,
  type ViewLevel,
  ViewLevel_T,
  type ViewSizeType,
} from '../../framework/ui/ViewConst';
import type { ViewClass } from '../../framework/ui/ViewManager_T';
import { GameManager } from '../GameManager';
import type { LinkType } from '../links/LinkType';
import { addHub, addLink, toHub, toScene, toView } from '../links/linkTargets';
import { dataMethods } from '../links/open';
import type { PathManager } from '../resources/PathManager';
import { hideMoneyBar, showMoneyBar } from '../ui/moneyBar';

/** Describes one view of a feature. */
export type ViewEntry = {
  /** A constant of `ViewId`. */
  id: number;
  view: ViewClass;
  /**
   * Method that receives the data of the view. It is called before `f_show`. If omitted, `f_show` receives the data.
   */
  data?: string;
  /** Shows a dark backdrop behind the view. The higher the type, the higher the layer of the view. */
  modal?: ModalType;
  /** Marks a tip, a small window about an object that was tapped. It is shown above the view with that object. */
  isTip?: true;
  /** Id of the view to which this one belongs. The parent must have a lower level. */
  parent?: number;
  /** Types of links that open the view. */
  link?: LinkType | readonly LinkType[];
  /** For activity hubs: the number by which the tables refer to the hub. */
  hub?: number;
  /** Unlock rule, the id of a row of `f_getOpen`. */
  rule?: number;
  /**
   * Called instead of checking the rule. Returns true if the view may open. Otherwise returns a message for the player,
   * or false to show no message.
   */
  gate?: () => boolean | string;
  /**
   * Returns the files that must be loaded before the view opens, in addition to its skin. See `files(…)` in
   * `core/resources/files.ts`.
   */
  preload?: (path: PathManager) => PathInfo_T[] | undefined;
  /**
   * Set this if going back must not lead to the view, for example to the result of a battle. The views that were open
   * before the battle reopen instead. The value is the key under which `f_saveFromArgs` has stored those views.
   */
  reopen?: ViewExtArgKey;
  /** Currencies in the bar at the top while the view is open, from right to left. */
  money?: readonly number[];
  /** Closes the view if the player leaves his guild. */
  forMembers?: true;
  /** When the view closes, the panel that was opened from the bottom bar of the home screen closes as well. */
  closesBottom?: true;
} & (
  | { level: typeof ViewLevel_T.$_VIEW1; size: Exclude<ViewSizeType, 0> }
  | { level?: Exclude<ViewLevel, typeof ViewLevel_T.$_VIEW1>; size?: ViewSizeType }
);

/**
 * A scene, which is shown behind all views. It has an id of `ViewId`. If a feature opens a view with this id, the
 * client switches to the scene instead.
 */
export interface SceneEntry {
  id: number;
  enter(): void;
  /** Types of links that lead to the scene. They close all views. */
  link?: LinkType | readonly LinkType[];
}

/** For `KnownScreens`: the class and the data of each view in a feature's list, by view id. */
export type ScreensOf<Views extends readonly ViewEntry[]> = {
  [Entry in Views[number] as Entry['id']]: {
    screen: InstanceType<Entry['view']>;
    data: OpeningData<InstanceType<Entry['view']>, Entry extends { data: infer Method } ? Method : 'f_show'>;
  };
};
/**
 * Type of the data with which a view is opened: the parameters of `Method`. Empty if the view does not override
 * `f_show` of its base class.
 */
type OpeningData<Screen, Method> = Method extends keyof Screen
  ? Screen[Method] extends (...data: infer Data) => void
    ? unknown[] extends Data
      ? []
      : Data
    : never
  : never;

const entries = new Map<number, ViewEntry>();
const scenes = new Map<number, SceneEntry>();
export const entryOf = (view: number): ViewEntry | undefined => entries.get(view);
export const sceneOf = (view: number): SceneEntry | undefined => scenes.get(view);
/** Ids of the views that close if the player leaves his guild. */
export const memberViews = (): number[] => [...entries.values()].flatMap((e) => (e.forMembers ? e.id : []));

/** Called by `register`. At this time there is no view manager yet; `installViews` registers the views there later. */
export function registerViews(list: readonly ViewEntry[]): void {
  for (const entry of list) {
    const other = entries.get(entry.id);
    if (other) throw new Error(`${other.view.name} and ${entry.view.name} have the same view id ${entry.id}`);
    entries.set(entry.id, entry);
    const { id, data, hub, link = [] } = entry;
    if (data) dataMethods.set(id, data);
    if (hub) addHub(hub, id);
    for (const kind of [link].flat()) addLink(kind, hub ? toHub(hub, id) : toView(id));
  }
}
export function registerScenes(list: readonly SceneEntry[]): void {
  for (const scene of list) {
    scenes.set(scene.id, scene);
    for (const kind of [scene.link ?? []].flat()) addLink(kind, toScene(scene.id));
  }
}

/** Registers all views with the view manager, and sets the functions that it calls when a view opens or closes. */
export function installViews(): void {
  const manager = Manager_T.$_view;
  // The manager compares the level of a view with that of its parent, so the parent must be registered first.
  const parentsFirst = [...entries.values()].sort((a, b) => levelOf(a) - levelOf(b));
  for (const e of parentsFirst) {
    manager.f_registerView(e.id, e.view, levelOf(e), e.modal, e.parent, null, e.size, e.reopen);
    if (e.level === undefined && e.modal) manager.$_dialogs.add(e.id);
    if (e.isTip) manager.$_tips.add(e.id);
  }
  const moduleManager = GameManager.$_module;
  manager.$_checkCallback = CallBackInfo_T.f_create(moduleManager.f_openCheck, moduleManager);
  const onShow = (view: number, isShown: boolean) => {
    updateMoneyBar(view, isShown);
    updateBackdrop();
    moduleManager.f_onViewShow(view, isShown);
  };
  manager.$_showCallback = CallBackInfo_T.f_create(onShow, moduleManager);
  manager.$_preloadPathsFun = (view) => moduleManager.f_preloadPaths(view);
}

/**
 * Dark background below full-screen views. On wide screens these views are scaled down. The background then covers the
 * scene beside them and blocks taps there.
 */
const backdrop = Object.assign(new RectShape(), { width: 720, height: 1280, color: 0x0a1030, touchEnabled: true });
function updateBackdrop(): void {
  if (Manager_T.$_view.f_isCovered) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_PANEL_DARK, backdrop, 0);
  else backdrop.removeFromParent();
}

function updateMoneyBar(view: number, isShown: boolean): void {
  const moneys = entries.get(view)?.money;
  if (!moneys) return;
  if (isShown) showMoneyBar(view, ...moneys);
  else hideMoneyBar(view);
}

/** Dialogs have a level above all screens. */
function levelOf({ level, modal }: ViewEntry): ViewLevel {
  return level ?? (modal ? ViewLevel_T.$_VIEW4 : ViewLevel_T.$_NONE);
}
