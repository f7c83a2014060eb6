import { Point, type PointLike } from '../../engine';

export class PointUtil_T {
  /** Returns the direction from the first point to the second in radians, clockwise on the screen. */
  static f_getRadian(x1: number, y1: number, x2: number, y2: number): number {
    return Math.atan2(y2 - y1, x2 - x1);
  }

  /** Returns the direction from the first point to the second in degrees. */
  static f_getAngle(x1: number, y1: number, x2: number, y2: number): number {
    return (PointUtil_T.f_getRadian(x1, y1, x2, y2) / Math.PI) * 180;
  }

  /** Returns true if the point is inside the rectangle between two opposite corners, or on its edge. */
  static f_inRect(corner1: PointLike, corner2: PointLike, point: PointLike): boolean {
    return PointUtil_T.f_inRect2(corner1, corner2, point.x, point.y);
  }

  static f_inRect2(corner1: PointLike, corner2: PointLike, x: number, y: number): boolean {
    return (x - corner1.x) * (x - corner2.x) <= 0 && (y - corner1.y) * (y - corner2.y) <= 0;
  }

  /** Parses two strings as integers. */
  static f_getPoint([x, y]: readonly string[]): Point {
    return new Point(Number.parseInt(x, 10), Number.parseInt(y, 10));
  }

  static f_getPoint2(text: string, separator = ','): Point {
    return PointUtil_T.f_getPoint(text.split(separator));
  }

  /** Parses a list of points such as "1,2|3,4". */
  static f_getPoints(text: string, listSeparator = '|', pointSeparator = ','): Point[] {
    return text.split(listSeparator).map((part) => PointUtil_T.f_getPoint2(part, pointSeparator));
  }
}
