import { Point, Rect } from '../../engine';
import { Manager_T } from '../Manager_T';

/**
 * Camera that follows a point on a map that is larger than the screen. The view only moves when the point leaves a
 * small rectangle, the dead zone, and it stops at the edges of the map. All values are in map coordinates. Not used,
 * because the scenes move with a scroller.
 */
export class CameraManager_T {
  static readonly $_CENTER_W = 50;
  static readonly $_CENTER_H = 50;

  /** Visible part of the map. */
  private readonly $_seeRect = new Rect(0, 0, Manager_T.$_stage.width, Manager_T.$_stage.height);
  /** Part of the map whose tiles have been drawn. */
  private readonly $_seeRectRC = new Rect();
  private readonly $_focus = new Point();
  /** The whole map. */
  private readonly $_mapSeeRect = new Rect();
  /** The dead zone. */
  private readonly $_centerRect = new Rect(0, 0, CameraManager_T.$_CENTER_W, CameraManager_T.$_CENTER_H);
  private $_init = false;

  f_getCenterRect(): Rect {
    return this.$_centerRect;
  }
  f_getMapSeeRect(): Rect {
    return this.$_mapSeeRect;
  }
  f_getSeeRect(): Rect {
    return this.$_seeRect;
  }
  f_getFocus(): Point {
    return this.$_focus;
  }
  /** True if the size of the map is known. */
  get f_init(): boolean {
    return this.$_init;
  }

  /** Sets the point to follow. If `forced` is set, the view is updated even if the point is still in the dead zone. */
  f_setFocus(x: number, y: number, forced = false): void {
    this.$_focus.setTo(x, y);
    const zone = this.$_centerRect;
    if (!forced && zone.contains(x, y)) return;
    const { width, height } = Manager_T.$_stage;
    const map = this.$_mapSeeRect;
    const { $_CENTER_W, $_CENTER_H } = CameraManager_T;
    // Near the right edge of the map, the focus is on the right border of a new dead zone.
    const halfWidth = Math.floor(width / 2);
    const isNearRightEdge = x - $_CENTER_W / 2 - halfWidth + this.$_seeRect.width > map.width;
    const newX = x - (isNearRightEdge ? $_CENTER_W : $_CENTER_W / 2);
    const across = followOnAxis(x, width, map.width, $_CENTER_W, forced ? [newX, $_CENTER_W] : [zone.x, zone.width]);
    const newY = y - $_CENTER_H / 2;
    const down = followOnAxis(y, height, map.height, $_CENTER_H, forced ? [newY, $_CENTER_H] : [zone.y, zone.height]);
    zone.setTo(across.start, down.start, across.size, down.size);
    this.$_seeRect.x = across.view;
    this.$_seeRect.y = down.view;
  }

  /** Call after the size of the stage or the map has changed. */
  f_updateStageSize(): void {
    if (!this.$_init) return;
    this.$_seeRect.width = Math.min(Manager_T.$_stage.width, this.$_mapSeeRect.width);
    this.$_seeRect.height = Math.min(Manager_T.$_stage.height, this.$_mapSeeRect.height);
    this.f_setFocus(this.$_focus.x, this.$_focus.y, true);
  }

  f_updateMapSeeRect(width: number, height: number): void {
    this.$_mapSeeRect.width = width;
    this.$_mapSeeRect.height = height;
    if (this.$_init) return;
    this.$_init = true;
    this.f_updateStageSize();
  }

  f_updateSeeRectRC(x: number, y: number, width: number, height: number): void {
    this.$_seeRectRC.setTo(x, y, width, height);
  }

  /** Returns true if the view has left the area whose tiles have been drawn. */
  f_needUpdateTiled(): boolean {
    const see = this.$_seeRect;
    const drawn = this.$_seeRectRC;
    return (
      see.x < drawn.x ||
      see.y < drawn.y ||
      see.x + see.width > drawn.x + drawn.width ||
      see.y + see.height > drawn.y + drawn.height
    );
  }
}

/**
 * Calculates the dead zone (`start`, `size`) and the position of the view for one axis. `zoneSize` is the normal size
 * of the dead zone. `zone` is the dead zone before the focus has moved.
 */
function followOnAxis(
  focus: number,
  screen: number,
  map: number,
  zoneSize: number,
  zone: readonly [start: number, size: number],
): { start: number; size: number; view: number } {
  const half = Math.floor(screen / 2);
  if (screen >= map) return { start: 0, size: map, view: 0 };
  // Near an edge of the map, the dead zone extends to that edge, because the view cannot move beyond the map.
  if (focus <= half - zoneSize / 2) return { start: 0, size: half + zoneSize / 2, view: 0 };
  if (focus >= map - half + zoneSize) return { start: map - half, size: half, view: map - screen };

  let [start, size] = zone;
  if (focus < start || focus > start + size) {
    start = focus < start ? focus : focus - size;
    size = zoneSize;
  }
  return { start, size, view: Math.max(start - half, 0) };
}
