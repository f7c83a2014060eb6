import type { Texture } from '../texture';

/**
 * Finds the texture of a named picture and passes it to `done`, immediately or when it has loaded. If loading fails,
 * `done` receives null, and returns true if the adapter should try again later.
 */
export interface AssetAdapter {
  getAsset(name: string, done: (texture: Texture | null | undefined) => boolean): void;
}

export const assets = {
  adapter: null as AssetAdapter | null,
  /**
   * Called with true when an image on the stage starts to show a named picture, and with false when it stops, because
   * it shows another one or has left the stage. Each true is followed by exactly one false.
   */
  onHold(_name: string, _held: boolean): void {},
};
