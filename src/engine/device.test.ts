/*
 * Covers the text store with blocked and with full storage, the calls between page and native
 * application, and the detection of the system. Small fake objects take the place of the browser's
 * storage and of the application.
 */
import { expect, test, vi } from 'vitest';
import { bridge, systemOf, textStore } from './device';
import { faults } from './events';

test('a text store keeps its texts in memory if the browser blocks its storage', () => {
  const blocked = textStore(() => {
    throw new Error('denied');
  });
  expect(blocked.get('gou')).toBe(null);
  blocked.set('gou', 'true');
  expect(blocked.get('gou')).toBe('true');
  blocked.clear();
  expect(blocked.get('gou')).toBe(null);
});

test('a text store reports an error if the browser storage is full', () => {
  const report = vi.spyOn(faults, 'report').mockReturnValue();
  const setItem = () => {
    throw new Error('quota');
  };
  // `set` uses nothing of the storage but `setItem`, so the fake needs only that. The error goes
  // to `faults` and does not reach the caller.
  textStore(() => ({ setItem }) as unknown as Storage).set('chat', 'long');
  expect(report).toHaveBeenCalledOnce();
  report.mockRestore();
});

test('the client and the native application around it can call each other by name', () => {
  const calls: string[] = [];
  const host = globalThis as unknown as { hostApp?: unknown; hostCallback: (name: string, text: string) => void };
  // `hostApp` is not set yet, so this call must pass without an error and leave no entry in
  // `calls`.
  bridge.call('stopSplash');
  host.hostApp = { call: (name: string, text: string) => calls.push(`${name}(${text})`) };
  bridge.call('copy', 'a');
  bridge.on('pasteCb', () => calls.push('old'));
  bridge.on('pasteCb', (text) => calls.push(text));
  host.hostCallback('pasteCb', 'b');
  host.hostCallback('unknown', '');
  expect(calls).toEqual(['copy(a)', 'b']);
});

// The two Macintosh rows differ only in their touch points: 5 means an iPad, 0 a real Mac. The
// Android agent also contains "Linux", so its row depends on the order of the search.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)', 5, 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Safari', 5, 'iOS'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Safari', 0, 'Macintosh'],
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8)', 5, 'Android'],
])('recognises the system of "%s" with %i touch points', (agent, points, system) => {
  expect(systemOf(agent, points)).toBe(system);
});
