import type { ByteArrayExtend_T } from '../../ByteArrayExtend_T';

/** Stores the binary layouts of screens by name. `UIReadManager_T` reads them from files with several layouts. */
export class CanvasModel_T {
  $_canvases = new Map<string, ByteArrayExtend_T>();
  $_versions = new Map<string, string>();

  get f_canvases(): ReadonlyMap<string, ByteArrayExtend_T> {
    return this.$_canvases;
  }
  f_getBytes(key: string): ByteArrayExtend_T | undefined {
    return this.$_canvases.get(key);
  }
  f_getVersion(key: string): string | undefined {
    return this.$_versions.get(key);
  }
  f_addCanvas(bytes: ByteArrayExtend_T, key: string, version: string): void {
    this.$_canvases.set(key, bytes);
    this.$_versions.set(key, version);
  }
  f_clear(): void {
    this.$_canvases = new Map();
    this.$_versions = new Map();
  }
}
