import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { bosses } from '../flow/bosses';
import { SceneType } from '../flow/SceneType';
import { VivoExtra } from '../flow/VivoCombatInfo';

const value = (id: number) => Number(GameManager.cvo.f_getNewYearConst().f_getInfo(id));
const boss = () => models.find('f_getNewYearBoss');

bosses.bring(SceneType.$_NEWYEAR_BOSS, {
  kind: 2,
  set: () => ({ time: value(2), scene: value(3), score: value(8) }),
  scoreBy: VivoExtra.$_NEWYEAR_BONUS,
  buttons: { skip: false, exit: true },
  draw() {
    const model = boss();
    if (model) model.$_isInScene = false;
  },
  // The place of the player among those who have fought him.
  gained: (screen, rank) => screen.f_addText(['activityIV9', 'activityIV10'].map((key) => word(key, rank as number))),
  leave() {
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_show(ViewId.ACTIVITY_TITLE2, null, ViewOpenType_T.$_MANUAL_BACK);
    const model = boss();
    if (!model?.$_award) return;
    model.$_award = false;
    Manager_T.$_view.f_show(ViewId.GONG_XI_HUO_DE, [model.$_gain, SceneType.$_NEWYEAR_BOSS, model.$_myRank]);
  },
  back: ViewId.ACTIVITY_TITLE2,
});
