import { Howl, Howler } from 'howler';
import { clock } from './clock';
import { systemName } from './device';
import { EventDispatcher, EventType } from './events';

/** An opened sound file. Positions and durations are in seconds. */
export interface SoundFile {
  /** 0 or NaN while the duration is unknown. */
  readonly length: number;
  /** Plays the file `loops` times, or forever if `loops` is 0. */
  play(start: number, loops: number, ended: () => void): SoundPlay;
  close(): void;
}
/** One playback of a file. */
export interface SoundPlay {
  volume: number;
  /** Does not advance while the device blocks the sound. */
  readonly position: number;
  stop(): void;
}
export type SoundKind = 'music' | 'effect';
/**
 * Starts loading a file and then calls `loaded` or `failed`. For streamed music, calls `loaded` before the download
 * starts. If the download then fails, calls `failed` as well.
 */
export type OpenSound = (url: string, loaded: () => void, failed: () => void, kind?: SoundKind) => SoundFile;

/**
 * Decodes the whole file before playing. Phones are silent until the player first touches the screen. Sounds that were
 * started earlier then play from their beginning.
 */
const openDecoded: OpenSound = (url, loaded, failed) => {
  const howl = new Howl({ src: url, onload: loaded, onloaderror: failed });
  return {
    get length() {
      return howl.duration();
    },
    play(start, loops, ended) {
      const id = howl.play();
      if (start > 0) howl.seek(start, id);
      let playsLeft = loops || Number.POSITIVE_INFINITY;
      howl.loop(playsLeft > 1, id);
      const onEnd = () => {
        playsLeft--;
        if (playsLeft === 1) howl.loop(false, id);
        if (playsLeft < 1) ended();
      };
      howl.on('end', onEnd, id);
      return {
        get volume() {
          return howl.volume(id) as number;
        },
        set volume(v) {
          howl.volume(v, id);
        },
        get position() {
          // If the playback has ended, `seek(id)` would interpret the id as a position.
          return howl.playing(id) ? howl.seek(id) : start;
        },
        stop() {
          howl.off('end', onEnd, id);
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
  // The first sound of a page initialises the audio device, which blocks the page for a moment. Do this when the player
  // first touches the screen, so that it does not delay a screen that opens later.
  const initialiseAudio = () => new Howl({ src: 'none.mp3', preload: false }).unload();
  addEventListener('pointerdown', initialiseAudio, { capture: true, once: true });
  // Phones suspend the audio context when headphones are unplugged or another application takes over, and let a page
  // resume it only during a touch.
  const resume = () => Howler.ctx && Howler.ctx.state !== 'running' && Howler.ctx.resume().catch(() => {});
  addEventListener('pointerup', resume, { capture: true });
}

/**
 * All music uses the same audio element, because many web views only let a new element play after a touch. An element
 * that has already played may play again without a touch.
 */
let musicElement: HTMLAudioElement | undefined;

/**
 * Plays music while it is still downloading. Decoding a track of several minutes first would take seconds and fifty
 * megabytes. Only one track plays at a time, and none before the first touch. The download starts when the track is
 * played.
 */
const openStreamed: OpenSound = (url, loaded, failed) => {
  musicElement ??= new Audio();
  const audio = musicElement;
  const isCurrent = () => audio.getAttribute('src') === url;
  const resume = () => audio.play().catch(() => {});
  /** Stops the download, which would otherwise occupy one of the browser's few connections to the server. */
  const unload = () => {
    audio.pause();
    audio.removeAttribute('src');
    audio.load();
  };
  queueMicrotask(loaded);
  return {
    get length() {
      return isCurrent() ? audio.duration : 0;
    },
    play(start, loops, ended) {
      let playsLeft = loops || Number.POSITIVE_INFINITY;
      const onEnd = () => {
        if (--playsLeft < 1) ended();
        else void resume();
      };
      audio.onended = onEnd;
      audio.onerror = failed;
      if (!isCurrent()) audio.src = url;
      audio.currentTime = start;
      void resume();
      return {
        get volume() {
          return audio.volume;
        },
        set volume(v) {
          audio.volume = v;
        },
        get position() {
          return audio.currentTime;
        },
        stop() {
          if (audio.onended !== onEnd) return;
          audio.onended = null;
          // Music that has not begun to play is only paused, so that it need not be downloaded again.
          if (audio.currentTime > 0) unload();
          else audio.pause();
        },
      };
    },
    close() {
      if (isCurrent()) unload();
    },
  };
};

/**
 * Streams music and decodes effects. On iOS, music is decoded too, because pages cannot change the volume of streams
 * there.
 */
const openAudible: OpenSound = (url, loaded, failed, kind) =>
  (kind === 'music' && systemName !== 'iOS' ? openStreamed : openDecoded)(url, loaded, failed, kind);

/**
 * Plays files without sound, for tests and other environments without a browser. Each file has loaded in the next frame
 * and lasts `length` seconds.
 */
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
        const startTime = clock.now();
        const position = () => start + (clock.now() - startTime) / 1000;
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

/** Opens sound files. Tests replace `open`. */
export const sounds = { open: typeof window === 'undefined' ? silence(1) : openAudible };

/** A sound file that can be played repeatedly. After `close`, another file can be loaded. */
export class Sound extends EventDispatcher {
  #file: SoundFile | null = null;

  /**
   * Raises COMPLETE or IO_ERROR, unless `close` is called first. If the download of streamed music fails, raises
   * IO_ERROR after COMPLETE.
   */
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

  /** Duration in seconds; 0 or NaN while it is unknown. */
  get length(): number {
    return this.#file?.length ?? 0;
  }

  /** Plays from this second on, `loops` times or forever if `loops` is 0. Throws if `load` has not been called. */
  play(startSeconds = 0, loops = 1): SoundChannel {
    const file = this.#file;
    if (!file) throw new Error('call load before play');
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

/** One playback of a sound. Raises SOUND_COMPLETE when it ends, but not when it is stopped. */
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
  /** Position in seconds. Does not advance while the device blocks the sound. */
  get position(): number {
    return this.#play.position;
  }
  stop(): void {
    this.#play.stop();
  }
}
