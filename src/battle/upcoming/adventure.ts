import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import type { BaseControl_T } from '../../framework/BaseControl_T';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { fighters, foe, modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';

interface Encounter {
  row: { readonly $_monster: readonly number[]; readonly $_sceneId: number };
  /** Of the adventure's map. */
  cell: number;
  team: readonly ItemsModelInfo[];
}
type HpById = ReadonlyMap<number, number>;

export const enterAdventure = modes.bring(SceneType.$_MAOXIAN, {
  plan({ row, cell, team }: Encounter) {
    const adventure = models.find('f_getMaoXian');
    const enemies = row.$_monster.map((card) => foe(card, { hp: adventure?.f_getMonsterHp(cell, card) }));
    return { scene: row.$_sceneId, own: fighters(team), enemies: [enemies] };
  },
  buttons: { auto: true },
  report({ isWin, data: { cell }, own, enemies }) {
    const control = controls.find('$_maoXian');
    if (!control) return false;
    // Monsters of one card share their HP: the dead one does not take its twin along.
    const left = new Map<number, number>();
    for (const { item, hp } of enemies) left.set(item.id, Math.max(left.get(item.id) ?? 0, hp));
    control.f_sendMaoXianEnenmyHp(cell, left);
    control.f_sendMaoXianSelfHp(new Map(own.map(({ item, hp }) => [item.$_serverId ?? 0, hp])));
    if (isWin) control.f_sendMaoXianBattle();
    return isWin;
  },
  back: ViewId.MAO_XIAN,
});

declare module '../../core/registry/known' {
  interface UpcomingControls {
    $_maoXian: BaseControl_T & {
      f_sendMaoXianEnenmyHp(cell: number, hp: HpById): void;
      f_sendMaoXianSelfHp(hp: HpById): void;
      f_sendMaoXianBattle(): void;
    };
  }
}
