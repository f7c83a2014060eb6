import type { Run } from '../../../activity/framework/activities';
import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { serverMilliseconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { JyzhEvent } from './JyzhConst';
import { type JyzhInfo, JyzhZhaomuCMD } from './messages';
import type { JyzhResCVO } from './tables';

/** The running recruiting events, and the result of the last draw. */
export class JyzhModel extends BaseModel_T {
  declare $_actInfo: JyzhInfo[];
  declare $_zhaomuResult: ItemsModelInfo[] | null;
  /** Event whose page the player has opened last. The button "draw again" on the result uses it. */
  declare $_zhaomuCVO: JyzhResCVO | null;

  override f_init(): void {
    super.f_init();
    this.$_actInfo = [];
    this.$_zhaomuResult = null;
    this.$_zhaomuCVO = null;
    this.redsDependOn(this, [JyzhEvent.$_INFO, JyzhEvent.$_UPDATE_INFO, JyzhEvent.$_UPDATE_BOX_GAIN]);
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
  }

  // Updates from the server

  f_setInfo(list: JyzhInfo[]): void {
    this.$_actInfo = list;
    this.raise(JyzhEvent.$_INFO);
  }
  f_updateInfo(id: number, free: number, freeTime: number, total: number, sinceFeatured: number): void {
    const info = this.f_getInfo(id);
    const counts = { $_freeCount: free, $_freeTime: freeTime, $_totalCount: total, $_baodiCount: sinceFeatured };
    if (info) Object.assign(info, counts);
    this.raise(JyzhEvent.$_UPDATE_INFO);
  }
  f_updatepickArr(id: number, reward: number): void {
    this.f_getInfo(id)?.$_rewardArr.push(reward);
    this.raise(JyzhEvent.$_UPDATE_BOX_GAIN);
  }
  /** Result of the last draw. Setting it opens the view that reveals the heroes, and closes the previous result. */
  get f_zhaomuResult(): ItemsModelInfo[] | null {
    return this.$_zhaomuResult;
  }
  set f_zhaomuResult(v: ItemsModelInfo[] | null) {
    this.$_zhaomuResult = v;
    Manager_T.$_view.f_hide(ViewId.JYZH_ONE_RESULT);
    Manager_T.$_view.f_hide(ViewId.JYZH_TEN_RESULT);
    if (v?.length) open(ViewId.JYZH_RESULT, v);
  }
  f_clearZhaomuResult(): void {
    this.$_zhaomuResult = null;
  }
  /** Whether a draw is waiting for its response. Prevents a second draw by a double tap. */
  get f_isWaiting(): boolean {
    return isPending(JyzhZhaomuCMD);
  }

  // Events

  get f_isOpen(): boolean {
    return this.$_actInfo.length > 0;
  }
  f_getInfo(id: number): JyzhInfo | undefined {
    return this.$_actInfo.find((info) => info.id === id);
  }
  /** Seconds until the event ends, 0 if it has ended or is unknown. */
  f_getLeft(id: number): number {
    const now = Math.floor(serverMilliseconds() / 1000);
    return Math.max(0, (this.f_getInfo(id)?.$_endTime ?? 0) - now);
  }
  get f_runs(): Run[] {
    const table = GameManager.cvo.f_getjyzh();
    return this.$_actInfo.map(({ id, $_endTime }) => ({ id, at: table.f_getZhaomu(id)?.$_viewIndex, end: $_endTime }));
  }
  /** Returns the id of the event that is running on a tab. If there is none, returns 0. */
  f_checkisActid(viewIndex: number): number {
    const table = GameManager.cvo.f_getjyzh();
    const isOnTab = ({ id }: JyzhInfo) => table.f_getZhaomu(id)?.$_viewIndex === viewIndex && this.f_getLeft(id) > 0;
    return this.$_actInfo.find(isOnTab)?.id ?? 0;
  }
  f_setZhaomuCVO(row: JyzhResCVO | null): void {
    this.$_zhaomuCVO = row;
  }
  f_getZhaomuCVO(): JyzhResCVO | null {
    return this.$_zhaomuCVO;
  }
  f_isShowBigCard(entry: ItemsModelInfo | null | undefined): boolean {
    return (entry?.cvo?.f_quality ?? 0) >= QualityConst.$_PURPLE;
  }

  // Rewards for a number of draws

  /** Returns the index of the first unclaimed reward, -1 if the player has claimed all of them. */
  f_isFirstCheck(id: number): number {
    const claimed = this.f_getInfo(id)?.$_rewardArr ?? [];
    return GameManager.cvo
      .f_getjyzh()
      .f_getReward(id)
      .findIndex(({ $_rewardid }) => !claimed.includes($_rewardid));
  }
  f_isCanGetAward(id: number): boolean {
    const info = this.f_getInfo(id);
    const next = GameManager.cvo.f_getjyzh().f_getReward(id)[this.f_isFirstCheck(id)];
    return !!info && !!next && info.$_totalCount >= next.$_count;
  }

  // Red dots

  f_isFreeZhaomu(id: number): boolean {
    const free = GameManager.cvo.f_getjyzh().f_getZhaomu(id)?.$_freecnt ?? 0;
    return free - (this.f_getInfo(id)?.$_freeCount ?? 0) > 0;
  }
  /** Whether the player can draw ten heroes for items or a voucher. */
  f_isTenZhaomu(id: number): boolean {
    const row = GameManager.cvo.f_getjyzh().f_getZhaomu(id);
    return !!row?.$_loss2Item?.f_isEnough() || !!row?.$_loss2Item2?.f_isEnough();
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    return { [RedId.EVENT_RECRUITING]: () => this.isRed(0), [RedId.EVENT_RECRUITING_2]: () => this.isRed(1) };
  }
  private isRed(viewIndex: number): boolean {
    const id = this.f_checkisActid(viewIndex);
    return !!id && (this.f_isFreeZhaomu(id) || this.f_isTenZhaomu(id) || this.f_isCanGetAward(id));
  }
}
