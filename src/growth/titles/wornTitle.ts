import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ComponentPart } from '../../core/ui/componentParts';
import { custom, type Part, type Values } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';

/** Shows a title, given by its id. 0 shows nothing. It is 242 × 130 pixels large at scale 1. */
export class WornTitle extends ComponentPart<Animation_T> {
  #title = 0;

  get title(): number {
    return this.#title;
  }
  set title(v: number) {
    if (v === this.#title) return;
    this.#title = v;
    this.releaseComponent();
    if (this.stage) this.acquire();
  }
  protected createComponent(): Animation_T | null {
    const row = this.#title ? GameManager.cvo.f_getTitles().f_getCvo(this.#title) : null;
    return row?.$_effect ? GameManager.$_animation.f_createEffect(row.$_effect, false) : null;
  }
  protected applyProperties(effect: Animation_T): void {
    const place = { x: 0, y: 0, scaleX: 1, scaleY: 1, visible: true };
    models.f_getTitleModel().f_setAnim(effect, this, this.#title, place);
  }
}

/**
 * Part of a skin that shows a title. The view sets the title:
 *
 *     $_title: wornTitle({ x: 250, y: 30, scaleX: 0.4, scaleY: 0.4 }) // in the skin
 *     this.$_title.title = friend.$_titleId; // in the view
 */
export const wornTitle = (set?: Values<WornTitle>): Part<WornTitle> => custom(WornTitle, set);
