import { ObjectUtil_T } from '../../../util/ObjectUtil_T';

/**
 * Objects that a view or row has created in addition to its skin. They are disposed together with it, or when they are
 * replaced.
 */
export class OwnedParts {
  private readonly parts: object[] = [];

  /** Adds a part and disposes `old`, the part that it replaces. Both can be arrays. */
  add<T extends object | null>(part: T, old?: object | null): T {
    for (const oldPart of toArray(old)) {
      const index = this.parts.indexOf(oldPart);
      if (index >= 0) this.parts.splice(index, 1);
      ObjectUtil_T.f_disposeList(oldPart);
    }
    this.parts.push(...toArray(part));
    return part;
  }

  /**
   * Disposes all parts. Then removes the owner's references to them: a member becomes null, an array becomes empty.
   * Members that refer to the container of a scroller become null, too, because the scroller releases its container.
   */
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

function toArray(parts: object | null | undefined): readonly object[] {
  if (Array.isArray(parts)) return parts;
  return parts ? [parts] : [];
}
