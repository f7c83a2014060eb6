import { DailyActivityCVO } from '../icons/tables';

/**
 * Creates an activity row that is always shown, regardless of server state and unlock rules, unless `more` overrides
 * that.
 */
export function activity(id: number, $_showPos: number, more: object = {}): DailyActivityCVO {
  const row = new DailyActivityCVO({ id, $_iconId: id, $_showPos, $_showType: 1 });
  const answers = { f_icon: 'main_icon_task_png', f_countdown: 0, f_isShow: () => true, ...more };
  for (const [name, value] of Object.entries(answers)) Object.defineProperty(row, name, { value });
  return row;
}
