import { combatantsOf, createEnemy, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import type { MaoXianMonsterCVO } from './tables';

/** Data of a fight on a board. */
interface Encounter {
  row: MaoXianMonsterCVO;
  /** Index of the cell with the monsters. */
  cell: number;
  /** The player's heroes in this fight. */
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
      .filter((enemy) => enemy.$_curHp > 0);
    return enemies.length && own.length ? { scene: row.$_sceneId, own, enemies: [enemies] } : undefined;
  },
  buttons: { auto: true },
  report({ isWin, data: { cell }, own, enemies }) {
    const control = controls.$_maoXian;
    // The server stores HP by monster id. If two monsters have the same id, send the higher value, so that the living
    // one survives.
    const remainingHp = new Map<number, number>();
    for (const { item, hp } of enemies) remainingHp.set(item.id, Math.max(remainingHp.get(item.id) ?? 0, hp));
    control.f_sendMaoXianEnenmyHp(cell, remainingHp);
    control.f_sendMaoXianSelfHp(new Map(own.map(({ item, hp }) => [item.$_serverId ?? 0, hp])));
    control.f_sendMaoXianBattle();
    return isWin;
  },
  back: ViewId.MAO_XIAN,
});
