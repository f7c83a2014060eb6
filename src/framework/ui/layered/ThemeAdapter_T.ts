import { Manager_T } from '../../Manager_T';
import type { BaseLoader_T } from '../../res/BaseLoader_T';
import { LoaderType_T, PathInfo_T } from '../../res/PathInfo_T';
import { ResourceGCType_T } from '../../res/ResourceGCType_T';
import { ResPriorityType_T } from '../../res/ResPriorityType_T';
import type { TextLoader_T } from '../../res/TextLoader_T';

/**
 * Loads a JSON file with skins that replace those of the client. It uses the loading queue of the framework. The engine
 * calls such a file a theme.
 */
export class ThemeAdapter_T {
  getTheme(url: string, loaded: (text: string) => void, failed: () => void, target: unknown): void {
    const path = PathInfo_T.f_getPath(url, LoaderType_T.$_TEXT, false);
    const request = {
      complete(loader: BaseLoader_T): void {
        Manager_T.$_loader.f_remove(path, request.complete, request, request.error, request);
        loaded.call(target, (loader as TextLoader_T).$_text);
      },
      error(): void {
        failed.call(target);
      },
    };
    Manager_T.$_loader.f_load(
      path,
      request.complete,
      request,
      ResourceGCType_T.$_COMMON,
      ResPriorityType_T.$_LOAD_LEVEL6,
      request.error,
      request,
    );
  }
}
