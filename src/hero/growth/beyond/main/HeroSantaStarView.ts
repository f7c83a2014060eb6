/*
 * Shows a hero's progress through the stars beyond ten. Data events of the santa model and a
 * change of the selected hero lead to `drawHero`, which looks up the table row of the hero's star
 * count and fills in the six stars of the grade, the large stars around the hero, the next unlock
 * and the first learned skill. `drawReds` is separate, because the red marks also depend on what
 * the player holds. The buttons only open other screens, and the display changes when the model
 * raises its events.
 */
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { type Group, type Image, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { HeroEvent } from '../../../lineup/HeroEvent';
import { HeroSantaConst, HeroSantaEvent, STARS_OF_GRADE } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { shownHero } from '../shownHero';
import { BATTLE_SKILL } from '../tables';
import { HeroSantaStarSkin } from './skins';
import { GREY, listedUnlocks } from './unlockLines';

/** Pictures of a small star that the hero has, and of a small star that he does not have yet. */
const SMALL_STAR = ['shengjie_point1_png', 'shengjie_point2_png'] as const;
/** Pictures of the larger sixth star, in the same order. */
const LARGE_STAR = ['shengjie_daxing1_png', 'shengjie_daxing2_png'] as const;

/**
 * Section of the screen `HERO_SANTA_MAIN` with the hero's stars beyond ten, the next feature that a star unlocks, and
 * one of the skills that the hero has learned.
 */
export class HeroSantaStarView extends skinned(EUIView_T, HeroSantaStarSkin) {
  private get model(): HeroSantaModel {
    return models.f_getHeroSanta();
  }
  private get hero() {
    return shownHero();
  }
  /**
   * Passes the redraw to `drawLater` instead of drawing here. No data comes in as an argument,
   * because `drawHero` reads the shown hero itself.
   */
  f_setData(): void {
    this.drawLater(this.drawHero);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onStarUp, this.$_btnUpBack, this.$_btnUpLabel);
    this.button(() => open(ViewId.HERO_SANTA_UNLOCK), this.$_btnUnlockBack, this.$_btnUnlockLabel);
    this.button(() => open(ViewId.HERO_SANTA_SKILL), this.$_skillBack);
    this.button(() => open(ViewId.HERO_SANTA_SKILL), this.$_btnLearnBack, this.$_btnLearnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO } = HeroSantaEvent;
    this.follow(this.model, [$_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO], this.drawHero);
    this.f_addE(this.model, HeroSantaEvent.$_STAR_UP_EFF, this.f_onStarShown);
    this.follow(models.f_hero, [HeroEvent.$_SELECT_HERO], this.drawHero);
    // A change of the player's holdings can switch the red marks only, so it doesn't redraw the
    // stars and texts.
    this.followHoldings(this.drawReds);
  }
  private f_onStarUp(): void {
    // A missing hero counts as 0 stars and gets the same message as a hero below the limit. The
    // star-up screen opens only from `$_NORMAL_TUPO_MAX` stars on.
    if ((this.hero?.f_getStar() ?? 0) < HeroSantaConst.$_NORMAL_TUPO_MAX) {
      FloatMsg.f_show(word('heroSantaIV19'));
      return;
    }
    this.model.f_disposeIconEff();
    open(ViewId.HERO_SANTA_STAR_LV);
  }
  /**
   * Runs on `$_STAR_UP_EFF`. It disposes the model's icon effect, schedules the redraw with the
   * new star count, and then raises `$_SINGLE_HERO_UPDATE` for other listeners of the model.
   */
  private f_onStarShown(): void {
    this.model.f_disposeIconEff();
    this.drawLater(this.drawHero);
    this.model.raise(HeroSantaEvent.$_SINGLE_HERO_UPDATE);
  }

  private drawHero(): void {
    // Without a hero the method returns and leaves the old content in place. `drawReds` handles
    // that case itself and hides both marks.
    const { hero, model } = this;
    if (!hero) return;
    const star = hero.f_getStar();
    const table = GameManager.cvo.f_getSanTaUnlock();
    const row = table.f_getInfo(star);
    // The highest star has no following row. There all six stars of the grade are lit, whatever
    // `f_curGradeStar` says.
    const isLast = !table.f_getInfo(star + 1);
    const litCount = isLast ? STARS_OF_GRADE : (row?.f_curGradeStar ?? 0);
    // The first `litCount` images are lit. With a count of 3, images 0 to 2 get the lit picture
    // and 3 to 5 the dark one. Index 5 is the sixth star and takes the larger pictures.
    for (const [i, image] of this.starsOfGrade.entries()) {
      const [lit, dark] = i === STARS_OF_GRADE - 1 ? LARGE_STAR : SMALL_STAR;
      image.source = litCount > i ? lit : dark;
    }
    this.$_gradeTxt.text = row?.$_desc ?? '';
    this.f_setBigIcon(row?.f_curSanta ?? 0);

    // `find` takes the first match, so this relies on the ascending order of `listedUnlocks`. With
    // rows for 11, 13 and 16 stars, a hero with 12 stars gets the row for 13. After the last
    // unlock, `next` is undefined and the caption shows a fixed text instead.
    const next = listedUnlocks().find((line) => line.$_star > star);
    this.$_unlockCaption.textColor = GREY;
    this.$_unlockTxt.textColor = GREY;
    this.$_unlockCaption.text = next ? `${next.f_starDesc}:` : word('heroSantaIV20');
    this.$_unlockTxt.text = next?.$_unlockDesc ?? '';

    this.$_skillTxt.text = word(
      'heroSantaIV42',
      model.f_getHeroSkillListLen(hero),
      model.f_getSkillOpenHoleByStar(star),
    );
    // Only the first learned skill is shown. Without one, the group is hidden and its icon is
    // cleared, so that no skill of a previous hero remains.
    const [skill] = model.learnedBy(hero);
    this.$_skillGroup.visible = !!skill;
    this.$_skillIcon.item = skill?.book ?? null;
    this.$_passiveImg.visible = skill?.$_type === BATTLE_SKILL;
    this.drawReds();
  }
  private drawReds(): void {
    const { hero, model } = this;
    this.$_btnUpRed.visible = !!hero && model.f_getStarUpRed(hero);
    this.$_skillRed.visible = !!hero && model.f_getSkillRed(hero);
  }
  private get starsOfGrade(): Image[] {
    return [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
  }
  /** Draws a star for each grade around the hero. The stars of complete grades shine. */
  private f_setBigIcon(grade: number): void {
    const images = [this.$_big0, this.$_big1, this.$_big2, this.$_big3, this.$_big4];
    const effects: Group[] = [this.$_bigEff0, this.$_bigEff1, this.$_bigEff2, this.$_bigEff3, this.$_bigEff4];
    // The places of the large stars come from the weapon row of the hero, so they differ with the
    // row.
    const weapon = GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(this.hero?.f_heroCVO?.id ?? 0);
    for (const [n, image] of images.entries()) {
      const centre = weapon?.$_pos[n];
      // A star without a position stays hidden in both forms. Otherwise exactly one form is
      // visible: with `grade` 2, effects 0 and 1 shine, and images 2 to 4 show the dark star.
      const isLit = !!centre && n < grade;
      image.visible = !!centre && !isLit;
      effects[n].visible = isLit;
      if (!centre) continue;
      // The image is placed by its top left corner, so half its size is subtracted: a centre at x
      // 300 and a width of 62 give x 269. The effect is placed directly at the centre.
      Object.assign(image, { x: centre.x - image.width / 2, y: centre.y - image.height / 2 });
      Object.assign(effects[n], { x: centre.x, y: centre.y });
    }
  }
  override f_dispose(): void {
    // The icon effect belongs to the model and not to this view, so closing the view has to
    // dispose it explicitly.
    this.model.f_disposeIconEff();
    super.f_dispose();
  }
}
