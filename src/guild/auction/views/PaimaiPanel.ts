/*
 * Switches one shared list between the guild's auction and the server's. The selected type is kept
 * in `$_tabType`, and `drawTab` applies it: it draws the tabs, reports the open auction through
 * the control and passes the type to the `PaimaiView`. While `$_isDrawInit` is false, `f_setData`
 * only stores the type, and `f_addEvent` draws it later.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { PaimaiConst, PaimaiEvent } from '../PaimaiConst';
import { PaimaiPanelSkin } from '../skins';
import { PaimaiView } from './PaimaiView';

const { $_TYPE_GUILD, $_TYPE_SERVER } = PaimaiConst;

/** The auction house, with the guild's auction and the server's. */
export class PaimaiPanel extends skinned(ScreenView, PaimaiPanelSkin) {
  /** Type of the auction that the panel shows. */
  $_tabType: number = $_TYPE_GUILD;
  declare $_paimai: PaimaiView;
  /** Tab that the player has tapped last. Another tap on it does nothing. */
  private tappedTab: number | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_paimai = this.$_page.addChild(this.own(new PaimaiView()));
    this.button(() => this.tapTab($_TYPE_GUILD), this.$_guildBack, this.$_guildLabel).f_closeOffset = true;
    this.button(() => this.tapTab($_TYPE_SERVER), this.$_serverBack, this.$_serverLabel).f_closeOffset = true;
    this.button(this.goBack, this.$_close);
    models.f_getPaimai().f_look();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getPaimai(), [PaimaiEvent.$_LIST_UPDATE], this.drawReds);
    // Draws the tab again after a reconnection, which also repeats the `f_open` call for the
    // auction on screen.
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, this.drawTab);
    this.drawTab();
  }

  /** Links pass the type as a string. */
  override f_show(type: number | string = $_TYPE_GUILD): void {
    this.f_setData(Number(type));
    super.f_show();
  }
  f_setData(type: number = $_TYPE_GUILD): void {
    // Forgets the last tap, so the first tap after this call takes effect even on the tab that is
    // already shown.
    this.tappedTab = null;
    // Any value but the server's type selects the guild's auction, including the NaN that `f_show`
    // gets from a string that is not a number.
    this.$_tabType = type === $_TYPE_SERVER ? $_TYPE_SERVER : $_TYPE_GUILD;
    if (this.$_isDrawInit) this.drawTab();
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType];
  }

  private tapTab(type: number): void {
    if (type === this.tappedTab) return;
    this.$_tabType = this.tappedTab = type;
    this.drawTab();
  }
  private drawTab(): void {
    const isGuild = this.$_tabType === $_TYPE_GUILD;
    this.$_guildBack.source = `comN1_tab_0${isGuild ? 1 : 2}_png`;
    this.$_serverBack.source = `comN1_tab_0${isGuild ? 2 : 1}_png`;
    // The labels are numbered the other way round from the backgrounds: 2 is the selected tab
    // here, 1 is the selected one above.
    this.$_guildLabel.source = `label_tab_jtpm${isGuild ? 2 : 1}_png`;
    this.$_serverLabel.source = `label_tab_qfpm${isGuild ? 1 : 2}_png`;
    // The type is passed plus 1, whereas `f_dispose` passes 0 when the panel goes away.
    controls.$_paimai.f_open(this.$_tabType + 1);
    this.$_paimai.f_setData(this.$_tabType);
    this.drawReds();
  }
  private drawReds(): void {
    const { $_buyRedGuild, $_buyRedServer } = models.f_getPaimai();
    this.$_redGuild.visible = $_buyRedGuild;
    this.$_redServer.visible = $_buyRedServer;
  }
  override f_dispose(): void {
    if (this.$_isDrawInit) {
      controls.$_paimai.f_open(0);
      models.f_getPaimai().f_look();
    }
    super.f_dispose();
  }
}
