import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, type Codec, i8, i16, i32, i64, list, pair, rows } from '../../framework/layout';
import { ArenaCombatInfo, ArenaCombatRole } from './ArenaCombatInfo';

const arena = () => models.f_getArena();

const fighter = rows(ArenaCombatRole);
/**
 * The sides of a fight: the attacker and the defender, or only the defender if the player himself attacks. Empty if the
 * message contains the result of a fight that the client has reported.
 */
const sides: Codec<ArenaCombatRole[]> = {
  read(b) {
    const count = i16.read(b);
    return Array.from({ length: count === 0 || count === 1 ? count : 2 }, () => fighter.read(b));
  },
  write: list(fighter).write,
  zero: () => [],
};

/**
 * The request attacks an opponent in the arena. The response is used by all PvP modes: if it contains sides, it starts
 * a fight. Otherwise it is the result of a fight that the client has reported.
 */
export class ArenaCombatCMD extends message(Protocol.$_CMD_ARENA_COMBAT, {
  once: true,
  ask: { rid: i64, $_rank: i32 },
  answer: {
    /** The PvP mode, as registered with `players.register`. */
    $_type: i8,
    $_battleRes: i8,
    $_sides: sides,
    $_gains: list(pair(i32, i32)),
    $_exattrInfos: list(pair(i16, i32)),
  },
}) {
  protected override f_onAnswer({ $_sides, ...values }: Answer<this>): void {
    if (!$_sides.length) {
      arena().f_verdict(values);
      return;
    }
    const [$_defRole, $_atkRole = null] = $_sides.reverse();
    arena().f_playCombat(ArenaCombatInfo.of({ ...values, $_atkRole, $_defRole, $_fromCMD: true }));
  }
}
/** Reports the result of a fight that the server has not decided. The server answers with `ArenaCombatCMD`. */
export class ArenaCombatResultCMD extends message(Protocol.$_CMD_ARENA_COMBAT_RESULT, {
  ask: { $_type: i8, $_stamp: i32, $_isWin: bool },
}) {}
