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
import { SILENTLY } from '../../../../framework/ui/scroll/ScrollerBaseContainer';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { bagItemsOf } from '../bagItems';
import { HeroSantaConst, HeroSantaEvent } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { HeroSantaLockSkillCMD, HeroSantaUseSkillCMD } from '../messages';
import { shownHero } from '../shownHero';
import { SantaLabel } from '../tables';
import { HeroSantaSkillItem } from './HeroSantaSkillItem';
import { HeroSantaSkillScrollerItem } from './HeroSantaSkillScrollerItem';
import { HeroSantaSkillSkin } from './skins';

const HOLE_COUNT = HeroSantaConst.$_SKILL_COUNT;
/** Speed of the pointer in milliseconds per degree, while no skill is being learned. */
const IDLE_PACE = 10;
/** Speed of the pointer in milliseconds per degree, while it moves to the new skill. */
const LEARNING_PACE = 5;
/** Duration of one rotation of the gears, in milliseconds. */
const GEAR_TIME = 3500;
/** Circle on which the holes lie. */
const WHEEL = { x: 340, y: 318, radius: 226 };
/** Centre of the icon in `HeroSantaSkillItem`. */
const ICON_CENTRE = { x: 54, y: 44 };
const COLUMNS = 5;
/** Position of effects in `$_effLayer`, which is at the centre of the wheel. */
const CENTRE = { x: 0, y: 0 };

/** Returns the angle of a hole in degrees. Hole 1 is at the top. */
const angleOf = (hole: number) => (360 / HOLE_COUNT) * (hole - 1);

/**
 * The wheel of nine holes into which the player puts skill books. The first three books go into holes 1 to 3. After
 * that, the player can choose ("lock") the hole for the next book. If he does not, the server chooses a hole at random.
 * The pointer shows the hole for the next book. It turns while this hole is not known.
 */
export class HeroSantaSkillView extends skinned(ScreenView, HeroSantaSkillSkin) {
  private hero: ItemsModelInfo | undefined = shownHero();
  private holes: HeroSantaSkillItem[] = [];
  declare private effects: Effects;
  /** Hole that the player has selected, 0 for none. */
  private selectedHole = 0;
  /** Item id of the selected book, 0 if the player does not have it. */
  private selectedBook = 0;
  /** Whether the pointer turns because the next hole is random. */
  private isSpinning = false;
  /** Whether a book has just been put into the wheel and the effects still play. */
  private isLearning = false;
  /** Hole that has received the last book. */
  private learnedHole = 0;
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
  /** Table row of the star that unlocks the wheel. Undefined if the hero already has this star. */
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

    this.holes = this.own(Array.from({ length: HOLE_COUNT }, () => new HeroSantaSkillItem()));
    for (const [i, item] of this.holes.entries()) {
      const angle = (angleOf(i + 1) * Math.PI) / 180;
      item.x = WHEEL.x + WHEEL.radius * Math.sin(angle) - ICON_CENTRE.x;
      item.y = WHEEL.y - WHEEL.radius * Math.cos(angle) - ICON_CENTRE.y;
      this.$_holeLayer.addChild(item);
      item.f_setData(this.hero, i + 1);
    }
    this.list = rowsIn(this.$_scroller, HeroSantaSkillScrollerItem, { columns: COLUMNS });
    this.list.f_setOffset(-14, -14);
    this.fillBooks();
    Tween.get(this.$_gear1, { loop: true }).to({ rotation: 360 }, GEAR_TIME);
    Tween.get(this.$_gear2, { loop: true }).to({ rotation: 360 }, GEAR_TIME);
    this.drawPointer();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { model } = this;
    this.f_addE(model, HeroSantaEvent.$_SKILL_SELECT_TOP, this.drawHole);
    this.f_addE(model, HeroSantaEvent.$_SKILL_SELECT_BOTTOM, this.drawBook);
    this.f_addE(model, HeroSantaEvent.$_SKILL_LOCK_POST, this.onLocked);
    this.f_addE(model, HeroSantaEvent.$_SKILL_USE_POST, this.onLearned);
    this.follow(model, [HeroSantaEvent.$_SANTA_ALL_INFO], this.onRecords);
  }

  // Books

  /** Lists all books, first the player's own and then the others. Both groups are sorted by quality. */
  private fillBooks(): void {
    const owned = new Set(bagItemsOf('f_santaSkill').map((book) => book.f_base_id));
    const rank = (item: number) => (owned.has(item) ? 0 : 1);
    const rows = [...GameManager.cvo.f_getSanTaSkill().f_getAllInfo().values()].sort(
      (a, b) => rank(a.$_itemId) - rank(b.$_itemId) || b.$_quality - a.$_quality || a.$_id - b.$_id,
    );
    this.list.show(rows.map((row) => row.$_id));
  }
  /** Describes the skill in the selected hole. */
  private drawHole(hole: number): void {
    this.selectedHole = hole;
    const skill = GameManager.cvo
      .f_getSanTaSkill()
      .f_getInfoByItemId(this.hero?.f_santaInfo?.$_skillList.get(hole) ?? 0);
    this.$_holeGroup.visible = !!skill;
    this.$_holeIcon.item = skill?.book ?? null;
    this.$_holeName.html = skill?.book?.f_colorName ?? '';
    this.$_holeDesc.html = skill?.f_getAttrDesc() ?? '';
  }
  /** Describes the selected skill of the list. */
  private drawBook(id: number): void {
    this.selectedBook = 0;
    this.list.f_setSelectData(id, SILENTLY);
    const row = this.unlock ? undefined : GameManager.cvo.f_getSanTaSkill().f_getInfo(id);
    this.$_bookGroup.visible = !!row;
    this.$_titleTxt.html = row?.book?.f_colorName ?? word('heroSantaIV39');
    if (!row) return;
    if (bagItemsOf('f_santaSkill').some((book) => book.f_base_id === row.$_itemId)) this.selectedBook = row.$_itemId;
    this.$_bookIcon.item = row.book ?? null;
    this.$_pointerIcon.item = row.book ?? null;
    this.$_bookName.html = row.book?.f_colorName ?? '';
    this.$_bookDesc.html = row.f_getAttrDesc();
  }

  // Pointer

  private drawPointer(): void {
    const { $_pointer: pointer } = this;
    Tween.removeTweens(pointer);
    pointer.rotation %= 360;
    const nextHole = this.hero?.f_santaInfo?.f_lockSkillHole ?? 0;
    this.$_lockEff.visible = !this.isLearning && nextHole > 0;
    this.isSpinning = !this.isLearning && !nextHole;
    if (this.isLearning) {
      const angle = 360 + angleOf(this.learnedHole);
      Tween.get(pointer)
        .to({ rotation: angle }, LEARNING_PACE * angle, Ease.quadOut)
        .call(() => this.playLearning());
    } else if (nextHole) pointer.rotation = angleOf(nextHole);
    else {
      Tween.get(pointer)
        .to({ rotation: 360 }, IDLE_PACE * (360 - pointer.rotation))
        .call(() => this.drawPointer());
    }
  }
  private pointAt(hole: number): void {
    Tween.removeTweens(this.$_pointer);
    this.$_pointer.rotation = angleOf(hole);
  }
  private onLocked(hole: number): void {
    this.pointAt(hole);
    this.drawPointer();
  }
  private onLearned(hole: number): void {
    this.isLearning = true;
    this.learnedHole = hole;
    if (this.isSpinning) {
      this.drawPointer();
      return;
    }
    this.pointAt(hole);
    this.playLearning();
  }
  /**
   * Called when the server sends the state of all heroes again after a lost connection. A hole may have been locked or
   * filled by a request whose response was lost.
   */
  private onRecords(): void {
    if (this.isLearning) return;
    this.drawPointer();
    this.fillBooks();
    this.model.raise(HeroSantaEvent.$_SKILL_ITEM_UPDATE);
    this.drawHole(this.selectedHole);
  }
  private playLearning(): void {
    this.effects.play('santa_juji', CENTRE, () => {
      this.$_pointerIcon.item = null;
      this.effects.play('santa_suolian1', CENTRE, () => this.endLearning());
    });
  }
  private endLearning(): void {
    this.isLearning = false;
    this.drawPointer();
    this.fillBooks();
    this.model.raise(HeroSantaEvent.$_SKILL_ITEM_UPDATE);
    this.model.raise(HeroSantaEvent.$_SKILL_SELECT_BOTTOM, 0);
    this.drawHole(this.selectedHole);
  }

  // Taps

  /** Returns whether the wheel is locked or busy, and tells the player so. */
  private isBlocked(): boolean {
    const { unlock } = this;
    const isBusy = this.isLearning || isPending(HeroSantaUseSkillCMD) || isPending(HeroSantaLockSkillCMD);
    if (unlock) FloatMsg.f_show(word('heroSantaIV18', unlock.$_desc));
    else if (isBusy) FloatMsg.f_show(word('heroSantaIV41'));
    return !!unlock || isBusy;
  }
  private f_onLock(): void {
    const { hero, selectedHole: hole } = this;
    if (!hero || this.isBlocked()) return;
    const info = hero.f_santaInfo;
    const nextHole = info?.f_lockSkillHole ?? 0;
    const cost = GainLossVO.f_parseOne(GameManager.cvo.f_getSanTaConst().f_getInfo(SantaLabel.LOCK));
    if (!hole) FloatMsg.f_show(word('heroSantaIV13'));
    // The player cannot lock a hole until holes 1 to 3 are full, because the first three books go into them.
    else if (nextHole >= 1 && nextHole <= 3 && !info?.$_skillList.has(nextHole)) FloatMsg.f_show(word('heroSantaIV28'));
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
    const { hero, selectedBook: book } = this;
    if (!hero || this.isBlocked()) return;
    if (!book) {
      FloatMsg.f_show(word('heroSantaIV14'));
      return;
    }
    const info = hero.f_santaInfo;
    const nextHole = info?.f_lockSkillHole ?? 0;
    const isEmptyAndOpen =
      nextHole > 0 && !info?.$_skillList.has(nextHole) && this.model.f_getSkillIsOpen(nextHole, hero.f_getStar());
    if (isEmptyAndOpen) this.use(hero, book);
    // Ask first, because the book can go into a hole that already has a skill.
    else ask(word('heroSantaIV37'), () => this.use(hero, book));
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
