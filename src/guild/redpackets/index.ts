// Red packets (`Hongbao`): members give diamonds or money, and each member of the guild can take a share.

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

/** The icon is visible while there are red packets to open. */
activities.register({
  runs() {
    const guild = models.f_getGuild();
    return guild.f_redPackectRed && [{ end: guild.f_redPacketEnd }];
  },
  icon: { id: DailyActivityId.$_GUILD_RED_PACKET, red: () => models.f_getGuild().f_redPackectRed },
});
