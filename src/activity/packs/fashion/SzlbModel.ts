import { GameManager } from '../../../core/GameManager';
import { BaseModel_T } from '../../../framework/BaseModel_T';
import { events } from '../../../framework/events';
import type { Run } from '../../framework/activities';
import { runningOnDays } from '../../framework/onDays';
import type { SzlbInfo } from './messages';
import type { SzlbCVO } from './tables';

/** Raised on the model when the purchase counts have changed. */
export const SzlbEvent = events('$_INFO');

/** Costume packs that cost money, each available for some days. */
export class SzlbModel extends BaseModel_T {
  /** Purchase counts. */
  declare $_Info: readonly SzlbInfo[];

  override f_init(): void {
    this.$_Info = [];
  }
  f_setInfo(packs: readonly SzlbInfo[]): void {
    this.$_Info = packs;
    this.raise(SzlbEvent.$_INFO);
  }

  get f_runs(): Run[] {
    return runningOnDays(GameManager.cvo.f_getSZLB().f_getAllInfo());
  }
  /** Returns the id of the first running pack in a hub; 0 if there is none. */
  f_checkisActid(viewIndex: number): number {
    return this.f_runs.find(({ at }) => at === viewIndex)?.id ?? 0;
  }
  /** Returns how often the player can still buy a pack. */
  f_rest({ id, $_count }: SzlbCVO): number {
    const bought = this.$_Info.find((info) => info.id === id)?.$_count ?? 0;
    return Math.max(0, $_count - bought);
  }
}
