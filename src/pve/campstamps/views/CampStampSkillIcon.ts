import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { CampStampEvent } from '../CampStampConst';
import { LongyinSkillIconSkin, LongyinSkillItemSkin2 } from '../skins';

/** Icon of a stamp skill. An id of 0 shows a placeholder for a future skill. */
export class CampStampSkillIcon extends skinned(EUIView_T, LongyinSkillIconSkin) {
  declare protected id: number;

  f_setData(id: number): void {
    this.id = id;
    this.drawLater(this.drawSkill);
  }
  protected drawSkill(): void {
    const model = models.f_getCampStamp();
    const { id } = this;
    const skill = id ? GameManager.cvo.f_getCampStSkill().f_getInfo(id, model.skillLevel(id))?.f_getSkillCvo : null;
    const unlockLevel = id ? model.unlockLevelOf(id) : 0;
    this.$_icon.skill = skill;
    this.$_icon.visible = !!id;
    this.$_soon.visible = !id;
    this.$_name.text = skill?.f_skillName ?? word('campDunIV11');
    this.$_lock.visible = !id || unlockLevel > 0;
    this.$_lockTxt.visible = unlockLevel > 0;
    this.$_lockTxt.text = word('campDunIV12', unlockLevel);
  }
}

/** Scale of icons that are not selected. */
const SMALL = 0.8;
/** Pixels. */
const ICON_SIZE = 120;
/** The frame of the selected icon blinks. It is visible and invisible for this many milliseconds each. */
const BLINK_TIME = 1000;

/** Icon in the skill window. A tap selects the skill. */
export class CampStampSkillIcon2 extends skinned(CampStampSkillIcon, LongyinSkillItemSkin2) {
  declare private selected: number;

  override f_configUI(): void {
    super.f_configUI();
    const model = models.f_getCampStamp();
    this.button(() => model.raise(CampStampEvent.$_STAMP_SKILL_SELECT, this.id), this.$_touch);
    Tween.get(this.$_frame, { loop: true }).set({ alpha: 1 }).wait(BLINK_TIME).set({ alpha: 0 }).wait(BLINK_TIME);
  }
  override f_setData(id: number, selected = 0): void {
    this.selected = selected;
    super.f_setData(id);
  }
  protected override drawSkill(): void {
    super.drawSkill();
    const { id } = this;
    const model = models.f_getCampStamp();
    const isSelected = id === this.selected;
    this.$_frame.visible = isSelected;
    this.scaleX = this.scaleY = isSelected ? 1 : SMALL;
    // Scale around the centre.
    this.anchorX = this.anchorY = isSelected ? 0 : (ICON_SIZE / 2) * (1 - 1 / SMALL);
    this.$_levTag.text = model.unlockLevelOf(id) ? '' : `LV.${model.skillLevel(id)}`;
    this.$_red.visible = model.f_getSkillRed(id);
  }
  override f_dispose(): void {
    if (this.$_frame) Tween.removeTweens(this.$_frame);
    super.f_dispose();
  }
}
