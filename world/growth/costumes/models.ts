import { card } from '../../content/cast';
import { costumes } from '../../content/costumes';
import { costumeModel } from '../../content/ids';

/** Height of the figures in pixels, including space for the signs above their heads. */
const HEIGHT = 320;
export const costumeModels = costumes.map(({ cards: [wearer], n }) => {
  const id = costumeModel(wearer, n);
  const look = { $_resource: `${card(wearer).figure}-${n}`, $_headIcon: id, $_cardIcon: id };
  return { id, ...look, $_bodyH: HEIGHT, $_bodyHitRec: HEIGHT / 2 };
});
