import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { explain } from '../../../core/ui/ask';
import type { Figure } from '../../../core/ui/componentParts';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Ease, type Image, type Label, skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { HeroStars } from '../../cards/heroStars';
import type { CardExchangeCVO } from '../../cards/tables';
import { heroStore } from '../../lineup/heroStore';
import { BATTLE_POSITIONS } from '../../lineup/IHeroModel';
import { HeroExchangeCMD } from '../../lineup/messages';
import { HeroHouseConst, HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { FIGURE_POSITIONS } from '../places';
import { HeroExchangeSkin } from '../skins';
import { HeroHouseComponent } from './HeroHouseComponent';

// Effect of an exchange: the two figures grow, then they merge in the middle, where a burst hides them

const GROW = { x: [190, 540], y: 540, scale: 1.2, ms: 200 };
/** `burstAt` is the time from the beginning of the merging to the burst, in milliseconds. */
const MERGE = { x: 360, y: 635, scale: 0.2, ms: 900, burstAt: 500 };
const BURST = { x: 220, y: 460 };

/** The parts that show the hero as it is now, or as it will be after the exchange. */
interface Side {
  figure: Figure;
  camp: Image;
  name: Label;
  stars: HeroStars;
}

/**
 * Tab on which the player exchanges a hero for another one of the same camp. This costs other heroes, whose card
 * decides what the hero turns into.
 */
export class HeroExchangeView extends skinned(EUIView_T, HeroExchangeSkin) {
  declare $_list: HeroHouseComponent;
  private sides: Side[] = [];
  private burst: Animation_T | null = null;
  /** Items gained by the last exchange, set only while its effect plays. */
  private gains: readonly ItemsModelInfo[] | null = null;

  private get house(): HeroHouseModel {
    return models.f_getHeroHouse();
  }
  /** Table row with the price of the exchange. Undefined until the player has selected heroes to give up. */
  private get target(): CardExchangeCVO | undefined {
    const { $_changeSelectHeroBaseId: target, f_changeHero: hero } = this.house;
    return GameManager.cvo.f_getCardExchange().f_getInfo(target, hero?.f_heroCVO?.id ?? 0);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.sides = [
      { figure: this.$_figure0, camp: this.$_camp0, name: this.$_heroName0, stars: this.$_starBack0 },
      { figure: this.$_figure1, camp: this.$_camp1, name: this.$_heroName1, stars: this.$_starBack1 },
    ];
    this.button(this.f_change, this.$_btnBack, this.$_btnLabel0);
    this.button(this.f_onMaterial, this.$_selectBack);
    this.button(() => explain(word('heroHouseIV3')), this.$_tipsBtn);
    this.$_list = this.own(new HeroHouseComponent());
    this.$_list.f_setData(0, HeroHouseConst.$_TAB_EXCHANGE);
    this.addChild(this.$_list);
    this.drawLater(this.f_showMatDetail);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.house, [HeroHouseEvent.$_SELECT_HERO_HOUSE], this.f_showMatDetail);
    this.f_addE(this.house, HeroHouseEvent.$_EXCHANGE_SELECTED, (value?: number) => {
      if (value === -1) this.drawLater(this.f_drawResult);
    });
    this.f_addE(this.house, HeroHouseEvent.$_EXCHANGE_POST, this.f_onExchanged);
  }

  // Drawing

  private f_drawSide({ figure, camp, name, stars }: Side, card: CardConfigCVO | undefined, star: number, costume = 0) {
    figure.visible = !!card;
    figure.look = card?.f_getCardModel(costume)?.$_resource ?? '';
    camp.source = card?.f_campSource ?? '';
    name.html = card?.f_colorName ?? '';
    stars.stars = star;
  }
  f_showMatDetail(): void {
    if (this.gains) return;
    const hero = this.house.f_changeHero;
    this.f_drawSide(this.sides[0], hero?.f_heroCVO, hero?.f_getStar() ?? 0, hero?.f_dressBase);
    this.f_drawResult();
  }
  /** Draws what the hero will turn into, and the price. */
  f_drawResult(): void {
    if (this.gains) return;
    const { house, target } = this;
    const hero = house.f_changeHero;
    const count = house.f_getChangeLen();
    const star = hero?.f_getStar() ?? 0;
    const card = count ? GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(house.$_changeSelectHeroBaseId) : undefined;
    const isShown = !!hero && !!card;
    this.f_drawSide(this.sides[1], isShown ? card : undefined, isShown ? star : 0);
    this.$_baseEff.visible = isShown;
    this.$_matIcon.visible = isShown;
    this.$_matIcon.item = isShown ? house.$_getChangeSelectBaseId : null;
    this.$_matCount.text = isShown ? `${count}/${house.f_changeNeed}` : '';
    const [price] = (isShown && target?.f_getLoss(star)) || [];
    this.$_priceImg.source = price?.f_iconSource ?? '';
    this.$_priceNum.value = price?.num ?? '';
    this.$_priceImg.visible = this.$_priceNum.visible = !!price;
  }

  // Taps

  f_onMaterial(): void {
    if (this.house.f_changeHero) open(ViewId.HERO_MULTI_SELECT2);
    else FloatMsg.f_show(word('heroHouseIV6'));
  }
  f_change(): void {
    if (this.gains || isPending(HeroExchangeCMD)) return;
    const { house, target } = this;
    const hero = house.f_changeHero;
    if (!hero) {
      FloatMsg.f_show(word('heroHouseIV4'));
      return;
    }
    if (!target) {
      FloatMsg.f_show(word('heroHouseIV5'));
      return;
    }
    const item = house.$_getChangeSelectBaseId;
    // A hero cannot turn into a card that is already in the line-up.
    if (BATTLE_POSITIONS.some((position) => heroStore().f_getItemByPos(position)?.f_base_id === item)) {
      FloatMsg.f_show(word('heroHouseIV9'));
      return;
    }
    if (!GainLossVO.f_isAllEnough(target.f_getLoss(hero.f_getStar()), true)) return;
    const copies = house.$_selectChangeId
      .flatMap((id) => heroStore().f_getItemById(id) ?? [])
      .filter((copy) => copy.f_isCanLoss());
    const needed = house.f_changeNeed;
    if (copies.length < needed) {
      const name = GameManager.cvo.f_getItem().f_getCvo(item)?.f_name ?? '';
      FloatMsg.f_show(word('heroHouseIV8', name, needed));
      return;
    }
    const card = house.$_changeSelectHeroBaseId;
    const ids = copies.map(({ id }) => id);
    controls.$_hero.f_heroChange(hero.id, card, ids);
  }

  // Effect

  f_onExchanged(gains: readonly ItemsModelInfo[]): void {
    if (this.gains) return;
    this.gains = gains;
    this.$_baseEff.visible = false;
    const ease = Ease.quartOut;
    for (const [i, { figure }] of this.sides.entries()) {
      Tween.get(figure)
        .to({ x: GROW.x[i], y: GROW.y, scaleX: GROW.scale, scaleY: GROW.scale }, GROW.ms, ease)
        .to({ x: MERGE.x, y: MERGE.y, scaleX: MERGE.scale, scaleY: MERGE.scale }, MERGE.ms, ease);
    }
    Manager_T.$_render.f_add(this.f_burst, this, GROW.ms + MERGE.burstAt, 1);
  }
  private f_burst(): void {
    for (const { figure } of this.sides) figure.visible = false;
    this.burst = this.own(playEffect('yxsd_baozha', this.$_effLayer, BURST.x, BURST.y, this.f_onEnd, this));
  }
  private f_onEnd(): void {
    const gains = this.gains ?? [];
    this.f_stop();
    if (gains.length) open(ViewId.GONG_XI_HUO_DE, gains);
    this.house.raise(HeroHouseEvent.$_EXCHANGE_EFF);
  }
  /** Ends the effect and returns the figures to their positions. */
  private f_stop(): void {
    Manager_T.$_render.f_remove(this.f_burst, this);
    this.burst = this.own(null, this.burst);
    this.gains = null;
    for (const [i, { figure }] of this.sides.entries()) {
      Tween.removeTweens(figure);
      Object.assign(figure, { ...FIGURE_POSITIONS[i], scaleX: 1, scaleY: 1 });
    }
  }
  override f_dispose(): void {
    this.f_stop();
    super.f_dispose();
  }
}
