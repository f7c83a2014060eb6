import { clock } from '../clock';
import { stage } from '../stage';

/** What stands right below a box, as its rim does, shows too. In pixels of the page. */
const ROOM = 24;

/**
 * The keyboard of a phone lies over the page or makes it lower, and would cover boxes in the lower half. So the canvas goes
 * up until the box is seen, and back with the keyboard; but never under a finger, which would miss what it presses.
 */
class Lift {
  #box: Element | null = null;
  #canvas: HTMLElement | null = null;
  #height = 0;

  /** The box that the player types into now, none when he has left it. */
  show(box: Element | null, canvas: HTMLElement): void {
    this.#box = box;
    this.#canvas = canvas;
    clock.start(this.follow, this);
  }

  /** Keyboards tell of themselves early, late or not at all, so this looks in every frame. */
  private follow(): void {
    if (stage.input.isTouched || !this.#canvas) return;
    const height = this.#box ? this.needed(this.#box, this.#canvas) : 0;
    if (height !== this.#height) this.#canvas.style.transform = height ? `translateY(${-height}px)` : '';
    this.#height = height;
    if (!this.#box) clock.stop(this.follow, this);
  }
  private needed(box: Element, canvas: HTMLElement): number {
    const { offsetTop, height } = visualViewport ?? { offsetTop: 0, height: innerHeight };
    const { top, bottom } = box.getBoundingClientRect();
    const covered = Math.min(bottom + ROOM, canvas.getBoundingClientRect().bottom) - offsetTop - height;
    // Of a box that is higher than what the keyboard leaves, the first lines show.
    return Math.max(0, Math.round(this.#height + Math.min(covered, top - offsetTop)));
  }
}

export const lift = new Lift();
