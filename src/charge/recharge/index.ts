// The recharge hub, to which all recharge links lead, and its page with the diamond packs.

import { ActivityConst } from '../../activity/framework/ActivityConst';
import { activities } from '../../activity/framework/activities';
import { hubView } from '../../activity/framework/hubView';
import { GameConst } from '../../core/config/GameConst';
import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import * as skins from './skins';
import { ChongzhiPanel } from './views/ChongzhiPanel';
import { ChongzhiView } from './views/ChongzhiView';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.CHONGZHI,
    view: ChongzhiPanel,
    link: LinkType.$_CHONGZHI,
    hub: ActivityConst.$_PANEL_CHONGZHI,
    // The hub stays closed while a channel reviews this version.
    gate: () => !GameConst.$_minGame_verify,
    ...hubView,
  },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});

activities.register({ tabs: { [ActivityConst.$_NORMAL_CHONGZHI]: {} }, page: () => new ChongzhiView() });
activities.register({ runs: () => [{}], icon: { id: DailyActivityId.$_CHONGZHI, red: RedId.RECHARGE } });
