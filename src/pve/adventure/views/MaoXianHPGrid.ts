import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { CardConfigCVO } from '../../../hero/cards/CardConfigCVO';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../items/stores/tables';
import { MaoXianEvent } from '../MaoXianConst';
import { mxwf06Skin } from '../skins';

const WIDTH = 110;
const model = () => models.f_getMaoXian();
const isOpen = (view: number) => Manager_T.$_view.f_isOpenning(view);

/**
 * Slot for a hero of the adventure team or a monster of a cell, with its HP. The slot can be empty.
 *
 *   const slot = this.own(new MaoXianHPGrid());
 *   slot.f_setInfo(hero);
 *   slot.f_setCB((slot) => this.choose(slot));     // called only for heroes with HP left
 */
export class MaoXianHPGrid extends skinned(EUIView_T, mxwf06Skin) {
  $_showNullTips = true;
  private hero: ItemsModelInfo | null = null;
  private card: CardConfigCVO | null = null;
  private chosen: ((slot: MaoXianHPGrid) => void) | null = null;

  constructor(
    private readonly isOwn = true,
    private readonly cell = 0,
    private readonly showsHp = false,
  ) {
    super();
    this.drawIcon();
    this.f_drawHp();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, this.onTap);
    this.f_addE(model(), MaoXianEvent.$_MXWF_HP_UPDATE, this.f_drawHp);
  }

  // Contents

  /** Pass null for an empty slot. */
  f_setInfo(hero: ItemsModelInfo | null | undefined): void {
    this.hero = hero ?? null;
    this.card = hero?.f_heroCVO ?? null;
    this.drawIcon();
    if (this.showsHp || !hero) this.f_drawHp();
  }
  f_setCvo(card: CardConfigCVO | null | undefined): void {
    this.hero = null;
    this.card = card ?? null;
    this.drawIcon();
    this.f_drawHp();
  }
  private drawIcon(): void {
    this.$_icon.item = this.hero;
    this.$_icon.visible = this.isOwn || !this.card;
    this.$_foe.card = this.isOwn ? 0 : (this.card?.id ?? 0);
    this.$_plus.visible = !this.card;
  }
  f_setSacle(scale: number): void {
    this.scaleX = this.scaleY = scale;
  }
  /** Sets the callback for taps on a hero with HP left. */
  f_setCB(chosen: ((slot: MaoXianHPGrid) => void) | null): void {
    this.chosen = chosen;
  }
  f_setSelect(isOn: boolean): void {
    this.$_select.visible = isOn;
  }
  f_getInfo(): ItemsModelInfo | null {
    return this.hero;
  }
  f_getCvo(): ItemsCVO | undefined {
    return this.hero?.cvo;
  }

  // HP

  private get hp(): readonly [hp: number, most: number] {
    if (this.isOwn) return model().$_selfsHP.get(this.hero?.id ?? 0) ?? [0, 1];
    const most = this.card?.$_hpMax ?? 1;
    return [model().f_getMonsterHp(this.cell, this.card?.id ?? 0) ?? most, most];
  }
  f_getIsDead(): boolean {
    return !!this.card && this.hp[0] <= 0;
  }
  f_drawHp(): void {
    const isThere = !!this.card;
    for (const part of [this.$_hp, this.$_hpBack, this.$_hpText]) part.visible = isThere;
    if (!isThere) return;
    this.f_setSelect(false);
    const [hp, most] = this.hp;
    const ratio = Math.min(1, hp / most);
    this.$_hp.width = WIDTH * ratio;
    this.$_hp.visible = ratio > 0;
    this.$_hpText.text = `${Math.round(100 * ratio)}%`;
    this.$_icon.gray = !ratio;
    this.$_foe.isGray = !ratio;
  }

  private onTap(): void {
    if (!this.card) {
      if (this.$_showNullTips) FloatMsg.f_show(word('maoXianIV39'));
      return;
    }
    if (!this.chosen || !this.hero) return;
    const [hp, most] = this.hp;
    const isHealing = isOpen(ViewId.MAO_XIAN_ITEM_CONSUME);
    if (isHealing && hp >= most) FloatMsg.f_show(word('maoXianIV63'));
    else if (hp > 0) this.chosen(this);
    else
      FloatMsg.f_show(word(isOpen(ViewId.MAO_XIAN_FIGHT) ? 'maoXianIV59' : isHealing ? 'maoXianIV60' : 'maoXianIV61'));
  }
}
