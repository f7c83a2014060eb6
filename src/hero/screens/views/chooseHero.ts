import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { word } from '../../../framework/LangManager_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroConst } from '../../cards/HeroConst';

/**
 * Handles a tap on a position of the hero screen: selects its hero, or lets the player choose one for an empty
 * position. `isSelf` is false for the line-up of another player.
 */
export function chooseHero(hero: ItemsModelInfo | null, position: number, canPlace: boolean, isSelf: boolean): void {
  const guide = isSelf ? models.f_getGuide() : undefined;
  guide?.f_continueGuide(GuideConst.$_TYPE_HERO_POS);
  if (!hero?.cvo) {
    if (isSelf && position <= HeroConst.$_BATTLE_HERO_CNT) placeAt(position, canPlace);
  } else if (guide?.f_isToGuid(GuideConst.$_TYPE_HERO_UP_COMBAT)) {
    guide.f_continueGuide(GuideConst.$_TYPE_HERO_UP_COMBAT);
  } else models.f_getHero(isSelf).f_selectPos = position;
}
function placeAt(position: number, canPlace: boolean): void {
  const place = GameManager.cvo.f_getBiandui().f_getCVO(position);
  if (place && !place.f_isOpen()) FloatMsg.f_show(word('jibanIV5', place.f_openLev));
  else if (canPlace) open(ViewId.HERO_CHOOSER, position);
}
