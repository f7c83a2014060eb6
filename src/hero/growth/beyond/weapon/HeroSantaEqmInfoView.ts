import { CVOUtil } from '../../../../core/config/CVOUtil';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { Image, Label, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { GREY } from '../main/unlockLines';
import { shownHero } from '../shownHero';
import { HeroSantaEqmInfoSkin } from './skins';

/** The list of skills: its top, the height of a row, and the space below the last row. */
const LIST = { y: 200, rowHeight: 100, bottomMargin: 20 };

/**
 * Shows the current skill of a weapon, or the next one if the weapon has no skill yet. A list below shows all skills
 * that the weapon gains with its levels.
 */
export class HeroSantaEqmInfoView extends skinned(ScreenView, HeroSantaEqmInfoSkin) {
  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    this.drawSkills();
  }

  private drawSkills(): void {
    const hero = shownHero();
    const weapon = GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(hero?.f_heroCVO?.id ?? 0);
    if (!hero || !weapon) return;
    const model = models.f_getHeroSanta();
    const level = hero.f_santaInfo?.$_weaponLv ?? 0;
    const id = model.f_getEqmSkill(hero) || model.f_getEqmSkill(hero, true);
    const skill = id ? GameManager.cvo.f_getPassiveSkill().f_getCvo(id) : undefined;
    for (const part of [this.$_icon, this.$_nameTxt, this.$_typeTxt, this.$_levTxt]) part.visible = !!skill;
    if (skill) {
      this.$_icon.skill = skill;
      this.$_nameTxt.html = skill.f_skillName;
      this.$_typeTxt.text = word('heroSantaIV2', word(`itemDescIV${2000 + skill.f_skillSubType}`));
      this.$_levTxt.text = word('heroSantaIV3', level);
    }

    const rows = [...(GameManager.cvo.f_getSanTaEqmSkill().f_getEqmInfo(weapon.$_id)?.values() ?? [])];
    for (const [i, { $_concertId, $_skillId }] of rows.entries()) {
      const neededLevel = GameManager.cvo.f_getSanTaEqmLv().f_getInfoByConcert(weapon.$_id, $_concertId)?.$_lev ?? 0;
      const description = GameManager.cvo.f_getPassiveSkill().f_getCvo($_skillId)?.f_desc ?? '';
      const text = `${word('heroSantaIV44', neededLevel)}<br/>${description}`;
      this.addLine(LIST.y + LIST.rowHeight * i, text, level >= neededLevel);
    }
    this.$_frame.height = LIST.y + LIST.rowHeight * rows.length + LIST.bottomMargin;
    this.height = this.$_frame.height;
    this.f_resize();
  }
  private addLine(y: number, text: string, isReached: boolean): void {
    const bullet = this.$_listLayer.addChild(new Image());
    bullet.source = 'comN1_point_02_png';
    Object.assign(bullet, { x: 34, y: y + 3 });
    const label = this.$_listLayer.addChild(new Label());
    Object.assign(label, { x: 62, y, width: 383, size: 20, lineSpacing: 7, textColor: GameColor.$_DEF });
    const plain = text.split('<br/>').map(CVOUtil.f_toNormalString).join('<br/>');
    label.html = isReached ? text : HtmlUtil_T.f_addColorTag(plain, GREY);
  }
}
