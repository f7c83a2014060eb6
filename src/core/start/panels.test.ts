import { beforeEach, expect, it, test, vi } from 'vitest';
import { bridge, clock, deviceStore, network } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { startClient } from '../../startClient';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { open } from '../links/open';
import { controls } from '../registry/controls';
import { AlertPanel } from '../ui/AlertPanel';
import { ViewId } from '../ViewId';
import type { CheckNewPanel } from './CheckNewPanel';
import type { PreloadView } from './PreloadView';

const MB = 1024 * 1024;
let now = 0;
let calls: string[];

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  clock.now = () => now;
  network.fetch = () => new Promise(() => {});
  startClient({ root: 'http://game/' });
  Manager_T.$_lang.f_getContent = (key, ...values) => [key, ...values].join(' ');
  calls = [];
  bridge.call = (name, text = '') => void calls.push(`${name}:${text}`);
});

function tick(ms: number): void {
  now += ms;
  clock.tick();
}

/** Sends a message from the host app. */
function host(name: string, text = ''): void {
  (globalThis as unknown as { hostCallback: typeof host }).hostCallback(name, text);
}

test('the update panel leads the player through a large update', () => {
  const restart = vi.spyOn(controls.$_login, 'f_restartGame').mockReturnValue();
  const alert = vi.spyOn(AlertPanel, 'f_show');
  const open = (size: number) => {
    Manager_T.$_view.f_hide(ViewId.CHECK_NEW);
    calls = [];
    return Manager_T.$_view.f_show<CheckNewPanel>(ViewId.CHECK_NEW, [{ url: 'new.zip', size }]) as CheckNewPanel;
  };
  /** Answers the last question. */
  const answer = (yes: boolean) => {
    const [, target, confirm, cancel] = alert.mock.lastCall as Parameters<typeof AlertPanel.f_show>;
    (yes ? confirm : cancel)?.call(target, false, []);
  };

  open(10 * MB - 1);
  expect(calls).toEqual(['gameServicePrepare:new.zip']);
  const panel = open(10 * MB);
  expect(calls).toEqual(['checkNet:']);
  expect(panel.$_loadGroup.visible).toBe(false);
  host('checkNetCB', '0');
  answer(true);
  host('checkNetCB', '2');
  expect(alert.mock.lastCall?.[0]).toBe('commonIV157 10');
  answer(false);
  host('checkNetCB', '2');
  answer(true);
  expect(calls).toEqual(['checkNet:', 'checkNet:', 'checkNet:', 'gameServicePrepare:new.zip']);

  const shown = () => [panel.$_progressLabel.text, panel.$_mainBar.width / panel.$_bottomBar.width];
  expect(shown()).toEqual(['', 0]);
  host('gameSessionState', `${MB / 2}/${MB}`);
  expect(shown()).toEqual(['commonIV137(0.5MB/1MB)', 0.5]);
  host('gameSessionInfoComplete');
  expect(shown()).toEqual(['commonIV142(0.5MB/1MB)', 0.5]);
  host('gameunSessionState', '50/100');
  expect(shown()).toEqual(['commonIV142(16.66%)', 1 / 6]);
  host('gameunSessionState', '300/100');
  expect(shown()).toEqual(['commonIV142(100%)', 1]);
  host('gameSessionState', '5/0');
  expect(shown()).toEqual(['', 0]);

  host('unzipErro');
  expect(alert.mock.lastCall?.[0]).toBe('commonIV159');
  answer(true);
  expect(calls.at(-1)).toBe('checkNet:');
  host('checkNetCB', '1');
  // Once the app has reported the progress of unpacking, the panel always shows percentages.
  host('gameSessionState', `${MB / 2}/${MB}`);
  expect(shown()).toEqual(['commonIV142(16.66%)', 1 / 6]);

  deviceStore.clear();
  GameConst.$_isFirstPacket = true;
  host('gameSessionInfo');
  expect(deviceStore.get('load2Part')).toBeNull();
  GameConst.$_isFirstPacket = false;
  host('gameSessionInfo');
  expect(deviceStore.get('load2Part')).toBe('{}');
  expect(restart).toHaveBeenCalledTimes(2);
});

type Settle = (file?: { $_isAnswered: boolean }) => void;
/**
 * Opens the preload screen with this many required and optional files. Returns the callbacks of the files, required
 * ones first, and a function that counts how often the screen has reported success and failure.
 */
function preload(required: number, optional: number, limit?: number) {
  const files: { done: Settle; failed: Settle }[] = [];
  Manager_T.$_loader.f_loadBatch = ((paths: PathInfo_T[], ...args: unknown[]) => {
    const [, , , , done, , failed] = args as Settle[];
    for (const _ of paths) files.push({ done, failed });
  }) as unknown as typeof Manager_T.$_loader.f_loadBatch;
  const paths = (n: number) => Array.from({ length: n }, (_, i) => GameManager.$_path.f_getIconPath(i));
  const done = vi.fn();
  const failed = vi.fn();
  open(ViewId.PRELOAD, done, failed, null, paths(required), paths(optional), false, limit);
  return { files, callCounts: () => [done.mock.calls.length, failed.mock.calls.length] };
}

it('the preload screen waits for required and optional files', () => {
  const { files, callCounts } = preload(1, 2);
  files[0].done();
  files[1].failed();
  expect(callCounts()).toEqual([0, 0]);
  files[2].done();
  expect(callCounts()).toEqual([1, 0]);
  expect(preload(0, 0).callCounts()).toEqual([1, 0]);
});

it('the preload screen hides the scene while the game loads, and shows it while an ordinary battle loads', () => {
  // A time limit is only given when the player enters the game.
  preload(1, 0, 60_000);
  const { $_cover, $_picture } = Manager_T.$_view.f_getView<PreloadView>(ViewId.PRELOAD) as PreloadView;
  const hidden = () => [$_cover.visible, $_picture.visible];
  expect(hidden()).toEqual([true, true]);
  preload(1, 0);
  expect(hidden()).toEqual([false, false]);
});

it('preloading fails if the connection is lost or the time limit has passed', () => {
  const lost = preload(2, 0);
  lost.files[0].failed({ $_isAnswered: false });
  lost.files[1].done();
  expect(lost.callCounts()).toEqual([0, 1]);

  const slow = preload(1, 0, 60_000);
  tick(59_000);
  expect(slow.callCounts()).toEqual([0, 0]);
  tick(2000);
  slow.files[0].done();
  expect(slow.callCounts()).toEqual([0, 1]);
});

it('preloading succeeds even if the server does not have a file', () => {
  const { files, callCounts } = preload(2, 0);
  files[0].failed({ $_isAnswered: true });
  files[1].done();
  expect(callCounts()).toEqual([1, 0]);
});
