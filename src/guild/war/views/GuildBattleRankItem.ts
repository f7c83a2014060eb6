import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { GuildBattleRankData } from '../records';
import { GuildBattleRankItemSkin } from '../skins';

/** Row of a ranking with a guild or a player. */
export class GuildBattleRankItem extends skinned(ScrollerItem2<GuildBattleRankData>, GuildBattleRankItemSkin) {
  override f_drawData(entry: GuildBattleRankData): void {
    this.currentState = entry.$_member ? 'guild' : 'role';
    this.$_place.rank = entry.$_rank;
    this.$_name.text = `${entry.f_serverIdDesc}\n${entry.$_nickName}`;
    this.$_memberTxt.text = word('guildwarIV21', entry.$_member);
    this.$_occupy.text = entry.$_isShowOcc ? `${entry.$_occupyCount}` : '';
    this.$_damageTxt.text = entry.f_getDamageDesc();
  }
}
/** Returns a copy of the ranking that is sorted by rank. */
export const byRank = (ranks: readonly GuildBattleRankData[]): GuildBattleRankData[] =>
  [...ranks].sort((a, b) => a.$_rank - b.$_rank);
