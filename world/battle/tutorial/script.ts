import { ScriptAction as Do, GuideBattleCVO } from '../../../src/battle/tutorial/tables';
import { MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { CardType, card as cardOf, sizeOf } from '../../content/cast';
import { enemyStats } from '../../content/curve';
import { enemyId, Scene } from '../../content/ids';
import { block } from '../../tables/write';

/** A line of a script: a value of `ScriptAction`, whose comments describe the arguments. */
type Line = readonly [action: number, ...args: readonly (string | number | readonly (string | number)[])[]];

/** Builds the script of a battle from its steps. All lines of a step run at the same time. */
const battle = ($_battleId: number, steps: readonly (readonly Line[])[]) =>
  steps.flatMap((lines, i) =>
    lines.map(([$_action, ...args]) => ({
      $_battleId,
      $_battleIndex: i + 1,
      $_action,
      $_argStr: args.map(String).join('|'),
    })),
  );

/** Y coordinates of the upper, middle and lower row. */
const [UP, MIDDLE, DOWN] = [520, 630, 740];
// Directions in which figures face
const RIGHT = 1;
const LEFT = -1;

/**
 * Returns the id of a hero or monster that only this script uses. Other features use the ids of the ranks up to 59, see
 * `enemyId`.
 */
const own = (card: number) => enemyId(card, 60);
/** These heroes and monsters: card, rank that sets their strength, and HP if they differ from those of the rank. */
const figures: readonly (readonly [card: number, rank: number, hp?: number])[] = [
  [5, 28],
  [6, 28],
  [403, 28],
  [601, 12, 14_000],
  [502, 2, 2400],
  [503, 2, 2400],
  [506, 2, 2400],
  [507, 2, 2400],
];
export const guests = block(
  MonsterRow,
  figures.map(([id, rank, hp]) => {
    const card = cardOf(id);
    const { type: $_type } = card;
    const $_skillModel = $_type === CardType.HERO;
    const row = {
      id: own(id),
      $_heroBase: id,
      $_scale: sizeOf($_type),
      $_type,
      $_skillModel,
      ...enemyStats(card, rank),
    };
    return hp ? { ...row, $_hpMax: hp } : row;
  }),
);

/** Hero who fights beside the main role from the beginning. */
const COMPANION = 103;
/**
 * Cards into which the main role transforms: the first one if the id of his own card is odd, otherwise the second one.
 */
const GROWN = [own(5), own(6)];
/** Hero who joins later and has a combination skill with the main role. */
const ARCHER = own(403);

/**
 * First battle of a new player. After two easy enemies, a dragon comes with four monsters. The main role then
 * transforms into a much stronger hero, and an archer joins him. Their combination skill kills all enemies.
 */
export const scripts = block(
  GuideBattleCVO,
  battle(1, [
    [
      [Do.SCENE, Scene.BATTLE],
      [Do.ADD_MAIN_ROLE, [-130, MIDDLE, RIGHT]],
      [Do.ADD_HERO, COMPANION, [-60, UP, RIGHT]],
      [Do.ADD_ENEMY, enemyId(502, 0), [500, UP, LEFT]],
      [Do.ADD_ENEMY, enemyId(503, 0), [560, DOWN, LEFT]],
      [Do.MOVE, 'lock', 0, 'all', 300, 1000],
      [Do.EFFECT, 'black'],
    ],
    [[Do.FIGHT, 0]],
    [
      [Do.ADD_ENEMY, own(601), [600, MIDDLE, LEFT], [502, 800, 200, 500]],
      [Do.ADD_ENEMY, own(502), [460, UP - 40, LEFT], [402, 800, UP - 40, 700]],
      [Do.ADD_ENEMY, own(506), [430, DOWN + 40, LEFT], [402, 800, DOWN + 40, 700]],
      [Do.ADD_ENEMY, own(503), [610, UP - 100, LEFT], [402, 900, UP - 100, 700]],
      [Do.ADD_ENEMY, own(507), [580, DOWN + 100, LEFT], [402, 900, DOWN + 100, 700]],
    ],
    [
      [Do.ANGER_FULL, 1],
      [Do.ADD_HERO, ARCHER, [-100, DOWN, RIGHT]],
      [Do.MOVE, 'lock', 0, ARCHER, 200, 500],
      [Do.EFFECT, 502, [200, MIDDLE]],
    ],
    [
      [Do.TRANSFORM, 0, GROWN],
      [Do.EFFECT, 'white'],
    ],
    [[Do.FIGHT, 0]],
    [[Do.MARKS, 1200]],
  ]),
);
