import { models } from '../../../core/registry/models';
import type { DisplayObject } from '../../../engine';
import { GuideConst } from '../../../home/guide/GuideConst';
import { cells } from '../../../home/guide/steps';
import type { HeroLevTab } from '../heroTabs';
import type { HeroItem } from './HeroItem';
import type { HeroView } from './HeroView';

/**
 * Returns the object that the guide points at, and what a tap on it does. Returns undefined if the step cannot be shown
 * now.
 */
type FindTarget = (view: HeroView) => readonly [target: DisplayObject, tap: () => void] | undefined;

/** Steps of the guide on the hero screen. */
const steps: readonly (readonly [type: number, findTarget: FindTarget])[] = [
  [
    GuideConst.$_TYPE_ONE_KEY_EQM,
    ({ $_eqmView: panel }) => (panel ? [panel.$_btnEqmBack, () => panel.f_onKeyWear()] : undefined),
  ],
  [
    GuideConst.$_TYPE_HERO_POS,
    (view) => {
      view.$_scroller.scrollPolicyH = 'off';
      const position = models.f_getGuide().f_nextCVO?.f_argNumber;
      const cell = position && cells<HeroItem>(view)[position - 1]?.$_commonLayer;
      return [cell || view.$_scroller, () => view.f_selectGuided(position)];
    },
  ],
  [
    GuideConst.$_TYPE_HERO_LEV,
    (view) => {
      const tab = view.$_curView as HeroLevTab | null;
      if (!tab?.f_isLevUpState?.()) return undefined;
      view.$_scroller.scrollPolicyH = 'off';
      return [tab.f_btnBack, () => tab.f_clickLevUp(false)];
    },
  ],
  [GuideConst.$_TYPE_HERO_BACK, (view) => [view.$_btnCloseBack, () => view.f_close()]],
];

/** Shows the current step of the guide if it belongs to the hero screen. Skips it if its target is not there. */
export function showHeroGuide(view: HeroView): void {
  const guide = models.f_getGuide();
  const step = steps.find(([type]) => guide.f_toCheckShowGuide(type));
  if (!step) return;
  const [type, findTarget] = step;
  const target = findTarget(view);
  if (target) guide.pointAt(view, ...target);
  else guide.f_continueGuide(type);
}
