// Red dots are identified by the ids in `RedId.ts`. `RedModel` stores which of them are on, and `redDot.ts` contains
// the skin part that shows a red dot.
//
// To find out why a red dot is on, first find its ids:
//   - on an icon of the home screen: `activities.register(…)` in the `index.ts` of its feature
//   - on a button at the bottom of the home screen: `../checks/CheckRed.ts`
//   - on a building: `buildingMarks.ts`
//   - elsewhere: `redDot(…)` in the skin, or `followRed(…)` in the view
// Then search for the id, such as `RedId.SHOPS`. The model that returns it in `reds` decides when it is on. The red dots
// of hubs and of the recharge icon sum up others: see `HUBS` and `RECHARGE` in `RedModel.ts`.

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
