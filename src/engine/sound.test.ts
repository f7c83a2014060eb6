/*
 * Checks when sounds and their channels raise events, using silent files of 20 seconds and a clock
 * that only `pass` moves.
 */
import { expect, test } from 'vitest';
import { clock } from './clock';
import { type EngineEvent, EventType } from './events';
import { Sound, silence, sounds } from './sound';

let now = 0;
clock.now = () => now;
sounds.open = silence(20);

function pass(ms: number): void {
  now += ms;
  clock.tick();
}

test('without sound output, sounds still raise COMPLETE and SOUND_COMPLETE', () => {
  const events: string[] = [];
  const note = (e: EngineEvent) => events.push(e.type);
  const sound = new Sound();
  sound.on(EventType.COMPLETE, note);
  sound.load('a.mp3');
  // Loading again closes the first file before its load step has run, so COMPLETE is raised only
  // once.
  sound.load('b.mp3');
  expect(events).toEqual([]);
  pass(33);
  expect([events.splice(0), sound.length]).toEqual([['complete'], 20]);

  const channel = sound.play(15, 1);
  channel.on(EventType.SOUND_COMPLETE, note);
  pass(3000);
  expect([channel.position, events]).toEqual([18, []]);
  pass(3000);
  pass(3000);
  expect(events.splice(0)).toEqual(['soundComplete']);

  const stopped = sound.play();
  const closed = sound.play();
  for (const c of [stopped, closed]) c.on(EventType.SOUND_COMPLETE, note);
  stopped.stop();
  // The silent playback still reaches its end after this, but the sound ignores it because the
  // file is no longer current.
  sound.close();
  pass(60_000);
  expect(events).toEqual([]);
});
