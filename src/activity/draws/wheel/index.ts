// The lucky wheels (`LuckyTable`), from which the player draws awards. Some draws are free, others cost lucky coins or
// diamonds. Each draw adds points to the player's score. At certain scores, he can claim boxes with more rewards.
// The most valuable award of a wheel is called the grand prize.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import { models } from '../../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { activities } from '../../framework/activities';
import { LuckyTableControl } from './LuckyTableControl';
import { LuckyTableModel } from './LuckyTableModel';
import * as messages from './messages';
import * as skins from './skins';
import { LuckyTableDictCVO } from './tables';
import { LuckyTableView } from './views/LuckyTableView';

const classes = {
  controls: { $_luckyTable: LuckyTableControl },
  models: { f_getLuckyTable: LuckyTableModel },
  tables: { f_getZhuanPan: LuckyTableDictCVO },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  {
    id: ViewId.LUCKY_TABLE,
    view: LuckyTableView,
    link: LinkType.$_LUCKYTABLE,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

activities.register({
  // Without an end, the icon has no countdown.
  runs: () => models.f_getLuckyTable().f_runs.map(({ id }) => ({ id })),
  icon: { id: DailyActivityId.$_LUCKYTABLE, view: ViewId.LUCKY_TABLE, red: RedId.LUCKY_WHEEL },
});
