import type { WorldFeature } from '../../WorldFeature';
import { remote } from './art';
import { share as server } from './server';
import { shareTables } from './tables';
import { fxylIV, shareWX } from './texts';

export const share: WorldFeature = { remote, server, tables: shareTables, texts: { fxylIV, shareWX } };
