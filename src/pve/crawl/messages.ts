import { modes, showGains } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, list, map, pair } from '../../framework/layout';
import { rewardItem } from '../../items/stores/records';
import { buffInfo, savedHero } from './records';

const model = () => models.f_getDungeon();

/** Current difficulty and last cleared stage. */
export class DiLaoInfoCMD extends message(Protocol.$_CMD_QXDL_INFO, { answer: { $_diff: i16, $_stage: i16 } }) {
  protected override f_onAnswer({ $_diff, $_stage }: Answer<this>): void {
    controls.$_dungeon.f_progressReceived();
    model().f_setProgress($_diff, $_stage);
  }
}
/** Difficulty with which the run began. */
export class DiLaoInitDiffCMD extends message(Protocol.$_CMD_QXDL_INIT_DIFF, { answer: { $_diff: i16 } }) {
  protected override f_onAnswer({ $_diff }: Answer<this>): void {
    model().$_initDiff = $_diff;
    model().f_updateDungeonRed();
  }
}
/** End of the present period in server seconds. Each period begins with a new run. */
export class DiLaoENDTime extends message(Protocol.$_CMD_QXDL_END, { answer: { $_end: i32 } }) {
  protected override f_onAnswer({ $_end }: Answer<this>): void {
    model().f_setEnd($_end);
  }
}
/** Saves the line-up as the crawl team. */
export class DiLaoHeroCMD extends message(Protocol.$_CMD_QXDL_HERO, {
  answer: { $_fightPower: i64, $_heroes: list(savedHero), $_jingling: i32 },
}) {
  protected override f_onAnswer({ $_fightPower, $_heroes, $_jingling }: Answer<this>): void {
    model().f_setTeam($_heroes, $_fightPower, $_jingling);
  }
}

// Result of a fight. The client sends the HP and anger of the units, then the outcome. When the server has answered, the
// client sends the stars of a victory. After a lost connection, it repeats the messages that the server may not have
// received, together with those that were sent at the same time. The server counts each fight only once: it ignores
// reports of a stage that the player has already cleared

/** HP of the heroes or of the enemies after a fight. `$_kind` is one of `HpKind`. */
export class DiLaoHpCMD extends message(Protocol.$_CMD_QXDL_HP, {
  once: true,
  ask: { $_kind: i8, $_hp: list(pair(i32, i64)) },
  answer: { $_kind: i8, $_hp: map(i32, i64) },
}) {
  protected override f_onAnswer({ $_kind, $_hp }: Answer<this>): void {
    model().f_setHp($_kind, $_hp);
  }
}
export class DiLaoAngerCMD extends message(Protocol.$_CMD_QXDL_ANGER, {
  once: true,
  ask: { $_anger: list(pair(i32, i32)) },
  answer: { $_anger: map(i32, i32) },
}) {
  protected override f_onAnswer({ $_anger }: Answer<this>): void {
    model().$_dilaoAnger = $_anger;
  }
}
/** Outcome of the fight for the next stage. The response contains the rewards. */
export class DiLaoResCMD extends message(Protocol.$_CMD_QXDL_RESULT, {
  once: true,
  ask: { $_isWin: bool },
  answer: { $_gains: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_gains }: Answer<this>): void {
    const report = acknowledge(DiLaoResCMD);
    // The server has also processed the other reports of the fight.
    for (const type of [DiLaoHpCMD, DiLaoAngerCMD]) while (acknowledge<object>(type));
    if (report?.$_isWin) controls.$_dungeon.f_qxdlStar();
    const gains = $_gains.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity] as [number, number]);
    const { f_flow, $_curType } = models.f_getBattle();
    if (f_flow && $_curType === SceneType.$_QX_DILAO) modes.settle($_curType, report?.$_isWin, gains);
    // Stages with a chest or a shop are completed without a fight.
    else showGains(gains);
  }
}
/**
 * Reports the stars of a victory. The server answers with the total number of stars, and also sends it at each login and
 * whenever that number changes. So do not call `acknowledge`: the message may not be the answer to a report.
 */
export class DiLaoStarCMD extends message(Protocol.$_CMD_QXDL_STAR, {
  once: true,
  ask: { $_won: i32 },
  answer: { $_stars: i32 },
}) {
  protected override f_onAnswer({ $_stars }: Answer<this>): void {
    model().f_setStars($_stars);
  }
}

// Buffs and items

export class DiLaoBuffCMD extends message(Protocol.$_CMD_QXDL_BUFF, { answer: { $_buffs: list(buffInfo) } }) {
  protected override f_onAnswer({ $_buffs }: Answer<this>): void {
    model().f_setBuffs($_buffs);
  }
}
/**
 * Buys a buff. The server answers with all buffs that were bought in the current difficulty, as pairs of stage and
 * buff. It also sends this list without a request.
 */
export class DiLaoBuffSelectCMD extends message(Protocol.$_CMD_QXDL_BUFF_SELECT, {
  once: true,
  ask: { $_diff: i32, $_stage: i32, $_buffId: i32 },
  answer: { $_bought: list(pair(i32, i32)) },
}) {
  protected override f_onAnswer({ $_bought }: Answer<this>): void {
    model().f_qxdlBuffShopUpdate($_bought);
  }
}
/**
 * The server tells the client which used items take effect in the next fight. The client adds `$_items` to the items
 * that it already knows. An empty `$_items` removes all of them.
 */
export class DiLaoItemUseCMD extends message(Protocol.$_CMD_QXDL_ITEM_USE, { answer: { $_items: list(i32) } }) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    model().f_setItemsInUse($_items);
  }
}

// The run

/** Part of the rewards in the summary at the end of the run: see `CrawlModel.$_lastAward`. */
export class DiLaoLastCMD extends message(Protocol.$_CMD_QXDL_LAST, { answer: { $_awards: list(pair(i32, i32)) } }) {
  protected override f_onAnswer({ $_awards }: Answer<this>): void {
    model().$_lastAward = $_awards;
  }
}
/**
 * Sends a choice of the player. He makes two choices, one after the other:
 *
 * 1. a difficulty: `$_choose` is its id
 * 2. the easy or the hard version of the stages in this difficulty: `$_choose` is 0 for easy, 1 for hard
 */
export class DiLaoDiyuCMD extends message(Protocol.$_CMD_QXDL_DIYU, {
  ask: { $_choose: i32 },
  answer: { $_mayChoose: bool, $_isHard: bool },
}) {
  protected override f_onAnswer({ $_mayChoose, $_isHard }: Answer<this>): void {
    model().f_setHard($_mayChoose, $_isHard);
  }
}
/** Spends an item to restart the run. The server then pushes the state of the new run. */
export class DiLaoRe0CMD extends message(Protocol.$_CMD_QXDL_RE_0, { once: true }) {}
