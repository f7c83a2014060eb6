import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../framework/anim/NumImageView';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroChangeFcSkin } from '../skins';

type Change = readonly (readonly [id: number, value: number])[];

/** Milliseconds: duration of the rolling digits, of the result, and of the fade-out. */
const ROLL = 250;
const STAY = 1500;
const FADE = 500;
const CHECK_INTERVAL = 50;
const DIGIT = 20;
const FROM_FOOT = 90;
const EDGE = 10;
const LOSS = 0xff7a6e;

function shown(id: number, value: number): string | undefined {
  const info = GameManager.cvo.f_getAttr().f_getInfo(id);
  return value < 0 ? info && HtmlUtil_T.f_addColorTag(info.f_getShow(value), LOSS) : info?.f_getShow(value, null, '+');
}

/** Pop-up with the new fighting power, its change, and the attributes that caused it. It does not block the game. */
export class HeroChangeFc extends skinned(ScreenView, HeroChangeFcSkin) {
  $_curValue = 0;
  $_oldValue = 0;
  $_attrs: Change | null = null;
  declare private total: NumImageView;
  declare private rise: NumImageView;
  declare private back: Animation_T;
  private rolls: Animation_T[] = [];

  static f_showChange(now: number, before: number | null | undefined, attributes: Change): void {
    if (before === null || before === undefined || now <= 0) return;
    open(ViewId.HERO_CHANGE_FC, now, before, attributes);
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_MASSAGE;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.touchChildren = false;
    this.back = this.own(GameManager.$_animation.f_createEffect('fight_back', false));
    this.back.f_move(180, 39);
    this.$_backLayer.addChild(this.back.f_layers[0]);
    this.total = this.addOwned(Manager_T.$_pool.f_create(NumImageView), this.$_numLayer);
    this.rise = this.addOwned(Manager_T.$_pool.f_create(NumImageView), this.$_numLayer);
    this.total.f_move(this.$_fightImg.x + 113, this.$_fightImg.y + 2);
    this.$_attrTxt.visible = false;
    this.every(CHECK_INTERVAL, this.hideBelowWindow);
  }
  private get isBelowWindow(): boolean {
    return !!Manager_T.$_view.$_modalViewID || !!Manager_T.$_tip.f_currentTip;
  }
  /** Call when a window may have opened after this pop-up, for example with rewards. */
  private hideBelowWindow(): void {
    if (!this.isBelowWindow) return;
    this.$_attrTxt.visible = false;
    this.f_resize();
  }
  /** Below a window, shows only the power at the bottom edge, because the attributes would cover the window. */
  override f_resize(): void {
    super.f_resize();
    if (this.isBelowWindow) this.y = Manager_T.$_stage.height - FROM_FOOT;
  }
  f_setData(now: number, before: number, attributes: Change): void {
    this.$_curValue = now;
    this.$_oldValue = before;
    this.$_attrs = attributes;
    this.drawLater(this.f_drawData);
  }

  f_drawData(): void {
    if (!this.$_attrs) return;
    this.stopMoves();
    this.$_attrTxt.visible = false;
    this.back.f_gotoAndPlay(0);
    this.f_drawRolls();
    this.total.f_update(this.$_curValue, NumImageConfig.$_TYPE_FC_CUR);
    const risen = this.$_curValue - this.$_oldValue;
    this.rise.f_update(risen > 0 ? `+${risen}` : '', NumImageConfig.$_TYPE_FC_ADD);
    this.rise.f_move(this.total.x + this.total.width, this.total.y);
    this.width = this.rise.x + this.rise.width + 10;
    this.total.visible = false;
    this.rise.visible = false;
    this.f_resize();
    Manager_T.$_render.f_add(this.f_showNumbers, this, ROLL, 1, null, true);
  }
  /** Draws a rolling digit at the place of each digit. */
  private f_drawRolls(): void {
    const { length } = `${this.$_curValue}`;
    for (const roll of this.rolls.splice(length)) roll.f_pool();
    while (this.rolls.length < length) {
      const roll = GameManager.$_animation.f_createEffect('fight_roll', false);
      roll.f_move(this.total.x + 8 + DIGIT * this.rolls.length, this.total.y + 16);
      this.$_rollLayer.addChild(roll.f_layers[0]);
      this.rolls.push(roll);
    }
  }
  f_showNumbers(): void {
    for (const roll of this.rolls.splice(0)) roll.f_pool();
    // A window may have opened in the meantime.
    this.f_resize();
    const { $_attrTxt: text } = this;
    text.html = (this.$_attrs ?? []).flatMap(([id, value]) => shown(id, value) ?? []).join('\n');
    const height = Math.ceil(text.textHeight);
    text.height = height;
    const room = (Manager_T.$_stage.width - this.x) / this.scaleX - EDGE;
    text.x = Math.min(this.rise.x, room - text.textWidth);
    text.y = this.$_fightImg.y - height - 10;
    for (const part of [this.total, this.rise, text]) Object.assign(part, { visible: true, alpha: 1 });
    text.visible = !this.isBelowWindow;
    Tween.get(this.rise).wait(STAY).to({ alpha: 0 }, FADE).call(this.f_end, this);
    Tween.get(text).wait(STAY).to({ alpha: 0 }, FADE);
  }
  private f_end(): void {
    this.close();
  }
  private stopMoves(): void {
    Manager_T.$_render.f_remove(this.f_showNumbers, this);
    Tween.removeTweens(this.rise);
    Tween.removeTweens(this.$_attrTxt);
  }

  override f_dispose(): void {
    if (this.rise) this.stopMoves();
    for (const roll of this.rolls.splice(0)) roll.f_pool();
    super.f_dispose();
  }
}
