import { vi } from 'vitest';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { PathManager } from '../../../core/resources/PathManager';
import { Container, clock, type DisplayObject, skins, stage, Texture, TextureImage, TouchInput } from '../../../engine';
import { setUpBasics } from '../../fixture';
import { Manager_T } from '../../Manager_T';
import { Model_T } from '../../Model_T';
import type { BaseLoader_T } from '../../res/BaseLoader_T';
import { ResourceConfig_T } from '../../res/ResourceConfig_T';
import '../../../core/services';
import * as commonSkins from './looks/skins';

export { frames } from '../../fixture';

/** Sets up an empty screen with all services for a test. Pictures load immediately and are 40 × 40. */
export function setUpScreen(): void {
  for (const finger of [0, 1]) stage.input.cancel(finger);
  for (const service of [Manager_T.$_stage, Manager_T.$_view]) if (service) stage.offAll(service);
  stage.removeChildren();
  setUpBasics();
  // The clock starts again at 0, so forget the last tap of the previous test.
  Object.assign(stage, { input: new TouchInput(stage) });
  // `f_setup` creates a new scheduler, so disconnect the old one from the clock.
  clock.offAll(Manager_T.$_render.$_shape);
  Manager_T.f_setup(stage.addChild(new Container()), '', false);
  Object.assign(Manager_T.$_log, { $_CAN_TRACE_ERROR: true, $_CAN_TRACE_INFO: false });
  const sheet = { f_getTexture: () => new Texture(new TextureImage(null, 40, 40)) } as unknown as BaseLoader_T;
  vi.spyOn(Manager_T.$_loader, 'f_load').mockImplementation((_path, done, target) => done?.call(target, sheet));
  // Replace the sound service. The real one plays an empty sound on the first taps, to unlock the sound of phones.
  stage.offAll(Manager_T.$_sound);
  Manager_T.$_sound = { f_playEffectSound: vi.fn() } as unknown as typeof Manager_T.$_sound;
  Model_T.$_resConfig = new ResourceConfig_T();
  vi.spyOn(Model_T.$_resConfig, 'f_getURL').mockImplementation((name) => name);
  GameManager.$_path = new PathManager();
  skins.addAll(commonSkins);
  if (!models.has('f_getGuide')) {
    // The views need the guide, but its feature is not loaded in these tests.
    const returnFalse = () => false;
    const guide = {
      f_afterResize: returnFalse,
      f_isGuiding: returnFalse,
      f_toCheckShowGuide: returnFalse,
      f_continueGuide: returnFalse,
    };
    models.register('f_getGuide', () => guide as never);
  }
}

/** Touches the centre of the object. */
export function press(o: DisplayObject, finger = 0): void {
  const { x, y } = o.localToGlobal(o.width / 2, o.height / 2);
  stage.input.begin(finger, x, y);
}
/** Lifts the finger at the centre of the object. */
export function lift(o: DisplayObject, finger = 0): void {
  const { x, y } = o.localToGlobal(o.width / 2, o.height / 2);
  stage.input.end(finger, x, y);
}
export function tap(o: DisplayObject): void {
  press(o);
  lift(o);
}
