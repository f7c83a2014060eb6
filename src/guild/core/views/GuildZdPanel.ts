import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { GuildConst, GuildEvent } from '../GuildConst';
import { GuildApplyView } from './GuildApplyView';
import { GuildPage, type PageOfPanel } from './GuildPage';
import { GuildZdDtView } from './GuildZdDtView';
import { GuildZdMemView } from './GuildZdMemView';
import { GuildZdView } from './GuildZdView';

const { $_TAB_ZD_INFO, $_TAB_ZD_MEM, $_TAB_ZD_DONGTAI, $_TAB_ZD_SHENGQING } = GuildConst;
/** Pages by their number, `GuildConst.$_TAB_ZD_…`. `titleLength` is the number of characters in the title picture. */
const pages: readonly PageOfPanel[] = [
  { title: 'label_gonghui_title_jtzd_png', titleLength: 4, view: GuildZdView },
  { title: 'label_gonghui_title_jtgl_png', titleLength: 4, view: GuildZdMemView },
  { title: 'label_gonghui_title_jtdt_png', titleLength: 4, view: GuildZdDtView },
  { title: 'label_gonghui_title_sq_png', titleLength: 4, view: GuildApplyView },
];

/**
 * The guild hall. Its first page has buttons that open the other pages. The back button returns to the first page. If
 * the hall opens with another page, it keeps its own title.
 */
export class GuildZdPanel extends GuildPage {
  constructor() {
    super(ViewId.GUILD_ZD);
  }
  override f_start(): void {
    super.f_start();
    this.setTitle(this.first);
    const guild = controls.$_guild;
    guild.f_memList();
    guild.f_huoyueRanks();
    if (models.f_getGuild().$_hasAddExpTips) guild.f_addExpTips();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const guild = models.f_getGuild();
    this.f_addE(guild, GuildEvent.$_GUILD_ZD_TAB_GUANLI, this.f_showGuanli);
    this.f_addE(guild, GuildEvent.$_GUILD_ZD_TAB_SHENGQING, this.f_showShengQing);
    this.f_addE(guild, GuildEvent.$_GUILD_ZD_TAB_DONGTAI, this.f_showDongtai);
  }
  protected get first(): PageOfPanel {
    return pages[$_TAB_ZD_INFO];
  }
  override f_show(type?: unknown): void {
    if (type !== undefined || !this.$__currentView) this.f_setData(type);
    super.f_show();
  }
  /** Opens the page with this number. For an unknown number, opens the first page. */
  f_setData(type?: unknown): void {
    const page = pages[Number(type)] ?? this.first;
    this.$__tabType = pages.indexOf(page);
    this.showPage(page);
  }
  private openTitled(type: number): void {
    this.f_setData(type);
    this.setTitle(pages[type]);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  f_showInfo(): void {
    this.openTitled($_TAB_ZD_INFO);
  }
  f_showGuanli(): void {
    this.openTitled($_TAB_ZD_MEM);
  }
  f_showDongtai(): void {
    this.openTitled($_TAB_ZD_DONGTAI);
  }
  f_showShengQing(): void {
    this.openTitled($_TAB_ZD_SHENGQING);
  }
  override f_hidding(): void {
    if (this.$__tabType) this.f_showInfo();
    else super.f_hidding();
  }
}
