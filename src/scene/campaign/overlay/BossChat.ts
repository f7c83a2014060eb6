import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { ImageAnimation } from '../../../core/resources/ImageAnimation';
import type { Container } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { GuideChatView } from '../../../home/guide/views/GuideChatView';

/** Id of the text that the figure speaks, a row of `GuideChatCVO`. */
const INVITATION = 2;
/**
 * Anchor of the finger's images: x and y in pixels from their top left corner. The fingertip is 14 pixels to the right of
 * the centre of the ring and 22 pixels below it. There the hand does not cover the text on the button, and the "new" mark
 * of the home button below does not cover the finger.
 */
const FINGER_ANCHOR = [1, 13] as const;

/** Invites the player to tap the boss button, with a speaking figure, a ring and a finger. */
export class BossChat {
  private bubble: GuideChatView | null = null;
  private ring: ImageAnimation | null = null;
  private finger: ImageAnimation | null = null;
  private isShown = false;

  constructor(private readonly layer: Container) {}

  f_show(): void {
    const row = GameManager.cvo.f_getGuide().f_getChatCVO(INVITATION);
    if (!row?.f_isSatisfyLev()) return;
    const { $_isRoleShowChat, $_isRoleShowingChat } = models.f_getLogin();
    if ($_isRoleShowChat || $_isRoleShowingChat) {
      this.f_hide();
      return;
    }
    if (this.isShown) return;
    this.isShown = true;
    if (!this.bubble) {
      this.bubble = this.layer.addChild(new GuideChatView(false));
      this.bubble.x = -30;
      this.bubble.y = -95;
    }
    this.bubble.f_setData(row.$_chatStr);
    this.bubble.f_show(!!row.$_chatStr);
    this.ring ??= this.add('guide_quan');
    this.finger ??= this.add('guide_finger', ...FINGER_ANCHOR);
    play(this.ring, true);
    play(this.finger, !!row.$_isFinger);
  }
  f_hide(): void {
    if (!this.isShown) return;
    this.isShown = false;
    this.bubble?.f_show(false);
    play(this.ring, false);
    play(this.finger, false);
  }
  private add(name: string, ...anchor: readonly number[]): ImageAnimation {
    const animation = Manager_T.$_pool.f_create(ImageAnimation);
    animation.f_update(name, true, false, ...anchor);
    animation.f_move(120, 30);
    this.layer.addChild(animation.f_layers[0]);
    return animation;
  }

  f_dispose(): void {
    this.bubble?.f_dispose();
    this.ring?.f_pool();
    this.finger?.f_pool();
    this.bubble = this.ring = this.finger = null;
    this.isShown = false;
  }
}

function play(animation: ImageAnimation | null, isOn: boolean): void {
  if (!animation) return;
  animation.visible = isOn;
  if (isOn) animation.f_play();
  else animation.f_stop();
}
