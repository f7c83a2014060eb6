// The daily sign-in (`Qiandao`), a page of the welfare hub. It has two tracks of rewards, each with its own tab.

import { type Instances, register } from '../../../core/registry';
import { RedId } from '../../../home/red/RedId';
import { ActivityConst } from '../../framework/ActivityConst';
import { activities } from '../../framework/activities';
import * as messages from './messages';
import { QiandaoConst } from './QiandaoConst';
import { QiandaoControl } from './QiandaoControl';
import { QiandaoModel } from './QiandaoModel';
import * as skins from './skins';
import { QiandaoDicCVO } from './tables';
import { QiandaoView } from './views/QiandaoView';

/**
 * The keys are the names by which other code reaches the instances, such as
 * `models.f_getQiandao()` in the message handlers.
 */
const classes = {
  controls: { $_qiandao: QiandaoControl },
  models: { f_getQiandao: QiandaoModel },
  tables: { f_getQiandao: QiandaoDicCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
}

register({ ...classes, messages, skins });

const { $_TAB_SIGN_NORMAL, $_TAB_SIGN_NOBLE } = QiandaoConst;
// The model reports its red marks by track number, 1 and 2. The sub-tabs use the same numbers as
// ids, so the two sets must be changed together.
activities.register({
  tabs: {
    [ActivityConst.$_FULI_QIANDAO]: {
      red: RedId.SIGN_IN,
      subTabs: [
        { id: $_TAB_SIGN_NORMAL, words: ['label_tab_rcqd1_png', 'label_tab_rcqd2_png'] },
        { id: $_TAB_SIGN_NOBLE, words: ['label_tab_zzqd1_png', 'label_tab_zzqd2_png'] },
      ],
    },
  },
  // The id of the sub-tab is passed on as the track without conversion, which relies on the equal
  // numbers in `QiandaoConst`. If no sub-tab is given, the page shows the normal track.
  page(_, track = $_TAB_SIGN_NORMAL) {
    const page = new QiandaoView();
    page.f_setData(track);
    return page;
  },
});
