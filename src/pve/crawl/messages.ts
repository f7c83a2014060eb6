import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, list, map, pair } from '../../framework/layout';
import { rewardItem } from '../../items/stores/records';
import { buffInfo, savedHero } from './records';

const model = () => models.f_getDungeon();
const stage = () => [model().f_qxdiff, model().f_qxcurrentId];

/** Current difficulty and last cleared stage. */
export class DiLaoInfoCMD extends message(Protocol.$_CMD_QXDL_INFO, { answer: { $_diff: i16, $_stage: i16 } }) {
  protected override f_onAnswer({ $_diff, $_stage }: Answer<this>): void {
    model().f_setProgress($_diff, $_stage);
  }
}
/** Difficulty at the start of the period. */
export class DiLaoInitDiffCMD extends message(Protocol.$_CMD_QXDL_INIT_DIFF, { answer: { $_diff: i16 } }) {
  protected override f_onAnswer({ $_diff }: Answer<this>): void {
    model().$_initDiff = $_diff;
    model().f_updateDungeonRed();
  }
}
/** End of the period in server seconds. */
export class DiLaoENDTime extends message(Protocol.$_CMD_QXDL_END, { answer: { $_end: i32 } }) {
  protected override f_onAnswer({ $_end }: Answer<this>): void {
    model().f_setEnd($_end);
  }
}
/** Saves the line-up as the team of the crawl. */
export class DiLaoHeroCMD extends message(Protocol.$_CMD_QXDL_HERO, {
  once: true,
  answer: { $_fightPower: i64, $_heroes: list(savedHero), $_jingling: i32 },
}) {
  protected override f_onAnswer({ $_fightPower, $_heroes, $_jingling }: Answer<this>): void {
    model().f_setTeam($_heroes, $_fightPower, $_jingling);
  }
}

// Result of a fight. The client sends HP and anger, the outcome, then the stars. It repeats all but the stars until the
// outcome is answered, so that the server can recognize a repeated report

export class DiLaoHpCMD extends message(Protocol.$_CMD_QXDL_HP, {
  once: true,
  ask: { $_kind: i8, $_hp: list(pair(i32, i64)) },
  answer: { $_kind: i8, $_hp: map(i32, i64) },
}) {
  protected override f_onAnswer({ $_kind, $_hp }: Answer<this>): void {
    model().f_setHp($_kind, $_hp);
  }
  override f_state(): unknown {
    return stage();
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
  override f_state(): unknown {
    return stage();
  }
}
/** Reports whether the player has won the next stage. The response contains the rewards. */
export class DiLaoResCMD extends message(Protocol.$_CMD_QXDL_RESULT, {
  once: true,
  ask: { $_isWin: bool },
  answer: { $_gains: list(rewardItem) },
}) {
  protected override f_onAnswer({ $_gains }: Answer<this>): void {
    if (acknowledge(DiLaoResCMD)) {
      while (acknowledge(DiLaoHpCMD));
      while (acknowledge(DiLaoAngerCMD));
    }
    const gains = $_gains.map(({ f_base_id, $_quantity }) => [f_base_id, $_quantity] as [number, number]);
    modes.settle(SceneType.$_QX_DILAO, undefined, gains);
  }
  override f_state(): unknown {
    return stage();
  }
  override f_wasProcessed(): void {
    modes.settle(SceneType.$_QX_DILAO, true);
  }
}
/** Stars of a victory. The response contains the total number of stars. The server also sends it without a request. */
export class DiLaoStarCMD extends message(Protocol.$_CMD_QXDL_STAR, {
  once: true,
  ask: { $_won: i32 },
  answer: { $_stars: i32 },
}) {
  protected override f_onAnswer({ $_stars }: Answer<this>): void {
    model().f_setStars($_stars);
  }
  override f_state(): unknown {
    return model().$_qxStar;
  }
}

// Buffs and items

export class DiLaoBuffCMD extends message(Protocol.$_CMD_QXDL_BUFF, { answer: { $_buffs: list(buffInfo) } }) {
  protected override f_onAnswer({ $_buffs }: Answer<this>): void {
    model().f_setBuffs($_buffs);
  }
}
/**
 * Buys a buff. The response contains the buffs bought in each shop of the run. The server also sends it without a
 * request.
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
/** Items that take effect in the next fight. An empty list removes all. */
export class DiLaoItemUseCMD extends message(Protocol.$_CMD_QXDL_ITEM_USE, { answer: { $_items: list(i32) } }) {
  protected override f_onAnswer({ $_items }: Answer<this>): void {
    model().f_setItemsInUse($_items);
  }
}

// Run

/** Rewards that the summary adds to the guaranteed ones. */
export class DiLaoLastCMD extends message(Protocol.$_CMD_QXDL_LAST, { answer: { $_awards: list(pair(i32, i32)) } }) {
  protected override f_onAnswer({ $_awards }: Answer<this>): void {
    model().$_lastAward = $_awards;
  }
}
/** Chooses the next difficulty, or its easy (0) or hard (1) version. */
export class DiLaoDiyuCMD extends message(Protocol.$_CMD_QXDL_DIYU, {
  once: true,
  ask: { $_choose: i32 },
  answer: { $_mayChoose: bool, $_isHard: bool },
}) {
  protected override f_onAnswer({ $_mayChoose, $_isHard }: Answer<this>): void {
    model().f_setHard($_mayChoose, $_isHard);
  }
}
/** Spends an item to restart the run. */
export class DiLaoRe0CMD extends message(Protocol.$_CMD_QXDL_RE_0, { once: true }) {}
