import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { CampStData, CampStSkillData } from './records';

const model = () => models.f_getCampStamp();

/**
 * Sent when the role enters the game and after every step. The responses to the requests below contain nothing else.
 */
export class CampStInfoCMD extends message(Protocol.$_CMD_CAMP_ST_INFO, {
  answer: { $_stamps: list(rows(CampStData)), $_skills: list(rows(CampStSkillData)) },
}) {
  protected override f_onAnswer({ $_stamps, $_skills }: Answer<this>): void {
    model().f_postInfo($_stamps, $_skills);
  }
}

const step = { once: true, ask: { $_type: i8 }, answer: { $_type: i8, $_result: i32 } } as const;

export class CampStLevCMD extends message(Protocol.$_CMD_CAMP_ST_LEV, step) {
  protected override f_onAnswer({ $_type: camp }: Answer<this>): void {
    const name = model().f_getName(camp);
    const fighters = models.f_getItems().f_getHeroStore().f_getBattleList();
    const isOfUse = fighters.some((hero) => hero?.f_heroCVO?.$_camp === camp);
    FloatMsg.f_show(word('campDunIV28', name) + (isOfUse ? '' : word('campDunIV29', name)));
  }
}

export class CampStPhaseCMD extends message(Protocol.$_CMD_CAMP_ST_PHASE, step) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    FloatMsg.f_show(word('campDunIV37'));
  }
}

export class CampStSkillCMD extends message(Protocol.$_CMD_CAMP_ST_SKILL, {
  once: true,
  ask: { id: i16 },
  answer: { id: i16, $_result: i32 },
}) {}
