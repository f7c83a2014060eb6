import { ConditionConst } from '../../../core/config/ConditionConst';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned, type TouchEvent } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroMiscItemSkin } from '../skins';

const icons = ['juese_icon_fx_png', 'juese_icon_lh_png', 'juese_icon_sz_png', 'juese_icon_kz_png'];
const names = ['heroShare', 'heroPicture', 'heroCostumes', 'heroCamps'] as const;
/** Unlock rules by type. Types without a rule are always available. */
const rules: Partial<Record<number, number>> = { 0: OpenCVO.$_SHARE, 2: OpenCVO.$_DRESS };

type Click = (event: TouchEvent, button: EUIButton) => void;

/** One of the small buttons next to a hero, which lead to other features. */
export class HeroMiscItem extends skinned(EUIView_T, HeroMiscItemSkin) {
  /** Button for sharing the hero. */
  static readonly $_TYPE_FX = 0;
  /** Button for the large picture of the hero. */
  static readonly $_TYPE_LH = 1;
  /** Button for the costumes. */
  static readonly $_TYPE_SZ = 2;
  /** Button for the list of bonds. */
  static readonly $_TYPE_KZ = 3;
  static readonly $_TYPE_COUNT = 4;

  private type = 0;
  /** Whether the feature was unlocked when the button was last drawn, or null before the first time. */
  private wasOpen: boolean | null = null;
  private click: Click | null = null;
  $_btn: EUIButton | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_btn = this.button(this.f_onClick, this.$_btnBack);
    this.f_drawType();
  }

  f_setData(type: number): void {
    this.type = type;
    this.wasOpen = null;
    this.f_drawType();
  }
  get f_type(): number {
    return this.type;
  }
  f_click(fun: Click): void {
    this.click = fun;
  }
  f_setVisible(visible: boolean): void {
    this.visible = visible;
  }

  private get isOpen(): boolean {
    const rule = rules[this.type];
    return !rule || OpenCVO.f_isOpenOne(rule);
  }
  private f_drawType(): void {
    this.$_btnBack.source = icons[this.type];
    this.$_name.text = word(names[this.type]);
    const { isOpen } = this;
    if (!isOpen) this.$_redImg.visible = false;
    if (!this.$_btn || isOpen === this.wasOpen) return;
    this.wasOpen = isOpen;
    this.$_btn.f_setGray(!isOpen);
  }
  f_drawRed(hero: ItemsModelInfo | null | undefined): void {
    this.f_drawType();
    const hasRed = this.type === HeroMiscItem.$_TYPE_SZ && this.isOpen && !!hero?.f_heroCVO?.f_isMainRole;
    this.$_redImg.visible = hasRed && models.f_getDress().f_allRed;
  }

  private f_onClick(event: TouchEvent, button: EUIButton): void {
    const rule = rules[this.type];
    if (rule && !this.isOpen) {
      FloatMsg.f_show(GameManager.cvo.f_getOpen().f_getCVO(rule)?.f_getOpenDesc(ConditionConst.$_SHARE) ?? '');
    } else this.click?.(event, button);
  }
}
