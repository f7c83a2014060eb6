import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { type BattleMode, modes } from './modes';
import type { TableValues } from './players';
import { SceneType } from './SceneType';
import { type VivoCombatInfo, VivoExtra } from './VivoCombatInfo';

interface BossMode extends Partial<BattleMode<VivoCombatInfo>> {
  /** Number of the mode in the server's messages about these fights. */
  kind: number;
  /** Returns the values from the tables of the mode. */
  tableValues?(fight: VivoCombatInfo): Omit<TableValues, 'buffs'>;
  /** The server sends some additional values with each fight (`VivoExtra`). This is the one that contains the score. */
  scoreBy?: number;
}

const kinds = new Map<number, BossMode & { mode: number }>();

/**
 * Registers modes with a boss whose HP the server keeps. The server decides each fight before it begins. A mode only
 * sets the properties that differ from the defaults below. Example, where `label` reads a number from a table:
 *
 *   const tableValues = () => ({ time: label(16), scene: label(19), scoreItem: label(18) });
 *   bosses.register(SceneType.$_VIVO, { kind: 0, tableValues, back: ViewId.VIVO2, damageList: true });
 */
export const bosses = {
  register(mode: number, rules: BossMode): void {
    kinds.set(rules.kind, { ...rules, mode });
    const { kind: _, tableValues: __, scoreBy: ___, ...properties } = rules;
    modes.register<VivoCombatInfo>(mode, {
      plan: (fight) => ({
        scene: fight.$_sceneId,
        own: fight.f_selfs ?? undefined,
        enemies: [fight.f_enemys],
        time: fight.$_battleTime,
      }),
      decided: (fight) => fight.$_isWin,
      gains: ({ data }) => data.$_gains,
      auto: true,
      defeatScreen: 'victory',
      ...properties,
    });
  },
  /** Returns the mode of `SceneType` for its number in messages. */
  modeOf(kind: number): number | undefined {
    return kinds.get(kind)?.mode;
  },
  /** Adds the values from the mode's tables to a fight that the server has sent. */
  setUp(fight: VivoCombatInfo): void {
    const { tableValues, scoreBy = VivoExtra.$_BONUS } = kinds.get(fight.$_type) ?? {};
    const { time = 0, scene = 0, scoreItem } = tableValues?.(fight) ?? {};
    fight.$_battleTime = time;
    fight.$_sceneId = scene;
    const count = fight.f_getExattrInfo(scoreBy);
    if (scoreItem && count > 0) fight.$_gains.push([scoreItem, count]);
  },

  /** Begins the fight. */
  enter(fight: VivoCombatInfo): void {
    const mode = bosses.modeOf(fight.$_type);
    if (mode === SceneType.$_GCOPY) Manager_T.$_log.f_trace(LogType_T.$_DEBUG, '进入军团副本战斗');
    if (mode !== undefined) modes.enter(mode, fight);
  },
};
