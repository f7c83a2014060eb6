import { AnimationCVO } from '../../src/framework/anim/AnimationDicCVO';
import { type Effect, effects } from '../core/effects';
import { features } from '../game';
import { otherNames } from '../names';
import { type Block, block } from './write';

const own: Readonly<Record<string, Effect>> = Object.assign({}, ...features.map((feature) => feature.effects));

/** Returns undefined if the effect has no description. */
export function effectOf(name: string): Effect | undefined {
  return own[name] ?? effects.find(([names]) => names.test(name))?.[1];
}

/** Number of pictures per effect. Each is shown for three frames. */
export const PICTURES = 10;
/** Effects whose pictures are stored individually in sheets: guide_finger_0_png, guide_finger_1_png, … */
export const sequences = ['guide_finger', 'guide_quan', 'guide_ren', ...[3, 4, 5].map((n) => `comN2_diamond_star${n}`)];
const EACH = 3;

/** Effects without a "_" in their names. All others are found by it in the source code. */
const PLAIN =
  'angerCard angerClickCard battleStart battleSkip composeBg composeLabel guildcopyskill gxhd jijiangkaiqi jyzhEffect loading noticeEff zhidongZhanDou'.split(
    ' ',
  );

/** Configuration rows of all effects that the client uses. */
export function animations(): Block {
  const names = new Set([...PLAIN, ...Object.keys(own), ...otherNames()]);
  const known = [...names].flatMap((name) => {
    const effect = effectOf(name);
    return effect ? [{ name, isOnce: !!effect.once }] : [];
  });
  return block(
    AnimationCVO,
    known.map(({ name, isOnce }) => ({
      $_id: name,
      $_frames: Array.from({ length: PICTURES }, (_, i) => 1 + i * EACH),
      $_totalFrame: PICTURES * EACH,
      $_wrapMode: isOnce ? 1 : 0,
      $_scale: 1,
    })),
  );
}
