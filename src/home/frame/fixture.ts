import { DailyActivityCVO } from '../icons/tables';

/**
 * Creates a table row of an activity for tests. Its icon is always shown, regardless of server state and unlock rules.
 * `overrides` replaces properties of the row.
 */
export function activity(id: number, $_showPos: number, overrides: object = {}): DailyActivityCVO {
  const row = new DailyActivityCVO({ id, $_iconId: id, $_showPos, $_showType: 1 });
  const properties = { f_icon: 'main_icon_task_png', f_countdown: 0, f_isShow: () => true, ...overrides };
  for (const [name, value] of Object.entries(properties)) Object.defineProperty(row, name, { value });
  return row;
}
