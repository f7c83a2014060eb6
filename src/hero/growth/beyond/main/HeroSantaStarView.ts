import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { type Group, type Image, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { HeroEvent } from '../../../lineup/HeroEvent';
import { shownHero } from '../bagItems';
import { HeroSantaConst, HeroSantaEvent } from '../HeroSantaConst';
import type { HeroSantaModel } from '../HeroSantaModel';
import { PASSIVE } from '../tables';
import { HeroSantaStarSkin } from './skins';
import { GREY, listedUnlocks } from './unlockLines';

const POINT = ['shengjie_point1_png', 'shengjie_point2_png'] as const;
const LARGE = ['shengjie_daxing1_png', 'shengjie_daxing2_png'] as const;

/** Stars of a hero beyond ten, in grades of six, with the next unlocks and the learned skills. */
export class HeroSantaStarView extends skinned(EUIView_T, HeroSantaStarSkin) {
  private get model(): HeroSantaModel {
    return models.f_getHeroSanta();
  }
  private get hero() {
    return shownHero();
  }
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
    this.follow(this.model, [HeroSantaEvent.$_SANTA_SINGLE_INFO], this.drawHero);
    this.f_addE(this.model, HeroSantaEvent.$_STAR_UP_EFF, this.f_onStarShown);
    this.follow(models.f_hero, [HeroEvent.$_SELECT_HERO], this.drawHero);
    this.followHoldings(this.drawReds);
  }
  private f_onStarUp(): void {
    if ((this.hero?.f_getStar() ?? 0) < HeroSantaConst.$_NORMAL_TUPO_MAX) {
      FloatMsg.f_show(word('heroSantaIV19'));
      return;
    }
    this.model.f_disposeIconEff();
    open(ViewId.HERO_SANTA_STAR_LV);
  }
  private f_onStarShown(): void {
    this.model.f_disposeIconEff();
    this.drawLater(this.drawHero);
    this.model.raise(HeroSantaEvent.$_SINGLE_HERO_UPDATE);
  }

  private drawHero(): void {
    const { hero, model } = this;
    if (!hero) return;
    const star = hero.f_getStar();
    const table = GameManager.cvo.f_getSanTaUnlock();
    const row = table.f_getInfo(star);
    const reached = table.f_getInfo(star + 1) ? (row?.f_curGradeStar ?? 0) : 6;
    for (const [i, image] of this.points.entries()) {
      const [lit, dark] = i === 5 ? LARGE : POINT;
      image.source = reached > i ? lit : dark;
    }
    this.$_gradeTxt.text = row?.$_desc ?? '';
    this.f_setBigIcon(row?.f_curSanta ?? 0);

    const next = listedUnlocks().find((line) => line.$_star > star);
    this.$_unlockCaption.textColor = GREY;
    this.$_unlockTxt.textColor = GREY;
    this.$_unlockCaption.text = next ? `${next.f_starDesc}:` : word('heroSantaIV20');
    this.$_unlockTxt.text = next?.$_unlockDesc ?? '';
    this.$_nextTxt.text = word(next ? 'beyondNextUnlock' : 'heroSantaIV20', (next?.$_star ?? 0) - star);

    this.$_skillTxt.text = word(
      'heroSantaIV42',
      model.f_getHeroSkillListLen(hero),
      model.f_getSkillOpenHoleByStar(star),
    );
    const [skill] = model.learnedBy(hero);
    this.$_skillGroup.visible = !!skill;
    this.$_noSkillTxt.text = skill ? '' : word('heroSantaIV12');
    this.$_skillIcon.item = skill?.book ?? null;
    this.$_passiveImg.visible = skill?.$_type === PASSIVE;
    this.drawReds();
  }
  private drawReds(): void {
    const { hero, model } = this;
    this.$_btnUpRed.visible = !!hero && model.f_getStarUpRed(hero);
    this.$_skillRed.visible = !!hero && model.f_getSkillRed(hero);
  }
  private get points(): Image[] {
    return [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
  }
  /** Draws a star for each grade in the constellation around the hero. */
  private f_setBigIcon(grade: number): void {
    const images = [this.$_big0, this.$_big1, this.$_big2, this.$_big3, this.$_big4];
    const effects: Group[] = [this.$_bigEff0, this.$_bigEff1, this.$_bigEff2, this.$_bigEff3, this.$_bigEff4];
    const weapon = GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(this.hero?.f_heroCVO?.id ?? 0);
    for (const [n, image] of images.entries()) {
      const place = weapon?.$_pos[n];
      const isLit = !!place && n < grade;
      image.visible = !!place && !isLit;
      effects[n].visible = isLit;
      if (!place) continue;
      Object.assign(image, { x: place.x - image.width / 2, y: place.y - image.height / 2 });
      Object.assign(effects[n], { x: place.x, y: place.y });
    }
  }
  override f_dispose(): void {
    this.model.f_disposeIconEff();
    super.f_dispose();
  }
}
