import { GameManager } from '../../../core/GameManager';
import { Manager_T } from '../../../framework/Manager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ItemGiftTipsItem } from './ItemGiftSelectItem';

/** The x position of a list that fills the whole width. */
const LEFT = 50;
const HEIGHT = 275;
/** Number of rewards that are visible without scrolling. */
export const VISIBLE_REWARDS = 4;

/** Fills a scroller with the rewards of a gift and centres them. `gift` is an item id. */
export function showRewards(scroller: Scroller_TT, Item: typeof ItemGiftTipsItem, gift: number): ScrollerContainer2 {
  const rewards = GameManager.cvo.f_getItem().f_getGiftCVOs(gift);
  const width = ItemGiftTipsItem.$_ITEM_WIDTH;
  const isLong = rewards.length > VISIBLE_REWARDS;
  scroller.x = LEFT + (isLong ? 0 : Math.floor((scroller.width - width * rewards.length) / 2));
  scroller.scrollPolicyH = isLong ? 'on' : 'off';
  if (!scroller.f_container) {
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(Item, width, HEIGHT);
    scroller.f_container = list;
  }
  const list = scroller.f_container as ScrollerContainer2;
  list.f_setDataProvider(rewards);
  return list;
}
