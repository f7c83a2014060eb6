import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import type { ItemsCVO } from '../../../items/stores/tables';
import { CAMPS, CampStampEvent, MAIN_ROLE_CAMP } from '../CampStampConst';
import { Longyin1Skin, LongyinAttrSkin, LongyinCostSkin, LongyinRoleSkin } from '../skins';
import { CampStampSkillIcon } from './CampStampSkillIcon';

/** How a camp appears on the screen. */
interface CampLook {
  /** Effect on the stamp while it is selected. */
  effect: string;
  /** Position of the stamp. */
  x: number;
  y: number;
  /** Picture with the title above the heroes of the camp. */
  title: string;
  /** Picture of the button that opens the skills. */
  skillButton: string;
}
const LOOKS: Readonly<Record<number, CampLook>> = {
  1: { effect: 'longyin_sg', x: 361, y: 175, title: 'label_longyin_sgyx_png', skillButton: 'longyin_icon_2_png' },
  2: { effect: 'longyin_yy', x: 157, y: 359, title: 'label_longyin_yyyx_png', skillButton: 'longyin_icon_3_png' },
  3: { effect: 'longyin_hd', x: 565, y: 359, title: 'label_longyin_hdyx_png', skillButton: 'longyin_icon_1_png' },
  4: { effect: 'longyin_zj', x: 363, y: 384, title: 'label_longyin_zhujue_png', skillButton: 'longyin_icon_4_png' },
};
/** Ids of the attributes that the screen shows. */
const SHOWN_ATTRIBUTES = [1, 2, 3, 4, 5, 6, 7, 8];
/** The attributes fill columns of 4 rows. Sizes are in pixels. */
const COLUMN = { x: 54, y: 716, width: 320, height: 34, rows: 4 };
/** Minimum stars of the heroes in the list. */
const BEST_STARS = 5;
/** Maximum number of heroes in a row. */
const HERO_COLUMNS = 9;
/** Scale of the selected stamp and of the others. */
const [LARGE, SMALL] = [1.5, 0.85];
/** The costs of an upgrade stand below each other, because amounts of money are long. Positions are in pixels. */
const COSTS = { count: 3, height: 38, middle: 903 };
/** Colour of an amount that is too low. */
const TOO_FEW = 0xff2524;
/** Distance between two skills in pixels. */
const SKILL_DISTANCE = 130;

/** A hero of the camp. The data is his card. */
export class CampStampRoleItem extends skinned(ScrollerItem2<number>, LongyinRoleSkin) {
  override f_drawData(card: number): void {
    this.$_icon.item = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_itemBase;
  }
}
/** An attribute that the stamp gives, now and after the next upgrade. */
class StampAttribute extends skinned(EUIView_T, LongyinAttrSkin) {
  show(id: number, now: AttrVO, next: AttrVO | undefined): void {
    this.$_name.text = controls.$_attr.f_getAttrName(id);
    this.$_now.text = now.f_getValueShowStr(id);
    this.$_next.text = next?.f_getValueShowStr(id) ?? '';
    this.$_arrow.visible = !!next;
  }
}

/** A cost of the next upgrade. A tap shows the item. */
class StampCost extends skinned(EUIView_T, LongyinCostSkin) {
  private item: ItemsCVO | undefined;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.item && controls.$_items.f_showItemTips(this.item, 1, null, true), this.$_area);
  }
  show(cost: GainLossVO | undefined): void {
    this.visible = !!cost;
    this.item = cost?.cvo;
    if (!cost) return;
    this.$_icon.source = cost.f_iconSource;
    const held = cost.f_isEnough() ? `${cost.f_selfCount}` : HtmlUtil_T.f_addColorTag(`${cost.f_selfCount}`, TOO_FEW);
    this.$_count.html = `${held}/${cost.num}`;
  }
}

/** The four camp stamps. Shows the skills of the selected one, and the effect and cost of its next upgrade. */
export class CampStampView extends skinned(PersistentView, Longyin1Skin) {
  $_camp: number = MAIN_ROLE_CAMP;
  declare private heroes: Rows<number>;
  private attributes: StampAttribute[] = [];
  private costs: StampCost[] = [];
  private skills: CampStampSkillIcon[] = [];

  private get model() {
    return models.f_getCampStamp();
  }
  override f_show(camp?: number): void {
    const isOpening = !this.parent;
    super.f_show();
    if (isOpening) this.f_setData(camp ?? MAIN_ROLE_CAMP);
  }
  f_setData(camp: number): void {
    this.$_camp = camp;
    this.drawSelection();
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getCampDun('bg_02', 'jpg');
    this.heroes = rowsIn(this.$_scroller, CampStampRoleItem, { columns: HERO_COLUMNS });
    this.attributes = this.own(SHOWN_ATTRIBUTES.map((_, i) => this.addAttribute(i)));
    this.costs = this.own(
      Array.from({ length: COSTS.count }, (_, i) => {
        const cell = this.$_costs.addChild(new StampCost());
        cell.f_move(0, COSTS.height * i);
        return cell;
      }),
    );
    for (const [i, seal] of [this.$_camp1, this.$_camp2, this.$_camp3, this.$_camp4].entries())
      this.button(() => this.choose(i + 1), seal);
    this.button(this.f_onGo, this.$_goBtn);
    this.button(this.openSkills, this.$_skillBtn);
    this.button(() => explain(word('campDunIV24')), this.$_help);
    this.button(this.goBack, this.$_closeBtn);
  }
  private addAttribute(i: number): StampAttribute {
    const part = this.$_attrs.addChild(new StampAttribute());
    part.f_move(COLUMN.x + COLUMN.width * Math.floor(i / COLUMN.rows), COLUMN.y + COLUMN.height * (i % COLUMN.rows));
    return part;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [CampStampEvent.$_STAMP_UPDATE], this.f_drawData);
    // The items that an upgrade has cost may disappear after its answer.
    this.followHoldings(this.f_drawData);
  }
  private choose(camp: number): void {
    if (camp !== this.$_camp) this.f_setData(camp);
  }

  /** Enlarges the selected stamp and plays its effect. */
  private drawSelection(): void {
    const { $_camp: camp } = this;
    const { effect, x, y } = LOOKS[camp];
    this.$_selection.effect = effect;
    Object.assign(this.$_selection, { x, y, scaleX: LARGE, scaleY: LARGE });
    Object.assign(this.$_rays, { x, y });
    const seals = [this.$_seal1, this.$_seal2, this.$_seal3, this.$_seal4];
    for (const [i, other] of CAMPS.entries()) {
      const scale = other === camp ? LARGE : SMALL;
      Object.assign(seals[i], { x: LOOKS[other].x, y: LOOKS[other].y, scaleX: scale, scaleY: scale });
    }
  }
  private f_drawData(): void {
    const { model } = this;
    const texts = [this.$_lev1, this.$_lev2, this.$_lev3, this.$_lev4];
    const reds = [this.$_red1, this.$_red2, this.$_red3, this.$_red4];
    for (const [i, other] of CAMPS.entries()) {
      texts[i].text = word('campDunIV12', model.levelOf(other));
      reds[i].visible = model.f_getRedByCamp(other);
    }
    this.f_showList();
    this.f_showAttr();
    this.f_showSkill();
  }
  private f_showList(): void {
    this.$_listTitle.source = LOOKS[this.$_camp].title;
    const mainRole = models.f_getItems().f_getHeroStore().f_getMainRole()?.f_heroCVO;
    if (!mainRole) return;
    const cards = this.$_camp === MAIN_ROLE_CAMP ? [mainRole.id] : this.cards;
    this.$_scroller.width = (LongyinRoleSkin.width ?? 0) * Math.min(HERO_COLUMNS, cards.length);
    this.heroes.show(cards);
  }
  /** Cards of the best heroes of the camp. */
  private get cards(): number[] {
    const { $_camp: camp } = this;
    const { cvo } = GameManager;
    return cvo
      .f_getCardHeroBook()
      .f_getCardIDArrByCamp(camp)
      .flatMap((id) => cvo.f_getCardConfigDicCVO().f_getCVO(id) ?? [])
      .filter(({ $_levType }) => $_levType >= BEST_STARS)
      .sort((a, b) => b.$_levMax - a.$_levMax)
      .map(({ id }) => id);
  }

  private f_showAttr(): void {
    const { $_camp: camp, model } = this;
    const { cvo } = GameManager;
    const [level, phase] = [model.levelOf(camp), model.phaseOf(camp)];
    const next = model.nextStepOf(camp);
    const current = cvo.f_getCampStLev().f_getCurAttr(camp, level);
    current.f_addAttrVO(cvo.f_getCampStPhase().f_getCurAttr(camp, phase));
    const upgraded = next && current.f_clone();
    upgraded?.f_addAttrVO(next?.$_attr);
    for (const [i, part] of this.attributes.entries()) part.show(SHOWN_ATTRIBUTES[i], current, upgraded);

    this.$_caption.text = word('campDunIV15', model.f_getName(camp));
    this.$_levTxt.text = next ? word('campDunIV12', level) : word('campDunIV25', phase, word('campDunIV36'));
    this.$_goBtn.visible = !!next;
    this.$_goBtn.word = model.f_nextIsPhase(camp) ? 'campDunIV17' : 'campDunIV16';
    this.$_goRed.visible = model.f_getUpRed(camp);
    this.$_max.visible = !next;
    const costs = next?.$_loss.slice(0, COSTS.count) ?? [];
    for (const [i, cell] of this.costs.entries()) cell.show(costs[i]);
    this.$_costs.y = COSTS.middle - (COSTS.height * costs.length) / 2;
  }
  private f_onGo(): void {
    const { $_camp: camp, model } = this;
    if (!model.f_getUpRed(camp, true)) return;
    if (model.f_nextIsPhase(camp)) controls.$_campDun.f_sendStPhase(camp);
    else controls.$_campDun.f_sendStLev(camp);
  }

  private f_showSkill(): void {
    const { $_camp: camp, model } = this;
    this.$_skillTxt.text = word('campDunIV19', model.f_getName(camp));
    const learnable = model.skillsOf(camp);
    // An id of 0 is a placeholder for a future skill.
    const shown = GameManager.cvo
      .f_getCampStSkill()
      .f_getCampSkill(camp)
      .filter((id) => !id || learnable.includes(id));
    const skills = shown.map((id, i) => {
      const icon = this.$_slots.addChild(new CampStampSkillIcon());
      icon.f_move(SKILL_DISTANCE * i, 0);
      icon.f_setData(id);
      return icon;
    });
    this.skills = this.own(skills, this.skills);
    this.$_skillBtn.source = LOOKS[camp].skillButton;
    this.$_skillRed.visible = learnable.some((id) => model.f_getSkillRed(id));
  }
  private openSkills(): void {
    const [first] = this.model.skillsOf(this.$_camp);
    if (first) open(ViewId.CAMP_STAMP_SKILL, this.$_camp, first);
  }
}
