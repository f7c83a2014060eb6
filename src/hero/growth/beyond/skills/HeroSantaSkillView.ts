import { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { isPending } from '../../../../core/net/message';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { ask } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { Ease, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { heldOf, shownHero } from '../bagItems';
import { HeroSantaConst, HeroSantaEvent } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { HeroSantaLockSkillCMD, HeroSantaUseSkillCMD } from '../messages';
import { SantaLabel } from '../tables';
import { HeroSantaSkillItem } from './HeroSantaSkillItem';
import { HeroSantaSkillScrollerItem } from './HeroSantaSkillScrollerItem';
import { HeroSantaSkillSkin } from './skins';

const HOLES = HeroSantaConst.$_SKILL_COUNT;
const PER_HOLE = 360 / HOLES;
/** Milliseconds per degree, while the pointer is idle and while it selects a hole. */
const IDLE = 10;
const CHOOSING = 5;
/** Duration of one rotation of the gears, in milliseconds. */
const GEARS = 3500;
/** Circle of the holes, and the centre of the icon within a cell. */
const RING = { x: 340, y: 318, radius: 226, middleX: 54, middleY: 44 };
const COLUMNS = 5;
const MIDDLE = { x: 0, y: 0 };

const angleOf = (hole: number) => PER_HOLE * (hole - 1);

/**
 * The wheel of nine holes into which the player puts skill books. The server decides which hole receives a book. If a
 * hole is locked, or one of the first three is empty, the pointer shows this hole. Otherwise the hole is random: the
 * pointer turns until the response says where to stop.
 */
export class HeroSantaSkillView extends skinned(ScreenView, HeroSantaSkillSkin) {
  private hero: ItemsModelInfo | undefined = shownHero();
  private holes: HeroSantaSkillItem[] = [];
  declare private effects: Effects;
  /** 0 until the player has selected a hole. */
  private chosenHole = 0;
  /** Item id of the selected book, 0 if the player does not have it. */
  private chosenBook = 0;
  private isSpinning = false;
  /** True from the response until its effects have ended. */
  private isLearning = false;
  private isChoosing = false;
  private learntHole = 0;
  declare private list: Rows<number>;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  private get model(): HeroSantaModel {
    return models.f_getHeroSanta();
  }
  /** Returns the unlock of the wheel, or undefined if the hero has enough stars. */
  private get unlock() {
    const row = GameManager.cvo.f_getSanTaUnlock().f_getInfoByType(HeroSantaConst.$_SYS_TYPE_SKILL);
    return row && (this.hero?.f_getStar() ?? 0) < row.$_star ? row : undefined;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getHeroSanta('skill_back', 'png');
    this.$_noticeTxt.text = this.unlock ? word('heroSantaIV18', this.unlock.$_desc) : '';
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.f_onLock, this.$_btnLockBack, this.$_btnLockLabel);
    this.button(this.f_onUse, this.$_btnUseBack, this.$_btnUseLabel);

    this.holes = this.own(Array.from({ length: HOLES }, () => new HeroSantaSkillItem()));
    for (const [i, item] of this.holes.entries()) {
      const angle = (angleOf(i + 1) * Math.PI) / 180;
      item.x = RING.x + RING.radius * Math.sin(angle) - RING.middleX;
      item.y = RING.y - RING.radius * Math.cos(angle) - RING.middleY;
      this.$_holeLayer.addChild(item);
      item.f_setData(this.hero, i + 1);
    }
    this.list = rowsIn(this.$_scroller, HeroSantaSkillScrollerItem, { columns: COLUMNS });
    this.fillBooks();
    Tween.get(this.$_gear1, { loop: true }).to({ rotation: 360 }, GEARS);
    Tween.get(this.$_gear2, { loop: true }).to({ rotation: -360 }, GEARS);
    this.drawPointer();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { model } = this;
    this.f_addE(model, HeroSantaEvent.$_SKILL_SELECT_TOP, this.drawHole);
    this.f_addE(model, HeroSantaEvent.$_SKILL_SELECT_BOTTOM, this.drawBook);
    this.f_addE(model, HeroSantaEvent.$_SKILL_LOCK_POST, this.onLocked);
    this.f_addE(model, HeroSantaEvent.$_SKILL_USE_POST, this.onLearnt);
  }

  // Books

  /** Lists owned books first, each group sorted by quality. */
  private fillBooks(): void {
    const held = new Set(heldOf('f_santaSkill').map((book) => book.f_base_id));
    const rank = (item: number) => (held.has(item) ? 0 : 1);
    const rows = [...GameManager.cvo.f_getSanTaSkill().f_getAllInfo().values()].sort(
      (a, b) => rank(a.$_itemId) - rank(b.$_itemId) || b.$_quality - a.$_quality || a.$_id - b.$_id,
    );
    this.list.show(rows.map((row) => row.$_id));
  }
  private drawHole(hole: number): void {
    this.chosenHole = hole;
    const skill = GameManager.cvo
      .f_getSanTaSkill()
      .f_getInfoByItemId(this.hero?.f_santaInfo?.$_skillList.get(hole) ?? 0);
    this.$_holeGroup.visible = !!skill;
    this.$_holeIcon.item = skill?.book ?? null;
    this.$_holeName.html = skill?.book?.f_colorName ?? '';
    this.$_holeDesc.html = skill?.f_getAttrDesc() ?? '';
    this.drawHint();
  }
  private drawBook(id: number): void {
    this.chosenBook = 0;
    this.list.f_setSelectData(id, false);
    const row = this.unlock ? undefined : GameManager.cvo.f_getSanTaSkill().f_getInfo(id);
    this.$_bookGroup.visible = !!row;
    this.drawHint();
    if (!row) {
      if (!id) this.$_titleTxt.text = word('heroSantaIV39');
      return;
    }
    if (heldOf('f_santaSkill').some((book) => book.f_base_id === row.$_itemId)) this.chosenBook = row.$_itemId;
    this.$_bookIcon.item = row.book ?? null;
    this.$_pointerIcon.item = row.book ?? null;
    this.$_bookName.html = row.book?.f_colorName ?? '';
    this.$_titleTxt.html = row.book?.f_colorName ?? '';
    this.$_bookDesc.html = row.f_getAttrDesc();
  }
  private drawHint(): void {
    this.$_hintTxt.visible = !this.$_holeGroup.visible && !this.$_bookGroup.visible;
  }

  // Pointer

  private drawPointer(): void {
    const { $_pointer: pointer } = this;
    Tween.removeTweens(pointer);
    pointer.rotation %= 360;
    const target = this.hero?.f_santaInfo?.f_lockSkillHole ?? 0;
    this.$_lockEff.visible = !this.isChoosing && target > 0;
    this.isSpinning = !this.isChoosing && !target;
    if (this.isChoosing) {
      const angle = 360 + angleOf(this.learntHole);
      Tween.get(pointer)
        .to({ rotation: angle }, CHOOSING * angle, Ease.quadOut)
        .call(() => this.playLearnt());
    } else if (target) pointer.rotation = angleOf(target);
    else {
      Tween.get(pointer)
        .to({ rotation: 360 }, IDLE * (360 - pointer.rotation))
        .call(() => this.drawPointer());
    }
  }
  private point(hole: number): void {
    Tween.removeTweens(this.$_pointer);
    this.$_pointer.rotation = angleOf(hole);
  }
  private onLocked(hole: number): void {
    this.point(hole);
    this.drawPointer();
  }
  private onLearnt(hole: number): void {
    this.isLearning = true;
    this.isChoosing = true;
    this.learntHole = hole;
    if (this.isSpinning) {
      this.drawPointer();
      return;
    }
    this.point(hole);
    this.playLearnt();
  }
  private playLearnt(): void {
    this.effects.play('santa_juji', MIDDLE, () => {
      this.$_pointerIcon.item = null;
      this.effects.play('santa_suolian1', MIDDLE, () => this.endLearning());
    });
  }
  private endLearning(): void {
    this.isChoosing = false;
    this.isLearning = false;
    this.drawPointer();
    this.fillBooks();
    this.model.raise(HeroSantaEvent.$_SKILL_ITEM_UPDATE);
    this.model.raise(HeroSantaEvent.$_SKILL_SELECT_BOTTOM, 0);
    this.model.raise(HeroSantaEvent.$_SKILL_SELECT_TOP, this.learntHole);
  }

  // Taps

  private isBlocked(): boolean {
    const { unlock } = this;
    const isBusy = this.isLearning || isPending(HeroSantaUseSkillCMD) || isPending(HeroSantaLockSkillCMD);
    if (unlock) FloatMsg.f_show(word('heroSantaIV18', unlock.$_desc));
    else if (isBusy) FloatMsg.f_show(word('heroSantaIV41'));
    return !!unlock || isBusy;
  }
  private f_onLock(): void {
    const { hero, chosenHole: hole } = this;
    if (!hero || this.isBlocked()) return;
    const info = hero.f_santaInfo;
    const target = info?.f_lockSkillHole ?? 0;
    const cost = GainLossVO.f_parseOne(GameManager.cvo.f_getSanTaConst().f_getInfo(SantaLabel.LOCK));
    if (!hole) FloatMsg.f_show(word('heroSantaIV13'));
    // The next book goes to this hole even without a lock.
    else if (target >= 1 && target <= 3 && !info?.$_skillList.has(target)) FloatMsg.f_show(word('heroSantaIV28'));
    else if (!cost) this.lock(hero, hole);
    else if (cost.f_isEnough(true)) {
      const question = word('heroSantaIV25', cost.f_colorName, cost.num);
      ask(question, () => this.lock(hero, hole));
    }
  }
  private lock(hero: ItemsModelInfo, hole: number): void {
    if (!this.stage || this.isBlocked()) return;
    controls.$_heroSanta.f_sendLockSkill(hero.id, hole);
  }
  private f_onUse(): void {
    const { hero, chosenBook: book } = this;
    if (!hero || this.isBlocked()) return;
    if (!book) {
      FloatMsg.f_show(word('heroSantaIV14'));
      return;
    }
    const info = hero.f_santaInfo;
    const target = info?.f_lockSkillHole ?? 0;
    const isFree =
      target > 0 && !info?.$_skillList.has(target) && this.model.f_getSkillIsOpen(target, hero.f_getStar());
    if (isFree) this.use(hero, book);
    else {
      ask(word('heroSantaIV37'), () => this.use(hero, book));
    }
  }
  private use(hero: ItemsModelInfo, book: number): void {
    if (!this.stage || this.isBlocked()) return;
    controls.$_heroSanta.f_sendUseSkill(hero.id, book);
  }
  override f_dispose(): void {
    for (const part of [this.$_pointer, this.$_gear1, this.$_gear2]) if (part) Tween.removeTweens(part);
    this.hero = undefined;
    super.f_dispose();
  }
}
