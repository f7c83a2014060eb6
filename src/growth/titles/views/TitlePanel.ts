import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { HeroAttrView } from '../../../hero/screens/views/HeroAttrView';
import { Carousel, type CarouselLook } from '../Carousel';
import { TitleListItem } from '../records';
import { chenghao01Skin } from '../skins';
import { TitleConst } from '../TitleConst';
import { TitleEvent } from '../TitleEvent';
import type { TitleModel } from '../TitleModel';
import { attributesOf } from './attributes';
import { buttonLook, runAction } from './buttons';
import { remainingTime } from './remainingTime';

const { $_BTN_USE, $_BTN_NONE, $_TWEEN_SINGLE_MOVE_X, $_TWEEN_ITEM_WIDTH } = TitleConst;
/** Minimum number of titles in the carousel. */
const MIN_ENTRIES = 3;
/** Additional scale on wide screens, where all views are scaled down. */
const WIDE_SCREEN_SCALE = 0.9;
const carouselLook: CarouselLook = {
  slots: [-190, 0, 195, 467, 657],
  left: 195,
  right: 272,
  gap: 4,
  bigY: 2,
  smallY: 24,
  bigScale: 1,
  smallScale: 0.7,
  maxStep: $_TWEEN_SINGLE_MOVE_X,
  cardWidth: $_TWEEN_ITEM_WIDTH,
};

/** The title screen. It shows the player's figure with the selected title. The carousel below changes the selection. */
export class TitlePanel extends skinned(ScreenView, chenghao01Skin) {
  /** The titles in the carousel. */
  private entries: TitleListItem[] = [];
  private carousel: Carousel | null = null;

  private get model(): TitleModel {
    return models.f_getTitleModel();
  }
  private get cards() {
    return [this.$_gpTitle1, this.$_gpTitle2, this.$_gpTitle3, this.$_gpTitle4, this.$_gpTitle5];
  }
  private get titles() {
    return [this.$_title1, this.$_title2, this.$_title3, this.$_title4, this.$_title5];
  }

  override f_configUI(): void {
    super.f_configUI();
    const { cards } = this;
    this.$_back.url = GameManager.$_path.f_getDress('back', 'jpg');
    this.carousel = new Carousel(
      cards,
      carouselLook,
      (card) => {
        this.model.$_selectId = this.titles[card].title;
      },
      () => this.model.raise(TitleEvent.$_SELECT_TITLE),
    );
    this.button(() => explain(word('titleIV2')), this.$_help);
    this.button(() => Manager_T.$_tip.f_show(HeroAttrView).f_setData(this.model.$_titlesAttrVO), this.$_attrBtn);
    this.button(() => open(ViewId.TITLE_LIST)?.f_setData(), this.$_listBtn);
    this.button(() => runAction(this.model.$_selectId), this.$_action);
    this.button(this.f_addTime, this.$_addTime);
    this.button(this.goBack, this.$_closeBtn);
    this.drawLater(this.f_drawData);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [TitleEvent.$_TITLE_UPDATE, TitleEvent.$_SELECT_TITLE], this.f_onSelectTitle);
    this.every(1000, this.f_updateTime);
    this.carousel?.listen(this, this.$_touchGroup, (card) => this.titles[card].title === this.model.$_selectId);
  }
  override f_resize(): void {
    const { $_stage } = Manager_T;
    $_stage.f_layoutCenter(this);
    $_stage.f_updateScale(this, true, $_stage.$_uiScale === 1 ? 1 : WIDE_SCREEN_SCALE * $_stage.$_uiScale);
    coverScreen(this, this.$_backLayer);
  }

  override f_show(title?: number): void {
    super.f_show();
    // `TitleControl` may have selected a title while the files of the screen were loading.
    if (title !== undefined || !this.model.$_selectId) this.f_setData(title);
  }
  f_setData(title = 0): void {
    const { model } = this;
    const requested = title === TitleConst.$_BACKFROM_TOPINFOVIEW ? model.$_selectFromId : title;
    if (!this.entries.some(({ id }) => id === requested)) this.f_getScrollerData();
    // The requested title may have expired since it was selected.
    const selected = this.entries.some(({ id }) => id === requested) ? requested : 0;
    const first = this.entries.find(({ id }) => model.f_getTitleBtnState(id) === $_BTN_USE) ?? this.entries[0];
    model.$_selectId = selected || model.$_nowTitleId || model.$_activeTitleList[0]?.id || first?.id || 0;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.model.$_selectId];
  }

  /** Fills the carousel with the owned titles and those that items in the bag unlock. Adds others if these are too few. */
  private f_getScrollerData(): void {
    const { model } = this;
    const entries = [...model.$_activeTitleList];
    const add = (item: TitleListItem) => {
      if (!entries.some(({ id }) => id === item.id)) entries.push(item);
    };
    for (const id of models.f_getItems().f_getBagStore().f_getTitleIdMap().keys()) {
      add(new TitleListItem({ id, $_startTime: 0, $_seconds: 0 }));
    }
    for (const filler of model.f_getOldTitleList()) if (entries.length < MIN_ENTRIES) add(filler);
    this.entries = entries.sort((a, b) => b.id - a.id);
  }

  // Drawing

  f_drawData(): void {
    this.model.$_newGetTitleId = 0;
    const hero = models.f_getHero().f_getItemByPos(HeroConst.$_HERO_POS_MASTER);
    this.$_figure.look = hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    this.f_onSelectTitle();
  }
  private f_changeCardImg(): void {
    const { $_selectId: selected } = this.model;
    const findSelected = () => this.entries.findIndex(({ id }) => id === selected);
    if (findSelected() < 0) this.f_getScrollerData();
    const middle = findSelected();
    if (middle < 0) return;
    const { length } = this.entries;
    const marks = [this.$_choose1, this.$_choose2, this.$_choose3, this.$_choose4, this.$_choose5];
    for (const [k, card] of this.cards.entries()) {
      const offset = this.carousel?.offsetOf(card);
      if (offset === undefined) continue;
      this.titles[k].title = this.entries[(((middle + offset) % length) + length) % length].id;
      marks[k].visible = !offset;
    }
  }
  f_onSelectTitle(): void {
    const { model } = this;
    const { $_selectId: id } = model;
    const row = GameManager.cvo.f_getTitles().f_getCvo(id);
    if (!row) return;
    this.f_changeCardImg();
    this.$_bigTitle.title = id;
    const state = model.f_getTitleBtnState(id);
    const hasButton = state !== $_BTN_NONE;
    this.$_light.visible = state === $_BTN_USE;
    this.$_action.visible = hasButton;
    if (hasButton) Object.assign(this.$_action, buttonLook(state, true));
    this.$_from.text = hasButton ? '' : row.f_getTitleFromStr;
    this.$_fromBack.visible = !hasButton;
    this.f_setAddTimeBtn();
    this.f_updateTime();
    this.f_changeAttr();
  }
  /**
   * True if the player owns the selected title forever. He no longer needs the items that unlock the title, and can
   * exchange them for coins.
   */
  private get isPermanent(): boolean {
    return this.model.owned(this.model.$_selectId)?.$_seconds === 0;
  }
  private f_setAddTimeBtn(): void {
    const { $_selectId: id } = this.model;
    const hasMore = !!this.model.owned(id) && models.f_getItems().f_getBagStore().f_getTitleIdMap().has(id);
    this.$_addTime.visible = hasMore;
    this.$_addTime.word = this.isPermanent ? 'titleIV8' : 'titleIV9';
    this.$_addRed.visible = hasMore && this.isPermanent;
  }
  private f_addTime(): void {
    controls.$_titleControl.chooseItem(this.model.$_selectId, this.isPermanent);
  }
  private f_updateTime(): void {
    const owned = this.model.owned(this.model.$_selectId);
    this.$_timeIcon.visible = !!owned;
    this.$_time.text = owned ? word('titleIV5', remainingTime(owned)) : '';
  }
  private f_changeAttr(): void {
    const row = GameManager.cvo.f_getTitles().f_getCvo(this.model.$_selectId);
    if (!row) return;
    const isTeam = row.f_isTeamArr;
    this.$_sideL.x = isTeam ? 36 : 75;
    this.$_sideR.x = isTeam ? 467 : 428;
    this.$_attrTitle.text = word(isTeam ? 'titleIV14' : 'titleIV10');
    const attributes = attributesOf(row);
    const icons = [this.$_attrIcon1, this.$_attrIcon2, this.$_attrIcon3, this.$_attrIcon4];
    const texts = [this.$_attrTxt1, this.$_attrTxt2, this.$_attrTxt3, this.$_attrTxt4];
    const backs = [this.$_attrBack1, this.$_attrBack2, this.$_attrBack3, this.$_attrBack4];
    const x = attributes.length === 1 ? 230 : 89;
    Object.assign(icons[0], { x });
    texts[0].x = x + 46;
    backs[0].x = x + 15;
    for (const [i, icon] of icons.entries()) {
      const attribute = attributes[i];
      for (const part of [icon, texts[i], backs[i]]) part.visible = !!attribute;
      if (!attribute) continue;
      icon.source = attribute.icon;
      texts[i].html = attribute.html;
      if (i > 1) continue;
      icon.y = attributes.length > 2 ? 1023 : 1043;
      texts[i].y = icon.y + 4;
      backs[i].y = icon.y + 2;
    }
  }

  override f_dispose(): void {
    this.carousel?.stop();
    const { model } = this;
    if (model.$_selectId) model.$_selectFromId = model.$_selectId;
    model.$_selectId = 0;
    super.f_dispose();
  }
}
