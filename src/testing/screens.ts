import { ViewId } from '../core/ViewId';
import { Manager_T } from '../framework/Manager_T';

/** Views that tests cannot open at any time, because they need certain data or a certain situation. */
const OPENED_BY_THE_GAME: number[] = [
  ViewId.CHECK_NEW,
  ViewId.CREATE_ROLE,
  ViewId.DI_LAO_OVER_WIN,
  ViewId.FLOAT_MSG,
  ViewId.GAME_OVER_FAIL,
  ViewId.GAME_OVER_WIN,
  ViewId.G_POINT_FIGHT,
  ViewId.HUISHOU_CS_SELECT,
  ViewId.HUISHOU_FJ_SELECT,
  ViewId.HUISHOU_PREVIEW,
  ViewId.LOGIN,
  ViewId.MAO_XIAN_CONSUME,
  ViewId.MAO_XIAN_OVER,
  ViewId.MAO_XIAN_SWEET_INFO1,
  ViewId.PRELOAD,
  ViewId.RECONNECT,
];
/** Returns the ids of all views that tests can open at any time. */
export const screens = () =>
  [...Manager_T.$_view.$_viewCls.keys()].filter((view) => !OPENED_BY_THE_GAME.includes(view));
