import { combatantsOf, createEnemy, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { MaoXianMonsterCVO } from './tables';

interface Encounter {
  row: MaoXianMonsterCVO;
  /** Cell of the board. */
  cell: number;
  /** Heroes with HP left. */
  team: readonly ItemsModelInfo[];
}

/** Starts the fight against the monsters of a cell. Both sides keep their remaining HP for the next fight. */
export const enterAdventure = modes.register(SceneType.$_MAOXIAN, {
  plan({ row, cell, team }: Encounter) {
    const adventure = models.f_getMaoXian();
    const own = combatantsOf(team);
    for (const item of own) item.$_curHp = adventure.f_getHp(item.$_serverId ?? 0);
    const enemies = row.$_monster
      .map((card) => createEnemy(card, { hp: adventure.f_getMonsterHp(cell, card) }))
      .filter((one) => one.$_curHp > 0);
    return enemies.length && own.length ? { scene: row.$_sceneId, own, enemies: [enemies] } : undefined;
  },
  buttons: { auto: true },
  report({ isWin, data: { cell }, own, enemies }) {
    const control = controls.$_maoXian;
    // The server stores HP by card. If two monsters have the same card, send the higher value, so that the living one
    // survives.
    const left = new Map<number, number>();
    for (const { item, hp } of enemies) left.set(item.id, Math.max(left.get(item.id) ?? 0, hp));
    control.f_sendMaoXianEnenmyHp(cell, left);
    control.f_sendMaoXianSelfHp(new Map(own.map(({ item, hp }) => [item.$_serverId ?? 0, hp])));
    control.f_sendMaoXianBattle();
    return isWin;
  },
  back: ViewId.MAO_XIAN,
});
