import { BaseLoader_T } from './BaseLoader_T';

export class ByteLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  protected readonly files = ['bytes'] as const;
  $_bytes: ArrayBuffer | null = null;

  protected f_build([bytes]: [ArrayBuffer]): void {
    this.$_bytes = bytes;
  }
  protected f_release(): void {
    this.$_bytes = null;
  }
}
