import { AOEEffectObject } from '../../../battle/stage/effects';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, Rect, skinned, Tween } from '../../../engine';
import { FigureAction } from '../../../framework/anim/FigureAction';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { CardSkeletal } from '../../cards/CardSkeletal';
import { CardLabel } from '../../cards/tables';
import { CombineSkillActiveSkin } from '../skins';
import { partnerFrame } from './CombineSkillTips';

const Step = {
  /** The view has no hero yet. */
  NONE: 0,
  /** The opening effect plays. */
  OPENING: 1,
  /** The opening effect has ended. */
  OPENED: 2,
  /** The hero has demonstrated the skill at least once. */
  SEEN: 1000,
} as const;

// Times in milliseconds
const OPENING_TIME = 1000;
/** How long the hero and the enemies walk towards each other. */
const WALK_TIME = 500;
const PAUSE_BEFORE_SKILL = 300;
/** How long defeated enemies stay on the ground. */
const DEAD_TIME = 1500;
/** How long defeated enemies fade out afterwards. */
const FADE_TIME = 500;
/** Time until the next pop-up about the line-up is shown. */
const NEXT_TIP_DELAY = 100;
/** Playback position in milliseconds that is beyond the end of the opening effect. Jump to it to end the effect. */
const AFTER_OPENING = 100_000;

const FLOOR_Y = 230;
const FIGURE_SCALE = 0.35;

/** Pop-up for a combination skill that has just become active. The hero demonstrates it in a loop on some enemies. */
export class CombineSkillActive extends skinned(ScreenView, CombineSkillActiveSkin) {
  $_itemInfo: ItemsModelInfo | null = null;
  $_step: number = Step.NONE;
  /** Positions of the enemies, relative to the first one. */
  $_posOffArr: readonly (readonly [x: number, y: number])[] = [
    [0, 0],
    [-50, -50],
    [50, -50],
    [-50, 50],
    [50, 50],
  ];
  declare private hero: CardSkeletal;
  private enemies: CardSkeletal[] = [];
  $_aoeView: AOEEffectObject | null = null;

  override f_show(info?: ItemsModelInfo): void {
    super.f_show();
    if (info) this.f_setData(info);
  }
  f_setData(info: ItemsModelInfo): void {
    this.$_itemInfo = info;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_itemInfo];
  }
  override f_hide(isTapOutside = false): boolean {
    if (isTapOutside && this.f_nextStep(true)) return false;
    return super.f_hide();
  }

  override f_configUI(): void {
    super.f_configUI();
    const { width, height } = this.$_zhujiangPlay;
    this.$_qizhi.url = GameManager.$_path.f_getHeroPath('zuheji', 'jpg');
    const area = new Rect(0, 0, width, height);
    const layers = [this.$_aniLayer0, this.$_aniLayer1, this.$_aniLayer2];
    for (const layer of layers) layer.scrollRect = area;
    this.hero = this.makeFigure(-80, FLOOR_Y, FIGURE_SCALE);
    const target = GameManager.cvo.f_getCardLabel().f_getCVO(CardLabel.TARGET)?.f_getNumber() ?? 0;
    this.enemies = this.$_posOffArr.map(([x, y]) => {
      const foe = this.makeFigure(width + 80 + x, FLOOR_Y + y, -FIGURE_SCALE);
      foe.f_updateBase(target, 0, false);
      // Without a default action, a defeated enemy stays on the ground until it has faded out.
      foe.$_defAction = undefined;
      return foe;
    });
    this.$_open.play();
    Manager_T.$_render.f_add(this.f_playSkill, this, OPENING_TIME, 1);
  }
  private makeFigure(x: number, y: number, scaleX: number): CardSkeletal {
    const figure = this.addOwned(new CardSkeletal(), this.$_aniLayer0, this.$_aniLayer1, this.$_aniLayer1);
    figure.$_defAction = FigureAction.$_STAND;
    Object.assign(figure, { scaleX, scaleY: FIGURE_SCALE });
    figure.f_move(x, y);
    return figure;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, () => {
      if (!this.$_itemInfo || !this.f_nextStep(true)) this.close();
    });
    this.f_addE(this.$_open, EventType.COMPLETE, () => {
      if (this.$_step === Step.OPENING) this.f_nextStep();
    });
  }

  f_drawData(): void {
    const { $_itemInfo: info } = this;
    const card = info?.f_heroCVO;
    const skill = card?.f_getCombineSkill();
    if (!info || !card || !skill) {
      // Without a skill, there is nothing to show.
      this.close();
      return;
    }
    this.$_step = Step.OPENING;
    this.hero.f_updateModel(card, info.f_dressBase);
    this.$_iconBack1.item = info;
    this.$_iconBack3.skill = skill;
    this.$_nameTxt.text = skill.f_skillName;
    this.$_descTxt.html = skill.f_desc;
    this.$_iconBack2.source = partnerFrame(card);
    this.$_fujiangTxt.text = card.f_combinationDesc();
  }

  /**
   * Called for each tap (`isTap`), and when the opening effect has ended. Returns whether the view must stay open.
   *
   * A tap during the opening effect skips the effect. The first tap after the effect does nothing. The second one
   * closes the view. Once the hero has demonstrated the skill, a single tap closes the view.
   */
  f_nextStep(isTap = false): boolean {
    const step = this.$_step;
    if (step === Step.NONE) return true;
    this.$_step++;
    if (step === Step.OPENING) {
      if (isTap) {
        this.$_open.play(AFTER_OPENING);
        Manager_T.$_render.f_remove(this.f_playSkill, this);
        this.f_playSkill();
      }
      this.$_stand.loop = true;
      this.$_stand.play();
    }
    return step <= Step.OPENED;
  }

  // Demonstration of the skill

  /** X at which the first enemy stops. */
  private get enemyX(): number {
    return this.$_zhujiangPlay.width - 100;
  }
  /** Lets the hero and the enemies walk in. */
  f_playSkill(): void {
    this.hero.f_play(FigureAction.$_WALK);
    Tween.get(this.hero).to({ x: 100 }, WALK_TIME).call(this.f_playSkill1, this);
    this.moveEnemiesIn();
  }
  private moveEnemiesIn(): Tween[] {
    return this.enemies.map((foe, i) => {
      foe.f_play(FigureAction.$_WALK);
      return Tween.get(foe).to({ x: this.enemyX + this.$_posOffArr[i][0] }, WALK_TIME);
    });
  }
  /** Waits for a moment, then uses the skill. */
  f_playSkill1(): void {
    for (const figure of [this.hero, ...this.enemies]) figure.f_play(FigureAction.$_STAND);
    Manager_T.$_render.f_add(this.f_playSkill2, this, PAUSE_BEFORE_SKILL, 1);
  }
  f_playSkill2(): void {
    this.hero.f__onFrameEvent(this.f_onHit, this);
    this.hero.f__playComplete(this.f_onAttacked, this);
    this.hero.f_play(FigureAction.$_ATTACK3, true);
  }
  private f_onAttacked(): void {
    this.$_step = Step.SEEN;
    this.hero.f__playComplete();
  }
  private f_onHit(): void {
    this.hero.f__onFrameEvent();
    const [first] = this.enemies;
    first.f__playComplete(this.f_onFallen, this);
    for (const foe of this.enemies) foe.f_play(FigureAction.$_HITED, true);
    const skill = this.$_itemInfo?.f_heroCVO?.f_getCombineSkill();
    if (!skill) return;
    if (skill.$_hitEffectResources) {
      this.dropEffect();
      const effect = AOEEffectObject.f_createSelf(skill.id, first.x, first.y, first.scaleX);
      effect.$_autoPool = false;
      this.$_aoeView = effect;
      if (skill.$_hitEffectLayer === 1) this.$_aniLayer0.addChildAt(effect.f_layers[0], 0);
      else this.$_aniLayer2.addChild(effect.f_layers[0]);
    }
    controls.$_battle.f_playSkillSound(skill.$_hitMusic, skill.$_hitMusicDelay);
  }
  private f_onFallen(): void {
    for (const foe of this.enemies) foe.f_play(FigureAction.$_DEAD, true);
    Manager_T.$_render.f_add(this.f_nextPlaySkill, this, DEAD_TIME, 1);
  }
  /** Fades out the defeated enemies. */
  f_nextPlaySkill(): void {
    for (const [i, foe] of this.enemies.entries()) {
      const fade = Tween.get(foe).to({ alpha: 0 }, FADE_TIME);
      if (i === 0) fade.call(this.f_nextPlaySkill0, this);
    }
  }
  /** Lets the next enemies walk in. */
  f_nextPlaySkill0(): void {
    this.dropEffect();
    for (const [i, foe] of this.enemies.entries()) {
      Tween.removeTweens(foe);
      foe.alpha = 1;
      foe.x = this.$_zhujiangPlay.width + 80 + this.$_posOffArr[i][0];
    }
    this.moveEnemiesIn()[0].call(this.f_playSkill1, this);
  }
  private dropEffect(): void {
    this.$_aoeView?.f_pool();
    this.$_aoeView = null;
  }

  override f_dispose(): void {
    for (const step of [this.f_playSkill, this.f_playSkill2, this.f_nextPlaySkill]) {
      Manager_T.$_render.f_remove(step, this);
    }
    for (const figure of [this.hero, ...this.enemies]) if (figure) Tween.removeTweens(figure);
    for (const layer of [this.$_aniLayer0, this.$_aniLayer1, this.$_aniLayer2]) layer.scrollRect = null;
    this.dropEffect();
    this.$_itemInfo = null;
    super.f_dispose();
    models.f_hero.f_checkShowTips(NEXT_TIP_DELAY);
  }
}
