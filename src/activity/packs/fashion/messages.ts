import { type Answer, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i16, i32, list, row, rows } from '../../../framework/layout';

/** How often the player has bought a pack. */
export class SzlbInfo extends row({ id: i16, $_count: i32 }) {}

/** Pushed after each purchase, too. */
export class SzlbInfoCMD extends message(Protocol.$_CMD_SZLB_INFO, {
  ask: {},
  answer: { $_packs: list(rows(SzlbInfo)) },
}) {
  protected override f_onAnswer({ $_packs }: Answer<this>): void {
    models.f_getSzlb().f_setInfo($_packs);
  }
}
