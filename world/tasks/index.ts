/*
 * Gathers the world features of the task screens into one read-only list, so that other code can
 * go through them in the same way.
 */
import type { WorldFeature } from '../WorldFeature';
import { artifacts } from './artifacts';
import { dailyTasks } from './daily';
import { goals } from './goals';
import { knight } from './knight';
import { mainline } from './mainline';
import { pass } from './pass';
import { sevenLogin } from './sevenlogin';
import { targets } from './targets';

export const tasks: readonly WorldFeature[] = [
  artifacts,
  dailyTasks,
  goals,
  knight,
  mainline,
  pass,
  sevenLogin,
  targets,
];
