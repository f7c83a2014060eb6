import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Bitmap, stage, type Texture } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import { View_T } from '../../framework/ui/layered/View_T';

/**
 * When the player skips a battle, the rest of it runs at high speed. This view hides it behind a picture of the screen,
 * taken when he skipped the battle, and blocks all touches.
 */
export class SkipDrowScene extends View_T {
  declare private picture: Texture | null;
  declare private animation: Animation_T | null;

  static f_createSelf(): SkipDrowScene {
    const scene = View_T.f_create(SkipDrowScene);
    scene.f_setData();
    return scene;
  }
  override f_initLayer(): void {
    this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.picture = null;
    this.animation = null;
  }

  f_setData(): void {
    const { f_root } = Manager_T.$_layer;
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    const [layer] = this.$_layers;
    this.picture = stage.snapshot(f_root, width, height);
    const bitmap = layer.addChild(new Bitmap(this.picture));
    bitmap.touchEnabled = true;
    layer.touchChildren = true;
    this.touchEnabled = true;
    this.animation = GameManager.$_animation.f_createEffect('battleSkip', false);
    this.animation.f_move(width / 2, height / 2);
    layer.addChild(this.animation.$_layer);
    f_root.addChild(layer);
    Manager_T.$_render.f_add(this.removeIfDisconnected, this);
  }
  /** Removes the picture if the connection is lost, because it would cover the message about the lost connection. */
  private removeIfDisconnected(): void {
    if (!Manager_T.$_socket.f_isConnected) models.f_getBattle().f_removeSkipDraw();
  }
  f_onComplete(): void {
    this.f_dispose();
  }

  protected override release(): void {
    Manager_T.$_render.f_remove(this.removeIfDisconnected, this);
    this.animation?.f_pool();
    this.picture?.dispose();
    this.animation = null;
    this.picture = null;
    this.$_layers[0].removeChildren();
    super.release();
  }
}
