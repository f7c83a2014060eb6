import { homeIcon } from '../../home/icons/art';
import type { WorldFeature } from '../../WorldFeature';
import { crossRaceServer as server } from './server';
import { tables } from './tables';

export const crossGoalRaces: WorldFeature = {
  server,
  tables,
  art: [[/^cross_race_icon/, () => homeIcon(['globe', 'teal'], '跨服冲榜')]],
};
