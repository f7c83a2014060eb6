// Red dots go by ids: `RedModel` knows which are on, `redDot.ts` has the part for skins that shows one.

import { bring } from '../../core/registry';
import { RedModel } from './RedModel';

declare module '../../core/registry/known' {
  interface KnownModels {
    red: RedModel;
  }
}

bring({ models: { red: RedModel } });
