import type { AssetAdapter, Texture } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import { LoaderType_T, PathInfo_T } from '../../framework/res/PathInfo_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import { ResPriorityType_T } from '../../framework/res/ResPriorityType_T';
import { RetryWait } from '../../framework/res/RetryWait';
import type { TextureLoader_T } from '../../framework/res/TextureLoader_T';

/**
 * Finds the pictures that skins name: in the sheets of the resource table. As long as one is to show, its sheet is asked
 * for: a screen whose buttons have no pictures cannot be left, either.
 */
export class AssetAdapter_T implements AssetAdapter {
  getAsset(name: string, done: (texture: Texture | null) => boolean): void {
    const table = Model_T.$_resConfig;
    const url = table.f_getURL(name);
    if (!table.f_getRawResourceItem(name) && !table.$_defaultSource) {
      done(null);
      return;
    }
    const path = PathInfo_T.f_getPath(url, LoaderType_T.$_TEXTURE);
    const request = {
      wait: new RetryWait(),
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
      complete(loader: TextureLoader_T): void {
        done(loader.f_getTexture(name));
        // Whoever shows it has taken a hold of its own by now.
        Manager_T.$_loader.f_remove(path, request.complete, request);
      },
      error(): void {
        if (!done(null)) return;
        Manager_T.$_render.f_add(request.load, request, request.wait.next(), 1);
      },
    };
    request.load();
  }
}
