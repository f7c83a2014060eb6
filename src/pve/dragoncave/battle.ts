import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { MolongLabel } from './MolongConst';

// Fights against the player or monster who occupies a hole of the dragon cave.

/** Type of these fights in messages. */
const FIGHT_KIND = 4;
/** Key of the hole's id in the additional values of a fight. */
const HOLE_KEY = 3;

const table = () => GameManager.cvo.f_getMolong();
players.register(SceneType.$_MOLONG_PVP, {
  kind: FIGHT_KIND,
  tableValues: () => ({
    time: table().f_number(MolongLabel.BATTLE_TIME),
    scene: table().f_number(MolongLabel.SCENE),
    buffs: table().f_labelObj.f_get(MolongLabel.BUFFS)?.f_getNumArr(','),
  }),
  begins() {
    models.f_getMolong().f_isSelfCombat = true;
    return true;
  },
  countDown: () => table().f_number(MolongLabel.COUNT_DOWN),
  draw(screen, { data }) {
    const hole = data.f_getExattrInfo(HOLE_KEY);
    const cave = models.f_getMolong();
    if (cave.f_isSelfHole(hole)) return;
    // Replace the usual buttons with one to occupy the hole and one to leave it.
    screen.$__normalLayer.visible = false;
    screen.$__molongLayer.visible = true;
    screen.f_timeKey = 'molongkuIV7';
    screen.f_addChoice(screen.$__btnFangqiBack, screen.$__btnFangqiLabel);
    screen.f_addChoice(screen.$__btnZhanlingBack, screen.$__btnZhanlingLabel, () => cave.f_showDongku(hole));
  },
  // If the hole is not the player's, he must choose one of the two buttons.
  stays: (fight) => !models.f_getMolong().f_isSelfHole(fight.f_getExattrInfo(HOLE_KEY)),
  back: ViewId.MOLONG,
});
