/*
 * Combines a JSON clip sheet and its image into one `AnimationData_T` once `BaseLoader_T` has
 * fetched both.
 */
import type { ClipSheet, TextureImage } from '../../engine';
import { AnimationData_T } from '../anim/AnimationData_T';
import { BaseLoader_T } from './BaseLoader_T';

/** Loads the sheet of an effect. */
export class AnimationLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  static readonly $_INDEX_IMG = 1;
  protected readonly files = ['json', 'image'] as const;
  $_sheet: AnimationData_T | null = null;

  /**
   * The parts arrive in the order of `files`.
   */
  protected f_build([json, image]: [ClipSheet, TextureImage]): void {
    this.$_sheet = AnimationData_T.f_create(image, json);
  }
  protected f_release(): void {
    // Null if the loader is released before `f_build` has succeeded.
    this.$_sheet?.f_pool();
    this.$_sheet = null;
  }
}
