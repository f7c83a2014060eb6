import { ScriptAction as Action, GuideBattleCVO } from '../../../src/battle/tutorial/tables';
import { MonsterRow } from '../../../src/hero/cards/CardConfigCVO';
import { CardType, card as cardOf, sizeOf } from '../../content/cast';
import { enemyStats } from '../../content/curve';
import { enemyId, Scene } from '../../content/ids';
import { block } from '../../tables/write';

/** A line of a script: a value of `ScriptAction`, whose comments describe the arguments. */
type Line = readonly [action: number, ...args: readonly (string | number | readonly (string | number)[])[]];

/** Builds the script of a battle from its steps. All lines of a step run at the same time. */
const toRows = ($_battleId: number, steps: readonly (readonly Line[])[]) =>
  steps.flatMap((lines, i) =>
    lines.map(([$_action, ...args]) => ({
      $_battleId,
      $_battleIndex: i + 1,
      $_action,
      $_argStr: args.map(String).join('|'),
    })),
  );

/** Y coordinates of the upper, middle and lower row. */
const [UP, MIDDLE, DOWN] = [695, 805, 915];
// Directions in which figures face
const RIGHT = 1;
const LEFT = -1;

/**
 * Returns the id of a hero or monster that only this script uses. The number 60 makes the id unique, because the ids of
 * all other enemies contain a rank from 0 to 59.
 */
const scriptId = (card: number) => enemyId(card, 60);
/**
 * Heroes and monsters that only this script uses. The rank determines their strength. `hp` replaces the HP that the
 * rank would give.
 */
const combatants: readonly (readonly [card: number, rank: number, hp?: number])[] = [
  [5, 28],
  [6, 28],
  [403, 28],
  [601, 12, 14_000],
  [502, 2, 2400],
  [503, 2, 2400],
  [506, 2, 2400],
  [507, 2, 2400],
];
export const scriptCards = block(
  MonsterRow,
  combatants.map(([id, rank, hp]) => {
    const card = cardOf(id);
    const { type: $_type } = card;
    const $_skillModel = $_type === CardType.HERO;
    const row = {
      id: scriptId(id),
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
const TRANSFORMED = [scriptId(5), scriptId(6)];
/** Hero who joins later and has a combination skill with the main role. */
const ARCHER = scriptId(403);

/**
 * First battle of a new player. After two easy enemies, a dragon comes with four monsters. The main role then
 * transforms into a much stronger hero, and an archer joins him. Their combination skill defeats all enemies, who
 * then get up and flee.
 */
export const scripts = block(
  GuideBattleCVO,
  toRows(1, [
    [
      [Action.SCENE, Scene.BATTLE],
      [Action.ADD_MAIN_ROLE, [-130, MIDDLE, RIGHT]],
      [Action.ADD_HERO, COMPANION, [-60, UP, RIGHT]],
      [Action.ADD_ENEMY, enemyId(502, 0), [500, UP, LEFT]],
      [Action.ADD_ENEMY, enemyId(503, 0), [560, DOWN, LEFT]],
      [Action.EFFECT, 'black'],
    ],
    [[Action.MOVE, 'lock', 0, 'all', 300, 1000]],
    [[Action.FIGHT, 0]],
    [
      [Action.ADD_ENEMY, scriptId(601), [600, MIDDLE, LEFT], [502, 800, 200, 700]],
      [Action.ADD_ENEMY, scriptId(502), [460, UP - 40, LEFT], [402, 800, UP - 40, 700]],
      [Action.ADD_ENEMY, scriptId(506), [430, DOWN + 40, LEFT], [402, 800, DOWN + 40, 700]],
      [Action.ADD_ENEMY, scriptId(503), [610, UP - 100, LEFT], [402, 900, UP - 100, 700]],
      [Action.ADD_ENEMY, scriptId(507), [580, DOWN + 100, LEFT], [402, 900, DOWN + 100, 700]],
    ],
    [
      [Action.ANGER_FULL, 1],
      [Action.ADD_HERO, ARCHER, [-100, DOWN, RIGHT]],
      [Action.MOVE, 'lock', 0, ARCHER, 200, 500],
    ],
    [[Action.EFFECT, 502, [200, MIDDLE]]],
    [
      [Action.TRANSFORM, 0, TRANSFORMED],
      [Action.EFFECT, 'white'],
    ],
    [[Action.FIGHT, 1]],
    [[Action.ESCAPE, 'run', 30_000]],
    [[Action.MARKS, 1200]],
  ]),
);
