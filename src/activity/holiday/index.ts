// A holiday (`NewYear`) with two pages. On the sign-in page, the player claims a gift each day. The other page has a
// boss that all players of a server fight together.

import { LinkType } from '../../core/links/LinkType';
import { toTab } from '../../core/links/linkTargets';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { ActivityConst } from '../framework/ActivityConst';
import { activities } from '../framework/activities';
import './fights';
import * as messages from './messages';
import { NewYearActControl } from './NewYearActControl';
import { NewYearActModel } from './NewYearActModel';
import { NewYearBossModel } from './NewYearBossModel';
import { NewYearQiandaoModel } from './NewYearQiandaoModel';
import * as skins from './skins';
import { NewYearActDicCVO, NewYearBossDicCVO, NewYearConstDicCVO, NewYearQiandaoDicCVO } from './tables';
import { NewYearBossView } from './views/NewYearBossView';
import { NewYearQiandaoView } from './views/NewYearQiandaoView';

const classes = {
  controls: { $_newYearAct: NewYearActControl },
  models: {
    f_getNewYearAct: NewYearActModel,
    f_getNewYearQiandao: NewYearQiandaoModel,
    f_getNewYearBoss: NewYearBossModel,
  },
  tables: {
    f_getNewYearQiandao: NewYearQiandaoDicCVO,
    f_getNewYearBoss: NewYearBossDicCVO,
    f_getNewYearConst: NewYearConstDicCVO,
    f_getNewYearAct: NewYearActDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({
  ...classes,
  messages,
  skins,
  links: { [LinkType.$_NEW_YEAR_ACT]: toTab(ActivityConst.$_HOLIDAY_SIGN) },
});

const runs = () => models.f_getNewYearAct().f_runs;
activities.register({
  runs,
  tabs: { [ActivityConst.$_HOLIDAY_SIGN]: { red: RedId.HOLIDAY_SIGN_IN } },
  page: () => new NewYearQiandaoView(),
});
activities.register({
  runs,
  tabs: { [ActivityConst.$_HOLIDAY_BOSS]: { red: RedId.HOLIDAY_BOSS } },
  page: () => new NewYearBossView(),
});
// The server decides whether this icon shows.
activities.register({ icon: { id: DailyActivityId.$_NEW_YEAR, red: RedId.HOLIDAY } });
