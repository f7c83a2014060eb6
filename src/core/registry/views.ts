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
import { tellMissing } from '../links/missing';
import { dataMethods } from '../links/open';
import type { PathManager } from '../resources/PathManager';
import { hideMoneyBar, showMoneyBar } from '../ui/moneyBar';

/** How a feature names one of its screens. What is left out is none. */
export type ViewEntry = {
  /** Its number, of `ViewId`. */
  id: number;
  view: ViewClass;
  /** Its method that takes its data. It runs before `f_show`. If left out, `f_show` itself takes the data. */
  data?: string;
  /** What it dims. That makes it a dialog: a screen that it leads to takes its place, and going back opens it again. */
  modal?: ModalType;
  /** It tells of what was tapped, and stands above the window in which that was. */
  isTip?: true;
  /** The number of the screen that it belongs to, which stands on a lower level. */
  parent?: number;
  /** The kinds of links that lead here. */
  link?: LinkType | readonly LinkType[];
  /** For a hub of activities: the number by which their tables name it. */
  hub?: number;
  /** Its unlock rule, a row of `f_getOpen`. */
  rule?: number;
  /** In place of the rule: whether it may open now, or what the player is told; false if this has gone elsewhere. */
  gate?: () => boolean | string;
  /** What must be there before it shows, beyond its skin: `files(…)` of `core/resources/files.ts`, or a list. */
  preload?: (path: PathManager) => PathInfo_T[] | undefined;
  /** Whoever opens over it leads back to what was open before the last battle of that name, until the logout. */
  reopen?: ViewExtArgKey;
  /** What the bar on top shows while it is open, the first one rightmost. */
  money?: readonly number[];
  /** Only members of a guild see it: who is in none is led to the guilds, or only told, and who leaves his sees it close. */
  forMembers?: true | 'told';
  /** A fight waits while it is open. Full screens pause a fight without it. */
  pausesFight?: true;
  /** Closing it closes what the bar at the foot of the home screen has opened, too. */
  closesBottom?: true;
} & (
  | { level: typeof ViewLevel_T.$_VIEW1; size: Exclude<ViewSizeType, 0> }
  | { level?: Exclude<ViewLevel, typeof ViewLevel_T.$_VIEW1>; size?: ViewSizeType }
);

/** A scene behind all screens: it is asked for like one, but is switched to. */
export interface SceneEntry {
  id: number;
  enter(): void;
  /** The kinds of links that lead here, and close all screens. */
  link?: LinkType | readonly LinkType[];
}

/** The class of each screen in a feature's list and what it is opened with, by its number: for `KnownScreens`. */
export type ScreensOf<Views extends readonly ViewEntry[]> = {
  [Entry in Views[number] as Entry['id']]: {
    screen: InstanceType<Entry['view']>;
    data: Taken<InstanceType<Entry['view']>, Entry extends { data: infer Method } ? Method : 'f_show'>;
  };
};
/** Nothing, where a screen leaves `f_show` as its base class has it. */
type Taken<Screen, Method> = Method extends keyof Screen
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
/** The numbers of the screens that only members of a guild see. */
export const forMembers = (): number[] => [...entries.values()].flatMap((e) => (e.forMembers ? e.id : []));
/** Whether a window is open for which a fight waits. */
export const pausesFight = (): boolean =>
  [...Manager_T.$_view.$_openningViews.keys()].some((view) => entries.get(view)?.pausesFight);

/** For the `index.ts` of a feature; the view manager takes the screens when start-up has made it. */
export function registerViews(list: readonly ViewEntry[]): void {
  for (const entry of list) {
    const other = entries.get(entry.id);
    if (other) throw new Error(`View ${entry.id} is both ${other.view.name} and ${entry.view.name}`);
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

/** Hands all screens to the view manager and puts the unlock gate before it. */
export function installViews(): void {
  const manager = Manager_T.$_view;
  // The manager compares a screen's level with its parent's, which must be there first.
  const parentsFirst = [...entries.values()].sort((a, b) => levelOf(a) - levelOf(b));
  for (const e of parentsFirst) {
    manager.f_registerView(e.id, e.view, levelOf(e), e.modal, e.parent, null, e.size, e.reopen);
    if (e.level === undefined && e.modal) manager.$_dialogs.add(e.id);
    if (e.isTip) manager.$_tips.add(e.id);
  }
  const gate = GameManager.$_module;
  manager.$_checkCallback = CallBackInfo_T.f_create(gate.f_openCheck, gate);
  const onShow = (view: number, isShown: boolean) => {
    moneyFor(view, isShown);
    coverTown();
    gate.f_onViewShow(view, isShown);
  };
  manager.$_showCallback = CallBackInfo_T.f_create(onShow, gate);
  manager.$_missingCallback = tellMissing;
  manager.$_preloadPathsFun = (view) => gate.f_preloadPaths(view);
}

/** Lies beneath a full screen, whatever that leaves free on its sides: the town neither looks out nor can be touched. */
const night = Object.assign(new RectShape(), { width: 720, height: 1280, color: 0x0a1030, touchEnabled: true });
function coverTown(): void {
  if (Manager_T.$_view.f_isCovered) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_PANEL_DARK, night, 0);
  else night.removeFromParent();
}

function moneyFor(view: number, isShown: boolean): void {
  const moneys = entries.get(view)?.money;
  if (!moneys) return;
  if (isShown) showMoneyBar(view, ...moneys);
  else hideMoneyBar(view);
}

/** A dialog stands above all screens, and makes room for the one to which it leads. */
function levelOf({ level, modal }: ViewEntry): ViewLevel {
  return level ?? (modal ? ViewLevel_T.$_VIEW4 : ViewLevel_T.$_NONE);
}
