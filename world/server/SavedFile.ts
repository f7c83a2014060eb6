import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';

/**
 * A value that is saved as JSON. The file is always complete, because a new version is written to a second file, which
 * then replaces it.
 */
export class SavedFile<T> {
  constructor(readonly path: string) {}

  load(): T | null {
    if (!existsSync(this.path)) return null;
    try {
      return JSON.parse(readFileSync(this.path, 'utf8'));
    } catch (error) {
      // Do not continue, because the next save would overwrite a file that could still be repaired.
      throw new Error(`${this.path} is not readable`, { cause: error });
    }
  }

  save(value: T): void {
    const next = `${this.path}.new`;
    writeFileSync(next, JSON.stringify(value), { flush: true });
    renameSync(next, this.path);
  }
}
