import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { send } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import type { AttrVO } from '../../../hero/attributes/AttrVO';
import { CAMPS, CampStampEvent, LEADER } from '../CampStampConst';
import { CampStLevCMD, CampStPhaseCMD } from '../messages';
import { Longyin1Skin, LongyinAttrSkin, LongyinRoleSkin } from '../skins';
import { CampStampSkillIcon } from './CampStampSkillIcon';

/** By camp: effect of its stamp with the position, title above its heroes, and image of the skill button. */
const LOOKS: Readonly<Record<number, readonly [effect: string, x: number, y: number, heroes: string, skills: string]>> =
  {
    1: ['longyin_sg', 361, 175, 'label_longyin_sgyx_png', 'longyin_icon_2_png'],
    2: ['longyin_yy', 157, 359, 'label_longyin_yyyx_png', 'longyin_icon_3_png'],
    3: ['longyin_hd', 565, 359, 'label_longyin_hdyx_png', 'longyin_icon_1_png'],
    4: ['longyin_zj', 363, 384, 'label_longyin_zhujue_png', 'longyin_icon_4_png'],
  };
/** Attributes that stamps increase. */
const SHOWN = [1, 2, 3, 4, 5, 6, 7, 8];
const COLUMN = { x: 54, y: 716, width: 320, height: 34, rows: 4 };
/** Minimum stars of the heroes in the list. */
const BEST_STARS = 5;
const COLUMNS = 9;
/** Scale of the selected stamp and of the others. */
const [LARGE, SMALL] = [1.5, 0.85];
const SLOT = 130;
/** Effect of an upgrade. Some effect tables do not contain it. */
const STEP_UP = 'longyin_up';

/** A hero of the camp. The data is its card. */
export class CampStampRoleItem extends skinned(ScrollerItem2<number>, LongyinRoleSkin) {
  override f_drawData(card: number): void {
    this.$_icon.item = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_itemBase;
  }
}
/** An attribute now and after the next step. */
class StampAttribute extends skinned(EUIView_T, LongyinAttrSkin) {
  show(id: number, now: AttrVO, next: AttrVO | undefined): void {
    const rises = next && next.f_getAttrValue(id) > now.f_getAttrValue(id);
    this.$_name.text = controls.$_attr.f_getAttrName(id);
    this.$_now.text = now.f_getValueShowStr(id);
    this.$_next.text = rises ? next.f_getValueShowStr(id) : '';
    this.$_arrow.visible = !!rises;
  }
}

/** The camp stamps with their levels, the effect and cost of the next step, and their skills. */
export class CampStampView extends skinned(PersistentView, Longyin1Skin) {
  $_camp: number = LEADER;
  declare private heroes: Rows<number>;
  private attributes: StampAttribute[] = [];
  private skills: CampStampSkillIcon[] = [];
  declare private effects: Effects;
  /** Camp and number of steps at the last redraw. If the number has grown, an effect plays. */
  private lastDrawn: { camp: number; steps: number } = { camp: 0, steps: 0 };

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  private get model() {
    return models.f_getCampStamp();
  }
  override f_show(camp?: number): void {
    const isNew = !this.parent;
    super.f_show();
    if (isNew) this.f_setData(camp ?? LEADER);
  }
  f_setData(camp: number): void {
    this.$_camp = camp;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getCampDun('bg_02', 'jpg');
    this.heroes = rowsIn(this.$_scroller, CampStampRoleItem, { columns: COLUMNS });
    this.attributes = this.own(SHOWN.map((_, i) => this.attributeAt(i)));
    for (const [i, seal] of [this.$_camp1, this.$_camp2, this.$_camp3, this.$_camp4].entries())
      this.button(() => this.choose(i + 1), seal);
    this.button(this.f_onGo, this.$_goBtn);
    this.button(this.openSkills, this.$_skillBtn);
    this.button(() => explain(word('campDunIV24')), this.$_help);
    this.button(this.goBack, this.$_closeBtn);
  }
  private attributeAt(i: number): StampAttribute {
    const part = this.$_attrs.addChild(new StampAttribute());
    part.f_move(COLUMN.x + COLUMN.width * Math.floor(i / COLUMN.rows), COLUMN.y + COLUMN.height * (i % COLUMN.rows));
    return part;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [CampStampEvent.$_STAMP_UPDATE], this.f_drawData);
    this.followHoldings(this.f_drawData);
  }
  private choose(camp: number): void {
    if (camp !== this.$_camp) this.f_setData(camp);
  }

  private f_drawData(): void {
    const { $_camp: camp, model } = this;
    const [light, x, y, heroes] = LOOKS[camp];
    this.$_selection.effect = light;
    Object.assign(this.$_selection, { x, y, scaleX: LARGE, scaleY: LARGE });
    Object.assign(this.$_rays, { x, y });
    const steps = model.levelOf(camp) + model.phaseOf(camp);
    const isUp = camp === this.lastDrawn.camp && steps > this.lastDrawn.steps;
    if (isUp && GameManager.cvo.f_getAnimation().f_has(STEP_UP)) this.effects.play(STEP_UP, { x, y });
    this.lastDrawn = { camp, steps };
    const texts = [this.$_lev1, this.$_lev2, this.$_lev3, this.$_lev4];
    const reds = [this.$_red1, this.$_red2, this.$_red3, this.$_red4];
    const seals = [this.$_seal1, this.$_seal2, this.$_seal3, this.$_seal4];
    for (const [i, one] of CAMPS.entries()) {
      const scale = one === camp ? LARGE : SMALL;
      Object.assign(seals[i], { x: LOOKS[one][1], y: LOOKS[one][2], scaleX: scale, scaleY: scale });
      texts[i].text = `${model.f_getName(one)} ${word('campDunIV12', model.levelOf(one))}`;
      reds[i].visible = model.f_getRedByCamp(one);
    }
    this.$_listTitle.source = heroes;
    const { cards } = this;
    this.$_scroller.width = (LongyinRoleSkin.width ?? 0) * Math.min(COLUMNS, cards.length);
    this.heroes.show(cards);
    this.f_showAttr();
    this.f_showSkill();
  }
  /** Cards of the best heroes of the camp. */
  private get cards(): number[] {
    const { $_camp: camp } = this;
    const own = models.f_getItems().f_getHeroStore().f_getMainRole()?.f_heroCVO;
    if (camp === LEADER) return own ? [own.id] : [];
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
    const now = cvo.f_getCampStLev().f_getCurAttr(camp, level);
    now.f_addAttrVO(cvo.f_getCampStPhase().f_getCurAttr(camp, phase));
    const then = next && now.f_clone();
    then?.f_addAttrVO(next?.$_attr);
    for (const [i, part] of this.attributes.entries()) part.show(SHOWN[i], now, then);

    this.$_caption.text = word('campDunIV15', model.f_getName(camp));
    this.$_levTxt.text = next ? word('campDunIV12', level) : word('campDunIV25', phase, word('campDunIV36'));
    this.$_goBtn.visible = !!next;
    this.$_goBtn.word = model.f_nextIsPhase(camp) ? 'campDunIV17' : 'campDunIV16';
    this.$_goRed.visible = model.f_getUpRed(camp);
    this.$_max.visible = !next;
    this.$_costs.costs = next?.$_loss;
  }
  private f_onGo(): void {
    const { $_camp: $_type, model } = this;
    if (model.f_getUpRed($_type, true)) send(model.f_nextIsPhase($_type) ? CampStPhaseCMD : CampStLevCMD, { $_type });
  }

  private f_showSkill(): void {
    const { $_camp: camp, model } = this;
    this.$_skillTxt.text = word('campDunIV19', model.f_getName(camp));
    const real = model.skillsOf(camp);
    const shown = GameManager.cvo
      .f_getCampStSkill()
      .f_getCampSkill(camp)
      .filter((id) => !id || real.includes(id));
    const skills = shown.map((id, i) => {
      const icon = this.$_slots.addChild(new CampStampSkillIcon());
      icon.f_move(SLOT * i, 0);
      icon.f_setData(id);
      return icon;
    });
    this.skills = this.own(skills, this.skills);
    this.$_skillBtn.source = LOOKS[camp][4];
    this.$_skillRed.visible = real.some((id) => model.f_getSkillRed(id));
  }
  private openSkills(): void {
    const [first] = this.model.skillsOf(this.$_camp);
    if (first) open(ViewId.CAMP_STAMP_SKILL, this.$_camp, first);
  }
}
