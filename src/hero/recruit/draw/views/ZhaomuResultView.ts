import { GameConst } from '../../../../core/config/GameConst';
import { QualityConst } from '../../../../core/config/QualityConst';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { playSound } from '../../../../core/resources/playSound';
import { type Component, skinned, Tween } from '../../../../engine';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import type { CallBack } from '../../../../framework/CallBackInfo_T';
import { Manager_T } from '../../../../framework/Manager_T';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { ZhaomuResultViewSkin } from '../skins';
import { ZhaomuEvent } from '../ZhaomuConst';
import { ZhaomuBigCard } from './ZhaomuBigCard';
import { ZhaomuCard } from './ZhaomuCard';

// Times in milliseconds

/** Time between two checks whether the reveal can start. */
const CHECK_INTERVAL = 50;
const SOUND_DELAY = 200;
const FLASH_TIME = 300;
/** Time in which a card grows to its full size: the first value is for large cards, the second for small ones. */
const GROW_TIMES = [500, 400] as const;
/** Time at full size until a large card loses its effect (first value) or a small card disappears (second value). */
const SHOW_TIMES = [1000, 1500] as const;

/** From this frame on, the card effect covers the card, so that the card can appear behind it. */
const COVERING_FRAME = 3;

/**
 * The reveal: shows the heroes of a draw. After an effect, they appear one after the other, each with a flash. In a draw
 * of ten, only good heroes (purple or better) appear. Top heroes are on large cards, which wait for a tap. Other heroes
 * are on small cards, which disappear by themselves.
 *
 * As soon as there has been a large card, each tap leads to the next hero, even while a card is growing.
 */
export class ZhaomuResultView extends skinned(PersistentView, ZhaomuResultViewSkin) {
  /** Whether the parts of the view have been created. */
  $_isInit = false;
  $_list: ItemsModelInfo[] = [];
  /** Index of the next item of the list that has not been revealed. */
  $_showIndex = 0;
  $_item: ItemsModelInfo | null = null;
  private hasStarted = false;
  protected opening: Animation_T | null = null;
  private isOpeningReady = false;
  private bigCard: ZhaomuBigCard | null = null;
  private card: ZhaomuCard | null = null;
  private isBig = false;
  private cardEffect: Animation_T | null = null;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_UP_COMM;
  }

  // Other kinds of draws override these methods

  protected f_art(name: string, type = 'png'): PathInfo_T {
    return GameManager.$_path.f_getZhaomuPath(name, type);
  }
  protected f_isShowBigCard(item: ItemsModelInfo): boolean {
    return models.f_zhaomu.f_isShowBigCard(item);
  }
  protected f_makeOpening(): Animation_T {
    const opening = this.f_effect('zhaomu_eff_new2', 180, 320);
    opening.$_isStaticInterval = true;
    opening.f_setPlayCompleteFun(this.f_showFlash, this);
    return opening;
  }
  protected f_makeBigCard(): ZhaomuBigCard {
    return new ZhaomuBigCard(true);
  }
  protected f_makeCard(): ZhaomuCard {
    return new ZhaomuCard();
  }
  /** Registers the listener for the event that a large card raises when the player taps it. */
  protected f_listenToCard(listener: () => void): void {
    this.f_addE(models.f_zhaomu, ZhaomuEvent.$_CLOSE_BIG_CARD, listener);
  }
  /** Whether the reveal shows this item on a card. The result lists the others as well. */
  protected f_isRevealed(item: ItemsModelInfo): boolean {
    const isHero = item.f_isHeroGroup() && !item.f_heroCVO?.f_isMaterial;
    return isHero && (this.$_list.length === 1 || item.f_quality >= QualityConst.$_PURPLE);
  }
  /** True in the fast mode for slow devices, in which the reveal shows no effects. */
  protected get f_hasNoEffects(): boolean {
    return GameConst.$_isMobilWeb;
  }
  /** Maximum time in milliseconds to wait for an effect to load, 0 for no limit. */
  protected readonly f_maxLoadingTime: number = 0;
  protected readonly f_growTimes: readonly [big: number, small: number] = GROW_TIMES;
  protected readonly f_showTimes: readonly [big: number, small: number] = SHOW_TIMES;
  /** Delay of the sounds in milliseconds, so that they match their effects. */
  protected readonly f_soundDelay: number = SOUND_DELAY;
  /** Ends the reveal and opens the result. */
  f_closeShowResult(): void {
    models.f_zhaomu.f_showResultView(this.$_list);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = this.f_art('beijing2', 'jpg');
    this.button(this.f_closeShowResult, this.$_btnBack, this.$_btnLabel);
    if (this.f_hasNoEffects) this.isOpeningReady = true;
    else {
      this.opening = this.addOwned(this.f_makeOpening(), this.$_effLayer);
      this.opening.visible = false;
      this.whenLoaded(this.opening, this.f_onOpeningReady);
    }
    this.$_isInit = true;
    this.f_checkStart();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_listenToCard(() => this.drawLater(this.f_advance));
  }
  f_setData(list: ItemsModelInfo[]): void {
    this.$_list = list;
    this.$_showIndex = 0;
    this.f_checkStart();
  }

  // Effects

  /** Creates an effect that does not start by itself. */
  protected f_effect(name: string, x: number, y: number): Animation_T {
    const effect = GameManager.$_animation.f_createEffect(name, false, null, null, x, y);
    effect.$_autoPlay = false;
    return effect;
  }
  /** Runs the callback when the effect has loaded or failed to load, or after `f_maxLoadingTime`. */
  private whenLoaded(effect: Animation_T, callback: CallBack): void {
    // An effect that the effect table does not contain has no URL.
    if (effect.$_isLoadCompleted || !effect.f_url) {
      callback.call(this);
      return;
    }
    effect.f_loadComplete(callback, this);
    effect.f_fail(callback, this);
    if (this.f_maxLoadingTime) this.after(this.f_maxLoadingTime, callback);
  }
  protected after(ms: number, callback: CallBack): void {
    Manager_T.$_render.f_add(callback, this, ms, 1, null, true);
  }
  private stopTimer(callback: CallBack): void {
    Manager_T.$_render.f_remove(callback, this);
  }
  private f_onOpeningReady(): void {
    this.stopTimer(this.f_onOpeningReady);
    this.isOpeningReady = true;
    this.f_checkStart();
  }

  // Opening

  /** Starts the reveal as soon as everything that it needs has loaded. */
  f_checkStart(): void {
    if (this.hasStarted || !this.$_isInit || !this.$_list.length) return;
    if (!this.f_isReady) {
      this.after(CHECK_INTERVAL, this.f_checkStart);
      return;
    }
    this.hasStarted = true;
    this.f_open();
  }
  /** Whether the opening effect and the background have loaded. Those that cannot be loaded count as loaded. */
  protected get f_isReady(): boolean {
    return this.isOpeningReady && this.$_bg.isSettled;
  }
  /** Plays the opening, which ends with the first flash. */
  protected f_open(): void {
    this.after(this.f_soundDelay, this.f_playOpeningSound);
    // An effect that could not be loaded never ends.
    if (!this.opening?.$_isLoadCompleted) {
      this.f_showFlash();
      return;
    }
    this.opening.visible = true;
    this.opening.f_gotoAndPlay(1);
  }
  private f_playOpeningSound(): void {
    this.f_sound('chouka1');
  }
  protected f_playHeroSound(): void {
    this.f_sound('chouka2');
  }
  protected f_sound(name: string): void {
    playSound(name);
  }

  /** Called when a flash begins. */
  protected f_endOpening(): void {
    this.opening?.f_stop();
    if (this.opening) this.opening.visible = false;
  }
  /** Plays the flash from which the next hero appears. */
  f_showFlash(): void {
    this.stopTimer(this.f_showFlash);
    this.f_endOpening();
    if (!this.$_flash.visible) {
      this.$_flash.visible = true;
      this.$_flash.alpha = 1;
      Tween.get(this.$_flash)
        .to({ alpha: 0 }, FLASH_TIME)
        .call(() => {
          this.$_flash.visible = false;
        });
    }
    this.f_checkShowNext2();
  }

  // Heroes

  /** Returns the next item to reveal, undefined after the last one. Moves `$_showIndex` behind it. */
  private next(): ItemsModelInfo | undefined {
    const index = this.$_list.findIndex((item, i) => i >= this.$_showIndex && this.f_isRevealed(item));
    this.$_showIndex = index < 0 ? this.$_list.length : index + 1;
    return this.$_list[index];
  }
  /** Reveals the next hero, or ends the reveal after the last one. */
  f_checkShowNext2(): void {
    // A tap can lead to the next hero while a card is still growing.
    this.stopTimer(this.f_onShowTimeOver);
    this.removeEffect();
    for (const card of [this.bigCard, this.card]) {
      if (!card) continue;
      Tween.removeTweens(card);
      card.visible = false;
    }
    this.$_goOn.visible = false;
    const item = this.next() ?? null;
    this.$_item = item;
    this.$_btnLayer.visible = true;
    if (!item) {
      this.f_closeShowResult();
      return;
    }
    this.isBig = this.f_isShowBigCard(item);
    this.$_btnLayer.visible = !this.isBig;
    this.$_goOn.visible = this.isBig;
    if (this.isBig) this.showBig(item);
    else this.showSmall(item);
    this.after(this.f_soundDelay, this.f_playHeroSound);
    this.prepareEffect(item.f_quality);
  }
  /** The large card, null if the current hero is on a small one. */
  get f_bigCard(): ZhaomuBigCard | null {
    return this.isBig ? this.bigCard : null;
  }
  private get currentCard(): Component | null {
    return this.isBig ? this.bigCard : this.card;
  }
  private showBig(item: ItemsModelInfo): void {
    if (!this.bigCard) {
      this.bigCard = this.own(this.f_makeBigCard());
      this.bigCard.x = 360;
      this.bigCard.y = 640;
      this.bigCard.anchorX = 360;
      this.bigCard.anchorY = 640;
      this.bigCard.visible = false;
      this.$_uiLayer.addChild(this.bigCard);
    }
    this.bigCard.f_setData(item, true);
  }
  private showSmall(item: ItemsModelInfo): void {
    if (!this.card) {
      this.card = this.own(this.f_makeCard());
      const [anchorX, anchorY] = [ZhaomuCard.$_WIDTH / 2, ZhaomuCard.$_HEIGHT / 2];
      this.card.x = 360;
      this.card.y = 520;
      this.card.anchorX = anchorX;
      this.card.anchorY = anchorY;
      this.card.visible = false;
      this.$_uiLayer.addChild(this.card);
    }
    this.card.f_updateData(item);
  }

  /** Loads the effect for this quality, then lets the card grow. */
  private prepareEffect(quality: number): void {
    const name = quality === 4 ? 'zhaomu_eff_4_2' : quality === 5 || quality > 6 ? 'zhaomu_eff_5_2' : '';
    if (!name || this.f_hasNoEffects) {
      this.f_grow();
      return;
    }
    const effect = this.f_effect(name, 400, 400);
    effect.$_blendModel = 'add';
    this.cardEffect = effect;
    effect.f_move(this.currentCard?.x ?? 0, this.currentCard?.y ?? 0);
    effect.scaleX = this.isBig ? 5.6 : 1.17;
    effect.scaleY = this.isBig ? 6.2 : 1.11;
    for (const layer of effect.f_layers) this.$_uiLayer.addChild(layer);
    this.whenLoaded(effect, this.f_grow);
  }
  private removeEffect(): void {
    this.stopTimer(this.f_grow);
    this.cardEffect?.f_pool();
    this.cardEffect = null;
  }
  private f_grow(): void {
    this.stopTimer(this.f_grow);
    const { currentCard: card, cardEffect: effect } = this;
    if (!card) return;
    Object.assign(card, { scaleX: 0.01, scaleY: 0.01 });
    if (effect?.$_isLoadCompleted) {
      effect.f_indexPlay((_, frame) => {
        if (frame >= COVERING_FRAME) card.visible = true;
      }, this);
      effect.f_gotoAndPlay(1);
    } else {
      this.removeEffect();
      card.visible = true;
    }
    Tween.get(card)
      .to({ scaleX: 1, scaleY: 1 }, this.f_growTimes[this.isBig ? 0 : 1])
      .call(this.f_onGrown, this);
  }
  private f_onGrown(): void {
    if (this.isBig) this.bigCard?.f_stamp();
    this.after(this.f_showTimes[this.isBig ? 0 : 1], this.f_onShowTimeOver);
  }
  /** Called when the card has been visible for its time. Large cards then still wait for a tap. */
  private f_onShowTimeOver(): void {
    if (this.isBig) this.removeEffect();
    else this.drawLater(this.f_advance);
  }

  private f_advance(): void {
    if (this.$_showIndex >= this.$_list.length) this.f_closeShowResult();
    else this.f_showFlash();
  }

  override f_dispose(): void {
    for (const part of [this.$_flash, this.bigCard, this.card]) if (part) Tween.removeTweens(part);
    this.removeEffect();
    Manager_T.$_render.f_removeAll(this);
    this.hasStarted = false;
    this.$_list = [];
    this.$_item = null;
    super.f_dispose();
  }
}
