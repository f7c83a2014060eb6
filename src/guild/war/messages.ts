import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, list, rows, some } from '../../framework/layout';
import { GuildBattleConst } from './GuildBattleConst';
import {
  GuildBaseInfo,
  GuildBattleAllInfoData,
  GuildBattleBoxData,
  GuildBattleRankData,
  GuildBattleSelfGuildData,
} from './records';

const model = () => models.f_getGuildBattle();

// The player and his guild

/** The player's challenges in this war. */
export class GuildBattleSelfInfoCMD extends message(Protocol.$_CMD_GUILD_BATTLE_SELF, {
  answer: { $_enterTime: i32, $_enterCount: i8, $_buyCount: i8, $_isGetAward: bool, $_isServerCanEnter: bool },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    const { $_enterTime, $_enterCount, $_buyCount, $_isGetAward, $_isServerCanEnter } = answer;
    model().f_postEnterInfo($_enterTime, $_enterCount, $_buyCount, $_isGetAward, $_isServerCanEnter);
  }
}
/** Result of the player's guild in the ranking that the client has requested last. */
export class GuildBattleSelfGuildInfoCMD extends message(Protocol.$_CMD_GUILD_BATTLE_SELF_GUILD, {
  answer: rows(GuildBattleSelfGuildData),
}) {
  protected override f_onAnswer(result: GuildBattleSelfGuildData): void {
    model().f_postSelfGuildInfo(result);
  }
}
/** Result of the player in the ranking that the client has requested last. */
export class GuildBattleSelfHurtCMD extends message(Protocol.$_CMD_GUILD_BATTLE_SELF_HURT, {
  answer: some(GuildBattleSelfGuildData, '$_rank', '$_hurt'),
}) {
  protected override f_onAnswer(result: GuildBattleSelfGuildData): void {
    model().f_postSelfHurtInfo(result);
  }
}

// Chapters: the places on the map for which the guilds fight

/** Guilds that hold the chapters. */
export class GuildBattleAllCMD extends message(Protocol.$_CMD_GUILD_BATTLE_ALL, {
  answer: { $_list: list(rows(GuildBattleAllInfoData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postOccupy($_list);
  }
}
/** Chapters that another guild is about to take. */
export class GuildBattleOccupyCMD extends message(Protocol.$_CMD_GUILD_BATTLE_OCCUPY, {
  answer: { $_list: list(i8) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postBeOccupy($_list);
  }
}
/** Attacks the boss of a chapter. The server starts the fight with `VivoPushBossCombatCMD`. */
export class GuildBattleChallengeCMD extends message(Protocol.$_CMD_GUILD_BATTLE_CHALLENGE, {
  once: true,
  ask: { $_index: i8 },
  answer: { $_result: i32 },
}) {}
/** Buys an additional challenge. The server then sends the new number with `GuildBattleSelfInfoCMD`. */
export class GuildBattleBuyCMD extends message(Protocol.$_CMD_GUILD_BATTLE_BUY, {
  once: true,
  answer: { $_result: i32 },
}) {}
/** Marks the chapter in which all members should fight. Only the master of a guild can do this. */
export class GuildBattleFocusCMD extends message(Protocol.$_CMD_GUILD_BATTLE_FOCUS, {
  once: true,
  ask: { $_index: i8 },
  answer: { $_result: i32, $_focusTime: i32 },
}) {
  protected override f_onAnswer({ $_focusTime }: Answer<this>): void {
    model().f_postFocus($_focusTime);
  }
}
/** Tells the members which chapter their master has marked; 0 if he has marked none. */
export class GuildBattleFocusMemberCMD extends message(Protocol.$_CMD_GUILD_BATTLE_FOCUS_MEMBER, {
  answer: { $_index: i8, $_focusTime: i32 },
}) {
  protected override f_onAnswer({ $_index, $_focusTime }: Answer<this>): void {
    model().f_postFocusMember($_index, $_focusTime);
  }
}

// Participants and rankings

/** All guilds that take part. */
export class GuildBattleGuildCMD extends message(Protocol.$_CMD_GUILD_BATTLE_GUILD, {
  answer: { $_list: list(rows(GuildBaseInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postAllGuildBaseInfo($_list);
  }
}
/** Ranking of a chapter or, for chapter 0, of the whole war. `$_type` selects guilds or players. */
export class GuildBattleRankCMD extends message(Protocol.$_CMD_GUILD_BATTLE_RANK, {
  ask: { $_monsterIndex: i8, $_type: i8 },
  answer: { $_monsterIndex: i8, $_type: i8, $_list: list(rows(GuildBattleRankData)) },
}) {
  protected override f_onAnswer({ $_monsterIndex, $_type, $_list }: Answer<this>): void {
    for (const entry of $_list) entry.$_isShowOcc = $_monsterIndex === GuildBattleConst.$_TOTAL_RANK_INDEX;
    model().f_postRankInfo($_monsterIndex, $_type, $_list);
  }
}

// Boxes and taxes

/** The boxes that members of the guild have opened. */
export class GuildBattleAllBoxCMD extends message(Protocol.$_CMD_GUILD_BATTLE_ALL_BOX, {
  answer: { $_list: list(rows(GuildBattleBoxData)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postAllBoxInfo(new Map($_list.map((box) => [box.id, box])));
  }
}
/**
 * Opens a box. The response contains its content, even if another member has opened it first. The server also pushes
 * this message when another member opens a box.
 */
export class GuildBattleGetBoxCMD extends message(Protocol.$_CMD_GUILD_BATTLE_GET_BOX, {
  once: true,
  ask: { $_index: i8 },
  answer: rows(GuildBattleBoxData),
}) {
  protected override f_onAnswer(box: GuildBattleBoxData): void {
    model().f_postSingleBoxInfo(box);
  }
}
/** Collects taxes. The server also pushes the present state with this message. */
export class GuildTaxCMD extends message(Protocol.$_CMD_GUILD_TAX, {
  once: true,
  answer: { $_result: i32, $_taxId: i8, $_taxGetCount: i16, $_taxTime: i32 },
}) {
  protected override f_onAnswer({ $_taxId, $_taxGetCount, $_taxTime }: Answer<this>): void {
    model().f_postTax($_taxId, $_taxGetCount, $_taxTime);
  }
  /** A refusal contains the present state, too. */
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    this.f_onAnswer(answer);
  }
}
