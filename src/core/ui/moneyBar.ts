import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { open } from '../links/open';
import { ViewId } from '../ViewId';

/** Content of the bar at the top of the screen. The bar returns this object to the pool, so do not keep it. */
export class TopInfoData extends PoolObject {
  /** Whether to show the level and the name of the role. */
  $_roleInfo = false;
  /** Whether to show the power of the role. */
  $_isShowFc: boolean | null = null;
  /** Currencies, from right to left. */
  $_btnKeys: number[] = [];
  /** By currency type: true if the currency has a button that leads to more of it. */
  $_btnInfos = new Map<number, boolean>();
  /** Id of the screen that the bar belongs to. */
  $_fromId: number | null = null;
  $_fromArgs: readonly unknown[] | null = null;

  f_addBtn(money: number, canAdd = true): void {
    this.$_btnKeys.push(money);
    this.$_btnInfos.set(money, canAdd);
  }
  override f_start(): void {
    this.f_disposeSelf();
  }
  override f_disposeSelf(): void {
    this.$_roleInfo = false;
    this.$_isShowFc = null;
    this.$_btnKeys = [];
    this.$_btnInfos.clear();
    this.$_fromId = null;
    this.$_fromArgs = null;
  }
}

/**
 * Shows the bar at the top of the screen with the player's amounts of these currencies, from right to left. If a screen
 * always shows the same currencies, list them in its entry of `views` (`money: […]`) instead of calling this function.
 * A screen that calls this function must also close the bar:
 *
 *   override f_hide(flag = false): boolean {
 *     hideMoneyBar(ViewId.ARENA);
 *     return super.f_hide(flag);
 *   }
 */
export function showMoneyBar(screen: number, ...moneys: number[]): void {
  showTopBar(screen, (content) => {
    for (const money of moneys) content.f_addBtn(money);
  });
}
/** Like `showMoneyBar`, but can also show the role, its power and currencies without a button. */
export function showTopBar(screen: number, fill: Fill): void {
  fills.delete(screen);
  fills.set(screen, fill);
  show(screen, fill);
}
type Fill = (content: TopInfoData) => void;
/** Functions that fill the bar, by screen id. The last one belongs to the topmost screen. */
const fills = new Map<number, Fill>();
function show(screen: number, fill: Fill): void {
  const content = Manager_T.$_pool.f_create(TopInfoData);
  content.$_fromId = screen;
  fill(content);
  open(ViewId.TOP_INFO, content);
}

/** Closes the bar of this screen. If the screen below had a bar, it is shown again. */
export function hideMoneyBar(screen: number): void {
  const { $_view } = Manager_T;
  fills.delete(screen);
  $_view.f_checkHide(ViewId.TOP_INFO, screen);
  const below = [...fills].findLast(([other]) => $_view.f_isOpenning(other));
  if (below && !$_view.f_isOpenning(ViewId.TOP_INFO)) show(...below);
}
