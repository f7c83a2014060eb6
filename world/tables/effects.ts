import { AnimationCVO } from '../../src/framework/anim/AnimationDicCVO';
import { type Effect, effects } from '../core/effects';
import { features } from '../game';
import { otherNames } from '../names';
import { type Block, block } from './write';

const effectsOfFeatures: Readonly<Record<string, Effect>> = Object.assign(
  {},
  ...features.map(({ effects }) => effects),
);

/** Returns undefined if the effect has no description. */
export function effectOf(name: string): Effect | undefined {
  return effectsOfFeatures[name] ?? effects.find(([names]) => names.test(name))?.[1];
}

/** Number of pictures per effect. */
export const PICTURES = 10;
/** Number of frames for which the client shows each picture. */
const FRAMES_PER_PICTURE = 3;
/** Effects with `fadesAfter` show a word that fades out at the end. The fade-out has this number of pictures. */
export const FADING_PICTURES = 3;
/** Effects whose pictures the client finds by name: guide_finger_0_png, guide_finger_1_png, … */
export const sequences = ['guide_finger', 'guide_quan', 'guide_ren', ...[3, 4, 5].map((n) => `comN2_diamond_star${n}`)];

/** Effects without a "_" in their names. `otherNames` finds only names with a "_" in the source code. */
const NAMES_WITHOUT_UNDERSCORE =
  'angerCard angerClickCard battleStart battleSkip composeBg composeLabel guildcopyskill gxhd jijiangkaiqi jyzhEffect loading noticeEff zhidongZhanDou'.split(
    ' ',
  );

/** Configuration rows of all effects that the client uses. */
export function animations(): Block {
  const names = new Set([...NAMES_WITHOUT_UNDERSCORE, ...Object.keys(effectsOfFeatures), ...otherNames()]);
  const described = [...names].flatMap((name) => {
    const effect = effectOf(name);
    return effect ? [{ name, effect }] : [];
  });
  return block(
    AnimationCVO,
    described.map(({ name, effect: { once, fadesAfter = 0, scale = 1 } }) => ({
      $_id: name,
      $_frames: Array.from(
        { length: PICTURES },
        (_, i) => 1 + i * FRAMES_PER_PICTURE + (i < PICTURES - FADING_PICTURES ? 0 : fadesAfter),
      ),
      $_totalFrame: PICTURES * FRAMES_PER_PICTURE + fadesAfter,
      $_wrapMode: once ? 1 : 0,
      $_scale: scale,
    })),
  );
}
