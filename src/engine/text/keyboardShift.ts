import { clock } from '../clock';
import { stage } from '../stage';

/** This many CSS pixels below a text box must stay visible too, because the frame around the box extends beyond it. */
const FRAME_MARGIN = 24;

/**
 * Keeps the text box visible while the keyboard of a phone is open. The keyboard covers the lower part of the page. So
 * the canvas moves up until the box is visible, and moves back when the keyboard closes. It does not move during a
 * touch, because the player would miss what he aims at.
 */
class KeyboardShift {
  #box: Element | null = null;
  #canvas: HTMLElement | null = null;
  /** Distance in CSS pixels by which the canvas has been moved up. */
  #shift = 0;

  /** Call with the text box that has received the focus, or with null when it has lost the focus. */
  show(box: Element | null, canvas: HTMLElement): void {
    this.#box = box;
    this.#canvas = canvas;
    clock.start(this.follow, this);
  }

  /** Browsers report the keyboard early, late or not at all, so check in every frame. */
  private follow(): void {
    if (stage.input.isTouched || !this.#canvas) return;
    const shift = this.#box ? this.neededShift(this.#box, this.#canvas) : 0;
    if (shift !== this.#shift) this.#canvas.style.transform = shift ? `translateY(${-shift}px)` : '';
    this.#shift = shift;
    if (!this.#box) clock.stop(this.follow, this);
  }
  /** Returns by how many CSS pixels the canvas must be moved up. */
  private neededShift(box: Element, canvas: HTMLElement): number {
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight };
    const { top, bottom } = box.getBoundingClientRect();
    const covered = Math.min(bottom + FRAME_MARGIN, canvas.getBoundingClientRect().bottom) - offsetTop - height;
    // If the box is taller than the visible area, keep its top visible.
    return Math.max(0, Math.round(this.#shift + Math.min(covered, top - offsetTop)));
  }
}

export const keyboardShift = new KeyboardShift();
