import { BaseControl_T } from '../framework/BaseControl_T';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import { GameManager } from './GameManager';
import { controls } from './registry/controls';
import { models } from './registry/models';
import { AlertPanel } from './ui/AlertPanel';

const GC_INTERVAL = 1000;
/**
 * Texts that tell the player why the server has ended the session, by reason from 1 to 7. The number 150 stands for the
 * key `commonIV150`. Unknown reasons use the last text.
 */
const KICK_TEXTS = [150, 151, 152, 153, 154, 155, 156];

/** Returns to the login screen when the server ends the session (a kick). Also releases unused resources regularly. */
export class GameControl extends BaseControl_T {
  f_onSystemKickCMD(reason: number): void {
    Manager_T.$_socket.$_needReconnect = false;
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
    // Move the dialog above everything that may cover the game, such as the loading screen or the picture of a hero
    // whom the player has just recruited.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_GM, alert);
  }

  /** Restarts the game. If the channel wants to log the player out first, the game restarts when that is done. */
  f_restartGame(): void {
    const restart = () => this.f_restartGameImp();
    if (!GameManager.$_platform.f_kick(restart)) restart();
  }
  f_restartGameImp(): void {
    controls.$_login.f_restartGame();
  }

  /** Checks for unused resources every second from now on. Further calls have no effect. */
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
