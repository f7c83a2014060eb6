import { Howl, Howler } from 'howler';
import { clock } from './clock';
import { systemName } from './device';
import { EventDispatcher, EventType } from './events';

/** One file. Positions and lengths are in seconds. */
export interface SoundFile {
  /** Right once it has loaded. */
  readonly length: number;
  /** 0 loops plays for ever. */
  play(start: number, loops: number, ended: () => void): SoundPlay;
  close(): void;
}
/** One time that a file is heard. */
export interface SoundPlay {
  volume: number;
  /** Stands still as long as the device keeps the sound back. */
  readonly position: number;
  stop(): void;
}
export type SoundKind = 'music' | 'effect';
/** Begins to load a file; one of the two callbacks follows later. */
export type OpenSound = (url: string, loaded: () => void, failed: () => void, kind?: SoundKind) => SoundFile;

/** Phones are silent until the first touch; what plays by then is heard from its start. */
const decoded: OpenSound = (url, loaded, failed) => {
  const howl = new Howl({ src: url, onload: loaded, onloaderror: failed });
  return {
    get length() {
      return howl.duration();
    },
    play(start, loops, ended) {
      const id = howl.play();
      if (start > 0) howl.seek(start, id);
      let left = loops || Number.POSITIVE_INFINITY;
      howl.loop(left > 1, id);
      const passed = () => {
        left--;
        if (left === 1) howl.loop(false, id);
        if (left < 1) ended();
      };
      howl.on('end', passed, id);
      return {
        get volume() {
          return howl.volume(id) as number;
        },
        set volume(v) {
          howl.volume(v, id);
        },
        get position() {
          // Asked for the place of a play that is over, it would take the number for a place to go to.
          return howl.playing(id) ? howl.seek(id) : start;
        },
        stop() {
          howl.off('end', passed, id);
          howl.stop(id);
        },
      };
    },
    close() {
      howl.unload();
    },
  };
};

if (typeof window !== 'undefined') {
  // The first sound of a page sets up the audio device, which takes a long frame. Do that before the first tap opens a screen.
  const setUp = () => new Howl({ src: 'none.mp3', preload: false }).unload();
  addEventListener('pointerdown', setUp, { capture: true, once: true });
  // Phones suspend the audio context when headphones are unplugged or another application takes over, and let a page resume
  // it only during a touch.
  const resume = () => Howler.ctx && Howler.ctx.state !== 'running' && Howler.ctx.resume().catch(() => {});
  addEventListener('pointerup', resume, { capture: true });
}

/** One for all music: many web views want a touch for each new player, and let one that has played go on. */
let player: HTMLAudioElement | undefined;

/**
 * Plays while the rest is still on its way. Decoded, a track of some minutes takes seconds to begin and fifty megabytes.
 * One track is heard at a time, and before the first touch none. Nothing is fetched before it plays.
 */
const streamed: OpenSound = (url, loaded, failed) => {
  player ??= new Audio();
  const audio = player;
  const isMine = () => audio.getAttribute('src') === url;
  const go = () => audio.play().catch(() => {});
  /** Else the rest of the file would keep one of the few lines that browsers have to a server. */
  const rest = () => {
    audio.pause();
    audio.removeAttribute('src');
    audio.load();
  };
  queueMicrotask(loaded);
  return {
    get length() {
      return isMine() ? audio.duration : 0;
    },
    play(start, loops, ended) {
      let left = loops || Number.POSITIVE_INFINITY;
      const passed = () => {
        if (--left < 1) ended();
        else void go();
      };
      audio.onended = passed;
      audio.onerror = failed;
      if (!isMine()) audio.src = url;
      audio.currentTime = start;
      void go();
      return {
        get volume() {
          return audio.volume;
        },
        set volume(v) {
          audio.volume = v;
        },
        get position() {
          // Also where the device has paused it, say for the player's own music: then no tap starts it over.
          return audio.currentTime;
        },
        stop() {
          if (audio.onended !== passed) return;
          audio.onended = null;
          // What has yet to begin may be started over by a tap, and goes on loading.
          if (audio.currentTime > 0) rest();
          else audio.pause();
        },
      };
    },
    close() {
      if (isMine()) rest();
    },
  };
};

/** An iPhone lets no page set the volume of what is streamed. */
const audible: OpenSound = (url, loaded, failed, kind) =>
  (kind === 'music' && systemName !== 'iOS' ? streamed : decoded)(url, loaded, failed, kind);

/** For clients without sound: every file loads by the next frame, lasts so many seconds and ends in its time. */
export function silence(length: number): OpenSound {
  return (_url, loaded) => {
    const load = () => {
      clock.stop(load);
      loaded();
    };
    clock.start(load);
    return {
      length,
      play(start, loops, ended) {
        const began = clock.now();
        const position = () => start + (clock.now() - began) / 1000;
        const watch = () => {
          if (loops === 0 || position() < length * loops) return;
          clock.stop(watch);
          ended();
        };
        clock.start(watch);
        return {
          volume: 1,
          get position() {
            return position() % length;
          },
          stop: () => clock.stop(watch),
        };
      },
      close: () => clock.stop(load),
    };
  };
}

/** Where sounds come from. */
export const sounds = { open: typeof window === 'undefined' ? silence(1) : audible };

/** A sound file: loaded, played any number of times, closed, and free for another address. */
export class Sound extends EventDispatcher {
  #file: SoundFile | null = null;

  /** Ends in COMPLETE or IO_ERROR, unless it is closed before. */
  load(url: string, kind: SoundKind = 'effect'): void {
    this.close();
    const raise = (type: string) => {
      if (this.#file === file) this.emit(type);
    };
    const file = sounds.open(
      url,
      () => raise(EventType.COMPLETE),
      () => raise(EventType.IO_ERROR),
      kind,
    );
    this.#file = file;
  }

  /** In seconds; 0 before it has loaded. */
  get length(): number {
    return this.#file?.length ?? 0;
  }

  /** Plays from this second on, so many times or, with 0, for ever. Throws before `load`. */
  play(startSeconds = 0, loops = 1): SoundChannel {
    const file = this.#file;
    if (!file) throw new Error('no sound to play');
    return new SoundChannel((ended) =>
      file.play(startSeconds, loops, () => {
        if (this.#file === file) ended();
      }),
    );
  }

  close(): void {
    this.#file?.close();
    this.#file = null;
  }
}

/** One play of a sound. Raises SOUND_COMPLETE at its end, but not when it is stopped. */
export class SoundChannel extends EventDispatcher {
  readonly #play: SoundPlay;

  constructor(start: (ended: () => void) => SoundPlay) {
    super();
    this.#play = start(() => this.emit(EventType.SOUND_COMPLETE));
  }

  /** 0 to 1. */
  get volume(): number {
    return this.#play.volume;
  }
  set volume(v: number) {
    this.#play.volume = Math.min(1, Math.max(0, v));
  }
  /** In seconds. It rises only while the sound can be heard. */
  get position(): number {
    return this.#play.position;
  }
  stop(): void {
    this.#play.stop();
  }
}
