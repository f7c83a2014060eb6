import { DailyActivityId as Id } from '../../../src/home/icons/IconConst';
import {
  DailyActivityCVO,
  DailyActivityTimeCVO,
  DailyTitleCVO,
  DailyTitleRankCVO,
} from '../../../src/home/icons/tables';
import { ownLink } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { coming, icons } from './list';

const linkOf = (icon: number) => ownLink(10, icon);
/** Those of the guild have pictures of the same numbers. */
export const pictureOf = (icon: number) => ([20, 21, 28, 30].includes(icon) ? 60 + icon : icon);

const shown = icons.filter(({ id }) => !coming.has(id));

/** Where the icons lead. */
export const iconLinks = shown.map(({ id, link, params = '' }) => ({
  id: linkOf(id),
  $_viewId: link,
  $_params: params,
}));

const rows = block(
  DailyActivityCVO,
  shown.map(({ id, name, place, type, sort, more }) => ({
    ...{ id, $_iconId: pictureOf(id), $_name: name, $_showPos: place, $_showType: type, $_sort: sort },
    ...{ $_viewlinkId: linkOf(id), ...more },
  })),
);

/** When the activities of the guilds open. */
const windows = block(
  DailyActivityTimeCVO,
  (
    [
      [Id.$_GBOSS, 12, 30],
      [Id.$_GBOSS, 20, 30],
      [Id.$_GPOINT, 21, 30],
    ] as const
  ).map(([id, $_hour, $_openMin]) => ({ id, $_enabled: 1, $_hour, $_openMin, $_dayArr: '[1,2,3,4,5,6,7]' })),
);
/** Themed activities and races, and how their icons look. */
const titles = block(DailyTitleCVO, []);
const titleRanks = block(DailyTitleRankCVO, []);

export const iconTables: TableRows = { f_getDailyActivity: [rows, windows, titles, titleRanks] };
