import { LuckyTableBoxCVO, LuckyTablePanMsgCVO, LuckyTableResCVO } from '../../../../src/activity/draws/wheel/tables';
import { GameConst } from '../../../../src/core/config/GameConst';
import { periods } from '../../../content/calendar';
import { amounts, goods } from '../../../content/goods';
import { heroItem } from '../../../content/ids';
import { block } from '../../../tables/write';
import type { Lot } from '../odds';

/** A player wins a grand prize at least once in this many draws. */
export const GUARANTEED_AFTER = 100;
export const SCORE_PER_DRAW = 10;

interface Wheel {
  /** Number in the names of the wheel's pictures. It also selects the text that explains the rules. */
  look: number;
  /** Number of free draws per day. */
  free: number;
  /** Price of a draw in lucky coins. */
  coins: number;
  /** Price of a draw in diamonds. Ten draws at once cost as many diamonds as nine. */
  gold: number;
  /** Maximum number of draws per player; 0 for unlimited. */
  max: number;
  /**
   * Awards, clockwise from the top, then the one in the middle. The rate is the chance per 10,000. Awards of grade 1 to
   * 3 have a mark.
   */
  lots: readonly (readonly [rate: number, gains: string, grade?: number])[];
  /** Boxes, each with the number of draws after which the player can claim it. */
  boxes: readonly (readonly [draws: number, gains: string])[];
}
const hero = (card: number) => `item,${heroItem(card)},1`;
const wheels: readonly Wheel[] = [
  {
    look: 1,
    free: 1,
    coins: 1,
    gold: 50,
    max: 0,
    lots: [
      [200, 'gold,500', 1],
      [1600, goods(15, 'coin')],
      [1200, goods(25, 40_000_021)],
      [300, goods(300, 40_000_001), 2],
      [1400, goods(20, 40_000_031)],
      [1000, 'xyb,1'],
      [500, goods(150, 40_000_002), 3],
      [1400, goods(15, 'hero_exp')],
      [1250, goods(20, 40_000_041)],
      [1000, goods(30, 40_000_051)],
      [150, hero(206)],
    ],
    boxes: [
      [5, `${amounts({ xyb: 1 })}|${goods(50, 'coin')}`],
      [20, `${amounts({ xyb: 2 })}|${goods(100, 40_000_021)}`],
      [50, `${amounts({ xyb: 5 })}|${goods(200, 40_000_001)}`],
      [100, `${hero(106)}|${goods(300, 40_000_022)}`],
    ],
  },
  {
    look: 2,
    free: 1,
    coins: 3,
    gold: 150,
    max: 200,
    lots: [
      [200, 'gold,1500', 1],
      [1600, goods(60, 'coin')],
      [1200, goods(80, 40_000_022)],
      [300, goods(1000, 40_000_001), 2],
      [1400, goods(60, 40_000_032)],
      [1000, 'xyb,2'],
      [500, goods(450, 40_000_081), 3],
      [1400, goods(60, 'hero_exp')],
      [1250, goods(60, 40_000_042)],
      [1000, goods(100, 40_000_061)],
      [150, hero(310)],
    ],
    boxes: [
      [5, `${amounts({ xyb: 3 })}|${goods(150, 'coin')}`],
      [20, `${amounts({ xyb: 6 })}|${goods(300, 40_000_022)}`],
      [50, `${amounts({ xyb: 15 })}|${goods(600, 40_000_001)}`],
      [100, `${hero(109)}|${goods(900, 40_000_032)}`],
    ],
  },
];

/** Returns the id of an award or box of a wheel, given its 0-based index. */
const idOf = (wheel: number, index: number) => 100 * wheel + index + 1;
/** The wheels of all rounds of the event. In each round, the wheels have new ids. */
const allWheels = periods('luckyWheel').flatMap((round) =>
  wheels.map((wheel, i) => ({ ...wheel, ...round, id: wheels.length * (round.n - 1) + i + 1 })),
);
/** Returns the ids of the wheels of a round, given its 1-based number. */
export const wheelsOf = (round: number): readonly number[] =>
  allWheels.filter(({ n }) => n === round).map(({ id }) => id);
/** Returns the awards of a wheel. The server draws from this list and also publishes its chances. */
export const lotsOf = (wheel: number): Lot[] =>
  slots.rows
    .filter(({ id }) => id === wheel)
    .map(({ $_payid, $_rate, $_gains }, i, { length }) => ({
      id: $_payid,
      rate: $_rate,
      gains: $_gains,
      isGrandPrize: i === length - 1,
    }));

export const rows = block(
  LuckyTableResCVO,
  allWheels.map(({ id, look, free, coins, gold, max, first, last }) => ({
    id,
    $_bannerid: `luckytable_tab${look}`,
    $_banner_text: `label_luckytable_tab${look}`,
    $_backid: `luckytable_bg${look}`,
    $_freeCnt: free,
    $_max: max,
    $_rule: 100 + look,
    $_loss1Item: `xyb,${coins}`,
    $_loss1Asset: `gold,${gold}`,
    $_loss2Item: `xyb,${10 * coins}`,
    $_loss2Asset: `gold,${9 * gold}`,
    $_timeType: GameConst.$_SERVER_TIME,
    $_begin: `${first}`,
    $_end: `${last}`,
    $_extra_res: 'label_luckytable_prize0',
    $_first_res: 'label_luckytable_prize1',
    $_second_res: 'label_luckytable_prize2',
    $_third_res: 'label_luckytable_prize3',
    $_jifen_res: 'luckytable_score',
  })),
);
export const slots = block(
  LuckyTablePanMsgCVO,
  allWheels.flatMap(({ id, lots }) =>
    lots.map(([$_rate, $_gains, $_reward = 0], i) => ({
      id,
      $_type: LuckyTablePanMsgCVO.ON_FACE,
      $_payid: idOf(id, i),
      $_gains,
      $_reward,
      $_rate,
      $_color: i === lots.length - 1 ? 3 : $_reward ? 2 : 1,
    })),
  ),
);
export const boxes = block(
  LuckyTableBoxCVO,
  allWheels.flatMap(({ id, boxes }) =>
    boxes.map(([draws, $_gains], i) => ({
      $_zhuanpanid: id,
      id: idOf(id, i),
      $_conds: `xyzp_score,${SCORE_PER_DRAW * draws}`,
      $_gains,
      $_boxRes: `luckytable_box${i + 1}`,
      $_bosOpenRes: `luckytable_open${i + 1}`,
      $_boxEff: `luckytable_ready${i + 1}`,
    })),
  ),
);
