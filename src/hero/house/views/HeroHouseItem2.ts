import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, skinned, Tween } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HuishouEvent } from '../../../items/recycle/HuishouConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroHouseConst, HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { PROGRESS } from '../places';
import { HeroTupoItem2Skin } from '../skins';

/** Milliseconds in which the frame of the selected entry fades out, and in which it fades in again. */
const BLINK = 1000;

/** A cell of the list: a card to compose, or a hero to exchange or decompose. */
export class HeroHouseItem2 extends skinned(ScrollerItem2<CardConfigCVO | ItemsModelInfo>, HeroTupoItem2Skin) {
  private get $_heroHouseModel(): HeroHouseModel {
    return models.f_getHeroHouse();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_iconBack, EventType.TOUCH_TAP, this.f_onClick);
    this.follow(this.$_heroHouseModel, [HeroHouseEvent.$_SELECT_HERO_HOUSE], this.f_onItemSelect);
    this.follow(models.f_huishou, [HuishouEvent.$_UPDATE_SLEECTED], this.f_onItemSelect);
  }
  override f_dataChange(data: CardConfigCVO | ItemsModelInfo): void {
    this.$_data = data;
    const isHero = data instanceof ItemsModelInfo;
    this.$_proLayer.visible = !isHero;
    this.$_redImg.visible = false;
    this.$_nameTxt.html = isHero ? (data.cvo?.f_colorName ?? '') : '';
    this.$_icon.item = isHero ? data : composed(data);
    if (!isHero) this.drawProgress(data);
    this.f_onItemSelect();
  }
  override f_clearData(): void {
    this.$_data = null;
    this.$_icon.item = null;
    Tween.removeTweens(this.$_chosenImg);
    this.$_chosenImg.visible = false;
  }
  private drawProgress(card: CardConfigCVO): void {
    const { pro, all, $_isSatisfy } = this.$_heroHouseModel.f_progressOf(card);
    this.$_proImg.width = all ? Math.min(PROGRESS, Math.floor((PROGRESS * pro) / all)) : 0;
    this.$_proLabel.text = `${pro}/${all}`;
    this.$_redImg.visible = $_isSatisfy;
  }

  f_onClick(): void {
    const { $_data: data, $_heroHouseModel: house } = this;
    if (data instanceof ItemsModelInfo) house.f_changeSelectHeroID = data.id;
    else if (data) {
      house.$_selectHeroStar = data.$_levType;
      house.f_selectHero = data.id;
    }
  }
  /** Marks the selected card or hero, and the heroes to be decomposed. */
  f_onItemSelect(): void {
    const { $_data: data, $_heroHouseModel: house, $_chosenImg: mark } = this;
    if (!data) return;
    const isHero = data instanceof ItemsModelInfo;
    const isDecomposing = house.$_viewType === HeroHouseConst.$_TAB_FENJIE;
    const isChosen = !isDecomposing && data.id === (isHero ? house.f_changeSelectHeroID : house.f_selectHero);
    if (isChosen !== mark.visible) {
      Tween.removeTweens(mark);
      mark.alpha = 1;
      mark.visible = isChosen;
      mark.url = isChosen ? GameManager.$_path.f_getHeroHouse('yxsd_xuanzhong') : null;
      if (isChosen) Tween.get(mark, { loop: true }).to({ alpha: 0.2 }, BLINK).to({ alpha: 1 }, BLINK);
    }
    this.$_selectLayer.visible = isDecomposing && models.f_huishou.$_selectIds.includes(data.id);
  }
}

/** Returns the hero as it will be after composing. */
function composed(card: CardConfigCVO): ItemsModelInfo {
  const hero = ItemsModelInfo.from({ f_base_id: card.f_itemBase, $_quantity: 1 });
  hero.f_tupo = 1;
  return hero;
}
