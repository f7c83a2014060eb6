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

/** Duration of one rotation, in milliseconds. */
const ROTATION_TIME = 40_000;
/** Duration of the initial expansion, in milliseconds. */
const EXPANSION_TIME = 420;
/** Scale before the expansion. */
const INITIAL_SCALE = 0.2;

/** Golden rays that expand when they become visible, and rotate slowly. */
export class Rays extends Group {
  private readonly image = this.addChild(new Image());
  /** Diameter of the rays. The group itself has the size 0. */
  size = 1100;
  private hasExpanded = false;

  constructor() {
    super();
    // With a size of 0, `x` and `horizontalCenter` set the position of the centre of the rays.
    this.width = this.height = 0;
    // The rays cover the whole screen, so a tap on them must count as a tap outside the dialog.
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
    Object.assign(image, {
      width: size,
      height: size,
      anchorX: size / 2,
      anchorY: size / 2,
      rotation: 0,
      scaleX: INITIAL_SCALE,
      scaleY: INITIAL_SCALE,
    });
    this.hasExpanded = false;
    Tween.get(image, { loop: true, onChange: this.expand, onChangeObject: this }).to({ rotation: 360 }, ROTATION_TIME);
  }
  /** Starts the expansion as soon as the rays and all their parents are visible. Called in each frame. */
  private expand(): void {
    if (this.hasExpanded) return;
    for (let part: DisplayObject | null = this; part; part = part.parent) if (!part.visible) return;
    this.hasExpanded = true;
    Tween.get(this.image).to({ scaleX: 1, scaleY: 1 }, EXPANSION_TIME, Ease.quadOut);
  }
}

export const rays = (set?: Values<Rays>): Part<Rays> => custom(Rays, set);
