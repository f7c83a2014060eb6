import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerEvent } from '../../../framework/ui/scroll/ScrollerEvent';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { DressEvent } from '../DressEvent';
import { type DressModel, DressState } from '../DressModel';
import { DressSkin } from '../skins';
import type { DressCVO } from '../tables';
import { attrIcon } from './attrIcon';
import { DressHeroItem, DressItem, isInLineup } from './cells';

/** Keys of the main button's texts in the language table, by state of the costume. */
const BUTTON_TEXTS: Readonly<Record<number, string>> = {
  [DressState.UNLOCK]: 'dressIV5',
  [DressState.WORN]: 'dressIV6',
  [DressState.OWNED]: 'dressIV7',
};
/** Width of an entry in the list of heroes, in pixels. */
const HERO_WIDTH = 130;

/** The costume screen. The player selects a hero and one of his costumes, and can then unlock or wear it. */
export class DressView extends skinned(ScreenView, DressSkin) {
  $_heroIndex = 0;
  $_dressIndex = 0;
  /** True if the screen should restore the last selection. */
  $_firstFlag = false;
  /** Card of the hero who was selected when the player left the screen, 0 if he has not come back to it. */
  private formerHero = 0;
  /** True if the costume that the hero wears must still be selected. */
  $_firstEnter = false;
  /** Costumes that a certain item unlocks: see `f_setData1`. */
  $_cvoByItem: readonly DressCVO[] = [];
  /** True if a hero who can wear one of these costumes must still be selected. */
  $_effectHeroId = false;
  /** True if one of these costumes must still be selected. */
  $_effectDressId = false;
  $_selectHero: ItemsModelInfo | null = null;
  $_selectDress: DressCVO | null = null;
  declare private heroes: Rows<ItemsModelInfo>;
  declare private costumes: Rows<DressCVO>;
  /** True if the selected costume was temporary and had not expired when it was last drawn. */
  private wasTemporary = false;

  private get model(): DressModel {
    return models.f_getDress();
  }
  get $_heroId(): number {
    return this.$_selectHero?.f_heroCVO?.id ?? 0;
  }
  get $_dressId(): number {
    return this.$_selectDress?.id ?? 0;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getDress('back', 'jpg');
    this.heroes = rowsIn(this.$_heroScroller, DressHeroItem);
    this.costumes = rowsIn(this.$_dressScroller, DressItem, { emptyText: 'costumesNone' });
    this.button(() => this.scrollHeroes(-HERO_WIDTH), this.$_left);
    this.button(() => this.scrollHeroes(HERO_WIDTH), this.$_right);
    this.button(this.f_onMain, this.$_mainBtn);
    this.button(this.f_onStar, this.$_starBtn);
    this.button(this.f_onCharm, this.$_charmBtn);
    this.button(() => explain(word('dressIV3')), this.$_tips);
    this.button(this.f_onHide, this.$_selectBack);
    this.button(this.goBack, this.$_closeBtn);
    this.drawLater(this.f_drawHeroes);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_heroScroller, ScrollerEvent.$_ITEM_SELECTED, this.f_selectHero);
    this.f_addE(this.$_dressScroller, ScrollerEvent.$_ITEM_SELECTED, this.f_selectDress);
    this.follow(this.model, [DressEvent.$_DRESS, DressEvent.$_DRESS_UPGRADE], this.f_update);
    this.every(1000, this.f_drawTime);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  /** Selects a hero and a costume by their indices, or the hero by his card if `formerHero` is not 0. */
  override f_show(heroIndex?: number, dressIndex?: number, _isAgain?: boolean, formerHero = 0): void {
    super.f_show();
    this.formerHero = formerHero;
    if (heroIndex !== undefined) this.f_setData(heroIndex, dressIndex, true);
  }
  f_setData(heroIndex: number, dressIndex = 0, isAgain = false): void {
    this.$_heroIndex = heroIndex;
    this.$_dressIndex = dressIndex;
    this.$_firstFlag = isAgain;
  }
  /** Selects the costume that an item unlocks. */
  f_setData1(item: number): void {
    this.$_cvoByItem = GameManager.cvo.f_getDress().f_getInfoByItemId(item);
    this.$_effectHeroId = this.$_effectDressId = true;
    this.drawLater(this.f_drawHeroes);
  }
  override f_getBackData(): unknown[] {
    return [this.$_heroIndex, this.$_dressIndex, false, this.$_heroId];
  }
  /** Taps outside the view do not close it. */
  override f_hide(isTapOutside = false): boolean {
    return !isTapOutside && super.f_hide();
  }

  // Heroes

  private f_drawHeroes(): void {
    const table = GameManager.cvo.f_getDress();
    const owned = new Map<number, ItemsModelInfo>();
    for (const hero of models.f_getItems().f_getHeroStore().f_itemList) {
      const card = hero.f_heroCVO?.id ?? 0;
      if (!owned.has(card) && table.f_getInfoByHeroId(card).length) owned.set(card, hero);
    }
    // Heroes in the line-up come first, then heroes with a red dot, then all others.
    const rank = (hero: ItemsModelInfo) => {
      if (isInLineup(hero)) return positionOf(hero);
      return HeroConst.$_BATTLE_HERO_CNT + (this.model.f_redByHeroId(hero.f_heroCVO?.id ?? 0) ? 1 : 2);
    };
    const ranks = new Map([...owned.values()].map((hero) => [hero, rank(hero)]));
    const heroes = [...ranks.keys()].sort((a, b) => (ranks.get(a) ?? 0) - (ranks.get(b) ?? 0));
    // The hero may have another index now, because the red dots change when the player leaves the screen.
    const former = heroes.findIndex(({ f_heroCVO: card }) => card?.id === this.formerHero);
    if (former >= 0) this.$_heroIndex = former;
    if (this.$_effectHeroId) {
      const wearers = this.$_cvoByItem[0]?.f_heroIds ?? [];
      this.$_heroIndex = Math.max(
        0,
        heroes.findLastIndex(({ f_heroCVO: card }) => !!card && wearers.includes(card.id)),
      );
      this.$_effectHeroId = false;
    }
    this.heroes.show(heroes);
    this.heroes.f_selectData = heroes[this.$_heroIndex] ?? null;
  }
  private scrollHeroes(distance: number): void {
    this.$_heroScroller.f_scrollTo(this.$_heroScroller.viewport.scrollH + distance);
  }
  private f_selectHero(hero: ItemsModelInfo | null): void {
    this.$_selectHero = hero;
    const card = hero?.f_heroCVO;
    this.model.$_selectHeroId = card?.id ?? 0;
    if (hero) this.$_heroIndex = Math.max(0, this.heroes.$_datas.indexOf(hero));
    this.drawCheckBox();
    const costumes = this.costumesOf(card?.id ?? 0);
    if (!this.$_firstFlag && (this.$_dressIndex <= 0 || this.$_dressIndex >= costumes.length)) {
      this.$_dressIndex = 0;
      this.$_firstEnter = true;
    }
    this.$_firstFlag = false;
    const camp = HeroConst.f_campSource(card?.$_camp ?? 0);
    this.$_camp.source = camp;
    this.$_camp.visible = !!camp;
    this.$_heroName.html = hero?.f_getColorName(card?.f_isMainRole ? models.$_role?.f_showNickName : undefined) ?? '';
    this.f_drawCostumes(costumes);
  }
  /** Returns one row for each costume that the hero can wear: the row for its present number of stars. */
  private costumesOf(hero: number): DressCVO[] {
    return GameManager.cvo
      .f_getDress()
      .f_getInfoByHeroId(hero)
      .filter(({ id }) => this.model.f_getCurActiveId(id) === id);
  }

  // Costumes

  private f_drawCostumes(costumes: readonly DressCVO[]): void {
    if (this.$_firstEnter) {
      const worn = costumes.findIndex(({ id }) => this.model.f_dressInfo.get(id)?.$_isWear);
      if (worn >= 0) this.$_dressIndex = worn;
      this.$_firstEnter = false;
    }
    if (this.$_effectDressId) {
      // No costume is selected if the item unlocks none of them, or the first one if the item unlocks nothing at all.
      this.$_dressIndex = this.$_cvoByItem.length ? costumes.findIndex((one) => this.$_cvoByItem.includes(one)) : 0;
      this.$_effectDressId = false;
    }
    this.costumes.show(costumes);
    this.costumes.f_selectData = costumes[this.$_dressIndex] ?? null;
  }
  private f_selectDress(costume: DressCVO | null): void {
    if (costume) this.$_dressIndex = Math.max(0, this.costumes.$_datas.indexOf(costume));
    this.$_selectDress = costume && this.current(costume);
    this.wasTemporary = false;
    this.f_drawDress();
  }
  /** Returns the row for the present number of stars of a costume. */
  private current({ id }: DressCVO): DressCVO | null {
    return GameManager.cvo.f_getDress().f_getInfo(this.model.f_getCurActiveId(id)) ?? null;
  }
  private f_update(): void {
    this.$_selectDress = this.$_selectDress && this.current(this.$_selectDress);
    this.f_drawDress();
  }

  private f_drawDress(): void {
    const { $_selectDress: costume } = this;
    this.$_name.html = costume?.$_name ?? '';
    const attributes = costume?.$_attr;
    const slots = [this.$_attr1, this.$_attr2, this.$_attr3, this.$_attr4];
    const icons = [this.$_icon1, this.$_icon2, this.$_icon3, this.$_icon4];
    const values = [this.$_value1, this.$_value2, this.$_value3, this.$_value4];
    for (const [i, slot] of slots.entries()) {
      const id = attributes?.f_keys[i];
      slot.visible = id !== undefined;
      if (id === undefined) continue;
      icons[i].source = attrIcon(id, true);
      values[i].text = attributes?.f_getValueShowStr(id) ?? '';
    }
    const model = GameManager.cvo.f_getCardModelCVO().f_getCVO(costume?.$_modelId ?? this.ownModel);
    this.$_figure.look = model?.$_resource ?? '';
    this.$_starLayer.stars = costume?.$_star ?? 0;
    this.f_drawButton();
    this.f_drawTime();
  }
  private get ownModel(): number {
    return this.$_selectHero?.f_heroCVO?.$_modelID ?? 0;
  }
  private f_drawButton(): void {
    const { $_selectDress: costume, $_dressId: id, $_heroId: hero, model } = this;
    const state = costume ? model.f_getDressState(id).state : DressState.NONE;
    const label = BUTTON_TEXTS[state];
    this.$_mainBtn.visible = !!label;
    if (label) this.$_mainBtn.word = label;
    this.$_way.html = label ? '' : (costume?.$_way ?? '');
    this.$_wayBack.visible = !!costume && !label;
    this.$_activeRedPoint.visible =
      !!costume && !!label && (model.f_singleActiveRed(id) || model.f_singleWearRed(id, hero));
    this.$_starRedPoint.visible = !!costume && model.f_singleUpStarRed(id);
    this.$_charmRedPoint.visible = model.f_charmUpgradeRed() || model.f_charmAwardRed();
  }
  private f_drawTime(): void {
    const info = this.model.f_dressInfo.get(this.$_dressId);
    const left = info?.$_timeLeft ? info.$_endTime - serverSeconds() : 0;
    const time = left > 0 ? DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS) : word('dressIV4');
    this.$_leftTime.html = info && (left > 0 || !info.$_timeLeft) ? word('activityIV12', time) : '';
    // Update the marks in the lists if the costume has just expired.
    if (this.wasTemporary && left <= 0) this.model.raise(DressEvent.$_DRESS);
    this.wasTemporary = left > 0;
  }

  // Taps

  private f_onMain(): void {
    const { $_dressId: id } = this;
    const control = controls.$_dress;
    const { state } = this.model.f_getDressState(id);
    if (state === DressState.WORN) control.f_strip(id);
    else if (state === DressState.OWNED) control.f_wear(id);
    else if (state === DressState.UNLOCK) open(ViewId.DRESS_SELECT, id);
  }
  private f_onStar(): void {
    if (!this.$_selectDress) return;
    if (!this.model.f_dressInfo.has(this.$_dressId)) FloatMsg.f_show(word('dressIV2'));
    else goTo(ViewId.DRESS_STAR, this.$_heroId, this.$_dressId);
  }
  private f_onCharm(): void {
    goTo(ViewId.DRESS_CHARM);
  }
  private f_onHide(): void {
    this.f_isShowPos = !this.f_isShowPos;
  }

  /** True if the player has chosen to see this hero without his costume. */
  get f_isShowPos(): boolean {
    return savedSettings().some(([hero, flag]) => hero === this.$_selectHero?.f_base_id && flag === 1);
  }
  set f_isShowPos(isHidden: boolean) {
    const hero = this.$_selectHero?.f_base_id;
    if (!hero) return;
    const settings = savedSettings();
    const setting = settings.find(([one]) => one === hero);
    if (setting) setting[1] = Number(isHidden);
    else settings.push([hero, Number(isHidden)]);
    GameManager.$_save.put(SaveDataUtil.$_DRESS_HIDE_EFF, settings.map(([one, flag]) => `${one},${flag}|`).join(''));
    this.drawCheckBox();
  }
  private drawCheckBox(): void {
    this.$_selectGou.source = checkBoxPicture(this.f_isShowPos);
  }

  override f_dispose(): void {
    this.model.$_haveOpenView = true;
    this.model.raise(DressEvent.$_ENTER_VIEW);
    super.f_dispose();
  }
}

const positionOf = (hero: ItemsModelInfo) => models.f_getItems().f_getHeroStore().f_getHeroPos(hero.f_base_id);
/** Returns `[hero, flag]` for each hero with a saved setting. The flag is 1 if his costume is hidden. */
const savedSettings = (): number[][] =>
  GameManager.$_save
    .f_getValue(SaveDataUtil.$_DRESS_HIDE_EFF)
    .split('|')
    .filter((pair) => pair.includes(','))
    .map((pair) => pair.split(',').map(Number));
