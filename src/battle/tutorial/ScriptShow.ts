import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { SkeletalAnimation } from '../../framework/anim/SkeletalAnimation';

/** X and y coordinate of the centre in the pictures of most effects. */
const CENTRE = 256;

interface EffectOptions {
  /** If true, the effect is behind the figures. */
  isBelow?: boolean;
  isBackwards?: boolean;
  /** If true, the effect plays once and is then removed. Other effects repeat. */
  isBrief?: boolean;
  /** X and y coordinate of the centre in the effect's pictures. */
  centre?: number;
}

/**
 * Shows the effects of a scripted battle: one current effect at a time, and marks above the heroes. While the battle
 * scene is hidden, no new effects are created.
 */
export class ScriptShow {
  /** The current effect, if it is an animation. */
  $_guideAction8Ani: Animation_T | null = null;
  /** The current effect, if it flies from one point to another. */
  $_guideAction8Dragon: SkeletalAnimation | null = null;
  /** Marks above the heroes. */
  $_guildAction9Anis: Animation_T[] = [];

  private get layer() {
    const { f_battleScene: ground } = controls.map;
    return ground.f_isShow ? ground.f_objectList.f_totalLayer : null;
  }
  private createEffect(
    name: string,
    x: number,
    y: number,
    { isBelow, isBackwards, isBrief = false, centre = CENTRE }: EffectOptions = {},
  ) {
    const { layer } = this;
    if (!layer) return null;
    const effect = GameManager.$_animation.f_createEffect(name, isBrief, null, null, centre, centre);
    if (isBackwards) effect.$_isOppositePlay = true;
    effect.f_move(x, y);
    if (isBelow) layer.addChildAt(effect.$_layer, 0);
    else layer.addChild(effect.$_layer);
    return effect;
  }

  /**
   * Replaces the current effect by another one. With `ended`, the new effect is removed when it has been played or could
   * not be loaded, and `ended` is called.
   */
  showEffect(name: string, x: number, y: number, options?: EffectOptions, ended?: () => void): void {
    this.f_closeGuideAction8Ani();
    const effect = this.createEffect(name, x, y, options);
    this.$_guideAction8Ani = effect;
    if (!ended) return;
    const finish = () => {
      this.f_closeGuideAction8Ani();
      ended();
    };
    effect?.f_setPlayCompleteFun(finish, this);
    effect?.f_fail(finish, this);
    if (!effect) ended();
  }
  /** Fades out the current effect within `ms` milliseconds. */
  fadeEffect(ms: number): void {
    if (this.$_guideAction8Ani) Tween.get(this.$_guideAction8Ani).to({ alpha: 0 }, ms);
  }
  /** Replaces the current effect by one that flies from one point to another within `ms` milliseconds. */
  showFlyingEffect(name: string, from: readonly number[], to: readonly number[], ms: number): void {
    this.f_closeGuideAction8Ani();
    const { layer } = this;
    if (!layer) return;
    const figure = SkeletalAnimation.f_create();
    figure.$_isAutoDispose = false;
    figure.f_path = GameManager.$_path.f_getBattleSkillPath(name);
    figure.f_play(FigureAction.$_MOVE);
    figure.f_move(from[0], from[1]);
    layer.addChild(figure.$_layer);
    Tween.get(figure).to({ x: to[0], y: to[1] }, ms);
    this.$_guideAction8Dragon = figure;
  }
  /** Removes the current effect. */
  f_closeGuideAction8Ani(): void {
    const { $_guideAction8Ani: effect, $_guideAction8Dragon: figure } = this;
    if (effect) Tween.removeTweens(effect);
    if (figure) Tween.removeTweens(figure);
    effect?.f_pool();
    SkeletalAnimation.f_pool(figure);
    this.$_guideAction8Ani = null;
    this.$_guideAction8Dragon = null;
  }

  /** Shows a mark at each of these points. Lower marks are drawn in front of higher ones. */
  showMarks(name: string, places: readonly { readonly x: number; readonly y: number }[]): void {
    this.f_closeGuideAction9Anis();
    const sorted = [...places].sort((a, b) => a.y - b.y);
    this.$_guildAction9Anis = sorted.flatMap(({ x, y }) => this.createEffect(name, x, y) ?? []);
  }
  f_closeGuideAction9Anis(): void {
    for (const mark of this.$_guildAction9Anis) mark.f_pool();
    this.$_guildAction9Anis = [];
  }

  /** Plays an effect once, in addition to the current one. */
  playOnce(name: string, x: number, y: number): void {
    this.createEffect(name, x, y, { isBrief: true });
  }

  f_clear(): void {
    this.f_closeGuideAction8Ani();
    this.f_closeGuideAction9Anis();
  }
}
