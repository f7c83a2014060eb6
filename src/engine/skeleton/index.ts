import type { TextureImage } from '../texture';
import { Figure } from './figure';
import { type Atlas, Model } from './model';

export { Figure } from './figure';
export { type Skeleton, writeSkeleton } from './format';
export type { Atlas, AtlasFrame } from './model';

const models = new Map<string, Model>();

/** All loaded skeletons by name. */
export const skeletons = {
  /** Throws if the files are invalid or do not match. */
  add(name: string, skeleton: ArrayBuffer, atlas: Atlas, image: TextureImage): void {
    models.set(name, new Model(skeleton, atlas, image));
  },
  has(name: string): boolean {
    return models.has(name);
  },
  /** Removes a skeleton and frees its image. Existing figures then show nothing. */
  remove(name: string): void {
    models.get(name)?.image.free();
    models.delete(name);
  },
  build(name: string): Figure | null {
    const model = models.get(name);
    return model ? new Figure(model) : null;
  },
};
