import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseControl_T } from '../../framework/BaseControl_T';
import type { CallBack } from '../../framework/CallBackInfo_T';
import { Manager_T } from '../../framework/Manager_T';
import { NPCTalk } from './views/NPCTalk';

/** Opens dialogues and runs their callbacks when they end. */
export class StoryControl extends BaseControl_T {
  private onEnd: CallBack | null = null;
  /**
   * Callbacks of dialogues that are just being closed. They run in the next frame, because they may open another
   * dialogue.
   */
  private delayedCallbacks: CallBack[] = [];

  f_showStory(id: number, onEnd: CallBack | null = null): void {
    this.onEnd = onEnd;
    NPCTalk.f_show(id);
  }
  f_start(): void {
    models.f_getStory().f_start();
  }
  end(): void {
    models.f_getStory().f_end();
    const { onEnd } = this;
    this.onEnd = null;
    if (!onEnd) return;
    if (!Manager_T.$_view.$_hidingViews.has(ViewId.NPC_TALK)) {
      onEnd();
      return;
    }
    this.delayedCallbacks.push(onEnd);
    Manager_T.$_render.f_add(this.runDelayedCallbacks, this, 0, 1, null, true);
  }
  private runDelayedCallbacks(): void {
    for (const onEnd of this.delayedCallbacks.splice(0)) onEnd();
  }
  /** Drops all callbacks, because a logout closes dialogues without finishing them. */
  override f_logout(): void {
    this.onEnd = null;
    this.delayedCallbacks = [];
  }
  /** Closes the dialogue without running its callback. */
  f_close(): void {
    this.f_logout();
    Manager_T.$_view.f_hide(ViewId.NPC_TALK);
  }
}
