import { WideLabelCVO } from '../../../src/core/config/LabelCVO';
import { FacebookTipCVO, FacebookYqpjCVO, ShareGiftNorCVO, ShareParamCVO } from '../../../src/platform/share/tables';
import { block, type TableRows } from '../../tables/write';

/**
 * Rewards that a player gets for each role that he has invited. `$_cond1` is the required number of days since that
 * role was created, `$_cond2` its required level.
 */
export const inviteRewards = block(ShareGiftNorCVO, [
  { id: 1, $_cond1: 1, $_cond2: 10, $_gain: 'gold,50' },
  { id: 2, $_cond1: 2, $_cond2: 20, $_gain: 'gold,100' },
  { id: 3, $_cond1: 3, $_cond2: 30, $_gain: 'gold,150' },
  { id: 4, $_cond1: 5, $_cond2: 40, $_gain: 'gold,200' },
  { id: 5, $_cond1: 7, $_cond2: 50, $_gain: 'gold,300' },
]);

export const shareParams = block(ShareParamCVO, [
  { id: 1, $_value: '5' }, // number of invited roles that are shown
  { id: 2, $_value: '10' }, // maximum number of rewards for sharing recruited heroes
  { id: 3, $_value: '10' }, // the same for another kind of share, which no screen offers
  { id: 4, $_value: '1' }, // sharing recruited heroes is enabled
  { id: 6, $_value: 'SS,SSR,SSS' }, // hero qualities that can be shared
]);

const pictures = { id: 4, $_valueStr: 'share_1.png|share_2.png|share_3.png|share_4.png' };
/** Rewards of the Ostrale channel. Row 4 lists the images for links that players share. */
export const ostrale = block(WideLabelCVO, [
  { id: 1, $_valueStr: 'gold,100|coin,10000' }, // following
  { id: 2, $_valueStr: 'gold,50|coin,5000' }, // inviting
  { id: 3, $_valueStr: 'gold,100|coin,10000' }, // identity check
  pictures,
]);
/** The same for the Varnex channel, which is called `Drevik` in the code. It has no identity check. */
export const drevik = block(WideLabelCVO, [
  { id: 1, $_valueStr: 'gold,100|coin,10000' },
  { id: 2, $_valueStr: 'gold,50|coin,5000' },
  pictures,
]);

export const facebook = block(WideLabelCVO, [
  { id: 1, $_valueStr: 'gold,50|coin,5000' }, // daily share
  { id: 2, $_valueStr: 'gold,100|coin,10000' }, // liking the fan page
]);
const notices = block(FacebookTipCVO, [
  {
    id: 1,
    $_isOpen: 1,
    $_sort: 1,
    $_bgName: 'notice1',
    $_timeType: FacebookTipCVO.$_TIME_SERVER_DAYS,
    $_startTime: '1',
    $_endTime: '30',
    $_openType: FacebookTipCVO.$_OPEN_LINK,
    $_openURL: '300',
  },
  {
    id: 2,
    $_isOpen: 1,
    $_sort: 2,
    $_bgName: 'notice2',
    $_timeType: FacebookTipCVO.$_TIME_DATES,
    $_startTime: '2024-1-1',
    $_endTime: '2034-12-31',
    $_openType: 2,
    $_openURL: 'https://quorvale.example/news',
  },
]);
// Thresholds for asking the player to rate the game: total recharge (1), checkpoint (2) and level (3)
const ratings = block(FacebookYqpjCVO, [
  { $_type: 1, $_value: 300 },
  { $_type: 2, $_value: 20 },
  { $_type: 3, $_value: 15 },
  { $_type: 3, $_value: 30 },
]);

export const shareTables: TableRows = {
  f_getShareGiftNor: [inviteRewards],
  f_shareParams: [shareParams],
  f_getOstrale: [ostrale],
  f_getDrevik: [drevik],
  f_getFacebook: [facebook, notices, ratings],
};
