import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { MathUtil_T } from '../../framework/util/MathUtil_T';
import { ownPlayer } from '../../login/portrait/player';
import { GTradeConst } from './GTradeConst';
import { GTradeDiduiInfo, GTradeShangdInfo } from './records';

const COUNT = 10;
const draw = MathUtil_T.f_getRandomBetween;
const sexOf = (i: number) => (i % 2) + 1;
const someone = (i: number) => ({
  id: i + 1,
  $_name: GameManager.cvo.f_getName().f_getRandome(sexOf(i)),
  $_serverId: draw(1, 30),
  $_lvl: draw(30, 80),
});
const looks = (i: number) => ({
  $_career: sexOf(i),
  $_headIcon: models.f_icon.$_iconBase,
  $_iconBack: models.f_icon.$_iconBackBase,
});
const started = () => serverSeconds() - draw(1000, 2000);

export function sampleCaravan(i: number): GTradeShangdInfo {
  const $_carId = draw(1, 4);
  const who = someone(i);
  const $_goodsCount = draw(20_000, 40_000);
  const $_robCount = Math.floor($_goodsCount / 10);
  return new GTradeShangdInfo({ ...who, ...looks(i), $_carId, $_goodsCount, $_robCount, $_startTime: started() });
}
/** The player's own caravan at its start. */
export function ownCaravan($_carId: number, goods: number): GTradeShangdInfo {
  const { id: _, ...looks } = ownPlayer() ?? { id: 0, name: '', sex: 1, icon: 0, frame: 0 };
  const $_robCount = Math.floor(goods / 10);
  return new GTradeShangdInfo({
    id: 0,
    $_name: looks.name,
    $_serverId: models.$_role?.$_serverID ?? 0,
    $_lvl: models.$_role?.f_level ?? 0,
    $_career: looks.sex,
    $_headIcon: looks.icon,
    $_iconBack: looks.frame,
    $_carId,
    $_goodsCount: goods,
    $_robCount,
    $_startTime: serverSeconds(),
  });
}
/** Returns the goods that other players take from the caravan on its way. They rob it at most `$_carId` times. */
export const goodsLostOnTheWay = ({ $_carId, $_robCount }: GTradeShangdInfo): number =>
  draw(0, $_carId + 1) * $_robCount;

const makeEnemy = (i: number, $_type: number) =>
  new GTradeDiduiInfo({
    ...someone(i),
    ...looks(i),
    $_type,
    $_startTime: started(),
    $_robCount: draw(20_000, 40_000),
  });

const { $_DIDUI_FUCHOU, $_DIDUI_XIEZHU, $_DIDUI_TUFEI_LOSS, $_DIDUI_TUFEI_WIN } = GTradeConst;
function enemyType(): number {
  if (draw(0, 100) >= 30) return $_DIDUI_FUCHOU;
  return draw(0, 100) < 50 ? $_DIDUI_TUFEI_LOSS : $_DIDUI_TUFEI_WIN;
}
export const sampleEnemy = (i: number): GTradeDiduiInfo => makeEnemy(i, enemyType());
export const sampleCall = (i: number): GTradeDiduiInfo => makeEnemy(i, $_DIDUI_XIEZHU);

const each = <T>(make: (i: number) => T): T[] => Array.from({ length: COUNT }, (_, i) => make(i));
export const sampleCaravans = (): GTradeShangdInfo[] => each(sampleCaravan);
export const sampleEnemies = (): GTradeDiduiInfo[] => each(sampleEnemy);
export const sampleCalls = (): GTradeDiduiInfo[] => each(sampleCall);
