import { Manager_T } from '../Manager_T';
import { BaseLoader_T } from './BaseLoader_T';

/** Loads a binary file. */
export class ByteLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  protected readonly files = ['bytes'] as const;
  $_bytes: ArrayBuffer | null = null;

  protected f_build([bytes]: [ArrayBuffer]): void {
    this.$_bytes = bytes;
  }
  /** Calls the callbacks. Releases the bytes immediately if no caller needs them after that. */
  override f_callBack(): void {
    super.f_callBack();
    if (this.$_count > 0) return;
    this.$_unUseTimer = Number.NEGATIVE_INFINITY;
    Manager_T.$_loader.f_checkGc();
  }
  protected f_release(): void {
    this.$_bytes = null;
  }
}
