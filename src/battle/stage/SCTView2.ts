import { type Container, Ease, type PointLike, Tween } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { Manager_T } from '../../framework/Manager_T';
import type { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts, View_T } from '../../framework/ui/layered/View_T';
import { SCTType } from '../units/SCTType';

/** Style of one kind of floating numbers. */
interface NumberStyle {
  /** Pictures of the digits: a value of `NumImageConfig`. */
  digits?: string;
  /** Picture with a word before the number, such as "dodged": a value of `NumImageConfig`. */
  label?: string;
  /** If true, a plus sign is shown before the number. */
  isGain?: boolean;
  /** If true, there is a picture behind the number. */
  hasBack?: boolean;
}
const { $_TYPE_NORMAL: NORMAL, $_TYPE_ADDBLOOD: HEALING } = NumImageConfig;
/** Styles by the kind of the number (`SCTType`). */
const styles: Readonly<Record<number, NumberStyle>> = {
  [SCTType.$_TYPE_NORMAL]: { digits: NORMAL },
  [SCTType.$_TYPE_BAGJI]: {
    digits: NumImageConfig.$_TYPE_BARJI,
    label: NumImageConfig.$_TYPE_BAOJI_LABEL,
    hasBack: true,
  },
  [SCTType.$_TYPE_SHANBI]: { label: NumImageConfig.$_TYPE_SHANBI_LABEL },
  [SCTType.$_TYPE_ZHILIAO]: { digits: HEALING, isGain: true },
  [SCTType.$_TYPE_FANTAN]: { digits: NORMAL, label: NumImageConfig.$_TYPE_fantan_LABEL },
  [SCTType.$_TYPE_MIAOSHA]: { digits: NORMAL, label: NumImageConfig.$_TYPE_miaosha_LABEL },
  [SCTType.$_TYPE_XIXUE]: { digits: HEALING, label: NumImageConfig.$_TYPE_xixue_LABEL, isGain: true },
  [SCTType.$_TYPE_DIKAN]: { digits: NORMAL, label: NumImageConfig.$_TYPE_xishou_LABEL },
  [SCTType.$_TYPE_ANGER_SKILL]: { digits: NumImageConfig.$_TYPE_SKILL_ANGER },
  [SCTType.$_TYPE_COMPOSE_SKILL]: { digits: NumImageConfig.$_TYPE_SKILL_COMPOSE },
  [SCTType.$_TYPE_NORMAL_JL]: { digits: NumImageConfig.$_TYPE_NORMAL_JL },
  [SCTType.$_TYPE_ANGER_SKILL_JL]: { digits: NumImageConfig.$_TYPE_SKILL_ANGER_JL },
};
/** Kinds that are shown even if the value is 0. Then only their word is shown, such as "dodged". */
const KINDS_WITH_WORD: readonly number[] = [SCTType.$_TYPE_SHANBI, SCTType.$_TYPE_DIKAN];

/** Vertical distance between the numbers of one figure. */
const STACK_DISTANCE = 40;
/** Picture behind a number. */
const BACK = { name: 'nums_sct_back_png', x: -88, y: -30, width: 193, height: 60 };
/** A number appears at this scale and shrinks to its normal size within `ms` milliseconds. */
const APPEARANCE = { scale: 3, ms: 300 };
/** After it has shrunk, a number rises by `distance` pixels within `ms` milliseconds. */
const RISE = { distance: 30, ms: 300 };
/** Milliseconds for which a number fades out at the end. */
const FADE = 500;

/** Damage or healing number above a figure. It rises and fades out. Newer numbers of the same figure push it up. */
export class SCTView2 extends View_T {
  /** Visible numbers by the id of their unit, the oldest first. */
  private static readonly shown = new Map<number, SCTView2[]>();

  declare $_layer: Container;
  /** Contains the number. Tweens move this part; newer numbers move the whole view instead. */
  declare $_box: Container_T;
  declare $_number: NumImageView | null;
  declare $_back: Image_T | null;
  /** Id of the unit. */
  declare $_cardId: number;

  /** Creates a number above a figure. Returns undefined if there is nothing to show, because the value is 0. */
  static f_createSelf(kind: number, value: number, cardId: number, place: PointLike, speed = 1): SCTView2 | undefined {
    if (!value && !KINDS_WITH_WORD.includes(kind)) return undefined;
    const view = View_T.f_create(SCTView2);
    view.f_setData(kind, value, place, cardId, speed);
    const numbers = SCTView2.shown.get(cardId) ?? [];
    SCTView2.shown.set(cardId, numbers);
    numbers.push(view);
    for (let i = 0; i < numbers.length; i++) numbers[i].y = -STACK_DISTANCE * (numbers.length - i - 1);
    return view;
  }
  /** Removes all numbers at the end of a battle. */
  static f_clearAll(): void {
    for (const numbers of SCTView2.shown.values()) while (numbers.length) numbers[numbers.length - 1].f_onComplete();
  }

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_number = null;
    this.$_back = null;
    this.$_cardId = 0;
    this.$_box = Manager_T.$_component.f_createContainer();
    this.$_layer.addChild(this.$_box.f_layers[0]);
  }

  f_setData(kind: number, value: number, place: PointLike, cardId: number, speed: number): void {
    this.$_cardId = cardId;
    const { digits = '', label = '', isGain, hasBack } = styles[kind] ?? styles[SCTType.$_TYPE_NORMAL];
    const amount = value && digits ? String(Math.abs(Math.round(value))) : '';
    this.f_addPic(place, isGain ? `+${amount}` : amount, digits, label, hasBack);
    this.f_moveUp(speed);
  }

  f_addPic(place: PointLike, text: string, digits: string, label: string, hasBack = false): void {
    this.f_needBack(hasBack);
    const number = View_T.f_create(NumImageView);
    number.f_update(text, digits, label);
    number.f_move(-Math.floor(number.width / 2), -Math.floor(number.height / 2));
    this.$_box.f_addChild(number, this.$_box.f_layers[0]);
    this.$_number = number;
    this.$_box.f_move(place.x, place.y);
  }
  f_needBack(isNeeded: boolean): void {
    if (!isNeeded) {
      this.$_back?.f_pool();
      this.$_back = null;
    } else if (!this.$_back) {
      this.$_back = Manager_T.$_component.f_createImage(BACK.name, BACK.x, BACK.y, BACK.width, BACK.height);
      this.$_box.f_addChild(this.$_back, this.$_box.f_layers[0]);
    }
  }

  f_moveUp(speed: number): void {
    const layer = this.$_box.f_layers[0];
    layer.scaleX = layer.scaleY = APPEARANCE.scale;
    Tween.get(layer)
      .to({ scaleX: 1, scaleY: 1 }, APPEARANCE.ms / speed, Ease.circOut)
      .to({ y: layer.y - RISE.distance }, RISE.ms / speed, Ease.circOut)
      .to({ alpha: 0 }, FADE / speed)
      .call(this.f_onComplete, this);
  }
  f_onComplete(): void {
    const numbers = SCTView2.shown.get(this.$_cardId);
    const at = numbers?.indexOf(this) ?? -1;
    if (at >= 0) numbers?.splice(at, 1);
    this.f_pool();
  }

  protected override release(): void {
    Tween.removeTweens(this.$_box.f_layers[0]);
    this.$_box.f_pool();
    clearParts(this, '$_box', '$_number', '$_back');
    super.release();
  }
}
