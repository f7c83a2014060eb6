import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { CampStampEvent } from '../CampStampConst';
import { LongyinSkillSkin } from '../skins';
import { CampStampSkillIcon2 } from './CampStampSkillIcon';

/** Pictures of the stamps, by camp. */
const STAMP_PICTURES = ['longyin_2_png', 'longyin_3_png', 'longyin_1_png', 'longyin_4_png'];
/** Positions of the skill icons around the stamp, by number of skills. */
const ICON_POSITIONS = [
  [[270, 290]],
  [
    [100, 190],
    [440, 190],
  ],
  [
    [80, 150],
    [270, 290],
    [460, 150],
  ],
  [
    [70, 130],
    [170, 290],
    [370, 290],
    [470, 130],
  ],
];
// Colours of the cost
const ENOUGH = 0x519e0c;
const TOO_FEW = 0xec0605;
// Colours of the skill levels
const REACHED = 0x5d3b17;
const NOT_REACHED = 0x898989;

/** The skills of a stamp. Shows the levels of the selected skill and the cost of its next level. */
export class CampStampSkillView extends skinned(ScreenView, LongyinSkillSkin) {
  declare $_camp: number;
  /** Id of the selected skill. */
  declare $_index: number;
  declare private icons: CampStampSkillIcon2[];

  override f_show(camp: number, skill: number): void {
    if (!this.parent) {
      this.$_camp = camp;
      this.$_index = skill;
      this.drawLater(this.f_drawData);
    }
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.$_camp, this.$_index];
  }
  private get model() {
    return models.f_getCampStamp();
  }
  private get table() {
    return GameManager.cvo.f_getCampStSkill();
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getCampDun('skill_bg');
    this.icons = this.own(this.model.skillsOf(this.$_camp).map(() => this.$_slots.addChild(new CampStampSkillIcon2())));
    this.button(this.f_onRise, this.$_upBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [CampStampEvent.$_STAMP_UPDATE], this.f_drawData);
    // The items that an upgrade has cost may disappear after its answer.
    this.followHoldings(this.f_drawData);
    this.f_addE(this.model, CampStampEvent.$_STAMP_SKILL_SELECT, (skill: number) => {
      this.$_index = skill;
      this.drawLater(this.f_drawData);
    });
  }

  private f_drawData(): void {
    const { $_camp: camp, $_index: id, model, table } = this;
    this.$_campImg.source = STAMP_PICTURES[camp - 1];
    this.$_campTxt.text = word('campDunIV39', model.f_getName(camp), model.levelOf(camp));
    const skills = model.skillsOf(camp);
    for (const [i, icon] of this.icons.entries()) {
      const [x, y] = ICON_POSITIONS[skills.length - 1]?.[i] ?? [0, 0];
      icon.f_move(x, y);
      icon.f_setData(skills[i], id);
    }
    const row = table.f_getInfo(id, model.skillLevel(id));
    const skill = row?.f_getSkillCvo;
    this.$_icon.skill = skill;
    this.$_name.html = HtmlUtil_T.f_addColorTag(skill?.f_skillName ?? '', row?.$_skillColor || GameColor.$_YELLOW);
    this.$_type.text = word('campDunIV40', word(`itemDescIV${2000 + (skill?.f_skillSubType ?? 0)}`));
    const level = model.$_skillInfo.get(id)?.$_lev ?? 0;
    this.$_levels.html = table
      .f_getSkillIdArr(id)
      .map(({ $_lev, $_skillDesc }) =>
        HtmlUtil_T.f_addColorTag(`Lv.${$_lev} ${$_skillDesc}<br/>`, $_lev <= level ? REACHED : NOT_REACHED),
      )
      .join('');
    this.f_drawCost();
  }
  private get isMax(): boolean {
    const { $_index: id, model, table } = this;
    return !table.f_getInfo(id, model.skillLevel(id) + 1, true);
  }
  private f_drawCost(): void {
    const { $_index: id, isMax, model, table } = this;
    const cost = isMax ? undefined : table.f_getInfo(id, model.skillLevel(id))?.$_loss[0];
    this.$_max.visible = isMax;
    this.$_costIcon.visible = this.$_costTxt.visible = !!cost;
    this.$_costIcon.item = cost?.cvo;
    if (!cost) return;
    const count = HtmlUtil_T.f_addColorTag(`${cost.f_selfCount}/${cost.num}`, cost.f_isEnough() ? ENOUGH : TOO_FEW);
    this.$_costTxt.html = `${cost.f_colorName}:${count}`;
  }

  private f_onRise(): void {
    const { $_index: id, isMax, model } = this;
    if (model.unlockLevelOf(id)) FloatMsg.f_show(word('campDunIV38'));
    else if (isMax) FloatMsg.f_show(word('campDunIV13'));
    else if (model.f_getSkillRed(id, true)) controls.$_campDun.f_sendSkill(id);
  }
}
