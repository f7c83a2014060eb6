import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildHelpConst, GuildHelpEvent } from '../GuildHelpConst';
import { GuildHelpPanelSkin } from '../skins';
import { GuildHelpMy } from './GuildHelpMy';
import { GuildHelpOther } from './GuildHelpOther';
import { GuildHelpRecord } from './GuildHelpRecord';

const { $_TABVIEW_MY, $_TABVIEW_OTHER, $_TABVIEW_RECORD } = GuildHelpConst;
const pages: Readonly<Record<number, new () => EUIView_T>> = {
  [$_TABVIEW_MY]: GuildHelpMy,
  [$_TABVIEW_OTHER]: GuildHelpOther,
  [$_TABVIEW_RECORD]: GuildHelpRecord,
};

/** Panel with three tabs: the player's own requests, those of others, and records. */
export class GuildHelpPanel extends skinned(ScreenView, GuildHelpPanelSkin) {
  private tab = 0;
  private page: EUIView_T | null = null;

  override f_configUI(): void {
    super.f_configUI();
    const texts = [this.$_txt1, this.$_txt2, this.$_txt3];
    for (const [i, key] of ['guildIV111', 'guildIV112', 'guildIV103'].entries()) texts[i].text = word(key);
    for (const [i, button] of this.tabButtons.entries()) this.button(() => this.selectTab(i + 1), button, texts[i]);
    this.button(this.goBack, this.$_close);
  }
  private get tabButtons() {
    return [this.$_btn1, this.$_btn2, this.$_btn3];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGuildHelp(), [GuildHelpEvent.$_TAB_RED], this.drawReds);
    this.drawReds();
    this.draw();
  }
  /** Shows a tab. Links pass its number as a string. */
  override f_show(tab: number | string = $_TABVIEW_MY): void {
    super.f_show();
    this.selectTab(Number(tab) in pages ? Number(tab) : $_TABVIEW_MY);
  }
  override f_getBackData(): unknown[] {
    return [this.tab];
  }

  private selectTab(tab: number): void {
    if (tab === this.tab) return;
    this.tab = tab;
    if (this.$_isDrawInit) this.draw();
  }
  private draw(): void {
    if (!this.tab) return;
    for (const [i, button] of this.tabButtons.entries())
      button.source = `jtyz_icon_bg${i + 1 === this.tab ? 2 : 1}_png`;
    this.$_brown.height = this.tab === $_TABVIEW_OTHER ? 660 : 695;
    this.page = this.$_page.addChild(this.own(new pages[this.tab](), this.page));
  }
  private drawReds(): void {
    const { $_tabRed1, $_tabRed2 } = models.f_getGuildHelp();
    this.$_red1.visible = $_tabRed1;
    this.$_red2.visible = $_tabRed2;
  }
}
