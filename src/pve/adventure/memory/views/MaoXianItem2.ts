import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import type { Effects } from '../../../../core/resources/Effects';
import { Ease, EventType, type Image, nextHashCode, Tween } from '../../../../engine';
import { EventFunManager } from '../../../../framework/EventFunManager';
import { Manager_T } from '../../../../framework/Manager_T';
import { MaoXianConst, MaoXianEvent } from '../../MaoXianConst';
import type { MaoXianBoxInfo } from '../../records';

const { $_BOX_STATE_CLOSE, $_BOX_STATE_HAVE_OPEN, $_BOX_STATE_ALPHA } = MaoXianConst;
// Durations in milliseconds
const HALF_TURN = 130;
/** Time for which two different cards stay visible. */
const MISMATCH_TIME = 650;
/** When all cards turn, each one starts this much later than the previous one. */
const DELAY_PER_CARD = 18;
/** A card that belongs to a found pair grows for a moment. */
const GROWTH = { scale: 1.14, ms: 160 };
/** Opacity of cards that have been found. */
const FOUND_ALPHA = 0.5;

const model = () => models.f_getMaoXian();

/** A card of the memory board. It shows either its back or its face. */
export class MaoXianItem2 {
  readonly hashCode = nextHashCode();
  private isFaceUp = false;

  constructor(
    private readonly back: Image,
    private readonly face: Image,
    private readonly index: number,
    private readonly effects: Effects,
  ) {
    const { $_event } = Manager_T;
    for (const side of [back, face]) $_event.f_add(this, side, EventType.TOUCH_TAP, this.onTap, this);
    $_event.f_add(this, model(), MaoXianEvent.$_MXWF_BOX_SINGLE_INFO, this.onOpened, this);
    $_event.f_add(this, model(), MaoXianEvent.$_MXWF_BOX_ALL_INFO, this.onAllCards, this);
    this.drawFace();
    this.show(this.shouldBeFaceUp);
  }

  private get state(): number {
    return model().$_boxAllInfo.get(this.index)?.$_state ?? $_BOX_STATE_CLOSE;
  }
  private get shouldBeFaceUp(): boolean {
    return model().$_isInMemoryTime || this.state !== $_BOX_STATE_CLOSE;
  }
  private get isFound(): boolean {
    return this.state === $_BOX_STATE_HAVE_OPEN || this.state === $_BOX_STATE_ALPHA;
  }
  private drawFace(): void {
    this.face.source = this.picture;
    this.face.alpha = this.isFound ? FOUND_ALPHA : 1;
  }
  private get picture(): string | null {
    const kind = model().$_boxAllInfo.get(this.index)?.$_eventId;
    return kind ? `mxwf_card_${kind}_png` : null;
  }
  private show(isFaceUp: boolean): void {
    this.isFaceUp = isFaceUp;
    this.back.visible = !isFaceUp;
    this.face.visible = isFaceUp;
  }

  private onTap(): void {
    const { $_canClick, $_boxAniComplete } = model();
    if (!$_canClick || !$_boxAniComplete || this.shouldBeFaceUp) return;
    controls.$_maoXian.f_sendOpenBox(this.index);
  }
  /** Called when the server has sent the cards that changed because the player opened one. */
  private onOpened(boxes: readonly MaoXianBoxInfo[]): void {
    if (!boxes.some(({ $_index }) => $_index === this.index)) return;
    // Some servers only send the picture of a card when it is opened.
    this.face.source = this.picture ?? this.face.source;
    if (this.state === $_BOX_STATE_HAVE_OPEN) this.turn(true, 0, () => this.celebrate());
    else if (this.state === $_BOX_STATE_CLOSE) this.showBriefly();
    else this.turn(true);
  }
  /** Called when the server has sent all cards, for example after a reconnect. */
  private onAllCards(): void {
    this.drawFace();
    const { $_boxAniComplete, $_showTime } = model();
    // When the time for memorizing begins or ends, the board calls `f_follow` of all cards instead.
    if ($_boxAniComplete && $_showTime <= 0 && this.shouldBeFaceUp !== this.isFaceUp) this.f_follow();
  }
  /** Shows the face of a mismatched card for a moment, then turns the card back. */
  private showBriefly(): void {
    model().$_boxAniComplete = false;
    this.turn(true, 0, () => {
      Tween.get(this.face)
        .wait(MISMATCH_TIME)
        .call(() => this.turn(false, 0, () => Object.assign(model(), { $_boxAniComplete: true })));
    });
  }
  /** Plays the animation of a pair that has been found. */
  private celebrate(): void {
    const { face } = this;
    this.effects.play('mxwf_card_succ', face);
    Tween.get(face)
      .to({ scaleX: GROWTH.scale, scaleY: GROWTH.scale }, GROWTH.ms, Ease.quadOut)
      .to({ scaleX: 1, scaleY: 1 }, GROWTH.ms, Ease.circIn)
      .wait(MISMATCH_TIME)
      .to({ alpha: FOUND_ALPHA }, MISMATCH_TIME / 2);
  }

  /**
   * Turns the card to the side that it should show. The board calls this method for all cards, which then turn one
   * after the other.
   */
  f_follow(): void {
    // If two different cards are being shown, their animation ends here, so the player can tap cards again.
    model().$_boxAniComplete = true;
    this.turn(this.shouldBeFaceUp, DELAY_PER_CARD * this.index);
  }
  private turn(isFaceUp: boolean, delay = 0, onEnd: () => void = () => {}): void {
    this.stopAnimation();
    if (isFaceUp === this.isFaceUp) {
      onEnd();
      return;
    }
    const [from, to] = isFaceUp ? [this.back, this.face] : [this.face, this.back];
    this.isFaceUp = isFaceUp;
    Tween.get(from)
      .wait(delay)
      .to({ scaleX: 0 }, HALF_TURN, Ease.circIn)
      .call(() => {
        from.scaleX = 1;
        this.show(isFaceUp);
        to.scaleX = 0;
        Tween.get(to).to({ scaleX: 1 }, HALF_TURN, Ease.quadOut).call(onEnd);
      });
  }
  /** Stops the running animation and shows its final state. */
  private stopAnimation(): void {
    for (const part of [this.back, this.face]) {
      Tween.removeTweens(part);
      Object.assign(part, { scaleX: 1, scaleY: 1 });
    }
    this.show(this.isFaceUp);
  }
  f_dispose(): void {
    this.stopAnimation();
    Manager_T.$_event.f_remove(this);
    EventFunManager.f_removeFunAll2(this);
  }
}
