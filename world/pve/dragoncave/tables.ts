import { LabelCVO } from '../../../src/core/config/LabelCVO';
import { OpenCVO } from '../../../src/core/config/OpenCVO';
import { MolongLabel } from '../../../src/pve/dragoncave/MolongConst';
import {
  MolongkuBuyLossCVO,
  MolongkuCVO,
  MolongkuHoleLossCVO,
  MolongkuOwnGainCVO,
  MolongkuRankGainCVO,
  MolongkuTaskCVO,
} from '../../../src/pve/dragoncave/tables';
import { findMoney, goods } from '../../content/goods';
import { Scene, Shop } from '../../content/ids';
import { block } from '../../tables/write';

export const ATTEMPTS = 5;
/** Number of seconds for which only the winner of a fight can occupy the hole. */
export const PROTECTION = 300;

export const constants = block(LabelCVO, [
  { id: MolongLabel.RED_DOTS_RULE, $_valueStr: `${OpenCVO.$_MOLONG}` },
  { id: MolongLabel.SEASON_DAYS, $_valueStr: '3' },
  { id: MolongLabel.ATTEMPTS, $_valueStr: `${ATTEMPTS}` },
  { id: MolongLabel.BATTLE_TIME, $_valueStr: '90000' },
  { id: MolongLabel.SCENE, $_valueStr: `${Scene.BATTLE + 4}` },
  { id: MolongLabel.COUNT_DOWN, $_valueStr: '15' },
  { id: MolongLabel.MONEY, $_valueStr: `${findMoney('stone')?.id}` },
  { id: MolongLabel.SHOP, $_valueStr: `${Shop.RUNES}` },
]);

/** The holes with their positions on the map, row by row. The best ones are at the top. */
const places: readonly (readonly [type: number, name: string, x: number, y: number])[] = [
  [1, '龙王宝座', 134, 196],
  [1, '龙炎秘藏', 372, 196],
  [2, '赤晶矿洞', 14, 414],
  [2, '紫晶矿洞', 253, 414],
  [2, '蓝晶矿洞', 492, 414],
  [3, '回声石窟', 134, 632],
  [3, '滴水石窟', 372, 632],
  [3, '苔藓洞穴', 14, 850],
  [3, '蝙蝠洞穴', 253, 850],
  [3, '碎石洞穴', 492, 850],
];
export const holes = block(
  MolongkuCVO,
  places.map(([$_type, $_name, $_posx, $_posy], i) => ({ id: i + 1, $_type, $_name, $_posx, $_posy })),
);

interface HoleType {
  /** Factor for the hourly rewards. */
  output: number;
  /** Strength of its monsters, relative to an average line-up. */
  monsters: number;
  /** Simulated players with these places in the power ranking can occupy the hole. */
  players: readonly [from: number, to: number];
}
export const holeTypes: Readonly<Record<number, HoleType>> = {
  1: { output: 2, monsters: 1, players: [55, 90] },
  2: { output: 1.4, monsters: 0.85, players: [85, 120] },
  3: { output: 1, monsters: 0.65, players: [115, 170] },
};

/** Number of adventure levels (see `pve/adventure`) with different rewards. */
const LEVELS = 20;
/** Returns the hourly rewards for a player with this adventure level. */
const output = (type: number, level: number) => goods((4 + level / 2) * holeTypes[type].output, 'coin', 'stone');
export const outputs = block(
  MolongkuOwnGainCVO,
  holes.rows.flatMap(({ id, $_type }) =>
    Array.from({ length: LEVELS }, (_, i) => ({
      id,
      $_minLev: i ? i + 1 : 0,
      $_maxLev: i === LEVELS - 1 ? 999 : i + 1,
      $_gains: output($_type, i + 1),
      $_gains2: '',
      $_gains2Cd: '',
    })),
  ),
);

export const purchases = block(
  MolongkuBuyLossCVO,
  [20, 20, 40, 40, 60, 60].map((gold, i) => ({
    $_count: i + 1,
    $_vipLev: Math.max(0, i - 2),
    $_loss: `gold,${gold}`,
  })),
);
export const tasks = block(
  MolongkuTaskCVO,
  [1, 3, 5].map(($_count, i) => ({
    id: i + 1,
    $_count,
    $_gains: goods(10 * (i + 1), ...[[40_000_041], [40_000_031], ['gold']][i]),
  })),
);
export const options = block(MolongkuHoleLossCVO, [
  { id: 1, $_name: '短期占领', $_timeCd: 2, $_count: 3 },
  { id: 2, $_name: '长期占领', $_timeCd: 4, $_count: 2, $_loss: 'gold,10' },
  { id: 3, $_name: '通宵占领', $_timeCd: 8, $_count: 1, $_loss: 'gold,20' },
]);
export const ranks = block(
  MolongkuRankGainCVO,
  Array.from({ length: 10 }, (_, i) => ({
    $_rank: i + 1,
    $_minutes: 60 * (11 - i),
    $_gains: goods(200 - 15 * i, 'stone', 'gold'),
  })),
);
