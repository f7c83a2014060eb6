import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';

/** A file in the resource table. */
export interface RawResourceItem {
  name: string;
  url?: string;
  type?: string;
  /** The names of the frames that it holds. In the table's file they are one text, joined by commas. */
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

/** The resource table: which file holds the picture of a name. */
export class ResourceConfig_T {
  /** Shown in place of pictures that the table does not know. */
  $_defaultSource?: string;
  private readonly $_keyMap = new Map<string, RawResourceItem>();

  /** Reads a parsed table; addresses in it that are not complete lie in the folder. */
  f_parseConfig(table: ResourceTable | null | undefined, folder: string): void {
    for (const item of table?.resources ?? []) {
      if (item.url && !item.url.includes('://')) item.url = folder + item.url;
      this.f_addItemToKeyMap(item);
    }
  }

  /** Enters an item under its name and those of its frames. A name that is taken stays with the earlier item. */
  f_addItemToKeyMap(item: RawResourceItem): void {
    if (typeof item.subkeys === 'string') item.subkeys = item.subkeys.split(',');
    for (const name of [item.name, ...(item.subkeys ?? [])]) this.enter(name, item);
  }

  /** Gives an item a second name. */
  f_addSubkey(newName: string, name: string): void {
    const item = this.$_keyMap.get(name);
    if (item) this.enter(newName, item);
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

  /** The address of the file that holds the name, else that of the default picture, else the name itself. */
  f_getURL(name: string): string {
    let item = this.$_keyMap.get(name);
    if (!item) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `重大bug, 图片资源不存在：${name}`);
      item = this.$_keyMap.get(this.$_defaultSource ?? '');
    }
    return item ? (item.url ?? '') : name;
  }

  private enter(name: string, item: RawResourceItem): void {
    if (!this.$_keyMap.has(name)) this.$_keyMap.set(name, item);
  }
}
