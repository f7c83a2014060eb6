import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroFxViewSkin } from '../skins';

/** Tells the server that the shared object is a hero. */
const SHARED_HERO = 1;
const Channel = { WORLD: 1, GUILD: 2, CROSS: 3 } as const;
const ENABLED_IMAGE = Pic.LARGE_BUTTON_BLUE;
const DISABLED_IMAGE = Pic.BUTTON_GREY;

/** Lets the player share a hero in a channel of the chat. Afterwards he must wait before he can share again. */
export class HeroFxView extends skinned(ScreenView, HeroFxViewSkin) {
  $_data: ItemsModelInfo | null = null;
  private buttons: EUIButton[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.buttons = [
      this.button(() => this.share(Channel.GUILD), this.$_btn1Back, this.$_btn1Label),
      this.button(() => this.share(Channel.WORLD), this.$_btn2Back, this.$_btn2Label),
      this.button(() => this.share(Channel.CROSS), this.$_btn3Back, this.$_btn3Label),
    ];
    models.f_hero.$_shareCd.f_updateCallback(this.f_drawCd, this);
    this.f_drawCd();
  }
  f_setData(hero: ItemsModelInfo): void {
    this.$_data = hero;
    this.f_drawCd();
  }

  f_drawCd(): void {
    if (!this.buttons.length) return;
    const { $_shareCd } = models.f_hero;
    const secondsLeft = $_shareCd.f_countdown;
    const mustWait = secondsLeft >= 0;
    // `false` keeps the callback for the next countdown.
    if (!mustWait) $_shareCd.f_stop(false);
    this.$_txtCd.visible = mustWait;
    if (mustWait) this.$_txtCd.text = word('heroIV246', secondsLeft);
    const hasGuild = !!models.f_getGuild().id;
    for (const [i, back] of [this.$_btn1Back, this.$_btn2Back, this.$_btn3Back].entries()) {
      // The first button shares the hero with the guild.
      const isEnabled = !mustWait && (i > 0 || hasGuild);
      back.source = isEnabled ? ENABLED_IMAGE : DISABLED_IMAGE;
      this.buttons[i].f_touchEnabled = isEnabled;
    }
  }
  private share(channel: number): void {
    if (this.$_data) controls.$_chat.f_share(SHARED_HERO, this.$_data.id, channel);
  }

  override f_dispose(): void {
    // `f_stop` only stops the calls of `f_drawCd`. The waiting time continues, so reopening the dialog does not end it.
    models.f_hero.$_shareCd.f_stop();
    this.buttons = [];
    super.f_dispose();
  }
}
