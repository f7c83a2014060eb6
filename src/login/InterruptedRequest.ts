import type { GameOverWin } from '../battle/results/GameOverWin';
import { GameManager } from '../core/GameManager';
import { open } from '../core/links/open';
import { models } from '../core/registry/models';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import { word } from '../framework/LangManager_T';
import { Manager_T } from '../framework/Manager_T';
import { ItemsConst } from '../items/stores/ItemsConst';

/** Stores whose items are compared. */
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
    // Wait until the server has sent the role's items.
    Manager_T.$_socket.f_whenProcessed(() => {
      const gains = [...(countItems() ?? [])]
        .map(([item, count]): [number, number] => [item, count - (before.get(item) ?? 0)])
        .filter(([, count]) => count > 0);
      if (!gains.length) return;
      FloatMsg.f_show(word('loginRequestCounted'));
      if (!areFightGainsVisible()) open(ViewId.GONG_XI_HUO_DE, gains);
    });
  }
}

/**
 * True if the request was the result of a fight whose gains are already on the screen: in the window of gained items or
 * on the result screen.
 */
function areFightGainsVisible(): boolean {
  const { $_view } = Manager_T;
  const resultScreen = $_view.f_getView<GameOverWin>(ViewId.GAME_OVER_WIN);
  return $_view.f_isOpenning(ViewId.GONG_XI_HUO_DE) || !!resultScreen?.$__gains.length;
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
