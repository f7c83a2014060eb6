import { ActivityConst } from '../../activity/framework/ActivityConst';
import { goTo } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';
import { BaseHome } from '../frame/BaseHome';
import { ActIcons } from './ActIcons';
import { ShowPos } from './IconConst';
import type { DailyActivityCVO } from './tables';

/** From the right edge of the screen to the left one of the icons: the column at the right begins where they end. */
const FROM_RIGHT = 654;
/** As high as the first icon of that column. */
const TOP = 135;

/** Rows of icons at the upper edge of the screen, from right to left. */
export class LeftTopHome extends BaseHome {
  declare $_actIcon: ActIcons;

  /** The daily sign-in, in the welfare hub. */
  static f_showQiandaoPanel(): void {
    goTo(ViewId.QIANDAO, ActivityConst.$_FULI_QIANDAO);
  }

  override f_start(): void {
    super.f_start();
    this.$_actIcon = this.f_addChild(new ActIcons(), this.$_uiLayer);
    this.$_actIcon.f_setType(ShowPos.TOP);
  }
  get f_actIcon(): ActIcons {
    return this.$_actIcon;
  }
  /** They never fold away. */
  get f_showFlag(): boolean {
    return true;
  }
  f_addIcons(row: DailyActivityCVO): void {
    if (!this.$_actIcon.f_containsIcon(row.id)) this.$_actIcon.f_addIcon(ActIcons.f_createIcon(row));
  }
  f_delIcons(row: DailyActivityCVO): void {
    this.$_actIcon.f_removeIcon(row.id);
  }
  f_checkShowGuide(): void {
    this.$_actIcon.f_checkShowGuide();
  }

  override f___resize(width: number): void {
    this.f_move(width - FROM_RIGHT, TOP);
  }
}
