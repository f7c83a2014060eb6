import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { GuildDepartCVO, GuildLabel, GuildLevCVO } from '../../../src/guild/core/tables';
import { HelpLabel } from '../../../src/guild/help/tables';
import { goods } from '../../content/goods';
import { maxGuildMembers } from '../../content/simulatedPlayers';
import { block } from '../../tables/write';

const LAST_LEVEL = 10;
const levelNumbers = Array.from({ length: LAST_LEVEL }, (_, i) => i + 1);

/** Settings by their id. */
const values: Readonly<Record<number, string>> = {
  [GuildLabel.PRICE]: 'gold,500',
  [GuildLabel.CONDITIONS]: 'lev,18',
  [GuildLabel.MAX_NAME_LENGTH]: '6',
  [GuildLabel.MAX_DESC_LENGTH]: '60',
  [GuildLabel.VIP]: '3',
  [GuildLabel.VIP_PRICE]: 'gold,200',
  [GuildLabel.RED_PACKET_LEVEL]: '25',
  // Maximum number of red packets of one kind per guild and day: bought for diamonds, bought for money, others
  31: '5',
  32: '20',
  33: '99',
  [HelpLabel.FREE_HELPS]: '3',
  [HelpLabel.PAID_HELPS]: '2',
  [HelpLabel.PRICE]: 'gold,20',
  [HelpLabel.CHAT_COOLDOWN]: '10',
  [HelpLabel.HELPER_REWARD]: 'guild_coin,20',
  [HelpLabel.MAX_REQUESTS]: '3',
  [HelpLabel.BOX]: 'guild_coin,50|coin,20000',
};
export const labels = block(
  LabelCVO,
  Object.entries(values).map(([id, $_valueStr]) => ({ id: Number(id), $_valueStr })),
);
export const labelOf = (id: number): string => values[id] ?? '';

/** A guild with average members reaches a level after (level - 1)² days. */
export const levels = block(
  GuildLevCVO,
  levelNumbers.map((lev) => ({
    lev,
    exp: 500 * (2 * lev - 1),
    $_memCnt: maxGuildMembers(lev),
    $_jobCnts: `1,1|2,${lev < 5 ? 2 : lev < 8 ? 3 : 4}`,
    $_icon: `gonghui_lev_${lev}_png`,
    // At most two rewards, because the sign-in window has no room for more.
    $_dailyaward: goods(14 + 15 * lev, 'guild_coin', 'coin'),
  })),
);
export const levelOf = (lev: number) => levels.rows[Math.min(lev, LAST_LEVEL) - 1];
/** Returns the maximum number of members who can have this job at the same time. */
export const maxMembersWithJob = (lev: number, job: number): number =>
  Number(
    levelOf(lev)
      .$_jobCnts.split('|')
      .find((pair) => pair.startsWith(`${job},`))
      ?.split(',')[1] ?? Infinity,
  );

/** Maximum number of members that can be dismissed per day, by guild level. */
export const departs = block(
  GuildDepartCVO,
  levelNumbers.map((lev) => ({ lev, $_count: 2 + Math.ceil(lev / 2) })),
);
