import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';

/** Extra value: which hole was fought for. */
const HOLE = 3;

const label = (id: number) => GameManager.cvo.f_getMolong().f_labelObj.f_get(id);

players.bring(SceneType.$_MOLONG_PVP, {
  kind: 4,
  set: () => ({
    ...{ time: label(10)?.f_getNumber(), scene: label(11)?.f_getNumber() },
    buffs: label(17)?.f_getNumArr(','),
  }),
  begins() {
    const cave = models.find('f_getMolong');
    if (cave) cave.f_isSelfCombat = true;
    return true;
  },
  countDown: () => label(13)?.f_getNumber() ?? 0,
  draw(screen, { data }) {
    const hole = data.f_getExattrInfo(HOLE);
    const cave = models.find('f_getMolong');
    if (cave?.f_isSelfHole(hole)) return;
    // Who has driven somebody out may take his place.
    screen.$__normalLayer.visible = false;
    screen.$__molongLayer.visible = true;
    screen.f_timeKey = 'molongkuIV7';
    screen.f_addChoice(screen.$__btnFangqiBack, screen.$__btnFangqiLabel);
    screen.f_addChoice(screen.$__btnZhanlingBack, screen.$__btnZhanlingLabel, () => cave?.f_showHole(hole));
  },
  back: ViewId.MOLONG,
});
