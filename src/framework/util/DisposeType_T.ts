export interface Disposable {
  f_dispose(): void;
}

export class DisposeType_T {
  static f_isDispose(o: unknown): o is Disposable {
    return typeof (o as Partial<Disposable> | null | undefined)?.f_dispose === 'function';
  }
}
