import { Manager_T } from '../Manager_T';
import { Version_T } from '../Model_T';

/** Type of a resource. */
export enum LoaderType_T {
  $_TEXT = 1,
  /** Texture sheet. */
  $_TEXTURE,
  $_BIN,
  $_IMAGE,
  $_MAP_DATA,
  /** Sheet of a frame animation. */
  $_ANI,
  /** Skeleton. */
  $_DRAGON,
  $_MOVIE_CLIP,
}

/** File extensions of a sheet's two files. */
export const Extension_T = { $_JSON_: '.json', $_PNG_: '.png' } as const;

const SHEET = [[Extension_T.$_JSON_, Extension_T.$_PNG_]] as const;

/**
 * Types that consist of several files. The name of an additional file is that of the main file, with `replacement`
 * instead of `ending`. The files have the same order as in `$_urls`.
 */
const COMPANIONS: Partial<Record<LoaderType_T, readonly (readonly [ending: string, replacement: string])[]>> = {
  [LoaderType_T.$_TEXTURE]: SHEET,
  [LoaderType_T.$_ANI]: SHEET,
  [LoaderType_T.$_MAP_DATA]: [['path.txt', 'smallMap.jpg']],
  [LoaderType_T.$_DRAGON]: [
    ['_ske.dbbin', '_tex.json'],
    ['_ske.dbbin', '_tex.png'],
  ],
  [LoaderType_T.$_MOVIE_CLIP]: [['_mc.json', '_tex.png']],
};

/** Identifies a resource. There is one object per key, which all callers share. */
export class PathInfo_T {
  private static readonly $_dic = new Map<string, PathInfo_T>();

  /** URL of the main file, followed by those of the additional files. */
  readonly $_urls: string[];
  $_loaderType = LoaderType_T.$_TEXT;

  private constructor(
    /** The path as it was requested. */
    readonly $_key: string,
    rooted: boolean,
    readonly $_version: string,
  ) {
    this.$_urls = [this.versioned(rooted ? Manager_T.$_loader.f_rootToURL($_key) : $_key)];
  }

  /**
   * Returns the object for a key. If `rooted` is set, the path is relative to the resource root. `rooted` and `version`
   * only have an effect on the first call for a key.
   */
  static f_getPath(key: string, type: LoaderType_T, rooted = true, version = '0'): PathInfo_T {
    let path = PathInfo_T.$_dic.get(key);
    if (!path) {
      path = new PathInfo_T(key, rooted, version);
      PathInfo_T.$_dic.set(key, path);
    }
    path.f_setURL(type);
    return path;
  }

  /** Forgets all paths. For tests that start the client again with another resource root. */
  static f_clear(): void {
    PathInfo_T.$_dic.clear();
  }

  /** Sets the type and the URLs of the additional files that this type needs. */
  f_setURL(type: LoaderType_T): void {
    this.$_loaderType = type;
    for (const [i, [ending, replacement]] of (COMPANIONS[type] ?? []).entries()) {
      this.$_urls[i + 1] = this.versioned(Manager_T.$_loader.f_rootToURL(this.$_key.replace(ending, replacement)));
    }
  }

  /** Called before a file is requested again. The URL stays the same. */
  f_reload(_index: number): void {}

  private versioned(url: string): string {
    if (!Manager_T.$_loader.$_needVersion) return url;
    return `${url}${url.includes('?') ? '&' : '?'}v=${Version_T.$_clientVersion}_${this.$_version}`;
  }
}
