import type { WorldFeature } from '../WorldFeature';
import { bonusWindows } from './bonuswindows';
import { crossGoalRaces } from './crossgoalrace';
import { idleDrop } from './events/idledrop';
import { loginDays } from './events/logindays';
import { lostTreasure } from './events/losttreasure';
import { rechargeDays } from './events/rechargedays';
import { signIn } from './events/signin';
import { weekend } from './events/weekend';
import { activityFramework } from './framework';
import { goalRaces } from './goalrace';
import { newYear } from './holiday';
import { mascot } from './mascot';
import { taskList } from './tasklist';

export const activity: readonly WorldFeature[] = [
  activityFramework,
  bonusWindows,
  mascot,
  idleDrop,
  lostTreasure,
  signIn,
  loginDays,
  rechargeDays,
  weekend,
  goalRaces,
  crossGoalRaces,
  newYear,
  taskList,
];
