import { GameConst } from '../../../../core/config/GameConst';
import { QualityConst } from '../../../../core/config/QualityConst';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { type Component, Ease, EventType, skinned, Tween } from '../../../../engine';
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

/** Maximum time to wait for an effect to load, in milliseconds. */
const MAX_WAIT = 1500;
/** Duration of the opening in milliseconds. */
const OPENING = 1000;
/** Extra time of the opening for the golden ring, and when the ring turns golden. */
const GOLDEN_RING = 700;
const GOLDEN_RING_AT = 550;
/** Delay of the sounds, and duration of a flash, in milliseconds. */
const SOUND = 200;
const FLASH = 300;
/** Brightness of the flash for all but the first hero, so that ten in a row are not unpleasant. */
const NEXT_FLASH = 0.35;
/** Durations for large and small cards: of the growing animation, and of showing the hero. */
const GROW_TIMES = [500, 400] as const;
const SHOW_TIMES = [1000, 1500] as const;
/** Scale of large and small cards. Small cards are larger here than in lists. */
const SIZE = [1, 1.7] as const;
/** Frame of the card effect that covers the card, so that the card can appear behind it. */
const COVERED = 2;

enum Phase {
  Waiting,
  Opening,
  Growing,
  Shown,
}

/**
 * Reveals the result of a draw. It opens with a ring of light, which turns golden if one of the best heroes has been
 * drawn. Then the good heroes appear one after the other, each with a flash: the best on large cards, which wait for a
 * tap, the others on small cards, which disappear by themselves.
 *
 * A tap ends the current animation. The next tap continues with the next hero.
 */
export class ZhaomuResultView extends skinned(PersistentView, ZhaomuResultViewSkin) {
  /** Whether the parts of the view have been created. */
  $_isInit = false;
  $_list: ItemsModelInfo[] = [];
  /** Index of the next entry to reveal. */
  $_showIndex = 0;
  $_item: ItemsModelInfo | null = null;
  private phase: Phase = Phase.Waiting;
  protected opening: Animation_T | null = null;
  private isOpeningReady = false;
  private bigCard: ZhaomuBigCard | null = null;
  private card: ZhaomuCard | null = null;
  private isBig = false;
  private cardEffect: Animation_T | null = null;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_UP_COMM;
  }

  // Overridden by other reveals

  protected f_art(name: string, type = 'png'): PathInfo_T {
    return GameManager.$_path.f_getZhaomuPath(name, type);
  }
  protected f_isShowBigCard(item: ItemsModelInfo): boolean {
    return models.f_zhaomu.f_isShowBigCard(item);
  }
  protected f_makeOpening(): Animation_T {
    return this.f_effect('zhaomu_eff_new2', 180, 320);
  }
  protected f_makeBigCard(): ZhaomuBigCard {
    return new ZhaomuBigCard(true);
  }
  protected f_makeCard(): ZhaomuCard {
    return new ZhaomuCard();
  }
  /** Registers the listener for the event that a large card raises when it is tapped away. */
  protected f_listenToCard(listener: () => void): void {
    this.f_addE(models.f_zhaomu, ZhaomuEvent.$_CLOSE_BIG_CARD, listener);
  }
  /** Whether the entry is revealed on a card before the list of results. */
  protected f_isRevealed(item: ItemsModelInfo): boolean {
    const isHero = item.f_isHeroGroup() && !item.f_heroCVO?.f_isMaterial;
    return isHero && (this.$_list.length === 1 || item.f_quality >= QualityConst.$_PURPLE);
  }
  /** Mobile browsers do without effects for performance. */
  protected get f_hasNoEffects(): boolean {
    return GameConst.$_isMobilWeb;
  }
  /** Durations of the growing animation and of showing the hero, in milliseconds. */
  protected readonly f_growTimes: readonly [big: number, small: number] = GROW_TIMES;
  protected readonly f_showTimes: readonly [big: number, small: number] = SHOW_TIMES;
  /** Delay of sounds, so that they match their effects, in milliseconds. */
  protected readonly f_soundDelay: number = SOUND;
  /** Ends the reveal and shows the list of results. */
  f_closeShowResult(): void {
    models.f_zhaomu.f_showResultView(this.$_list);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = this.f_art('beijing2', 'jpg');
    this.$_ringImg.url = this.f_art('fazhen_star4');
    this.$_ringImg2.url = this.f_art('fazhen_star5_1');
    this.$_ring.visible = false;
    this.$_ring2.visible = false;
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
    this.f_listenToCard(this.f_onTap);
    // Large cards handle taps themselves.
    this.f_addE(this, EventType.TOUCH_TAP, () => {
      // Without a result, nothing else would close the view.
      if (!this.$_list.length) this.close();
      else if (!this.bigCard) this.f_onTap();
    });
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
  /** Runs the callback when the effect has loaded, has failed to load, or takes too long. */
  private whenLoaded(effect: Animation_T, go: CallBack): void {
    if (effect.$_isLoadCompleted) {
      go.call(this);
      return;
    }
    effect.f_loadComplete(go, this);
    effect.f_fail(go, this);
    this.after(MAX_WAIT, go);
  }
  protected after(ms: number, run: CallBack): void {
    Manager_T.$_render.f_add(run, this, ms, 1, null, true);
  }
  private stopTimer(run: CallBack): void {
    Manager_T.$_render.f_remove(run, this);
  }
  private f_onOpeningReady(): void {
    this.stopTimer(this.f_onOpeningReady);
    this.isOpeningReady = true;
    this.f_checkStart();
  }

  // Opening

  /** Starts the reveal if everything that it needs has loaded. */
  f_checkStart(): void {
    if (this.phase !== Phase.Waiting || !this.$_isInit || !this.isOpeningReady || !this.$_list.length) return;
    this.phase = Phase.Opening;
    this.f_open();
  }
  /** Plays the opening, which ends with the first flash. */
  protected f_open(): void {
    this.after(this.f_soundDelay, this.f_playCall);
    if (!this.opening) {
      this.f_showFlash();
      return;
    }
    this.opening.visible = true;
    this.opening.f_gotoAndPlay(1);
    const hasTopHero = this.$_list.some((item) => item.f_isHeroGroup() && item.f_quality >= QualityConst.$_ORANGE);
    const { $_ring, $_ring2, $_aniLayer } = this;
    const length = OPENING + (hasTopHero ? GOLDEN_RING : 0);
    for (const ring of [$_ring, $_ring2]) {
      Object.assign(ring, { visible: true, scaleX: 0.2, scaleY: 0.2, alpha: 0, rotation: 0 });
      Tween.get(ring).to({ scaleX: 1.1, scaleY: 1.1, rotation: 260 }, length, Ease.quadOut);
    }
    Tween.get($_ring).to({ alpha: 1 }, 200);
    Tween.get($_aniLayer).to({ scaleX: 1.25, scaleY: 1.25 }, length, Ease.quadInOut);
    if (hasTopHero) this.after(GOLDEN_RING_AT, this.f_showGoldenRing);
    this.after(length, this.f_showFlash);
  }
  /** Announces that one of the best heroes has been drawn. */
  private f_showGoldenRing(): void {
    const { $_ring, $_ring2, $_aniLayer } = this;
    Tween.get($_ring).to({ alpha: 0 }, 250);
    Tween.get($_ring2).to({ alpha: 1 }, 250);
    const quake = Tween.get($_aniLayer);
    for (const x of [8, -10, 9, -8, 6, -5, 3, 0]) quake.to({ x: 360 + x }, 50);
    if (!this.opening) return;
    this.opening.f_gotoAndPlay(1);
    this.f_sound('chouka1');
  }
  private f_playCall(): void {
    this.f_sound('chouka1');
  }
  protected f_playCome(): void {
    this.f_sound('chouka2');
  }
  protected f_sound(name: string): void {
    Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(name));
  }

  /** Plays the flash from which the next hero appears. */
  f_showFlash(): void {
    for (const timer of [this.f_showFlash, this.f_showGoldenRing]) this.stopTimer(timer);
    this.opening?.f_stop();
    if (this.opening) this.opening.visible = false;
    for (const part of [this.$_ring, this.$_ring2, this.$_aniLayer]) Tween.removeTweens(part);
    this.$_aniLayer.x = 360;
    if (!this.$_flash.visible) {
      this.$_flash.visible = true;
      this.$_flash.alpha = this.$_showIndex ? NEXT_FLASH : 0.9;
      Tween.get(this.$_flash)
        .to({ alpha: 0 }, FLASH)
        .call(() => {
          this.$_flash.visible = false;
        });
    }
    this.f_checkShowNext2();
  }

  // Heroes

  /** Returns the next entry to reveal and advances the index, undefined after the last one. */
  private next(): ItemsModelInfo | undefined {
    const at = this.$_list.findIndex((item, i) => i >= this.$_showIndex && this.f_isRevealed(item));
    this.$_showIndex = at < 0 ? this.$_list.length : at + 1;
    return this.$_list[at];
  }
  /** Reveals the next hero, or ends the reveal after the last one. */
  f_checkShowNext2(): void {
    this.dropEffect();
    for (const card of [this.bigCard, this.card]) if (card) card.visible = false;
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
    if (this.isBig) this.showBig(item);
    else this.showSmall(item);
    this.phase = Phase.Growing;
    this.after(this.f_soundDelay, this.f_playCome);
    this.prepareEffect(item.f_quality);
  }
  /** The visible large card, null while a small one shows. */
  get f_bigCard(): ZhaomuBigCard | null {
    return this.isBig ? this.bigCard : null;
  }
  private get size(): number {
    return SIZE[this.isBig ? 0 : 1];
  }
  private get shown(): Component | null {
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

  private prepareEffect(quality: number): void {
    const name = quality === 4 ? 'zhaomu_eff_4_2' : quality === 5 || quality > 6 ? 'zhaomu_eff_5_2' : '';
    if (!name || this.f_hasNoEffects) {
      this.f_grow();
      return;
    }
    const effect = this.f_effect(name, 400, 400);
    effect.$_blendModel = 'add';
    this.cardEffect = effect;
    effect.f_move(this.shown?.x ?? 0, this.shown?.y ?? 0);
    effect.scaleX = this.isBig ? 5.6 : 1.17 * SIZE[1];
    effect.scaleY = this.isBig ? 6.2 : 1.11 * SIZE[1];
    for (const layer of effect.f_layers) this.$_uiLayer.addChild(layer);
    this.whenLoaded(effect, this.f_grow);
  }
  private dropEffect(): void {
    this.stopTimer(this.f_grow);
    this.cardEffect?.f_pool();
    this.cardEffect = null;
  }
  private f_grow(): void {
    this.stopTimer(this.f_grow);
    const { shown: card, cardEffect: effect } = this;
    if (!card || this.phase !== Phase.Growing) return;
    Tween.removeTweens(card);
    Object.assign(card, { scaleX: 0.01, scaleY: 0.01 });
    if (effect?.$_isLoadCompleted) {
      effect.f_indexPlay((_, position) => {
        if (position >= COVERED) card.visible = true;
      }, this);
      effect.f_setPlayCompleteFun(this.dropEffect, this);
      effect.f_gotoAndPlay(1);
    } else {
      this.dropEffect();
      card.visible = true;
    }
    Tween.get(card)
      .to({ scaleX: this.size, scaleY: this.size }, this.f_growTimes[this.isBig ? 0 : 1])
      .call(() => this.f_onGrown());
  }
  private f_onGrown(): void {
    const { shown: card } = this;
    if (!card) return;
    this.stopTimer(this.f_grow);
    Tween.removeTweens(card);
    Object.assign(card, { scaleX: this.size, scaleY: this.size, visible: true });
    this.phase = Phase.Shown;
    this.$_goOn.visible = this.isBig;
    if (this.isBig) this.bigCard?.f_stamp();
    this.after(this.f_showTimes[this.isBig ? 0 : 1], this.f_onHeld);
  }
  private f_onHeld(): void {
    if (this.isBig) this.dropEffect();
    else this.f_advance();
  }

  // Continuing

  private f_onTap(): void {
    switch (this.phase) {
      case Phase.Opening:
        this.f_showFlash();
        break;
      case Phase.Growing:
        this.f_onGrown();
        break;
      case Phase.Shown:
        this.drawLater(this.f_advance);
    }
  }
  private f_advance(): void {
    this.stopTimer(this.f_onHeld);
    if (this.$_showIndex >= this.$_list.length) this.f_closeShowResult();
    else this.f_showFlash();
  }

  override f_dispose(): void {
    const { $_ring, $_ring2, $_aniLayer, $_flash, bigCard, card } = this;
    for (const part of [$_ring, $_ring2, $_aniLayer, $_flash, bigCard, card]) if (part) Tween.removeTweens(part);
    this.dropEffect();
    Manager_T.$_render.f_removeAll(this);
    this.phase = Phase.Waiting;
    this.$_list = [];
    this.$_item = null;
    super.f_dispose();
  }
}
