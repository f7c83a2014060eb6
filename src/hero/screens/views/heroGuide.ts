import { models } from '../../../core/registry/models';
import type { DisplayObject } from '../../../engine';
import { GuideConst } from '../../../home/guide/GuideConst';
import { cells } from '../../../home/guide/steps';
import type { HeroLevTab } from '../heroTabs';
import type { HeroItem } from './HeroItem';
import type { HeroView } from './HeroView';

/** Returns the object that the player should tap and the action of the tap, or undefined if there is none. */
type Find = (view: HeroView) => readonly [target: DisplayObject, tap: () => void] | undefined;

/** Guide steps on the hero screen. The first one that is due is shown. */
const steps: readonly (readonly [type: number, find: Find])[] = [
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

/** Points at the object that a new player should tap next. */
export function showHeroGuide(view: HeroView): void {
  const guide = models.f_getGuide();
  const step = steps.find(([type]) => guide.f_toCheckShowGuide(type));
  if (!step) return;
  const [type, find] = step;
  const found = find(view);
  if (found) guide.pointAt(view, ...found);
  else guide.f_continueGuide(type);
}
