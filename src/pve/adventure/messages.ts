import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, fields, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, pair, rows } from '../../framework/layout';
import { rewardItem } from '../../items/stores/records';
import { MaoXianBoxInfo, MaoXianEventInfo, MaoXianFinishData, SweetInfo, SweetRankInfo } from './records';

const model = () => models.f_getMaoXian();

// Mission

/** The board of the running mission. The mission id is 0 if none is running. */
export class MaoXianInitCMD extends message(Protocol.$_CMD_MXWF_EVENT_INIT, {
  answer: {
    /** Cell on which the explorer stands, negative if there is none. */
    $_currentIndex: i8,
    /** End of the mission in server seconds, 0 if it has no time limit. */
    $_time: i32,
    $_missionId: i16,
    /** Number of the board, 1-based. */
    $_page: i8,
    $_events: list(rows(MaoXianEventInfo)),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_maoXianEventUpdate(answer);
  }
}
/** Reports an action on a cell, one of `CellAction`. The response contains the new event of the cell. */
export class MaoXianSingleCMD extends message(Protocol.$_CMD_MXWF_EVENT_ONE, {
  ask: { $_gridId: i8, $_type: i8 },
  answer: { $_gridId: i8, $_eventId: i8 },
}) {
  protected override f_onAnswer({ $_gridId, $_eventId }: Answer<this>): void {
    model().f_setEvent($_gridId, $_eventId);
  }
}
/**
 * Enters a mission. If the type is 1, sweeps it instead, which gives the rewards without playing. The response contains
 * the explored percentage of each completed mission.
 */
export class MaoXianEnterCMD extends message(Protocol.$_CMD_MXWF_MISSION_ENTER, {
  once: true,
  ask: { id: i16, $_type: i8 },
  answer: { $_passed: list(pair(i16, i16)) },
}) {
  protected override f_onAnswer({ $_passed }: Answer<this>): void {
    model().f_maoXianMaxUpdate($_passed);
  }
}
export class MaoXianQuitCMD extends message(Protocol.$_CMD_MXWF_QUIT, { once: true }) {}
export class MaoXianFinishCMD extends message(Protocol.$_CMD_MXWF_FINISH, {
  answer: { $_data: rows(MaoXianFinishData) },
}) {
  protected override f_onAnswer({ $_data }: Answer<this>): void {
    controls.$_maoXian.f_onMaoXianFinishCMD([$_data]);
  }
}
/** Number of monster groups that the player has beaten, and number of all monster groups in the mission. */
export class MaoXianProgressCMD extends message(Protocol.$_CMD_MXWF_PROGRESS, {
  answer: { $_curProgress: i16, $_allProgress: i16 },
}) {
  protected override f_onAnswer({ $_curProgress, $_allProgress }: Answer<this>): void {
    model().f_setProgress($_curProgress, $_allProgress);
  }
}
export class MaoXianTaskInfoCMD extends message(Protocol.$_CMD_MXWF_TASK, {
  answer: { $_taskType: i8, $_taskProgress: i16 },
}) {
  protected override f_onAnswer({ $_taskType, $_taskProgress }: Answer<this>): void {
    model().f_setTask($_taskType, $_taskProgress);
  }
}
/** Explored part of the mission in percent. */
export class MaoXianSearchCMD extends message(Protocol.$_CMD_MXWF_SEARCH, { answer: { $_search: i8 } }) {
  protected override f_onAnswer({ $_search }: Answer<this>): void {
    model().f_setSearch($_search);
  }
}
/** The player's adventure level and its exp. */
export class MaoXianLevelCMD extends message(Protocol.$_CMD_MXWF_LEVEL, { answer: { $_level: i16, exp: i32 } }) {
  protected override f_onAnswer({ $_level, exp }: Answer<this>): void {
    model().f_setLevel($_level, exp);
  }
}
/** Items that the player has found on a cell. */
export class MaoXianItemReturnCMD extends message(Protocol.$_CMD_MXWF_ITEM_GET, {
  answer: { $_gridId: i8, $_items: list(i32) },
}) {
  protected override f_onAnswer({ $_gridId, $_items }: Answer<this>): void {
    if ($_items.length) model().f_onItem($_gridId, $_items[0]);
  }
}
/** Pays diamonds to resolve the event of a cell. */
export class MaoXianMoneyHandlerCMD extends message(Protocol.$_CMD_MXWF_MONEY_HANDLER, {
  once: true,
  ask: { $_gridId: i8 },
}) {}
/** Uses a hero to resolve the event of a cell. */
export class MaoXianFightHandlerCMD extends message(Protocol.$_CMD_MXWF_FIGHT_HANDLER, {
  once: true,
  ask: { $_gridId: i8, $_heroId: i32 },
}) {}

// Team and fights

/** The heroes of the running mission. */
export class MaoXianHeroCMD extends message(Protocol.$_CMD_MXWF_HERO, {
  answer: { $_heroes: list(fields({ id: i32, $_card: i32, $_attrs: list(pair(i32, i32)) })) },
}) {
  protected override f_onAnswer({ $_heroes }: Answer<this>): void {
    model().f_setTeam($_heroes);
  }
}
/**
 * Sends the remaining HP of the monsters after a fight. The response contains the monsters of all cells, with the HP of
 * those that have fought.
 */
export class MaoXianEnemyCMD extends message(Protocol.$_CMD_MXWF_ENEMY_HP, {
  ask: { $_gridId: i8, $_data: list(pair(i32, i64)) },
  answer: { $_cells: list(fields({ $_gridId: i8, $_group: i8, $_hp: list(pair(i32, i32)) })) },
}) {
  protected override f_onAnswer({ $_cells }: Answer<this>): void {
    model().f_setEnemies($_cells);
  }
}
/**
 * Sends the remaining HP of the heroes after a fight. The response contains the remaining and maximum HP of the whole
 * team.
 */
export class MaoXianHeroHPCMD extends message(Protocol.$_CMD_MXWF_HERO_HP, {
  ask: { $_data: list(pair(i32, i64)) },
  answer: { $_heroes: list(fields({ id: i32, hp: i64, $_hpMax: i64 })) },
}) {
  protected override f_onAnswer({ $_heroes }: Answer<this>): void {
    model().f_setHp($_heroes);
  }
}
/** Ends a fight. `MaoXianEnemyCMD` and `MaoXianHeroHPCMD` must be sent first. */
export class MaoXianBattleResCMD extends message(Protocol.$_CMD_MXWF_BATTLE_RES) {}
/** Rewards of a victory. */
export class MaoXianFightResCMD extends message(Protocol.$_CMD_MXWF_FIGHT_RES, {
  answer: { $_items: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    model().$_reward = $_items.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity]);
    // Some servers also respond to a defeat. The list is empty then.
    modes.settle(SceneType.$_MAOXIAN, $_items.length ? true : undefined, model().$_reward);
  }
}
/** Gives a potion to each of these heroes. */
export class MaoXianItemConsumeCMD extends message(Protocol.$_CMD_MXWF_ITEM_CONSUME, {
  once: true,
  ask: { $_idList: list(i32) },
}) {}
/** Maximum number of heroes that can receive potions at once. */
export class MaoXianConsumeLimitCMD extends message(Protocol.$_CMD_MXWF_CONSUME_LIMIT, { answer: { $_limit: i8 } }) {
  protected override f_onAnswer({ $_limit }: Answer<this>): void {
    model().f_setLimit($_limit);
  }
}

// Memory board

/** All cards, and the number of seconds for which they are still shown face up. */
export class MaoXianBoxAllInfoCMD extends message(Protocol.$_CMD_MXWF_BOX_ALL_INFO, {
  answer: { $_showTime: i8, $_boxes: list(rows(MaoXianBoxInfo)) },
}) {
  protected override f_onAnswer({ $_showTime, $_boxes }: Answer<this>): void {
    model().f_updateBoxAllInfo($_showTime, $_boxes);
  }
}
/** Turns over a card. The response contains the cards that have changed. */
export class MaoXianBoxOpenCMD extends message(Protocol.$_CMD_MXWF_BOX_OPEN, {
  once: true,
  ask: { $_index: i8 },
  answer: { $_boxes: list(rows(MaoXianBoxInfo)) },
}) {
  protected override f_onAnswer({ $_boxes }: Answer<this>): void {
    model().f_updateBoxInfo($_boxes);
  }
}
/**
 * The time limit has changed. `$_boxTime` is the new end in server seconds, `$_seconds` is the difference. `$_source`
 * is the index of the card that has changed the limit, 20 if the player has used the item that adds time, or 21 for a
 * change that is not displayed.
 */
export class MaoXianBoxTimeCMD extends message(Protocol.$_CMD_MXWF_BOX_TIME, {
  answer: { $_boxTime: i32, $_source: i8, $_seconds: i16 },
}) {
  protected override f_onAnswer({ $_boxTime, $_source, $_seconds }: Answer<this>): void {
    model().f_setBoxTime($_boxTime, $_source, $_seconds);
  }
}
/** Uses one of the two props, which are items that help on the memory board. */
export class MaoXianPropUseCMD extends message(Protocol.$_CMD_MXWF_PROP_ITEM_USE, {
  once: true,
  ask: { $_type: i8 },
  answer: { $_type: i8 },
}) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    model().f_onProp($_type);
  }
}
/** Starts the game. The server then sends the cards, the time for memorizing them and the time limit. */
export class MaoXianCardOpenCMD extends message(Protocol.$_CMD_MXWF_CARD_OPEN) {}

// Sweets for heroes. `$_heroId` is the hero's card

/**
 * Requests the value of the sweets that the player has given to each hero. `$_sweetCount` is the number of heroes to
 * whom he has given any.
 */
export class MaoXianSweetInfoCMD extends message(Protocol.$_CMD_MXWF_SWEET_INFO, {
  answer: { $_heroes: list(rows(SweetInfo)), $_sweetCount: i16 },
}) {
  protected override f_onAnswer({ $_heroes, $_sweetCount }: Answer<this>): void {
    model().f_setSweets($_heroes, $_sweetCount);
  }
}
/** Requests the ranking of the players who have given sweets to a hero. */
export class MaoXianSweetRankCMD extends message(Protocol.$_CMD_MXWF_SWEET_RANK, {
  ask: { $_heroId: i32 },
  answer: { $_list: list(rows(SweetRankInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_setSweetRank($_list);
  }
}
export class MaoXianSweetGiveCMD extends message(Protocol.$_CMD_MXWF_SWEET_GIVE, {
  once: true,
  ask: { $_heroId: i32, $_itemId: i32 },
  answer: { $_hero: rows(SweetInfo) },
}) {
  protected override f_onAnswer({ $_hero }: Answer<this>): void {
    model().f_setSweet($_hero);
  }
}

// The server can send these messages, but no view uses them.

export class MaoXianBuffCMD extends message(Protocol.$_CMD_MXWF_BUFF) {}
export class MaoXianIsFirstCMD extends message(Protocol.$_CMD_MXWF_ISFIRST) {}
export class MaoXianBossHpCMD extends message(Protocol.$_CMD_MXWF_BOSS_HP) {}
export class MaoXianBossAngerCMD extends message(Protocol.$_CMD_MXWF_BOSS_ANGER) {}
export class MaoXianBossAtkEffCMD extends message(Protocol.$_CMD_MXWF_BOSS_ATTACK) {}
