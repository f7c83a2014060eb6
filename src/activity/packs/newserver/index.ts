// Packs for the first days of a server (`Xflb`): a tab in the main activity hub.

import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import * as skins from './skins';
import { XflbDicCVO } from './tables';
import { XflbView } from './views/XflbView';
import { XflbControl } from './XflbControl';
import { XflbModel } from './XflbModel';

const classes = {
  controls: { $_xflb: XflbControl },
  models: { f_getXflb: XflbModel },
  tables: { f_getXFLB: XflbDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

activities.register({
  runs: () => models.f_getXflb().f_runs,
  tabs: { [ActivityConst.$_XFLB]: { red: RedId.NEW_SERVER_PACKS } },
  page(_, index) {
    // `index` is 0 if the link does not name a pack. Keep the last selection then.
    if (index) models.f_getXflb().$_index = index;
    return new XflbView();
  },
  chosen: () => models.f_getXflb().$_index,
});
