import { races } from '../../../src/activity/goalrace/QuanMingConst';
import { LinkType } from '../../../src/core/links/LinkType';
import { Owner, ownLink } from '../../content/ids';

const FIRST_LINK = 20;
/** Returns the id of the link to the goals of a race in the main activity hub. */
export const raceLink = (kind: number): number => ownLink(Owner.ACTIVITIES, FIRST_LINK + kind);
export const raceLinks = races.map(({ kind, goalTabs: [[, tab]] }) => ({
  id: raceLink(kind),
  $_viewId: LinkType.$_XIANSHI_ACTIVITY,
  $_params: `${tab}`,
}));
