import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { NPCTalk } from './views/NPCTalk';

/** Opens dialogues and runs their callbacks when they end. */
export class StoryControl extends BaseControl_T {
  private done: CallBack | null = null;
  /**
   * Callbacks of dialogues that are closing. They run once the screen is free, because they may open the next dialogue.
   */
  private ended: CallBack[] = [];

  f_showStory(id: number, done: CallBack | null = null): void {
    this.done = done;
    NPCTalk.f_show(id);
  }
  f_start(): void {
    models.f_getStory().f_start();
  }
  end(): void {
    models.f_getStory().f_end();
    const { done } = this;
    this.done = null;
    if (!done) return;
    if (!Manager_T.$_view.$_hidingViews.has(ViewId.NPC_TALK)) {
      done();
      return;
    }
    this.ended.push(done);
    Manager_T.$_render.f_add(this.runEnded, this, 0, 1, null, true);
  }
  private runEnded(): void {
    for (const done of this.ended.splice(0)) done();
  }
  /** Drops all callbacks, because a logout closes dialogues without finishing them. */
  override f_logout(): void {
    this.done = null;
    this.ended = [];
  }
  /** Closes the dialogue without running its callback. */
  f_close(): void {
    this.f_logout();
    Manager_T.$_view.f_hide(ViewId.NPC_TALK);
  }
}
