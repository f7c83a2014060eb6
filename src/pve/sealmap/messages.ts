import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i32, list, rows } from '../../framework/layout';
import { rewardItem } from '../../items/stores/records';
import { FyywInfo, MonsterHp } from './records';

// The points are places on the map. Monsters guard them, and players can take them.

const model = () => models.f_getFyyw();

export class FyywAllInfoCMD extends message(Protocol.$_CMD_FYYW_ALL_INFO, {
  answer: { $_points: list(rows(FyywInfo)) },
}) {
  protected override f_onAnswer({ $_points }: Answer<this>): void {
    model().f_setallInfo($_points);
  }
}
export class FyywOneInfoCMD extends message(Protocol.$_CMD_FYYW_ONE_INFO, { answer: rows(FyywInfo) }) {
  protected override f_onAnswer(point: Answer<this>): void {
    model().f_setoneInfo(point);
  }
}
export class FyywCountInfoCMD extends message(Protocol.$_CMD_FYYW_COUNT_INFO, {
  answer: { $_count: i32, $_addcount: i32 },
}) {
  protected override f_onAnswer({ $_count, $_addcount }: Answer<this>): void {
    model().$_ishowuse = $_addcount > model().$_addcount;
    model().f_setcountInfo($_count, $_addcount);
  }
}

/** Reports the end of a fight against monsters. The response contains the rewards. */
export class FyywMonsterBattleResultCMD extends message(Protocol.$_CMD_FYYW_MONSTER_BATTLE_RESULT, {
  ask: { id: i32, $_data: list(rows(MonsterHp)) },
  answer: { $_items: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    if (acknowledge(FyywMonsterBattleResultCMD)) {
      model().f_setAward($_items.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity]));
    }
  }
}
/** Requests a fight against the monsters of a point. */
export class FyywCanBattleCMD extends message(Protocol.$_CMD_FYYW_CAN_BATTLE, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32, $_isAllowed: bool },
}) {
  protected override f_onAnswer({ id, $_isAllowed }: Answer<this>): void {
    model().f_setisChallenge($_isAllowed, id);
  }
}
/** Requests a fight against the player who holds a point. The server starts the fight with `ArenaCombatCMD`. */
export class FyywBattlePlayerCMD extends message(Protocol.$_CMD_FYYW_PALYER_BATTLE, {
  once: true,
  ask: { id: i32 },
  answer: { $_result: i8 },
}) {}
export class FyywPlayerBattleResultCMD extends message(Protocol.$_CMD_FYYW_PLYAER_BATTLE_RESULT, {
  ask: { id: i32, $_result: i8 },
}) {}
/** Uses the item that gives an additional challenge. */
export class FyywExtraCountCMD extends message(Protocol.$_CMD_FYYW_ZENGJIA, {
  once: true,
  answer: { $_result: i8 },
}) {}
/** Sends or receives a comment. */
export class FyywDanMuCMD extends message(Protocol.$_CMD_FYYW_DANMU, { ask: { id: i8 }, answer: { id: i8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    model().f_setDanMuId(id);
  }
}
/** Sent when another player has taken one of the player's points on the map. */
export class FyywQiangCMD extends message(Protocol.$_CMD_FYYW_BEIQIANG, { answer: { id: i32 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    model().f_setBeiQiang(id);
  }
}
