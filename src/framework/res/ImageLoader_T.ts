import { Texture, type TextureImage } from '../../engine';
import { BaseLoader_T } from './BaseLoader_T';

export class ImageLoader_T extends BaseLoader_T {
  static readonly $_INDEX_IMG = 0;
  protected readonly files = ['image'] as const;
  $_texture: Texture | null = null;

  protected f_build([image]: [TextureImage]): void {
    this.$_texture = new Texture(image);
  }
  protected f_release(): void {
    this.$_texture?.dispose();
    this.$_texture = null;
  }

  /** Like the method of `TextureLoader_T`. This file contains only one picture. */
  f_getTexture(_name: string): Texture | null {
    return this.$_texture;
  }
}
