import type { Texture } from '../texture';

/**
 * Finds the picture of a name, at once or later; none when there is no such picture. `done` tells whether the picture is
 * still waited for: then one that comes later is welcome, too.
 */
export interface AssetAdapter {
  getAsset(name: string, done: (texture: Texture | null | undefined) => boolean): void;
}

export const assets = {
  adapter: null as AssetAdapter | null,
  /**
   * Told when an image on stage begins to show a named picture and when it no longer does: it shows another one or has
   * left the stage. Each `true` is followed by one `false`.
   */
  onHold(_name: string, _held: boolean): void {},
};
