import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { EventType, type Image, type Label, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { HeroSantaEvent } from '../HeroSantaConst';
import { HeroSantaSkillItemSkin } from './skins';

/**
 * The title is centred in a space that begins at `x` and is `width` wide. Its background is wider than the text by
 * `padding`.
 */
const TITLE = { x: 6, width: 95, padding: 6 };

/** A hole into which the player puts a skill book. The screen shows the holes as a wheel. */
export class HeroSantaSkillItem extends skinned(EUIView_T, HeroSantaSkillItemSkin) {
  $_hole = 0;
  /** Hole that the player has selected, 0 for none. */
  $_selected = 0;
  private hero: ItemsModelInfo | undefined;
  declare private effects: Effects;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  f_setData(hero: ItemsModelInfo | undefined, hole: number): void {
    this.hero = hero;
    this.$_hole = hole;
    this.drawLater(this.drawHole);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getHeroSanta();
    this.f_addE(this.$_click, EventType.TOUCH_TAP, () => model.raise(HeroSantaEvent.$_SKILL_SELECT_TOP, this.$_hole));
    this.f_addE(model, HeroSantaEvent.$_SKILL_SELECT_TOP, (hole: number) => {
      this.$_selected = hole;
      this.$_selectImg.visible = hole === this.$_hole;
    });
    this.follow(model, [HeroSantaEvent.$_SKILL_ITEM_UPDATE], this.drawHole);
  }

  private drawHole(): void {
    const { hero, $_hole: hole } = this;
    if (!hero) return;
    const model = models.f_getHeroSanta();
    const isOpen = model.f_getSkillIsOpen(hole, hero.f_getStar());
    // A hole that a new star has just unlocked still looks closed until an effect has opened it.
    const newHoles = model.$_unlockSkillPreArr[hero.id] ?? [];
    const isNew = isOpen && newHoles.includes(hole);
    const book = GameManager.cvo.f_getItem().f_getCvo(hero.f_santaInfo?.$_skillList.get(hole) ?? 0);
    this.$_lockGroup.visible = !isOpen;
    this.$_icon.visible = isOpen && !isNew && !!book;
    this.$_icon.item = book ?? null;
    if (isOpen && !isNew) this.$_holeBack.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_holeBack);
    if (isOpen && !isNew) this.drawTitle(book?.f_colorName ?? word('heroSantaIV12'));
    else {
      const star = GameManager.cvo.f_getSanTaUnlock().f_getInfo(model.f_getOpenStarBySkillPos(hole));
      this.drawTitle(word('heroSantaIV11', star?.$_desc ?? ''));
    }
    this.$_selectImg.visible = hole === this.$_selected;
    if (!isNew) return;
    newHoles.splice(newHoles.indexOf(hole), 1);
    this.effects.play('santa_posui', { x: 54, y: 44 }, () => this.drawHole());
  }
  private drawTitle(text: string): void {
    const { $_titleTxt: title, $_titleBack: back }: { $_titleTxt: Label; $_titleBack: Image } = this;
    title.html = text;
    back.width = title.width + TITLE.padding;
    back.x = TITLE.x + (TITLE.width - back.width) / 2;
    title.x = back.x + TITLE.padding / 2;
  }
  override f_dispose(): void {
    this.hero = undefined;
    super.f_dispose();
  }
}
