import type { View_T } from '../ui/layered/View_T';
import { FigureAction, WrapMode } from './FigureAction';
import { PlayerPool } from './PlayerPool';
import { SkeletalAnimation } from './SkeletalAnimation';

/** A figure in a battle. After each action it returns to the standing pose, unless it is dead or asleep. */
export class CardGameSkeletal extends SkeletalAnimation {
  static override f_create<T extends View_T = CardGameSkeletal>(): T {
    return CardGameSkeletalPool.f_create() as View_T as T;
  }
  static override f_pool(figure: CardGameSkeletal | null | undefined): void {
    CardGameSkeletalPool.f_push(figure);
  }
  protected override get pool(): PlayerPool<SkeletalAnimation> {
    return CardGameSkeletalPool;
  }

  /**
   * Called when an action has ended. Calls the owner's callback `$_playComplete`, except after `$_DEAD` and `$_SLEEP`.
   * The base class removes the callback after one call, but this class keeps it. The argument of the callback is always
   * the name of the standing pose.
   */
  override f___playComplete(): void {
    const action = this.$_action;
    if (action === FigureAction.$_DEAD || action === FigureAction.$_SLEEP) return;
    const isEffect = FigureAction.f_getWrapMode(action) === WrapMode.$_DISPOSE;
    if (!isEffect) this.f_play(FigureAction.$_STAND);
    const { generation } = this;
    this.$_playComplete?.f_callSafely([FigureAction.$_STAND]);
    // The callback may have released the figure.
    if (isEffect && this.$_isAutoDispose && generation === this.generation) this.f_dispose();
  }
}

/** Keeps only one unused figure per skeleton. Otherwise, the many equal monsters of a battle would fill the pool. */
class OnePerSkeletonPool extends PlayerPool<CardGameSkeletal> {
  override checkNeedAdd(figure: CardGameSkeletal): boolean {
    return !this.$_list.some((idle) => idle.$_path === figure.$_path);
  }
}

export const CardGameSkeletalPool = new OnePerSkeletonPool(CardGameSkeletal);
