// Calculations that the client and the sample server share

/**
 * Returns the 1-based index of the time window that contains an hour, 0 if there is none. `windows` contains the hours
 * at which they begin and end, for example "12-14,18-20".
 */
export function windowIndex(windows: string, hour: number): number {
  return (
    windows.split(',').findIndex((window) => {
      const [from, until] = window.split('-').map(Number);
      return from <= hour && hour < until;
    }) + 1
  );
}

/**
 * Returns the opening and closing time of the college in the week that contains `time`, all in milliseconds.
 * `openingHours` contains weekday and hour of both: "1,0,7,22" is from Monday, 0:00 to Sunday, 22:00.
 */
export function openingTimes(openingHours: string, time: number): readonly [from: number, until: number] {
  const [day, hour, lastDay, lastHour] = openingHours.split(',').map(Number);
  const now = new Date(time);
  const monday = now.getDate() - ((now.getDay() || 7) - 1);
  const timeOf = (weekday: number, atHour: number) =>
    new Date(now.getFullYear(), now.getMonth(), monday + weekday - 1, atHour).getTime();
  return [timeOf(day, hour), timeOf(lastDay, lastHour)];
}
