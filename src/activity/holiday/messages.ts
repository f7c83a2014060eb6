import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, row, rows, text } from '../../framework/layout';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';

// Sign-in

/** Pushed: the claimed days. */
export class NewYearQiandaoListCMD extends message(Protocol.$_CMD_NEWYEAR_QIANDAO_LIST, {
  answer: { $_days: list(i8) },
}) {
  protected override f_onAnswer({ $_days }: Answer<this>): void {
    models.f_getNewYearQiandao().f_setHaveId($_days);
  }
}

/** Pushed: the current day of the holiday, 1-based. */
export class NewYearQiandaoCurCMD extends message(Protocol.$_CMD_NEWYEAR_QIANDAO_CUR, { answer: { id: i8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getNewYearQiandao().f_setCurId(id);
  }
}

/** Claims the reward of a day. */
export class NewYearQiandaoCMD extends message(Protocol.$_CMD_NEWYEAR_QIANDAO, {
  once: true,
  ask: { id: i8 },
  answer: { $_result: i8, id: i8 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getNewYearQiandao().f_updateList(id);
  }
}

// Boss

/** Pushed at login, when the boss arrives or is defeated, and regularly to players who have the boss page open. */
export class NewYearBossInfoCMD extends message(Protocol.$_CMD_NEWYEAR_BOSS_INFO, {
  answer: {
    /** Id of the boss's table row. */
    $_bossId: i8,
    hp: i64,
    $_hpMax: i64,
    /** Time at which the boss arrives, in server seconds. */
    $_bornTime: i32,
    /** Time at which the next boss arrives after a defeat, in server seconds; 0 while the boss is alive. */
    $_rebornTime: i32,
  },
}) {
  protected override f_onAnswer({ $_bossId, hp, $_hpMax, $_bornTime, $_rebornTime }: Answer<this>): void {
    models.f_getNewYearBoss().f_updateBossInfo($_bossId, hp, $_hpMax, $_bornTime, $_rebornTime);
  }
}

/** A player in the damage ranking. */
export class NewYearBossData extends row({ $_rank: i16, $_roleId: i64, $_name: text, $_dmg: i64 }) {}

/** Pushed to players on the boss page: the best players of the damage ranking, and the player's own rank. */
export class NewYearBossDmgListCMD extends message(Protocol.$_CMD_NEWYEAR_BOSS_DMGLIST, {
  answer: { $_list: list(rows(NewYearBossData)), $_myRank: i16, $_myDmg: i64 },
}) {
  protected override f_onAnswer({ $_list, $_myRank, $_myDmg }: Answer<this>): void {
    const byRank = new Map($_list.map((entry) => [entry.$_rank, entry]));
    models.f_getNewYearBoss().f_updateDmg(byRank, $_myRank, $_myDmg);
  }
}

/**
 * Tells the server that the player opens or leaves the boss page. The response contains the time of his next possible
 * attack.
 */
export class NewYearBossEnterCMD extends message(Protocol.$_CMD_NEWYEAR_BOSS_ENTER, {
  ask: { $_enter: i8 },
  answer: { $_selfTime: i32 },
}) {
  protected override f_onAnswer({ $_selfTime }: Answer<this>): void {
    models.f_getNewYearBoss().f_updateSelfTime($_selfTime);
  }
}

/** Attacks the boss. The fight itself arrives in the push message that all boss fights share. */
export class NewYearBossChallengeCMD extends message(Protocol.$_CMD_NEWYEAR_BOSS_CHALLENGE, {
  once: true,
  answer: { $_result: i8, $_selfTime: i32 },
}) {
  protected override f_onAnswer({ $_selfTime }: Answer<this>): void {
    models.f_getNewYearBoss().f_updateSelfTime($_selfTime);
  }
}

/** Pushed when the boss has been defeated: the player's rank and rewards. */
export class NewYearBossFinishCMD extends message(Protocol.$_CMD_NEWYEAR_BOSS_FINISH, {
  answer: { $_rank: i16, $_dmg: i64, $_gains: list(fields({ $_item: i32, $_count: i32 })) },
}) {
  protected override f_onAnswer({ $_rank, $_gains }: Answer<this>): void {
    const items = $_gains.map(({ $_item, $_count }) =>
      Object.assign(new ItemsModelInfo(), { f_base_id: $_item, $_quantity: $_count }),
    );
    models.f_getNewYearBoss().f_result(items, $_rank);
  }
}
