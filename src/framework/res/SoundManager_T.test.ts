import { beforeEach, expect, test, vi } from 'vitest';
import { EventType, silence, sounds, stage } from '../../engine';
import { frames, setUpBasics } from '../fixture';
import { Manager_T } from '../Manager_T';
import { Model_T } from '../Model_T';
import { StageManager_T } from '../StageManager_T';
import { LoaderManager_T } from './LoaderManager_T';
import { LoaderType_T, PathInfo_T } from './PathInfo_T';
import { SoundManager_T } from './SoundManager_T';

/** Length of every sound in seconds. */
const LENGTH = 30;
const play = silence(LENGTH);
/** Audible sounds: file, start position in seconds, and volume. */
let heard: { url: string; from: number; volume: number }[] = [];
/** Files that load slowly (`slow`) or fail to load (`broken`). */
let slow: string[] = [];
/** Completes the latest slow file. */
let completeSlowFile = () => {};
let broken: string[] = [];
let loads = 0;

sounds.open = (url, loaded, failed) => {
  loads++;
  const settle = () => {
    if (slow.includes(url)) completeSlowFile = loaded;
    else if (broken.includes(url)) failed();
    else loaded();
  };
  const file = play(url, settle, failed);
  return {
    ...file,
    play(from, loops, ended) {
      const playback = { url, from, volume: 1 };
      const remove = () => {
        heard = heard.filter((h) => h !== playback);
      };
      heard.push(playback);
      const inner = file.play(from, loops, () => {
        remove();
        ended();
      });
      return {
        get volume() {
          return playback.volume;
        },
        set volume(v) {
          playback.volume = v;
        },
        get position() {
          return inner.position;
        },
        stop() {
          remove();
          inner.stop();
        },
      };
    },
  };
};

let sound: SoundManager_T;
const path = (name: string) => PathInfo_T.f_getPath(name, LoaderType_T.$_BIN);
const playing = () => heard.map((h) => h.url);
const seconds = (n: number) => frames(n * 10, 100);

beforeEach(() => {
  heard = [];
  slow = [];
  broken = [];
  loads = 0;
  setUpBasics();
  vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  if (sound) stage.offAll(sound);
  Manager_T.$_stage = new StageManager_T(stage);
  Manager_T.$_loader = new LoaderManager_T('', false);
  Model_T.soundPath = path;
  sound = new SoundManager_T();
  Manager_T.$_sound = sound;
});

test('a track that is played again is not loaded again', () => {
  const ended = vi.fn();
  sound.f_playBackSound(path('city'), ended, null);
  frames(1);
  sound.f_playBackSound(path('city'), vi.fn());
  seconds(LENGTH);
  expect([ended.mock.calls.length, playing()]).toEqual([1, []]);
  sound.f_playBackSound();
  expect([playing(), loads]).toEqual([['city'], 1]);
  seconds(LENGTH);
  expect(ended).toHaveBeenCalledTimes(2);
});

test('a track plays even if its sound object was released after the last playback', () => {
  sound.f_playEffectSound(path('click'));
  sound.f_playBackSound(path('city'));
  seconds(LENGTH + 8);
  sound.f_playBackSound(path('city'));
  frames(1);
  expect([playing(), loads]).toEqual([['city'], 3]);
});

// A track starts from the beginning if it has almost ended.
test.each([
  [10, 10],
  [25, 0],
])('a track of 30 seconds that is muted at second %i starts again at second %i', (at, from) => {
  sound.f_playBackSound(path('city'));
  frames(1);
  seconds(at);
  sound.f_ismute = true;
  sound.f_playEffectSound(path('click'));
  expect(playing()).toEqual([]);
  seconds(60);
  sound.f_ismute = false;
  expect(heard.map((h) => h.from)).toEqual([from]);
});

test('a track that is requested while muted starts when the sound is switched on', () => {
  const ended = vi.fn();
  sound.f_playBackSound(path('city'));
  frames(1);
  sound.f_ismute = true;
  sound.f_playBackSound(path('field'), ended, null);
  sound.f_ismute = false;
  frames(1);
  expect(playing()).toEqual(['field']);
  seconds(LENGTH);
  expect(ended).toHaveBeenCalledOnce();
});

test('a track that is requested while the application is paused does not start', () => {
  Model_T.$_lifecyclePause = true;
  sound.f_playBackSound(path('city'));
  Model_T.$_lifecyclePause = false;
  expect([playing(), sound.f_backPath]).toEqual([[], path('city')]);
});

test('a track that has failed to load is requested again and starts when it has loaded', () => {
  broken = ['city'];
  sound.f_playBackSound(path('city'));
  seconds(5);
  expect(playing()).toEqual([]);
  slow = ['city'];
  seconds(10);
  completeSlowFile();
  expect(playing()).toEqual(['city']);
});

test('a track that has been replaced stays loaded for a few seconds', () => {
  sound.f_playEffectSound(path('click'));
  for (const name of ['city', 'field', 'city', 'field']) {
    sound.f_playBackSound(path(name));
    frames(1);
    expect(playing()).toContain(name);
    seconds(2);
  }
  expect(loads).toBe(3);
  seconds(5);
  sound.f_playBackSound(path('city'));
  frames(1);
  expect(loads).toBe(4);
});

test('an effect plays if it is stopped during loading and then requested again', () => {
  sound.f_playEffectSound(path('voice'));
  sound.f_stopEffectSound(path('voice'));
  sound.f_playEffectSound(path('voice'));
  frames(1);
  expect([playing(), loads]).toEqual([['voice'], 1]);
});

test('an effect that is requested while it plays starts again, or plays a second time in parallel if `inParallel` is true', () => {
  sound.f_effectVolume = 0.5;
  sound.f_playEffectSound(path('click'));
  // The sound is still loading, so further requests for it are ignored.
  sound.f_playEffectSound(path('click'), true);
  frames(1);
  seconds(1);
  sound.f_playEffectSound(path('click'));
  expect(heard).toMatchObject([{ url: 'click', volume: 0.5 }]);
  sound.f_playEffectSound(path('click'), true);
  frames(1);
  expect([playing(), loads]).toEqual([['click', 'click'], 2]);
  sound.f_stopEffectSound(path('click'));
  expect(playing()).toEqual(['click']);
  seconds(6);
  sound.f_playEffectSound(path('click'), true);
  frames(1);
  expect(loads).toBe(3);
});

test('an effect that has loaded too late or failed is loaded again when it is requested again', () => {
  slow = ['late'];
  broken = ['missing'];
  for (const name of ['late', 'missing']) sound.f_playEffectSound(path(name));
  seconds(3);
  expect(playing()).toEqual([]);
  slow = [];
  broken = [];
  for (const name of ['late', 'missing']) sound.f_playEffectSound(path(name));
  frames(1);
  expect([playing(), loads]).toEqual([['late', 'missing'], 4]);
});

test.each(['before', 'after'])('a track that is stopped %s a loading error does not start by itself', (when) => {
  broken = ['city'];
  sound.f_playBackSound(path('city'));
  if (when === 'after') frames(1);
  sound.f_stopBackSound();
  frames(1);
  broken = [];
  seconds(5);
  expect(playing()).toEqual([]);
  sound.f_playBackSound(path('city'));
  frames(1);
  expect(playing()).toEqual(['city']);
});

test('taps start the sound on devices that have blocked it', () => {
  sound.f_playBackSound(path('city'));
  frames(1);
  const [blocked] = heard;
  for (let i = 0; i < 3; i++) {
    stage.emit(EventType.TOUCH_TAP);
    frames(1);
  }
  expect(playing().sort()).toEqual(['city', 'empty']);
  expect([heard.includes(blocked), loads]).toEqual([false, 2]);
});
