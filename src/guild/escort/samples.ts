import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { GTradeConst } from './GTradeConst';
import { GTradeDiduiInfo, GTradeShangdInfo } from './records';

/** Number of entries in each list. */
const COUNT = 10;
const randomBetween = MathUtil_T.f_getRandomBetween;
/** Returns the data that all entries have. `i` is the index of the entry. */
const traveller = (i: number) => ({
  id: i + 1,
  $_name: `模拟玩家${i + 1}`,
  $_serverId: randomBetween(1, 30),
  $_lvl: randomBetween(30, 80),
  $_career: (i % 2) + 1,
  $_headIcon: models.f_icon.$_iconBase,
  $_iconBack: models.f_icon.$_iconBackBase,
  $_startTime: serverSeconds() - randomBetween(1000, 2000),
});

export function sampleCaravan(i: number): GTradeShangdInfo {
  const $_goodsCount = randomBetween(20_000, 40_000);
  const $_robCount = Math.floor($_goodsCount / 10);
  return new GTradeShangdInfo({ ...traveller(i), $_carId: randomBetween(1, 4), $_goodsCount, $_robCount });
}

const { $_DIDUI_FUCHOU, $_DIDUI_XIEZHU, $_DIDUI_TUFEI_LOSS, $_DIDUI_TUFEI_WIN } = GTradeConst;
const createEnemy = (i: number, $_type: number) =>
  new GTradeDiduiInfo({ ...traveller(i), $_type, $_robCount: randomBetween(20_000, 40_000) });
/** Returns a random type: 70 % players, 30 % bandits. */
function randomEnemyType(): number {
  if (randomBetween(0, 100) >= 30) return $_DIDUI_FUCHOU;
  return randomBetween(0, 100) < 50 ? $_DIDUI_TUFEI_LOSS : $_DIDUI_TUFEI_WIN;
}

const createList = <T>(create: (i: number) => T): T[] => Array.from({ length: COUNT }, (_, i) => create(i));
/** Returns the caravans that can be robbed, those with the most goods first. */
export const sampleCaravans = (): GTradeShangdInfo[] =>
  createList(sampleCaravan).sort((a, b) => b.$_goodsCount - a.$_goodsCount);
/** Returns the player's enemies, sorted by type. */
export const sampleEnemies = (): GTradeDiduiInfo[] =>
  createList((i) => createEnemy(i, randomEnemyType())).sort((a, b) => a.$_type - b.$_type);
/** Returns members of the guild who ask for help, those with the shortest remaining time first. */
export const sampleCalls = (): GTradeDiduiInfo[] =>
  createList((i) => createEnemy(i, $_DIDUI_XIEZHU)).sort((a, b) => a.$_startTime - b.$_startTime);
