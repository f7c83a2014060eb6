import { LogType_T } from '../../framework/LogType_T';
import { i16, row } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { GameManager } from '../GameManager';
import type { MessageFlag } from './ConditionConst';
import { byKey, column } from './columns';
import { OpenCVO } from './OpenCVO';

const texts = column((text) => (text ? text.split('|') : []));

/** Parameters that a link passes to its target. */
export type LinkParams = readonly (string | number)[];

/** A row of the jump-link table: a place in the game to which views, tasks and texts can lead the player. */
export class ViewLinkCVO extends row({
  id: i16,
  /** Id of the unlock rule (`OpenCVO`) that must be met, or 0. */
  $_openId: i16,
  /** Type of the link (`LinkType`), which decides what it opens. */
  $_viewId: i16,
  $_params: texts,
}) {
  // Ids of rows

  static readonly $_SHOP_HERO = 901;
  static readonly $_SHOP_EQM = 902;
  static readonly $_SHOP_GUILD_HUOYUE = 903;
  static readonly $_SHOP_ARENA = 904;
  static readonly $_SHOP_REAL_RRENA = 911;
  static readonly $_RANK_ARENA = 2001;
  static readonly $_TEQUAN = 3102;
  static readonly $_SHEGNDIAN = 3500;
  static readonly $_JINGLING = 6200;
  static readonly $_AIM_TASK = 7000;
  static readonly $_ACT_PUSH = 11300;

  /**
   * Follows the link with this id. `params` replaces the parameters of the link. Returns false if nothing has been
   * opened.
   */
  static f_gotoTo(id: number, params?: LinkParams | null, type: ViewOpenType = ViewOpenType_T.$_GOTO): boolean {
    if (!id) return false;
    const link = GameManager.cvo.f_getViewLink().f_getCvo(id);
    if (link) return link.f_openView(params, type);
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `未实现的界面链接id:${id}`);
    return false;
  }

  /** Opens the target. If it is locked, tells the player why instead, and returns false. */
  f_openView(params?: LinkParams | null, type: ViewOpenType = ViewOpenType_T.$_GOTO): boolean {
    if (!this.f_isOpen(true)) return false;
    return GameManager.$_link.f_link(this.$_viewId, type, ...(params?.length ? params : this.$_params));
  }
  /** Whether the unlock rule of the link is met. */
  f_isOpen(flag: MessageFlag = false): boolean {
    return !this.$_openId || OpenCVO.f_isOpenOne(this.$_openId, flag);
  }
  /** Returns the reason why the target is locked. */
  f_getOpenDesc(flag: MessageFlag): string {
    return GameManager.cvo.f_getOpen().f_getCVO(this.$_openId)?.f_getOpenDesc(flag) ?? '';
  }
}

export class ViewLinkDicCVO extends row({ $_data: byKey(ViewLinkCVO, (r) => r.id) }) {
  f_getCvo(id: number): ViewLinkCVO | undefined {
    return this.$_data.f_get(id);
  }
}
