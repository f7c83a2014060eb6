import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, pair } from '../../framework/layout';

/** Claims what a tier gives on a day, by the row's id. */
export class ChaozhishouchongAwardCMD extends message(Protocol.$_CMD_CZSC_AWARD, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getChaozhishouchong().f_updateAwardInfo(id);
  }
}

/** All that has been claimed. */
export class ChaozhishouchongGetAllCMD extends message(Protocol.$_CMD_CZSC_GET_ALL, {
  answer: { $_ids: list(i32) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getChaozhishouchong().f_setAwardInfo($_ids);
  }
}

/** The tiers that have been bought, each with its second. */
export class ChaozhishouchongInfoCMD extends message(Protocol.$_CMD_CZSC_INFO, {
  answer: { $_tiers: list(pair(i32, i32)) },
}) {
  protected override f_onAnswer({ $_tiers }: Answer<this>): void {
    models.f_getChaozhishouchong().f_openStatus($_tiers);
  }
}
