import { lineUp, setOwnerName } from '../../battle/pvp/ArenaHeroCombat';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { bool, i8, i16, i32, i64, list, rows, text } from '../../framework/layout';
import { news, toNews } from '../core/news';
import { GPointDetailInfo, GPointGuildInfo, GPointState } from './records';

const model = () => models.f_getGPoint();

/** Tells whether the player takes part in the contest. */
export class GPointCMD extends message(Protocol.$_CMD_GPOINT_MING_COUNT, { answer: { $_canJoin: bool } }) {
  protected override f_onAnswer({ $_canJoin }: Answer<this>): void {
    model().f_cmdMingCount($_canJoin);
  }
}
/** Result of the last contest and state of the player's reward, see `GPointConst`. */
export class GPointRewardStateCMD extends message(Protocol.$_CMD_GPOINT_REWARD_STATE, {
  answer: { $_actState: i8, $_rewardState: i8 },
}) {
  protected override f_onAnswer({ $_actState, $_rewardState }: Answer<this>): void {
    model().f_cmdRewardState($_actState, $_rewardState);
  }
}
/** Tells the server that the player opens (1) or closes (0) the map. */
export class GPointEnterViewCMD extends message(Protocol.$_CMD_GPOINT_ENTER_VIEW, {
  ask: { type: i8 },
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    model().f_cmdEnterView();
  }
}
/** Tells that a contest has begun. */
export class GPointActBeginCMD extends message(Protocol.$_CMD_GPOINT_ACT_BEGIN) {
  protected override f_onAnswer(): void {
    model().f_cmdActBegin();
  }
}

// The two guilds

/** The opposing guild. Its id is 0 if there is none. */
export class GPointOtherDataCMD extends message(Protocol.$_CMD_GPOINT_OTHER_DATA, {
  answer: { $_guildId: i64, $_guildName: text },
}) {
  protected override f_onAnswer({ $_guildId, $_guildName }: Answer<this>): void {
    model().f_cmdGuildData($_guildId, $_guildName);
  }
}
/** All strongholds of a guild, or those that have changed. */
export class GPointPointListCMD extends message(Protocol.$_CMD_GPOINT_POINT_DATA, {
  answer: { $_guildId: i64, $_isBlue: i8, $_isUpdate: i8, $_points: list(rows(GPointState)) },
}) {
  protected override f_onAnswer({ $_guildId, $_isBlue, $_isUpdate, $_points }: Answer<this>): void {
    const side = Object.assign(new GPointGuildInfo(), { $_guildId, $_isBlue: $_isBlue === 1 });
    for (const point of $_points) side.$_pointData.set(point.id, point);
    model().f_cmdPointData($_isUpdate === 1, side);
  }
}
/** Details of a stronghold. `isSelf` is 1 for a stronghold of the player's own guild. */
export class GPointPointDetailCMD extends message(Protocol.$_CMD_GPOINT_POINT_DETAIL, {
  ask: { isSelf: i8, id: i16 },
  answer: {
    $_isSelf: i8,
    id: i16,
    $_playerId: i64,
    $_serverId: i32,
    $_playerName: text,
    $_heroes: lineUp('$_isMonster', '$_pos', '$_phase', '$_psSkills', '$_buffList'),
  },
}) {
  protected override f_onAnswer({ $_isSelf, $_heroes, ...values }: Answer<this>): void {
    setOwnerName($_heroes, values.$_playerName);
    const $_heroList = $_heroes.filter((hero) => hero.f_heroCVO).map((hero) => hero.f_getItemsModelInfo());
    model().f_cmdPointDetail(Object.assign(new GPointDetailInfo(), values, { $_isSelf: $_isSelf === 1, $_heroList }));
  }
}

// Challenges. The fight itself starts with the same message as all fights between players.

/** Attacks a stronghold of the opponent. `$_type` is the difficulty. */
export class GPointChallengeCMD extends message(Protocol.$_CMD_GPOINT_CHALLENGE, {
  once: true,
  ask: { id: i16, $_type: i8 },
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    model().f_cmdChallengeBack();
  }
}
/** Number of the player's challenges in this contest, and the time (server seconds) until which he must wait. */
export class GPointChallengeCountCMD extends message(Protocol.$_CMD_GPOINT_CHALLENGE_COUNT, {
  answer: { $_challengeCount: i16, $_challengeEndTime: i32 },
}) {
  protected override f_onAnswer({ $_challengeCount, $_challengeEndTime }: Answer<this>): void {
    model().f_cmdChallengeCount($_challengeCount, $_challengeEndTime);
  }
}
/** Buys the next level of the attribute bonus. The server also pushes the present level with this message. */
export class GPointBuffUpCMD extends message(Protocol.$_CMD_GPOINT_BUFF_UP, {
  once: true,
  answer: { $_result: i32, $_buffLv: i8 },
}) {
  protected override f_onAnswer({ $_buffLv }: Answer<this>): void {
    model().f_cmdBuffLv($_buffLv);
  }
}
export class GPointGetRewardCMD extends message(Protocol.$_CMD_GPOINT_GET_REWARD, {
  once: true,
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    model().f_cmdGetRewardBack();
  }
}

// News

/**
 * News about attacks: `$_own` contains the attacks by the player and on his stronghold, `$_guild` all attacks between
 * the two guilds.
 */
export class GPointRecordCMD extends message(Protocol.$_CMD_GPOINT_RECORD_LIST, {
  answer: { $_own: news, $_guild: news },
}) {
  protected override f_onAnswer({ $_own, $_guild }: Answer<this>): void {
    model().f_cmdRecordList(toNews($_own), toNews($_guild));
  }
}
/** Tells the client that there is news about an attack. The client then requests it. */
export class GPointNewRecordCMD extends message(Protocol.$_CMD_GPOINT_NEW_RECORD) {
  protected override f_onAnswer(): void {
    model().f_cmdNewRecord();
  }
}
