import { GuildHelpCvo } from '../../../src/guild/help/tables';
import { block } from '../../tables/write';

const HELPS_PER_REQUEST = 4;
export const requestableItems = block(
  GuildHelpCvo,
  [40_000_021, 40_000_031, 40_000_041, 40_000_051].map((item, i) => ({
    id: i + 1,
    $_gainItem: `item,${item},8`,
    $_helpAllCount: HELPS_PER_REQUEST,
  })),
);
