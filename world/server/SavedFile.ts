import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';

/**
 * A value kept as JSON. What the file holds is always whole: a new version is written beside it and takes its place
 * only when it is on the disk.
 */
export class SavedFile<T> {
  constructor(readonly path: string) {}

  load(): T | null {
    if (!existsSync(this.path)) return null;
    try {
      return JSON.parse(readFileSync(this.path, 'utf8'));
    } catch (error) {
      // Going on without it would write over what someone may still want to mend.
      throw new Error(`${this.path} is not readable`, { cause: error });
    }
  }

  save(value: T): void {
    const next = `${this.path}.new`;
    writeFileSync(next, JSON.stringify(value), { flush: true });
    renameSync(next, this.path);
  }
}
