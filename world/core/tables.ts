import { DropCVO } from '../../src/core/config/DropDictCVO';
import { ExpCVO } from '../../src/core/config/ExpDicCVO';
import { GlobalCVO } from '../../src/core/config/GameConst';
import { FULL_RATE } from '../../src/core/config/rates';
import { VoiceSettingCVO } from '../../src/core/resources/VoiceSettingDicCVO';
import { exp, LAST_LEVEL } from '../content/curve';
import { block, type TableRows } from '../tables/write';

/** The global settings of the game. `GameConst` in `src/core/config/` explains them. */
const globals = block(GlobalCVO, [
  // Battle: HP bars
  { id: 1, $_value: '20' }, // pixels between the figure and its bar
  { id: 4, $_value: '1500' }, // milliseconds after a change until the bar begins to fade out
  { id: 5, $_value: '300' }, // milliseconds of fading out
  { id: 9, $_value: '0.8' }, // scale
  // Battle: times, damage and effects
  { id: 2, $_value: '200' }, // anger that a unit gains when its opponent dies
  { id: 3, $_value: '1000' }, // not used
  { id: 6, $_value: '900' }, // milliseconds before the next wave, and between a defeat and the next idle battle
  { id: 11, $_value: '500' }, // milliseconds between two anger skills
  { id: 12, $_value: '1500' }, // milliseconds for walking to the next wave
  { id: 21, $_value: '60' }, // speed at which a skipped battle is simulated; 1 is normal
  { id: 22, $_value: '2000' }, // milliseconds before the result screen of a fight opens; the last unit falls meanwhile
  { id: 26, $_value: '0.6' }, // opacity of the background behind a skill close-up
  { id: 27, $_value: '60' }, // distance by which a figure is knocked back
  { id: 28, $_value: '80' }, // height to which a figure is thrown up
  { id: 30, $_value: '2' }, // damage between players: how strongly bonuses and reductions change it
  { id: 31, $_value: '0.5' }, // damage between players: maximum change by bonuses and reductions
  { id: 34, $_value: '0' },
  // Battle: positions in pixels. Lists are in the order front|centre|back.
  { id: 14, $_value: '700' }, // y offset of all figures
  { id: 15, $_value: '840' }, // y of the middle of a line-up
  { id: 16, $_value: '240|155|70' }, // x of the player's line-up
  { id: 17, $_value: '400|485|570' }, // x of the enemy's line-up
  { id: 18, $_value: '130' }, // vertical distance between two units of a column
  { id: 19, $_value: '0' },
  { id: 20, $_value: '175|615' }, // x and y of the pet, which stands behind the line-up
  { id: 33, $_value: '300|965' }, // x and y of the player's spirit
  // Others
  { id: 7, $_value: '2' },
  // One entry for each quick fight that is possible on a day. Only the number of entries counts. A quick fight
  // immediately brings idle income.
  { id: 8, $_value: '0|20|50' },
  { id: 10, $_value: '1' },
  { id: 13, $_value: '¥' }, // currency sign
  { id: 23, $_value: '1' },
  { id: 24, $_value: '0' },
  // Cards whose large pictures are preloaded before the first battles of a new player. Example: 1,2|3 preloads the
  // cards 1 and 2 before the first battle, and card 3 before the second one.
  { id: 25, $_value: '1,2,103' },
  { id: 29, $_value: '0' },
  { id: 32, $_value: '0' },
]);

const levels = block(
  ExpCVO,
  Array.from({ length: LAST_LEVEL }, (_, i) => ({ $_level: i + 1, exp: exp(i + 1) })),
);

/** Rewards of drops, each with its chance per 10,000. */
const drops = block(DropCVO, [
  { id: 1, $_gain: 'item,40000021,1', $_rate: FULL_RATE },
  { id: 1, $_gain: 'item,40000031,1', $_rate: 2500 },
]);

export const coreTables: TableRows = {
  drop_data: [drops],
  f_getExp: [levels],
  f_getGlobal: [globals],
  f_getVoiceSetting: [block(VoiceSettingCVO, [])],
};
