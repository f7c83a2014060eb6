import type { WorldFeature } from '../../WorldFeature';
import { share as server } from './server';
import { shareTables } from './tables';
import { fxylIV, shareWX } from './texts';

export const share: WorldFeature = { server, tables: shareTables, texts: { fxylIV, shareWX } };
