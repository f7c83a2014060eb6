import { claim } from '../../core/claims';
import { countDeed } from '../../core/deeds';
import { Refusal } from '../../core/errorCodes';
import { defineNotice, NoticeAt } from '../../core/notices';
import { rewardAndShow, spend } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { addNews, type Guild } from '../core/guilds';
import { levelOf } from '../core/tables';
import { boxClaims } from './memberProgress';
import { addDonation, countForTargets, sharedProgressOf } from './sharedProgress';
import { donationBoxes, donations } from './tables';

// What a member does for his guild once a day: he signs in and donates. These functions return 0, or the reason why
// that is not possible

const largestDonationNotice = defineNotice({
  id: 1820,
  at: NoticeAt.GUILD,
  text: '{0}为公会慷慨解囊，大家的宝箱更近了！',
});

export function signIn(server: GameServer, role: Role, guild: Guild): number {
  if (role.programme.isSigned) return Refusal.CLAIMED;
  role.programme.isSigned = true;
  countForTargets(server, guild, 'sign', 1);
  rewardAndShow(server, role, levelOf(guild.level).$_dailyaward);
  return 0;
}
/** `kind` is the id of a row of `donations`. */
export function donate(server: GameServer, role: Role, guild: Guild, kind: number): number {
  const donation = donations.find(kind);
  if (!donation) return Refusal.WRONG;
  if (role.programme.donation) return Refusal.CLAIMED;
  if (!spend(server, role, donation.$_loss)) return Refusal.ITEMS;
  role.programme.donation = kind;
  addDonation(server, guild, kind);
  if (kind === donations.rows.length) addNews(server, guild, largestDonationNotice, role);
  rewardAndShow(server, role, donation.$_gain);
  countDeed(server, role, 'donate');
  return 0;
}
/** Opens a box for the donations that all members have made today. */
export function openDonationBox(server: GameServer, role: Role, guild: Guild, id: number): number {
  const { given } = sharedProgressOf(server, guild);
  return claim(server, role, boxClaims(donationBoxes.rows, role.programme.donationBoxes, given), id);
}
