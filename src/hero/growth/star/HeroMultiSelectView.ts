import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { StorageBase } from '../../../items/stores/StorageBase';
import type { CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroEvent } from '../../lineup/HeroEvent';
import { HeroMultiSelectItem } from './HeroMultiSelectItem';
import { type StarSubject, starsOfCopies, subjectOf } from './StarSubject';
import { HeroMultiSelectViewSkin } from './skins';

const COLUMNS = 5;
/** Height of the window, which is larger if a hint stands below the buttons. */
const HEIGHT = 590;
const HEIGHT_WITH_HINT = 680;
const HINT_Y = 590;
const HINT = { color: 0xb05f39, size: 20 };

/**
 * Window in which the player selects heroes as material for one requirement of a star-up. If he closes it without a tap
 * on the confirm button, the previous selection comes back.
 */
export class HeroMultiSelectView extends skinned(ScreenView, HeroMultiSelectViewSkin) {
  $_data: CardTupoOtherCntCVO | null = null;
  /** Whether a text below the list tells where the player gets more heroes. */
  $_isShowTips = false;
  /** Camp whose heroes the list shows, 0 for all camps. */
  $_camp = 0;
  /**
   * Heroes of all camps that the player can select. Created once, so that the list does not change while he selects.
   */
  $_allList: ItemsModelInfo[] | null = null;
  /** Whether the player has confirmed the selection. */
  $_isSure = false;
  /** Restores the selection from before the view was opened. */
  declare private restore: () => void;
  declare private list: Rows<unknown>;

  override f_start(): void {
    super.f_start();
    this.restore = this.saveMaterialSelection();
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT2;
  }
  override f_show(needed?: CardTupoOtherCntCVO, showHint?: boolean): void {
    super.f_show();
    if (needed) this.f_setData(needed, showHint);
  }
  f_setData(needed: CardTupoOtherCntCVO, showHint = false): void {
    this.$_data = needed;
    this.$_isShowTips = showHint;
    const team = models.f_hero;
    team.$_tupoSelectItemBase = needed.$_itemBase;
    team.$_tupoSelectCnt = needed.$_count;
    team.$_tupoSelectIndex = needed.$_index;
    this.drawLater(this.drawList);
    this.drawLater(this.drawCount);
  }
  override f_getBackData(): unknown[] {
    return [this.$_data, this.$_isShowTips];
  }
  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }

  // The hero house (`hero/house`) overrides these methods

  f_getSubject(): StarSubject | undefined {
    return subjectOf(models.f_hero.f_getSelectHero());
  }
  saveMaterialSelection(): () => void {
    return models.f_hero.saveMaterialSelection();
  }
  f_getItemCls(): new () => ScrollerItem2 {
    return HeroMultiSelectItem;
  }
  f_getNoHeroTipsStr(): string {
    return word(this.$_data?.$_itemBase ? 'heroIV27' : 'heroIV25');
  }
  f_getNoHeroTips2Str(): string {
    return word(this.$_data?.$_itemBase ? 'heroIV27' : 'heroIV28');
  }
  f_getSelectCnt(): number {
    const { $_data: needed } = this;
    const team = models.f_hero;
    return needed ? team.f_getTupoSelectCnt(needed.$_itemBase, needed.$_star, needed.$_index) : 0;
  }
  f_getTotalCnt(): number {
    return models.f_hero.$_tupoSelectCnt;
  }
  f_onClose(): void {
    this.close();
  }
  /**
   * Returns all heroes that meet the requirement. If the star-up also costs copies of the hero that gains the star,
   * these copies are left out. Among equal heroes, those of the same camp as this hero come first.
   */
  f_getItemsInfo(): ItemsModelInfo[] {
    const { $_data: needed } = this;
    const team = models.f_hero;
    const subject = this.f_getSubject();
    if (!needed || !subject) return [];
    const store = models.f_getItems().f_getHeroStore();
    const copyTupo = starsOfCopies(store.f_getItemById(subject.id));
    const copies = team.f_getSelfLossIdList(subject.item, team.$_tupoSelfNeed, subject.id, copyTupo);
    const found = store.f_heroIdList
      .flatMap((id) => store.f_getItemById(id) ?? [])
      .filter((other) => {
        if (other.id === subject.id || copies.includes(other.id) || !other.f_isCanLoss(false)) return false;
        if (needed.$_camp && other.f_heroCVO?.$_camp !== needed.$_camp) return false;
        if (needed.$_itemBase && other.f_base_id !== needed.$_itemBase) return false;
        if (other.f_getStar() !== needed.$_star) return false;
        // A hero selected for a certain card is not offered for any card, and vice versa.
        return !team.f_isTupoSelect(other) || other.$_tempStarItemBase === needed.$_itemBase;
      });
    for (const other of found) other.f_sortCamp = other.f_heroCVO?.$_camp === subject.camp ? 1 : 0;
    return StorageBase.f_sortHuishouItems(found);
  }
  /** Returns the heroes of the selected camp. */
  f_getDataList(): ItemsModelInfo[] {
    this.$_allList ??= this.f_getItemsInfo();
    return this.$_allList.filter((hero) => !this.$_camp || hero.f_heroCVO?.$_camp === this.$_camp);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, this.f_getItemCls(), { columns: COLUMNS });
    this.list.f_setOffset(5, 5);
    for (const [camp, tab] of this.tabs.entries()) this.button(() => this.showCamp(camp), tab);
    this.button(this.selectEnough, this.$_btnBack1, this.$_btnLabel1);
    this.button(this.confirm, this.$_btnBack2, this.$_btnLabel2);
    this.button(this.f_onClose, this.$_btnCloseBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_hero, [HeroEvent.$_TUPO_SELECTED], this.drawCount);
    this.f_addE(this.$_noHeroTxt, EventType.LINK, ({ data }: EngineEvent) => {
      GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO);
    });
  }
  private get tabs() {
    return [this.$_btnTab0, this.$_btnTab1, this.$_btnTab2, this.$_btnTab3];
  }
  private showCamp(camp: number): void {
    this.$_camp = camp;
    this.drawLater(this.drawList);
  }
  protected drawList(): void {
    const shown = this.f_getDataList();
    this.list.show(shown);
    this.$_tabMark.x = this.tabs[this.$_camp].x - 7;
    this.$_noHeroTxt.visible = this.$_isShowTips || !shown.length;
    this.$_noHeroTxt.html = this.$_isShowTips ? this.f_getNoHeroTips2Str() : this.f_getNoHeroTipsStr();
    const isBelow = this.$_isShowTips && shown.length > 0;
    this.$_noHeroTxt.y = isBelow ? HINT_Y : 330;
    this.$_nobody.visible = !shown.length;
    this.height = isBelow ? HEIGHT_WITH_HINT : HEIGHT;
    this.f_resize();
  }
  protected drawCount(): void {
    const hint = HtmlUtil_T.f_addColorSizeTag(word('heroIV20'), HINT.color, HINT.size);
    this.$_txtDesc.html = `${word('heroIV19', `${this.f_getSelectCnt()}/${this.f_getTotalCnt()}`)}<br/>${hint}`;
  }

  /** Selects heroes from the top of the list until there are enough. */
  private selectEnough(): void {
    const team = models.f_hero;
    for (const hero of this.f_getDataList()) {
      if (!hero.f_isCanLoss(true) || team.f_isTupoSelect(hero)) continue;
      if (!team.f_checkTupoSelected(team.$_tupoSelectItemBase, hero)) return;
    }
  }
  protected confirm(): void {
    this.$_isSure = true;
    this.f_onClose();
  }
  override f_dispose(): void {
    if (!this.$_isSure) this.restore();
    this.$_data = null;
    this.$_allList = null;
    super.f_dispose();
  }
}
