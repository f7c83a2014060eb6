import { type BattleMode, modes } from './modes';
import type { Ground } from './players';
import { type VivoCombatInfo, VivoExtra } from './VivoCombatInfo';

interface BossMode extends Partial<BattleMode<VivoCombatInfo>> {
  /** The number of the mode in the server's messages. */
  kind: number;
  set?(fight: VivoCombatInfo): Omit<Ground, 'buffs'>;
  /** The extra value that counts its score. */
  scoreBy?: number;
}

const kinds = new Map<number, BossMode & { mode: number }>();

/**
 * Fights against a boss that the server holds, and which it has decided. A mode says what is its own:
 *
 *   const set = () => ({ time: label(16), scene: label(19), score: label(18) });
 *   bosses.bring(SceneType.$_VIVO, { kind: 0, set, back: ViewId.VIVO2, damageList: true });
 */
export const bosses = {
  bring(mode: number, rules: BossMode): void {
    kinds.set(rules.kind, { ...rules, mode });
    const { kind: _, set: __, scoreBy: ___, ...own } = rules;
    modes.bring<VivoCombatInfo>(mode, {
      plan: (fight) => ({
        scene: fight.$_sceneId,
        own: fight.f_selfs ?? undefined,
        enemies: [fight.f_enemys],
        time: fight.$_battleTime,
      }),
      decided: (fight) => fight.$_isWin,
      gains: ({ data }) => data.$_gains,
      auto: true,
      loss: 'victory',
      ...own,
    });
  },
  /** Of `SceneType`, by its number in messages. */
  modeOf(kind: number): number | undefined {
    return kinds.get(kind)?.mode;
  },
  /** Completes a fight that has come with a message from the tables of its mode. */
  setUp(fight: VivoCombatInfo): void {
    const { set, scoreBy = VivoExtra.$_BONUS } = kinds.get(fight.$_type) ?? {};
    const { time = 0, scene = 0, score } = set?.(fight) ?? {};
    fight.$_battleTime = time;
    fight.$_sceneId = scene;
    const count = fight.f_getExattrInfo(scoreBy);
    if (score && count > 0) fight.$_gains.push([score, count]);
  },

  /** Lets the player fight it. */
  enter(fight: VivoCombatInfo): void {
    const mode = bosses.modeOf(fight.$_type);
    if (mode !== undefined) modes.enter(mode, fight);
  },
};
