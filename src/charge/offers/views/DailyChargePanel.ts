import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ActIconEvent, DailyActivityId } from '../../../home/icons/IconConst';
import { DailyChargeEvent } from '../../deals/DailySecKillConst';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { DailyChargeConst } from '../DailyChargeConst';
import { MrscPanelItemSkin, MrscPanelSkin } from '../skins';

const { $_SecKillViewType, $_DailyChargeType, $_ActIndex0 } = DailyChargeConst;
/** Width of an entry. */
const ENTRY_WIDTH = 120;
/** Number of entries that fit side by side. */
const VISIBLE_ENTRIES = 6;
/** Screen of each type of entry. */
const SCREENS: Readonly<Record<number, number>> = {
  [$_SecKillViewType]: ViewId.DAILY_SEC_KILL,
  [$_DailyChargeType]: ViewId.DAILY_CHARGE_GIFTS,
};

const deals = () => models.f_getDailySecKill();
const gifts = () => models.f_getDailyCharge();

/** An entry: an activity with flash deals, or the gifts for today's recharges. */
interface DailyChargePanelData {
  /** Id of the activity with flash deals; 0 for the gifts. */
  $_atcid: number;
  /** Group of these flash deals; 0 for the gifts. */
  $_groupid: number;
  /** Position among the entries for flash deals, 0-based; `$_ActIndex0` for the gifts. */
  $_index: number;
  $_icon: string;
  /** Type of the entry: see `DailyChargeConst`. */
  $_viewType: number;
}

function currentEntries(): DailyChargePanelData[] {
  const table = GameManager.cvo.f_getDailySeckill();
  const all = deals()
    .f_getActIDArr()
    .filter((id) => deals().f_showSecKillIcon(id))
    .map((id, $_index) => ({
      $_atcid: id,
      $_index,
      $_groupid: deals().f_getAct(id)?.$_groupid ?? 0,
      $_icon: `${table.f_getresInfo(id)?.$_icon}_png`,
      $_viewType: $_SecKillViewType as number,
    }));
  if (gifts().f_showIcon) {
    const entry = { $_atcid: 0, $_groupid: 0, $_index: $_ActIndex0, $_viewType: $_DailyChargeType };
    all.push({ ...entry, $_icon: 'mrsc_icon_1_png' });
  }
  return all;
}

export class DailyChargePanelItem extends skinned(ScrollerItem2<DailyChargePanelData>, MrscPanelItemSkin) {
  override f_drawData({ $_icon, $_index, $_viewType, $_atcid }: DailyChargePanelData): void {
    this.$_icon.source = $_icon;
    this.$_select.visible = $_index === gifts().$_viewIndex;
    const isDeals = $_viewType === $_SecKillViewType;
    this.$_red.visible = isDeals ? !deals().$_isRed || deals().f_updateRedPoint($_atcid) : gifts().f_red;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_back, EventType.TOUCH_TAP, () => {
      gifts().$_viewIndex = this.$_data?.$_index ?? 0;
      gifts().raise(DailyChargeEvent.$_CHANGE_ICON);
    });
  }
}

/** The row of daily offers at the top of the screen. The selected offer has its own screen, which covers the rest. */
export class DailyChargePanel extends skinned(ScreenView, MrscPanelSkin) {
  declare private list: Rows<DailyChargePanelData>;
  private entries: readonly DailyChargePanelData[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, DailyChargePanelItem);
    this.button(this.f_onClose, this.$_close);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getCharge(), [ChargeEvent.$_DAILY_RMB], this.drawMarks);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP], this.drawMarks);
    this.follow(gifts(), [ActivityEvent.$_DAILY_CHARGE], this.drawMarks);
    this.follow(gifts(), [DailyChargeEvent.$_CHANGE_ICON], this.select);
    this.follow(deals(), [DailyChargeEvent.$_SECKILL_BUY], this.drawMarks);
    this.follow(deals(), [DailyChargeEvent.$_SECKILL_INFO], this.draw);
    this.f_addE(models.$_roleDispatcher, ActivityEvent.$_ACTIVITY_VIEW_UPDATE, () => {
      gifts().$_viewIndex = 0;
      this.drawLater(this.draw);
    });
  }
  override f_show(index?: number): void {
    if (!this.parent) {
      gifts().$_viewIndex = Number(index) || 0;
      // The entry for the gifts is the last one, so there are no flash deals if it is the first one, too.
      if (currentEntries()[0]?.$_viewType !== $_DailyChargeType) controls.$_dailyseckill.f_info();
    }
    super.f_show();
  }

  private draw(): void {
    this.entries = currentEntries();
    const { entries } = this;
    const x = ENTRY_WIDTH * Math.max(0, VISIBLE_ENTRIES - entries.length);
    this.$_scroller.x = x;
    this.$_scroller.width = ENTRY_WIDTH * VISIBLE_ENTRIES - x;
    this.$_title.visible = entries.length < VISIBLE_ENTRIES - 1;
    this.select();
  }
  /** Marks the selected entry and opens its screen. If the entry is gone, selects the first one. */
  private select(): void {
    const { entries } = this;
    const chosen = entries.find(({ $_index }) => $_index === gifts().$_viewIndex) ?? entries[0];
    if (!chosen) {
      this.goBack();
      return;
    }
    gifts().$_viewIndex = chosen.$_index;
    gifts().$_viewType = chosen.$_viewType;
    this.drawMarks();
    this.openScreen(chosen);
  }
  private drawMarks(): void {
    this.list.show(this.entries);
  }
  private openScreen({ $_viewType, $_atcid, $_groupid }: DailyChargePanelData): void {
    const { $_view } = Manager_T;
    for (const other of Object.values(SCREENS)) if (other !== SCREENS[$_viewType]) $_view.f_hide(other);
    if ($_viewType === $_DailyChargeType) open(ViewId.DAILY_CHARGE_GIFTS, gifts().f_getFirstOpenGift());
    else {
      deals().$_isRed = true;
      open(ViewId.DAILY_SEC_KILL, $_atcid, $_groupid);
    }
  }

  private f_onClose(): void {
    gifts().$_viewIndex = 0;
    models.f_getActIcon().raise(ActIconEvent.$_SINGLE_UPDATE, [DailyActivityId.$_DAILY_CHARGE]);
    deals().f_repaint();
    this.goBack();
  }
  /**
   * Closes the panel and the screen of the selected offer. After a tap outside the panel, `flag` is true and both stay
   * open.
   */
  override f_hide(flag = false): boolean {
    if (flag) return false;
    for (const view of Object.values(SCREENS)) Manager_T.$_view.f_hide(view);
    return super.f_hide();
  }
  override f_getBackData(): unknown[] {
    return [gifts().$_viewIndex];
  }
}
