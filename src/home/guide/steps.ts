import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { ScrollerContainer2 } from '../../framework/ui/scroll/ScrollerContainer2';
import type { ZhaomuView } from '../../hero/recruit/draw/views/ZhaomuView';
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

/** Screens that show the heroes whom the player has recruited. */
const DRAW_RESULTS = [ViewId.ZHAOMU_RESULT, ViewId.ZHAOMU_ONE_RESULT, ViewId.ZHAOMU_TEN_RESULT];
/** Steps in which the player closes a screen with its own button. */
const CLOSING_STEPS = [
  ...[G.$_TYPE_AIM_BACK, G.$_TYPE_AIM_SHENQI_BACK, G.$_TYPE_ARENA_BACK, G.$_TYPE_TOWER_BACK],
  ...[G.$_TYPE_EQM_UP_BACK, G.$_TYPE_YONGZHE_BACK, G.$_TYPE_MX_ENTER_BACK, G.$_TYPE_HERO_INFO_BACK],
];

/**
 * For each step type, a function that returns true if the player has done the step. It is needed if no screen reports
 * the end of the step, or if the player can do the step before the guide asks for it.
 */
const completionChecks: Readonly<Record<number, (step: GuideCVO) => boolean>> = {
  [G.$_TYPE_HOME_ROLE_BTN]: () => isOpen(ViewId.HERO),
  [G.$_TYPE_HOME_BAG]: () => isOpen(ViewId.BAG),
  [G.$_TYPE_HOME_AIM_TASK]: () => isOpen(ViewId.AIM_TASK),
  [G.$_TYPE_HOME_ZHENGZHAN]: () => scene().f_isShowHook && scene().f_isOnyScene,
  [G.$_TYPE_HOME_YEWAI_BTN]: () => scene().f_isShowYewai && scene().f_isOnyScene,
  [G.$_TYPE_HOME_MAIN]: () => scene().f_isShowMain && scene().f_isOnyScene,
  // The button shows the guild grounds to guild members, and a list of guilds to other players. For these players,
  // `GuildCreatePanel` ends the step when the list closes.
  [G.$_TYPE_HOME_GUILD]: () => scene().f_isShowGuild,
  [G.$_TYPE_QUICK_GAIN]: () => isOpen(ViewId.QUICK_FIGHT_TIP),
  [G.$_TYPE_SHOP_BACK]: () => !isOpen(ViewId.SHOP),
  // Also done if the position is locked or no hero is available for it.
  [G.$_TYPE_HERO_UP_COMBAT]: (step) => {
    const position = positionOf(step);
    return (
      !!team().f_getItemByPos(position) ||
      position > (models.$_role?.f_battleCnt ?? 0) ||
      !team().candidates(position).length
    );
  },
  [G.$_TYPE_ONE_KEY_EQM]: () => isOpen(ViewId.HERO) && !models.f_getItems().f_getBestEqms(team().f_selectPos).length,
  [G.$_TYPE_HERO_POS]: ({ f_argNumber: position }) =>
    !!position && isOpen(ViewId.HERO) && team().f_selectPos === position,
  [G.$_TYPE_HERO_BACK]: () => !isOpen(ViewId.HERO),
  // Done if today's free draw is used up and the next hero would cost diamonds. This happens if the connection was lost
  // before the guide was completed.
  [G.$_TYPE_ZHAOMU_FREE]: () => {
    const pool = Manager_T.$_view.f_getView<ZhaomuView>(ViewId.ZHAOMU)?.$_cvo;
    return !!pool && recruiting().f_getInfo(pool.id).$_freeCnt > 0 && !recruiting().f_isShowRed1(pool);
  },
  [G.$_TYPE_ZHAOMU_RESULT_BACK]: () => !recruiting().f_isWaiting && !DRAW_RESULTS.some(isOpen),
  [G.$_TYPE_ZHAOMU_BACK]: () => !isOpen(ViewId.ZHAOMU),
  // Done if the boss of the step's checkpoint is defeated. Normally, the result screen ends this step. But if the player
  // reconnects after the victory, the guide starts again from its first step. Without this check, it would lead him to
  // the next boss.
  [G.$_TYPE_MAINLINE_BOSS]: ({ $_guanqiaId: checkpoint }) =>
    !!checkpoint && (models.$_role?.f_checkPoint ?? 0) >= checkpoint,
  // Also done if the player has left the screen in another way, for example with a link after a defeat. While a battle is
  // loading, all screens are closed, but they open again after it.
  ...Object.fromEntries(
    CLOSING_STEPS.map((type) => [type, () => scene().f_isOnyScene && !models.f_getBattle().$_needToEnterMapId]),
  ),
  // Done if the player has no free quick fight (`scene/quickfight`) left. More quick fights cost diamonds.
  [G.$_TYPE_QUICK_GAIN_BTN]: () => quickCounts().free <= 0,
};
/** Returns true if this step leads to the first screen of its guide, and a screen of that guide is already open. */
const isGuideScreenOpen = ({ $_groupId, $_guideType }: GuideCVO): boolean =>
  G.f_getEnterViewGuideType($_groupId) === $_guideType && !!G.f_getGuideViewID($_groupId)?.some(isOpen);
export const isDone = (step: GuideCVO): boolean =>
  completionChecks[step.$_guideType]?.(step) ?? isGuideScreenOpen(step);

/** Returns the position for which the player selects a hero. If the step names none, this is the first empty one. */
const positionOf = ({ f_argNumber }: GuideCVO): number =>
  f_argNumber || models.f_getItems().f_getHeroStore().f_getBattleList().indexOf(undefined) + 1 || 1;

/** Size of a position in the line-up. */
const POSITION_CELL = { width: 130, height: 160 };
/** Size of a hero in the list of available heroes. */
const HERO_CELL = { width: 146, height: 176 };

/**
 * Registers the target of the step in which the player puts a hero into the line-up: the first hero if the list of
 * available heroes is open, otherwise the position on the hero screen. Returns false if both screens are closed.
 */
export function pointAtHero(step: GuideCVO, info: GuideInfo): boolean {
  const chooser = Manager_T.$_view.f_getView<HeroSelectView>(ViewId.HERO_CHOOSER);
  const view = Manager_T.$_view.f_getView<HeroView>(ViewId.HERO);
  if (!chooser && !view) return false;
  const cell = () => {
    // Until the server has placed the chosen hero, do not ask the player to choose another one for the same position.
    if (team().isMovingHero) return undefined;
    if (chooser) return cells<HeroSelectItem>(chooser)[0]?.$_clickLayer;
    return view && cells<HeroItem>(view)[positionOf(step) - 1]?.$_commonLayer;
  };
  const { width, height } = chooser ? HERO_CELL : POSITION_CELL;
  info.f_updateClickObj(() => {
    info.f_updatePos(cell());
    info.$_width = width;
    info.$_height = height;
  }, chooser ?? view);
  return true;
}
/** Returns the visible rows or cells in the list of the view. */
export function cells<Cell>({ $_scroller }: HeroSelectView | HeroView): Cell[] {
  return (($_scroller?.f_container as ScrollerContainer2 | null)?.f_showItems ?? []) as Cell[];
}
