/*
 * Shows the player's or guild's own place, score and reward above a list of all reward rows, each
 * with its current holder. Both tabs use one view: the panel passes it the tab type, and the view
 * then picks the matching table and values from the model. Rows find their holder themselves
 * through the type and rank in their table entry.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GbossConst } from '../GbossConst';
import { Gboss2RankItemSkin, Gboss2RankViewSkin } from '../skins';
import type { GbossGainCVO } from '../tables';

const { $_TAB_GAIN_GUILD, $_TAB_GAIN_ROLE } = GbossConst;
const model = () => models.f_getGboss();

/** Rankings of guilds and players with their rewards. */
export class Gboss2RankPanel extends Panel4 {
  constructor() {
    super(ViewId.GBOSS2_RANK, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2();
    this.f_setBackSize(720, 952);
    this.f_setTitle('label_gonghui_jiangli_png', 76, 40);
    this.f_add($_TAB_GAIN_GUILD, 'label_tab_gonghui1_png', 'label_tab_gonghui2_png');
    this.f_add($_TAB_GAIN_ROLE, 'label_tab_geren1_png', 'label_tab_geren2_png');
  }
  override f_show(tab?: unknown): void {
    super.f_show();
    this.f_setData(tab);
  }
  /**
   * Anything but a number, such as a missing argument, selects the guild tab.
   */
  f_setData(tab?: unknown): void {
    this.f_setTabByType(typeof tab === 'number' ? tab : $_TAB_GAIN_GUILD);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  /** Keeps the page when the player selects another tab, because both tabs share the same page. */
  override f_change(): void {}
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    // The first tab creates the view; later ones find it and only change its type below.
    this.$__currentView ??= this.$__commonLayer1.addChild(new Gboss2RankView());
    (this.$__currentView as Gboss2RankView).f_setTabType(tab ?? $_TAB_GAIN_GUILD);
  }
}

class Gboss2RankView extends skinned(EUIView_T, Gboss2RankViewSkin) {
  declare private tab: number;
  declare private list: Rows<GbossGainCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, Gboss2RankItem);
  }
  f_setTabType(tab: number): void {
    this.tab = tab;
    // `draw` reads the tab from the field when it runs, so the tab must be stored first.
    this.drawLater(this.draw);
  }
  private draw(): void {
    const isGuild = this.tab === $_TAB_GAIN_GUILD;
    const table = GameManager.cvo.f_getGboss();
    const rows = isGuild ? table.f_getGuildGains() : table.f_getRoleGains();
    const { $_guildRank, $_guildScore, $_rank, $_roleScore } = model();
    const [sentRank, score] = isGuild ? [$_guildRank, $_guildScore] : [$_rank, $_roleScore];
    // Without a score, a rank from the model does not count. With rank 3 and score 0, `rank`
    // becomes 0, the text for "no rank" appears and no reward is found.
    const rank = score ? sentRank : 0;
    this.$_rank.text = word(isGuild ? 'guildBossIV8' : 'guildBossIV6', rank || word('guildBossIV9'));
    this.$_score.text = word('guildBossIV203', score);
    // The table is indexed by rank from 0, so rank 3 reads `rows[2]`. Rank 0 or a rank beyond the
    // table gives no reward.
    const gains = rows[rank - 1]?.$_gains ?? [];
    this.$_gains.items = gains;
    // Two or more rewards start further left to have room.
    this.$_gains.x = gains.length > 1 ? 430 : 540;
    // Gaps are removed only here. Doing it before the lookup above would shift the rows against
    // their ranks.
    this.list.show(rows.filter((row) => row));
  }
}

class Gboss2RankItem extends skinned(ScrollerItem2<GbossGainCVO>, Gboss2RankItemSkin) {
  override f_drawData({ $_rank, $_type, $_gains }: GbossGainCVO): void {
    this.$_place.rank = $_rank;
    this.$_gains.items = $_gains;
    this.$_gains.x = $_gains.length > 1 ? 390 : 500;
    const holder = model().f_rankInfo($_type, $_rank);
    this.$_name.visible = !!holder;
    // Nobody holds this rank, so the name stays hidden and its old text does not matter.
    if (!holder) return;
    const { $_roleName, f_showName, $_guildName, f_showGuildName, $_score } = holder;
    const guild = word('guildBossIV12', f_showGuildName);
    // The guild tab puts the guild first, the other tab the player. The second line depends on the
    // raw name: if that is empty, the line is empty too.
    const lines =
      $_type === $_TAB_GAIN_GUILD
        ? [guild, $_roleName && word('guildBossIV204', f_showName)]
        : [word('guildBossIV205') + f_showName, $_guildName && guild];
    // Drops empty lines, so a player without a guild gets two lines, name and score, with no blank
    // one between.
    this.$_name.text = [...lines, word('guildBossIV203', $_score)].filter(Boolean).join('\n');
  }
}
