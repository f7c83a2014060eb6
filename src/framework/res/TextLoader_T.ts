import { BaseLoader_T } from './BaseLoader_T';

export class TextLoader_T extends BaseLoader_T {
  static readonly $_INDEX_JSON = 0;
  protected readonly files = ['text'] as const;
  $_text = '';

  protected f_build([text]: [string]): void {
    this.$_text = text;
  }
  protected f_release(): void {
    this.$_text = '';
  }
}
