import { DropCVO } from '../../../src/core/config/DropDictCVO';
import { ItemsConst } from '../../../src/items/stores/ItemsConst';
import { ItemsCVO } from '../../../src/items/stores/tables';
import { CheckPointCVO } from '../../../src/scene/campaign/tables';
import { bosses, card, Location, monsters } from '../../content/cast';
import {
  CHECKPOINTS_PER_PAGE,
  checkpoint,
  checkpointName,
  enemiesOfWave,
  idle,
  joiningHeroes,
  monstersOf,
} from '../../content/curve';
import { gainsOf } from '../../content/goods';
import { COUNTRIES, DRAGON_STORIES, heroItem, joinStory, LAST_CHECKPOINT, Scene } from '../../content/ids';
import { block, type TableRows } from '../../tables/write';
import { positionOf } from './places';
import { dropOf, drops, stageAward } from './rewards';

const PointType = { POINT: 1, MILESTONE: 2, BOSS: 3 } as const;

/**
 * Power of the enemies in the idle battle, relative to the line-up of an average player. They survive a few hits.
 * The heroes do not regain HP between two waves, but enemies of this power rarely defeat them.
 */
const IDLE_POWER = 0.12;
/** Time limit of a boss battle for each of its waves, in milliseconds. */
const WAVE_TIME = 60_000;
/**
 * Power and level that a boss battle requires, relative to the recommended power and to the level of an average player.
 * They only stop players who have no chance. The boss button does not show the required power, so players who have
 * reached the required level should also have enough power.
 */
const REQUIRED_RATIO = { power: 0.25, level: 0.8 };
/** Additional reward of a boss at the end of a page. */
const PAGE_BOSS_REWARD = 'gold,50';
/** Value of `$_movePos`: when a checkpoint has been passed, its reward flies to the bag. */
const FLIES_TO_BAG = 1;

/** In the boss battle of this checkpoint, a hint points to the escape button. */
const ESCAPE_HINT = 4;
/**
 * Stories in the boss battles, by checkpoint. An entry consists of the moment and the story: 3 is the moment when the
 * first enemies reach the heroes, 5 is the victory. The dragon of the first battle returns at the end of the first
 * page.
 */
const stories: Record<number, string[]> = {
  [CHECKPOINTS_PER_PAGE]: [`3,${DRAGON_STORIES.met}`, `5,${DRAGON_STORIES.won}`],
};

const PLACES = ['晨雾森林', '暮光丘陵', '寒霜雪原', '落日荒漠', '熔岩裂谷'];
const PLACE_PARTS = ['边缘', '小径', '深处', '尽头'];

function checkpointRow(id: number) {
  const { page, level, power, stars, waves, gains: victoryGains } = checkpoint(id);
  const index = (id - 1) % CHECKPOINTS_PER_PAGE;
  const isBoss = index === CHECKPOINTS_PER_PAGE - 1;
  const isMilestone = id % 5 === 0;
  // The country, which is the kind of landscape, changes after each boss and in the middle of a page.
  const countriesPassed = 2 * (page - 1) + Number(index >= CHECKPOINTS_PER_PAGE / 2);
  const country = countriesPassed % COUNTRIES.length;
  // Leave out ranged fighters. They would stand in the back row, where icons of the home screen would cover them.
  const enemies = monstersOf(id, 4).filter((monster) => card(monster).location !== Location.RANGED);
  // `idle` expects the last checkpoint that the role has passed.
  const { exp, coin, qingbao, hero_exp, reward_coin } = idle(id - 1);
  const award = stageAward(id);
  const newHero = joiningHeroes.find(([after]) => after === id)?.[1];
  const extra = newHero ? `item,${heroItem(newHero)},1` : isBoss ? PAGE_BOSS_REWARD : '';
  const gains = extra ? `${victoryGains}|${extra}` : victoryGains;
  const boss = bosses[(page - 1) % bosses.length];
  const place = `${PLACES[country]}${PLACE_PARTS[Math.floor(countriesPassed / COUNTRIES.length) % PLACE_PARTS.length]}`;
  const [firstEnemy, secondEnemy] = enemies.map((monster) => card(monster).name);
  return {
    id,
    $_name: checkpointName(id),
    $_nextID: id + 1,
    $_sceneID: Scene.IDLE + country,
    pos: positionOf(page, index),
    $_page: page,
    $_pointType: isBoss ? PointType.BOSS : isMilestone ? PointType.MILESTONE : PointType.POINT,
    $_infoShow: isBoss,
    $_canSkip: true,
    $_canExit: true,
    $_monsters: enemiesOfWave(level, IDLE_POWER, enemies).join('|'),
    // On a new page, the boss button appears after 3 seconds, so that the player first sees the new landscape.
    $_time: index ? 0 : 3000,
    $_power: Math.round(REQUIRED_RATIO.power * power),
    $_recommendPower: power,
    $_bossIDs: waves.map((wave) => wave.join()).join('|'),
    exp,
    $_money: coin,
    $_qingbao: qingbao,
    $_heroExp: hero_exp,
    $_rewardCoin: reward_coin,
    $_gains: gains,
    $_boxGains: award,
    $_challengeTime: WAVE_TIME * waves.length,
    $_openLev: Math.ceil(REQUIRED_RATIO.level * level),
    $_ling: stars,
    $_dropId: dropOf(level),
    $_stageAward: award,
    $_stageAwardDesc: gainsOf(award)[0]?.good?.name ?? '',
    $_cpDes: isBoss
      ? `${boss.name}盘踞在${place}，两侧还有守卫。击败它，前往新的地方！`
      : `${place}，${firstEnemy}与${secondEnemy}成群出没。`,
    // The bubble shows the hero who joins after this checkpoint, or the item that the player gets here.
    $_bubbleEffGain: newHero
      ? `item,${heroItem(newHero)},1`
      : isMilestone
        ? (gains.split('|').find((gain) => gain.startsWith('item')) ?? '')
        : '',
    $_movePos: FLIES_TO_BAG,
    $_story: stories[id] ?? (newHero ? [`5,${joinStory(newHero)}`] : []),
    // The hint points to the only button at the right edge. This early in the game, that is the escape button.
    ...(id === ESCAPE_HINT && { $_ishow: 1, $_destext: '遇到强敌，可以从这里撤退' }),
  };
}

/** The client shows enemies as icons of items, so each of them has an item. */
const enemyItems = [...monsters, ...bosses].map(({ id, name }) => ({
  id: heroItem(id),
  $_imgId1: id,
  $_name: name,
  $_quality: 4,
  $_overlap: 1,
  $_iconSize: '92x97',
  $_group: ItemsConst.$_GROUP_HERO,
  $_objBase: id,
}));

export const checkpoints = block(
  CheckPointCVO,
  Array.from({ length: LAST_CHECKPOINT }, (_, i) => checkpointRow(i + 1)),
);

export const campaignTables: TableRows = {
  f_getCheckPoint: [checkpoints],
  drop_data: [block(DropCVO, drops)],
  item_data: [block(ItemsCVO, enemyItems)],
};
