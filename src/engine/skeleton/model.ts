/**
 * Calculates the pose of a skeleton at a frame of an action. All animated values are in one array. It starts with the
 * values of the rest pose, which the tracks of the action then change. The matrices of the bones are calculated from
 * these values, parents first, and the positions of the pictures from the matrices.
 */

import type { Bitmap } from '../bitmap';
import { Matrix, Rect } from '../geometry';
import { Texture, type TextureImage } from '../texture';
import { Ease, type EaseFun } from '../tween';
import { type Action, type EASES, type Full, type PROPERTIES, readSkeleton } from './format';

/** Atlas file ("_tex.json"): the position of each picture in the image. */
export interface Atlas {
  frames: Record<string, AtlasFrame>;
}
export interface AtlasFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  // Position of the trimmed rectangle in the original picture. 0 by default
  offX?: number;
  offY?: number;
  // Size of the original picture. By default, the picture is not trimmed.
  sourceW?: number;
  sourceH?: number;
}

const EASING: Record<(typeof EASES)[number], EaseFun> = {
  linear: (t) => t,
  hold: () => 0,
  in: (t) => t * t,
  out: Ease.quadOut,
  inOut: Ease.quadInOut,
};

type Property = (typeof PROPERTIES)[number];
const BONE_PROPERTIES: readonly Property[] = ['x', 'y', 'rotation', 'scaleX', 'scaleY'];
const SLOT_PROPERTIES: readonly Property[] = ['alpha', 'picture'];

/** A track of an action, prepared for fast playback. */
interface Motion {
  /** Index of the animated value in the array of values. */
  index: number;
  property: Property;
  frames: number[];
  values: number[];
  eases: EaseFun[];
}

export interface ModelAction extends Omit<Full<Action>, 'tracks'> {
  motions: Motion[];
}

interface ModelSlot {
  bone: number;
  pictures: { texture: Texture; pivotX: number; pivotY: number }[];
}

/** Data shared by all figures of one skeleton. */
export class Model {
  readonly frameRate: number;
  readonly actions = new Map<string, ModelAction>();
  readonly slots: ModelSlot[];
  private readonly parents: number[];
  /**
   * Values of the rest pose: first those of `BONE_PROPERTIES` for each bone, then those of `SLOT_PROPERTIES` for each
   * slot.
   */
  private readonly rest: Float64Array;
  /** Working array for the current pose, shared by all figures. */
  private readonly values: Float64Array;
  /** Transforms the coordinates of each bone into those of the figure. */
  private readonly boneMatrices: Matrix[];

  /** Throws if the files do not match. */
  constructor(
    bytes: ArrayBuffer,
    atlas: Atlas,
    readonly image: TextureImage,
  ) {
    const { frameRate, bones, slots, actions } = readSkeleton(bytes);
    if (!frameRate || !actions.length) throw new Error('the skeleton has no frame rate or no actions');
    const find = (list: { name: string }[], name: string, before = list.length) => {
      const index = list.findIndex((item) => item.name === name);
      if (index < 0 || index >= before) throw new Error(`no "${name}" in the skeleton`);
      return index;
    };
    const texture = (name: string) => {
      const f = atlas.frames?.[name];
      if (!f) throw new Error(`no picture "${name}" in the atlas`);
      const { offX = 0, offY = 0, sourceW = offX + f.w, sourceH = offY + f.h } = f;
      return new Texture(image, new Rect(f.x, f.y, f.w, f.h), sourceW, sourceH, offX, offY);
    };

    this.frameRate = frameRate;
    this.parents = bones.map((b, i) => (b.parent ? find(bones, b.parent, i) : -1));
    this.boneMatrices = bones.map(() => new Matrix());
    this.slots = slots.map((s) => ({
      bone: find(bones, s.bone),
      pictures: s.pictures.map((p) => ({ texture: texture(p.name), pivotX: p.pivotX, pivotY: p.pivotY })),
    }));
    this.rest = Float64Array.from([
      ...bones.flatMap((b) => [b.x, b.y, b.rotation, b.scaleX, b.scaleY]),
      ...slots.flatMap((s) => [s.alpha, s.picture]),
    ]);
    this.values = this.rest.slice();

    const indexOf = (target: string, property: Property) =>
      BONE_PROPERTIES.includes(property)
        ? find(bones, target) * BONE_PROPERTIES.length + BONE_PROPERTIES.indexOf(property)
        : bones.length * BONE_PROPERTIES.length +
          find(slots, target) * SLOT_PROPERTIES.length +
          SLOT_PROPERTIES.indexOf(property);
    for (const { tracks, ...action } of actions) {
      if (!action.frames) throw new Error(`action "${action.name}" has no length`);
      const motions = tracks
        .filter((t) => t.keys.length)
        .map(({ target, property, keys }) => ({
          index: indexOf(target, property),
          property,
          frames: keys.map((k) => k.frame),
          values: keys.map((k) => k.value),
          eases: keys.map((k) => EASING[property === 'picture' ? 'hold' : k.ease]),
        }));
      this.actions.set(action.name, { ...action, motions });
    }
  }

  /** Returns the action with this name, or undefined if there is none. Without a name, returns the first action. */
  find(name?: string): ModelAction | undefined {
    return name ? this.actions.get(name) : this.actions.values().next().value;
  }

  /** Positions the bitmaps (one per slot) for this frame. */
  pose(action: ModelAction, frame: number, bitmaps: readonly Bitmap[]): void {
    const { values, boneMatrices, parents, slots } = this;
    values.set(this.rest);
    for (const m of action.motions) {
      const value = valueAt(m, frame);
      if (m.property === 'picture') values[m.index] = value;
      else if (m.property === 'x' || m.property === 'y' || m.property === 'rotation') values[m.index] += value;
      else values[m.index] *= value;
    }
    for (let i = 0; i < boneMatrices.length; i++) {
      const index = i * BONE_PROPERTIES.length;
      const m = boneMatrices[i];
      const angle = (values[index + 2] * Math.PI) / 180;
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      m.a = cos * values[index + 3];
      m.b = sin * values[index + 3];
      m.c = -sin * values[index + 4];
      m.d = cos * values[index + 4];
      m.tx = values[index];
      m.ty = values[index + 1];
      if (parents[i] >= 0) m.append(boneMatrices[parents[i]]);
    }
    let index = boneMatrices.length * BONE_PROPERTIES.length;
    for (let i = 0; i < slots.length; i++, index += SLOT_PROPERTIES.length) {
      const bitmap = bitmaps[i];
      const picture = slots[i].pictures[values[index + 1]];
      bitmap.texture = picture?.texture;
      if (!picture) continue;
      bitmap.alpha = values[index];
      bitmap.anchorX = picture.pivotX;
      bitmap.anchorY = picture.pivotY;
      applyMatrix(bitmap, boneMatrices[slots[i].bone]);
    }
  }
}

/** Interpolates the value of a track at this frame. */
function valueAt(m: Motion, frame: number): number {
  const { frames, values } = m;
  let i = frames.length - 1;
  while (i > 0 && frames[i] > frame) i--;
  if (i === frames.length - 1 || frame <= frames[i]) return values[i];
  return values[i] + (values[i + 1] - values[i]) * m.eases[i]((frame - frames[i]) / (frames[i + 1] - frames[i]));
}

/** Sets position, rotation, skew and scale of a bitmap from a matrix. */
function applyMatrix(bitmap: Bitmap, { a, b, c, d, tx, ty }: Matrix): void {
  const rotation = (Math.atan2(b, a) * 180) / Math.PI;
  const skewX = (Math.atan2(-c, d) * 180) / Math.PI - rotation;
  bitmap.x = tx;
  bitmap.y = ty;
  bitmap.rotation = rotation;
  bitmap.skewX = skewX;
  bitmap.scaleX = Math.sqrt(a * a + b * b);
  bitmap.scaleY = Math.sqrt(c * c + d * d);
}
