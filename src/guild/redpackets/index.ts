// Red packets (`Hongbao`) contain diamonds. A member gives his guild a red packet, for which he usually pays diamonds
// or money. Then each member of the guild can take one share of it. The guild also gets red packets for new levels and
// for points from its weekly targets, which are tasks for all members together.

import { type Instances, register } from '../../core/registry';
import * as messages from './messages';
import { RedPacketRainEff } from './RedPacketRainEff';
import * as skins from './skins';
import { GuildRedPacketDicCVO, GuildRPChargeDicCVO } from './tables';
import { GuildRedPacketView } from './views/GuildRedPacketView';

const classes = {
  tables: { f_getGuildRP: GuildRedPacketDicCVO, f_getGuildRPCharge: GuildRPChargeDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    RedPacketRainEff: typeof RedPacketRainEff;
    GuildRedPacketView: typeof GuildRedPacketView;
  }
}

register({
  ...classes,
  messages,
  skins,
  parts: { RedPacketRainEff, GuildRedPacketView },
});
