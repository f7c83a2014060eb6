import {
  custom,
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

/** Golden rays around its place that burst out, and then turn slowly for as long as they show. */
export class Rays extends Group {
  private readonly image = this.addChild(new Image());
  /** From side to side. */
  size = 1100;

  constructor() {
    super();
    // Whatever places it means its middle.
    this.width = this.height = 0;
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
    const scale = { scaleX: 1, scaleY: 1 };
    Object.assign(image, { width: size, height: size, anchorX: size / 2, anchorY: size / 2, rotation: 0 });
    Tween.get(image).set({ scaleX: 0.2, scaleY: 0.2 }).to(scale, BURST, Ease.quadOut);
    Tween.get(image, { loop: true }).to({ rotation: 360 }, TURN);
  }
}

export const rays = (set?: Values<Rays>): Part<Rays> => custom(Rays, set);
