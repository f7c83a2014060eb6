import { EventType, getTimer, type Sound, type SoundChannel, type SoundKind } from '../../engine';
import { LogType_T } from '../LogType_T';
import { Manager_T } from '../Manager_T';
import type { PathInfo_T } from './PathInfo_T';

export enum PlayFlag {
  $_READY = 0,
  /** Playing, or waiting to play as soon as it has loaded. */
  $_PLAYYING = 1,
}

/**
 * Time limit in milliseconds for loading an effect. If loading takes longer, the effect is not played. Does not apply
 * to music.
 */
const MAX_LOAD_TIME = 2000;
/** Time after which an unused sound is released, in milliseconds. */
const IDLE_TIME = 5000;
/** If a paused track has fewer seconds left than this, it starts again from the beginning. */
const MIN_REMAINING_TIME = 10;

/** A sound file and its playback state. */
export class SoundObject {
  private $_sound: Sound | null = null;
  private $_soundChannel: SoundChannel | null = null;
  private $_playFlag = PlayFlag.$_READY;
  private $_loops = 1;
  private $_loadComplete = false;
  /** Position in seconds from which the next playback starts. */
  private $_startTime = 0;
  /** Time since which the sound has been unused, 0 while it is in use. */
  private $_unuseTime = 0;
  $_onBgComplete: (() => void) | null = null;
  $_onCompleteThis: unknown = null;

  constructor(
    readonly $_type: SoundKind,
    private readonly $_path: PathInfo_T,
  ) {}

  get f_path(): PathInfo_T {
    return this.$_path;
  }
  get f_playFlag(): PlayFlag {
    return this.$_playFlag;
  }
  get f_isLoaded(): boolean {
    return this.$_loadComplete;
  }
  set f_volume(v: number) {
    if (this.$_soundChannel) this.$_soundChannel.volume = v;
  }

  f_load(): void {
    if (this.$_sound) return;
    if (this.$_type === 'effect') Manager_T.$_render.f_add(this.f_loadPassTime, this, MAX_LOAD_TIME, 1);
    try {
      const sound = Manager_T.$_pool.f_createSound();
      this.$_sound = sound;
      sound.on(EventType.COMPLETE, this.f_complete, this);
      sound.on(EventType.IO_ERROR, this.f_ioError, this);
      sound.load(this.$_path.$_urls[0], this.$_type);
    } catch {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, 'Sound Error:声音音频问题！');
    }
  }
  /** Removes an effect that has not loaded within `MAX_LOAD_TIME`. */
  f_loadPassTime(): void {
    Manager_T.$_sound.f_removeSound(this);
  }
  f_complete(): void {
    Manager_T.$_render.f_remove(this.f_loadPassTime, this);
    this.$_loadComplete = true;
    if (this.$_playFlag === PlayFlag.$_PLAYYING) this.f_startPlay();
  }
  f_ioError(): void {
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, 'Sound Error:', this.$_path.$_key);
    this.$_loadComplete = false;
    Manager_T.$_sound.f_removeSound(this);
    Manager_T.$_sound.f_askAgain(this);
  }

  f_destory(): void {
    Manager_T.$_render.f_remove(this.f_loadPassTime, this);
    this.f_stopChannel();
    const sound = this.$_sound;
    if (sound) {
      sound.close();
      sound.offAll(this);
      Manager_T.$_pool.f_pushSound(sound);
      this.$_sound = null;
    }
    this.$_loadComplete = false;
    this.$_onBgComplete = null;
    this.$_onCompleteThis = null;
  }

  f_play(loops = 0): void {
    if (this.$_playFlag === PlayFlag.$_PLAYYING) return;
    this.$_playFlag = PlayFlag.$_PLAYYING;
    this.$_unuseTime = 0;
    this.$_loops = loops;
    if (this.$_loadComplete) this.f_startPlay();
  }

  f_startPlay(): void {
    if (this.$_soundChannel || !this.$_sound) return;
    try {
      const channel = this.$_sound.play(this.$_startTime, this.$_loops);
      channel.volume = this.$_type === 'music' ? Manager_T.$_sound.f_backVolume : Manager_T.$_sound.f_effectVolume;
      channel.on(EventType.SOUND_COMPLETE, this.f_playComplete, this);
      this.$_soundChannel = channel;
    } catch {
      this.f_stop();
    }
  }

  f_stopChannel(): void {
    const channel = this.$_soundChannel;
    if (!channel) return;
    this.$_soundChannel = null;
    channel.off(EventType.SOUND_COMPLETE, this.f_playComplete, this);
    try {
      channel.stop();
    } catch (error) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, '声音停止报错：', error);
    }
  }

  f_stop(): void {
    this.f_stopChannel();
    this.$_playFlag = PlayFlag.$_READY;
    this.$_startTime = 0;
  }
  f_unuse(): void {
    this.f_stop();
    this.$_unuseTime = getTimer();
  }
  /** Stops and stores the position, unless the track has almost ended. */
  f_pause(): void {
    this.$_playFlag = PlayFlag.$_READY;
    this.$_startTime = this.$_soundChannel?.position ?? 0;
    if (this.$_loadComplete && this.$_sound && this.$_sound.length - this.$_startTime < MIN_REMAINING_TIME) {
      this.$_startTime = 0;
    }
    this.f_stopChannel();
  }
  /** Restarts a playback that the browser has blocked. */
  f_plugs(): void {
    if (!this.$_loadComplete || !this.$_soundChannel || this.$_soundChannel.position !== 0) return;
    this.f_stop();
    this.$_playFlag = PlayFlag.$_PLAYYING;
    this.f_startPlay();
  }
  f_playComplete(): void {
    this.f_stopChannel();
    this.$_playFlag = PlayFlag.$_READY;
    this.$_startTime = 0;
    this.$_unuseTime = getTimer();
    this.$_onBgComplete?.call(this.$_onCompleteThis);
  }

  /** Returns true if the sound has been unused for longer than `IDLE_TIME`. */
  f_checkTimeOut(now: number): boolean {
    return this.$_unuseTime !== 0 && now - this.$_unuseTime > IDLE_TIME;
  }
}
