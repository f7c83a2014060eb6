import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { send } from '../../core/net/message';
import { serverClock } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { LocalStorageManager } from '../../core/save/LocalStorageManager';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { events } from '../../framework/events';
import { XuanyaoInfoCMD } from './messages';
import type { XuanyaoEntry, XuanyaoInfo } from './records';
import type { XuanyaoCVO } from './tables';

export const XuanyaoEvent = events('$_INFO');

// A presentation is a window that opens by itself and shows the best players of the server.

const STORAGE_KEY = LocalStorageManager.$_xuanyao;
/**
 * Type of the presentations that show members of a guild, sorted by their position in the guild. The sample world has
 * no presentations of this type.
 */
const GUILD_MEMBERS = 0;
/**
 * Ids of the presentations that are switched off for a day, by role id and start of the day (server seconds). If the
 * player switches one on again, 0 replaces its id.
 */
type Stored = Record<number, Record<number, number[]> | undefined>;

export class XuanyaoModel extends BaseModel_T {
  /** Players of the presentations, by type and group. */
  declare $_infos: Record<number, Record<number, XuanyaoInfo[]>>;
  /** Ids of the presentations that have opened since the login. */
  declare $_nowIdList: number[];
  declare $_openCount: number;

  override f_init(): void {
    this.$_infos = {};
    this.$_nowIdList = [];
    this.$_openCount = 0;
  }
  /**
   * Requests the presentations after a login, but not after a reconnection. The response could contain new
   * presentations, and they would open in the middle of the day.
   */
  override f_afterLogin(first: boolean): void {
    if (first) send(XuanyaoInfoCMD);
  }
  override f_popUp(): boolean {
    return this.f_openView();
  }

  f_initData(entries: readonly XuanyaoEntry[]): void {
    this.$_infos = {};
    for (const { $_typeId: type, $_groupId: group, $_players } of entries) {
      if (!$_players.length) continue;
      const players = [...$_players];
      if (type === GUILD_MEMBERS) players.sort((a, b) => a.$_guildjob - b.$_guildjob || a.$_roleid - b.$_roleid);
      this.$_infos[type] ??= {};
      this.$_infos[type][group] = [...(this.$_infos[type][group] ?? []), ...players];
    }
    this.raise(XuanyaoEvent.$_INFO);
  }
  f_getInfo(type: number, group = 0, index = 0): XuanyaoInfo | undefined {
    return this.$_infos[type]?.[group]?.[index];
  }

  /**
   * Opens the next presentation that the player has neither seen nor switched off for today. Returns false if there is
   * none.
   */
  f_openView(): boolean {
    const table = GameManager.cvo.f_getXuanyao();
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_XUANYAO) || !(this.$_openCount < table.f_openTimesLimit)) return false;
    const seen = [...this.$_nowIdList, ...this.$_daySelfIdList];
    const [next] = Object.entries(this.$_infos)
      .flatMap(([type, groups]) => Object.keys(groups).map((group) => table.f_getCVO(Number(type), Number(group))))
      .filter((row): row is XuanyaoCVO => !!row?.f_isCondOk && !seen.includes(row.id))
      .sort((a, b) => a.$_sort - b.$_sort);
    if (!next) return false;
    this.$_nowIdList.push(next.id);
    this.$_openCount++;
    open(ViewId.XUANYAO, next.$_typeId, next.$_groupId);
    return true;
  }

  // Presentations that the player has switched off for today. They are saved on the device.

  private get stored(): Stored {
    return Object(GameManager.$_localStorage.f_getItem(STORAGE_KEY)) as Stored;
  }
  private get today(): number {
    return serverClock().f_getZeroSec();
  }
  get $_daySelfIdList(): readonly number[] {
    const list = this.stored[models.$_role?.id ?? 0]?.[this.today];
    return Array.isArray(list) ? list : [];
  }
  switchOffToday(row: number, isOff: boolean): void {
    const ids = this.$_daySelfIdList;
    const daysOfRole = { [this.today]: isOff ? [...ids, row] : ids.map((id) => (id === row ? 0 : id)) };
    GameManager.$_localStorage.f_setItem(STORAGE_KEY, { ...this.stored, [models.$_role?.id ?? 0]: daysOfRole });
  }
}
