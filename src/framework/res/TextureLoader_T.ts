import type { Texture, TextureImage } from '../../engine';
import { BaseLoader_T } from './BaseLoader_T';
import { type SheetFrames, SpriteSheet_T } from './SpriteSheet_T';

/** Loads a sheet of pictures for the user interface. */
export class TextureLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  static readonly $_INDEX_IMG = 1;
  protected readonly files = ['json', 'image'] as const;
  $_sheet: SpriteSheet_T | null = null;

  protected f_build([json, image]: [{ frames?: SheetFrames } & SheetFrames, TextureImage]): void {
    this.$_sheet = SpriteSheet_T.f_create(image, (json.frames as SheetFrames | undefined) ?? json);
  }
  protected f_release(): void {
    this.$_sheet?.f_dispose();
    this.$_sheet = null;
  }

  f_getTexture(name: string): Texture | null {
    return this.$_sheet?.f_getTexture(name) ?? null;
  }
}
