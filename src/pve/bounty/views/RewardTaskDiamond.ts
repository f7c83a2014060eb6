import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { xcrwDiamond } from '../skins';
import type { RewardTaskCVO } from '../tables';

/** A place is for one of the player's own heroes or for a hero that another player lends. */
export const PlaceKind = { OWN: 0, LENT: 1 } as const;

/**
 * A place for a hero. The team of a task consists of such places. `RewardTaskHelpView` uses them, too: there the player
 * lends his own heroes to others.
 */
export class RewardTaskDiamond extends skinned(EUIView_T, xcrwDiamond) {
  $_kind: number = PlaceKind.OWN;
  /** 0-based index of the place in the team or list. */
  $_index = 0;
  /** Id of the view that contains the place. */
  $_view = 0;
  $_board: number | undefined;
  /** If true, a tap on this place lets the player choose a hero for it. */
  $_isShowSelect = false;
  /** If false, a tap on a filled place opens the details of its hero, even if `$_isShowSelect` is true. */
  $_canClick = true;
  private task: RewardTaskCVO | undefined;
  private hero: ItemsModelInfo | null = null;
  private callBack: ((index: number) => void) | null = null;

  f_setTaskcvo(task: RewardTaskCVO): void {
    this.task = task;
  }
  f_setCB(callBack: (index: number) => void): void {
    this.callBack = callBack;
  }
  setIndex(index: number): void {
    this.$_index = index;
  }
  get f_info(): ItemsModelInfo | null {
    return this.hero;
  }
  set f_info(v: ItemsModelInfo | null) {
    this.hero = v;
    if (this.$_frame) this.drawHero();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.choose, this.$_frame);
    this.$_help.text = this.$_kind === PlaceKind.LENT ? word('bountyLent') : '';
    this.drawHero();
  }
  private drawHero(): void {
    const { hero } = this;
    this.$_add.visible = !hero;
    this.$_hero.visible = !!hero;
    this.$_hero.item = hero;
  }
  private choose(): void {
    if (!this.$_canClick && this.hero) open(ViewId.HERO_INFO, this.hero);
    else if (this.$_isShowSelect) {
      const { $_view, $_index, $_board, task, $_kind } = this;
      open(ViewId.REWARD_TASK_SELECT, $_view, $_index, $_board, task, $_kind === PlaceKind.LENT);
      this.callBack?.($_index);
    }
  }
}
