import { playEffect } from '../../../core/resources/playEffect';
import { playSound } from '../../../core/resources/playSound';
import type { Figure } from '../../../core/ui/componentParts';
import { FigureAction } from '../../../framework/anim/FigureAction';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';

/** Height of the chest above the feet of a figure, in pixels. The effect is played there. */
const CHEST_HEIGHT = 130;

/** Plays an animation of the figure with an effect and a sound. */
export function celebrate(view: EUIView_T, figure: Figure): void {
  figure.act(FigureAction.$_ATTACK3);
  const light = playEffect('dress_succ', view, figure.x, figure.y - CHEST_HEIGHT, () => light.f_pool());
  playSound('hero_star');
}
