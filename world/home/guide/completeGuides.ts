import type { Role } from '../../server/World';
import { steps } from './tables';

/** Marks all guides as completed. */
export function completeGuides(role: Role): void {
  role.values.$_guideIdList = [...new Set(steps.rows.map(({ id }) => id))];
}
