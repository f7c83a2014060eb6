import { GameConst } from '../../core/config/GameConst';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { type Container, clock, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { FigureAction } from '../../framework/anim/FigureAction';
import { Manager_T } from '../../framework/Manager_T';
import { LibConst_T } from '../../framework/Model_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { View_T } from '../../framework/ui/layered/View_T';
import { Battle } from '../engine/Battle';
import type { BattleStage, UnitShow } from '../engine/BattleStage';
import type { CardGameObject } from '../units/CardGameObject';
import type { FlyEffectObject } from '../units/FlyEffectObject';
import { UnitView } from '../units/UnitView';
import { ComposeSkillObject } from './ComposeSkillObject';
import { DropGameObject } from './DropGameObject';
import { AOEEffectObject, PassSkillEffect, SkillEffectObject, SkillEffectSummon, SmokeEffectOjbect } from './effects';
import { FlyEffectView } from './FlyEffectView';
import { SCTView2 } from './SCTView2';

/** Value of `$_hitEffectLayer` for effects in front of the figures. */
const IN_FRONT = 1;
/** During an anger skill, a dark mask covers the ground. It reaches this many pixels beyond each edge of the screen. */
const MASK_MARGIN = 400;
/** Milliseconds for which the ground stays dark. */
const DARK_TIME = 750;
/** Milliseconds for which the ground then becomes bright again. */
const BRIGHTEN_TIME = 500;
/** Distance from the lower edge of the screen to the lowest banner of a combination skill, in pixels. */
const BANNER_MARGIN = 600;
/** Vertical distance between two banners. */
const BANNER_DISTANCE = 164;
/**
 * Picture that replaces the `battleStart` animation on slow devices (`GameConst.$_isMobilWeb`). It fades in, stays and
 * fades out; times are in milliseconds.
 */
const ANNOUNCEMENT = { name: 'battle_start_png', width: 614, height: 160, fade: 600, stay: 2000 };
/** Distance from the top left corner of the `battleStart` animation to the middle of the screen, in x and in y. */
const ANNOUNCEMENT_OFFSET = 144;

/**
 * Draws a battle: the figures, and in front of them effects, dust and floating numbers. Reads the positions of all
 * units and projectiles from the battle in each frame.
 */
export class BattleShow implements BattleStage {
  /** Contains everything that is drawn of a battle. Moves to the left when the camera moves to the right. */
  readonly f_totalLayer: Container;
  /** Figures, and the mask that darkens the ground. */
  private readonly objects: Container;
  /** Effects behind the figures. */
  private readonly effectsBehind: Container;
  private readonly effects: Container;
  private readonly smoke: Container;
  /** Floating numbers. */
  readonly $_sctLayer: Container;
  private readonly units = new Set<UnitView>();
  private readonly flying = new Set<FlyEffectView>();
  // Banners of combination skills for both sides, the oldest first
  private readonly $_composeEffs_my: ComposeSkillObject[] = [];
  private readonly $_composeEffs_other: ComposeSkillObject[] = [];
  private $_faceMask: Image_T | null = null;
  private $_battleStartImg: Image_T | null = null;
  private $_battleStartAni: Animation_T | null = null;
  /**
   * Figures in their drawing order. Only `f_sortAll` uses this list; it is kept to avoid creating a new one each time.
   */
  private readonly order: UnitView[] = [];
  /** Value of `$_battlePassTime` at the last battle step that was drawn in slow motion. */
  private step = -1;
  /** Time of `clock` at which this step was first drawn. */
  private stepStart = 0;

  constructor(
    /** Layer between the distant background and the ground, reserved for effects of spirits. No class uses it yet. */
    readonly f_jilinLayer: Container,
    private readonly scene: { moveTo(x: number): void; f_shake(): void },
  ) {
    const { $_pool } = Manager_T;
    this.f_totalLayer = $_pool.f_createDisplayObjectContainer();
    const layer = (parent: Container) => parent.addChild($_pool.f_createDisplayObjectContainer());
    this.objects = layer(this.f_totalLayer);
    this.effectsBehind = layer(this.objects);
    this.effects = layer(this.f_totalLayer);
    this.smoke = layer(this.f_totalLayer);
    this.$_sctLayer = layer(this.f_totalLayer);
  }

  f_show(): void {
    Manager_T.$_layer.f_addElement(LayerSubIndex_T.$_ELEMENT1, this.f_totalLayer);
  }
  f_hide(): void {
    this.f_clear();
    this.f_totalLayer.removeFromParent();
  }

  private get model() {
    return models.f_getBattle();
  }
  private get speed(): number {
    return this.model.f_playSpeed;
  }
  private get isSkipping(): boolean {
    return this.model.$_isSkiping;
  }

  // Updates in each frame

  f_setCanmerX(x: number): void {
    this.scene.moveTo(x);
    const { step } = this;
    const progress = this.stepProgress();
    for (const unit of this.units) {
      if (!unit.followUnit(progress, progress === 1 || step !== this.step)) this.units.delete(unit);
      else if (unit.hasJustLanded()) this.showLanding(unit);
    }
    for (const projectile of this.flying) if (!projectile.followProjectile()) this.removeProjectile(projectile);
    if (this.$_composeEffs_my.length || this.$_composeEffs_other.length) this.f_updateCompsePose();
  }
  /**
   * Returns how much of the current step of the battle has passed, from 0 to 1. In slow motion, one step lasts several
   * frames.
   */
  private stepProgress(): number {
    const { $_battlePassTime, f_playSpeed } = this.model;
    if (f_playSpeed >= 1) return 1;
    const now = clock.now();
    if ($_battlePassTime !== this.step) {
      this.step = $_battlePassTime;
      this.stepStart = now;
    }
    return Math.min(1, ((now - this.stepStart + Battle.STEP) * f_playSpeed) / Battle.STEP);
  }
  /** Shows dust where a dead unit lands. In the idle battle, an enemy also drops an item, which flies to the pet. */
  private showLanding({ f_unit: unit }: UnitView): void {
    if (!unit || this.isSkipping) return;
    // The drawing order depends on the height, which has changed during the flight.
    this.f_sortAll();
    const { battle, x, y } = unit;
    this.smoke.addChild(SmokeEffectOjbect.f_createSelf(0, x, y, unit.f_tscaleX).f_layers[0]);
    const rewards = this.model.$_rewards;
    if (!battle.f_isOnHook || unit.$_isSelf || !rewards.length) return;
    const [item] = rewards[unit.$_id % rewards.length];
    const drop = DropGameObject.f_createSelf(unit, item, battle.f_objectList.f_getSelfPet());
    if (drop) this.effects.addChild(drop.f_layers[0]);
  }
  private removeProjectile(projectile: FlyEffectView): void {
    this.flying.delete(projectile);
    projectile.f_pool();
  }

  // Figures

  f_showUnit(unit: CardGameObject): UnitShow {
    const view = View_T.f_create(UnitView);
    view.f_setView(unit);
    this.units.add(view);
    this.objects.addChild(view.f_layers[0]);
    return view;
  }
  f_sortAll(): void {
    const { order, objects } = this;
    order.length = 0;
    for (const unit of this.units) if (unit.f_unit) order.push(unit);
    order.sort(byDepth);
    let index = objects.getChildIndex(this.effectsBehind) + 1;
    let isMaskDue = !!this.$_faceMask;
    for (const unit of order) {
      if (isMaskDue && usesAngerSkill(unit)) {
        isMaskDue = false;
        this.putMask(index++);
      }
      objects.setChildIndex(unit.f_layers[0], index++);
    }
    if (isMaskDue) this.putMask(index);
  }
  /** Moves the dark mask to an index of the drawing order. */
  private putMask(index: number): void {
    if (this.$_faceMask) this.objects.setChildIndex(this.$_faceMask.f_layers[0], index);
  }

  f_showFaceMask(_unit: CardGameObject): void {
    if (this.isSkipping) return;
    const { width, height } = Manager_T.$_stage;
    let mask = this.$_faceMask;
    if (!mask) {
      const { $_MODE_TEXTURE_NAME } = LibConst_T;
      mask = Manager_T.$_component.f_createImage($_MODE_TEXTURE_NAME);
      this.$_faceMask = mask;
      this.objects.addChild(mask.f_layers[0]);
    }
    mask.f_setSize(width + 2 * MASK_MARGIN, height + 2 * MASK_MARGIN);
    mask.f_move(-this.f_totalLayer.x - MASK_MARGIN, -this.f_totalLayer.y - MASK_MARGIN);
    mask.visible = true;
    mask.alpha = GameConst.f_skillModelAlpha;
    Tween.removeTweens(mask);
    Tween.get(mask)
      .wait(DARK_TIME / this.speed)
      .to({ alpha: 0 }, BRIGHTEN_TIME / this.speed)
      .call(this.f_hideFaceMask, this);
    this.f_sortAll();
  }
  f_hideFaceMask(): void {
    if (!this.$_faceMask) return;
    Tween.removeTweens(this.$_faceMask);
    this.$_faceMask.visible = false;
  }

  // Skills

  f_showFly(projectile: FlyEffectObject): void {
    if (this.isSkipping || !projectile.$_skillCvo.$_flyEffectResources) return;
    const view = FlyEffectView.f_createSelf(projectile);
    this.flying.add(view);
    this.effects.addChild(view.f_layers[0]);
  }

  f_playHit(attacker: CardGameObject, targets: readonly CardGameObject[], skill: number, isAtMiddle: boolean): void {
    const row = GameManager.cvo.f_getSkill().f_getCVO(skill);
    if (!row || this.isSkipping) return;
    if (row.$_hitEffectResources) {
      const layer = row.$_hitEffectLayer === IN_FRONT ? this.effects : this.effectsBehind;
      if (isAtMiddle) {
        const { x, y } = attacker.f_objectList.f_getMiddlePosX2(targets);
        this.addHitEffect(AOEEffectObject.f_createSelf(skill, x, y, hitDirection(attacker, x)), layer);
      } else {
        for (const target of targets) {
          const y = target.y + this.model.f_getHitEffectY(row.$_hitEffectPos, target);
          this.addHitEffect(
            SkillEffectObject.f_createSelf(skill, target.x, y, hitDirection(attacker, target.x)),
            layer,
          );
        }
      }
    }
    this.f_playSkillSound(row.$_hitMusic, row.$_hitMusicDelay);
  }
  private addHitEffect(effect: SkillEffectObject, layer: Container): void {
    layer.addChild(effect.f_layers[0]);
  }

  f_playSummonEffect(summon: number, units: readonly CardGameObject[]): void {
    const row = GameManager.cvo.f_getSummon().f_getCVO(summon);
    if (!row?.$_effectId) return;
    for (const unit of units) {
      const y = unit.y + this.model.f_getHitEffectY(row.$_effectPos, unit);
      this.addHitEffect(SkillEffectSummon.f_createSelf(summon, unit.x, y, unit.$_isSelf ? 1 : -1), this.effects);
    }
  }
  f_playPassSkillEffect(owner: CardGameObject, passive: number, units: readonly CardGameObject[]): { f_pool(): void } {
    const row = GameManager.cvo.f_getPassiveSkill().f_getCvo(passive);
    if (!row?.$_psEffectResource || !units.length) return noEffect;
    const { x, y } = owner.f_objectList.f_getMiddlePosX2(units);
    const effect = PassSkillEffect.f_createSelf(passive, x, y, owner.f_tscaleX);
    this.addHitEffect(effect, this.effects);
    return effect;
  }

  f_showBuff(holder: CardGameObject, buff: number): { f_pool(): void } {
    const row = GameManager.cvo.f_getBuff().f_getCVO(buff);
    if (!row?.$_effectId) return noEffect;
    const { $_effectId, $_effectPos, $_effectOffsetX, $_effectOffsetY } = row;
    const y = this.model.f_getHitEffectY($_effectPos, holder) + $_effectOffsetY;
    return this.attach(
      holder,
      this.f_addBuffEff(holder, $_effectId, $_effectOffsetX, y, FigureAction.$_MOVE).followSpeed(),
    );
  }
  f_playBuffAction(holder: CardGameObject, buff: number): void {
    const row = GameManager.cvo.f_getBuff().f_getCVO(buff);
    if (!row?.$_doEffectResource || this.isSkipping) return;
    const { $_doEffectResource, $_doEffectPos, $_doEffectOffsetX, $_doEffectOffsetY } = row;
    const y = this.model.f_getHitEffectY($_doEffectPos, holder) + $_doEffectOffsetY;
    this.attach(holder, this.f_addBuffEff(holder, $_doEffectResource, $_doEffectOffsetX, y, FigureAction.$_EFFECT));
  }
  private f_addBuffEff(holder: CardGameObject, resource: string, x: number, y: number, action: string) {
    const side = holder.f_tscaleX;
    return View_T.f_create(SkillEffectObject).f_setData(resource, x * side, y, side, action);
  }
  /** Adds an effect to the figure of a unit, so that the effect moves with the figure. */
  private attach(holder: CardGameObject, effect: SkillEffectObject): { f_pool(): void } {
    const view = holder.$__elementShow;
    if (view instanceof UnitView) view.f_attach(effect);
    else effect.f_pool();
    return effect;
  }

  f_playSCT(unit: CardGameObject, kind: number, value: number): void {
    if (this.isSkipping) return;
    const number = SCTView2.f_createSelf(kind, value, unit.$_id, unit.f_getSctPos(), this.speed);
    if (number) this.$_sctLayer.addChild(number.f_layers[0]);
    if (value > 0 && unit.$__elementShow instanceof UnitView) unit.$__elementShow.f_flash();
  }
  f_playSkillSound(name: string, delay: number): void {
    controls.$_battle.f_playSkillSound(name, delay);
  }
  f_shake(): void {
    if (!this.isSkipping) this.scene.f_shake();
  }

  // Banners and announcements

  f_createComposeEff(model1: number, model2: number, skill: number, isSelf = false): void {
    if (this.isSkipping) return;
    const banners = isSelf ? this.$_composeEffs_my : this.$_composeEffs_other;
    banners.push(ComposeSkillObject.f_createSelf(model1, model2, skill, isSelf));
    this.f_updateCompsePose();
  }
  /** Removes finished banners and places the others above each other. On each side, the newest one is the lowest. */
  f_updateCompsePose(): void {
    const { $_contentWidth, $_contentHeight } = Manager_T.$_stage;
    for (const list of [this.$_composeEffs_my, this.$_composeEffs_other]) {
      const x = list === this.$_composeEffs_my ? 0 : $_contentWidth;
      let y = $_contentHeight - BANNER_MARGIN;
      for (let i = list.length - 1; i >= 0; i--) {
        if (list[i].$_isFinish) list.splice(i, 1)[0].f_pool();
        else {
          y -= BANNER_DISTANCE;
          list[i].f_move(x, y);
        }
      }
    }
  }

  f_playBattleStartAni(): void {
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    const layer = Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_COMMON1);
    if (this.$_battleStartImg || this.$_battleStartAni) return;
    if (GameConst.$_isMobilWeb) {
      const { name, fade, stay } = ANNOUNCEMENT;
      const x = (width - ANNOUNCEMENT.width) / 2;
      const image = Manager_T.$_component.f_createImage(
        name,
        x,
        (height - ANNOUNCEMENT.height) / 2,
        ANNOUNCEMENT.width,
        ANNOUNCEMENT.height,
      );
      this.$_battleStartImg = image;
      image.alpha = 0;
      layer.addChild(image.f_layers[0]);
      Tween.get(image).to({ alpha: 1 }, fade).wait(stay).to({ alpha: 0 }, fade).call(this.f_closeBattleStartAni, this);
      return;
    }
    const animation = GameManager.$_animation.f_createEffect('battleStart', false);
    this.$_battleStartAni = animation;
    animation.f_move(width / 2 - ANNOUNCEMENT_OFFSET, height / 2 - ANNOUNCEMENT_OFFSET);
    animation.f_setPlayCompleteFun(this.f_closeBattleStartAni, this);
    layer.addChild(animation.$_layer);
  }
  f_closeBattleStartAni(): void {
    if (this.$_battleStartImg) Tween.removeTweens(this.$_battleStartImg);
    this.$_battleStartImg?.f_pool();
    this.$_battleStartAni?.f_pool();
    this.$_battleStartImg = null;
    this.$_battleStartAni = null;
  }

  // Removing effects

  f_clearEffectList(): void {
    this.f_closeBattleStartAni();
    for (const projectile of this.flying) this.removeProjectile(projectile);
    for (const list of [this.$_composeEffs_my, this.$_composeEffs_other]) {
      for (const banner of list) banner.f_pool();
      list.length = 0;
    }
  }
  f_clear(): void {
    this.f_clearEffectList();
    this.f_hideFaceMask();
    SCTView2.f_clearAll();
  }
}

const noEffect = { f_pool: () => {} };

/** Returns true if a figure shows an anger skill or combination skill. It then stands in front of the dark mask. */
function usesAngerSkill({ f_unit: unit }: UnitView): boolean {
  const action = unit?.f_getAction();
  return action === FigureAction.$_ATTACK2 || action === FigureAction.$_ATTACK3;
}
/**
 * Compares two figures for the drawing order. Lower ones on the screen are in front of higher ones. At the same height,
 * living units are in front of dead ones, and smaller figures in front of taller ones, so that a boss does not cover
 * others.
 */
function byDepth(a: UnitView, b: UnitView): number {
  return (
    Number(usesAngerSkill(a)) - Number(usesAngerSkill(b)) ||
    (a.f_unit?.y ?? 0) - (b.f_unit?.y ?? 0) ||
    Number(a.f_unit?.f_aliveFlag) - Number(b.f_unit?.f_aliveFlag) ||
    (b.f_unit?.f_bodyH ?? 0) - (a.f_unit?.f_bodyH ?? 0)
  );
}
/** Returns the direction of a hit at `x`: 1 if it comes from the left, -1 if it comes from the right. */
function hitDirection(attacker: CardGameObject, x: number): number {
  return attacker.x > x ? -1 : 1;
}
