import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';

/** Plays a sound effect once. `name` is the name of its file in the resources, without folder and extension. */
export function playSound(name: string): void {
  Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(name));
}
