import { ActivityEvent } from '../../activity/framework/ActivityConst';
import type { Run } from '../../activity/framework/activities';
import { runningRows } from '../../activity/framework/running';
import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import type { ClaimState } from '../../tasks/claim';
import { AccRechargeInfoData } from './messages';
import type { AccRechargeCVO } from './tables';

const { $_NORMAL_TIME, $_SERVER_TIME, $_LOOP } = GameConst;
/** Schedule types of the activities. */
const TYPES = [$_NORMAL_TIME, $_SERVER_TIME, $_LOOP];

/**
 * Gifts for the total recharge during an activity. Activities of different schedule types can run at the same time.
 */
export class AccRechargeModel extends BaseModel_T {
  /** The player's state by activity. */
  declare private $_awardInfo: ReadonlyMap<number, AccRechargeInfoData>;

  override f_init(): void {
    this.$_awardInfo = new Map();
  }
  override get reds(): Reds {
    return {
      [RedId.RECHARGE_SUM]: () => this.f_isRed($_NORMAL_TIME),
      [RedId.RECHARGE_SUM_DAYS]: () => this.f_isRed($_SERVER_TIME),
      [RedId.RECHARGE_SUM_ROUNDS]: () => this.f_isRed($_LOOP),
    };
  }

  f_setInfo(all: readonly AccRechargeInfoData[]): void {
    this.$_awardInfo = new Map(all.map((info) => [info.$_actId, info]));
    this.change();
  }
  f_updateMoney(activity: number, $_money: number): void {
    this.update(activity, { $_money });
  }
  f_updateAward(activity: number, gift: number): void {
    this.update(activity, { $_giftId: [...this.f_getAwardinfo(activity).$_giftId, gift] });
  }
  private update(activity: number, changes: Partial<AccRechargeInfoData>): void {
    const info = new AccRechargeInfoData({ ...this.f_getAwardinfo(activity), ...changes });
    this.$_awardInfo = new Map([...this.$_awardInfo, [activity, info]]);
    this.change();
  }
  private change(): void {
    this.updateReds();
    this.raise(ActivityEvent.$_ACC_RECHARGE);
  }

  /** Returns the player's state in an activity. It is empty if the server has not sent it. */
  f_getAwardinfo(activity: number): AccRechargeInfoData {
    return this.$_awardInfo.get(activity) ?? new AccRechargeInfoData({ $_actId: activity });
  }
  /** Returns the gifts of the running activities of a schedule type, ordered by activity and gift. */
  f_getIds(type: number): AccRechargeCVO[] {
    return this.current(type).map(([row]) => row);
  }
  /** Like `f_getIds`, but returns each gift together with the begin and end of its activity. */
  private current(type: number) {
    const rows = GameManager.cvo.f_getAccRecharge().f_getAllInfo();
    return runningRows(rows.filter(({ $_timeType }) => $_timeType === type));
  }
  /** For each schedule type with running activities, the start and end of the first one. */
  get f_runs(): Run[] {
    return TYPES.flatMap((type) => {
      const [first] = this.current(type);
      return first ? { id: type, at: type, begin: first[1][0], end: first[1][1] } : [];
    });
  }

  stateOf({ id, $_giftId, $_gold }: AccRechargeCVO): ClaimState {
    const info = this.f_getAwardinfo(id);
    if (info.$_giftId.includes($_giftId)) return 'claimed';
    return info.$_money >= $_gold ? 'ready' : 'open';
  }
  f_isRed(type: number): boolean {
    const level = models.$_role?.f_level ?? 0;
    return this.f_getIds(type).some((row) => row.lv <= level && this.stateOf(row) === 'ready');
  }
}
