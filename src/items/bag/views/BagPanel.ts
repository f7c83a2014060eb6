import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { word } from '../../../framework/LangManager_T';
import { CardLabel } from '../../../hero/cards/tables';
import { HeroHouseConst } from '../../../hero/house/HeroHouseConst';
import { RedId } from '../../../home/red/RedId';
import { followRed } from '../../../home/red/redDot';
import { BagConst } from '../BagConst';
import { BagView } from './BagView';

const { $_TAB_ITEMS, $_TAB_HERO, $_TAB_HERO_CLIP, $_TAB_EQUIE } = BagConst;
/** Ids of the red dots that each tab shows. */
const REDS: readonly (readonly [tab: number, reds: readonly number[]])[] = [
  [$_TAB_ITEMS, [RedId.ITEMS, RedId.RED_PACKET_ITEMS]],
  [$_TAB_HERO_CLIP, [RedId.HERO_FRAGMENTS]],
  [$_TAB_EQUIE, [RedId.EQUIPMENT_BETTER, RedId.EQUIPMENT_FRAGMENTS]],
];

/** The bag: lists of items, heroes, hero fragments and equipment, each in its tab. */
export class BagPanel extends Panel4 {
  declare $__currentView: BagView | null;

  constructor() {
    super(ViewId.BAG, true);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_add($_TAB_ITEMS, 'label_tab_daoju1_png', 'label_tab_daoju2_png');
    this.f_add($_TAB_HERO, 'label_tab_yingxiong1_png', 'label_tab_yingxiong2_png');
    this.f_add($_TAB_HERO_CLIP, 'label_tab_yxsp1_png', 'label_tab_yxsp2_png');
    this.f_add($_TAB_EQUIE, 'label_tab_zhuangbei1_png', 'label_tab_zhuangbei2_png');
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const [tab, reds] of REDS) followRed(this, reds, (isRed) => this.f_switchTabRed(tab, isRed));
  }

  override f_show(tab?: number): void {
    super.f_show();
    // Links can select a tab of the open bag. They do not repeat the question.
    if (!this.$__currentView) this.offerDecompose();
    const firstTab = models.red.f_isRed(RedId.HERO_FRAGMENTS) ? $_TAB_HERO_CLIP : $_TAB_ITEMS;
    this.f_setTabByType(tab ?? firstTab);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }

  /** The base class would replace the content of the panel here. All tabs use the same grid, so it stays. */
  override f_change(): void {}
  override f_createSubView(tab: number | undefined): void {
    super.f_createSubView(tab);
    if (!this.$__currentView) {
      this.$__currentView = new BagView();
      this.f_setTitle('label_hero_bag_png', 58);
      this.f_setBackSize(720, 840);
      this.$__commonLayer.addChild(this.$__currentView);
    }
    this.$__currentView.f_setData(tab ?? $_TAB_ITEMS);
    this.f_checkShowGuide();
  }

  /**
   * Asks the player whether he wants to decompose heroes, if he has many outside the line-up with the same number of
   * stars. A table defines how many are too many. With a checkbox, the player can turn off the question until he logs
   * out.
   */
  private offerDecompose(): void {
    const items = models.f_getItems();
    if (items.$_isShowFenjieTips || !OpenCVO.f_isOpenOne(OpenCVO.$_HERO_FENJIE)) return;
    const countByStars = items.f_getHeroStore().f_getStarCnt(false);
    const limits = GameManager.cvo.f_getCardLabel().f_getCVO(CardLabel.DECOMPOSE)?.f_getNumArr2() ?? [];
    if (!limits.some(([stars, limit]) => (countByStars.get(stars) ?? 0) >= limit)) return;
    const saveChoice = (isChecked: boolean) => {
      items.$_isShowFenjieTips = isChecked;
    };
    const accept = (isChecked: boolean) => {
      saveChoice(isChecked);
      goTo(ViewId.HERO_HOUSE, HeroHouseConst.$_TAB_FENJIE);
    };
    const flags = AlertPanel.YES | AlertPanel.NO | AlertPanel.$_CHECK;
    const panel = AlertPanel.f_show(word('heroIV263'), null, accept, saveChoice, flags);
    panel.offerNotToAskAgain();
  }
}
