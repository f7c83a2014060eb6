import type { Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/GameColor';
import type { Power } from '../../../login/portrait/player';
import type { Place } from '../../../social/rankings/place';
import type { GuildListInfo } from '../records';

interface GuildRow {
  $_place: Place;
  $_name: Label;
  $_master: Label;
  $_power: Power;
  $_count: Label;
  $_lev: Label;
}
/** What all lists of guilds tell. */
export function drawGuild(row: GuildRow, guild: GuildListInfo): void {
  row.$_place.rank = guild.$_rank;
  row.$_name.text = guild.f_showName;
  row.$_master.text = word('guildIV5', guild.$_masterName);
  row.$_power.value = guild.fc;
  row.$_count.text = `${guild.$_memCnt}/${guild.f_places}`;
  row.$_count.textColor = guild.f_isFull ? GameColor.$_RED : GameColor.$_DARK;
  row.$_lev.text = `${guild.lev}`;
}

/** Those whose names hold the text. */
export const named = (guilds: readonly GuildListInfo[], text: string): GuildListInfo[] =>
  guilds.filter(({ $_name }) => $_name.includes(text));
