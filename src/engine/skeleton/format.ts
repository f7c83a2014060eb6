/**
 * Format of skeleton files ("_ske.dbbin"). All numbers are big-endian. A text is stored as its length in bytes and its
 * bytes in UTF-8. A list is stored as its length and its items. Both lengths are u16.
 *
 *     "SKE1"
 *     frames a second                            u16
 *     bones    name, parent                      text, text
 *              x, y, rotation, scaleX, scaleY    f32 each
 *     slots    name, bone                        text, text
 *              pictures: name, pivotX, pivotY    text, f32, f32
 *              picture index + 1, alpha          u16, f32
 *     actions  name, frames, play count          text, u16, u16
 *              tracks: target, property          text, u16
 *                      keys: frame, value, ease  u16, f32, u16
 *              events: frame, name               u16, text
 *
 * Properties and eases are stored as indexes in the lists `PROPERTIES` and `EASES`.
 *
 * The function `transfer` below follows this table. It is used both to read and to write a file.
 */

export interface Bone {
  name: string;
  /**
   * Name of the parent bone, which must come earlier in the list. Without a parent, the bone is attached to the figure.
   */
  parent?: string;
  /** Rest position relative to the parent; rotation in degrees, clockwise. */
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
}

export interface SlotPicture {
  /** Name of the picture in the atlas. */
  name: string;
  /** Point of the picture that is attached to the bone. */
  pivotX?: number;
  pivotY?: number;
}

/** Shows one of several pictures, or none, on a bone. */
export interface Slot {
  name: string;
  bone: string;
  pictures: SlotPicture[];
  /** Index of the picture in the rest pose, -1 for none. */
  picture?: number;
  alpha?: number;
}

/**
 * Properties that an action can animate. x, y and rotation are added to the rest pose, scales and alpha are multiplied,
 * and `picture` is an index. So the same action works for figures with different proportions.
 */
export const PROPERTIES = ['x', 'y', 'rotation', 'scaleX', 'scaleY', 'alpha', 'picture'] as const;
/** Interpolation up to the next key. 'hold' keeps the value and then jumps. */
export const EASES = ['linear', 'hold', 'in', 'out', 'inOut'] as const;

export interface Key {
  frame: number;
  value: number;
  ease?: (typeof EASES)[number];
}

/** Animation of one property of a bone, or of a slot for `alpha` and `picture`. */
export interface Track {
  target: string;
  property: (typeof PROPERTIES)[number];
  /** Sorted by frame. */
  keys: Key[];
}

export interface Action {
  name: string;
  /** Duration in frames. */
  frames: number;
  /** Default number of passes; 0 means forever. */
  times?: number;
  tracks: Track[];
  events?: { frame: number; name: string }[];
}

export interface Skeleton {
  frameRate: number;
  bones: Bone[];
  /** From back to front. */
  slots: Slot[];
  /** The first action is the default. */
  actions: Action[];
}

/** T with all properties required, because a file contains a value for each of them. */
export type Full<T> = T extends object ? { [K in keyof T]-?: Full<NonNullable<T[K]>> } : T;

/**
 * Reads or writes the values of a file in order. When writing, each method writes its argument and returns it. When
 * reading, it ignores its argument and returns the value in the file.
 */
interface Stream {
  int(value: number): number;
  float(value: number): number;
  text(value: string): string;
  list<S, T>(items: readonly S[], each: (item: S) => T): T[];
}

function transfer(io: Stream, s: Skeleton): Full<Skeleton> {
  const choice = <T>(all: readonly T[], value: T): T => {
    const found = all[io.int(all.indexOf(value))];
    if (found === undefined) throw new Error('unknown value in a skeleton');
    return found;
  };
  return {
    frameRate: io.int(s.frameRate),
    bones: io.list(s.bones, (b) => ({
      name: io.text(b.name),
      parent: io.text(b.parent ?? ''),
      x: io.float(b.x ?? 0),
      y: io.float(b.y ?? 0),
      rotation: io.float(b.rotation ?? 0),
      scaleX: io.float(b.scaleX ?? 1),
      scaleY: io.float(b.scaleY ?? 1),
    })),
    slots: io.list(s.slots, (slot) => ({
      name: io.text(slot.name),
      bone: io.text(slot.bone),
      pictures: io.list(slot.pictures, (p) => ({
        name: io.text(p.name),
        pivotX: io.float(p.pivotX ?? 0),
        pivotY: io.float(p.pivotY ?? 0),
      })),
      picture: io.int((slot.picture ?? 0) + 1) - 1,
      alpha: io.float(slot.alpha ?? 1),
    })),
    actions: io.list(s.actions, (a) => ({
      name: io.text(a.name),
      frames: io.int(a.frames),
      times: io.int(a.times ?? 0),
      tracks: io.list(a.tracks, (t) => ({
        target: io.text(t.target),
        property: choice(PROPERTIES, t.property),
        keys: io.list(t.keys, (k) => ({
          frame: io.int(k.frame),
          value: io.float(k.value),
          ease: choice(EASES, k.ease ?? 'linear'),
        })),
      })),
      events: io.list(a.events ?? [], (e) => ({ frame: io.int(e.frame), name: io.text(e.name) })),
    })),
  };
}

const SIGNATURE = 0x534b4531;

/** Throws if the data are not a skeleton or are incomplete. */
export function readSkeleton(bytes: ArrayBuffer): Full<Skeleton> {
  const view = new DataView(bytes);
  let at = 0;
  const next = (width: number) => {
    at += width;
    return at - width;
  };
  const int = () => view.getUint16(next(2));
  const io: Stream = {
    int,
    float: () => view.getFloat32(next(4)),
    text() {
      const length = int();
      return new TextDecoder().decode(new Uint8Array(bytes, next(length), length));
    },
    list: <S, T>(_: readonly S[], each: (item: S) => T) => Array.from({ length: int() }, () => each({} as S)),
  };
  if (view.getUint32(next(4)) !== SIGNATURE) throw new Error('not a skeleton');
  return transfer(io, {} as Skeleton);
}

export function writeSkeleton(skeleton: Skeleton): ArrayBuffer {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  const writeNumber = (width: number, set: (view: DataView) => void) => {
    const bytes = new Uint8Array(width);
    set(new DataView(bytes.buffer));
    parts.push(bytes);
  };
  const int = (value: number) => {
    if (!Number.isInteger(value) || value < 0 || value > 0xffff) throw new RangeError(`${value} in a skeleton`);
    writeNumber(2, (v) => v.setUint16(0, value));
    return value;
  };
  const io: Stream = {
    int,
    float(value) {
      writeNumber(4, (v) => v.setFloat32(0, value));
      return value;
    },
    text(value) {
      const bytes = new TextEncoder().encode(value);
      int(bytes.length);
      parts.push(bytes);
      return value;
    },
    list(items, each) {
      int(items.length);
      return items.map(each);
    },
  };
  writeNumber(4, (v) => v.setUint32(0, SIGNATURE));
  transfer(io, skeleton);
  const file = new Uint8Array(parts.reduce((sum, p) => sum + p.length, 0));
  let at = 0;
  for (const p of parts) {
    file.set(p, at);
    at += p.length;
  }
  return file.buffer;
}
