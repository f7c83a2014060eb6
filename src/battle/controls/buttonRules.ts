import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { DungeonConst } from '../flow/DungeonConst';
import { SceneType } from '../flow/SceneType';

/** The buttons of a fight that its mode allows. */
export interface FightButtons {
  auto: boolean;
  rate: boolean;
  skip: boolean;
  exit: boolean;
}
type Way = boolean | (() => boolean);

/** What the row of the fight says. */
const asGiven = { skip: () => fights().$_canSkip, exit: () => fights().$_canExit };

/** The modes that do not simply let the player either skip or escape. */
const rules: Readonly<Record<number, { skip: Way; exit: Way } | undefined>> = {
  [SceneType.$_GUIDE]: { skip: false, exit: false },
  [SceneType.$_WUJIN]: { skip: true, exit: asGiven.exit },
  [SceneType.$_CHECKPOINT]: asGiven,
  [SceneType.$_DAILY_DUN]: asGiven,
  [SceneType.$_QX_DILAO]: asGiven,
  [SceneType.$_WAR_COLLEGE]: asGiven,
  [SceneType.$_CAMP_DUN]: { skip: false, exit: false },
  [SceneType.$_BABY_BOSS]: { skip: false, exit: false },
  [SceneType.$_NSHILIAN]: { skip: () => !!models.find('f_getNShilianModel')?.f_isRepeatLevel, exit: false },
  [SceneType.$_HERO_TRIAL]: { skip: false, exit: false },
  [SceneType.$_TOP_TEAM]: { skip: true, exit: false },
  [SceneType.$_SXMJ]: { skip: true, exit: false },
  [SceneType.$_SEAL_MONSTER]: { skip: () => !!models.find('f_getFyyw')?.$_isCanEnd, exit: false },
};

export function fightButtons(mode: number): FightButtons {
  const hidden = DungeonConst.f_hideTypeTag(mode) ?? 0;
  const shows = (bit: number) => !(hidden & bit);
  const canSkip = shows(DungeonConst.$_HIDE_SKIP);
  const { skip, exit } = rules[mode] ?? { skip: canSkip, exit: !canSkip };
  return {
    auto: shows(DungeonConst.$_HIDE_AUTO),
    rate: shows(DungeonConst.$_HIDE_JIASU),
    skip: typeof skip === 'function' ? skip() : skip,
    exit: typeof exit === 'function' ? exit() : exit,
  };
}

function fights() {
  return GameManager.$_model.f_getBattle();
}
