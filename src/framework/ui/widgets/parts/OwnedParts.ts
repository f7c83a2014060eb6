import { ObjectUtil_T } from '../../../util/ObjectUtil_T';

/** What a view or row has made beside its skin, to be released with it or as soon as something takes its place. */
export class OwnedParts {
  private readonly parts: object[] = [];

  /** Both can be lists. */
  add<T extends object | null>(part: T, old?: object | null): T {
    for (const one of all(old)) {
      const at = this.parts.indexOf(one);
      if (at >= 0) this.parts.splice(at, 1);
      ObjectUtil_T.f_disposeList(one);
    }
    this.parts.push(...all(part));
    return part;
  }

  /** Releases them all; the members of their owner that held one, or a list that goes with its scroller, are empty then. */
  release(owner: object, members: readonly (readonly [name: string, value: unknown])[]): void {
    const released = new Set<unknown>(this.parts);
    for (const [, value] of members) released.add((value as { f_container?: unknown } | null)?.f_container ?? null);
    released.delete(null);
    ObjectUtil_T.f_disposeArray(this.parts);
    for (const [name, value] of members) {
      if (released.has(value)) (owner as Record<string, unknown>)[name] = null;
      else if (Array.isArray(value) && released.has(value[0])) value.length = 0;
    }
  }
}

function all(parts: object | null | undefined): readonly object[] {
  if (Array.isArray(parts)) return parts;
  return parts ? [parts] : [];
}
