import type { WorldFeature } from '../WorldFeature';
import { loginDays } from './events/logindays';
import { rechargeDays } from './events/rechargedays';
import { signIn } from './events/signin';
import { weekend } from './events/weekend';
import { activityFramework } from './framework';

export const activity: readonly WorldFeature[] = [activityFramework, signIn, loginDays, rechargeDays, weekend];
