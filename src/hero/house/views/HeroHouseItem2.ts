import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, skinned, Tween } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { drawLevelBadge } from '../../../items/icons/levelBadge';
import { HuishouEvent } from '../../../items/recycle/HuishouConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroHouseConst, HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { PROGRESS_WIDTH } from '../places';
import { HeroTupoItem2Skin } from '../skins';

/** Time in which the frame of the selected hero fades out, and in which it fades in again, in milliseconds. */
const FADE_TIME = 1000;

/**
 * An entry of the list. The exchange and decompose tabs list heroes, the compose tab lists cards. Composing is the
 * first star-up of a hero. The recycling screen lists treasures and war souls.
 */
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
    this.$_icon.hasTag = isHero && data.isInBattle;
    // The badge shows the level of a hero.
    this.$_icon.hasLevel = !isHero || !data.f_isHeroGroup();
    this.$_icon.item = isHero ? data : composedHero(data);
    drawLevelBadge(this, isHero ? data.f_level : 0);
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
    this.$_proImg.width = all ? Math.min(PROGRESS_WIDTH, Math.floor((PROGRESS_WIDTH * pro) / all)) : 0;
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
  /** Shows a frame around the hero to exchange, and a tick on entries that are selected for decomposing. */
  f_onItemSelect(): void {
    const { $_data: data, $_heroHouseModel: house, $_chosenImg: frame } = this;
    if (!data) return;
    const isSelected = house.$_viewType === HeroHouseConst.$_TAB_EXCHANGE && data.id === house.f_changeSelectHeroID;
    Tween.removeTweens(frame);
    frame.alpha = 1;
    frame.visible = isSelected;
    frame.url = isSelected ? GameManager.$_path.f_getHeroHouse('yxsd_xuanzhong') : null;
    if (isSelected) Tween.get(frame, { loop: true }).to({ alpha: 0 }, FADE_TIME).to({ alpha: 1 }, FADE_TIME);
    const { $_TAB_COMPOSE, $_TAB_EXCHANGE } = HeroHouseConst;
    const isDecomposing = house.$_viewType !== $_TAB_COMPOSE && house.$_viewType !== $_TAB_EXCHANGE;
    this.$_selectLayer.visible = isDecomposing && models.f_huishou.$_selectIds.includes(data.id);
  }
}

/** Returns a hero of the card after his first star-up, for the icon. */
function composedHero(card: CardConfigCVO): ItemsModelInfo {
  const hero = ItemsModelInfo.from({ f_base_id: card.f_itemBase, $_quantity: 1 });
  hero.f_tupo = 1;
  return hero;
}
