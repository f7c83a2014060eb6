import { models } from '../../core/registry/models';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { ActivityEvent } from '../framework/ActivityConst';
import { NewYearActEvent } from './NewYearActConst';

/** The sign-in of a holiday. */
export class NewYearQiandaoModel extends BaseModel_T {
  /** Claimed days. */
  declare $_idList: readonly number[];
  /** Current day of the holiday, 1-based; 0 until the server has sent it. */
  declare $_curId: number;

  override f_init(): void {
    this.$_idList = [];
    this.$_curId = 0;
    this.redsDependOn(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE]);
  }

  f_setHaveId(days: readonly number[]): void {
    this.$_idList = days;
    this.changed();
  }
  f_updateList(day: number): void {
    this.f_setHaveId([...this.$_idList, day]);
  }
  f_setCurId(day: number): void {
    this.$_curId = day;
    this.changed();
  }
  private changed(): void {
    this.updateReds();
    this.raise(NewYearActEvent.$_QIANDAO_GET_AWARD);
  }

  get f_qiandaoRed(): boolean {
    return models.f_getNewYearAct().f_isOpen && this.$_curId > 0 && !this.$_idList.includes(this.$_curId);
  }
  override get reds(): Reds {
    return {
      [RedId.HOLIDAY_SIGN_IN]: () => this.f_qiandaoRed,
      [RedId.HOLIDAY]: () => models.f_getNewYearAct().isRed,
    };
  }
}
