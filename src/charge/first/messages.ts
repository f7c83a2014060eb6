import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i32, list, pair } from '../../framework/layout';

/** Claims a reward. `id` is the id of its table row. */
export class ChaozhishouchongAwardCMD extends message(Protocol.$_CMD_CZSC_AWARD, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getChaozhishouchong().f_updateAwardInfo(id);
  }
}

/** Pushed: ids of the rows whose rewards have been claimed. */
export class ChaozhishouchongGetAllCMD extends message(Protocol.$_CMD_CZSC_GET_ALL, {
  answer: { $_ids: list(i32) },
}) {
  protected override f_onAnswer({ $_ids }: Answer<this>): void {
    models.f_getChaozhishouchong().f_setAwardInfo($_ids);
  }
}

/**
 * Pushed: the amounts of recharge (tiers) that the player has reached. Each entry contains the `$_czscType` of a tier
 * (see `tables.ts`) and the time when the player reached the tier, in server seconds.
 */
export class ChaozhishouchongInfoCMD extends message(Protocol.$_CMD_CZSC_INFO, {
  answer: { $_tiers: list(pair(i32, i32)) },
}) {
  protected override f_onAnswer({ $_tiers }: Answer<this>): void {
    models.f_getChaozhishouchong().f_openStatus($_tiers);
  }
}
