import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, map } from '../../framework/layout';

/** Values of `$_type` in `QiangGouCMD`. */
export const SaleList = {
  /** Packs of the flash sales. */
  PACKS: 1,
  /** Packs of the personal sales (`../starsales`). */
  EXTRA: 2,
} as const;

/**
 * How often the player has bought each pack. Pushed at login, after purchases and when a new sale begins. `$_type` is
 * one of `SaleList`, `$_list` contains the counts by id.
 */
export class QiangGouCMD extends message(Protocol.$_CMD_QIANGGOU_LIST, {
  answer: { $_type: i8, $_list: map(i32, i32) },
}) {
  protected override f_onAnswer({ $_type, $_list }: Answer<this>): void {
    models.f_getQianggou().f_setCounts($_type, $_list);
  }
}

/** Claims a free pack. The server answers with `QiangGouCMD`. */
export class QiangGouAwardCMD extends message(Protocol.$_CMD_QIANGGOU_AWARD, {
  once: true,
  ask: { id: i32 },
}) {}
