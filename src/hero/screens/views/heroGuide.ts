import { models } from '../../../core/registry/models';
import type { DisplayObject } from '../../../engine';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { GuideInfo } from '../../../home/guide/GuideInfo';
import type { HeroLevTab } from '../heroTabs';
import type { HeroView } from './HeroView';

type Step = readonly [type: number, point: (view: HeroView, info: GuideInfo) => boolean];

function pointAt(info: GuideInfo, target: DisplayObject, next: () => void, view: HeroView): true {
  info.$_width = target.width;
  info.$_height = target.height;
  info.f_updatePos(target);
  info.f_updateClickObj(() => target, view);
  info.f_nextCallBack(next, view);
  return true;
}

/** The steps that the hero screen takes part in, the first that is due first. */
const steps: readonly Step[] = [
  [
    GuideConst.$_TYPE_ONE_KEY_EQM,
    (view, info) => {
      const { $_eqmView: panel } = view;
      return !!panel && pointAt(info, panel.$_btnEqmBack, () => panel.f_onClickEqm(), view);
    },
  ],
  [
    GuideConst.$_TYPE_HERO_POS,
    (view, info) => {
      view.$_scroller.scrollPolicyH = 'off';
      return pointAt(info, view.$_scroller, () => view.f_selectGuided(), view);
    },
  ],
  [
    GuideConst.$_TYPE_HERO_LEV,
    (view, info) => {
      const tab = view.$_curView as HeroLevTab | null;
      if (!tab?.f_isLevUpState?.()) return false;
      view.$_scroller.scrollPolicyH = 'off';
      return pointAt(info, tab.f_btnBack, () => tab.f_clickLevUp(false), view);
    },
  ],
  [GuideConst.$_TYPE_HERO_BACK, (view, info) => pointAt(info, view.$_btnCloseBack, () => view.f_close(), view)],
];

/** Points at what the new player is to tap. */
export function showHeroGuide(view: HeroView): void {
  const guide = models.get('f_getGuide');
  const step = guide && steps.find(([type]) => guide.f_toCheckShowGuide(type));
  if (!step) return;
  const [type, point] = step;
  if (guide.$_guideInfo && point(view, guide.$_guideInfo)) guide.f_showGuide();
  else guide.f_continueGuide(type);
}
