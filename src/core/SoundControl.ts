import { BaseControl_T } from '../framework/BaseControl_T';
import { Manager_T } from '../framework/Manager_T';
import { Model_T } from '../framework/Model_T';
import type { PathInfo_T } from '../framework/res/PathInfo_T';
import { GameManager } from './GameManager';
import { models } from './registry/models';

/**
 * Plays the background music of the scenes, with a pause between repetitions, and the voices of the heroes, one at a
 * time.
 */
export class SoundControl extends BaseControl_T {
  $_lastHeroSound: PathInfo_T | null = null;

  f_playMapBackSound(): void {
    Manager_T.$_render.f_remove(this.f_delayBgSound, this);
    const scene = Model_T.$_cvo.f_isLoaded && models.f_getScene().cvo;
    // After a logout, the last scene is still set, but the login screen has no music.
    const isLoggedOut = models.find('f_getLogin')?.$_isLogin === false;
    if (scene && !isLoggedOut)
      this.f_playBackSound(GameManager.$_path.f_getSoundPath(scene.f_music), this.f_onBgSoundComplete, this);
  }
  f_onBgSoundComplete(): void {
    const track = Manager_T.$_sound.f_backPath?.$_key ?? '';
    const pause = GameManager.cvo.f_getVoiceSetting().f_getInfo(track)?.$_spacing ?? 0;
    Manager_T.$_render.f_add(this.f_delayBgSound, this, pause, 1);
  }
  f_delayBgSound(): void {
    this.f_playMapBackSound();
  }
  f_playBackSound(path: PathInfo_T, onEnd: (() => void) | null = null, target: unknown = null): void {
    Manager_T.$_sound.f_playBackSound(path, onEnd, target);
  }

  f_playHeroMusic(path: PathInfo_T): void {
    if (this.$_lastHeroSound) Manager_T.$_sound.f_stopEffectSound(this.$_lastHeroSound);
    Manager_T.$_sound.f_playEffectSound(path);
    this.$_lastHeroSound = path;
  }
}
