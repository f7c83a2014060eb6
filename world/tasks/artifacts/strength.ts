import type { Role } from '../../server/World';
import { artifactRows, steps } from './tables';

/** State of one artifact. */
export interface ArtifactProgress {
  slots: number[];
  isAwake: boolean;
  steps: number;
}

declare module '../../server/World' {
  interface Role {
    artifacts: Record<number, ArtifactProgress>;
  }
}

/** Returns the attributes that the role's artifacts add to every hero who fights. */
export function artifactStrength(role: Role): string {
  const all = artifactRows.rows.flatMap((row) => {
    const mine = role.artifacts?.[row.id];
    if (!mine) return [];
    const infused = steps.rows.filter(({ id, $_count }) => id === row.id && $_count <= mine.steps);
    return [
      ...mine.slots.map((slot) => row[`at${slot as 1 | 2 | 3 | 4}`]),
      mine.isAwake ? row.$_godAttr : '',
      ...infused.flatMap(({ $_attrBase, $_attrPin }) => [$_attrBase, $_attrPin]),
    ];
  });
  return all.filter(Boolean).join('|');
}
