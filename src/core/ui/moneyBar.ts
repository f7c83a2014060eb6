import { Manager_T } from '../../framework/Manager_T';
import { PoolObject } from '../../framework/PoolObject';
import { open } from '../links/open';
import { ViewId } from '../ViewId';

/** What the bar at the top of the screen is to show. Who has filled it hands it over and lets go of it. */
export class TopInfoData extends PoolObject {
  /** The level and the name of the role. */
  $_roleInfo = false;
  /** Its power. */
  $_isShowFc: boolean | null = null;
  /** Moneys, the first one rightmost. */
  $_btnKeys: number[] = [];
  /** Whether there is a button beside it that leads to more. */
  $_btnInfos = new Map<number, boolean>();
  /** The screen that the bar belongs to. */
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
 * Opens the bar at the top of the screen that shows what the player has of these moneys, the first one rightmost. Screens
 * that always show the same name them where they are registered, `money: […]`; any other closes the bar as well:
 *
 *   override f_hide(flag = false): boolean {
 *     hideMoneyBar(ViewId.ARENA);
 *     return super.f_hide(flag);
 *   }
 */
export function showMoneyBar(screen: number, ...moneys: number[]): void {
  showTopBar(screen, (request) => {
    for (const money of moneys) request.f_addBtn(money);
  });
}
/** For more than moneys: the role, its power, moneys without a button. */
export function showTopBar(screen: number, fill: Fill): void {
  fills.delete(screen);
  fills.set(screen, fill);
  show(screen, fill);
}
type Fill = (request: TopInfoData) => void;
/** What the bar shows for each open screen, the last one on top. */
const fills = new Map<number, Fill>();
function show(screen: number, fill: Fill): void {
  const request = Manager_T.$_pool.f_create(TopInfoData);
  request.$_fromId = screen;
  fill(request);
  open(ViewId.TOP_INFO, request);
}

/** One that stands beneath has lost the bar to this screen, and gets it back. */
export function hideMoneyBar(screen: number): void {
  const { $_view } = Manager_T;
  fills.delete(screen);
  $_view.f_checkHide(ViewId.TOP_INFO, screen);
  const below = [...fills].findLast(([other]) => $_view.f_isOpenning(other));
  if (below && !$_view.f_isOpenning(ViewId.TOP_INFO)) show(...below);
}
