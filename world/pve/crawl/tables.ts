import { DropCVO } from '../../../src/core/config/DropDictCVO';
import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { FULL_RATE } from '../../../src/core/config/rates';
import { STAGES, StageType } from '../../../src/pve/crawl/CrawlConst';
import { CrawlLabel, DiLaoDiffCVO, DungeonDiLaoCVO } from '../../../src/pve/crawl/tables';
import { bosses, monsters } from '../../content/cast';
import { enemiesOfWave, opensAt, power } from '../../content/curve';
import { goods, roundToTwoDigits } from '../../content/goods';
import { COUNTRIES, Scene } from '../../content/ids';
import { block } from '../../tables/write';
import { buffId } from './buffs';
import { Potion, RESET } from './goods';

export const DIFFICULTIES = 12;
const OPENS = opensAt(14);
/** Number of role levels between two difficulties. */
const STEP = 6;
/**
 * Returns the role level for which a difficulty is balanced. The first stages are easy enough for players who have just
 * unlocked the crawl.
 */
export const levelOf = (difficulty: number): number => OPENS - 4 + STEP * (difficulty - 1);

/**
 * Strength of the enemies in the first and the last stage, relative to an average line-up. Heroes keep their wounds, so
 * each stage must be easy by itself.
 */
const SHARES = [0.5, 0.9] as const;
const LIMIT = 90_000;

const NAMES = [
  ...['破碎石阶', '积水回廊', '蛛网岔路', '流浪商人', '骸骨厅堂', '断桥', '毒雾深井', '遗落宝箱'],
  ...['沉睡牢房', '血色祭坛', '回音洞窟', '地下黑市', '熔火裂隙', '暗影长廊', '王座之门', '地牢宝藏'],
];
const isRest = (stage: number) => stage % 4 === 0;
/** The first rest stage of each half is a shop, because the player has earned stars by then. */
const isShop = (stage: number) => stage % 8 === 4;

const crowd = (from: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => monsters[(from * 3 + i * 7) % monsters.length].id);
/** The stage before a chest or shop has a boss. */
function foesOf(difficulty: number, stage: number): number[] {
  const [first, last] = SHARES;
  const share = first + ((last - first) * (stage - 1)) / (STAGES - 2);
  const guards = crowd(5 * difficulty + stage, 5);
  if (!isRest(stage + 1)) return enemiesOfWave(levelOf(difficulty), share, guards);
  const boss = bosses[(difficulty + stage) % bosses.length].id;
  return enemiesOfWave(levelOf(difficulty), share, [guards[0], boss, guards[1]]);
}

const dropOf = (difficulty: number, stage: number) => 2_200_000 + 100 * difficulty + stage;
/** Returns the guaranteed rewards, and the others with their chance per 10,000. */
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
  const chance = [Potion.HEAL, Potion.ANGER, Potion.REVIVE][stage % 3];
  return { certain: goods(level / 8, 'yuanzheng', 'coin'), chances: [[`item,${chance},1`, 1500]] };
}

const all = Array.from({ length: DIFFICULTIES }, (_, i) => i + 1).flatMap((difficulty) =>
  Array.from({ length: STAGES }, (_, i) => ({ difficulty, stage: i + 1 })),
);
export const drops = block(
  DropCVO,
  all.flatMap(({ difficulty, stage }) => {
    const { certain, chances } = gainsOf(difficulty, stage);
    const id = dropOf(difficulty, stage);
    return [
      ...certain.split('|').flatMap(($_gain) => ($_gain ? { id, $_gain, $_rate: FULL_RATE } : [])),
      ...chances.map(([$_gain, $_rate]) => ({ id, $_gain, $_rate })),
    ];
  }),
);

/** Returns three buffs. Each shop sells different ones. */
const buffsOfShop = (difficulty: number, stage: number): string =>
  [0, 1, 2].map((i) => buffId(((difficulty + Math.floor(stage / 8)) % 3) + 3 * i + 1)).join('|');

export const stages = block(
  DungeonDiLaoCVO,
  all.map(({ difficulty, stage }) => {
    const isFight = !isRest(stage);
    const cards = isFight ? foesOf(difficulty, stage) : [];
    const [first, last] = SHARES;
    const share = first + ((last - first) * (stage - 1)) / (STAGES - 2);
    return {
      $_diff: difficulty,
      id: stage,
      $_name: NAMES[stage - 1],
      $_type: isFight ? StageType.BATTLE : isShop(stage) ? StageType.SHOP : StageType.CHEST,
      $_combat: isFight ? roundToTwoDigits(share * power(levelOf(difficulty))) : 0,
      $_time: LIMIT,
      $_icon: isFight ? `${Math.floor(cards[isRest(stage + 1) ? 1 : 0] / 1000)}` : '',
      $_bossIds: cards.join(','),
      $_sceneId: Scene.BATTLE + ((difficulty + 3) % COUNTRIES.length),
      $_drop: dropOf(difficulty, stage),
      $_conditionData: isFight ? `win,1|nodead,0|time,${isRest(stage + 1) ? 40 : 30}` : '',
      $_des: '',
      $_canSkip: true,
      $_canExit: true,
      $_buffId: isShop(stage) ? buffsOfShop(difficulty, stage) : '',
    };
  }),
);

/** Bonus on the rewards of the second difficulty in percent, by its distance from the first one. */
export const BONUS = [0, 20, 50] as const;
export const difficulties = block(
  DiLaoDiffCVO,
  Array.from({ length: DIFFICULTIES }, (_, i) => {
    const next = BONUS.map((_, step) => i + 2 + step).filter((one) => one <= DIFFICULTIES);
    const [first, last] = SHARES;
    return {
      id: i + 1,
      $_minFight: roundToTwoDigits(first * 2 * power(levelOf(i + 1))),
      $_maxFight: roundToTwoDigits(last * 2 * power(levelOf(i + 1))),
      $_selectDiff: next.join('|'),
      $_icon: next.map((one) => `qxdl_diff_${one}`).join('|'),
      $_awardRatio: next.map((_, step) => BONUS[step]).join('|'),
    };
  }),
);
export const constants = block(LabelCVO, [{ id: CrawlLabel.RESET_ITEM, $_valueStr: `${RESET.id}` }]);
