import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, mapped, row, rows } from '../../framework/layout';
import { bosses } from './bosses';
import { VivoCombatInfo } from './VivoCombatInfo';

class ShortPair extends row({ key: i16, value: i32 }) {}
class LongPair extends row({ key: i32, value: i32 }) {}

type Pair = [key: number, value: number];
const pairs = (type: typeof ShortPair | typeof LongPair) =>
  list(
    mapped(
      rows(type),
      ({ key, value }): Pair => [key, value],
      ([key, value]) => new type({ key, value }),
    ),
  );

/**
 * Starts a fight against a boss whose HP the server keeps. The server has already decided the outcome: `$_win` is 1 if
 * the player wins.
 */
export class VivoPushBossCombatCMD extends message(Protocol.$_CMD_VIVO_PUSH_BOSS_COMBAT, {
  answer: {
    $_type: i8,
    $_win: i8,
    $_bossBase: i32,
    hp: i32,
    $_leftHp: i32,
    $_attrs: pairs(ShortPair),
    $_gains: pairs(LongPair),
    $_exattrInfos: pairs(ShortPair),
  },
}) {
  protected override f_onAnswer({ $_win, ...values }: Answer<this>): void {
    const info = Object.assign(new VivoCombatInfo(), values, { $_isWin: $_win === 1 });
    bosses.setUp(info);
    models.f_getVivo().f_playCombat(info);
  }
}
