import type { WorldFeature } from '../WorldFeature';
import { activityFramework } from './framework';

export const activity: readonly WorldFeature[] = [activityFramework];
