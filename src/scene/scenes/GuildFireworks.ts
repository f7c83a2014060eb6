import { GameManager } from '../../core/GameManager';
import { Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';

const VOLLEYS = 2;
/** In each volley, a rocket of each colour starts on the left and on the right. */
const COLORS = [0x00a8ff, 0xfc00ff, 0xff0000, 0xffa800];
/** Milliseconds between two rockets. */
const ROCKET_INTERVAL = 100;
/** Milliseconds from the beginning of a volley to the beginning of the next one. */
const VOLLEY_INTERVAL = 400;
/** x and y of the centre of a rocket's pictures. */
const CENTER = 400;

/** Fireworks that welcome a new member to the guild scene. */
export class GuildFireworks {
  private readonly rockets = new Set<Animation_T>();

  f_start(): void {
    for (let volley = 0; volley < VOLLEYS; volley++) {
      for (let i = 0; i < 2 * COLORS.length; i++) this.launch(volley, i);
    }
  }
  private launch(volley: number, i: number): void {
    const row = i >> 1;
    const isLeft = i % 2 === 0;
    const rocket = GameManager.$_animation.f_createEffect('guild_yanhua', false, null, null, CENTER, CENTER);
    rocket.$_autoPlay = false;
    rocket.$_blendModel = 'add';
    rocket.scaleX = isLeft ? -1 : 1;
    rocket.f_move(
      isLeft ? 250 + 50 * row - 30 * volley : 550 - 50 * row + 30 * volley,
      (isLeft ? 700 : 800) - 150 * row - 30 * volley,
    );
    const layer = rocket.f_layers[0];
    layer.visible = false;
    FilterUtil_T.f_setFilter(layer, COLORS[row]);
    rocket.f_setPlayCompleteFun(this.end, this, rocket);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_ALERT3, layer);
    this.rockets.add(rocket);
    Tween.get(rocket)
      .wait(ROCKET_INTERVAL * i + VOLLEY_INTERVAL * volley)
      .call(() => {
        layer.visible = true;
        // If the pictures have not loaded yet, the rocket starts when they have.
        rocket.$_autoPlay = true;
        rocket.f_play();
      });
  }
  private end(rocket: Animation_T): void {
    if (!this.rockets.delete(rocket)) return;
    Tween.removeTweens(rocket);
    rocket.f_pool();
  }

  f_stop(): void {
    for (const rocket of [...this.rockets]) this.end(rocket);
  }
}
