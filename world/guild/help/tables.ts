import { GuildHelpCvo } from '../../../src/guild/help/tables';
import { block } from '../../tables/write';

const HELPS = 4;
export const helps = block(
  GuildHelpCvo,
  [40_000_021, 40_000_031, 40_000_041, 40_000_051].map((item, i) => ({
    id: i + 1,
    $_gainItem: `item,${item},8`,
    $_helpAllCount: HELPS,
  })),
);
