import { AimTaskGodCVO, AimTaskGodPinCVO } from '../../../src/tasks/artifacts/tables';
import { attributes, checkpointName, power } from '../../content/curve';
import { Owner, ownLink } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { ESSENCE } from '../goals/goals';
import { type Artifact, artifacts, checkpointWithPart, ORDINARY, PARTS_PER_ARTIFACT, partOf } from './parts';

/** Number of infusion steps, with which the player strengthens an awakened artifact. */
const STEPS = 30;
const STEPS_PER_GRADE = 5;
const LAST_GRADE = STEPS / STEPS_PER_GRADE;

const HEROES = 5;
/**
 * Returns three values: the power that each hero gains from one part of the artifact, from the awakening, and from all
 * infusion steps together.
 */
const powerOf = ({ level }: Artifact) => ({
  part: Math.max(8, (0.002 * power(level)) / HEROES),
  awakening: Math.max(25, (0.009 * power(level)) / HEROES),
  infusion: Math.max(75, (0.03 * power(level)) / HEROES),
});

const CAMPAIGN = 3700;
/** Event shops that sell the parts of an artifact, by the id of the artifact. */
const EVENT_SHOPS: Readonly<Record<number, readonly [text: string, link: number]>> = {
  1001: ['庆典兑换', ownLink(Owner.ACTIVITIES, 9)],
  1002: ['新春商店', ownLink(Owner.ACTIVITIES, 2)],
};
/** Returns where the player gets a part, and the link to that place; 0 if it is in the same panel. */
function sourceOf(id: number, slot: number): readonly [text: string, link: number] {
  if (EVENT_SHOPS[id]) return EVENT_SHOPS[id];
  const checkpoint = checkpointWithPart(id, slot);
  if (!checkpoint) return ['目标任务奖励', 0];
  return [`主线${checkpointName(checkpoint)}奖励`, CAMPAIGN];
}
const SLOT_ATTRIBUTES = ['atk', 'hp', 'pdef'] as const;

/** Returns the columns for the slots of an artifact. */
function slotsOf(artifact: Artifact) {
  const slots = Array.from({ length: PARTS_PER_ARTIFACT }, (_, i) => {
    const slot = i + 1;
    const [text, link] = sourceOf(artifact.id, slot);
    return {
      [`it${slot}`]: `item,${partOf(artifact.id, slot)},1`,
      [`de${slot}`]: text,
      [`lk${slot}`]: link,
      [`at${slot}`]: attributes(powerOf(artifact).part, SLOT_ATTRIBUTES[i]),
    };
  });
  return Object.assign({}, ...slots);
}

export const artifactRows = block(
  AimTaskGodCVO,
  artifacts.map((artifact) => ({
    id: artifact.id,
    ...slotsOf(artifact),
    $_godAttr: attributes(powerOf(artifact).awakening, 'atk', 'hp'),
    $_godEff: `shenqi_${artifact.id}`,
    $_name: `${artifact.name}之${artifact.thing}`,
    $_nameRes: `label_shenqi_${artifact.id}`,
    $_pinRes: 'label_mbxt_zlsx',
    $_imgRes: `shenqi_icon_${artifact.id}_png`,
    $_maxDesc: [`注灵至<font color="#ffd75e">+${LAST_GRADE}</font>`, '全队攻击、生命大幅提升', '神器之火永不熄灭'].join(
      '|',
    ),
  })),
);

export const steps = block(
  AimTaskGodPinCVO,
  artifacts.flatMap((artifact, i) => {
    const { infusion } = powerOf(artifact);
    return Array.from({ length: STEPS }, (_, step) => {
      const count = step + 1;
      const completesGrade = count % STEPS_PER_GRADE === 0;
      return {
        id: artifact.id,
        $_count: count,
        $_pinLv: Math.floor(count / STEPS_PER_GRADE),
        $_cost: `item,${ESSENCE},${Math.ceil(count / STEPS_PER_GRADE) * Math.ceil(((i % ORDINARY.length) + 1) / 2)}`,
        $_attrBase: attributes(infusion / 2 / STEPS, 'atk', 'hp'),
        $_attrPin: completesGrade ? attributes(infusion / 2 / LAST_GRADE, 'atk', 'pdef', 'mdef') : '',
      };
    });
  }),
);

export const artifactTables: TableRows = { f_getAimTaskGod: [artifactRows], f_getAimTaskGodPin: [steps] };
