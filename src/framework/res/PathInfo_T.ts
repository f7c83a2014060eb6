import { Manager_T } from '../Manager_T';
import { Version_T } from '../Model_T';

/** What a resource is loaded as. */
export enum LoaderType_T {
  $_TEXT = 1,
  /** A sheet of pictures. */
  $_TEXTURE,
  $_BIN,
  $_IMAGE,
  $_MAP_DATA,
  /** The sheet of a frame animation. */
  $_ANI,
  /** A skeleton. */
  $_DRAGON,
  $_MOVIE_CLIP,
}

/** The endings of a sheet's two files. */
export const Extension_T = { $_JSON_: '.json', $_PNG_: '.png' } as const;

const SHEET = [[Extension_T.$_JSON_, Extension_T.$_PNG_]] as const;

/** For each kind with further files: how their names come from the main file's, in the order of `$_urls`. */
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

/** Names one resource for the whole run: all who ask for a key share its record. */
export class PathInfo_T {
  private static readonly $_dic = new Map<string, PathInfo_T>();

  /** The main file's address, then those of the files that belong to it. */
  readonly $_urls: string[];
  $_loaderType = LoaderType_T.$_TEXT;

  private constructor(
    /** The path as it was asked for. */
    readonly $_key: string,
    rooted: boolean,
    readonly $_version: string,
  ) {
    this.$_urls = [this.versioned(rooted ? Manager_T.$_loader.f_rootToURL($_key) : $_key)];
  }

  /** `rooted` paths lie under the resource root. That and the version only count when the key first comes. */
  static f_getPath(key: string, type: LoaderType_T, rooted = true, version = '0'): PathInfo_T {
    let path = PathInfo_T.$_dic.get(key);
    if (!path) {
      path = new PathInfo_T(key, rooted, version);
      PathInfo_T.$_dic.set(key, path);
    }
    path.f_setURL(type);
    return path;
  }

  /** For a client that starts anew, maybe with another root. */
  static f_clear(): void {
    PathInfo_T.$_dic.clear();
  }

  /** Takes the kind and finds the files that belong to it; a kind without any leaves the earlier ones. */
  f_setURL(type: LoaderType_T): void {
    this.$_loaderType = type;
    for (const [i, [ending, replacement]] of (COMPANIONS[type] ?? []).entries()) {
      this.$_urls[i + 1] = this.versioned(Manager_T.$_loader.f_rootToURL(this.$_key.replace(ending, replacement)));
    }
  }

  /** Told before a file is requested again: its address stays the same. */
  f_reload(_index: number): void {}

  private versioned(url: string): string {
    if (!Manager_T.$_loader.$_needVersion) return url;
    return `${url}${url.includes('?') ? '&' : '?'}v=${Version_T.$_clientVersion}_${this.$_version}`;
  }
}
