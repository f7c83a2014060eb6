import { bosses } from '../../battle/flow/bosses';
import { SceneType } from '../../battle/flow/SceneType';
import { VivoExtra } from '../../battle/flow/VivoCombatInfo';
import { GameManager } from '../../core/GameManager';
import { openAs } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { HolidayConstant } from './NewYearActConst';

const constant = (id: number) => Number(GameManager.cvo.f_getNewYearConst().f_getInfo(id));

bosses.register(SceneType.$_NEWYEAR_BOSS, {
  kind: 2,
  tableValues: () => ({
    time: constant(HolidayConstant.FIGHT),
    scene: constant(HolidayConstant.SCENE),
    scoreItem: constant(HolidayConstant.SCORE),
  }),
  scoreBy: VivoExtra.$_NEWYEAR_BONUS,
  buttons: { skip: false, exit: true },
  // Adds the player's rank in the damage ranking.
  gained: (screen, rank) => screen.f_addText(['activityIV9', 'activityIV10'].map((key) => word(key, rank as number))),
  leave() {
    Manager_T.$_view.f_hideAll();
    openAs(ViewOpenType_T.$_MANUAL_BACK, ViewId.ACTIVITY_TITLE2);
    models.f_getNewYearBoss().showAward();
  },
  back: ViewId.ACTIVITY_TITLE2,
});
