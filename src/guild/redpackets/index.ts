// Red packets (`Hongbao`) contain diamonds. A member gives his guild a red packet, for which he usually pays diamonds
// or money. Then each member of the guild can take one share of it. The guild also gets red packets for new levels and
// for points from its weekly targets, which are tasks for all members together.

import { activities } from '../../activity/framework/activities';
import { register } from '../../core/registry';
import { models } from '../../core/registry/models';
import { DailyActivityId } from '../../home/icons/IconConst';
import * as messages from './messages';
import { RedPacketRainEff } from './RedPacketRainEff';
import * as skins from './skins';
import { GuildRedPacketDicCVO, GuildRPChargeDicCVO } from './tables';
import { GuildRedPacketView } from './views/GuildRedPacketView';

declare module '../../core/registry/known' {
  interface KnownTables {
    f_getGuildRP: GuildRedPacketDicCVO;
    f_getGuildRPCharge: GuildRPChargeDicCVO;
  }
  interface KnownParts {
    RedPacketRainEff: typeof RedPacketRainEff;
    GuildRedPacketView: typeof GuildRedPacketView;
  }
}

register({
  tables: { f_getGuildRP: GuildRedPacketDicCVO, f_getGuildRPCharge: GuildRPChargeDicCVO },
  messages,
  skins,
  parts: { RedPacketRainEff, GuildRedPacketView },
});

/** The icon is visible while the player can take a share or has a red packet to give. */
activities.register({
  runs() {
    const guild = models.f_getGuild();
    return guild.f_redPackectRed && [{ end: guild.f_redPacketEnd }];
  },
  icon: { id: DailyActivityId.$_GUILD_RED_PACKET },
});
