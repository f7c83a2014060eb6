import type { Texture } from '../texture';

/**
 * Loads the texture of a resource name, immediately or later. `done` receives null if there is no such picture. `done` returns
 * true if the picture is still needed; the adapter may then deliver it later.
 */
export interface AssetAdapter {
  getAsset(name: string, done: (texture: Texture | null | undefined) => boolean): void;
}

export const assets = {
  adapter: null as AssetAdapter | null,
  /**
   * Called with true when an image on the stage starts to show a named picture, and with false when it stops, because it shows
   * another one or has left the stage. Each true is followed by exactly one false.
   */
  onHold(_name: string, _held: boolean): void {},
};
