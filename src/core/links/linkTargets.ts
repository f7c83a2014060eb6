import { Manager_T } from '../../framework/Manager_T';
import type { ViewOpenType } from '../../framework/ui/ViewConst';
import { GameManager } from '../GameManager';

type Args = readonly (string | number)[];
/** Opens the target of a link with the link's parameters. */
export type LinkTarget = (args: Args, type: ViewOpenType) => void;

/** The target of each type of link (`LinkType`). The features register them. */
const targets = new Map<number, LinkTarget>();
/** View ids of the activity hubs, by the numbers that the hubs have in the tables. */
const hubs = new Map<number, number>();

export function addLink(linkType: number, target: LinkTarget): void {
  if (targets.has(linkType)) throw new Error(`Two targets are registered for links of type ${linkType}`);
  targets.set(linkType, target);
}
export function addHub(number: number, view: number): void {
  hubs.set(number, view);
}

/** Returns the hub that contains the tab according to the tables, or 0. */
export function hubOfTab(id: number): number {
  const row = GameManager.cvo.f_getViewIndex().f_getInfo(id);
  return (row && hubs.get(row.$_belongView)) || 0;
}

/** Opens a view with the parameters of the link. */
export const toView =
  (view: number): LinkTarget =>
  (args, type) => {
    Manager_T.$_view.f_show(view, args.length ? [...args] : null, type);
  };
/** Opens a hub at the tab that the link names, or at the first one with a red dot. */
export const toHub =
  (hub: number, view: number): LinkTarget =>
  (args, type) => {
    if (args.length) toView(view)(args, type);
    else GameManager.$_link.f_openPanelIndex(view, hub, type);
  };
/** Opens a tab in its hub. */
export const toTab =
  (id: number): LinkTarget =>
  (args, type) => {
    const view = hubOfTab(id);
    if (view) toView(view)([id, ...args], type);
  };
/** Closes all views and switches to a scene. */
export const toScene =
  (view: number): LinkTarget =>
  (_args, type) => {
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_show(view, null, type);
  };

/** Returns false if this type of link has no target. */
export function openTarget(linkType: number, args: Args, type: ViewOpenType): boolean {
  const target = targets.get(linkType);
  target?.(args, type);
  return !!target;
}
