import { Point, Rect } from '../../engine';
import { Manager_T } from '../Manager_T';

/**
 * Follows a point across a map larger than the screen. While the point stays inside a small rectangle, the dead zone,
 * the view rests; when it leaves, zone and view move after it, and the view stops at the map's edges. All in map
 * coordinates.
 */
export class CameraManager_T {
  static readonly $_CENTER_W = 50;
  static readonly $_CENTER_H = 50;

  /** The part of the map on the screen. */
  private readonly $_seeRect = new Rect(0, 0, Manager_T.$_stage.width, Manager_T.$_stage.height);
  /** The part whose tiles are drawn, as the map last told. */
  private readonly $_seeRectRC = new Rect();
  private readonly $_focus = new Point();
  private readonly $_mapSeeRect = new Rect();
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
  /** Whether the map's size is known. */
  get f_init(): boolean {
    return this.$_init;
  }

  /** `forced` moves the view even when the point is still in the dead zone. */
  f_setFocus(x: number, y: number, forced = false): void {
    this.$_focus.setTo(x, y);
    const zone = this.$_centerRect;
    if (!forced && zone.contains(x, y)) return;
    const { width, height } = Manager_T.$_stage;
    const map = this.$_mapSeeRect;
    const across = follow(x, width, map.width, CameraManager_T.$_CENTER_W, forced ? null : [zone.x, zone.width]);
    const down = follow(y, height, map.height, CameraManager_T.$_CENTER_H, forced ? null : [zone.y, zone.height]);
    zone.setTo(across.start, down.start, across.size, down.size);
    this.$_seeRect.x = across.view;
    this.$_seeRect.y = down.view;
  }

  /** To be called after the stage or the map has changed its size. */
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

  /** Whether the view has moved past the tiles that are drawn. */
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

/** One axis: where the dead zone of the focus lies and where the view starts. Without an old zone it is laid anew. */
function follow(
  focus: number,
  screen: number,
  map: number,
  free: number,
  zone: [start: number, size: number] | null,
): { start: number; size: number; view: number } {
  const half = Math.floor(screen / 2);
  if (screen >= map) return { start: 0, size: map, view: 0 };
  // At either end of the map the zone reaches to the edge.
  if (focus <= half - free / 2) return { start: 0, size: half + free / 2, view: 0 };
  if (focus >= map - half + free) return { start: map - half, size: half, view: map - screen };

  let [start, size] = zone ?? [focus - free / 2, free];
  if (!zone && start - half + screen > map) start = focus - free;
  if (focus < start || focus > start + size) {
    start = focus < start ? focus : focus - free;
    size = free;
  }
  return { start, size, view: Math.max(start - half, 0) };
}
