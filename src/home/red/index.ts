// Red dots are identified by ids. `RedModel` stores which ones are on; `redDot.ts` contains the skin part that shows
// one.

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
