import { BaseControl_T } from '../framework/BaseControl_T';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import { GameManager } from './GameManager';
import { controls } from './registry/controls';
import { models } from './registry/models';
import { AlertPanel } from './ui/AlertPanel';
import { ViewId } from './ViewId';

const GC_INTERVAL = 1000;
/** Text numbers of the reasons 1, 2, …. All other reasons use the last one. */
const KICK_TEXTS = [150, 151, 152, 153, 154, 155, 156];

/** Handles kicks by the server and releases unused resources. */
export class GameControl extends BaseControl_T {
  f_onSystemKickCMD(reason: number): void {
    Manager_T.$_socket.$_needReconnect = false;
    Manager_T.$_view.f_hide(ViewId.RECONNECT);
    // Remove the picture that covers the screen while a battle is skipped, because it would also cover the dialog.
    models.find('f_getBattle')?.f_removeSkipDraw();
    const text = KICK_TEXTS[reason - 1] ?? KICK_TEXTS.at(-1);
    const alert = AlertPanel.f_show(
      Manager_T.$_lang.f_getContent(`commonIV${text}`),
      this,
      this.f_restartGame,
      null,
      AlertPanel.$_SUER,
      1,
      false,
    );
    // Above everything that may cover the game, such as the loading screen or a newly drawn hero.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_GM, alert);
  }

  /** The channel may log the player out first. It calls back when that is done. */
  f_restartGame(): void {
    const restart = () => this.f_restartGameImp();
    if (!GameManager.$_platform.f_kick(restart)) restart();
  }
  f_restartGameImp(): void {
    controls.$_login.f_restartGame();
  }

  /** Called at the first login. */
  f_addGcTime(): void {
    Manager_T.$_render.f_add(this.f_chekcGc, this, GC_INTERVAL);
  }
  f_chekcGc(): void {
    if (!models.f_getBattle().f_isBattle) this.f_gc();
  }
  f_gc(): void {
    Manager_T.$_loader.f_checkGc();
  }
}
