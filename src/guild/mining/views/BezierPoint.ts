import { models } from '../../../core/registry/models';
import { type Container, EventType, Shape, type TouchEvent } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { Curve, Spot } from '../curves';
import { GMingEvent } from '../GMingConst';
import { logPlain } from '../log';
import type { GMingMapView } from './GMingMapView';

const HANDLE_RADIUS = 13;
const HANDLE_COLORS = [0xffffff, 0x4a90ff, 0x4a90ff, 0x000000];
/** Positions of the two control points and the end of a new curve, relative to its start. */
const NEW_CURVE = [
  [50, 0],
  [50, 50],
  [0, 50],
];
const model = () => models.f_getGMing();

/** A curve with four handles, which the developer drags. If `start` is given, it is the end of the previous curve. */
export class BezierPoint {
  readonly handles: readonly Shape[];
  private readonly line = new Shape();

  constructor(
    private readonly layer: Container,
    spots: readonly Spot[],
    start?: Shape,
  ) {
    this.handles = spots.map(({ x, y }, i) => {
      const handle = i || !start ? Object.assign(new Shape(), { x, y, touchEnabled: true }) : start;
      handle.on(EventType.TOUCH_BEGIN, this.lockScroller, this);
      handle.on(EventType.TOUCH_MOVE, this.drag, this);
      return handle;
    });
    for (const part of [this.line, ...this.handles]) layer.addChild(part);
    this.draw();
  }
  get spots(): Curve {
    return this.handles.map(({ x, y }) => ({ x, y }));
  }

  private lockScroller(): void {
    model().raise(GMingEvent.$_SCROLLER_LOCK);
  }
  private drag({ currentTarget, stageX, stageY }: TouchEvent): void {
    Object.assign(currentTarget as Shape, this.layer.globalToLocal(stageX, stageY));
    this.draw();
  }
  draw(): void {
    const [a, b, c, d] = this.spots;
    for (const [i, { graphics }] of this.handles.entries()) {
      graphics.clear().beginFill(HANDLE_COLORS[i]).drawCircle(0, 0, HANDLE_RADIUS).endFill();
    }
    const g = this.line.graphics.clear().lineStyle(2, GameColor.$_RED);
    g.moveTo(a.x, a.y).lineTo(b.x, b.y).moveTo(c.x, c.y).lineTo(d.x, d.y);
    g.lineStyle(4, GameColor.$_GREEN3).moveTo(a.x, a.y).cubicCurveTo(b.x, b.y, c.x, c.y, d.x, d.y);
  }
  f_dispose(): void {
    for (const handle of this.handles) {
      handle.off(EventType.TOUCH_BEGIN, this.lockScroller, this);
      handle.off(EventType.TOUCH_MOVE, this.drag, this);
      handle.removeFromParent();
    }
    this.line.removeFromParent();
  }
}

/**
 * Tool with which developers draw the ways on the map. To open it, raise `GMingEvent.$_OPEN_TEST_UI` on the model. A
 * tap on `$_testPlay` lets the figure walk along the curves and writes the curves to the log. Copy them from there into
 * the table.
 */
export class CurveEditor {
  private curves: BezierPoint[] = [];

  constructor(private readonly view: GMingMapView) {
    const { $_testPlay, $_unLockScroller, $_addPoint, $_clear } = view;
    const setScrolling = (policy: 'on' | 'off') => () => {
      view.$_scroller.scrollPolicyH = view.$_scroller.scrollPolicyV = policy;
    };
    view.f_addE($_testPlay, EventType.TOUCH_TAP, () => this.play());
    view.f_addE($_unLockScroller, EventType.TOUCH_TAP, setScrolling('on'));
    view.f_addE($_addPoint, EventType.TOUCH_TAP, () => this.add());
    view.f_addE($_clear, EventType.TOUCH_TAP, () => this.f_dispose());
    view.f_addE(model(), GMingEvent.$_SCROLLER_LOCK, setScrolling('off'));
    view.f_addE(model(), GMingEvent.$_SCROLLER_UNLOCK, setScrolling('on'));
    view.f_addE(model(), GMingEvent.$_BEZIER_TEST, () => this.play());
    view.f_addE(model(), GMingEvent.$_OPEN_TEST_UI, () => {
      for (const button of [$_testPlay, $_unLockScroller, $_addPoint, $_clear]) {
        Object.assign(button, { visible: true, touchEnabled: true });
      }
    });
  }

  private add(): void {
    const start = this.curves.at(-1)?.handles[3];
    const spots = start
      ? [start, ...NEW_CURVE.map(([x, y]) => ({ x: start.x + x, y: start.y + y }))]
      : model().bezierInit;
    this.curves.push(new BezierPoint(this.view.$_testLayer, spots, start));
  }
  private play(): void {
    const curves = this.curves.map(({ spots }) => ({ curve: spots, length: 0 }));
    const texts = curves.map(({ curve }, i) => {
      const spots = curve.map(({ x, y }) => `${Math.floor(x)},${Math.floor(y)}`).join('|');
      return `☎ bezier line ${i + 1} ctrl point is ${spots}`;
    });
    logPlain(['', ...texts].join('\n'));
    if (curves.length)
      this.view.walkAlong(
        curves,
        () => model().speed,
        () => {},
      );
  }
  f_dispose(): void {
    for (const curve of this.curves) curve.f_dispose();
    this.curves = [];
  }
}
