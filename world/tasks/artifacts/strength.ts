import type { Role } from '../../server/World';
import { artifactRows, steps } from './tables';

/** How far a role is with an artifact. */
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

/** What a role's artifacts add to everybody who fights. */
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
