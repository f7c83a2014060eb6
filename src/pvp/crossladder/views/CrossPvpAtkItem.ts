import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned, stage } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { CrossPvpEvent, LOOK_CONTEXT } from '../CrossPvpConst';
import { attackPrice, challenge, isFree } from '../challenge';
import type { CrossPvpData } from '../records';
import { CrossPvpAtkItemSkin } from '../skins';

/**
 * A light effect plays when the ladder screen opens. This is the horizontal and vertical position of the light in the
 * pictures of the effect, in pixels.
 */
const LIGHT_CENTRE = 400;
/** Distance in pixels by which the light is further to the right than the opponent's figure. */
const LIGHT_OFFSET = 10;
const FREE_LABEL_X = 48;
const PAID_LABEL_X = 83;
const model = () => models.f_getCrossPvp();

/** An opponent, with the button to attack him. */
export class CrossPvpAtkItem extends skinned(EUIView_T, CrossPvpAtkItemSkin) {
  $_info: CrossPvpData | null = null;
  private light: Animation_T | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_challenge, this.$_btn);
    this.button(() => this.$_info && openPlayerCard(this.$_info.player, LOOK_CONTEXT), this.$_holder);
    this.drawButton();
    this.draw();
    this.playEntrance();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_ATTACK_INFO], this.drawButton);
  }
  override f_dispose(): void {
    model().$_challengId = 0;
    super.f_dispose();
  }
  f_setData(info: CrossPvpData): void {
    // Cancel a press on this row, because the player aimed at the previous opponent.
    if (this.$_info && this.$_info.$_roleId !== info.$_roleId) stage.input.cancelPressOn(this);
    this.$_info = info;
    if (this.$_loadComplete) this.draw();
  }
  f_challenge(): void {
    if (this.$_info) challenge(this.$_info);
  }

  private draw(): void {
    const info = this.$_info;
    if (!info) return;
    this.$_nameTxt.text = info.f_showRoleName;
    this.$_scoreTxt.text = word('kuafu1v1IV5') + info.$_score;
    this.$_fight.value = info.$_fight;
    this.$_figure.look = info.look;
  }
  /** Plays a light effect when the ladder screen opens. */
  private playEntrance(): void {
    const light = GameManager.$_animation.f_createEffect(
      'jusese_lev_eff',
      false,
      null,
      null,
      LIGHT_CENTRE,
      LIGHT_CENTRE,
    );
    this.light = this.own(light);
    for (const layer of light.f_layers) this.addChild(layer);
    light.f_move(this.$_figure.x + LIGHT_OFFSET, this.$_figure.y);
    light.f_setPlayCompleteFun(this.endLight, this);
  }
  private endLight(): void {
    this.light = this.own(null, this.light);
  }
  private drawButton(): void {
    const isPaid = !isFree();
    this.$_btnLabel.source = isPaid ? 'label_btn_tiaozhan_png' : 'label_btn_mftz_png';
    this.$_btnLabel.x = isPaid ? PAID_LABEL_X : FREE_LABEL_X;
    this.$_btnLabel0.visible = isPaid;
    this.$_costTxt.text = `${attackPrice()?.num ?? 1}`;
  }
}
