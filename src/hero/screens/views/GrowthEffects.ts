import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { ViewId } from '../../../core/ViewId';
import { type Container, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { Manager_T } from '../../../framework/Manager_T';
import type { HeroView } from './HeroView';

/** Durations in milliseconds: the new star fades in and flies to its place, and the hero walks through the gate. */
const STAR_FADE = 200;
const STAR_FLIGHT = 500;
const WALK = 500;
/** Maximum time to wait for the star effect, because its images may load late or not at all. */
const MAX_WAIT = 4000;

const GATE = { x: 360, y: 410 };
/** The images of the level-up effect are centred at this point. */
const LEVEL_CENTRE = 400;

/**
 * Effects that the hero screen plays when a hero has grown.
 *
 * For a star-up, the material gathers in the middle and bursts into a star, which flies to its place behind the hero.
 * Only then is the screen redrawn, and the star tab shows the gains.
 */
export class GrowthEffects {
  /** Restarted if another level follows soon. */
  private level: Animation_T | null = null;
  private readonly running = new Set<Animation_T>();

  constructor(private readonly view: HeroView) {}

  private play(name: string, layer: Container, { x, y }: { x: number; y: number }, done: () => void): Animation_T {
    const ended = () => {
      this.drop(effect);
      done();
    };
    const effect = playEffect(name, layer, x, y, ended, this);
    this.running.add(effect);
    return effect;
  }
  private drop(effect: Animation_T): void {
    if (this.running.delete(effect)) effect.f_pool();
  }

  f_showLevEff(): void {
    const { $_figure: figure, $_aniLayer: layer } = this.view;
    Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath('dengjitisheng'));
    if (!this.level) {
      const { $_animation } = GameManager;
      this.level = $_animation.f_createEffect('jusese_lev_eff', false, null, null, LEVEL_CENTRE, LEVEL_CENTRE);
      this.level.f_move(figure.x + 10, figure.y);
      this.level.f_setPlayCompleteFun(this.endLevel, this);
      layer.addChild(this.level.f_layers[0]);
    }
    this.level.f_gotoAndPlay(1);
  }
  private endLevel(): void {
    this.level?.f_pool();
    this.level = null;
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
    Tween.get(star).to({ alpha: 1 }, STAR_FADE);
  }
  private f_starUpAction2(): void {
    const { $_starUpEffImg: star, $_bottomLayer3: layer, $_info: hero, f_starViews: tab } = this.view;
    if (!tab || !hero) return;
    Tween.removeTweens(star);
    star.alpha = 1;
    const { x, y } = tab.back.f_starPos(hero.f_getStar());
    const target = { x: x + 1, y: y + 3 - layer.y };
    Tween.get(star)
      .to(target, STAR_FLIGHT)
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
  /** Ends the star-up effect. Everything drawn from now on shows the new star. */
  f_stopStarUpEff(): void {
    const { view } = this;
    if (!view.$_isStarUpEff) return;
    view.$_isStarUpEff = false;
    Manager_T.$_render.f_remove(this.f_endStarUp, this);
    view.f_starViews?.view.f_stopStarUpEff();
    Tween.removeTweens(view.$_starUpEffImg);
    view.$_starUpEffImg.visible = false;
    for (const effect of this.running) this.drop(effect);
  }

  // Growth beyond ten stars

  /** Opens a gate behind the hero and lets the hero walk through it. */
  f_playMenAni(): void {
    const { $_aniLayer: layer } = this.view;
    const gate = this.play('shengjie_men', layer, GATE, () => {});
    layer.setChildIndex(gate.f_layers[0], 0);
    this.f_playTupoEff();
  }
  private f_playTupoEff(): void {
    const { $_figure: figure } = this.view;
    figure.f_play(FigureAction.$_WALK);
    Tween.get(figure)
      .to({ y: 450, scaleX: 0.6, scaleY: 0.6 }, WALK)
      .call(() => this.f_playFeiAni());
  }
  private f_playFeiAni(): void {
    const flight = this.play('shengjie_fei', this.view.$_aniLayer, GATE, () => this.f_goSantaView());
    flight.scaleX = 2;
    flight.scaleY = 2;
    this.view.$_figure.visible = false;
  }
  private f_goSantaView(): void {
    // Reset the figure in case the other screen does not open.
    this.view.f_placeFigure();
    goTo(ViewId.HERO_SANTA_MAIN, models.f_hero.f_selectPos, 0, true);
  }

  f_dispose(): void {
    this.f_stopStarUpEff();
    for (const effect of this.running) this.drop(effect);
    this.endLevel();
  }
}
