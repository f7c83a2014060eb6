import { Component, EventType, reloadPage, skinned, Tween } from '../../engine';
import { PreloadPanelSkin } from './skins';

/** Value for `f_setProgress` at the end of start-up. */
const MAX_PROGRESS = 10;
/** After this many milliseconds without progress, the panel offers to reload the page. */
const HINT_DELAY = 10_000;
/** Text without the setting `language_load`. */
export const LOADING = '正在加载';

/** Shown until the login screen opens. Uses no resources, because none are loaded yet. */
export class PreloadPanel extends skinned(Component, PreloadPanelSkin) {
  private reached = 0;

  constructor() {
    super();
    this.skinName = PreloadPanelSkin;
    this.$_name.text = Config.gameName;
    this.$_text.text = Config.language_load || LOADING;
    this.$_hint.html = Config.language_loadInfo;
    this.$_hint.on(EventType.LINK, reloadPage);
  }

  f_show(): void {
    this.visible = true;
    this.waitForProgress();
  }

  /** Shows the progress, from 0 to `MAX_PROGRESS`. An error message stays visible until there is new progress. */
  f_setProgress(value: number): void {
    this.$_bar.width = (this.$_track.width * value) / MAX_PROGRESS;
    if (value > this.reached) {
      this.$_text.text = `${Config.language_load || LOADING} ${Math.floor((100 * value) / MAX_PROGRESS)}%`;
      this.waitForProgress();
    }
    this.reached = value;
  }

  f_setErro(text: string): void {
    this.$_text.text = text;
    this.showHint();
  }

  private waitForProgress(): void {
    this.$_hint.visible = false;
    Tween.removeTweens(this);
    Tween.get(this).wait(HINT_DELAY).call(this.showHint, this);
  }
  private showHint(): void {
    this.$_hint.visible = true;
  }

  f_dispose(): void {
    Tween.removeTweens(this);
    this.removeFromParent();
  }
}
