import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../framework/anim/NumImageView';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroChangeFcSkin } from '../skins';

/** Attributes that have changed, with the differences. */
type Changes = readonly (readonly [id: number, difference: number])[];

// Times in milliseconds
const ROLL_TIME = 250;
const STAY_TIME = 1500;
const FADE_TIME = 500;
const DIGIT_WIDTH = 20;

/** Returns a text for a changed attribute, such as "攻击+10". Losses are red. */
function changeText(id: number, difference: number): string[] {
  const attribute = GameManager.cvo.f_getAttr().f_getInfo(id);
  if (!attribute) return [];
  if (difference >= 0) return [attribute.f_getShow(difference, null, '+')];
  return [HtmlUtil_T.f_addColorTag(attribute.f_getShow(difference, null, ''), GameColor.$_RED)];
}

/**
 * Pop-up with the new power of the line-up, its change, and the attributes that have changed. It does not block
 * touches.
 */
export class HeroChangeFc extends skinned(ScreenView, HeroChangeFcSkin) {
  $_curValue = 0;
  $_oldValue = 0;
  $_attrs: Changes | null = null;
  declare private total: NumImageView;
  declare private rise: NumImageView;
  declare private back: Animation_T;
  private rollingDigits: Animation_T[] = [];

  static f_showChange(now: number, before: number | null | undefined, attributes: Changes): void {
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
  }
  f_setData(now: number, before: number, attributes: Changes): void {
    this.$_curValue = now;
    this.$_oldValue = before;
    this.$_attrs = attributes;
    this.drawLater(this.f_drawData);
  }

  f_drawData(): void {
    if (!this.$_attrs) return;
    this.stopAnimations();
    this.$_attrTxt.visible = false;
    this.back.f_gotoAndPlay(0);
    this.f_drawRollingDigits();
    this.total.f_update(this.$_curValue, NumImageConfig.$_TYPE_FC_CUR);
    const difference = this.$_curValue - this.$_oldValue;
    this.rise.f_update(difference > 0 ? `+${difference}` : '', NumImageConfig.$_TYPE_FC_ADD);
    this.rise.f_move(this.total.x + this.total.width, this.total.y);
    this.width = this.rise.x + this.rise.width + 10;
    this.total.visible = false;
    this.rise.visible = false;
    this.f_resize();
    Manager_T.$_render.f_add(this.f_showNumbers, this, ROLL_TIME, 1, null, true);
  }
  /** Shows a rolling digit in the place of each digit of the power. */
  private f_drawRollingDigits(): void {
    const { length } = `${this.$_curValue}`;
    for (const digit of this.rollingDigits.splice(length)) digit.f_pool();
    while (this.rollingDigits.length < length) {
      const digit = GameManager.$_animation.f_createEffect('fight_roll', false);
      digit.f_move(this.total.x + 8 + DIGIT_WIDTH * this.rollingDigits.length, this.total.y + 16);
      this.$_rollLayer.addChild(digit.f_layers[0]);
      this.rollingDigits.push(digit);
    }
  }
  f_showNumbers(): void {
    for (const digit of this.rollingDigits.splice(0)) digit.f_pool();
    const { $_attrTxt: text } = this;
    text.html = (this.$_attrs ?? []).flatMap(([id, value]) => changeText(id, value)).join('\n');
    const height = Math.ceil(text.textHeight);
    text.height = height;
    text.x = this.rise.x;
    text.y = this.$_fightImg.y - height - 10;
    for (const part of [this.total, this.rise, text]) Object.assign(part, { visible: true, alpha: 1 });
    Tween.get(this.rise).wait(STAY_TIME).to({ alpha: 0 }, FADE_TIME).call(this.f_end, this);
    Tween.get(text).wait(STAY_TIME).to({ alpha: 0 }, FADE_TIME);
  }
  private f_end(): void {
    this.close();
  }
  private stopAnimations(): void {
    Manager_T.$_render.f_remove(this.f_showNumbers, this);
    Tween.removeTweens(this.rise);
    Tween.removeTweens(this.$_attrTxt);
  }

  override f_dispose(): void {
    if (this.rise) this.stopAnimations();
    for (const digit of this.rollingDigits.splice(0)) digit.f_pool();
    super.f_dispose();
  }
}
