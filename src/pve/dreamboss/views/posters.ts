import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { dreamLook, nextMidnight } from '../looks';
import { SxmjEvent } from '../SxmjConst';
import { SxmjGsViewSkin, SxmjYgViewSkin } from '../skins';
import { FIRST_SELECTED, showSkills } from './SkillChoice';

const model = () => models.f_getSxmj();
/** The text keys of the stories begin after this number: if `$_style` of a boss is 1, his story is `sxmjIV24`. */
const STORY_OFFSET = 23;

/** Story of today's boss. */
export class SxmjGsView extends skinned(ScreenView, SxmjGsViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_imgClose);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxmjEvent.$_SXMJ_INFO_UPDATE], this.f_drawData);
  }
  private f_drawData(): void {
    const boss = model().f_getBossCvoToday();
    if (!boss) return;
    const { name, figure, poster } = dreamLook(boss);
    this.$_back.url = poster;
    this.$_boss.look = figure;
    this.$_imgName.source = name;
    this.$_lbGs.html = word(`sxmjIV${STORY_OFFSET + boss.$_style}`);
  }
}

/** Preview of tomorrow's boss. */
export class SxmjYgView extends skinned(ScreenView, SxmjYgViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_imgClose);
    this.button(this.close, this.$_imgOk, this.$_imgOk2);
    for (const [i, back] of [this.$_skillBack1, this.$_skillBack2, this.$_skillBack3].entries()) {
      this.button(() => this.f_choose(i), back);
    }
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxmjEvent.$_SXMJ_INFO_UPDATE], this.f_drawData);
    this.f_addE(this.open, EventType.COMPLETE, () => {
      this.$_skills.visible = true;
      this.f_choose(FIRST_SELECTED);
    });
    this.open.play();
  }
  private f_choose(skill: number): void {
    const boss = model().f_getBossCvoToday(1);
    if (boss) showSkills(this, boss, skill, this.$_lbDesc);
  }
  private f_drawData(): void {
    const boss = model().f_getBossCvoToday(1);
    if (!boss) return;
    const { name, figure, poster } = dreamLook(boss);
    this.$_back.url = poster;
    this.$_boss.look = figure;
    this.$_imgName.source = name;
    this.$_lbTime.end = nextMidnight();
    if (this.$_skills.visible) this.f_choose(FIRST_SELECTED);
  }
}
