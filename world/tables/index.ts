import { VoiceSettingCVO } from '../../src/framework/res/VoiceSettingDicCVO';
import { texts } from '../texts';
import { drops, globals, levels } from './core';
import { animations } from './effects';
import { errorCodes } from './errorCodes';
import { platforms } from './platforms';
import { portraits } from './portraits';
import { roleNames } from './roleNames';
import { drevik, facebook, inviteSteps, ostrale, shareParams } from './share';
import { unlocks } from './unlocks';
import { viewLinks } from './viewLinks';
import { block, type World, writeTables } from './write';

/** The rows of the sample world, table by table. */
export const world: World = {
  f_getAnimation: [animations],
  f_getDrevik: [drevik],
  f_getDrop: [drops],
  f_getErrorCode: [errorCodes],
  f_getExp: [levels],
  f_getFacebook: facebook,
  f_getGlobal: [globals],
  f_getIcon: portraits,
  f_getName: [roleNames],
  f_getOpen: [unlocks],
  f_getOstrale: [ostrale],
  f_getPlatform: [platforms],
  f_getShareGiftNor: [inviteSteps],
  f_getViewLink: [viewLinks],
  f_getVoiceSetting: [block(VoiceSettingCVO, [])],
  f_shareParams: [shareParams],
};

/** data.txt of the sample world. */
export function dataFile(): Uint8Array {
  return writeTables(world, texts);
}
