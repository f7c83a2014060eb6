import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { Manager_T } from '../../framework/Manager_T';
import { storyOf } from './stories';

/** Shows the stories of a checkpoint. Continues the battle after a story or after the introduction of a boss. */
export class BattleStories {
  /** Function that continues the battle. Null if the battle is not waiting for a story or view. */
  private next: (() => void) | null = null;
  /** Id of the view that the battle waits for; 0 for a story. */
  private view = 0;

  /** Returns the id of the story for a moment of the battle; 0 if there is none. `type` is a value of `StoryType`. */
  idOf(type: number): number {
    return storyOf(models.f_getBattle().$_storys, type);
  }
  /** Shows the story for a moment of the battle and then calls `then`. Returns false if there is no story. */
  show(type: number, then: () => void): boolean {
    const id = this.idOf(type);
    if (!id) return false;
    controls.$_story.f_showStory(id, this.callback(then));
    return true;
  }
  /** Shows the story like `show`, but calls `then` at once if there is none or the battle is being skipped. */
  showOrContinue(type: number, then: () => void): void {
    if (models.f_getBattle().$_isSkiping || !this.show(type, then)) then();
  }
  /**
   * Returns the function that a story, or the view with the id `view`, must call when it closes. That function calls
   * `then`, which continues the battle. After `cancel`, it does nothing.
   */
  callback(then: () => void, view = 0): () => void {
    const next = () => {
      if (this.next !== next) return;
      this.next = null;
      then();
    };
    this.next = next;
    this.view = view;
    return next;
  }
  /** Call when the player leaves the battle. Closes the story or view without continuing the battle. */
  cancel(): void {
    if (!this.next) return;
    this.next = null;
    if (this.view) Manager_T.$_view.f_hide(this.view);
    else controls.$_story.f_close();
  }
}
