import { type Container, type DisplayObject, EventType, type Group, type TouchEvent, Tween } from '../../engine';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { TitleConst } from './TitleConst';

const { $_TOUCH_TO_LEFT, $_TOUCH_TO_RIGHT, $_TWEEN_SECOND_SPACING } = TitleConst;

/** Positions, sizes and distances of the cards, in pixels. */
export interface CarouselLook {
  /** The x positions of the five slots from left to right. The selected card is in the third one, the middle slot. */
  slots: readonly [number, number, number, number, number];
  /** Distance from the second to the third slot. */
  left: number;
  /** Distance from the third to the fourth slot. */
  right: number;
  /** Distance between two cards. */
  gap: number;
  // Y position and scale of the card in the middle slot (`big`) and of all other cards (`small`)
  bigY: number;
  smallY: number;
  bigScale: number;
  smallScale: number;
  /** Limits how far a single touch move event moves the cards. */
  maxStep: number;
  cardWidth: number;
}

const CARD_COUNT = 5;
/** A moving card counts as being in a slot if it is at most this many pixels away. */
const SLOT_TOLERANCE = 30;
/** The cards form a ring. `SLOTS[n]` is the slot of the card that comes n places after the middle card. */
const SLOTS = [2, 3, 4, 0, 1];
/** Converts a number to the index of a card. The first card follows the last one. */
const wrapIndex = (k: number) => (k + CARD_COUNT) % CARD_COUNT;

/** Five cards in a ring, which the player turns by dragging. Even a short drag moves the next card to the middle. */
export class Carousel {
  /** For each card, false while it is dragged or moves to its slot. */
  private settled = new Array<boolean>(CARD_COUNT).fill(true);
  private isTracking = false;
  private startX = 0;
  /** Direction of the drag: `$_TOUCH_TO_LEFT`, `$_TOUCH_TO_RIGHT`, or 0 before the first movement. */
  private direction = 0;

  constructor(
    private readonly cards: readonly Container[],
    private readonly look: CarouselLook,
    /** Called with the index of a card when it starts moving to the middle. */
    private readonly choose: (card: number) => void,
    /** Called when the cards have arrived in their slots. */
    private readonly arrived: () => void,
  ) {
    for (const [k, card] of cards.entries()) Object.assign(card, this.placeAt(k));
  }
  private placeAt(slot: number) {
    const { slots, bigY, smallY, bigScale, smallScale } = this.look;
    const scale = slot === 2 ? bigScale : smallScale;
    return { x: slots[slot], y: slot === 2 ? bigY : smallY, scaleX: scale, scaleY: scale };
  }
  private get isSettled(): boolean {
    return this.settled.every(Boolean);
  }
  /**
   * Handles drags on an area of the view, and taps on the cards. Taps on a card are ignored if `isChosen` returns true.
   */
  listen(view: EUIView_T, area: Group, isChosen: (card: number) => boolean): void {
    let finger = -1;
    view.f_addE(area, EventType.TOUCH_BEGIN, ({ touchId, stageX }: TouchEvent) => {
      if (!this.isTracking) finger = touchId;
      this.begin(stageX);
    });
    view.f_addE(area, EventType.TOUCH_MOVE, ({ touchId, stageX, localX: x, localY: y }: TouchEvent) => {
      if (touchId === finger) this.move(stageX, x >= 0 && x <= area.width && y >= 0 && y <= area.height);
    });
    const end = ({ touchId }: TouchEvent) => {
      if (touchId === finger) this.end();
    };
    for (const type of [EventType.TOUCH_END, EventType.TOUCH_CANCEL, EventType.TOUCH_RELEASE_OUTSIDE]) {
      view.f_addE(area, type, end);
    }
    for (const [k, card] of this.cards.entries()) {
      view.f_addE(card, EventType.TOUCH_TAP, () => {
        // The tap event can arrive before the end of the touch.
        this.end();
        if (!isChosen(k)) this.tap(k);
      });
    }
  }

  /** Returns the distance of a card from the middle in slots, -2 to 2. Undefined while it is between two slots. */
  offsetOf({ x }: DisplayObject): number | undefined {
    const slot = this.look.slots.findIndex((at) => Math.abs(x - at) <= SLOT_TOLERANCE);
    return slot < 0 ? undefined : slot - 2;
  }

  begin(x: number): void {
    if (!this.isSettled) return;
    this.settled.fill(false);
    this.startX = x;
    this.isTracking = true;
    this.direction = 0;
  }
  move(x: number, isInside = true): void {
    if (!this.isTracking) return;
    if (!isInside) {
      this.end();
      return;
    }
    // Ignore vertical movements.
    if (x === this.startX) return;
    const { maxStep: max } = this.look;
    const step = Math.max(-max, Math.min(max, (x - this.startX) / 2));
    this.startX = x;
    this.direction = step < 0 ? $_TOUCH_TO_LEFT : $_TOUCH_TO_RIGHT;
    for (const card of this.cards) card.x += step / 2;
    for (let k = 0; k < CARD_COUNT; k++) {
      if (step < 0) this.adjustToLeft(k);
      else this.adjustToRight(k);
    }
  }
  private adjustToRight(k: number): void {
    const { slots, left, right, gap, cardWidth } = this.look;
    const card = this.cards[k];
    const next = this.cards[wrapIndex(k + 1)];
    if (card.x > slots[4]) card.x = next.x - gap - card.scaleX * cardWidth;
    else if (card.x >= slots[1] && card.x < slots[2]) {
      next.x = Math.max(next.x, card.x + cardWidth * card.scaleX + gap);
      this.grow(card, (card.x - slots[1]) / left);
    } else if (card.x >= slots[2] && card.x <= slots[3]) this.grow(card, 1 - (card.x - slots[2]) / right);
  }
  private adjustToLeft(k: number): void {
    const { slots, left, right, gap, cardWidth } = this.look;
    const card = this.cards[k];
    const next = this.cards[wrapIndex(k + 1)];
    const previous = this.cards[wrapIndex(k - 1)];
    if (card.x < slots[0]) card.x = previous.x + cardWidth * previous.scaleX + gap;
    else if (card.x > slots[2] && card.x <= slots[3]) {
      card.x = Math.min(card.x, next.x - gap - cardWidth * card.scaleX);
      this.grow(card, (slots[3] - card.x) / right);
    } else if (card.x >= slots[1] && card.x <= slots[2]) this.grow(card, 1 - (slots[2] - card.x) / left);
  }
  /** Scales a card. `closeness` is 1 in the middle slot and 0 in the slots beside it. */
  private grow(card: Container, closeness: number): void {
    const { bigY, smallY, bigScale, smallScale } = this.look;
    const share = Math.max(0, Math.min(1, closeness));
    card.y = smallY + (bigY - smallY) * share;
    card.scaleX = card.scaleY = smallScale + (bigScale - smallScale) * share;
  }

  end(): void {
    if (!this.isTracking) return;
    this.isTracking = false;
    const { slots } = this.look;
    const { direction } = this;
    this.direction = 0;
    if (!direction) {
      this.settled.fill(true);
      return;
    }
    const isNext = ({ x }: DisplayObject) =>
      direction === $_TOUCH_TO_LEFT ? x > slots[2] && x <= slots[3] : x >= slots[1] && x < slots[2];
    const found = this.cards.findIndex(isNext);
    this.turnTo(found < 0 ? this.nearest : found);
  }
  /** Index of the card that is closest to the middle slot. */
  private get nearest(): number {
    const distances = this.cards.map(({ x }) => Math.abs(x - this.look.slots[2]));
    return distances.indexOf(Math.min(...distances));
  }
  /** Moves a card to the middle, and the others to their slots. */
  private turnTo(middle: number): void {
    this.settled.fill(false);
    this.choose(middle);
    for (const [k, card] of this.cards.entries()) {
      const onArrival = () => {
        if (k === CARD_COUNT - 1) this.arrived();
        this.settled[k] = true;
      };
      Tween.get(card)
        .to(this.placeAt(SLOTS[wrapIndex(k - middle)]), $_TWEEN_SECOND_SPACING)
        .call(onArrival);
    }
  }

  /** Moves a tapped card to the middle. Only the two cards beside the middle one can be tapped. */
  tap(k: number): void {
    const { slots } = this.look;
    const { x } = this.cards[k];
    if (!this.isSettled || (x !== slots[1] && x !== slots[3])) return;
    // After a tap on the left card, all cards move to the right, and the rightmost card becomes the leftmost one. Put
    // it on the left first. Otherwise it would move across the whole screen. A tap on the right card does the opposite.
    const direction = x === slots[1] ? 1 : -1;
    this.cards[wrapIndex(k + 3 * direction)].x = this.cards[wrapIndex(k + 4 * direction)].x;
    this.turnTo(k);
  }
  stop(): void {
    for (const card of this.cards) Tween.removeTweens(card);
  }
}
