import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { CampStData, CampStSkillData } from './records';

const model = () => models.f_getCampStamp();

/** All stamps and skills. The server sends them when the role enters the game and after every upgrade. */
export class CampStInfoCMD extends message(Protocol.$_CMD_CAMP_ST_INFO, {
  answer: { $_stamps: list(rows(CampStData)), $_skills: list(rows(CampStSkillData)) },
}) {
  protected override f_onAnswer({ $_stamps, $_skills }: Answer<this>): void {
    model().f_postInfo($_stamps, $_skills);
  }
}

/** Fields of the two requests that upgrade a stamp. `$_type` is the camp. */
const upgrade = {
  once: true,
  usesErrorTable: true,
  ask: { $_type: i8 },
  answer: { $_type: i8, $_result: i32 },
} as const;

/** Raises a stamp to its next level. */
export class CampStLevCMD extends message(Protocol.$_CMD_CAMP_ST_LEV, upgrade) {
  protected override f_onAnswer({ $_type: camp }: Answer<this>): void {
    const name = model().f_getName(camp);
    const lineUp = models.f_getItems().f_getHeroStore().f_getBattleList();
    const hasHeroOfCamp = lineUp.some((hero) => hero?.f_heroCVO?.$_camp === camp);
    FloatMsg.f_show(word('campDunIV28', name) + (hasHeroOfCamp ? '' : word('campDunIV29', name)));
  }
}

/** Advances a stamp to its next phase. */
export class CampStPhaseCMD extends message(Protocol.$_CMD_CAMP_ST_PHASE, upgrade) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    FloatMsg.f_show(word('campDunIV37'));
  }
}

/** Raises a stamp skill to its next level. */
export class CampStSkillCMD extends message(Protocol.$_CMD_CAMP_ST_SKILL, {
  once: true,
  usesErrorTable: true,
  ask: { id: i16 },
  answer: { id: i16, $_result: i32 },
}) {}
