import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import type { Effects } from '../../../../core/resources/Effects';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { Ease, EventType, type Image, nextHashCode, Tween } from '../../../../engine';
import { EventFunManager } from '../../../../framework/EventFunManager';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { MaoXianConst, MaoXianEvent } from '../../MaoXianConst';
import type { MaoXianBoxInfo } from '../../records';

const { $_BOX_STATE_CLOSE, $_BOX_STATE_HAVE_OPEN, $_BOX_STATE_ALPHA } = MaoXianConst;
// Milliseconds: half a turn, how long two different cards stay visible, and the delay between neighbouring cards when
// all turn
const HALF_TURN = 130;
const MISMATCH_TIME = 650;
const DELAY_PER_CARD = 18;
const JUMP = { scale: 1.14, ms: 160 };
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
    $_event.f_add(this, model(), MaoXianEvent.$_MXWF_BOX_ALL_INFO, this.onBoard, this);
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
  private show(isUp: boolean): void {
    this.isFaceUp = isUp;
    this.back.visible = !isUp;
    this.face.visible = isUp;
  }

  private onTap(): void {
    const { $_canClick, $_boxAniComplete, $_isInMemoryTime } = model();
    if ($_isInMemoryTime) FloatMsg.f_show(word('adventureRemember'));
    if (!$_canClick || !$_boxAniComplete || this.shouldBeFaceUp) return;
    controls.$_maoXian.f_sendOpenBox(this.index);
  }
  private onOpened(boxes: readonly MaoXianBoxInfo[]): void {
    if (!boxes.some(({ $_index }) => $_index === this.index)) return;
    // Some servers only send the content of a card when it is opened.
    this.face.source = this.picture ?? this.face.source;
    if (this.state === $_BOX_STATE_HAVE_OPEN) this.turn(true, 0, () => this.sparkle());
    else if (this.state === $_BOX_STATE_CLOSE) this.showBriefly();
    else this.turn(true);
  }
  /** Called when the server has sent the whole board, for example after a reconnect. */
  private onBoard(): void {
    this.drawFace();
    const { $_boxAniComplete, $_showTime } = model();
    // While the player memorizes the cards, `f_follow` turns them together instead.
    if ($_boxAniComplete && $_showTime <= 0 && this.shouldBeFaceUp !== this.isFaceUp) this.f_follow();
  }
  /** Shows a card that does not match for a moment, then turns it back. */
  private showBriefly(): void {
    model().$_boxAniComplete = false;
    this.turn(true, 0, () => {
      Tween.get(this.face)
        .wait(MISMATCH_TIME)
        .call(() => this.turn(false, 0, () => Object.assign(model(), { $_boxAniComplete: true })));
    });
  }
  private sparkle(): void {
    const { face } = this;
    this.effects.play('mxwf_card_succ', face);
    Tween.get(face)
      .to({ scaleX: JUMP.scale, scaleY: JUMP.scale }, JUMP.ms, Ease.quadOut)
      .to({ scaleX: 1, scaleY: 1 }, JUMP.ms, Ease.circIn)
      .wait(MISMATCH_TIME)
      .to({ alpha: FOUND_ALPHA }, MISMATCH_TIME / 2);
  }

  /** Turns all cards face up or face down, one after the other. */
  f_follow(): void {
    // If two cards that do not match are being shown, stop waiting for them.
    model().$_boxAniComplete = true;
    this.turn(this.shouldBeFaceUp, DELAY_PER_CARD * this.index);
  }
  private turn(isUp: boolean, delay = 0, done: () => void = () => {}): void {
    this.stopAnimation();
    if (isUp === this.isFaceUp) {
      done();
      return;
    }
    const [from, to] = isUp ? [this.back, this.face] : [this.face, this.back];
    this.isFaceUp = isUp;
    Tween.get(from)
      .wait(delay)
      .to({ scaleX: 0 }, HALF_TURN, Ease.circIn)
      .call(() => {
        from.scaleX = 1;
        this.show(isUp);
        to.scaleX = 0;
        Tween.get(to).to({ scaleX: 1 }, HALF_TURN, Ease.quadOut).call(done);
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
