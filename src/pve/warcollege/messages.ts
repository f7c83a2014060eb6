import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i32, list, pair, rows } from '../../framework/layout';
import { f_warCollege } from './battle';
import { WarCollegeData, WarCollegeTeacher } from './records';
import { CollegeConstant } from './WarCollegeConst';

const model = () => models.f_getWarCollege();
/** Items with their counts. */
const award = list(pair(i32, i32));

export class WarCollegeInfoCMD extends message(Protocol.$_CMD_WAR_COLLEGE_INFO, {
  answer: { $_info: rows(WarCollegeData) },
}) {
  protected override f_onAnswer({ $_info }: Answer<this>): void {
    $_info.$_chanllegeTime +=
      60 * GameManager.cvo.f_getWarCollegeConst().f_getNumber(CollegeConstant.MINUTES_PER_TICKET);
    model().f_postAllInfo($_info);
  }
}
export class WarCollegeSummonCMD extends message(Protocol.$_CMD_WAR_COLLEGE_SUMMON, {
  once: true,
  usesErrorTable: true,
  ask: { $_type: i8 },
  answer: { $_type: i8, $_result: i32, $_event: i32, $_award: award },
}) {
  protected override f_onAnswer({ $_type, $_event, $_award }: Answer<this>): void {
    model().f_postSummonEvent($_type, $_event, $_award);
  }
}

// Teachers: bosses whom the players summon

/** The teachers that the player follows: those that he has summoned, and those of accepted invitations. */
export class WarCollegeFocusListCMD extends message(Protocol.$_CMD_WAR_COLLEGE_FOCUS_LIST, {
  answer: { $_list: list(rows(WarCollegeTeacher)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    model().f_postFocusList($_list);
  }
}
/** The client neither sends this message nor reacts to it. */
export class WarCollegeFocusUpdateCMD extends message(Protocol.$_CMD_WAR_COLLEGE_FOCUS_UPDATE) {}
/** Accepts an invitation of another player to fight his teacher. The player then follows this teacher. */
export class WarCollegeFocusCMD extends message(Protocol.$_CMD_WAR_COLLEGE_FOCUS, {
  ask: { $_teacherId: i32 },
  answer: { $_teacherId: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ $_teacherId }: Answer<this>): void {
    model().f_postFocus($_teacherId);
  }
  /** Shows nothing. The server sends the reason as a notice. */
  protected override f_onRefusal(): void {}
}
export class WarCollegeAttackCMD extends message(Protocol.$_CMD_WAR_COLLEGE_ATTACK, {
  once: true,
  usesErrorTable: true,
  ask: { $_teacherId: i32, $_type: i8 },
  answer: { $_teacherId: i32, $_type: i8, $_result: i32 },
}) {
  protected override f_onAnswer({ $_teacherId, $_type }: Answer<this>): void {
    model().f_postAttack($_teacherId, $_type);
    f_warCollege($_teacherId);
  }
}
/** Reports the damage that the player has done in a fight. The response contains the rewards. */
export class WarCollegeHurtCMD extends message(Protocol.$_CMD_WAR_COLLEGE_HURT, {
  ask: { $_teacherId: i32, $_hurt: i32 },
  answer: { $_award: award },
}) {
  protected override f_onAnswer({ $_award }: Answer<this>): void {
    if (acknowledge(WarCollegeHurtCMD)) model().f_postFightAward($_award);
  }
}
/** Invites others to fight the player's own teacher. `$_seconds` is the time until he can do this again. */
export class WarCollegeShareCMD extends message(Protocol.$_CMD_WAR_COLLEGE_SHARE, {
  ask: { $_type: i8 },
  answer: { $_result: i32, $_seconds: i32 },
}) {
  protected override f_onAnswer({ $_seconds }: Answer<this>): void {
    model().f_postShare($_seconds);
    FloatMsg.f_show(word('collegeInvited'));
  }
}

export class WarCollegeTaskAwardCMD extends message(Protocol.$_CMD_WAR_COLLEGE_TASK_AWARD, {
  once: true,
  ask: { $_rewardId: i32 },
  answer: { $_rewardId: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ $_rewardId }: Answer<this>): void {
    model().f_postTaskAward($_rewardId);
  }
  /** Shows nothing. The server sends the reason as a notice. */
  protected override f_onRefusal(): void {}
}
/** Buys a ticket for diamonds. The server then sends the new number of tickets. */
export class WarCollegeBuyCMD extends message(Protocol.$_CMD_WAR_COLLEGE_BUY, {
  once: true,
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    FloatMsg.f_show(word('collegeBought'));
  }
}
