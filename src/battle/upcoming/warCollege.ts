import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import { AttrType } from '../../hero/attributes/AttrType';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import { foe, modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

/** Everybody's damage stays on him. */
export interface Teacher {
  readonly $_teacherId: number;
  readonly $_monsterId: number;
  /** The HP that he has left, too. */
  readonly $_attrs: AttrVO;
}

const SCENE = 15;

export const enterWarCollege = modes.bring(SceneType.$_WAR_COLLEGE, {
  plan({ $_monsterId, $_attrs: attrs }: Teacher) {
    const teacher = foe($_monsterId, { attrs, hp: attrs.f_getAttrValue(AttrType.hp) });
    return { scene: GameManager.cvo.f_getWarCollegeConst().f_getInfo(SCENE)?.f_getNumber() ?? 0, enemies: [[teacher]] };
  },
  buttons: { exit: true },
  report({ data: { $_teacherId, $_monsterId }, damage }) {
    controls.find('$_warCollege')?.f_sendHurt($_teacherId, damage($_monsterId));
    return false;
  },
  damageList: () => models.find('f_getWarCollege')?.f_getStarAndRatio(),
  loss: 'victory',
  back: ViewId.WAR_COLLEGE,
});

export function f_warCollege(id: number): void {
  const teacher = models.find('f_getWarCollege')?.$_focusObj[id];
  if (teacher) enterWarCollege(teacher);
}

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_warCollege: BaseControl_T & { f_sendHurt(teacher: number, damage: number): void };
  }
}
