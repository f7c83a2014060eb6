import { Manager_T } from '../../framework/Manager_T';
import type { ViewOpenType } from '../../framework/ui/ViewConst';
import { GameManager } from '../GameManager';

type Args = readonly (string | number)[];
/** What a link does with its parameters. */
export type LinkTarget = (args: Args, type: ViewOpenType) => void;

/** Where each kind of link leads, as the features say. */
const targets = new Map<number, LinkTarget>();
/** The screens in which activities have their tabs, by the numbers that the tables give them. */
const hubs = new Map<number, number>();

export function addLink(kind: number, target: LinkTarget): void {
  if (targets.has(kind)) throw new Error(`Links of kind ${kind} lead to two places`);
  targets.set(kind, target);
}
export function addHub(number: number, view: number): void {
  hubs.set(number, view);
}

/** The hub to which the tables give a tab, 0 for none. */
export function hubOfTab(id: number): number {
  const row = GameManager.cvo.f_getViewIndex().f_getInfo(id);
  return (row && hubs.get(row.$_belongView)) || 0;
}

/** To a screen, which is shown with the parameters of the link. */
export const toView =
  (view: number): LinkTarget =>
  (args, type) => {
    Manager_T.$_view.f_show(view, args.length ? [...args] : null, type);
  };
/** To a hub at the tab that the link names, else at one that needs attention. */
export const toHub =
  (hub: number, view: number): LinkTarget =>
  (args, type) => {
    if (args.length) toView(view)(args, type);
    else GameManager.$_link.f_openPanelIndex(view, hub, type);
  };
/** To one tab, in its hub. */
export const toTab =
  (id: number): LinkTarget =>
  (args, type) => {
    const view = hubOfTab(id);
    if (view) toView(view)([id, ...args], type);
  };
/** To the bare scene, without the views that lie over it. */
export const toScene =
  (view: number): LinkTarget =>
  (_args, type) => {
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_show(view, null, type);
  };

/** False for a kind that leads nowhere. */
export function openTarget(kind: number, args: Args, type: ViewOpenType): boolean {
  const target = targets.get(kind);
  target?.(args, type);
  return !!target;
}
export const hasTarget = (kind: number): boolean => targets.has(kind);
