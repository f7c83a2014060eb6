import { clock } from './clock';
import { EventType } from './events';
import { Sprite } from './graphics';
import { stage } from './stage';
import { TextField } from './text';

/** Shows the frame rate on the stage, measured over the last second. */
export class FrameCounter extends Sprite {
  private readonly label = this.addChild(new TextField());
  private frames = 0;
  private startTime = clock.now();

  private constructor(size: number) {
    super();
    this.touchChildren = false;
    this.label.size = size;
    this.label.textColor = 0xffffff;
    this.showRate('…');
    this.on(EventType.ENTER_FRAME, this.count, this);
  }

  /** Adds a counter on top of everything that is on the stage now. */
  static show(x = 0, y = 0, size = 20): FrameCounter {
    const counter = stage.addChild(new FrameCounter(size));
    counter.x = x;
    counter.y = y;
    return counter;
  }

  private count(): void {
    this.frames++;
    const passed = clock.now() - this.startTime;
    if (passed < 1000) return;
    this.showRate(String(Math.round((this.frames * 1000) / passed)));
    this.frames = 0;
    this.startTime = clock.now();
  }

  private showRate(frames: string): void {
    this.label.text = `FPS ${frames}`;
    this.graphics.clear().beginFill(0, 0.3).drawRect(0, 0, this.label.width, this.label.height).endFill();
  }
}
