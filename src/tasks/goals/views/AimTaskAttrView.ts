/*
 * Builds a scrolling list of stars, sorted by ascending id, and draws each one as a line of text.
 * The view pairs every star with its position in the sorted list. The row class uses that position
 * for the background and compares the star's id with the last bought star in the goal model to
 * choose the look.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { AimTaskAttrItemSkin, AimTaskAttrViewSkin } from '../skins';
import type { AimTaskStarCVO } from '../tables';

interface Row {
  star: AimTaskStarCVO;
  $_sortIndex: number;
}

/**
 * Lists the goal stars, which the player buys with the rewards of goals, and the attributes that they add to his
 * heroes.
 */
export class AimTaskAttrView extends skinned(ScreenView, AimTaskAttrViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    const stars = GameManager.cvo
      .f_getAimTaskStar()
      .f_getAllInfo()
      .f_values.sort((a, b) => a.id - b.id);
    rowsIn(this.$_scroller, AimTaskAttrItem).show(stars.map((star, $_sortIndex): Row => ({ star, $_sortIndex })));
  }
}

export class AimTaskAttrItem extends skinned(ScrollerItem2<Row>, AimTaskAttrItemSkin) {
  override f_drawData({ star, $_sortIndex }: Row): void {
    const goals = models.f_getAimTask();
    // Relies on ids that rise in the order of purchase. If the last bought star is 2003, then 2002
    // and 2003 count as reached, while 2004 and 3001 do not.
    const isReached = goals.$_allInfo.f_starId >= star.id;
    const level = word('aimTaskIV3', goals.f_getLvById(star.id));
    // Only the first attribute of the star appears in the row, even if the table gives several.
    const [attribute] = star.$_addAttr.f_keys;
    const value = star.$_addAttr.f_getAttrValue(attribute);
    const gain = word('yongzheIV22', `${controls.$_attr.f_getAttrName(attribute)}${value}`);
    const mark = isReached ? `  ${HtmlUtil_T.f_addColorTag(word('yongzheIV13'), GameColor.$_GREEN)}` : '';
    const shown = isReached ? HtmlUtil_T.f_addColorTag(gain, GameColor.$_ORANGE) : gain;
    this.$_back.source = $_sortIndex % 2 ? 'comS9_bg_liang2_png' : Pic.BRIGHT;
    this.$_desc.html = `${word('aimTaskIV2')}:${level}  ${shown}${mark}`;
    // Set in both cases, so that a row drawn again with another star does not keep the earlier
    // opacity.
    this.$_desc.alpha = isReached ? 1 : 0.5;
  }
}
