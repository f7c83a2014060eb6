// Special offers (`Xsth`): packs for money or diamonds that are available for some days in the activity hubs.
// The packs on one page are a group.

import { LinkType } from '../../../core/links/LinkType';
import { toTab } from '../../../core/links/linkTargets';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities, pageOf } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { XsthDicCVO, ZsXsthDicCVO } from './tables';
import { XsthView } from './views/XsthView';
import { XsthConst } from './XsthConst';
import { XsthController } from './XsthController';
import { XsthModel } from './XsthModel';

/**
 * The two tables can hold packs of the same group: `f_getzsXsth` those for diamonds, `f_getXSTH`
 * those for real money. `XsthModel.f_getInfo` joins them by group id.
 */
const classes = {
  controls: { $_xsth: XsthController },
  models: { f_getXsth: XsthModel },
  tables: { f_getXSTH: XsthDicCVO, f_getzsXsth: ZsXsthDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

// No `views` are passed, because the offers are a page inside a hub and not a screen of their own.
// The link leads to the first of the three tabs.
register({
  ...classes,
  messages,
  skins,
  links: { [LinkType.$_XSTH]: toTab(ActivityConst.$_XSTH) },
});

// `at` is compared with the `$_viewIndex` of a group's first pack, which `f_runs` passes on, and
// so decides which tab shows the group. Each pair of `at` and `red` must match `XsthModel.reds`,
// or a tab would show the mark of another hub.
activities.register({
  runs: () => models.f_getXsth().f_runs,
  tabs: {
    [ActivityConst.$_XSTH]: { at: XsthConst.$_VIEWINDEX0, red: RedId.OFFERS },
    [ActivityConst.$_XSTH1]: { at: XsthConst.$_VIEWINDEX1, red: RedId.OFFERS_2 },
    [ActivityConst.$_EXTRA_XSTH]: { at: XsthConst.$_VIEWINDEX2, red: RedId.OFFERS_3 },
  },
  page: pageOf(XsthView),
});
