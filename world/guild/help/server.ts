import { GuildHelpConst } from '../../../src/guild/help/GuildHelpConst';
import {
  GuildHelpHelpCMD,
  GuildHelpReqCMD,
  GuildHelpRewardCMD,
  GuildHelpSendMsgCMD,
} from '../../../src/guild/help/messages';
import type { Feature } from '../../server/GameServer';
import { followLeaving, guildOf, guildsOn, onMemberEnter } from '../core/guilds';
import { sendIfChanged, sendOwnState, sendRequests } from './lists';
import { addRequest, callForHelp, claim, giveHelp, withdrawRequests } from './members';
import { addTestRequests, helpOf, newDay } from './requests';

export const helpServer: Feature = (server) => {
  const { answer, rolePart, eachNight, eachDay, eachMinute, onGrowTo } = server;
  rolePart('guildHelp', () => ({ ...newDay(), posted: 0 }));

  onMemberEnter(server, (role, guild) => {
    sendOwnState(server, role);
    sendRequests(server, role, guild);
  });
  followLeaving(server, (role) => withdrawRequests(server, role));
  // Requests end at midnight, so add the last helps of simulated members just before that.
  eachNight((role) => {
    const guild = guildOf(server, role);
    if (guild) helpOf(server, guild);
  });
  eachDay((role) => {
    const guild = guildOf(server, role);
    // Ends yesterday's requests and mails their unclaimed items. This needs `claimed`, which is then reset.
    if (guild) helpOf(server, guild);
    Object.assign(role.guildHelp, newDay());
    if (!guild) return;
    sendOwnState(server, role);
    sendRequests(server, role, guild);
  });
  eachMinute((serverId, _, isPast) => {
    if (isPast) return;
    for (const guild of guildsOn(server, serverId)) if (guild.help) sendIfChanged(server, guild);
  });

  answer(GuildHelpReqCMD, (role, { id, $_pos, $_sendMsgFlag }) => {
    const refusal = addRequest(server, role, id, $_pos);
    // Ignore the result of the call: the request is valid even if the cooldown of the chat prevents it.
    if (!refusal && $_sendMsgFlag === GuildHelpConst.$_SEND_MSG_SURE) callForHelp(server, role);
    return { id, $_pos, $_sendMsgFlag, $_result: refusal };
  });
  answer(GuildHelpSendMsgCMD, (role) => ({ $_result: callForHelp(server, role) }));
  answer(GuildHelpHelpCMD, (role, { id, $_playerId }) => ({
    id,
    $_playerId,
    $_result: giveHelp(server, role, id, $_playerId),
  }));
  answer(GuildHelpRewardCMD, (role, { id }) => ({ id, $_result: claim(server, role, id) }));

  onGrowTo((role) => {
    const guild = guildOf(server, role);
    if (guild) addTestRequests(server, role, guild);
  });
};
