import { DailyActivityId as Id } from '../../../src/home/icons/IconConst';
import { DailyActivityCVO, DailyActivityTimeCVO } from '../../../src/home/icons/tables';
import { raceThemes, themes } from '../../activity/framework/themes';
import { openings } from '../../content/calendar';
import { Owner, ownLink } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { icons } from './list';

const linkOf = (icon: number) => ownLink(Owner.HOME, icon);
/**
 * Returns the number of the icon's picture. It is the id, unless another picture of the home screen has that number.
 */
export const pictureOf = (icon: number) => ([20, 21, 28, 30].includes(icon) ? 60 + icon : icon);

/** Rows of the link table for the icons. */
export const iconLinks = icons.map(({ id, link, params = '' }) => ({
  id: linkOf(id),
  $_viewId: link,
  $_params: params,
}));

const rows = block(
  DailyActivityCVO,
  icons.map(({ id, name, place, type, sort, more }) => ({
    id,
    $_iconId: pictureOf(id),
    $_name: name,
    $_showPos: place,
    $_showType: type,
    $_sort: sort,
    $_viewlinkId: linkOf(id),
    ...more,
  })),
);

/** Opening times of the guild activities. */
const openingTimes = block(
  DailyActivityTimeCVO,
  (
    [
      [Id.$_GBOSS, 'guildBoss'],
      [Id.$_GPOINT, 'strongholds'],
    ] as const
  ).flatMap(([id, mode]) =>
    openings(mode).map(([days, $_hour, length]) => ({
      id,
      $_enabled: 1,
      $_hour,
      $_openMin: 60 * length,
      $_dayArr: JSON.stringify(days),
    })),
  ),
);
export const iconTables: TableRows = { f_getDailyActivity: [rows, openingTimes, themes, raceThemes] };
