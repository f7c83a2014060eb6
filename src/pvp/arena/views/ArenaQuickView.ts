import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ArenaLabel } from '../ArenaConst';
import type { QuickFights } from '../messages';
import { ArenaQuickItemSkin, ArenaQuickViewSkin } from '../skins';

type Fight = QuickFights[number];

class ArenaQuickItem extends skinned(ScrollerItem2<Fight>, ArenaQuickItemSkin) {
  override f_drawData([number, gains]: Fight): void {
    this.$_title.text = word('arenaIV14', number);
    this.$_gains.items = gains;
  }
}

/**
 * A quick fight consists of several fights, and the player wins all of them. This screen lists the rewards of each
 * fight. The rows appear one after the other.
 */
export class ArenaQuickView extends skinned(ScreenView, ArenaQuickViewSkin) {
  declare private list: Rows<Fight>;
  private fights: QuickFights = [];
  private shownCount = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ArenaQuickItem);
    this.button(this.close, this.$_ok);
    this.button(this.close, this.$_close);
  }
  /** Called with `fights` when the player returns to this view. Shows all rows at once. */
  override f_show(fights?: QuickFights): void {
    super.f_show();
    if (fights) this.f_setData(fights, false);
  }
  f_setData(fights: QuickFights, isAnimated = true): void {
    this.fights = fights;
    this.shownCount = isAnimated ? 0 : fights.length;
    this.drawLater(this.showNextRow);
  }
  override f_getBackData(): unknown[] | null {
    return [this.fights];
  }
  private showNextRow(): void {
    const { $_render } = Manager_T;
    $_render.f_remove(this.showNextRow, this);
    this.shownCount++;
    this.list.show(this.fights.slice(0, this.shownCount));
    // Without the animation, the list stays at its top.
    if (this.shownCount > this.fights.length) return;
    this.$_scroller.f_scrollTo(Number.MAX_SAFE_INTEGER, false);
    if (this.shownCount === this.fights.length) return;
    $_render.f_add(this.showNextRow, this, GameManager.cvo.f_getArena().f_number(ArenaLabel.QUICK_DELAY), 1);
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.showNextRow, this);
    super.f_dispose();
  }
}
