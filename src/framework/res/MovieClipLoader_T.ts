import { ClipFactory, Texture, type TextureImage } from '../../engine';
import { BaseLoader_T } from './BaseLoader_T';

/** Loads a sheet of clips. */
export class MovieClipLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  static readonly $_INDEX_IMG = 1;
  protected readonly files = ['json', 'image'] as const;
  $_data: ClipFactory | null = null;
  private texture: Texture | null = null;

  protected f_build([json, image]: [ConstructorParameters<typeof ClipFactory>[0], TextureImage]): void {
    this.texture = new Texture(image);
    this.$_data = new ClipFactory(json, this.texture);
  }
  protected f_release(): void {
    this.$_data?.clearCache();
    this.$_data = null;
    this.texture?.dispose();
    this.texture = null;
  }
}
