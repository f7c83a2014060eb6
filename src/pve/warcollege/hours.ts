// Calculations that the client and the sample server share

/**
 * Returns the 1-based index of the time window that contains an hour, 0 if there is none. The format is "12-14,18-20".
 */
export function qualityWindow(windows: string, hour: number): number {
  return (
    windows.split(',').findIndex((window) => {
      const [from, until] = window.split('-').map(Number);
      return from <= hour && hour < until;
    }) + 1
  );
}

/** Returns the opening and closing time in the week of `ms`, in milliseconds. The format is "1,0,7,22". */
export function periodOf(period: string, ms: number): readonly [from: number, until: number] {
  const [day, hour, lastDay, lastHour] = period.split(',').map(Number);
  const now = new Date(ms);
  const monday = now.getDate() - ((now.getDay() || 7) - 1);
  const at = (d: number, h: number) => new Date(now.getFullYear(), now.getMonth(), monday + d - 1, h).getTime();
  return [at(day, hour), at(lastDay, lastHour)];
}
