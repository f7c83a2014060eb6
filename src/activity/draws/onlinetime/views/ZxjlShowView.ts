/*
 * Shows one reward pool as a grid. The pool id arrives through `f_show` and is kept, both to look
 * up the rows when the screen is built and to be returned as back data.
 */
import { GameManager } from '../../../../core/GameManager';
import { skinned } from '../../../../engine';
import { rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { zxjl2Skin, zxjl3Skin } from '../skins';
import type { ZxjlPoolCVO } from '../tables';

const COLUMNS = 4;

/** Lists the possible rewards of the small eggs, which the player can break after some time online. */
export class ZxjlShowView extends skinned(ScreenView, zxjl2Skin) {
  private pool = 0;

  /**
   * `f_configUI` reads `pool`, so it is stored before the base class shows the screen.
   */
  override f_show(pool = 0): void {
    this.pool = pool;
    super.f_show();
  }
  /**
   * Same order as the parameters of `f_show`.
   */
  override f_getBackData(): unknown[] {
    return [this.pool];
  }
  override f_configUI(): void {
    super.f_configUI();
    const prizes = GameManager.cvo.f_getZxjl().f_getPoolInfo(this.pool);
    rowsIn(this.$_scroller, ZxjlShowItem, { columns: COLUMNS }).show(prizes);
    this.button(this.goBack, this.$_closeBtn);
  }
}

class ZxjlShowItem extends skinned(ScrollerItem2<ZxjlPoolCVO>, zxjl3Skin) {
  /**
   * Draws the first item of the row's gains; further ones would not appear.
   */
  override f_drawData({ $_gain, $_eff }: ZxjlPoolCVO): void {
    this.$_icon.item = $_gain[0];
    this.$_light.effect = $_eff;
  }
}
