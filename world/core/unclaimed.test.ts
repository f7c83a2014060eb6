import { dirname } from 'node:path';
import { expect, it } from 'vitest';
import { SxmjSendHurtCMD } from '../../src/pve/dreamboss/messages';
import { MailAllFetchCMD } from '../../src/social/mail/messages';
import { type Deed, deeds } from '../content/deeds';
import { moneys } from '../content/goods';
import { itemsOf } from '../items/stores/things';
import { type AnyMessage, GameServer } from '../server/GameServer';
import type { Role } from '../server/World';
import { countDeed } from './deeds';
import { order, PayKind, paid } from './payments';
import { growTo } from './testers';

/*
 * Sends all requests of all features that may claim something, on the last evening of each week. Each reward that they
 * bring must still be available on the next day, or must have been mailed. New features need no changes here.
 */

const OF_TODAY = 'a gift or task of a single day, which comes again tomorrow';
/** Requests with rewards that may be lost on the next day, with the reason. */
const MAY_BE_LOST: Readonly<Record<string, string>> = {
  BabyBossCreateRewardCMD: 'reports a victory',
  BabyBossRewardCMD: 'reports a victory',
  DailyGiftCMD: OF_TODAY,
  DailyTaskSingleCMD: OF_TODAY,
  DailyTaskStageCMD: OF_TODAY,
  GuildHuoyueGainCMD: OF_TODAY,
  GuildJsGainsCMD: OF_TODAY,
  NewYearBossChallengeCMD: 'begins a fight',
  NewYearQiandaoCMD: OF_TODAY,
  QiandaoGainCMD: OF_TODAY,
  XslgDailyCMD: OF_TODAY,
  XsthBuyCMD: 'gets a free pack, which is an offer and not a reward',
  ZxjlInfoCMD: 'gives a random reward, so the mail can contain a different one',
};
/** Requests that the test does not send. Fights and likes take too long. Mails are claimed separately. */
const SKIPPED = /Combat|Atk|Like|Zan|Mail/;

// Do not write `import.meta.glob<…>(…)`: Vitest would then cache the list of files and fail after a file has been
// renamed.
const messageFiles = import.meta.glob('../../src/**/*essages.ts', { eager: true }) as Record<
  string,
  Record<string, AnyMessage>
>;
const worldFiles = import.meta.glob(['../**/*.ts', '!../**/*.test.ts', '!../server/listen.ts'], {
  eager: true,
}) as Record<string, object>;

const MAX_REQUESTS = 150;
/** Requests that spend or claim something. `asks` contains the field values that the test tries. */
const requests = Object.entries(messageFiles).flatMap(([file, module]) => {
  const folder = dirname(file).replace('../../src', '..');
  return Object.entries(module).flatMap(([name, type]) =>
    type.protocol && new type().f_once && !SKIPPED.test(name) && !(name in MAY_BE_LOST)
      ? { name, type, asks: asksOf(type, folder) }
      : [],
  );
});

/**
 * Returns the requests that the test sends for a type. Their numeric fields contain small numbers, or numbers from the
 * tables of the feature.
 */
function asksOf(type: AnyMessage, folder: string): object[] {
  const small = Array.from({ length: 13 }, (_, i) => i);
  const zero = type.ask.zero() as Record<string, unknown>;
  const fields = Object.keys(zero).filter((name) => typeof zero[name] === 'number');
  if (!fields.length) return [zero];
  const numbers = rowsOf(folder).map((row) =>
    Object.values(row).filter((value): value is number => Number.isInteger(value) && Number(value) > 0),
  );
  const values =
    fields.length === 1
      ? [...small, ...numbers.flatMap((row) => row.slice(0, 3))].map((one) => [one])
      : [
          ...small.slice(0, 5).flatMap((a) => small.slice(0, 5).map((b) => [a, b])),
          ...numbers.flatMap(([a, b, c]) => [[a, 1], [a, b], [b, a], [a, c], [b, c]]), // biome-ignore format: pairs
        ];
  const unique = new Map(values.filter((one) => !one.includes(undefined as never)).map((one) => [one.join(), one]));
  return [...unique.values()]
    .slice(0, MAX_REQUESTS)
    .map((one) => ({ ...zero, ...Object.fromEntries(one.map((value, i) => [fields[i], value])) }));
}
function rowsOf(folder: string): object[] {
  return Object.entries(worldFiles)
    .filter(([file]) => dirname(file) === folder)
    .flatMap(([, module]) => Object.values(module))
    .flatMap((value) => (Array.isArray(value) ? value : (value?.rows ?? [])))
    .filter((row) => row && typeof row === 'object');
}

/** Returns the amounts of all currencies and items that a role has. */
function holdings(role: Role): Map<string, number> {
  const held = new Map<string, number>();
  for (const { field } of moneys) if (field && field !== 'exp') held.set(field, Number(role.values[field]));
  for (const { item, count } of itemsOf(role)) held.set(`${item}`, (held.get(`${item}`) ?? 0) + count);
  return held;
}
/** Returns what the role gains from `run`, or undefined if it loses something. */
function gainsFrom(role: Role, run: () => void): Map<string, number> | undefined {
  const before = holdings(role);
  run();
  const after = holdings(role);
  const changes = [...new Set([...before.keys(), ...after.keys()])].map(
    (name) => [name, (after.get(name) ?? 0) - (before.get(name) ?? 0)] as const,
  );
  return changes.some(([, more]) => more < 0) ? undefined : new Map(changes.filter(([, more]) => more));
}

it('mails every reward that can no longer be claimed', () => {
  const server = new GameServer();
  // The first day is a Monday, and the month ends after four weeks.
  const at = (day: number, hour: number, minute = 0) => new Date(2027, 1, day, hour, minute).getTime();
  let now = at(1, 0);
  server.now = () => now;
  const role = server.newRole('a', 10001, 'A');
  growTo(server, role, 30);
  role.openTime = server.secondsAt();
  server.accept({ send() {}, close() {} });
  const [session] = server.sessions;

  const save = () => JSON.stringify([role, { ...server.world, roles: null }]);
  const load = (saved: string) => {
    const [savedRole, world] = JSON.parse(saved);
    for (const name of Object.keys(role)) delete role[name as keyof Role];
    Object.assign(role, savedRole);
    Object.assign(server.world, { ...world, roles: server.world.roles });
  };
  const ask = (type: AnyMessage, values: object) => gainsFrom(role, () => server.askAs(role, type, values));

  const spending = new Set<string>();
  /** Tries all requests and returns those that bring something now. Restores the role and the world afterwards. */
  const claims = () => {
    const before = save();
    return requests.flatMap(({ name, type, asks }) => {
      if (spending.has(name)) return [];
      const found: { values: object; gains: Map<string, number> }[] = [];
      for (const values of asks) {
        const gains = ask(type, values);
        if (!gains) spending.add(name);
        if (!gains) break;
        if (gains.size) found.push({ values, gains });
      }
      load(before);
      return spending.has(name) || !found.length ? [] : { name, type, found };
    });
  };

  /** Requests whose rewards were neither available nor mailed on the next day. */
  const lost: string[] = [];
  const play = (day: number) => {
    now = at(day, 9);
    server.enter(session, role);
    for (const deed of Object.keys(deeds) as Deed[]) if (!deeds[deed].valueByDay) countDeed(server, role, deed, 100);
    paid(server, order(server, role, PayKind.PRODUCT, 3)?.id ?? '');
    for (let fight = 0; fight < 3; fight++) server.askAs(role, SxmjSendHurtCMD, { $_hurt: 1e9, $_time: 60 });
  };
  for (const sunday of [7, 14, 21, 28]) {
    play(sunday - 6);
    play(sunday);
    now = at(sunday, 23, 50);
    role.seen = server.seconds;
    role.mail.mails = [];
    const evening = claims();
    now = at(sunday + 1, 0, 10);
    server.enter(session, role);
    const mailed = ask(MailAllFetchCMD, {}) ?? new Map<string, number>();
    const night = save();
    for (const { name, type, found } of evening) {
      const unavailable = found.filter(({ values }) => !ask(type, values)?.size);
      load(night);
      for (const { values, gains } of unavailable) {
        if ([...gains].some(([item, count]) => (mailed.get(item) ?? 0) < count))
          lost.push(`${name} ${JSON.stringify(values)} on day ${sunday}`);
        else for (const [item, count] of gains) mailed.set(item, (mailed.get(item) ?? 0) - count);
      }
    }
  }
  expect(lost).toEqual([]);
});
