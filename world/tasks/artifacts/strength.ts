import type { Role } from '../../server/World';
import { artifactRows, steps } from './tables';

/** State of one artifact. */
export interface ArtifactProgress {
  /** Numbers of the filled slots, 1 to 3. */
  slots: number[];
  isAwake: boolean;
  /** Number of completed infusion steps. Infusion strengthens an awakened artifact. */
  steps: number;
}

declare module '../../server/World' {
  interface Role {
    /** By id of the artifact. */
    artifacts: Record<number, ArtifactProgress>;
  }
}

/** Returns the attributes that the role's artifacts add to every hero in the line-up. */
export function artifactStrength(role: Role): string {
  const granted = artifactRows.rows.flatMap((row) => {
    const progress = role.artifacts[row.id];
    if (!progress) return [];
    const infused = steps.rows.filter(({ id, $_count }) => id === row.id && $_count <= progress.steps);
    return [
      ...progress.slots.map((slot) => row[`at${slot as 1 | 2 | 3}`]),
      progress.isAwake ? row.$_godAttr : '',
      ...infused.flatMap(({ $_attrBase, $_attrPin }) => [$_attrBase, $_attrPin]),
    ];
  });
  return granted.filter(Boolean).join('|');
}
