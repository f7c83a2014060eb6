import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type Label, type TextInput, unprotectText } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import type { Place } from '../../../social/rankings/place';
import type { GuildListInfo } from '../records';
import { GuildLabel } from '../tables';

/** Parts that the rows of all lists of guilds have in common. */
interface GuildRow {
  $_place: Place;
  $_name: Label;
  $_master: Label;
  $_count: Label;
  $_lev: Label;
}
/** Shows a guild in a row. */
export function drawGuild(row: GuildRow, guild: GuildListInfo): void {
  // As a text, because the number 0 would show nothing.
  row.$_place.rank = `${guild.$_rank}`;
  row.$_name.text = guild.f_showName;
  row.$_master.text = word('guildIV5', guild.$_masterName);
  row.$_count.text = `${guild.$_memCnt}/${guild.f_places}`;
  row.$_lev.text = `${guild.lev}`;
}

/** Height of a row in pixels. */
const ROW_HEIGHT = 140;

interface GuildSearch {
  $_input: TextInput;
  $_txt1: Label;
  $_txt2: Label;
  $_txt3: Label;
  $_txt4: Label;
}
/** Sets the maximum length and the prompt of the search field, and the column titles above a list of guilds. */
export function drawHead({ $_input, $_txt1, $_txt2, $_txt3, $_txt4 }: GuildSearch): void {
  const maxLength = GameManager.cvo.f_getGuild().f_getLabel(GuildLabel.MAX_NAME_LENGTH)?.f_getNumber() ?? 0;
  $_input.maxChars = maxLength;
  $_input.prompt = word('guildIV6', maxLength);
  for (const [i, label] of [$_txt1, $_txt2, $_txt3, $_txt4].entries()) label.text = word(`guildIV${i + 1}`);
}
/**
 * Scrolls a list of guilds to the guild whose recruiting message the player has tapped in the chat. If he has tapped
 * none, scrolls to the top.
 */
export function scrollToRecruitingGuild(scroller: Scroller_TT, guilds: readonly GuildListInfo[]): void {
  const index = guilds.findIndex(({ id }) => id === models.f_getGuild().$_zhaomuId);
  scroller.f_scrollTo(ROW_HEIGHT * Math.max(0, index), false);
}

/** Returns the guilds whose name contains the text. */
export const matchingName = (guilds: readonly GuildListInfo[], text: string): GuildListInfo[] =>
  guilds.filter(({ $_name }) => unprotectText($_name).includes(text));
