/*
 * Draws the selected pet and turns taps into requests to the pet control. The selection lives in
 * the model: `f_setData` or the carousel changes it, and an event or a delayed draw then leads to
 * `f_onSelectPet`, which refreshes the cards, the buttons and the details. Requests change nothing
 * on the page directly; it is redrawn when the model raises an update. A timer refreshes the
 * remaining time every second and redraws the page when the selected pet expires.
 */
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { Carousel, type CarouselLook } from '../../titles/Carousel';
import { TitleConst } from '../../titles/TitleConst';
import { PetDressConst, PetDressEvent } from '../PetDressConst';
import type { PetDressModel } from '../PetDressModel';
import type { PetDressInfo } from '../records';
import { PetDressViewSkin } from '../skins';
import type { PetDressCVO } from '../tables';

const { $_BTN_USE, $_BTN_DRESS, $_BTN_DROP, $_BTN_NONE, $_TWEEN_SINGLE_MOVE_X, $_TWEEN_ITEM_WIDTH } = PetDressConst;
/**
 * The third slot belongs to the middle card. With its left edge at 174 and a width of 206, its
 * centre is at 277, nearly the middle of the touch group, which is 556 wide.
 */
const carouselLook: CarouselLook = {
  slots: [-162, 6, 174, 384, 552],
  left: 168,
  right: 220,
  gap: 4,
  bigY: 0,
  smallY: 11,
  bigScale: 1,
  smallScale: 0.8,
  maxStep: $_TWEEN_SINGLE_MOVE_X,
  cardWidth: $_TWEEN_ITEM_WIDTH,
};
/** For each bonus on idle income: its column in `PetDressCVO` and the name of its icon. */
const bonuses = [
  ['$_coin', 'coin'],
  ['$_exp', 'exp'],
  ['$_qinbao', 'qingbao'],
  ['$_reward', 'reward_coin'],
  ['$_heroExp', 'hero_exp'],
] as const;
/** Layout of the row with the bonuses, in pixels. */
const BONUS_ROW = { x: 24, width: 605, item: 104, gap: 22 };
/**
 * Sorted from the largest to the smallest unit, because `f_getTimeStr` takes the first one that
 * fits.
 */
const UNITS = [
  [86_400, '$_LANG_DAY'],
  [3600, '$_LANG_HOUR'],
  [60, '$_LANG_MINUTE'],
  [1, '$_LANG_SECOND'],
] as const;

/** Text and background of the button for the selected pet, by action. */
const BUTTONS: Readonly<Record<number, { text: string; back?: string }>> = {
  [$_BTN_USE]: { text: 'label_btn_jihuo01_png', back: Pic.BUTTON },
  [$_BTN_DRESS]: { text: 'label_btn2_gensui_png', back: Pic.BUTTON_BLUE },
  [$_BTN_DROP]: { text: 'label_btn2_xiuxi_png', back: Pic.BUTTON },
  [$_BTN_NONE]: { text: 'label_btn_jihuo01_png' },
};

/** The tab with all pets, where the player chooses the one that accompanies him. */
export class PetDressView extends skinned(EUIView_T, PetDressViewSkin) {
  $_scrollerData: number[] = [];
  private carousel: Carousel | null = null;
  declare private actionButton: EUIButton;
  /** Id of the pet on each card. */
  private shown: number[] = [];
  /** True if the selected pet had not expired at the last update. */
  private wasOnTime = false;

  private get model(): PetDressModel {
    return models.f_getPetDress();
  }
  private get row(): PetDressCVO | undefined {
    return GameManager.cvo.f_getPetDress().f_getCVO(this.model.$_selectId);
  }
  /**
   * Undefined if the player does not own the selected pet.
   */
  private get pet(): PetDressInfo | undefined {
    return this.model.$_infos.get(this.model.$_selectId);
  }
  /**
   * The order matters: a card's index here also selects its entry in `shown`, its picture and its
   * mark.
   */
  private get cards() {
    return [this.$_gpTitle1, this.$_gpTitle2, this.$_gpTitle3, this.$_gpTitle4, this.$_gpTitle5];
  }

  override f_configUI(): void {
    super.f_configUI();
    const { cards } = this;
    this.$_scrollerData = GameManager.cvo.f_getPetDress().$_list;
    this.$_back.url = GameManager.$_path.f_getPetDressPath('banner');
    // The first callback stores the pet of the chosen card, and the second raises the event that
    // redraws the page. `shown` is empty until `f_changeCardImg` has run, so the cards must be
    // drawn before one can be chosen.
    this.carousel = new Carousel(
      cards,
      carouselLook,
      (card) => {
        this.model.$_selectId = this.shown[card];
      },
      () => this.model.raise(PetDressEvent.$_SELECT_PET),
    );
    const isSingle = this.$_scrollerData.length === 1;
    // With a single pet there is nothing to turn, so only the middle card, index 2, stays visible.
    for (const [k, card] of cards.entries()) card.visible = !isSingle || k === 2;
    this.$_toLeftBtn.visible = this.$_toRightBtn.visible = !isSingle;
    this.$_touchGroup.touchEnabled = this.$_touchGroup.touchChildren = !isSingle;
    this.button(() => this.turn(-1), this.$_toLeftBtn);
    this.button(() => this.turn(1), this.$_toRightBtn);
    this.actionButton = this.button(this.f_act, this.$_action);
    this.button(this.f_addTime, this.$_addTime);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SELECT_PET, $_PET_UPDATE, $_PET_USED } = PetDressEvent;
    this.follow(this.model, [$_SELECT_PET, $_PET_UPDATE, $_PET_USED], this.f_onSelectPet);
    this.carousel?.listen(this, this.$_touchGroup, (card) => this.shown[card] === this.model.$_selectId);
    // Removes the `panel|` prefix from the link before passing it on.
    this.f_addE(this.$_url, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(`${data}`.replace('panel|', ''), ViewOpenType_T.$_GOTO),
    );
    this.every(1000, this.f_updateTime);
  }

  f_setData(pet = 0): void {
    const { model } = this;
    const list = GameManager.cvo.f_getPetDress().$_list;
    const usable = list.find((id) => model.f_getPetBtnState(id) === $_BTN_USE);
    const wanted = list.includes(pet) ? pet : 0;
    // The first value that is neither 0 nor undefined wins: the requested pet, the companion, the
    // first owned pet, the first one whose item is in the bag, then the first in the table. With
    // no request, no companion and owned pets 5 and 7, it selects 5.
    model.$_selectId = wanted || model.$_nowId || model.$_activeList[0] || usable || list[0];
    this.drawLater(this.f_drawData);
  }
  /** Selects the card to the left (-1) or to the right (1) of the middle one. */
  private turn(offset: number): void {
    // Cards change places as the carousel turns, so the neighbour is found by its current offset
    // and not by its index.
    const next = this.cards.findIndex((card) => this.carousel?.offsetOf(card) === offset);
    if (next >= 0) this.carousel?.tap(next);
  }

  // Drawing

  f_drawData(): void {
    // Drawing this page ends the announcement of a new pet.
    this.model.$_newGetPetId = 0;
    this.f_onSelectPet();
  }
  private f_changeCardImg(): void {
    const entries = this.$_scrollerData;
    const middle = entries.indexOf(this.model.$_selectId);
    if (middle < 0) return;
    const pictures = [this.$_title1, this.$_title2, this.$_title3, this.$_title4, this.$_title5];
    const marks = [this.$_choose1, this.$_choose2, this.$_choose3, this.$_choose4, this.$_choose5];
    for (const [k, card] of this.cards.entries()) {
      const offset = this.carousel?.offsetOf(card);
      if (offset === undefined) continue;
      // After the last pet, continue with the first one.
      const { length } = entries;
      // In JavaScript `%` keeps a negative sign, hence the added length. With 3 pets and the first
      // in the middle, offset -2 gives (-2 + 3) % 3 = 1. Offset 1 gives 1 as well, so with fewer
      // than five pets one pet can be on several cards.
      this.shown[k] = entries[(((middle + offset) % length) + length) % length];
      pictures[k].source = `${GameManager.cvo.f_getPetDress().f_getCVO(this.shown[k])?.$_iconRes}_png`;
      marks[k].visible = !offset;
    }
  }
  private f_onSelectPet(): void {
    const { row } = this;
    if (!row) return;
    this.f_changeCardImg();
    const state = this.model.f_getPetBtnState(row.id);
    const { text, back } = BUTTONS[state];
    this.$_action.word = text;
    // `$_BTN_NONE` has no background of its own: the button keeps the previous one and is greyed.
    if (back) this.$_action.back = back;
    this.actionButton.f_setGray(state === $_BTN_NONE);
    this.f_setAddTimeBtn();
    // Must be updated before `f_updateTime`, which calls this method again if the pet was on time
    // and no longer is. With the fresh value the two cannot call each other endlessly.
    this.wasOnTime = !!this.pet?.f_isOnTime;
    this.f_updateTime();
    this.f_cvoChange(row);
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, `当前选中宠物 ${row.$_name} id${row.id}`);
  }
  private get isForever(): boolean {
    return !!this.pet?.f_isOnTime && this.pet.f_isForever;
  }
  private f_setAddTimeBtn(): void {
    const isHeld = models.f_getItems().f_getBagStore().f_getPetIdMap().has(this.model.$_selectId);
    this.$_addTime.word = this.isForever ? 'petDressIV21' : 'petDressIV12';
    // Time can be added only to a pet that is owned and still on time, and only while the bag
    // holds an item for it.
    this.$_addTime.visible = !!this.pet?.f_isOnTime && isHeld;
  }

  private f_act(): void {
    const { $_selectId: pet } = this.model;
    const control = controls.$_petDress;
    // Read again at the tap, because the pet may have expired since the button was drawn.
    const state = this.model.f_getPetBtnState(pet);
    if (state === $_BTN_USE) control.chooseItem(pet);
    else if (state === $_BTN_DROP) control.f_dress(0);
    else if (state === $_BTN_DRESS) control.f_dress(pet);
    else FloatMsg.f_show(word('petDressIV16'));
  }
  private f_addTime(): void {
    controls.$_petDress.chooseItem(this.model.$_selectId, this.isForever);
  }

  private f_updateTime(): void {
    const { pet, row } = this;
    const isOnTime = !!pet?.f_isOnTime;
    // The pet has just expired, so the buttons must change too, not only the time. The redraw
    // resets `wasOnTime`, so this happens once.
    if (this.wasOnTime && !isOnTime) {
      this.f_onSelectPet();
      return;
    }
    this.$_name.text = row?.$_name ?? '';
    if (!pet || !isOnTime) this.$_time.text = '';
    else this.$_time.text = word('petDressIV14', pet.f_isForever ? word('petDressIV15') : this.f_getTimeStr(pet));
  }
  /**
   * Shows only the largest unit, rounded down: 90,000 seconds left give 1 day, and 3,599 give 59
   * minutes. With less than one second left no unit fits, and the result is empty.
   */
  private f_getTimeStr({ f_endTime }: PetDressInfo): string {
    const left = f_endTime - serverSeconds();
    const unit = UNITS.find(([seconds]) => left >= seconds);
    return unit ? Math.floor(left / unit[0]) + DateUtil_T[unit[1]] : '';
  }

  private f_cvoChange(row: PetDressCVO): void {
    const model = GameManager.cvo.f_getCardModelCVO().f_getCVO(row.$_modelId);
    this.$_figure.look = model?.$_resource ?? '';
    this.f_drawBonuses(row);

    const { $_attr: attributes } = row;
    // The page has room for two attributes; a pet with more shows none of them.
    const keys = attributes.f_keys.length > 2 ? [] : attributes.f_keys;
    // A single attribute is centred between the two places: (152 + 387) / 2 = 269.5.
    const places = keys.length === 1 ? [269.5] : [152, 387];
    for (const [i, icon] of [this.$_attrIcon1, this.$_attrIcon2].entries()) {
      const text = [this.$_attrTxt1, this.$_attrTxt2][i];
      const info = i < keys.length ? GameManager.cvo.f_getAttr().f_getInfo(keys[i]) : undefined;
      icon.visible = text.visible = !!info;
      if (!info) continue;
      icon.source = info.$_icon;
      icon.x = places[i];
      // The icon is 34 wide, so the text starts 8 pixels after it.
      text.x = icon.x + 42;
      text.text = `${info.$_name}    ${attributes.f_getValueShowStr(keys[i])}`;
    }

    const skill = row.$_skill ? GameManager.cvo.f_getPassiveSkill().f_getCvo(row.$_skill) : undefined;
    this.$_skill.text = skill ? word('petDressIV11', skill.$_name) : '';
    this.$_skillTxt.html = skill?.f_getDesc() ?? '';
    const location = HeroConst.f_locationName(row.$_location);
    // An empty name is kept as it is, so no sentence without a location appears.
    this.$_location.text = location && word('petDressIV4', location);
    this.$_url.html = row.$_actUrl;
  }
  private f_drawBonuses(row: PetDressCVO): void {
    // Bonuses of 0 are left out and the others close up. A pet with only `$_exp` and `$_reward`
    // fills the first two places, and the other three are hidden.
    const available = bonuses.filter(([name]) => row[name]);
    const backs = [this.$_bonusBack1, this.$_bonusBack2, this.$_bonusBack3, this.$_bonusBack4, this.$_bonusBack5];
    const icons = [this.$_bonusIcon1, this.$_bonusIcon2, this.$_bonusIcon3, this.$_bonusIcon4, this.$_bonusIcon5];
    const texts = [this.$_bonusTxt1, this.$_bonusTxt2, this.$_bonusTxt3, this.$_bonusTxt4, this.$_bonusTxt5];
    for (const [i, back] of backs.entries()) {
      const bonus = available[i];
      for (const part of [back, icons[i], texts[i]]) part.visible = !!bonus;
      if (!bonus) continue;
      const { width, item, gap } = BONUS_ROW;
      // Places count from 1 here, hence `i + 1`. Five bonuses need 5 × 104 + 4 × 22 = 608 pixels,
      // about the width of the row.
      const x = controls.$_titleControl.f_getLayoutX(
        TitleConst.$_LAYOUT_CENTER,
        width,
        item,
        gap,
        available.length,
        i + 1,
      );
      back.x = BONUS_ROW.x + (x ?? 0);
      icons[i].x = back.x + 3;
      icons[i].source = `comN1_money_${bonus[1]}_png`;
      texts[i].x = back.x + 44;
      // Converts from parts per 10,000 to a whole percentage: 500 gives 5%, and 150 is rounded
      // from 1.5 to 2%.
      texts[i].text = `${Math.round(row[bonus[0]] / 100)}%`;
    }
  }

  override f_dispose(): void {
    // Stopped first, while the cards that it moves still exist.
    this.carousel?.stop();
    super.f_dispose();
  }
}
