import { skeletons, Texture, type TextureImage } from '../../engine';
import { BaseLoader_T } from './BaseLoader_T';

const EXTENSION = '_ske.dbbin';

/** Loads a skeleton and the sheet with its pictures. */
export class SkeletonLoader_T extends BaseLoader_T {
  static readonly $_INDEX_DBBIN = 0;
  static readonly $_INDEX_JSON = 1;
  static readonly $_INDEX_IMG = 2;
  protected readonly files = ['bytes', 'json', 'image'] as const;
  $_bytes: ArrayBuffer | null = null;
  $_json: unknown = null;
  $_texture: Texture | null = null;

  /** Returns the name under which the data of the skeleton are registered in `skeletons`. */
  static f_getSource(key: string): string {
    return key.slice(key.lastIndexOf('/') + 1, -EXTENSION.length);
  }

  protected f_build([bytes, json, image]: [ArrayBuffer, unknown, TextureImage]): void {
    this.$_bytes = bytes;
    this.$_json = json;
    this.$_texture = new Texture(image);
  }
  protected f_release(): void {
    if (this.$_path) skeletons.remove(SkeletonLoader_T.f_getSource(this.$_path.$_key));
    this.$_bytes = null;
    this.$_json = null;
    this.$_texture?.dispose();
    this.$_texture = null;
  }
}
