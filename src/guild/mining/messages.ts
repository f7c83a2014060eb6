import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, list, rows } from '../../framework/layout';
import { log } from './log';
import { GMingDoubleInfo, GMingInfo } from './records';

const model = () => models.f_getGMing();
const logRefusal = (protocol: number, code: number) => log('协议，错误码', protocol, code);
/** Value of `$_result` that is not an error. Like 0, it means that the player has moved. */
const MOVED = 2080001;

/** The player's remaining moves and attacks, and his purchases of today. */
export class GMingCMD extends message(Protocol.$_CMD_GMING_MY_VALUE, {
  answer: {
    $_moveCount: i16,
    $_moveUpdateTime: i32,
    $_atkCount: i16,
    $_atkUpdateTime: i32,
    $_buyAtkTimes: i16,
    $_buyMoveTimes: i16,
    $_buyHpTimes: i16,
  },
}) {
  protected override f_onAnswer(values: Answer<this>): void {
    model().f_cmdMyData(values);
  }
}

/** The players on the map. */
export class GMingPlayerDataCMD extends message(Protocol.$_CMD_GMING_PLAYER_DATA_LIST, {
  answer: { $_players: list(rows(GMingInfo)) },
}) {
  protected override f_onAnswer({ $_players }: Answer<this>): void {
    model().f_cmdInitData($_players);
  }
}
/** A single player, sent when anything about him has changed. */
export class GMingUpdateCMD extends message(Protocol.$_CMD_GMING_UPDATE_PLAYER, { answer: rows(GMingInfo) }) {
  protected override f_onAnswer(player: Answer<this>): void {
    model().f_cmdUpdateData(player);
  }
}
/**
 * Requests all data when the map opens. From then on, the server also sends every change. The players arrive in a
 * `GMingPlayerDataCMD`. If there are too many for one message, `$_players` of the answer contains the others.
 */
export class GMingGetDataCMD extends message(Protocol.$_CMD_GMING_GET_DATA, {
  answer: { $_players: list(rows(GMingInfo)) },
}) {
  protected override f_onAnswer({ $_players }: Answer<this>): void {
    model().f_cmdInitData($_players, true);
  }
}

/**
 * Requests the points on the way between two points. `once` because two taps would otherwise ask the player twice to buy
 * the missing moves.
 */
export class GMingPath extends message(Protocol.$_CMD_GMING_PATH, {
  once: true,
  ask: { $_from: i16, $_to: i16 },
  answer: { $_result: i32, $_points: list(i16) },
}) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    model().f_cmdPath(0, $_points);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    model().f_cmdPath(answer.$_result, answer.$_points);
  }
}
/** Moves the player to another point. */
export class GMingMoveCMD extends message(Protocol.$_CMD_GMING_MOVE_POINT, {
  once: true,
  ask: { $_point: i16 },
  answer: { $_point: i16, $_result: i32, $_points: list(i16) },
}) {
  protected override f_onAnswer({ $_point }: Answer<this>): void {
    model().f_cmdMoveBack($_point);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    if (answer.$_result === MOVED) {
      this.f_onAnswer(answer);
      return;
    }
    super.f_onRefusal(answer);
    logRefusal(GMingMoveCMD.protocol, answer.$_result);
    model().f_stay();
  }
}

/** A pit of a mine. Each mine has several pits, and one player can work in each. */
const pit = { $_point: i16, $_pit: i16 };
/** Reports a fight against the holder of a pit. */
export class GMingAtkCMD extends message(Protocol.$_CMD_GMING_ATK_PLAYER, {
  once: true,
  ask: { ...pit, $_isWin: bool },
  answer: { ...pit, $_isWin: bool, $_result: i32 },
}) {
  protected override f_onAnswer(_: Answer<this>): void {
    acknowledge(GMingAtkCMD);
    model().f_cmdAtkBack();
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    logRefusal(GMingAtkCMD.protocol, answer.$_result);
    acknowledge(GMingAtkCMD);
    modes.refuse(SceneType.$_GMING);
  }
}
/** Occupies a free pit. */
export class GMingGetPitCMD extends message(Protocol.$_CMD_GMING_GET_PIT, {
  once: true,
  ask: pit,
  answer: { ...pit, $_result: i32 },
}) {
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    logRefusal(GMingGetPitCMD.protocol, answer.$_result);
  }
}
export class GMingGetRewardCMD extends message(Protocol.$_CMD_GMING_GET_REWARD, {
  once: true,
  answer: { $_result: i32 },
}) {
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    logRefusal(GMingGetRewardCMD.protocol, answer.$_result);
  }
}
export class GMingBuyCMD extends message(Protocol.$_CMD_GMING_BUY, {
  once: true,
  ask: { $_type: i8, $_count: i16 },
  answer: { $_type: i8, $_count: i16, $_result: i32 },
}) {
  protected override f_onAnswer(_: Answer<this>): void {
    model().f_cmdBuyBack();
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    logRefusal(GMingBuyCMD.protocol, answer.$_result);
  }
}

/** A past fight: attacker and defender. The client requests the latest ones, and the server sends each new one. */
export class GMingRecordCMD extends message(Protocol.$_CMD_GMING_RECORD, {
  answer: { $_fighters: list(rows(GMingInfo)), $_isWin: bool, $_battleTime: i32 },
}) {
  protected override f_onAnswer({ $_fighters, $_isWin, $_battleTime }: Answer<this>): void {
    const [attacker, defender] = $_fighters;
    if (!defender) return;
    Object.assign(attacker, { $_isWin, $_battleTime });
    Object.assign(defender, { $_isWin: !$_isWin, $_battleTime });
    model().f_cmdRecord([attacker, defender]);
  }
}

/** The periods in which mines have a higher reward. */
export class GMingStateCMD extends message(Protocol.$_CMD_GMING_STATE, {
  answer: { $_doubles: list(rows(GMingDoubleInfo)) },
}) {
  protected override f_onAnswer({ $_doubles }: Answer<this>): void {
    model().f_cmdState($_doubles);
  }
}
