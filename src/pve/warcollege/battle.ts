import { createEnemy, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { AttrType } from '../../hero/attributes/AttrType';
import type { WarCollegeTeacher } from './records';
import { CollegeConstant } from './WarCollegeConst';

const model = () => models.f_getWarCollege();

/** Fight against a teacher: a boss that a player has summoned. All players reduce its HP together. */
const enterWarCollege = modes.register(SceneType.$_WAR_COLLEGE, {
  plan({ $_monsterId, $_attrs: attrs }: WarCollegeTeacher) {
    const teacher = createEnemy($_monsterId, { attrs, hp: attrs.f_getAttrValue(AttrType.hp) });
    return { scene: GameManager.cvo.f_getWarCollegeConst().f_getNumber(CollegeConstant.SCENE), enemies: [[teacher]] };
  },
  report({ data, damage, isWin }) {
    model().f_setOutcome(data.$_teacherId, isWin);
    controls.$_warCollege.f_sendHurt(data.$_teacherId, damage(data.$_monsterId));
    return false;
  },
  damageList: () => model().f_getStarAndRatio(),
  defeatScreen: 'victory',
  back: ViewId.WAR_COLLEGE,
});

/** Starts a fight against a teacher that the player has summoned or been invited to fight. */
export function f_warCollege(id: number): void {
  const teacher = model().$_focusObj[id];
  if (teacher) enterWarCollege(teacher);
}
