import type { Answer } from '../../../src/core/net/message';
import type { GuildTaxCMD } from '../../../src/guild/war/messages';
import { mailUnclaimedNow } from '../../core/claims';
import { Refusal } from '../../core/errorCodes';
import { rewardAndShow } from '../../core/values';
import type { GameServer } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { chapters } from './tables';

// Taxes: after a war, the chapters pay the members of the guilds that hold them, until the next war ends

/** Returns the player's taxes for the client. Resets the number of collected payments when a war has ended. */
export function taxState({ world }: GameServer, role: Role): Answer<GuildTaxCMD> {
  const { since = 0, holders = [] } = world.guildTaxes ?? {};
  if (role.guildWar.since !== since) Object.assign(role.guildWar, { since, taxes: 0 });
  const { $_guildId: guild } = role.values;
  // The most valuable chapter that the guild holds.
  const $_taxId = guild ? holders.lastIndexOf(guild) + 1 : 0;
  return { $_result: 0, $_taxId, $_taxGetCount: role.guildWar.taxes, $_taxTime: since };
}
/**
 * Returns the taxes that a player can collect at the time `at`. `row` is the chapter that pays them, `ready` the number
 * of payments that have become due since the war, and `count` how many of them he has not collected yet.
 */
function dueTaxes(server: GameServer, role: Role, at: number) {
  const { $_taxId, $_taxTime, $_taxGetCount } = taxState(server, role);
  const row = chapters.rows[$_taxId - 1];
  const ready = row ? Math.min(row.$_taxMax, Math.floor((at - $_taxTime) / row.$_taxSpace)) : 0;
  return { row, ready, count: Math.max(0, ready - $_taxGetCount) };
}
/** Gives the player all taxes that are due. Returns his new state for the client. */
export function collectTaxes(server: GameServer, role: Role): Answer<GuildTaxCMD> {
  const { row, ready, count } = dueTaxes(server, role, server.seconds);
  if (!count) return { ...taxState(server, role), $_result: row ? Refusal.TOO_SOON : Refusal.IMPOSSIBLE };
  role.guildWar.taxes = ready;
  rewardAndShow(server, role, row.$_taxGain, count);
  return taxState(server, role);
}
/** Mails a player his uncollected taxes. Called when a war ends, just before new taxes replace them. */
export function mailTaxes(server: GameServer, role: Role, at: number): void {
  const { row, ready, count } = dueTaxes(server, role, at);
  if (!count) return;
  role.guildWar.taxes = ready;
  const rewards = Array.from({ length: count }, (_, id) => ({ id, gains: row.$_taxGain, isReached: true }));
  mailUnclaimedNow(server, role, '上一轮公会税收', [{ claimed: [], rewards }]);
}
