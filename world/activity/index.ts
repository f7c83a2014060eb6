import type { WorldFeature } from '../WorldFeature';
import { bonusWindows } from './bonuswindows';
import { crossGoalRaces } from './crossgoalrace';
import { cardFlips } from './draws/flip';
import { gashapons } from './draws/gashapon';
import { onlineTimes } from './draws/onlinetime';
import { rechargeWheels } from './draws/rechargewheel';
import { luckyWheels } from './draws/wheel';
import { wishingPool } from './draws/wishingpool';
import { wishSummons } from './draws/wishsummon';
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
import { cart } from './packs/cart';
import { consecutive } from './packs/consecutive';
import { customPacks } from './packs/custom';
import { fashion } from './packs/fashion';
import { packGroup } from './packs/groups';
import { newServer } from './packs/newserver';
import { rotating } from './packs/rotating';
import { specialOffers } from './packs/special';
import { triggeredOffers } from './packs/triggered';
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
  cardFlips,
  luckyWheels,
  rechargeWheels,
  wishSummons,
  gashapons,
  wishingPool,
  onlineTimes,
  newServer,
  cart,
  consecutive,
  packGroup,
  fashion,
  customPacks,
  rotating,
  specialOffers,
  triggeredOffers,
];
