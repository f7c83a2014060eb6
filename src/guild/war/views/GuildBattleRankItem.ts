import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { GuildBattleRankData } from '../records';
import { GuildBattleRankItemSkin } from '../skins';

/** Row of a ranking with a guild or a player. */
export class GuildBattleRankItem extends skinned(ScrollerItem2<GuildBattleRankData>, GuildBattleRankItemSkin) {
  override f_drawData(one: GuildBattleRankData): void {
    this.currentState = one.$_member ? 'guild' : 'role';
    this.$_place.rank = one.$_rank;
    this.$_name.text = `${one.f_serverIdDesc}\n${one.$_nickName}`;
    this.$_memberTxt.text = word('guildwarIV21', one.$_member);
    this.$_occupy.text = one.$_isShowOcc && one.$_member ? `${one.$_occupyCount}` : '';
    this.$_damageTxt.text = one.f_getDamageDesc();
  }
}
/** Sorts the list by rank. */
export const byRank = (ranks: readonly GuildBattleRankData[]): GuildBattleRankData[] =>
  [...ranks].sort((a, b) => a.$_rank - b.$_rank);
