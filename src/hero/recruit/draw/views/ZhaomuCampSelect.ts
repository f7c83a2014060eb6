import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { EventType, skinned } from '../../../../engine';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { HeroConst } from '../../../cards/HeroConst';
import { ZhaomuCampSelectSkin } from '../skins';
import { ZhaomuEvent } from '../ZhaomuConst';

/** X of the middle camp picture, by selected camp (1 to 3). The selected picture is larger and needs more room. */
const MIDDLE_X = [360, 372, 360, 348];

/** Alpha of pictures that are invisible but still take taps. */
const INVISIBLE_ALPHA = 0.001;

/** Lets the player choose the camp whose heroes he wants to draw. Closes only when he confirms. */
export class ZhaomuCampSelect extends skinned(PersistentView, ZhaomuCampSelectSkin) {
  $_camp: number = HeroConst.$_CAMP_2;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onSure, this.$_btnBack, this.$_btnLabel);
    this.$_open.play();
    this.f_drawTabs();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const [i, { back }] of this.tabs.entries()) {
      this.f_addE(back, EventType.TOUCH_TAP, () => this.f_setData(i + 1));
    }
  }
  private get tabs() {
    return [
      { back: this.$_btnTab1Back, mark: this.$_btnTab1Label, name: this.$_btnTab1Label2 },
      { back: this.$_btnTab2Back, mark: this.$_btnTab2Label, name: this.$_btnTab2Label2 },
      { back: this.$_btnTab3Back, mark: this.$_btnTab3Label, name: this.$_btnTab3Label2 },
    ];
  }
  f_setData(camp: number = HeroConst.$_CAMP_2): void {
    this.$_camp = camp;
    if (this.$_isDrawInit) this.f_drawTabs();
  }
  private f_drawTabs(): void {
    for (const [i, { back, mark, name }] of this.tabs.entries()) {
      const isChosen = i + 1 === this.$_camp;
      const scale = isChosen ? 1.1 : 0.95;
      const x = i === 1 ? MIDDLE_X[this.$_camp] : back.x;
      for (const part of [back, mark, name]) Object.assign(part, { x, scaleX: scale, scaleY: scale });
      back.alpha = isChosen ? 1 : INVISIBLE_ALPHA;
      mark.visible = isChosen;
      if (isChosen) this.$_selectEff.x = x;
    }
  }
  private f_onSure(): void {
    const { $_camp } = this;
    models.f_zhaomu.raise(ZhaomuEvent.$_SELECT_CAMP, [$_camp]);
    controls.$_zhaomu.f_selectCamp($_camp);
    this.close();
  }
}
