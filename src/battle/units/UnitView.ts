import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { ColorMatrix, type Container, clock, Ease, Tween } from '../../engine';
import { CardGameSkeletal } from '../../framework/anim/CardGameSkeletal';
import { FigureAction } from '../../framework/anim/FigureAction';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { Component_T } from '../../framework/ui/layered/Component_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts, View_T } from '../../framework/ui/layered/View_T';
import { CardType } from '../../hero/cards/CardType';
import { Battle } from '../engine/Battle';
import type { UnitShow } from '../engine/BattleStage';
import { AngerStripView, type BaseStripView, BloodStripView, BossStipView } from '../stage/strips';
import { actionTimes } from './actionTimes';
import type { CardGameObject } from './CardGameObject';

const SHADOW = { name: 'comN1_shadow_png', x: -43, y: -19 };
const NAME = { width: 120, height: 24, color: 0xfff3d5, stroke: 0x2d1613, scale: 0.7 };
/** A unit that begins its anger skill grows to this scale, stays so, and shrinks again. Times are in milliseconds. */
const ANGER_SKILL_SCALE = { scale: 1.3, grow: 300, stay: 1000, shrink: 200 };
/** A unit that loses HP has less green and blue for `ms` milliseconds. */
const WOUND = { ms: 80, filters: [new ColorMatrix([1, 0, 0, 0, 0, 0, 0.6, 0, 0, 0, 0, 0, 0.55, 0, 0, 0, 0, 0, 1, 0])] };

/** Card whose figure is written to the log, so that developers can check it. */
const LOGGED_CARD = 1;

/** Figure of a unit on the screen, with its shadow, its name and its bars. */
export class UnitView extends Component_T implements UnitShow {
  declare private unit: CardGameObject | null;
  declare $__layer: Container;
  declare $__shadow: Image_T | null;
  declare $__clothes: CardGameSkeletal | null;
  declare $__txtName: Text_T | null;
  declare $__hpStrip: BaseStripView | null;
  declare $__cdStrip: BaseStripView | null;
  declare $__reliveStrip: BaseStripView | null;
  /** Values that tweens animate: scale, and height above the ground in pixels. */
  declare private $_scaleSp: { scale: number; lift: number };
  declare private $__speed: number;
  /** Playback direction of the animation: 1 for forwards, -1 for backwards. */
  declare private $__order: number;
  /** Length of the animation divided by the length of the action in the battle. */
  declare private animationRatio: number;
  /** Position of the unit at the previous (`fromX`, `fromY`) and at the current step of the battle. */
  declare private position: { fromX: number; fromY: number; x: number; y: number };
  /** Time of `clock` at which the tint for lost HP ends; 0 if there is none. */
  declare private woundedUntil: number;
  /** True if the unit has died and has landed on the ground. Before that, the last hit throws it through the air. */
  declare private hasLanded: boolean;

  override f_initLayer(): void {
    this.$__layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.unit = null;
    this.$__txtName = null;
    this.$__hpStrip = null;
    this.$__cdStrip = null;
    this.$__reliveStrip = null;
    this.$_scaleSp = { scale: 1, lift: 0 };
    this.$__speed = 1;
    this.$__order = 1;
    this.animationRatio = 1;
    this.position = { fromX: 0, fromY: 0, x: 0, y: 0 };
    this.woundedUntil = 0;
    this.hasLanded = false;
    this.$__shadow = Manager_T.$_component.f_createImage(SHADOW.name, SHADOW.x, SHADOW.y);
    this.$__clothes = CardGameSkeletal.f_create();
    this.$__layer.addChild(this.$__shadow.f_layers[0]);
    this.$__layer.addChild(this.$__clothes.f_layers[0]);
  }

  f_setView(unit: CardGameObject): void {
    this.unit = unit;
    if (this.$__shadow) this.$__shadow.visible = !unit.f_isJingLing;
    const model = unit.model;
    if (model && this.$__clothes) this.$__clothes.f_path = GameManager.$_path.f_getClothesPath(model.$_resource);
    if (unit.$_cardId === LOGGED_CARD) {
      const text = `设置卡牌id: ${unit.$_cardId} 的模型资源 `;
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, text, model?.$_resource, model);
    }
    this.f_drawAction();
    this.followUnit();
  }
  /** Null if the unit has left the battlefield. */
  get f_unit(): CardGameObject | null {
    return this.unit;
  }
  /**
   * Call in each frame. Moves the figure to the position of its unit and updates its direction. In slow motion, a step
   * of the battle lasts several frames. `progress` is the part of the step that has passed, from 0 to 1. Returns false
   * if the unit has left the battlefield.
   */
  followUnit(progress = 1, isNewStep = true): boolean {
    const { unit, position } = this;
    if (!unit || !this.$__clothes) return false;
    if (isNewStep) {
      position.fromX = position.x;
      position.fromY = position.y;
      position.x = unit.x;
      position.y = unit.y;
    }
    this.f_move(
      position.x - (position.x - position.fromX) * (1 - progress),
      position.y - (position.y - position.fromY) * (1 - progress),
    );
    this.f_onScaleChange();
    if (this.woundedUntil && clock.now() >= this.woundedUntil) {
      this.woundedUntil = 0;
      this.$__clothes.$_layer.filters = null;
    }
    return true;
  }
  /**
   * Applies the values of `$_scaleSp` to the figure. The tweens call it, too, because they can still run after the end
   * of the battle, when `followUnit` is no longer called.
   */
  private f_onScaleChange(): void {
    const { unit, $__clothes: figure } = this;
    if (!unit || !figure) return;
    const { scale, lift } = this.$_scaleSp;
    figure.y = -lift;
    figure.scaleX = unit.f_getBodyScaleX() * unit.f_tscaleX * scale;
    figure.scaleY = unit.f_getBodyScaleY() * unit.$__tscaleY * scale;
  }
  /** Starts a tween of `$_scaleSp`. */
  private tweenFigure(): Tween {
    return Tween.get(this.$_scaleSp, { onChange: this.f_onScaleChange, onChangeObject: this });
  }

  // The figure

  f_drawAction(): void {
    const action = this.unit?.f_getShowAction();
    const time = actionTimes[action ?? ''];
    const length = time ? this.$__clothes?.$_display?.lengthOf(action) : 0;
    this.animationRatio = time && length ? length / (time.steps * Battle.STEP) : 1;
    if (action === FigureAction.$_HITED) this.$__clothes?.f_playByFrame(action, 0);
    else this.$__clothes?.f_play(action);
    this.setTimeScale();
  }
  get f_order(): number {
    return this.$__order;
  }
  set f_order(order: number) {
    if (this.$__order === order) return;
    this.$__order = order;
    this.setTimeScale();
  }
  f_setPlaySpeed(speed: number): void {
    this.$__speed = speed;
    this.setTimeScale();
  }
  private setTimeScale(): void {
    this.$__clothes?.f_setTimeScale(this.$__speed * this.$__order * this.animationRatio);
  }

  /** Tints the figure for a moment after damage. */
  f_flash(): void {
    if (!this.$__clothes) return;
    this.woundedUntil = clock.now() + WOUND.ms;
    this.$__clothes.$_layer.filters = WOUND.filters;
  }
  /** Returns true once, when a dead unit has landed on the ground. It lies there until both sides walk on. */
  hasJustLanded(): boolean {
    if (this.hasLanded || !this.unit?.$_beatFly?.$_finish) return false;
    this.hasLanded = true;
    return true;
  }
  f_fade(alpha: number, ms: number): void {
    Tween.removeTweens(this.$__layer);
    if (ms > 0) Tween.get(this.$__layer).to({ alpha }, ms / this.speed);
    else this.$__layer.alpha = alpha;
  }
  /** Adds an effect to the figure, so that both move together. */
  f_attach(effect: View_T): void {
    this.$__layer.addChild(effect.f_layers[0]);
  }
  /** Playback speed of the battle. */
  private get speed(): number {
    return this.unit?.battle.f_playSpeed ?? 1;
  }

  f_doScale(): void {
    const { scale, grow, stay, shrink } = ANGER_SKILL_SCALE;
    this.tweenFigure()
      .to({ scale }, grow)
      .wait(stay)
      .to({ scale: 1 }, shrink)
      .call(() => this.unit?.battle.stage.f_sortAll());
  }
  f_knock(ms: number): void {
    const half = ms / 2 / this.speed;
    this.tweenFigure().to({ lift: GameConst.f_beatUp }, half, Ease.quadOut).to({ lift: 0 }, half, Ease.circIn);
  }

  // Name and strips

  f_showName(name: string | null): void {
    this.$__txtName?.f_pool();
    this.$__txtName = null;
    if (!name || !this.unit) return;
    const { width, height, color, stroke, scale } = NAME;
    const text = Manager_T.$_component.f_createText(
      0,
      -this.unit.f_bodyH,
      width,
      height,
      color,
      24,
      'center',
      2,
      stroke,
    );
    text.f_text = name;
    text.anchorX = width / 2;
    text.anchorY = height / 2;
    text.scaleX = text.scaleY = scale;
    this.$__layer.addChild(text.f_layers[0]);
    this.$__txtName = text;
  }

  /** Adds a bar above the unit. Bars of enemies are mirrored. */
  private addStrip(kind: new () => BaseStripView, scale: number): BaseStripView | null {
    const { unit } = this;
    if (!unit) return null;
    const strip = View_T.f_create(kind);
    strip.f_isSelf = unit.$_isSelf;
    strip.anchorX = strip.f_getW() / 2;
    strip.scaleX = unit.$_isSelf ? scale : -scale;
    strip.scaleY = scale;
    strip.f_move(0, -unit.f_bodyH - GameConst.f_bloodSpace);
    this.$__layer.addChild(strip.f_layers[0]);
    return strip;
  }
  f_showStrip(value: number, max: number): void {
    if (this.$__hpStrip) {
      this.$__hpStrip.visible = true;
      return;
    }
    const { $_isMonster, $_type } = this.unit?.f_cvo ?? {};
    const kind = $_isMonster && $_type === CardType.$_BOSS ? BossStipView : BloodStripView;
    this.$__hpStrip = this.addStrip(kind, GameConst.f_BLOOD_SCALE);
    this.$__hpStrip?.f_updateValue(value, max);
    this.$__hpStrip?.f_showTime(0, 0);
  }
  f_updStrip(value: number, max: number): void {
    this.$__hpStrip?.f_updateValue(value, max);
    this.$__hpStrip?.f_showTime(GameConst.f_bloodWaitTime, GameConst.f_bloodFadeTime);
  }
  f_hideStrip(): void {
    if (this.$__hpStrip) this.$__hpStrip.visible = false;
  }
  f_showCdStrip(isShown: boolean): void {
    if (isShown) this.$__cdStrip ??= this.addStrip(AngerStripView, 1);
    if (!this.$__cdStrip) return;
    if (!isShown) this.$__cdStrip.f_updateValue(0, 1);
    this.$__cdStrip.visible = isShown;
  }
  f_updCdStrip(passed: number, whole: number): void {
    if (this.$__cdStrip?.visible) this.$__cdStrip.f_updateValue(passed, whole);
  }
  f_showReliveStrip(isShown: boolean): void {
    if (isShown) this.$__reliveStrip ??= this.addStrip(AngerStripView, 1);
    if (this.$__reliveStrip) this.$__reliveStrip.visible = isShown;
  }
  f_updReliveStrip(passed: number, whole: number): void {
    this.$__reliveStrip?.f_updateValue(passed, whole);
  }

  protected override release(): void {
    Tween.removeTweens(this.$_scaleSp);
    Tween.removeTweens(this.$__layer);
    for (const part of [this.$__shadow, this.$__txtName, this.$__hpStrip, this.$__cdStrip, this.$__reliveStrip]) {
      part?.f_pool();
    }
    CardGameSkeletal.f_pool(this.$__clothes);
    clearParts(this, '$__shadow', '$__clothes', '$__txtName', '$__hpStrip', '$__cdStrip', '$__reliveStrip');
    this.unit = null;
    super.release();
  }
}
