import { clock, FrameStep } from '../clock';
import { type Container, Dirty, type DisplayObject } from '../display';
import { faults } from '../events';

/**
 * Decides when containers are laid out, and stores the layout data of each object. `arrange.ts` calculates the
 * positions.
 *
 * Positions, and the sizes of stretched objects, are updated once per frame, or immediately by `updateLayouts`. All
 * other sizes are measured whenever they are read. A container is laid out again when its size or one of its children
 * changes.
 */

/** A container that arranges its children. */
export interface LayoutHost extends Container {
  invalidateLayout(): void;
  /** Positions the children. */
  arrange(): void;
}

const pendingHosts = new Set<LayoutHost>();
/**
 * Maximum number of passes per update. A layout may change other containers, which are then laid out in another pass.
 * If some still remain after the last pass, they are laid out in the next frame.
 */
const MAX_PASSES = 50;

/** Updates all containers that have changed, on the stage or not. */
export function updateLayouts(): void {
  for (let pass = 0; pendingHosts.size > 0 && pass < MAX_PASSES; pass++) {
    for (const host of [...pendingHosts]) {
      if (!pendingHosts.delete(host)) continue;
      try {
        host.arrange();
      } catch (error) {
        faults.report(`${host.constructor.name} layout`, error);
      }
    }
  }
}
clock.addStep(FrameStep.LAYOUT, updateLayouts);

/** Schedules the container for the next layout. Returns false if it is already scheduled. */
export function scheduleLayout(host: LayoutHost): boolean {
  if (pendingHosts.has(host)) return false;
  pendingHosts.add(host);
  return true;
}

/** Schedules the container of an object for the next layout, because the object has changed. */
export function notifyParent(o: DisplayObject): void {
  const parent = o.parent as Partial<LayoutHost> | null;
  parent?.invalidateLayout?.();
}

export type Axis = 'x' | 'y';

/**
 * Area that an object covers in its parent. `low` is the distance from the position of the object to the left or top
 * edge of the area. `length` is its width or height.
 */
export type Extent = Readonly<Record<Axis, { readonly low: number; readonly length: number }>>;

/** Layout data of an object for one axis. */
export class Span {
  /** Distance between the left or top edges of object and container. */
  near?: number;
  /** Distance between their right or bottom edges. */
  far?: number;
  /** Distance between their centres. */
  middle?: number;
  /** Position that the last layout has set. */
  position?: number;
  /** Size that the last layout has set. */
  size?: number;
}

/** Layout data of an object: its constraints and the last result. */
export class Place {
  readonly x = new Span();
  readonly y = new Span();
  /** Area that the object covered at the last layout. */
  extent: Extent | null = null;
  // Size of the object at the last layout
  width = 0;
  height = 0;

  /** Forgets the last result, so that the next layout sets position and size of the object again. */
  reset(): void {
    this.extent = null;
    for (const span of [this.x, this.y]) {
      span.position = undefined;
      span.size = undefined;
    }
  }
}

// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor type for a base class
type Class<T> = new (...args: any[]) => T;

/**
 * Distances of an object from the edges and the centre of its container. They only have an effect in a `Component` or
 * `Group`.
 */
export interface Constraints {
  left: number | undefined;
  right: number | undefined;
  top: number | undefined;
  bottom: number | undefined;
  horizontalCenter: number | undefined;
  verticalCenter: number | undefined;
}

/** Returns a subclass of a display class whose objects can have constraints. */
export function withConstraints<B extends Class<DisplayObject>>(Base: B) {
  return class extends Base implements Constraints {
    readonly #place = new Place();

    /** Layout data of this object. Only for the layout code. */
    get place(): Place {
      return this.#place;
    }

    #setConstraint(axis: Axis, edge: 'near' | 'far' | 'middle', v: number | undefined): void {
      this.#place[axis][edge] = v === undefined || v === null || Number.isNaN(+v) ? undefined : +v;
      this.#place.reset();
      notifyParent(this);
    }
    get left(): number | undefined {
      return this.#place.x.near;
    }
    set left(v: number | undefined) {
      this.#setConstraint('x', 'near', v);
    }
    /** Together with `left`, stretches the object. */
    get right(): number | undefined {
      return this.#place.x.far;
    }
    set right(v: number | undefined) {
      this.#setConstraint('x', 'far', v);
    }
    get horizontalCenter(): number | undefined {
      return this.#place.x.middle;
    }
    set horizontalCenter(v: number | undefined) {
      this.#setConstraint('x', 'middle', v);
    }
    get top(): number | undefined {
      return this.#place.y.near;
    }
    set top(v: number | undefined) {
      this.#setConstraint('y', 'near', v);
    }
    /** Together with `top`, stretches the object. */
    get bottom(): number | undefined {
      return this.#place.y.far;
    }
    set bottom(v: number | undefined) {
      this.#setConstraint('y', 'far', v);
    }
    get verticalCenter(): number | undefined {
      return this.#place.y.middle;
    }
    set verticalCenter(v: number | undefined) {
      this.#setConstraint('y', 'middle', v);
    }

    override get visible(): boolean {
      return super.visible;
    }
    override set visible(v: boolean) {
      if (!!v === super.visible) return;
      super.visible = v;
      notifyParent(this);
    }
    override mark(bits: Dirty): void {
      super.mark(bits);
      if (bits & Dirty.CONTENT) notifyParent(this);
    }
    override setParent(parent: Container | null): void {
      super.setParent(parent);
      this.#place.reset();
    }
  };
}

export type Placed = DisplayObject & Constraints & { readonly place: Place };
