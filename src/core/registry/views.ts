import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import {
  type ModalType,
  type ViewExtArgKey,
  type ViewLevel,
  ViewLevel_T,
  type ViewSizeType,
} from '../../framework/ui/ViewConst';
import type { ViewClass } from '../../framework/ui/ViewManager_T';
import { GameManager } from '../GameManager';
import { tellMissing } from '../links/missing';
import type { PathManager } from '../resources/PathManager';
import { hideMoneyBar, showMoneyBar } from '../ui/moneyBar';
import { models } from './models';

/** How a feature names one of its screens. What is left out is none. */
export type ViewEntry = {
  /** Its number, of `ViewId`. */
  id: number;
  view: ViewClass;
  modal?: ModalType;
  /** The number of the screen that it belongs to, which stands on a lower level. */
  parent?: number;
  /** Files that must be there before it shows. */
  preload?: (path: PathManager) => PathInfo_T[];
  /** Under which name it is opened again after a battle. */
  reopen?: ViewExtArgKey;
  /** What the bar on top shows while it is open, the first one rightmost. */
  money?: readonly number[];
  /** Only members of a guild see it: who is in none is led to the guilds, and who leaves his sees it close. */
  forMembers?: true;
} & (
  | { level: typeof ViewLevel_T.$_VIEW1; size: Exclude<ViewSizeType, 0> }
  | { level?: Exclude<ViewLevel, typeof ViewLevel_T.$_VIEW1>; size?: ViewSizeType }
);

/** The class of each screen in a feature's list, by its number: for `KnownScreens`. */
export type ScreensOf<Views extends readonly ViewEntry[]> = {
  [Entry in Views[number] as Entry['id']]: InstanceType<Entry['view']>;
};

const entries = new Map<number, ViewEntry>();
/** The numbers of the screens that only members of a guild see. */
export const forMembers = (): number[] => [...entries.values()].flatMap((e) => (e.forMembers ? e.id : []));

/** For the `index.ts` of a feature; the view manager takes the screens when start-up has made it. */
export function registerViews(list: readonly ViewEntry[]): void {
  for (const entry of list) {
    const other = entries.get(entry.id);
    if (other) throw new Error(`View ${entry.id} is both ${other.view.name} and ${entry.view.name}`);
    entries.set(entry.id, entry);
  }
}

/** Hands all screens to the view manager and puts the unlock gate before it. */
export function openTheGate(): void {
  const manager = Manager_T.$_view;
  // The manager compares a screen's level with its parent's, which must be there first.
  const parentsFirst = [...entries.values()].sort((a, b) => levelOf(a) - levelOf(b));
  for (const e of parentsFirst) {
    const preload = e.preload?.(GameManager.$_path);
    manager.f_registerView(e.id, e.view, levelOf(e), e.modal, e.parent, preload, e.size, e.reopen);
  }
  const gate = GameManager.$_module;
  const isAdmitted = (view: number) => !entries.get(view)?.forMembers || models.f_getGuild().f_openView(view, true);
  // It knows which screens only tell those in no guild why they stay closed.
  const check = (view: number) => gate.f_openCheck(view) && isAdmitted(view);
  manager.$_checkCallback = CallBackInfo_T.f_create(check, gate);
  const onShow = (view: number, isShown: boolean) => {
    moneyFor(view, isShown);
    gate.f_onViewShow(view, isShown);
  };
  manager.$_showCallback = CallBackInfo_T.f_create(onShow, gate);
  manager.$_missingCallback = tellMissing;
  manager.$_preloadPathsFun = (view) => gate.f_preloadPaths(view);
}

function moneyFor(view: number, isShown: boolean): void {
  const moneys = entries.get(view)?.money;
  if (!moneys) return;
  if (isShown) {
    showMoneyBar(view, ...moneys);
    return;
  }
  hideMoneyBar(view);
  // One that stands beneath has lost it to this screen.
  const below = [...Manager_T.$_view.$_openningViews.keys()].findLast((other) => entries.get(other)?.money);
  if (below) moneyFor(below, true);
}

function levelOf(entry: ViewEntry): ViewLevel {
  return entry.level ?? ViewLevel_T.$_NONE;
}
