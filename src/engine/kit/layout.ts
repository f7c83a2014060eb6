import { clock, FrameStep } from '../clock';
import { type Container, Dirty, type DisplayObject } from '../display';
import { faults } from '../events';

/*
 * When containers are laid out, and what an object notes for it; arrange.ts finds the places.
 *
 * Sizes are asked for and places are given: a size is measured whenever it is read and so is never out of date, while
 * places are given once a frame, or at once by `layOutNow`. A container is laid out anew when its size or something in
 * it changes.
 */

/** A container that gives its children their places. */
export interface LayoutHost extends Container {
  invalidateLayout(): void;
  /** Gives the children their places. */
  arrange(): void;
}

const waiting = new Set<LayoutHost>();
/** What changes again in so many rounds never settles; the next frame goes on with it. */
const MAX_ROUNDS = 50;

/** Lays out everything that has changed, on stage or off. */
export function layOutNow(): void {
  for (let round = 0; waiting.size > 0 && round < MAX_ROUNDS; round++) {
    for (const host of [...waiting]) {
      if (!waiting.delete(host)) continue;
      try {
        host.arrange();
      } catch (error) {
        faults.report(`${host.constructor.name} layout`, error);
      }
    }
  }
}
clock.addStep(FrameStep.LAYOUT, layOutNow);

/** Has the container laid out with the next frame; false when it was waiting for that already. */
export function layOutLater(host: LayoutHost): boolean {
  if (waiting.has(host)) return false;
  waiting.add(host);
  return true;
}

/** Something about the object changed that its container may have to answer. */
export function tellParent(o: DisplayObject): void {
  const parent = o.parent as Partial<LayoutHost> | null;
  parent?.invalidateLayout?.();
}

export type Side = 'x' | 'y';

/** What an object covers, in its parent's units and counted from its own position. */
export type Extent = Readonly<Record<Side, { readonly low: number; readonly length: number }>>;

/** One side of an object's place in its container. */
export class Span {
  /** Distance of the left or upper edges, of the right or lower ones, and of the middles. */
  near?: number;
  far?: number;
  middle?: number;
  /** What the layout last wrote. */
  at?: number;
  size?: number;
}

/** What the layout knows of an object: where its constraints want it and what came out the last time. */
export class Place {
  readonly x = new Span();
  readonly y = new Span();
  /** What the object covered when it was last laid out with this size of its own. */
  extent: Extent | null = null;
  width = 0;
  height = 0;

  /** The next layout looks at everything anew. */
  forget(): void {
    this.extent = null;
    for (const span of [this.x, this.y]) {
      span.at = undefined;
      span.size = undefined;
    }
  }
}

// biome-ignore lint/suspicious/noExplicitAny: the language asks this form of a class that is extended
type Class<T> = new (...args: any[]) => T;

/** Distances from the edges and middles of the kit container that holds the object; in other containers they rest. */
export interface Constraints {
  left: number | undefined;
  right: number | undefined;
  top: number | undefined;
  bottom: number | undefined;
  horizontalCenter: number | undefined;
  verticalCenter: number | undefined;
}

/** Gives a display class its constraints. */
export function placed<B extends Class<DisplayObject>>(Base: B) {
  return class extends Base implements Constraints {
    readonly #place = new Place();

    /** The layout's. */
    get place(): Place {
      return this.#place;
    }

    #pin(side: Side, edge: 'near' | 'far' | 'middle', v: number | undefined): void {
      this.#place[side][edge] = v === undefined || v === null || Number.isNaN(+v) ? undefined : +v;
      this.#place.forget();
      tellParent(this);
    }
    get left(): number | undefined {
      return this.#place.x.near;
    }
    set left(v: number | undefined) {
      this.#pin('x', 'near', v);
    }
    /** With `left`, it stretches the object. */
    get right(): number | undefined {
      return this.#place.x.far;
    }
    set right(v: number | undefined) {
      this.#pin('x', 'far', v);
    }
    get horizontalCenter(): number | undefined {
      return this.#place.x.middle;
    }
    set horizontalCenter(v: number | undefined) {
      this.#pin('x', 'middle', v);
    }
    get top(): number | undefined {
      return this.#place.y.near;
    }
    set top(v: number | undefined) {
      this.#pin('y', 'near', v);
    }
    /** With `top`, it stretches the object. */
    get bottom(): number | undefined {
      return this.#place.y.far;
    }
    set bottom(v: number | undefined) {
      this.#pin('y', 'far', v);
    }
    get verticalCenter(): number | undefined {
      return this.#place.y.middle;
    }
    set verticalCenter(v: number | undefined) {
      this.#pin('y', 'middle', v);
    }

    override get visible(): boolean {
      return super.visible;
    }
    override set visible(v: boolean) {
      if (!!v === super.visible) return;
      super.visible = v;
      tellParent(this);
    }
    override mark(bits: Dirty): void {
      super.mark(bits);
      if (bits & Dirty.CONTENT) tellParent(this);
    }
    override setParent(parent: Container | null): void {
      super.setParent(parent);
      this.#place.forget();
    }
  };
}

export type Placed = DisplayObject & Constraints & { readonly place: Place };
