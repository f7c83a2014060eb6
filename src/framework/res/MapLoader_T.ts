import { Texture, type TextureImage } from '../../engine';
import { BaseLoader_T } from './BaseLoader_T';
import { MapData_T } from './MapData_T';

/** Loads the walk grid of a map and its preview image. */
export class MapLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  static readonly $_INDEX_IMG = 1;
  protected readonly files = ['bytes', 'image'] as const;
  $_mapData: MapData_T | null = null;
  $_texture: Texture | null = null;

  protected f_build([grid, image]: [ArrayBuffer, TextureImage]): void {
    this.$_mapData = MapData_T.f_create(grid);
    this.$_texture = new Texture(image);
  }
  protected f_release(): void {
    this.$_mapData?.f_pool();
    this.$_mapData = null;
    this.$_texture?.dispose();
    this.$_texture = null;
  }
}
