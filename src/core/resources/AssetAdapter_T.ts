import type { AssetAdapter, Texture } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import type { ImageLoader_T } from '../../framework/res/ImageLoader_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { RetryDelay } from '../../framework/res/RetryDelay';
import type { TextureLoader_T } from '../../framework/res/TextureLoader_T';

/**
 * Loads the images of skins by name. The resource table lists the file that contains each image. A failed request is
 * repeated as long as the image is on the stage, because without images the player could not find the buttons to leave
 * a screen.
 */
export class AssetAdapter_T implements AssetAdapter {
  getAsset(name: string, done: (texture: Texture | null) => boolean): void {
    const table = Model_T.$_resConfig;
    const path = table.pathOf(name);
    if (!table.f_getRawResourceItem(name) && !table.$_defaultSource) {
      done(null);
      return;
    }
    const request = {
      wait: new RetryDelay(),
      load(): void {
        Manager_T.$_loader.f_load(
          path,
          request.complete,
          request,
          ResourceGCType_T.$_COMMON,
          ResPriorityType_T.$_LOAD_LEVEL5,
          request.error,
          request,
        );
      },
      complete(loader: TextureLoader_T | ImageLoader_T): void {
        done(loader.f_getTexture(name));
        // Release the reference that `f_load` has added. If the image is on the stage, `done` has added another one.
        Manager_T.$_loader.f_remove(path, request.complete, request);
      },
      error(): void {
        // `done` returns false if the image is not needed any more.
        if (!done(null)) return;
        Manager_T.$_render.f_add(request.load, request, request.wait.next(), 1);
      },
    };
    request.load();
  }
}
