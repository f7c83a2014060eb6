import { DropCVO } from '../../../src/core/config/DropDictCVO';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { REST_INTERVAL, STAGES, StageType } from '../../../src/pve/crawl/CrawlConst';
import { CrawlLabel, DiLaoDiffCVO, DungeonDiLaoCVO } from '../../../src/pve/crawl/tables';
import { bosses, monsters } from '../../content/cast';
import { enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { COUNTRIES, Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { buffId } from './buffs';
import { Potion, RESET } from './goods';

export const DIFFICULTIES = 12;
const UNLOCK_LEVEL = opensAt(OpenCVO.$_DILAO);
const LEVELS_PER_DIFFICULTY = 6;
/**
 * Returns the role level for which a difficulty is balanced. For difficulty 1, this level is lower than `UNLOCK_LEVEL`,
 * so that the difficulty is easy.
 */
export const levelOf = (difficulty: number): number => UNLOCK_LEVEL - 4 + LEVELS_PER_DIFFICULTY * (difficulty - 1);

/**
 * Strength of the enemies in the first and in the last battle of a difficulty, relative to an average line-up. Lost HP
 * stays lost, so each single battle must be easy.
 */
const [FIRST_STRENGTH, LAST_STRENGTH] = [0.5, 0.9];
const strengthOf = (stage: number) => FIRST_STRENGTH + ((LAST_STRENGTH - FIRST_STRENGTH) * (stage - 1)) / (STAGES - 2);
/** Time limit of a battle in milliseconds. */
const TIME_LIMIT = 90_000;

const NAMES = [
  '破碎石阶',
  '积水回廊',
  '蛛网岔路',
  '流浪商人',
  '骸骨厅堂',
  '断桥',
  '毒雾深井',
  '遗落宝箱',
  '沉睡牢房',
  '血色祭坛',
  '回音洞窟',
  '地下黑市',
  '熔火裂隙',
  '暗影长廊',
  '王座之门',
  '地牢宝藏',
];
/** True for a chest or a shop. */
const isRest = (stage: number) => stage % REST_INTERVAL === 0;
/** True for a shop. Shops and chests alternate, and a shop comes first. */
const isShop = (stage: number) => stage % (2 * REST_INTERVAL) === REST_INTERVAL;

/** The last battle before a chest or a shop has a boss. */
const hasBoss = (stage: number) => isRest(stage + 1);
/** Returns the ids of some monsters. Successive seeds give different ones. */
const pickMonsters = (seed: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => monsters[(seed * 3 + i * 7) % monsters.length].id);
/** Cards that appear in earlier stages, by difficulty. */
const usedCards = new Map<number, Set<number>>();
/**
 * Returns the card ids of the enemies. Each card appears in only one stage of a difficulty, because the client keeps the
 * HP of the enemies by card.
 */
function enemiesOf(difficulty: number, stage: number): number[] {
  const used = usedCards.get(difficulty) ?? new Set();
  let seed = 5 * difficulty + stage;
  let cards = chooseEnemies(difficulty, stage, seed);
  while (cards.some((card) => used.has(card))) cards = chooseEnemies(difficulty, stage, ++seed);
  usedCards.set(difficulty, new Set([...used, ...cards]));
  return cards;
}
function chooseEnemies(difficulty: number, stage: number, seed: number): number[] {
  const guards = pickMonsters(seed, 5);
  if (!hasBoss(stage)) return enemiesOfWave(levelOf(difficulty), strengthOf(stage), guards);
  const boss = bosses[(difficulty + stage) % bosses.length].id;
  return enemiesOfWave(levelOf(difficulty), strengthOf(stage), [guards[0], boss, guards[1]]);
}

const dropId = (difficulty: number, stage: number) => 2_200_000 + 100 * difficulty + stage;
/** Returns the guaranteed rewards of a stage, and the possible ones with their chance per 10,000. */
function gainsOf(
  difficulty: number,
  stage: number,
): { certain: string; chances: readonly [gain: string, rate: number][] } {
  const level = levelOf(difficulty);
  if (isShop(stage)) return { certain: '', chances: [] };
  if (isRest(stage)) {
    const potion = `item,${stage === STAGES ? Potion.ANGER : Potion.HEAL},1`;
    const certain = `${goods(level / 2, 40_000_041, 'gold', 'yuanzheng')}|${potion}`;
    return { certain, chances: stage === STAGES ? [[`item,${RESET.id},1`, 1000]] : [] };
  }
  const potion = [Potion.HEAL, Potion.ANGER, Potion.REVIVE][stage % 3];
  return { certain: goods(level / 8, 'yuanzheng', 'coin'), chances: [[`item,${potion},1`, 1500]] };
}

const allStages = Array.from({ length: DIFFICULTIES }, (_, i) => i + 1).flatMap((difficulty) =>
  Array.from({ length: STAGES }, (_, i) => ({ difficulty, stage: i + 1 })),
);
export const drops = block(
  DropCVO,
  allStages.flatMap(({ difficulty, stage }) => {
    const { certain, chances } = gainsOf(difficulty, stage);
    const id = dropId(difficulty, stage);
    return [
      ...certain.split('|').flatMap(($_gain) => ($_gain ? { id, $_gain, $_rate: FULL_RATE } : [])),
      ...chances.map(([$_gain, $_rate]) => ({ id, $_gain, $_rate })),
    ];
  }),
);

/** Returns the three buffs that a shop sells. The two shops of a difficulty sell different ones. */
const buffsOfShop = (difficulty: number, stage: number): string =>
  [0, 1, 2].map((i) => buffId(((difficulty + Math.floor(stage / 8)) % 3) + 3 * i + 1)).join('|');

export const stages = block(
  DungeonDiLaoCVO,
  allStages.map(({ difficulty, stage }) => {
    const isBattle = !isRest(stage);
    const restType = isShop(stage) ? StageType.SHOP : StageType.CHEST;
    const cards = isBattle ? enemiesOf(difficulty, stage) : [];
    const [icon] = hasBoss(stage) ? cards.slice(1) : cards;
    return {
      $_diff: difficulty,
      id: stage,
      $_name: NAMES[stage - 1],
      $_type: isBattle ? StageType.BATTLE : restType,
      $_combat: isBattle ? roundToTwoDigits(strengthOf(stage) * power(levelOf(difficulty))) : 0,
      $_time: TIME_LIMIT,
      $_icon: isBattle ? `${Math.floor(icon / 1000)}` : '',
      $_bossIds: cards.join(','),
      $_sceneId: Scene.BATTLE + ((difficulty + 3) % COUNTRIES.length),
      $_drop: dropId(difficulty, stage),
      $_conditionData: isBattle ? `win,1|nodead,0|time,${hasBoss(stage) ? 40 : 30}` : '',
      $_des: '',
      $_canSkip: true,
      $_canExit: true,
      $_buffId: isShop(stage) ? buffsOfShop(difficulty, stage) : '',
    };
  }),
);
export type StageRow = (typeof stages.rows)[number];
export const findStage = (difficulty: number, stage: number): StageRow | undefined =>
  stages.rows.find((row) => row.$_diff === difficulty && row.id === stage);

/**
 * After clearing the first difficulty of a run, the player chooses a second one, which is 1, 2 or 3 higher. These are
 * the bonuses on its rewards for the three choices, in percent.
 */
export const BONUS = [0, 20, 50] as const;
export const difficulties = block(
  DiLaoDiffCVO,
  Array.from({ length: DIFFICULTIES }, (_, i) => {
    const next = BONUS.map((_, skipped) => i + 2 + skipped).filter((difficulty) => difficulty <= DIFFICULTIES);
    return {
      id: i + 1,
      $_minFight: roundToTwoDigits(FIRST_STRENGTH * 2 * power(levelOf(i + 1))),
      $_maxFight: roundToTwoDigits(LAST_STRENGTH * 2 * power(levelOf(i + 1))),
      $_selectDiff: next.join('|'),
      $_icon: next.map((difficulty) => `qxdl_diff_${difficulty}`).join('|'),
      $_awardRatio: next.map((_, skipped) => BONUS[skipped]).join('|'),
    };
  }),
);
export const constants = block(LabelCVO, [{ id: CrawlLabel.RESET_ITEM, $_valueStr: `${RESET.id}` }]);
