import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';

/** Implemented by views in which the player chooses heroes of the team. */
export interface ChoosesHeroes {
  /** Returns whether the hero can be chosen. If not, the view shows the reason. */
  f_canPutIn(hero: ItemsModelInfo): boolean;
  /** `heroes` is in the order in which they were chosen. */
  f_updateChooseList(heroes: readonly ItemsModelInfo[]): void;
}
/** The menu at the bottom of the board. It shows the team, from which the player can choose heroes for another view. */
export interface BottomMenu extends EUIView_T {
  /** Lets the player choose up to `limit` heroes for the view. */
  f_conectView(view: ChoosesHeroes, limit?: number): void;
  f_disconectView(): void;
}
/** `make` creates the menu. `menus/index.ts` sets it. */
export const bottomMenu: { make?: () => BottomMenu } = {};
