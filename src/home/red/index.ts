// Red dots are identified by the ids in `RedId.ts`. `RedModel` stores which of them are on, and `redDot.ts` contains
// the skin part that shows a red dot.

import { register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { RedModel } from './RedModel';

declare module '../../core/registry/known' {
  interface KnownModels {
    red: RedModel;
  }
}

register({ models: { red: RedModel } });
BaseModel_T.$_onDrawn = (model) => {
  models.red.f_follow(model);
  models.f_getActIcon().f_onDrawn(model);
};
