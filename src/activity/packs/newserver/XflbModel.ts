import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { serverClock } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { events } from '../../../framework/events';
import { RedId } from '../../../home/red/RedId';
import { HubRule } from '../../framework/ActivityConst';
import type { Run } from '../../framework/activities';
import { isSeenSince, seeNow } from '../../framework/seen';
import type { XflbInfo } from './messages';
import type { XflbCVO } from './tables';

/** Raised on the model. */
export const XflbEvent = events(
  /** The list of packs has changed. */
  '$_INFO',
  /** The player has selected another pack. */
  '$_CHANGE_ICON',
);

/** Number of days for which a server counts as new. */
const NEW_SERVER_DAYS = 7;

/** Packs that a new server sells for some days. */
export class XflbModel extends BaseModel_T {
  /** The packs on sale, ordered by id. */
  declare $_infoArr: readonly XflbInfo[];
  /** Id of the selected pack. */
  declare $_ChooseID: number;
  /** Ids of the roles that have opened the page since the client started. */
  declare private seenBy: Set<number>;

  override f_init(): void {
    this.$_infoArr = [];
    this.$_ChooseID = 0;
    this.seenBy ??= new Set();
  }
  /** Call after changes, to update the red dots. */
  f_setData(): void {
    this.updateReds();
  }

  f_setInfoArr(packs: readonly XflbInfo[]): void {
    this.$_infoArr = packs.filter(({ id }) => this.f_row(id)).sort((a, b) => a.id - b.id);
    this.raise(XflbEvent.$_INFO);
    this.updateReds();
  }
  f_row(id: number): XflbCVO | undefined {
    return GameManager.cvo.f_getXFLB().f_getInfo(id);
  }

  /** Index of the selected pack; 0 if it is no longer on sale. */
  get $_index(): number {
    return Math.max(
      0,
      this.$_infoArr.findIndex(({ id }) => id === this.$_ChooseID),
    );
  }
  set $_index(index: number) {
    this.$_ChooseID = this.$_infoArr[index]?.id ?? 0;
    this.raise(XflbEvent.$_CHANGE_ICON);
  }
  get f_chosen(): XflbInfo | undefined {
    return this.$_infoArr[this.$_index];
  }
  /** Returns how often the player can still buy a pack. */
  f_rest({ id, num }: XflbInfo): number {
    return Math.max(0, (this.f_row(id)?.$_amount ?? 0) - num);
  }

  /** All packs count as one activity, because they share a page. */
  get f_runs(): Run[] {
    return this.$_infoArr.length ? [{ end: Math.max(...this.$_infoArr.map(({ $_endTime }) => $_endTime)) }] : [];
  }

  // Red dots

  override get reds(): Reds {
    return {
      [RedId.NEW_SERVER_PACKS]: () => this.$_isRed && this.$_infoArr.length > 0,
      [RedId.ACTIVITIES_NEW]: () => this.f_isNew(),
    };
  }
  /** True until the role opens the page for the first time since the client started. */
  get $_isRed(): boolean {
    return !this.seenBy.has(models.$_role?.id ?? 0);
  }
  /** True if the icon of the main activity hub shows the "new" label because of these packs. */
  f_isNew(): boolean {
    return OpenCVO.f_isOpenOne(HubRule.ACTIVITIES) && this.f_isCheckChange();
  }
  /** True if the server is new and a pack has been added since the player last opened the page. */
  f_isCheckChange(): boolean {
    const isNewServer = serverClock().f_serverOpenDays <= NEW_SERVER_DAYS;
    return (
      isNewServer && this.$_infoArr.some(({ $_startTime }) => !isSeenSince(SaveDataUtil.$_XFLB_CHANGE, $_startTime))
    );
  }
  /** Call when the player opens the page. */
  f_see(): void {
    this.seenBy.add(models.$_role?.id ?? 0);
    seeNow(SaveDataUtil.$_XFLB_CHANGE);
    models.red.f_follow(this);
  }
}
