import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { GameUtil } from '../../../core/role/GameUtil';
import { EUIMoneyIcon } from '../../../core/ui/EUIMoneyIcon';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { GuildConst, GuildEvent } from '../../core/GuildConst';
import type { GuildSkillCVO } from '../../core/tables';
import { jtjn1Skin, SkillSlotSkin, SkillTabSkin } from '../skins';

/**
 * The locations of heroes (`Hero_location_type`) in the order of the tabs: main role, tanks, warriors, shooters and
 * supporters.
 */
const LOCATIONS = [
  { id: 3, figure: 'jtjn_gongji_png', word: 'label_jtjn_zhujue_png', tint: 0xff0000 },
  { id: 1, figure: 'jtjn_roudun_png', word: 'label_jtjn_tanke_png', tint: 0xffff00 },
  { id: 2, figure: 'jtjn_zhanshi_png', word: 'label_jtjn_zhanshi_png', tint: 0xffa500 },
  { id: 4, figure: 'jtjn_yuangong_png', word: 'label_jtjn_yuangong_png', tint: 0x800080 },
  { id: 5, figure: 'jtjn_fuzhu_png', word: 'label_jtjn_fuzhu_png', tint: 0x008000 },
] as const;
type Location = (typeof LOCATIONS)[number];
/** Coordinates of the four skills: above, right of, below and left of the centre. */
const SLOTS = [
  [275, 168],
  [478, 324],
  [275, 500],
  [72, 324],
] as const;
const SLOT_CENTRE = { x: 85, y: 50 };
/** Milliseconds for which a skill stays selected after it was raised. */
const SELECTION_MS = 800;

const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuild();
/** Returns name and value of the attribute that a skill gives. The value is 0 if the skill has not been learned. */
const bonusOf = ({ $_attr }: GuildSkillCVO, isLearned = true): string => {
  const [attribute] = $_attr.f_keys;
  const name = GameManager.cvo.f_getAttr().f_getInfo(attribute)?.$_name ?? '';
  return `${name}+${isLearned ? $_attr.f_getValueShowStr(attribute) : 0}`;
};

/**
 * Page with the skills that strengthen the heroes of one location. The four skills of a location must be raised in
 * turn, so the next one is always selected.
 */
export class GuildSkillNew extends skinned(EUIView_T, jtjn1Skin) {
  private location: Location = LOCATIONS[0];
  /** Id of the selected skill; undefined if all skills have the maximum level. */
  $_nowSkillId: number | undefined;
  declare private tabs: SkillTab[];
  declare private slots: SkillSlot[];
  declare private effects: Effects;

  override f_configUI(): void {
    super.f_configUI();
    const path = (name: string) => GameManager.$_path.f_getGSkillPath(name, 'png');
    this.$_bg.url = path('bg');
    for (const ring of [this.$_ring1, this.$_ring2]) ring.url = path('circle');
    for (const centre of [this.$_center1, this.$_center2]) centre.url = path('center');
    this.effects = this.own(new Effects(() => this.$_effects));
    this.tabs = LOCATIONS.map((location) => {
      const tab = this.$_tabs.addChild(this.own(new SkillTab(location.word)));
      this.button(() => this.selectLocation(location), tab);
      return tab;
    });
    this.slots = SLOTS.map(([x, y]) => Object.assign(this.$_slots.addChild(this.own(new SkillSlot())), { x, y }));
    const icon = this.own(Manager_T.$_pool.f_create(EUIMoneyIcon));
    icon.f_initialize(MoneyConst.$_MONEY_DONATE, this.$_costIcon, true);
    icon.f_updateMoneyType(MoneyConst.$_MONEY_DONATE);
    this.button(this.raiseSkill, this.$_up);
    // Timelines of the skin: `open` moves the figure into place, then `stand` lets it float.
    this.stand.loop = true;
    this.open.play();
    this.f_showType();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.open, EventType.COMPLETE, () => this.stand.play());
    this.f_addE(model(), GuildEvent.$_ROLE_SKILL, this.onSkillRaised);
    // The server sends the levels of all skills at midnight and after a lost connection.
    this.follow(model(), [GuildEvent.$_GUILD_MIDNIGHT], this.selectNextSkill);
    this.follow(model(), [GuildEvent.$_GUILD_LEV_EXP], this.drawTabReds);
  }

  // Selecting a location

  private selectLocation(location: Location): void {
    if (location === this.location) return;
    this.location = location;
    this.tabs[LOCATIONS.indexOf(location)].press.play();
    this.stand.stop();
    this.open.play();
    this.f_showType();
  }
  /** Draws the selected location. If `selectsNext` is true or no skill is selected, selects the next skill to raise. */
  private f_showType(selectsNext = true): void {
    const { location } = this;
    if (selectsNext || !this.$_nowSkillId) this.$_nowSkillId = model().f_getNowSkillId(location.id);
    this.$_figure.source = location.figure;
    this.$_label.source = location.word;
    const tinted = [this.$_ring1, this.$_ring2, this.$_center1, this.$_center2];
    for (const part of tinted) FilterUtil_T.f_setFilter(part, location.tint);
    for (const [i, tab] of this.tabs.entries()) tab.$_chosen.visible = LOCATIONS[i] === location;
    const ids = this.skillIds;
    for (const [i, slot] of this.slots.entries()) {
      const id = ids[i];
      slot.$_icon.url = GuildConst.f_getSkillIcon(i + 1, location.id);
      slot.$_name.text = `${table().f_getSkill(id, 1)?.$_name ?? ''}Lv.${model().f_roleSkillLev(id)}`;
      slot.$_select.visible = id === this.$_nowSkillId;
      if (slot.$_select.visible) Object.assign(this.$_circle, this.centreOf(slot));
    }
    this.$_circle.visible = !!this.$_nowSkillId;
    this.drawInfo();
  }
  private get skillIds(): number[] {
    return table()
      .f_getSkillIds2(this.location.id)
      .sort((a, b) => model().f_sortSkillIds(a, b));
  }
  private centreOf({ x, y }: SkillSlot) {
    return { x: x + SLOT_CENTRE.x, y: y + SLOT_CENTRE.y };
  }

  // Selected skill

  private drawTabReds(): void {
    for (const [i, tab] of this.tabs.entries()) tab.$_red.visible = model().f_isSkillRoleRedNew(LOCATIONS[i].id);
  }
  private drawInfo(): void {
    this.drawTabReds();
    const id = this.$_nowSkillId;
    const level = id ? model().f_roleSkillLev(id) : 0;
    const current = id ? table().f_getSkill(id, Math.max(1, level)) : undefined;
    const next = id ? table().f_getSkill(id, level + 1) : undefined;
    const locationName = HeroConst.f_locationName(this.location.id);
    this.$_now.visible = !!current;
    this.$_all.visible = !current;
    this.$_next.visible = !!next;
    this.$_cost.visible = !!next;
    this.$_title.text = current ? `${locationName}${current.$_name}` : word('guildIV212', locationName);
    if (current) {
      this.$_lev.text = `LV.${level}`;
      this.$_bonus.text = bonusOf(current, level > 0);
    } else {
      this.drawMaximumBonuses();
    }
    if (next) {
      this.$_nextLev.text = `LV.${level + 1}`;
      this.$_nextBonus.text = bonusOf(next);
      this.drawCost(next);
    }
    this.$_up.word = next ? 'label_btn2_tisheng_png' : 'label_btn2_ymj_png';
    this.$_up.back = next ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_GREY;
    this.$_upRed.visible = !!id && model().f_isRoleSkillIdRed(id);
    this.$_need.text = next && model().lev < next.$_guildLev ? word('guildIV213', next.$_guildLev) : '';
  }
  /** Shows the bonuses of all four skills when they have the maximum level. */
  private drawMaximumBonuses(): void {
    const labels = [this.$_bonus1, this.$_bonus2, this.$_bonus3, this.$_bonus4];
    for (const [i, id] of this.skillIds.entries()) {
      const skill = table().f_getSkill(id, table().f_getSkillMax(id));
      if (labels[i] && skill) labels[i].text = bonusOf(skill);
    }
  }
  private drawCost({ $_loss }: GuildSkillCVO): void {
    const held = models.$_role?.f_donate ?? 0;
    const needed = $_loss?.num ?? 0;
    const color = held < needed ? GameColor.$_RED : GameColor.$_GREEN3;
    this.$_costTxt.html = `${HtmlUtil_T.f_addColorTag(`${held}`, color)}/${GameUtil.f_getNumShortStr3(needed)}`;
  }

  // Raising a skill

  private raiseSkill(): void {
    const id = model().f_getNowSkillId(this.location.id);
    const next = id && table().f_getSkill(id, model().f_roleSkillLev(id) + 1);
    if (!next || !(next.$_loss?.f_isEnough(true) ?? true)) return;
    this.f_showType();
    controls.$_guild.f_roleSkillUp(id);
  }
  /** Plays the animation of the raised skill, and selects the next one after `SELECTION_MS`. */
  private onSkillRaised(): void {
    this.effects.play('gskill_boom', this.$_circle);
    this.f_showType(false);
    Manager_T.$_render.f_remove(this.selectNextSkill, this);
    Manager_T.$_render.f_add(this.selectNextSkill, this, SELECTION_MS, 1);
  }
  private selectNextSkill(): void {
    this.f_showType();
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.selectNextSkill, this);
    super.f_dispose();
  }
}

class SkillSlot extends skinned(EUIView_T, SkillSlotSkin) {}
class SkillTab extends skinned(EUIView_T, SkillTabSkin) {
  constructor(private readonly source: string) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_word.source = this.source;
  }
}
