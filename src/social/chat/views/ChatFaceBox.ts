import { type Container, EventType, Group, Image, type TouchEvent } from '../../../engine';
import { Face } from './Face';

const FACE_COUNT = 24;
const FACES_PER_ROW = 8;
const SCALE = 0.8;
const SPACE = 5;
const MARGIN = 10;
const WIDTH = 700;
const HEIGHT = 300;
/** Distance between the left edges of two columns. */
const COLUMN_WIDTH = Face.$_WIDTH * SCALE + SPACE;
/** Distance between the upper edges of two rows. */
const ROW_HEIGHT = Face.$_HEIGHT * SCALE + SPACE / 2;

/** Popup with all emojis. */
export class ChatFaceBox extends Group {
  /** `pick` is called with the number of the chosen emoji. */
  constructor(private readonly pick: (face: string) => void) {
    super();
    const back = this.addChild(new Image());
    Object.assign(back, { source: 'comS9_chatContent_png', width: WIDTH, height: HEIGHT, touchEnabled: true });
    for (let i = 0; i < FACE_COUNT; i++) {
      const place = {
        x: (i % FACES_PER_ROW) * COLUMN_WIDTH + MARGIN,
        y: Math.floor(i / FACES_PER_ROW) * ROW_HEIGHT + MARGIN,
      };
      this.addChild(Object.assign(new Face(), { ...place, scaleX: SCALE, scaleY: SCALE, face: `${i + 1}` }));
    }
    this.on(EventType.TOUCH_TAP, this.onTap, this);
  }

  /** Shows the popup, centred on a screen of this width. */
  f_show(y: number, layer: Container, width: number): void {
    this.x = Math.round(width - WIDTH) / 2;
    this.y = y;
    layer.addChild(this);
  }
  /** Hides the popup, which also stops the animations. */
  f_hide(): void {
    this.removeFromParent();
  }

  private onTap(e: TouchEvent): void {
    // The tap must not reach the parts below the popup.
    e.stopPropagation();
    const { x, y } = this.globalToLocal(e.stageX, e.stageY);
    const dx = x - MARGIN;
    const dy = y - MARGIN;
    if (dx < 0 || dy < 0 || dx > WIDTH - 2 * MARGIN || dy > HEIGHT - 2 * MARGIN) return;
    // A tap exactly between two columns selects the left emoji, and exactly between two rows the lower one.
    const column = Math.max(1, Math.ceil(dx / COLUMN_WIDTH));
    const row = Math.floor(dy / ROW_HEIGHT);
    this.f_hide();
    this.pick(`${row * FACES_PER_ROW + column}`);
  }
}
