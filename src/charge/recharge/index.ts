// The recharge hub, to which every "go recharge" leads, and its page with the diamonds that are sold.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { hubView } from '../../activity/framework/hubView';
import { bring } from '../../core/registry';
import { ViewId } from '../../core/ViewId';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as skins from './skins';
import { ChongzhiPanel } from './views/ChongzhiPanel';
import { ChongzhiView } from './views/ChongzhiView';

bring({
  skins,
  views: [{ id: ViewId.CHONGZHI, view: ChongzhiPanel, ...hubView }],
});

activities.bring({ tabs: { [ActivityConst.$_NORMAL_CHONGZHI]: {} }, page: () => new ChongzhiView() });
activities.bring({ runs: () => [{}], icon: { id: DailyActivityId.$_CHONGZHI, red: RedId.RECHARGE } });
