import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { drawLevelBadge } from '../../../items/icons/levelBadge';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { ConfigEvent } from '../../../login/settings/ConfigConst';
import { NShilianConst, NShilianEvent } from '../NShilianConst';
import { NShilianHelpHeroData } from '../records';
import { HeroNShilianItemSkin, NShilianReadyFightViewSkin } from '../skins';

const { $_HELP_HERO_TAG, $_HERO_ALL, $_TYPE_PUTONG } = NShilianConst;
const COLUMNS = 5;
/** Distance between the left edges of the selected camp's button and of the marker on it. */
const MARKER_OFFSET = 3;
const trial = () => models.f_getNShilianModel();
const heroes = () => models.f_getItems().f_getHeroStore();
/** One of the player's heroes, or the borrowed one. */
type Candidate = ItemsModelInfo | NShilianHelpHeroData;

/** Lets the player select the team for a run: the main role and four other heroes. */
export class NShilianReadyFightView extends skinned(PersistentView, NShilianReadyFightViewSkin) {
  /** Camp of the heroes in the list, 0 for all heroes. */
  $_tabIndex: number = $_HERO_ALL;
  declare private list: Rows<Candidate>;

  override f_start(): void {
    super.f_start();
    trial().$_teamSelectIds = [1];
    trial().$_teamSelectHeroIds = [];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, NShilianHeroItem, { columns: COLUMNS });
    for (const [camp, tab] of this.tabs.entries()) this.button(() => this.choose(camp), tab);
    this.button(() => trial().f_beginChallenge(), this.$_fight);
    this.button(this.close, this.$_closeImg);
    this.drawLater(this.drawAll);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(trial(), [NShilianEvent.$_SELECT_HERO], this.f_showSelfs);
    this.follow(trial(), [NShilianEvent.$_HELP_HERO_CHANGE], this.f_checkTabScroller);
    this.f_addE(trial(), NShilianEvent.$_DAY_CHANGE, this.close);
    this.follow(models.f_getConfig(), [ConfigEvent.$_CONFIG_RED_SIGN], this.drawHint);
  }
  override f_show(camp?: number): void {
    super.f_show();
    if (camp !== undefined) this.$_tabIndex = camp;
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabIndex];
  }

  private get tabs() {
    return [this.$_camp0, this.$_camp1, this.$_camp2, this.$_camp3];
  }
  /** For each position of the team: icon of the hero, picture for an empty position, HP bar and its background. */
  private get slots() {
    return [
      [this.$_icon1, this.$_iconBack1, this.$_progress1, this.$_progressBg1],
      [this.$_icon2, this.$_iconBack2, this.$_progress2, this.$_progressBg2],
      [this.$_icon3, this.$_iconBack3, this.$_progress3, this.$_progressBg3],
      [this.$_icon4, this.$_iconBack4, this.$_progress4, this.$_progressBg4],
      [this.$_icon5, this.$_iconBack5, this.$_progress5, this.$_progressBg5],
    ] as const;
  }
  private drawAll(): void {
    if (trial().$_dayChanged) {
      this.close();
      return;
    }
    // A camp trial is only for heroes of one camp, so show only these, without tabs.
    const type = trial().f_nowSelectType;
    if (type !== $_TYPE_PUTONG) this.$_tabIndex = type - 1;
    this.$_camps.visible = type === $_TYPE_PUTONG;
    this.f_showSelfs();
    this.f_checkTabScroller();
    this.drawHint();
  }
  private choose(camp: number): void {
    if (camp === this.$_tabIndex) return;
    this.$_tabIndex = camp;
    this.f_checkTabScroller();
  }
  f_showSelfs(): void {
    const [helper] = trial().$_helpMeHero;
    for (const [i, [icon, empty, ...bar]] of this.slots.entries()) {
      const id = trial().$_teamSelectIds[i];
      const isLent = id === $_HELP_HERO_TAG;
      const own = i ? heroes().f_getItemById(id ?? 0) : heroes().f_getItemByPos(1);
      icon.item = isLent ? helper?.f_itemsInfo : own;
      icon.isLent = isLent;
      icon.visible = !!icon.item;
      empty.visible = !icon.item;
      for (const part of bar) part.visible = icon.visible;
    }
  }
  f_checkTabScroller(): void {
    this.$_campSelect.x = this.tabs[this.$_tabIndex].x + MARKER_OFFSET;
    const minLevel = GameManager.cvo.f_getNShilianCVO().f_battleHeroLvLimit;
    const shown = heroes().f_itemList.filter((hero) => {
      const card = hero.f_heroCVO;
      const isAllowed = hero.f_isCanBattle && !card?.f_isMainRole && hero.f_level >= minLevel;
      return isAllowed && (!this.$_tabIndex || card?.$_camp === this.$_tabIndex);
    });
    shown.sort((a, b) => b.f_fight - a.f_fight);
    this.list.show([trial().$_helpMeHero[0] ?? new NShilianHelpHeroData(), ...shown]);
  }

  /** Shows the hint that the player can borrow a hero, unless he has borrowed one or followed the hint today. */
  private drawHint(): void {
    const isNew = trial().$_storageData.f_dayHelpRed2Boo() && !trial().$_helpMeHero.length;
    this.$_ring.visible = isNew;
    this.$_scroller.scrollPolicyV = isNew ? 'off' : 'on';
  }
}

class NShilianHeroItem extends skinned(ScrollerItem2<Candidate>, HeroNShilianItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_iconBack, EventType.TOUCH_TAP, this.f_onClick);
    this.follow(trial(), [NShilianEvent.$_SELECT_HERO], this.f_onItemSelect);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_icon1.item = null;
  }
  /** The hero's value in `$_teamSelectIds`, or 0 if this item is the button for borrowing a hero. */
  private get entry(): number {
    if (this.$_data instanceof ItemsModelInfo) return this.$_data.id;
    return this.$_data?.$_playerId ? $_HELP_HERO_TAG : 0;
  }
  override f_drawData(data: Candidate): void {
    const isOwn = data instanceof ItemsModelInfo;
    this.$_addImg.visible = !this.entry;
    this.$_iconBack.alpha = this.entry ? 0 : 1;
    this.$_icon1.item = isOwn ? data : this.entry ? data.f_itemsInfo : null;
    this.$_icon1.isLent = !isOwn && !!this.entry && data.$_playerId !== models.$_role?.id;
    drawLevelBadge(this, this.entry ? (isOwn ? data.f_level : data.$_heroLv) : 0);
    this.f_onItemSelect();
  }
  f_onItemSelect(): void {
    this.$_selectLayer.visible = !!this.entry && trial().$_teamSelectIds.slice(1).includes(this.entry);
  }
  f_onClick(): void {
    if (!this.$_data) return;
    const card = this.$_data.f_heroCVO?.id ?? 0;
    if (!this.entry) {
      if (trial().$_storageData.f_dayHelpRed2Boo()) {
        trial().$_storageData.f_dayHelpRed2Boo(true);
        models.f_getConfig().raise(ConfigEvent.$_CONFIG_RED_SIGN);
      }
      goTo(ViewId.N_SHILIAN_FRIEND);
    } else if (this.$_selectLayer.visible) trial().f_deleteFromSelectList(this.entry, card);
    else trial().f_addToSelectList(this.entry, card);
  }
}
