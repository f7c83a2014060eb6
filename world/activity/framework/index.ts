import { ViewIndexCVO } from '../../../src/activity/framework/tables';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';

/** The tabs of the activity hubs: hub 1 holds most activities. */
const tabs = block(ViewIndexCVO, [
  { id: 37, $_belongView: 1, $_order: 20, $_icon: 'jyzh_icon', $_titleTxt: 'label_jyzh_xszm', $_titleWidth: 105 },
  { id: 44, $_belongView: 1, $_order: 21, $_icon: 'jyzh_icon', $_titleTxt: 'label_jyzh_xszm', $_titleWidth: 105 },
]);

export const activityFramework: WorldFeature = { tables: { f_getViewIndex: [tabs] } };
