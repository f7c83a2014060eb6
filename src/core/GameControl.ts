import { BaseControl_T } from '../framework/BaseControl_T';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import { GameManager } from './GameManager';
import { controls } from './registry/controls';
import { models } from './registry/models';
import { AlertPanel } from './ui/AlertPanel';
import { ViewId } from './ViewId';

const GC_INTERVAL = 1000;
/** The text of each reason from 1 on; any other reason has the last. */
const KICK_TEXTS = [150, 151, 152, 153, 154, 155, 156];

/** Being thrown out by the server, and the release of resources that nobody holds any more. */
export class GameControl extends BaseControl_T {
  f_onSystemKickCMD(reason: number): void {
    Manager_T.$_socket.$_needReconnect = false;
    Manager_T.$_view.f_hide(ViewId.RECONNECT);
    // It would lie over what is said here.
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
    // Above whatever covers the game: art that is loading, or a hero who has just been drawn.
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_GM, alert);
  }

  /** The channel may want to log the player out first, and then calls back. */
  f_restartGame(): void {
    const restart = () => this.f_restartGameImp();
    if (!GameManager.$_platform.f_kick(restart)) restart();
  }
  f_restartGameImp(): void {
    controls.$_login.f_restartGame();
  }

  /** Runs from the first login on. */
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
