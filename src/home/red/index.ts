// Red dots are identified by the ids in `RedId.ts`. `RedModel` stores which of them are on, and `redDot.ts` contains
// the skin part that shows a red dot.

import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { RedModel } from './RedModel';

const classes = {
  models: { red: RedModel },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
}

register(classes);
BaseModel_T.$_onDrawn = (model) => {
  models.red.f_follow(model);
  models.f_getActIcon().f_onDrawn(model);
};
