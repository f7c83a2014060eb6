export interface PointLike {
  x: number;
  y: number;
}

export class Point implements PointLike {
  constructor(
    public x = 0,
    public y = 0,
  ) {}
  setTo(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }
}

export class Rect {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}
  setTo(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }
  contains(x: number, y: number): boolean {
    return x >= this.x && y >= this.y && x < this.x + this.width && y < this.y + this.height;
  }
  get isEmpty(): boolean {
    return !(this.width > 0 && this.height > 0);
  }
}

/** Bounding box that grows with each added point. Used for the bounds of rotated and scaled content. */
export class Bounds {
  left = Infinity;
  top = Infinity;
  right = -Infinity;
  bottom = -Infinity;

  add(x: number, y: number): void {
    if (x < this.left) this.left = x;
    if (x > this.right) this.right = x;
    if (y < this.top) this.top = y;
    if (y > this.bottom) this.bottom = y;
  }
  /** Adds the corners of a rectangle, transformed by the matrix `m`. */
  addRect(r: Rect, m?: Omit<Matrix, 'append' | 'apply' | 'applyInverse'>): void {
    if (r.width <= 0 && r.height <= 0) return;
    for (let corner = 0; corner < 4; corner++) {
      const x = corner & 1 ? r.x + r.width : r.x;
      const y = corner & 2 ? r.y + r.height : r.y;
      if (m) this.add(m.a * x + m.c * y + m.tx, m.b * x + m.d * y + m.ty);
      else this.add(x, y);
    }
  }
  toRect(out = new Rect()): Rect {
    if (this.left > this.right) return out.setTo(0, 0, 0, 0);
    return out.setTo(this.left, this.top, this.right - this.left, this.bottom - this.top);
  }
}

/** x' = a x + c y + tx, y' = b x + d y + ty */
export class Matrix {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;

  /** Combines this matrix with the parent's: the result applies this one first. */
  append(parent: Matrix): this {
    const { a, b, c, d, tx, ty } = this;
    this.a = parent.a * a + parent.c * b;
    this.b = parent.b * a + parent.d * b;
    this.c = parent.a * c + parent.c * d;
    this.d = parent.b * c + parent.d * d;
    this.tx = parent.a * tx + parent.c * ty + parent.tx;
    this.ty = parent.b * tx + parent.d * ty + parent.ty;
    return this;
  }
  apply(x: number, y: number, out: Point): Point {
    return out.setTo(this.a * x + this.c * y + this.tx, this.b * x + this.d * y + this.ty);
  }
  /** Finds the point that this matrix maps to (x, y). Returns false if there is none because a scale is 0. */
  applyInverse(x: number, y: number, out: PointLike): boolean {
    const det = this.a * this.d - this.b * this.c;
    if (!det) return false;
    const dx = x - this.tx;
    const dy = y - this.ty;
    out.x = (this.d * dx - this.c * dy) / det;
    out.y = (this.a * dy - this.b * dx) / det;
    return true;
  }
}
