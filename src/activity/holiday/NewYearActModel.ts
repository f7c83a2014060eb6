import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { Run } from '../framework/activities';
import { running } from '../framework/running';
import type { NewYearActCVO } from './tables';

/** A holiday with a sign-in and a boss. */
export class NewYearActModel extends BaseModel_T {
  get f_runs(): Run[] {
    return running(GameManager.cvo.f_getNewYearAct().f_getAllInfo());
  }
  get f_isOpen(): boolean {
    return this.f_runs.length > 0;
  }
  /** Row of the current holiday. If several are running, the first one counts. */
  get row(): NewYearActCVO | undefined {
    return GameManager.cvo.f_getNewYearAct().f_getSinglyInfo(this.f_runs[0]?.id ?? 0);
  }
  get isRed(): boolean {
    return models.f_getNewYearQiandao().f_qiandaoRed || models.f_getNewYearBoss().f_bossRed;
  }
}
