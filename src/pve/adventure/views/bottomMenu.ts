import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** A screen that asks for heroes of the team. */
export interface ChoosesHeroes {
  /** Whether it takes him; else it says why not. */
  f_canPutIn(hero: ItemsModelInfo): boolean;
  /** In the order in which they were chosen. */
  f_updateChooseList(heroes: readonly ItemsModelInfo[]): void;
}
/** The menu at the foot of the board, which lends its heroes to such a screen. */
export interface BottomMenu extends EUIView_T {
  f_conectView(view: ChoosesHeroes, limit?: number): void;
  f_disconectView(): void;
}
/** Whoever has the menu says how it is made. */
export const bottomMenu: { make?: () => BottomMenu } = {};
