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

const HP_BAR_WIDTH = 110;
const model = () => models.f_getMaoXian();
const isOpen = (view: number) => Manager_T.$_view.f_isOpenning(view);

/**
 * Slot that shows a hero of the adventure team, or a monster on a cell of the board. It can be empty.
 *
 *   const slot = this.own(new MaoXianHPGrid());
 *   slot.f_setInfo(hero);
 *   slot.f_setCB((slot) => this.choose(slot));     // called when the player taps a hero with HP left
 */
export class MaoXianHPGrid extends skinned(EUIView_T, mxwf06Skin) {
  /** If true, a tap on the empty slot tells the player to choose a hero. */
  $_showNullTips = true;
  private hero: ItemsModelInfo | null = null;
  private card: CardConfigCVO | null = null;
  private onChoice: ((slot: MaoXianHPGrid) => void) | null = null;

  /**
   * `isOwn` is false for a monster. `cell` is the cell of the monster. Monsters always have an HP bar, heroes only if
   * `showsHp` is true.
   */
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
  /** Shows a monster, given by its card. */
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
  f_setCB(onChoice: ((slot: MaoXianHPGrid) => void) | null): void {
    this.onChoice = onChoice;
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

  private get hp(): readonly [hp: number, max: number] {
    if (this.isOwn) return model().$_selfsHP.get(this.hero?.id ?? 0) ?? [0, 1];
    const max = this.card?.$_hpMax ?? 1;
    return [model().f_getMonsterHp(this.cell, this.card?.id ?? 0) ?? max, max];
  }
  f_getIsDead(): boolean {
    return !!this.card && this.hp[0] <= 0;
  }
  f_drawHp(): void {
    const hasCard = !!this.card;
    for (const part of [this.$_hp, this.$_hpBack, this.$_hpText]) part.visible = hasCard;
    if (!hasCard) return;
    this.f_setSelect(false);
    const [hp, max] = this.hp;
    const ratio = Math.min(1, hp / max);
    this.$_hp.width = HP_BAR_WIDTH * ratio;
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
    if (!this.onChoice || !this.hero) return;
    const [hp, max] = this.hp;
    const isHealing = isOpen(ViewId.MAO_XIAN_ITEM_CONSUME);
    // The message depends on the window for which the player chooses a hero.
    if (isHealing && hp >= max) FloatMsg.f_show(word('maoXianIV63'));
    else if (hp > 0) this.onChoice(this);
    else if (isOpen(ViewId.MAO_XIAN_FIGHT)) FloatMsg.f_show(word('maoXianIV59'));
    else FloatMsg.f_show(word(isHealing ? 'maoXianIV60' : 'maoXianIV61'));
  }
}
