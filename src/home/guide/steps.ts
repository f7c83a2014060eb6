import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import type { HeroItem } from '../../hero/screens/views/HeroItem';
import type { HeroSelectItem } from '../../hero/screens/views/HeroSelectItem';
import type { HeroSelectView } from '../../hero/screens/views/HeroSelectView';
import type { HeroView } from '../../hero/screens/views/HeroView';
import { quickCounts } from '../../scene/quickfight/counts';
import { GuideConst } from './GuideConst';
import type { GuideInfo } from './GuideInfo';
import type { GuideCVO } from './tables';

const G = GuideConst;
const isOpen = (view: number) => Manager_T.$_view.f_isOpenning(view);
const scene = () => models.f_getScene();
const team = () => models.f_hero;
const recruiting = () => models.f_zhaomu;

/** Of a draw: the hero is revealed, and then shown with a way back. */
const RESULTS = [ViewId.ZHAOMU_RESULT, ViewId.ZHAOMU_ONE_RESULT, ViewId.ZHAOMU_TEN_RESULT];
const MINUTE = 60;

/**
 * Steps of which no screen tells that they are done: the player is where the button leads, or has what he was to get. So
 * nobody is asked either for what he has done by himself.
 */
const done: Readonly<Record<number, (step: GuideCVO) => boolean>> = {
  [G.$_TYPE_HOME_ROLE_BTN]: () => isOpen(ViewId.HERO),
  [G.$_TYPE_HOME_BAG]: () => isOpen(ViewId.BAG),
  [G.$_TYPE_HOME_AIM_TASK]: () => isOpen(ViewId.AIM_TASK),
  [G.$_TYPE_HOME_ZHENGZHAN]: () => scene().f_isShowHook && scene().f_isOnyScene,
  [G.$_TYPE_HOME_YEWAI_BTN]: () => scene().f_isShowYewai && scene().f_isOnyScene,
  [G.$_TYPE_HOME_MAIN]: () => scene().f_isShowMain && scene().f_isOnyScene,
  // Who is in a guild has nothing to look for.
  [G.$_TYPE_HOME_GUILD]: () => scene().f_isShowGuild,
  [G.$_TYPE_QUICK_GAIN]: () => isOpen(ViewId.QUICK_FIGHT_TIP),
  [G.$_TYPE_SHOP_BACK]: () => !isOpen(ViewId.SHOP),
  // Nor can he put anybody where there is no room, or nobody to put there.
  [G.$_TYPE_HERO_UP_COMBAT]: ({ f_argNumber: position }) =>
    !!position &&
    (!!team().f_getItemByPos(position) ||
      position > (models.$_role?.f_battleCnt ?? 0) ||
      !team().candidates(position).length),
  [G.$_TYPE_ONE_KEY_EQM]: () => isOpen(ViewId.HERO) && !models.f_getItems().f_getBestEqms(team().f_selectPos).length,
  [G.$_TYPE_HERO_POS]: ({ f_argNumber: position }) =>
    !!position && isOpen(ViewId.HERO) && team().f_selectPos === position,
  [G.$_TYPE_HERO_BACK]: () => !isOpen(ViewId.HERO),
  [G.$_TYPE_ZHAOMU_FREE]: () => [...recruiting().$_infoObj.values()].some(({ $_totalCnt }) => $_totalCnt > 0),
  [G.$_TYPE_ZHAOMU_RESULT_BACK]: () => !recruiting().f_isWaiting && !RESULTS.some(isOpen),
  [G.$_TYPE_ZHAOMU_BACK]: () => !isOpen(ViewId.ZHAOMU),
  // The server gives nothing for less.
  [G.$_TYPE_HOOK_GAIN]: () => {
    const { $_hookTime } = models.f_getBattle();
    return $_hookTime > 0 && serverSeconds() - $_hookTime < MINUTE;
  },
  // The next one costs diamonds.
  [G.$_TYPE_QUICK_GAIN_BTN]: () => quickCounts().free <= 0,
};
/** The player is to open the first screen of the guide, and it is open. */
const isEntry = ({ $_groupId, $_guideType }: GuideCVO): boolean =>
  G.f_getEnterViewGuideType($_groupId) === $_guideType && !!G.f_getGuideViewID($_groupId)?.some(isOpen);
export const isDone = (step: GuideCVO): boolean => done[step.$_guideType]?.(step) ?? isEntry(step);

// A cell of the line-up, and one of the list of those who could stand there
const PLACE = { width: 112, height: 130 };
const CHOICE = { width: 146, height: 192 };

/** The position that is to be filled, and then whom to put there. True when there is something to point at. */
export function pointAtHero({ f_argNumber: position }: GuideCVO, info: GuideInfo): boolean {
  const chooser = Manager_T.$_view.f_getView<HeroSelectView>(ViewId.HERO_CHOOSER);
  const view = Manager_T.$_view.f_getView<HeroView>(ViewId.HERO);
  if (!chooser && !view) return false;
  const cell = () => {
    if (chooser) return cells<HeroSelectItem>(chooser)[0]?.$_clickLayer;
    return view && cells<HeroItem>(view)[position - 1]?.$_commonLayer;
  };
  const { width, height } = chooser ? CHOICE : PLACE;
  info.f_updateClickObj(() => {
    info.f_updatePos(cell());
    info.$_width = width;
    info.$_height = height;
  }, chooser ?? view);
  return true;
}
export function cells<Cell>({ $_scroller }: HeroSelectView | HeroView): Cell[] {
  return (($_scroller?.f_container as ScrollerContainer2 | null)?.f_showItems ?? []) as Cell[];
}
