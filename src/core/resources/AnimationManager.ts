import type { BlendMode } from '../../engine';
import { type Animation_T, AnimationPool } from '../../framework/anim/Animation_T';
import type { AnimationCVO } from '../../framework/anim/AnimationDicCVO';
import type { CallBack } from '../../framework/CallBackInfo_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { GameManager } from '../GameManager';

/** Gives screens the effects that they ask for by name. */
export class AnimationManager {
  /**
   * The effect plays as soon as it is loaded and on stage: add its first layer to a screen. It goes back to its pool
   * after its last cycle, or stays until its owner gives it back.
   *
   * The offsets are the point of the pictures' canvas that lies on the effect's own place. All who show this effect
   * share them.
   */
  f_createEffect(
    id: string,
    playCompleteDispose = true,
    loaded?: CallBack | null,
    target?: unknown,
    offsetX = 256,
    offsetY = 256,
    _unused?: unknown,
  ): Animation_T {
    const cvo = GameManager.cvo.f_getAnimation().f_getCVO(id);
    cvo.$_offsetX = offsetX;
    cvo.$_offsetY = offsetY;
    return this.f_createAnimation(
      GameManager.$_path.f_getEffectPath(id),
      cvo,
      ResPriorityType_T.$_LOWER,
      this.f_getAnimationGCType(cvo.$_stayMemory),
      true,
      playCompleteDispose,
      loaded,
      target,
    );
  }

  f_createAnimation(
    path: PathInfo_T,
    cvo: AnimationCVO,
    priority: number,
    gcType?: number,
    autoPlay = true,
    playCompleteDispose = true,
    loaded?: CallBack | null,
    target?: unknown,
    blendMode?: BlendMode,
  ): Animation_T {
    const animation = AnimationPool.f_create();
    // First, as a sheet that is there already calls back within the update.
    animation.f_loadComplete(loaded, target);
    animation.f_update(path, cvo, priority, gcType, autoPlay, playCompleteDispose, blendMode);
    return animation;
  }

  /** The release class of a sheet, none for the usual one. */
  f_getAnimationGCType(stayMemory: number): number | undefined {
    return stayMemory === 0 || stayMemory === 3 ? ResourceGCType_T.$_ANIMATION : undefined;
  }
}
