import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { playSound } from '../../../core/resources/playSound';
import { ViewId } from '../../../core/ViewId';
import { type Container, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { Manager_T } from '../../../framework/Manager_T';
import type { HeroView } from './HeroView';

/** How long the new star fades in, in milliseconds. */
const STAR_FADE_TIME = 200;
/** How long the new star flies to its place, in milliseconds. */
const STAR_FLIGHT_TIME = 500;
/** How long the gate to the growth beyond ten stars opens before the hero walks through it, in milliseconds. */
const GATE_TIME = 1000;
/** How long he walks through it, in milliseconds. */
const WALK_TIME = 500;
/** Maximum time for the star-up effect in milliseconds, because its images may load late or not at all. */
const MAX_WAIT = 4000;

const GATE = { x: 360, y: 410 };
/** Both x and y of the centre of the level-up effect's images. */
const LEVEL_EFFECT_CENTRE = 400;

/**
 * Effects that the hero screen plays when a hero has grown.
 *
 * After a star-up, the icons of the spent heroes gather in the middle and burst into a star, which flies to its place
 * above the hero. The screen is redrawn only after this effect.
 */
export class GrowthEffects {
  /** The level-up effect while it plays. It starts again if the hero reaches the next level in the meantime. */
  private levelEffect: Animation_T | null = null;
  private readonly running = new Set<Animation_T>();

  constructor(private readonly view: HeroView) {}

  /** Plays an effect once, then calls `done`. */
  private play(name: string, layer: Container, { x, y }: { x: number; y: number }, done: () => void): Animation_T {
    const ended = () => {
      this.remove(effect);
      done();
    };
    const effect = playEffect(name, layer, x, y, ended, this);
    this.running.add(effect);
    return effect;
  }
  private remove(effect: Animation_T): void {
    if (this.running.delete(effect)) effect.f_pool();
  }

  f_showLevEff(): void {
    const { $_figure: figure, $_aniLayer: layer } = this.view;
    playSound('dengjitisheng');
    if (!this.levelEffect) {
      const { $_animation } = GameManager;
      this.levelEffect = $_animation.f_createEffect(
        'jusese_lev_eff',
        false,
        null,
        null,
        LEVEL_EFFECT_CENTRE,
        LEVEL_EFFECT_CENTRE,
      );
      this.levelEffect.f_move(figure.x + 10, figure.y);
      this.levelEffect.f_setPlayCompleteFun(this.removeLevelEffect, this);
      layer.addChild(this.levelEffect.f_layers[0]);
    }
    this.levelEffect.f_gotoAndPlay(1);
  }
  private removeLevelEffect(): void {
    this.levelEffect?.f_pool();
    this.levelEffect = null;
  }

  // Star-up

  f_showStarUpEff(): void {
    const { view } = this;
    const tab = view.f_starViews;
    view.$_isStarUpEff = !!tab;
    if (!tab) {
      view.f_afterStarUp();
      return;
    }
    Manager_T.$_render.f_add(this.f_endStarUp, this, MAX_WAIT, 1);
    tab.view.f_beginStarUpEff(this.f_starUpAction1, this);
  }
  private f_starUpAction1(): void {
    const { $_starUpEffImg: star, $_bottomLayer3: layer, $_detailLayer, f_starViews: tab } = this.view;
    if (!tab) return;
    const x = $_detailLayer.x + tab.view.x + tab.view.f_scrollerLayer.x;
    const y = $_detailLayer.y + tab.view.y + tab.view.f_scrollerLayer.y;
    this.play('juese_star_baoza', layer, { x, y }, () => this.f_starUpAction2());
    Object.assign(star, { x, y, alpha: 0, visible: true });
    Tween.get(star).to({ alpha: 1 }, STAR_FADE_TIME);
  }
  private f_starUpAction2(): void {
    const { $_starUpEffImg: star, $_bottomLayer3: layer, $_info: hero, f_starViews: tab } = this.view;
    if (!tab || !hero) return;
    Tween.removeTweens(star);
    star.alpha = 1;
    const { x, y } = tab.back.f_starPos(hero.f_getStar());
    const target = { x: x + 1, y: y + 3 - layer.y };
    Tween.get(star)
      .to(target, STAR_FLIGHT_TIME)
      .call(() => this.f_starUpAction3(target));
  }
  private f_starUpAction3(target: { x: number; y: number }): void {
    const { $_starUpEffImg: star, $_bottomLayer3: layer } = this.view;
    star.visible = false;
    this.play('juese_star_eff', layer, target, () => this.f_endStarUp());
  }
  private f_endStarUp(): void {
    this.f_stopStarUpEff();
    this.view.f_afterStarUp();
  }
  /** Stops the star-up effect. The screen may show the new star from now on. */
  f_stopStarUpEff(): void {
    const { view } = this;
    if (!view.$_isStarUpEff) return;
    view.$_isStarUpEff = false;
    Manager_T.$_render.f_remove(this.f_endStarUp, this);
    view.f_starViews?.view.f_stopStarUpEff();
    Tween.removeTweens(view.$_starUpEffImg);
    view.$_starUpEffImg.visible = false;
    for (const effect of this.running) this.remove(effect);
  }

  // Growth beyond ten stars: the hero walks through a gate, then another screen opens

  /** Opens a gate behind the hero, then lets him walk through it. */
  f_playMenAni(): void {
    const { $_aniLayer: layer, $_figure: figure } = this.view;
    const gate = playEffect('shengjie_men', layer, GATE.x, GATE.y);
    this.running.add(gate);
    layer.setChildIndex(gate.f_layers[0], 0);
    // Do not wait for the end of the effect, because the table of effects may not contain it.
    Tween.get(figure)
      .wait(GATE_TIME)
      .call(() => this.f_playTupoEff());
  }
  private f_playTupoEff(): void {
    const { $_figure: figure } = this.view;
    figure.f_play(FigureAction.$_WALK);
    Tween.get(figure)
      .to({ y: 450, scaleX: 0.6, scaleY: 0.6 }, WALK_TIME)
      .call(() => this.f_playFeiAni());
  }
  private f_playFeiAni(): void {
    const flight = this.play('shengjie_fei', this.view.$_aniLayer, GATE, () => this.f_goSantaView());
    flight.scaleX = 2;
    flight.scaleY = 2;
    this.view.$_figure.visible = false;
  }
  private f_goSantaView(): void {
    // Remove the gate and reset the figure in case the other screen does not open.
    for (const effect of this.running) this.remove(effect);
    this.view.f_placeFigure();
    goTo(ViewId.HERO_SANTA_MAIN, models.f_hero.f_selectPos, 0, true);
  }

  f_dispose(): void {
    this.f_stopStarUpEff();
    for (const effect of this.running) this.remove(effect);
    this.removeLevelEffect();
  }
}
