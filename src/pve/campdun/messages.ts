import { showGains } from '../../battle/flow/modes';
import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i32, list, pair, rows } from '../../framework/layout';
import { CampDunData, CampDunProData } from './records';

const model = () => models.f_getCampDun();

// In these messages, `$_type` is the camp and `$_hard` is the difficulty

/** The number of attempts used today, the cleared difficulties, and the dungeons that are open today. */
export class CampDunInfoCMD extends message(Protocol.$_CMD_CAMP_DUN_INFO, {
  answer: { $_count: i8, $_progress: list(rows(CampDunProData)), $_camps: list(rows(CampDunData)) },
}) {
  protected override f_onAnswer({ $_count, $_progress, $_camps }: Answer<this>): void {
    model().f_postInfo($_count, $_progress, $_camps);
  }
}
/** Requests a fight with these heroes. */
export class CampDunCombatCMD extends message(Protocol.$_CMD_CAMP_DUN_COMBAT, {
  once: true,
  usesErrorTable: true,
  ask: { $_type: i8, $_hard: i8, $_battleIds: list(i32) },
  answer: { $_type: i8, $_hard: i8, $_battleIds: list(i32), $_result: i32 },
}) {
  protected override f_onAnswer({ $_type, $_hard, $_battleIds }: Answer<this>): void {
    model().f_postCombat($_type, $_hard, $_battleIds);
  }
}
/** Reports the damage of a fight. After a defeat, the response contains the rewards for the damage. */
export class CampDunCPCMD extends message(Protocol.$_CMD_CAMP_DUN_CP, {
  once: true,
  ask: { $_type: i8, $_hard: i8, $_point: i32 },
  answer: { $_type: i8, $_hard: i8, $_gains: list(pair(i32, i32)) },
}) {
  protected override f_onAnswer({ $_gains }: Answer<this>): void {
    if (acknowledge(CampDunCPCMD)) showGains($_gains);
  }
}
/** Sweeps a cleared difficulty, which gives its rewards without a fight. */
export class CampDunAwardCMD extends message(Protocol.$_CMD_CAMP_DUN_AWARD, {
  once: true,
  usesErrorTable: true,
  ask: { $_type: i8, $_hard: i8 },
  answer: { $_type: i8, $_hard: i8, $_result: i32 },
}) {
  protected override f_onAnswer({ $_type, $_hard }: Answer<this>): void {
    model().f_postAward($_type, $_hard);
  }
}
