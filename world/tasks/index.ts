import type { WorldFeature } from '../WorldFeature';
import { sevenLogin } from './sevenlogin';

export const tasks: readonly WorldFeature[] = [sevenLogin];
