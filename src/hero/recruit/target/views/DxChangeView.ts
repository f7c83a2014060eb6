import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { Ease, EventType, skinned, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { ItemsEvent } from '../../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { StorageBase } from '../../../../items/stores/StorageBase';
import type { CardConfigCVO } from '../../../cards/CardConfigCVO';
import { HeroConst } from '../../../cards/HeroConst';
import { ZhaomuEvent } from '../../draw/ZhaomuConst';
import type { ZhaomuModel } from '../../draw/ZhaomuModel';
import { DxChangeViewSkin } from '../skins';
import { DxChangeDiamond } from './DxChangeDiamond';
import { drawShopButton } from './shopButton';

/**
 * Maximum time in milliseconds to wait for the server's offer and for each effect. Then the view continues without it.
 */
const MAX_WAIT = 1500;
/** Start positions of the balls of light, relative to the button. They fly from there to the new hero. */
const BALLS = [
  [-25, 15],
  [35, 55],
  [50, 10],
  [90, 45],
  [100, 5],
] as const;
/** Distance from the hero's feet up to this destination. */
const DESTINATION_HEIGHT = 80;
// Durations in milliseconds
const FLIGHT_TIME = 500;
const BURST_DELAY = 100;
const FADE_TIME = 200;
/** X positions of the button's label, without and with a price on the button. */
const LABEL_X = { free: 320, priced: 355 };
/** Distance by which the frame of the selected camp is larger than the button on each side. */
const FRAME_MARGIN = 8;

enum Phase {
  Idle,
  /** The player has paid, but the server has not offered a hero yet. */
  Requested,
  /** The effect that reveals the offered hero is playing. */
  Effect,
}

/**
 * Tab that swaps a hero for another one. The player selects a hero outside the line-up and pays. The server then offers
 * a new hero, and the player accepts him or keeps the old one. The offer remains valid while the view is closed.
 */
export class DxChangeView extends skinned(EUIView_T, DxChangeViewSkin) {
  /** Camp of the listed heroes, 0 for all. */
  $_camp = 0;
  $_changeEffStatus: Phase = Phase.Idle;
  /** Card that the selected hero had when this view last displayed him, 0 if no hero was selected. */
  $_heroBaseId = 0;
  private cost: GainLossVO | undefined;
  declare private changeBtn: EUIButton;
  private balls: Animation_T[] = [];
  private burst: Animation_T | null = null;
  declare private list: Rows<ItemsModelInfo>;

  private get model(): ZhaomuModel {
    return models.f_zhaomu;
  }
  private get hero(): ItemsModelInfo | undefined {
    return models.f_getItems().f_getHeroItem(this.model.f_dxSelectId);
  }
  private get offered(): CardConfigCVO | undefined {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.model.$_dxNewBase);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, DxChangeDiamond);
    this.changeBtn = this.button(this.f_onChange, this.$_btnBack, this.$_btnIcon, this.$_btnCount, this.$_btnLabel);
    this.button(() => controls.$_zhaomu.f_dxChangeSure(0), this.$_btn1, this.$_btnLabel1);
    this.button(() => controls.$_zhaomu.f_dxChangeSure(1), this.$_btn2, this.$_btnLabel2);
    this.button(drawShopButton(this.$_shopBack, this.$_shopIcon, this.$_shopName), this.$_shopBack, this.$_shopIcon);
    for (const [camp, button] of [this.$_campBtn0, this.$_campBtn1, this.$_campBtn2, this.$_campBtn3].entries()) {
      this.button(() => {
        this.$_camp = camp;
        this.$_campMark.x = button.x - FRAME_MARGIN;
        this.drawLater(this.f_drawList);
      }, button);
    }
    this.model.f_dxSelectId = this.model.$_dxHeroId;
    this.f_drawList();
    this.f_drawSides();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ZhaomuEvent.$_DX_SELECTED], this.f_drawSides);
    this.f_addE(this.model, ZhaomuEvent.$_DX_CHANGE, this.f_onOffer);
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], this.f_onHeroes);
    this.f_addE(this.$_heroBack1, EventType.TOUCH_TAP, () => this.hero && open(ViewId.HERO_INFO, this.hero));
    this.f_addE(this.$_heroBack2, EventType.TOUCH_TAP, this.f_showOffered);
  }

  // List of heroes

  f_drawList(): void {
    const items = models.f_getItems();
    const table = GameManager.cvo.f_getDxZhaomu();
    const heroes = items.f_getHeroStore().f_heroIdList.flatMap((id) => {
      const hero = items.f_getHeroItem(id);
      const card = hero?.f_heroCVO;
      if (!hero || !card || hero.pos > 0 || (this.$_camp && card.$_camp !== this.$_camp)) return [];
      return table.f_canChange(card.$_camp, card.$_quality, hero.f_getStar()) ? [hero] : [];
    });
    this.list.show(StorageBase.f_sortHeros(heroes));
    this.$_emptyTxt.visible = !heroes.length;
  }

  private f_onHeroes(): void {
    this.f_drawList();
    const { model, hero } = this;
    // When the player accepts an offer, the server may first end the offer and then give the hero his new card.
    // Deselect the hero as soon as he has the new card.
    if (!model.$_dxHeroId && hero?.f_heroCVO?.id !== (this.$_heroBaseId || undefined)) model.f_dxSelectId = 0;
  }

  // Selected hero and offered hero

  /** Draws the selected hero on the left, the offered hero on the right, and the price. */
  f_drawSides(): void {
    const { model, hero } = this;
    const card = hero?.f_heroCVO;
    this.$_heroBaseId = card?.id ?? 0;
    const hasOffer = model.$_dxNewBase > 0;
    if (hero && card && (!hasOffer || model.$_dxHeroBase === card.id)) this.drawHero(hero, card, hasOffer);
    else {
      this.showSides(false, false);
      this.cost = undefined;
      // The hero for whom the offer was made no longer exists, so the player cannot answer it.
      if (hasOffer && !models.f_getItems().f_getHeroItem(model.$_dxHeroId)) {
        Object.assign(model, { $_dxHeroId: 0, $_dxHeroBase: 0, $_dxNewBase: 0 });
      }
    }
    this.f_drawPrice();
  }
  private showSides(isShown: boolean, hasOffer: boolean): void {
    const { $_nameBack1, $_nameBack2, $_nameTxt1, $_nameTxt2, $_levTxt1, $_levTxt2 } = this;
    const { $_campImg1, $_campImg2, $_starLayer1, $_starLayer2 } = this;
    for (const part of [$_nameBack1, $_nameTxt1, $_levTxt1, $_campImg1, $_starLayer1, this.$_figure1]) {
      part.visible = isShown;
    }
    for (const part of [$_nameBack2, $_nameTxt2, $_levTxt2, $_campImg2, $_starLayer2]) part.visible = isShown;
    this.$_heroEffImg1.visible = !isShown;
    this.$_figure2.visible = isShown && hasOffer;
    if (this.$_changeEffStatus !== Phase.Effect) this.$_heroEffImg2.visible = !(isShown && hasOffer);
    const canAnswer = isShown && hasOffer && this.$_changeEffStatus === Phase.Idle;
    for (const part of [this.$_btn1, this.$_btnLabel1, this.$_btn2, this.$_btnLabel2]) part.visible = canAnswer;
    this.$_changeBtn.visible = !canAnswer;
  }
  private drawHero(hero: ItemsModelInfo, card: CardConfigCVO, hasOffer: boolean): void {
    const { offered } = this;
    if (hasOffer && this.$_changeEffStatus === Phase.Requested) this.f_startEffect();
    else if (this.$_changeEffStatus === Phase.Idle) this.f_stopEffect();
    this.showSides(true, hasOffer);
    this.$_nameTxt1.html = hero.f_getColorName();
    for (const text of [this.$_levTxt1, this.$_levTxt2]) text.text = word('dingxiangIV5', hero.f_level);
    this.$_starLayer1.stars = this.$_starLayer2.stars = hero.f_getStar();
    this.$_campImg1.source = HeroConst.f_campSource(card.$_camp);
    this.$_figure1.look = card.f_getCardModel(0, false)?.$_resource ?? '';
    this.$_figure2.look = offered?.f_getCardModel(0, false)?.$_resource ?? '';
    // Do not reveal the offered hero before the effect has ended.
    const revealed = hasOffer && this.$_changeEffStatus === Phase.Idle ? offered : undefined;
    this.$_campImg2.source = HeroConst.f_campSource((revealed ?? card).$_camp);
    if (revealed) this.$_nameTxt2.html = HtmlUtil_T.f_addColorTag(revealed.f_getName(), hero.f_color);
    else this.$_nameTxt2.text = word('dingxiangIV4');
    this.cost = GameManager.cvo.f_getDxZhaomu().f_getChangeLoss(card.$_camp, card.$_quality, hero.f_getStar());
  }
  private f_drawPrice(): void {
    const { cost } = this;
    this.$_btnIcon.visible = this.$_btnCount.visible = !!cost;
    this.$_btnIcon.source = cost?.f_iconSource ?? '';
    this.$_btnCount.text = `${cost?.num ?? ''}`;
    this.$_btnLabel.x = cost ? LABEL_X.priced : LABEL_X.free;
    this.$_redImg.visible = !!cost?.f_isEnough();
  }
  /** Opens the details of the offered hero, with the level, stars and attributes of the selected hero. */
  private f_showOffered(): void {
    const { hero, offered } = this;
    if (!hero || !offered) return;
    const preview = Object.assign(hero.f_cloneHeroBase(), { f_base_id: offered.f_itemBase });
    preview.f_heroAttr = hero.f_heroAttr;
    open(ViewId.HERO_INFO, preview);
  }

  // Requesting a swap

  private f_onChange(): void {
    const { hero, cost } = this;
    if (this.$_changeEffStatus !== Phase.Idle) return;
    if (!hero) {
      FloatMsg.f_show(word('dingxiangIV3'));
      return;
    }
    if (cost && !cost.f_isEnough(true, true)) return;
    controls.$_zhaomu.f_dxChange(hero.id);
    this.$_changeEffStatus = Phase.Requested;
    this.changeBtn.f_touchEnabled = false;
    Manager_T.$_render.f_add(this.f_onLate, this, MAX_WAIT, 1, null, true);
  }
  /** Called if the server has not sent an offer in time. */
  private f_onLate(): void {
    this.$_changeEffStatus = Phase.Idle;
    this.changeBtn.f_touchEnabled = true;
  }
  /** Called when an offer has arrived or has ended. */
  private f_onOffer(): void {
    const { model, hero } = this;
    if (model.$_dxHeroId) {
      // Select the hero of the offer, because the buttons refer to the selected hero.
      if (model.f_dxSelectId !== model.$_dxHeroId) model.f_dxSelectId = model.$_dxHeroId;
      this.f_drawSides();
    } else if (hero && hero.f_heroCVO?.id === this.$_heroBaseId) this.f_drawSides();
    else model.f_dxSelectId = 0;
  }

  // Effect of the new hero

  /** Creates an effect. `centre` is both x and y of the centre of its images, by default 256. */
  private effect(name: string, centre?: number): Animation_T {
    const effect = this.addOwned(
      GameManager.$_animation.f_createEffect(name, false, null, null, centre, centre),
      this.$_effLayer,
    );
    effect.$_autoPlay = false;
    return effect;
  }
  private get destination() {
    const { x, y } = this.$_figure2;
    return { x, y: y - DESTINATION_HEIGHT };
  }
  private f_startEffect(): void {
    this.f_stopEffect();
    Manager_T.$_render.f_remove(this.f_onLate, this);
    this.$_changeEffStatus = Phase.Effect;
    this.$_figure2.alpha = 0;
    this.balls = BALLS.map(([x, y]) => {
      const ball = this.effect('dx_eff_ball');
      ball.f_move(this.$_btnBack.x + x, this.$_btnBack.y + y);
      ball.f_gotoAndPlay(1);
      return ball;
    });
    this.burst = this.effect('dx_eff_baoza', 340);
    this.burst.f_move(this.destination.x, this.destination.y);
    this.burst.visible = false;
    this.balls[0].f_setPlayCompleteFun(this.f_fly, this);
    Manager_T.$_render.f_add(this.f_fly, this, MAX_WAIT, 1, null, true);
  }
  private f_fly(): void {
    Manager_T.$_render.f_remove(this.f_fly, this);
    for (const ball of this.balls) {
      ball.f_stop();
      Tween.get(ball).to(this.destination, FLIGHT_TIME, Ease.circIn);
    }
    Manager_T.$_render.f_add(this.f_burst, this, FLIGHT_TIME + BURST_DELAY, 1, null, true);
  }
  private f_burst(): void {
    for (const ball of this.balls) ball.visible = false;
    this.$_heroEffImg2.visible = false;
    Tween.get(this.$_figure2).to({ alpha: 1 }, FADE_TIME);
    Manager_T.$_render.f_add(this.f_onBurstEnd, this, MAX_WAIT, 1, null, true);
    if (!this.burst) return;
    this.burst.visible = true;
    this.burst.f_setPlayCompleteFun(this.f_onBurstEnd, this);
    this.burst.f_gotoAndPlay(1);
  }
  /** Called when the burst has ended. */
  private f_onBurstEnd(): void {
    this.f_stopEffect();
    this.drawLater(this.f_drawList);
    this.drawLater(this.f_drawSides);
  }
  private f_stopEffect(): void {
    for (const step of [this.f_fly, this.f_burst, this.f_onBurstEnd]) Manager_T.$_render.f_remove(step, this);
    for (const ball of this.balls) Tween.removeTweens(ball);
    this.balls = this.own([], this.balls);
    this.burst = this.own(null, this.burst);
    this.$_changeEffStatus = Phase.Idle;
    this.changeBtn.f_touchEnabled = true;
    Tween.removeTweens(this.$_figure2);
    this.$_figure2.alpha = 1;
  }

  override f_dispose(): void {
    this.f_stopEffect();
    Manager_T.$_render.f_removeAll(this);
    super.f_dispose();
  }
}
