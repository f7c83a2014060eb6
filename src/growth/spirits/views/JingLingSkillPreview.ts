/*
 * Shows the anger skill that a spirit has at a given number of awakenings, together with the list
 * of its anger skills. `f_show` hands the table id and the number to `f_setData`, which stores
 * them and schedules the drawing. The drawing then reads the tables and fills the list, whose rows
 * set their height by their text.
 */
import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { drawBand } from '../../../hero/growth/rows';
import { JingLingSkillItemSkin, JingLingSkillPreviewSkin } from '../skins';
import type { AngerSkill } from '../tables';

/**
 * Equal to the #9D9D9D that `greyIfLocked` puts into texts, so change both together.
 */
const INACTIVE_COLOR = 10_329_501;
const LOCKED_COLOR = 16_721_188;
/** Space above and below the text of a row, together. */
const PADDING = 22;
const MIN_HEIGHT = 40;
const WIDTH = 582;

/** One anger skill, with the number of awakenings that unlock it. */
export class JingLingSkillPreviewItem extends skinned(ScrollerItem<AngerSkill>, JingLingSkillItemSkin) {
  override f_itemRepaint(): void {
    if (this.$_data) this.f_drawData(this.$_data);
  }
  override f_drawData([index, skill, awakenings, isLast, isActive]: AngerSkill): void {
    const { $_lvTxt: level, $_detail: detail, $_back: back } = this;
    /** Replaces the colours in a text with grey if the skill is not unlocked yet. */
    const greyIfLocked = (text: string) => (isActive ? text : text.replace(/#[0-9a-f]{6}/gi, '#9D9D9D'));
    // This colours the text that has no colour of its own. Colours inside the text are replaced by
    // `greyIfLocked`.
    for (const text of [level, detail]) text.textColor = isActive ? GameColor.$_YELLOW : INACTIVE_COLOR;
    level.html = greyIfLocked(word('jinglingIV46', awakenings));
    // The level must be set before this, because its width decides where the details begin. If it
    // is 103 wide, they start at 100 and get 482 of the 582.
    detail.x = level.textWidth - 3;
    detail.width = WIDTH - detail.x;
    detail.html = greyIfLocked(GameManager.cvo.f_getSkill().f_getCVO(skill)?.f_desc ?? '');
    // The text is measured after its width is set, since wrapping changes the height. A height of
    // 50 gives a row of 72, while 10 would give 32 and is raised to 40.
    this.$_height = Math.max(MIN_HEIGHT, Math.ceil(detail.textHeight) + PADDING);
    drawBand(back, index, !!isLast, this.$_height);
  }
}

/** Lists the anger skills that a spirit gets by awakenings. */
export class JingLingSkillPreview extends skinned(ScreenView, JingLingSkillPreviewSkin) {
  /** Table id of the spirit. */
  $_cvoId = 0;
  /** Number of its awakenings. */
  lv = 0;

  override f_configUI(): void {
    super.f_configUI();
    const list = Manager_T.$_pool.f_create(ScrollerContainer);
    list.f_initialize(JingLingSkillPreviewItem as new () => ScrollerItem);
    this.$_scroller.f_container = list;
  }
  override f_show(spirit?: number, awakenings = 0): void {
    super.f_show();
    // Without a table id the window opens and waits for a call of `f_setData`.
    if (spirit) this.f_setData(spirit, awakenings);
  }
  f_setData(spirit: number, awakenings: number): void {
    this.$_cvoId = spirit;
    this.lv = awakenings;
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    const { lv: awakenings } = this;
    const spirit = GameManager.cvo.f_getJingLing().f_getCVO(this.$_cvoId);
    if (!spirit) return;
    const skill = GameManager.cvo.f_getSkill().f_getCVO(spirit.f_getAngerSkillShow(awakenings));
    // A spirit without an unlocking number gets 0 and is therefore never shown as locked.
    const unlocksAt = spirit.f_skillUnLockSkillLv() ?? 0;
    const isLocked = awakenings < unlocksAt;
    this.$_skillName.html = word('jinglingIV43', skill?.f_skillName ?? '');
    // If 3 awakenings are needed and there are 2, the text names the 3 that are needed. From 3 on
    // it names the current number.
    this.$_juexingLvTxt.text = isLocked ? word('jinglingIV32', unlocksAt) : word('jinglingIV44', awakenings);
    this.$_juexingLvTxt.textColor = isLocked ? LOCKED_COLOR : GameColor.$_DARK;
    this.$_iconBg.visible = !!skill;
    this.$_iconBg.skill = skill;
    this.$_iconBg.gray = isLocked;
    (this.$_scroller.f_container as ScrollerContainer).f_setDataProvider(spirit.f_getAngerList(awakenings));
  }
}
