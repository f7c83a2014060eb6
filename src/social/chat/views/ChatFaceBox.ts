import { type Container, EventType, Group, Image, type TouchEvent } from '../../../engine';
import { Face } from './Face';

const COUNT = 24;
const IN_ROW = 8;
const SCALE = 0.8;
const SPACE = 5;
const MARGIN = 10;
const WIDTH = 700;
const HEIGHT = 300;
const COLUMN = Face.$_WIDTH * SCALE + SPACE;
const ROW = Face.$_HEIGHT * SCALE + SPACE / 2;

/** All faces, of which the player picks one. */
export class ChatFaceBox extends Group {
  /** The number is given as a text. */
  constructor(private readonly pick: (face: string) => void) {
    super();
    const back = this.addChild(new Image());
    Object.assign(back, { source: 'comS9_chatContent_png', width: WIDTH, height: HEIGHT, touchEnabled: true });
    for (let i = 0; i < COUNT; i++) {
      const place = { x: (i % IN_ROW) * COLUMN + MARGIN, y: Math.floor(i / IN_ROW) * ROW + MARGIN };
      this.addChild(Object.assign(new Face(), { ...place, scaleX: SCALE, scaleY: SCALE, face: `${i + 1}` }));
    }
    this.on(EventType.TOUCH_TAP, this.tapped, this);
  }

  /** In the middle of a screen of that width. */
  f_show(y: number, layer: Container, width: number): void {
    this.x = Math.round(width - WIDTH) / 2;
    this.y = y;
    layer.addChild(this);
  }
  /** Hidden, the faces stand still. */
  f_hide(): void {
    this.removeFromParent();
  }

  private tapped(e: TouchEvent): void {
    // What lies below is not touched.
    e.stopPropagation();
    const { x, y } = this.globalToLocal(e.stageX, e.stageY);
    const dx = x - MARGIN;
    const dy = y - MARGIN;
    if (dx < 0 || dy < 0 || dx > WIDTH - 2 * MARGIN || dy > HEIGHT - 2 * MARGIN) return;
    // The border of two faces belongs to the left one, that of two rows to the lower one.
    const column = Math.max(1, Math.ceil(dx / COLUMN));
    const row = Math.floor(dy / ROW);
    this.f_hide();
    this.pick(`${row * IN_ROW + column}`);
  }
}
