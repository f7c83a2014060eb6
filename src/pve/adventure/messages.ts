import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, fields, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, list, pair, rows } from '../../framework/layout';
import { rewardItem } from '../../items/stores/records';
import { MaoXianBoxInfo, MaoXianEventInfo, MaoXianFinishData, SweetInfo, SweetRankInfo } from './records';

const model = () => models.f_getMaoXian();

// The mission

/** The board of the mission that runs, or that none does. */
export class MaoXianInitCMD extends message(Protocol.$_CMD_MXWF_EVENT_INIT, {
  answer: {
    /** Where the explorer stands; less than 0 for nowhere. */
    $_currentIndex: i8,
    /** When the mission ends; 0 for never. */
    $_time: i32,
    $_missionId: i16,
    $_page: i8,
    $_events: list(rows(MaoXianEventInfo)),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_maoXianEventUpdate(answer);
  }
}
/** What the player does on a cell: one of `CellAction`. */
export class MaoXianSingleCMD extends message(Protocol.$_CMD_MXWF_EVENT_ONE, {
  ask: { $_gridId: i8, $_type: i8 },
  answer: { $_gridId: i8, $_eventId: i8 },
}) {
  protected override f_onAnswer({ $_gridId, $_eventId }: Answer<this>): void {
    model().f_setEvent($_gridId, $_eventId);
  }
}
/** Enters a mission, or sweeps it with type 1. The answer tells how far each has been explored. */
export class MaoXianEnterCMD extends message(Protocol.$_CMD_MXWF_MISSION_ENTER, {
  once: Protocol.$_CMD_MXWF_EVENT_INIT,
  ask: { id: i16, $_type: i8 },
  answer: { $_passed: list(pair(i16, i16)) },
}) {
  protected override f_onAnswer({ $_passed }: Answer<this>): void {
    model().f_maoXianMaxUpdate($_passed);
  }
}
export class MaoXianQuitCMD extends message(Protocol.$_CMD_MXWF_QUIT) {}
export class MaoXianFinishCMD extends message(Protocol.$_CMD_MXWF_FINISH, {
  answer: { $_data: rows(MaoXianFinishData) },
}) {
  protected override f_onAnswer({ $_data }: Answer<this>): void {
    controls.$_maoXian.f_onMaoXianFinishCMD([$_data]);
  }
}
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
/** How much of the mission has been explored, in percent. */
export class MaoXianSearchCMD extends message(Protocol.$_CMD_MXWF_SEARCH, { answer: { $_search: i8 } }) {
  protected override f_onAnswer({ $_search }: Answer<this>): void {
    model().f_setSearch($_search);
  }
}
export class MaoXianLevelCMD extends message(Protocol.$_CMD_MXWF_LEVEL, { answer: { $_level: i16, exp: i32 } }) {
  protected override f_onAnswer({ $_level, exp }: Answer<this>): void {
    model().f_setLevel($_level, exp);
  }
}
/** Items that lay on a cell. */
export class MaoXianItemReturnCMD extends message(Protocol.$_CMD_MXWF_ITEM_GET, {
  answer: { $_gridId: i8, $_items: list(i32) },
}) {
  protected override f_onAnswer({ $_gridId, $_items }: Answer<this>): void {
    if ($_items.length) model().f_onItem($_gridId, $_items[0]);
  }
}
/** Pays for the event of a cell. */
export class MaoXianMoneyHandlerCMD extends message(Protocol.$_CMD_MXWF_MONEY_HANDLER, { ask: { $_gridId: i8 } }) {}
/** Sends a hero to overcome it. */
export class MaoXianFightHandlerCMD extends message(Protocol.$_CMD_MXWF_FIGHT_HANDLER, {
  ask: { $_gridId: i8, $_heroId: i32 },
}) {}

// The team and its fights

export class MaoXianHeroCMD extends message(Protocol.$_CMD_MXWF_HERO, {
  answer: { $_heroes: list(fields({ id: i32, $_card: i32, $_attrs: list(pair(i32, i32)) })) },
}) {
  protected override f_onAnswer({ $_heroes }: Answer<this>): void {
    model().f_setTeam($_heroes);
  }
}
/** What the monsters of a fight have left; the answer tells of all that have changed. */
export class MaoXianEnemyCMD extends message(Protocol.$_CMD_MXWF_ENEMY_HP, {
  ask: { $_gridId: i8, $_data: list(pair(i32, i64)) },
  answer: { $_cells: list(fields({ $_gridId: i8, $_group: i8, $_hp: list(pair(i32, i32)) })) },
}) {
  protected override f_onAnswer({ $_cells }: Answer<this>): void {
    model().f_setEnemies($_cells);
  }
}
/** What the heroes of a fight have left; the answer has all of the team, with their most. */
export class MaoXianHeroHPCMD extends message(Protocol.$_CMD_MXWF_HERO_HP, {
  ask: { $_data: list(pair(i32, i64)) },
  answer: { $_heroes: list(fields({ id: i32, hp: i64, $_hpMax: i64 })) },
}) {
  protected override f_onAnswer({ $_heroes }: Answer<this>): void {
    model().f_setHp($_heroes);
  }
}
/** A fight has ended, of which the two messages above have told before. */
export class MaoXianBattleResCMD extends message(Protocol.$_CMD_MXWF_BATTLE_RES) {
  protected override f_onAnswer(): void {
    // Messages keep their order.
    while (acknowledge(MaoXianEnemyCMD));
    while (acknowledge(MaoXianHeroHPCMD));
    acknowledge(MaoXianBattleResCMD);
  }
}
/** What the fight has brought that was won. */
export class MaoXianFightResCMD extends message(Protocol.$_CMD_MXWF_FIGHT_RES, {
  answer: { $_items: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    model().$_reward = $_items.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity]);
    // A server may answer the report of a defeat, too, with nothing.
    modes.settle(SceneType.$_MAOXIAN, $_items.length ? true : undefined, model().$_reward);
  }
}
/** Gives each of these heroes a potion. */
export class MaoXianItemConsumeCMD extends message(Protocol.$_CMD_MXWF_ITEM_CONSUME, {
  once: Protocol.$_CMD_MXWF_HERO_HP,
  ask: { $_idList: list(i32) },
}) {}
/** To how many heroes potions may be given at once. */
export class MaoXianConsumeLimitCMD extends message(Protocol.$_CMD_MXWF_CONSUME_LIMIT, { answer: { $_limit: i8 } }) {
  protected override f_onAnswer({ $_limit }: Answer<this>): void {
    model().f_setLimit($_limit);
  }
}

// The memory board

/** Its cards, and how many seconds the player may still look at them. */
export class MaoXianBoxAllInfoCMD extends message(Protocol.$_CMD_MXWF_BOX_ALL_INFO, {
  answer: { $_showTime: i8, $_boxes: list(rows(MaoXianBoxInfo)) },
}) {
  protected override f_onAnswer({ $_showTime, $_boxes }: Answer<this>): void {
    model().f_updateBoxAllInfo($_showTime, $_boxes);
  }
}
export class MaoXianBoxOpenCMD extends message(Protocol.$_CMD_MXWF_BOX_OPEN, {
  once: true,
  ask: { $_index: i8 },
  answer: { $_boxes: list(rows(MaoXianBoxInfo)) },
}) {
  protected override f_onAnswer({ $_boxes }: Answer<this>): void {
    model().f_updateBoxInfo($_boxes);
  }
}
/** Another end of the time, where the change comes from (a card, 20 the first prop, 21 nothing to show), its seconds. */
export class MaoXianBoxTimeCMD extends message(Protocol.$_CMD_MXWF_BOX_TIME, {
  answer: { $_boxTime: i32, $_source: i8, $_seconds: i16 },
}) {
  protected override f_onAnswer({ $_boxTime, $_source, $_seconds }: Answer<this>): void {
    model().f_setBoxTime($_boxTime, $_source, $_seconds);
  }
}
export class MaoXianPropUseCMD extends message(Protocol.$_CMD_MXWF_PROP_ITEM_USE, {
  once: true,
  ask: { $_type: i8 },
  answer: { $_type: i8 },
}) {
  protected override f_onAnswer({ $_type }: Answer<this>): void {
    model().f_onProp($_type);
  }
}
/** Begins: the cards, the time to look at them and that of the mission follow. */
export class MaoXianCardOpenCMD extends message(Protocol.$_CMD_MXWF_CARD_OPEN) {}

// Sweets for heroes

export class MaoXianSweetInfoCMD extends message(Protocol.$_CMD_MXWF_SWEET_INFO, {
  answer: { $_heroes: list(rows(SweetInfo)), $_sweetCount: i16 },
}) {
  protected override f_onAnswer({ $_heroes, $_sweetCount }: Answer<this>): void {
    model().f_setSweets($_heroes, $_sweetCount);
  }
}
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

// No screen uses these.

export class MaoXianBuffCMD extends message(Protocol.$_CMD_MXWF_BUFF) {}
export class MaoXianIsFirstCMD extends message(Protocol.$_CMD_MXWF_ISFIRST) {}
export class MaoXianBossHpCMD extends message(Protocol.$_CMD_MXWF_BOSS_HP) {}
export class MaoXianBossAngerCMD extends message(Protocol.$_CMD_MXWF_BOSS_ANGER) {}
export class MaoXianBossAtkEffCMD extends message(Protocol.$_CMD_MXWF_BOSS_ATTACK) {}
