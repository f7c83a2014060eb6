// What the client and its server reckon alike

/** In which of the windows ("12-14,18-20") an hour lies, the first being 1; 0 for none. */
export function qualityWindow(windows: string, hour: number): number {
  return (
    windows.split(',').findIndex((window) => {
      const [from, until] = window.split('-').map(Number);
      return from <= hour && hour < until;
    }) + 1
  );
}

/** From when until when the college is open in the week of a moment, in milliseconds: "1,0,7,22". */
export function periodOf(period: string, ms: number): readonly [from: number, until: number] {
  const [day, hour, lastDay, lastHour] = period.split(',').map(Number);
  const now = new Date(ms);
  const monday = now.getDate() - ((now.getDay() || 7) - 1);
  const at = (d: number, h: number) => new Date(now.getFullYear(), now.getMonth(), monday + d - 1, h).getTime();
  return [at(day, hour), at(lastDay, lastHour)];
}
