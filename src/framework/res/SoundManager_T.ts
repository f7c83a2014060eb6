import { EventType, getTimer } from '../../engine';
import { Manager_T } from '../Manager_T';
import { Model_T } from '../Model_T';
import type { PathInfo_T } from './PathInfo_T';
import { RetryDelay } from './RetryDelay';
import { PlayFlag, SoundObject } from './SoundObject';

/** Number of taps after the start that play an empty sound: see `f_touchTab`. */
const UNLOCKING_TAPS = 2;
/** Interval in milliseconds at which unused sounds are released. */
const CLEANUP_INTERVAL = 1000;

/** Plays one background track and any number of short effects. */
export class SoundManager_T {
  /** Sounds by path: a single one for a background track, all parallel ones for an effect. */
  private readonly $_sounds = new Map<string, SoundObject[]>();
  private $_backPath: PathInfo_T | null = null;
  /** Callback for the end of the background track. Stored here until the track starts. */
  private $_onBackEnd: (() => void) | null = null;
  private $_onBackEndThis: unknown = null;
  private $_backSound: SoundObject | null = null;
  /** Delay before a track that failed to load is requested again. */
  private readonly retry = new RetryDelay();
  private $_backVolume = 1;
  private $_effectVolume = 1;
  private $_ismute = false;
  private $_clickIndex = 0;

  constructor() {
    Manager_T.$_stage.$_stage.on(EventType.TOUCH_TAP, this.f_touchTab, this);
  }

  get f_ismute(): boolean {
    return this.$_ismute;
  }
  set f_ismute(v: boolean) {
    if (v === this.$_ismute) return;
    this.$_ismute = v;
    if (v) this.$_backSound?.f_pause();
    else this.f_playBackSound();
  }
  get f_backVolume(): number {
    return this.$_backVolume;
  }
  set f_backVolume(v: number) {
    if (v === this.$_backVolume) return;
    this.$_backVolume = v;
    if (this.$_backSound) this.$_backSound.f_volume = v;
  }
  get f_backPath(): PathInfo_T | null {
    return this.$_backPath;
  }
  /** Applies to effects that start from now on. */
  get f_effectVolume(): number {
    return this.$_effectVolume;
  }
  set f_effectVolume(v: number) {
    this.$_effectVolume = v;
  }

  private get isSilent(): boolean {
    return this.$_ismute || Model_T.$_lifecyclePause;
  }

  /**
   * Plays a background track, or continues the current one. If the sound is muted, the track is only stored for later.
   * If the current track is requested again while it is still in memory, the new `onEnd` is ignored.
   */
  f_playBackSound(path: PathInfo_T | null = null, onEnd: (() => void) | null = null, target: unknown = this): void {
    Manager_T.$_render.f_remove(this.continueTrack, this);
    if (path) {
      if (path !== this.$_backPath) this.retry.reset();
      this.$_backPath = path;
      this.$_onBackEnd = onEnd;
      this.$_onBackEndThis = target;
    }
    const wanted = this.$_backPath;
    if (!wanted || this.isSilent) return;
    const back = this.$_backSound;
    if (back) {
      if (back.f_path === wanted && this.$_sounds.get(wanted.$_key)?.includes(back)) {
        back.f_play(1);
        return;
      }
      // Mark the previous track as unused, so that it is released after a few seconds.
      back.f_unuse();
    }
    let sound = this.$_sounds.get(wanted.$_key)?.[0];
    if (!sound) {
      sound = new SoundObject('music', wanted);
      this.$_sounds.set(wanted.$_key, [sound]);
      sound.f_load();
    }
    this.$_backSound = sound;
    sound.$_onBgComplete = this.$_onBackEnd;
    sound.$_onCompleteThis = this.$_onBackEndThis;
    sound.f_play(1);
  }

  /** Called when a sound has failed to load. Retries as long as the track is needed. */
  f_askAgain(sound: SoundObject): void {
    const isWanted = sound === this.$_backSound && sound.f_playFlag === PlayFlag.$_PLAYYING;
    if (isWanted) Manager_T.$_render.f_add(this.continueTrack, this, this.retry.next(), 1);
  }
  private continueTrack(): void {
    this.f_playBackSound();
  }

  /**
   * Plays an effect. If it is already playing, it restarts from the beginning. With `inParallel`, the same effect can
   * play several times at once.
   */
  f_playEffectSound(path: PathInfo_T | null, inParallel = false): void {
    if (!path || this.isSilent) return;
    let sounds = this.$_sounds.get(path.$_key);
    if (!sounds) {
      sounds = [];
      this.$_sounds.set(path.$_key, sounds);
    }
    for (const sound of sounds) {
      if (!sound.f_isLoaded) {
        // It may have been stopped while it was loading.
        sound.f_play(1);
        return;
      }
      if (inParallel && sound.f_playFlag !== PlayFlag.$_READY) continue;
      sound.f_stop();
      sound.f_play(1);
      return;
    }
    const sound = new SoundObject('effect', path);
    sounds.push(sound);
    sound.f_load();
    sound.f_play(1);
    Manager_T.$_render.f_add(this.f_checkOverEffectSound, this, CLEANUP_INTERVAL);
  }

  f_checkOverEffectSound(): void {
    const now = getTimer();
    for (const sound of [...this.$_sounds.values()].flat()) if (sound.f_checkTimeOut(now)) this.f_removeSound(sound);
  }

  f_removeSound(sound: SoundObject): void {
    const key = sound.f_path.$_key;
    const left = this.$_sounds.get(key)?.filter((s) => s !== sound);
    if (left?.length) this.$_sounds.set(key, left);
    else this.$_sounds.delete(key);
    sound.f_destory();
  }

  f_stopBackSound(): void {
    Manager_T.$_render.f_remove(this.continueTrack, this);
    this.$_backSound?.f_stop();
  }

  f_stopEffectSound(path: PathInfo_T | null): void {
    if (!path || this.isSilent) return;
    const sound = this.$_sounds.get(path.$_key)?.[0];
    if (sound?.f_playFlag === PlayFlag.$_PLAYYING) sound.f_unuse();
  }

  /** Phones mute a page until it plays a sound during a tap, so the first taps play an empty sound. */
  f_touchTab(): void {
    if (this.$_clickIndex < UNLOCKING_TAPS) {
      this.$_clickIndex++;
      this.f_playEffectSound(Model_T.soundPath('empty'));
    }
    this.$_backSound?.f_plugs();
  }
}
