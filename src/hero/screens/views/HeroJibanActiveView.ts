import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HeroJibanActiveSkin } from '../skins';
import { campOf, gainsOf } from './bondTexts';

const FOOT = 40;
/** Milliseconds until the next pop-up is shown, and until the current guide step is hidden. */
const NEXT_TIP = 100;
const GUIDE_PAUSE = 10;

/** Announces a newly active bond. A tap closes it and shows the next pop-up. */
export class HeroJibanActiveView extends skinned(ScreenView, HeroJibanActiveSkin) {
  $_jibanId = 0;

  /** Taps on the view close it as well. */
  protected override get blocksTouches(): boolean {
    return false;
  }

  override f_show(): void {
    super.f_show();
    const guide = models.f_getGuide();
    guide.f_checkHideGuide(guide.f_curGuideType, GUIDE_PAUSE);
  }
  f_setData(bond: number): void {
    this.$_jibanId = bond;
    this.f_drawData();
  }

  f_drawData(): void {
    const row = GameManager.cvo.f_getJiban().f_getCVO(this.$_jibanId);
    if (!row) return;
    this.$_campImg.source = campOf(row.$_camps.length === 1 ? row.$_camps[0] : 0);
    this.$_descTxt.html = row.$_desc0 + word('heroIV230');
    const gains = gainsOf(row.$_attr);
    const { $_attr1Txt: left, $_attr2Txt: right } = this;
    left.text = gains.filter((_, i) => i % 2 === 0).join('\n');
    right.text = gains.filter((_, i) => i % 2).join('\n');
    left.height = Math.ceil(left.textHeight);
    right.height = Math.ceil(right.textHeight);
    this.height = left.y + left.height + FOOT;
    this.$_back.height = this.height - this.$_back.y;
    this.f_resize();
  }

  override f_dispose(): void {
    super.f_dispose();
    models.f_hero.f_checkShowTips(NEXT_TIP);
  }
}
