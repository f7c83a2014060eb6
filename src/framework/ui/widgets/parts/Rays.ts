import {
  custom,
  type DisplayObject,
  Ease,
  type EngineEvent,
  EventType,
  Group,
  Image,
  type Part,
  Tween,
  type Values,
} from '../../../../engine';

/** Milliseconds of a whole turn, and until they have burst out. */
const TURN = 40_000;
const BURST = 420;
/** Before they burst out. */
const SMALL = 0.2;

/** Golden rays around its place that burst out once they can be seen, and turn slowly for as long as they are there. */
export class Rays extends Group {
  private readonly image = this.addChild(new Image());
  /** From side to side. */
  size = 1100;
  private hasBurst = false;

  constructor() {
    super();
    // Whatever places it means its middle.
    this.width = this.height = 0;
    // They reach over the whole screen: a tap there is one beside the dialog.
    this.touchChildren = false;
    Object.assign(this.image, { source: 'moment_rays_png', touchEnabled: false });
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) this.start();
    else if (e.type === EventType.REMOVED_FROM_STAGE) Tween.removeTweens(this.image);
  }
  private start(): void {
    const { image, size } = this;
    const middle = { anchorX: size / 2, anchorY: size / 2 };
    Object.assign(image, { width: size, height: size, ...middle, rotation: 0, scaleX: SMALL, scaleY: SMALL });
    this.hasBurst = false;
    Tween.get(image, { loop: true, onChange: this.burst, onChangeObject: this }).to({ rotation: 360 }, TURN);
  }
  /** The screen may hide them until it is their turn. */
  private burst(): void {
    if (this.hasBurst) return;
    for (let part: DisplayObject | null = this; part; part = part.parent) if (!part.visible) return;
    this.hasBurst = true;
    Tween.get(this.image).to({ scaleX: 1, scaleY: 1 }, BURST, Ease.quadOut);
  }
}

export const rays = (set?: Values<Rays>): Part<Rays> => custom(Rays, set);
