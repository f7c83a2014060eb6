import { GameManager } from '../../core/GameManager';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { i8, i16, i32, list, mapped, row, rows } from '../../framework/layout';
import { VivoCombatInfo, VivoExtra } from './VivoCombatInfo';

class ShortPair extends row({ key: i16, value: i32 }) {}
class LongPair extends row({ key: i32, value: i32 }) {}

type Pair = [key: number, value: number];
const pairs = (type: typeof ShortPair | typeof LongPair) =>
  list(
    mapped(
      rows(type),
      ({ key, value }): Pair => [key, value],
      ([key, value]) => new type({ key, value }),
    ),
  );

/** The server lets the role fight a boss that it holds, and has decided how that ends. */
export class VivoPushBossCombatCMD extends message(Protocol.$_CMD_VIVO_PUSH_BOSS_COMBAT, {
  answer: {
    $_type: i8,
    $_win: i8,
    $_bossBase: i32,
    hp: i32,
    $_leftHp: i32,
    $_attrs: pairs(ShortPair),
    $_gains: pairs(LongPair),
    $_exattrInfos: pairs(ShortPair),
  },
}) {
  protected override f_onAnswer({ $_win, ...values }: Answer<this>): void {
    const info = Object.assign(new VivoCombatInfo(), values, { $_isWin: $_win === 1 });
    f_checkOtherDatas(info);
    GameManager.$_model.f_getVivo().f_playCombat(info);
  }
}

/** How long such a fight may take, where it takes place, and what a bonus counts, by its type. */
const modes: Record<
  number,
  (info: VivoCombatInfo) => { time?: number; scene?: number; bonus?: number; extra?: number }
> = {
  0: () => {
    const label = (id: number) => GameManager.cvo.f_getVivo().f_labelObj.f_get(id)?.f_getNumber();
    return { time: label(16), scene: label(19), bonus: label(18), extra: VivoExtra.$_BONUS };
  },
  1: () => {
    const label = (id: number) => GameManager.cvo.f_getGboss().f_getLabel(id)?.f_getNumber();
    return { time: label(21), scene: label(23), bonus: label(20), extra: VivoExtra.$_BONUS };
  },
  2: () => {
    const value = (id: number) => Number(GameManager.cvo.f_getNewYearConst().f_getInfo(id));
    return { time: value(2), scene: value(3), bonus: value(8), extra: VivoExtra.$_NEWYEAR_BONUS };
  },
  4: ({ $_bossBase }) => ({
    time: Number(GameManager.cvo.f_getGuildWarConst().f_getValue(9)),
    scene: GameManager.cvo.f_getGuildWarChapter().f_getInfoByBossId($_bossBase)?.$_sceneId,
  }),
};

/** Completes a fight from the tables of its mode. */
function f_checkOtherDatas(info: VivoCombatInfo): void {
  const { time = 0, scene = 0, bonus, extra } = modes[info.$_type]?.(info) ?? {};
  info.$_battleTime = time;
  info.$_sceneId = scene;
  const count = extra === undefined ? 0 : info.f_getExattrInfo(extra);
  if (bonus && count > 0) info.$_gains.push([bonus, count]);
}
