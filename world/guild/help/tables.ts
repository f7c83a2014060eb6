import { GuildHelpCvo, HelpLabel } from '../../../src/guild/help/tables';
import { block } from '../../tables/write';
import { labelOf } from '../core/tables';

const HELPS_PER_REQUEST = 4;
export const requestableItems = block(
  GuildHelpCvo,
  [40_000_021, 40_000_031, 40_000_041, 40_000_051].map((item, i) => ({
    id: i + 1,
    $_gainItem: `item,${item},8`,
    $_helpAllCount: HELPS_PER_REQUEST,
  })),
);

const numberOf = (label: number) => Number(labelOf(label));
// How often a member can make requests, help for free, and help for diamonds, per day
export const MAX_REQUESTS = numberOf(HelpLabel.MAX_REQUESTS);
export const FREE_HELPS = numberOf(HelpLabel.FREE_HELPS);
export const PAID_HELPS = numberOf(HelpLabel.PAID_HELPS);
/** Minimum number of seconds between two calls for help in the chat. */
export const CHAT_COOLDOWN = 60 * numberOf(HelpLabel.CHAT_COOLDOWN);
