import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import type { ShopItemCvo } from '../../../items/shop/tables';
import { DailyTaskEvent } from '../../daily/DailyTaskConst';
import { SevenTarItemSkin } from '../skins';
import { TargetKind } from '../TargetConst';
import type { SevenDayNewTaskCvo } from '../tables';

const { $_ZHENGZHAN, $_AREAN, $_QXDL, $_BUY_TYPE } = TargetKind;
/** `$_discount` is the reduced price in tenths of the full price, so 10 means no discount. */
const FULL_PRICE = 10;

/** A task. Its button claims the reward, buys the goods, or opens the screen where the player can do the task. */
export class NewSeverTarItem extends skinned(ScrollerItem2<SevenDayNewTaskCvo>, SevenTarItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.button(this.f_onClick, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getNewSevenTarget(), [DailyTaskEvent.$_MUBIAO_SINGLE_UPDATE], this.f_drawBtn);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_gains.items = null;
  }
  /** The goods to buy, or undefined for other kinds of tasks. */
  private get goods(): ShopItemCvo | undefined {
    if (this.$_data?.$_enumId !== $_BUY_TYPE) return undefined;
    return GameManager.cvo.f_getShopItem().f_getInfo(this.$_data.$_condition);
  }

  override f_drawData(task: SevenDayNewTaskCvo): void {
    const { goods } = this;
    const des = GameManager.cvo.f_getSevenEvent().f_getCVO(task.$_enumId)?.des;
    const values = this.f_getValues(task, goods);
    this.$_text.text = StringUtil_T.f_format(des, values) + conditionOf(goods);
    const gains: ItemEntry[] = goods ? [[goods.$_base_id, goods.$_item_count]] : task.$_award;
    this.$_gains.items = gains;
    this.f_drawFlag(goods?.$_discount ?? FULL_PRICE);
    this.f_drawBtn();
  }
  /** Returns the values for the placeholders in the text of the task. */
  private f_getValues({ $_enumId, $_condition }: SevenDayNewTaskCvo, goods?: ShopItemCvo): unknown[] {
    switch ($_enumId) {
      case $_QXDL:
        return [Math.floor($_condition / 1000), $_condition % 1000];
      case $_ZHENGZHAN:
        return [GameManager.cvo.f_getCheckPoint().f_getCVO($_condition)?.$_name ?? $_condition];
      case $_BUY_TYPE:
        return [goods?.$_price1 ?? 0, GameManager.cvo.f_getItem().f_getCvo(goods?.$_base_id ?? 0)?.f_name ?? ''];
      default:
        return [GameUtil.f_getNumShortStr3($_condition)];
    }
  }
  private f_drawFlag(discount: number): void {
    this.$_flag.visible = discount < FULL_PRICE;
    this.$_flagLabel.text = discount <= 0 ? word('shopIV11') : `${discount}${word('shopIV9')}`;
  }

  private get progress(): number {
    return this.$_data ? models.f_getNewSevenTarget().f_getProgress(this.$_data.$_onlyid) : 0;
  }
  f_drawBtn(): void {
    const task = this.$_data;
    if (!task) return;
    const { progress, goods } = this;
    const isClaimed = progress < 0;
    const isReached = task.f_isReached(progress);
    this.$_condition.visible = !isClaimed;
    this.$_condition.text =
      task.$_enumId === $_AREAN
        ? word('dailyTaskIV13', models.f_getArena().$_rank)
        : `（${progress}/${task.f_needed}）`;
    this.$_claim.openLabel = goods ? 'label_btn_goumai_png' : '';
    this.$_claim.state = isClaimed ? 'claimed' : isReached ? 'ready' : 'open';
    // The button also glows for free goods that the player has not taken.
    if (this.$_claim.state === 'open') this.$_btnLight.visible = !!goods && goods.$_price1 <= 0;
  }
  f_onClick(): void {
    const { $_data: task, goods } = this;
    if (!task) return;
    if (task.f_isReached(this.progress)) controls.$_newSevenTar.f_sendMuBiaoGet(task.$_onlyid);
    else if (goods) open(ViewId.SHOP_BUY, goods.id, ViewId.NEW_SEVEN_TARGET);
    else ViewLinkCVO.f_gotoTo(task.$_link);
  }
}

/** Returns the text about the level that the player needs for buying the goods, or an empty text. */
function conditionOf(goods: ShopItemCvo | undefined): string {
  const condition = goods?.$_cond[0];
  return condition ? word('dailyTaskIV12', condition.$_value) : '';
}
