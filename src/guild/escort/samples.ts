import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { ownPlayer } from '../../login/portrait/player';
import { GTradeConst } from './GTradeConst';
import { GTradeDiduiInfo, GTradeShangdInfo } from './records';

/*
 * Generates the other players of the escort, in three lists: caravans, enemies and calls for help. In each list, the
 * players are numbered from 0. `i` is the number of a player.
 */

/** Number of entries in each list. */
const COUNT = 10;
const randomBetween = MathUtil_T.f_getRandomBetween;
const sexOf = (i: number) => (i % 2) + 1;
const identity = (i: number) => ({
  id: i + 1,
  $_name: GameManager.cvo.f_getName().f_getRandome(sexOf(i)),
  $_serverId: randomBetween(1, 30),
  $_lvl: randomBetween(30, 80),
});
const appearance = (i: number) => ({
  $_career: sexOf(i),
  $_headIcon: models.f_icon.$_iconBase,
  $_iconBack: models.f_icon.$_iconBackBase,
});
const randomStartTime = () => serverSeconds() - randomBetween(1000, 2000);

export function sampleCaravan(i: number): GTradeShangdInfo {
  const $_carId = randomBetween(1, 4);
  const $_goodsCount = randomBetween(20_000, 40_000);
  const $_robCount = Math.floor($_goodsCount / 10);
  return new GTradeShangdInfo({
    ...identity(i),
    ...appearance(i),
    $_carId,
    $_goodsCount,
    $_robCount,
    $_startTime: randomStartTime(),
  });
}
/** Returns the player's own caravan at its start. */
export function ownCaravan($_carId: number, goods: number): GTradeShangdInfo {
  const self = ownPlayer() ?? { id: 0, name: '', sex: 1, icon: 0, frame: 0 };
  const $_robCount = Math.floor(goods / 10);
  return new GTradeShangdInfo({
    id: 0,
    $_name: self.name,
    $_serverId: models.$_role?.$_serverID ?? 0,
    $_lvl: models.$_role?.f_level ?? 0,
    $_career: self.sex,
    $_headIcon: self.icon,
    $_iconBack: self.frame,
    $_carId,
    $_goodsCount: goods,
    $_robCount,
    $_startTime: serverSeconds(),
  });
}
/**
 * Returns the amount of goods that other players take from the caravan on its way. They rob it 0 to `$_carId` times.
 */
export const goodsLostOnTheWay = ({ $_carId, $_robCount }: GTradeShangdInfo): number =>
  randomBetween(0, $_carId + 1) * $_robCount;

const createEnemy = (i: number, $_type: number) =>
  new GTradeDiduiInfo({
    ...identity(i),
    ...appearance(i),
    $_type,
    $_startTime: randomStartTime(),
    $_robCount: randomBetween(20_000, 40_000),
  });

const { $_DIDUI_FUCHOU, $_DIDUI_XIEZHU, $_DIDUI_TUFEI_LOSS, $_DIDUI_TUFEI_WIN } = GTradeConst;
/** Returns a random type: 70 % players, 30 % bandits. */
function randomEnemyType(): number {
  if (randomBetween(0, 100) >= 30) return $_DIDUI_FUCHOU;
  return randomBetween(0, 100) < 50 ? $_DIDUI_TUFEI_LOSS : $_DIDUI_TUFEI_WIN;
}
export const sampleEnemy = (i: number): GTradeDiduiInfo => createEnemy(i, randomEnemyType());
/** Returns a member of the guild who asks for help. */
export const sampleCall = (i: number): GTradeDiduiInfo => createEnemy(i, $_DIDUI_XIEZHU);

const createList = <T>(create: (i: number) => T): T[] => Array.from({ length: COUNT }, (_, i) => create(i));
export const sampleCaravans = (): GTradeShangdInfo[] => createList(sampleCaravan);
export const sampleEnemies = (): GTradeDiduiInfo[] => createList(sampleEnemy);
export const sampleCalls = (): GTradeDiduiInfo[] => createList(sampleCall);
