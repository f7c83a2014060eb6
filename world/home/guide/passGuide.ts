import type { Role } from '../../server/World';
import { steps } from './tables';

/** All that the guide shows is known to the role. */
export function passGuide(role: Role): void {
  role.values.$_guideIdList = [...new Set(steps.rows.map(({ id }) => id))];
}
