import { DailyActivityCVO } from '../icons/tables';

/** An icon that shows unless it says otherwise, whatever the server and the rules say. */
export function activity(id: number, $_showPos: number, more: object = {}): DailyActivityCVO {
  const row = new DailyActivityCVO({ id, $_iconId: id, $_showPos, $_showType: 1 });
  const answers = { f_icon: 'main_icon_task_png', f_countdown: 0, f_isShow: () => true, ...more };
  for (const [name, value] of Object.entries(answers)) Object.defineProperty(row, name, { value });
  return row;
}
