import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildBattleConst, GuildBattleEvent } from '../GuildBattleConst';
import type { GuildBattleRankData } from '../records';
import { GuildBattleRankAwardItemSkin, GuildBattleRankAwardSkin, GuildBattleRankSkin } from '../skins';
import type { GuildWarRankAwardCVO } from '../tables';
import { byRank, GuildBattleRankItem } from './GuildBattleRankItem';
import { drawOwnResult } from './ownResult';

const { $_RANK_TYPE_GUILD, $_RANK_TYPE_SELF, $_TOTAL_RANK_INDEX } = GuildBattleConst;
const model = () => models.f_getGuildBattle();

/** Rankings of the whole war. */
export class GuildBattleRankView extends skinned(ScreenView, GuildBattleRankSkin) {
  /** If false, a tap on the tab for guilds requests their ranking from the server. */
  $_haveGuildReq = true;
  /** If false, a tap on the tab for players requests their ranking from the server. */
  $_haveRoleReq = false;
  private type: number = $_RANK_TYPE_GUILD;
  declare private list: Rows<GuildBattleRankData>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GuildBattleRankItem, { emptyText: 'guildWarNoFights' });
    const headings = [this.$_tag1Txt, this.$_tag2Txt, this.$_tag3Txt, this.$_tag4Txt, this.$_tag5Txt];
    for (const [i, key] of [34, 35, 41, 42, 43].entries()) headings[i].text = word(`guildwarIV${key}`);
    this.button(() => this.select($_RANK_TYPE_GUILD, this.$_haveGuildReq), this.$_guildBack, this.$_tab1Txt);
    this.button(() => this.select($_RANK_TYPE_SELF, this.$_haveRoleReq), this.$_roleBack, this.$_tab2Txt);
    this.button(this.close, this.$_closeBtn);
    this.$_haveGuildReq = true;
    controls.$_guildBattle.f_sendRankInfo($_TOTAL_RANK_INDEX, $_RANK_TYPE_GUILD);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SELF_INFO, $_SELF_GUILD_INFO, $_RANK_INFO } = GuildBattleEvent;
    this.follow(model(), [$_SELF_INFO, $_SELF_GUILD_INFO], this.drawOwnResult);
    this.f_addE(model(), $_RANK_INFO, ([chapter, type]: [number, number]) => {
      if (chapter !== $_TOTAL_RANK_INDEX) return;
      if (type === $_RANK_TYPE_GUILD) this.$_haveGuildReq = true;
      else this.$_haveRoleReq = true;
      this.type = type;
      this.drawLater(this.drawRanks);
    });
    this.drawOwnResult();
  }
  private select(type: number, isLoaded: boolean): void {
    if (!isLoaded) controls.$_guildBattle.f_sendRankInfo($_TOTAL_RANK_INDEX, type);
    else {
      this.type = type;
      this.drawRanks();
    }
  }
  private drawRanks(): void {
    this.currentState = this.type === $_RANK_TYPE_GUILD ? 'guild' : 'role';
    const ranks = model().f_getRankInfo($_TOTAL_RANK_INDEX, this.type);
    if (ranks) this.list.show(byRank(ranks));
    this.drawOwnResult();
  }
  private drawOwnResult(): void {
    drawOwnResult(this, this.type, true);
  }
}

/** Rewards for each rank of a guild, and the present rank of the player's guild. */
export class GuildBattleRankAwardView extends skinned(ScreenView, GuildBattleRankAwardSkin) {
  override f_configUI(): void {
    super.f_configUI();
    rowsIn(this.$_scroller, GuildBattleRankAwardItem).show(GameManager.cvo.f_getGuildWarRankAward().f_getAllInfo());
    this.button(this.close, this.$_closeBtn);
    controls.$_guildBattle.f_sendRankInfo($_TOTAL_RANK_INDEX, $_RANK_TYPE_GUILD);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildBattleEvent.$_SELF_GUILD_INFO], this.drawOwnResult);
    this.drawOwnResult();
  }
  private drawOwnResult(): void {
    const { $_selfGuildInfo } = model();
    drawOwnResult(this, $_RANK_TYPE_GUILD, true);
    if ($_selfGuildInfo) this.$_selfDamage.text = word('guildwarIV10', $_selfGuildInfo.f_getHurtDesc());
  }
}

/** The ranks from 0 to this one have pictures. */
const MAX_PICTURE = 3;
/** Maximum number of visible rewards per row. */
const MAX_GAINS = 4;
class GuildBattleRankAwardItem extends skinned(ScrollerItem2<GuildWarRankAwardCVO>, GuildBattleRankAwardItemSkin) {
  override f_drawData({ $_rank, $_desc, $_gain }: GuildWarRankAwardCVO): void {
    const hasPicture = $_rank <= MAX_PICTURE;
    this.$_medal.source = hasPicture ? `gonghui_bqian0${$_rank}_png` : '';
    this.$_desc.text = hasPicture ? '' : $_desc;
    this.$_gains.items = $_gain.slice(0, MAX_GAINS);
  }
}
