import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';

/**
 * Returns the price of a new rune. `html` contains the owned and the needed number of items; the owned number is red if
 * it is too small.
 */
export function composeNeed(): { item: number; isEnough: boolean; html: string } {
  const item = GameManager.cvo.f_getShenwenConst().getInfo().shenwen_id;
  const needed = GameManager.cvo.f_getShenwenQuality().f_getComposeCvo()?.$_material[0]?.num ?? 0;
  const held = models.f_getItems().f_getCountByBase(item);
  const isEnough = held >= needed;
  return {
    item,
    isEnough,
    html: `${isEnough ? held : HtmlUtil_T.f_addColorTag(`${held}`, GameColor.$_RED)}/${needed}`,
  };
}
