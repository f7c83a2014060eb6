import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HeroJibanActiveSkin } from '../skins';
import { attributeTexts, bondImage } from './bondTexts';

const BOTTOM_PADDING = 40;
/** Milliseconds until the next pop-up is shown. */
const NEXT_TIP_DELAY = 100;
/** The pop-up hides the pointer of the guide, which can appear again after this many milliseconds. */
const GUIDE_PAUSE_MS = 10;

/** Pop-up for a bond that has just become active. A tap beside it closes it. Then the next pop-up is shown. */
export class HeroJibanActiveView extends skinned(ScreenView, HeroJibanActiveSkin) {
  $_jibanId = 0;

  override f_show(): void {
    super.f_show();
    const guide = models.f_getGuide();
    guide.f_checkHideGuide(guide.f_curGuideType, GUIDE_PAUSE_MS);
  }
  f_setData(bond: number): void {
    this.$_jibanId = bond;
    this.f_drawData();
  }

  f_drawData(): void {
    const row = GameManager.cvo.f_getJiban().f_getCVO(this.$_jibanId);
    if (!row) return;
    this.$_campImg.source = bondImage(row.$_camps.length === 1 ? row.$_camps[0] : 0);
    this.$_descTxt.html = row.$_desc0 + word('heroIV230');
    const attributes = attributeTexts(row.$_attr);
    const { $_attr1Txt: left, $_attr2Txt: right } = this;
    left.text = attributes.filter((_, i) => i % 2 === 0).join('\n');
    right.text = attributes.filter((_, i) => i % 2).join('\n');
    left.height = Math.ceil(left.textHeight);
    right.height = Math.ceil(right.textHeight);
    this.height = left.y + left.height + BOTTOM_PADDING;
    this.$_back.height = this.height;
    this.f_resize();
  }

  override f_dispose(): void {
    super.f_dispose();
    models.f_hero.f_checkShowTips(NEXT_TIP_DELAY);
  }
}
