import type { GameOverWin } from '../battle/results/GameOverWin';
import { GameManager } from '../core/GameManager';
import { open } from '../core/links/open';
import { models } from '../core/registry/models';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import { word } from '../framework/LangManager_T';
import { Manager_T } from '../framework/Manager_T';
import { ItemsConst } from '../items/stores/ItemsConst';

/** Stores whose items are counted: the bag, worn equipment, the bag used in adventures, and the heroes. */
const STORES = [ItemsConst.$_BAG, ItemsConst.$_EQUIE, ItemsConst.$_MAOXIAN, ItemsConst.$_HERO] as const;

/**
 * Shows the gains of a draw, purchase or claim whose response was lost with the connection. To find them, it counts the
 * role's items and money when the connection is lost and again when the role is back in the game.
 */
export class InterruptedRequest {
  private roleId = 0;
  /** Number of items, including money, by item id when the connection was lost. Null if no response was lost. */
  private before: Map<number, number> | null = null;

  /** Call when the connection is lost while a request that spends or claims something is unanswered. */
  connectionLost(): void {
    this.before ??= countItems();
    this.roleId = models.$_role?.id ?? 0;
  }

  /** Call when the role has entered the game. Shows what has been gained. */
  showGains(): void {
    const { before } = this;
    this.before = null;
    if (!before || this.roleId !== models.$_role?.id) return;
    const { $_socket } = Manager_T;
    // Wait for the role's state and then for the requests that `core/net/outbox.ts` sends again.
    $_socket.f_whenProcessed(() => $_socket.f_whenProcessed(() => showGainsSince(before)));
  }
}

function showGainsSince(before: ReadonlyMap<number, number>): void {
  const { $_view } = Manager_T;
  const gains = [...(countItems() ?? [])]
    .map(([item, count]): [number, number] => [item, count - (before.get(item) ?? 0)])
    .filter(([, count]) => count > 0);
  // If the request reported the result of a fight, the player may already see the gains, in the window of gained items
  // or on the result screen.
  if (!gains.length || $_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) return;
  FloatMsg.f_show(word('loginRequestCounted'));
  const resultScreen = $_view.f_getView<GameOverWin>(ViewId.GAME_OVER_WIN);
  if (!resultScreen?.$__gains.length) open(ViewId.GONG_XI_HUO_DE, gains);
}

function countItems(): Map<number, number> | null {
  const items = models.find('f_getItems');
  if (!items) return null;
  const counts = new Map<number, number>();
  for (const store of STORES) {
    for (const { f_base_id: item, $_quantity: count } of items.f_getStore(store).f_itemList) {
      counts.set(item, (counts.get(item) ?? 0) + count);
    }
  }
  // Money is not in these stores, but in the values of the role.
  for (const money of GameManager.cvo.f_getMoneyIcon().$_rows.f_values) {
    if (money.f_isMoney) counts.set(money.$_itemId, money.f_selfCount);
  }
  return counts;
}
