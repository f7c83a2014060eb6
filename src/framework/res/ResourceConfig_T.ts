import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import { LoaderType_T, PathInfo_T } from './PathInfo_T';

/** A file in the resource table. */
export interface RawResourceItem {
  name: string;
  url?: string;
  type?: string;
  /**
   * Names of the pictures in a texture sheet. In the resource table, they are a single string, separated by commas. A
   * file without them is a single picture.
   */
  subkeys?: string | string[];
}

export interface ResourceTable {
  resources?: RawResourceItem[];
}

export class ResourceItem {
  constructor(
    readonly name: string,
    readonly url: string,
    readonly type: string,
  ) {}
}

/** The resource table, which maps the name of a picture to its file. */
export class ResourceConfig_T {
  /** Picture shown instead of those that are missing in the table. */
  $_defaultSource?: string;
  private readonly $_keyMap = new Map<string, RawResourceItem>();

  /** Reads a parsed table. Relative URLs are prefixed with the folder. */
  f_parseConfig(table: ResourceTable | null | undefined, folder: string): void {
    for (const item of table?.resources ?? []) {
      if (item.url && !item.url.includes('://')) item.url = folder + item.url;
      this.f_addItemToKeyMap(item);
    }
  }

  /** Adds an item under its own name and the names of its pictures. Existing names are not overwritten. */
  f_addItemToKeyMap(item: RawResourceItem): void {
    if (typeof item.subkeys === 'string') item.subkeys = item.subkeys.split(',');
    for (const name of [item.name, ...(item.subkeys ?? [])]) this.addName(name, item);
  }

  /** Adds `newName` as another name of the item that is called `name`. */
  f_addSubkey(newName: string, name: string): void {
    const item = this.$_keyMap.get(name);
    if (item) this.addName(newName, item);
  }

  f_getName(name: string): string {
    return this.$_keyMap.get(name)?.name ?? '';
  }
  f_getType(name: string): string {
    return this.$_keyMap.get(name)?.type ?? '';
  }
  f_contains(url: string, name: string): boolean {
    return this.$_keyMap.get(name)?.url === url;
  }
  f_getRawResourceItem(name: string): RawResourceItem | undefined {
    return this.$_keyMap.get(name);
  }
  f_getResourceItem(name: string): ResourceItem | undefined {
    const item = this.$_keyMap.get(name);
    return item && this.f_parseResourceItem(item);
  }
  f_parseResourceItem(item: RawResourceItem): ResourceItem {
    return new ResourceItem(item.name, item.url ?? '', item.type ?? '');
  }

  /**
   * Returns the URL of the file that contains the picture. If the picture is unknown, returns the URL of the default
   * picture, or the name itself if there is none.
   */
  f_getURL(name: string): string {
    let item = this.$_keyMap.get(name);
    if (!item) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `重大bug, 图片资源不存在：${name}`);
      item = this.$_keyMap.get(this.$_defaultSource ?? '');
    }
    return item ? (item.url ?? '') : name;
  }
  /** Returns the path of the file that contains the picture. Its loader has the method `f_getTexture`. */
  pathOf(name: string): PathInfo_T {
    const url = this.f_getURL(name);
    const item = this.$_keyMap.get(name) ?? this.$_keyMap.get(this.$_defaultSource ?? '');
    const isSingle = item && !item.subkeys?.length;
    return PathInfo_T.f_getPath(url, isSingle ? LoaderType_T.$_IMAGE : LoaderType_T.$_TEXTURE);
  }

  private addName(name: string, item: RawResourceItem): void {
    if (!this.$_keyMap.has(name)) this.$_keyMap.set(name, item);
  }
}
