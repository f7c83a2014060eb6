import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { HeroConst } from '../../../cards/HeroConst';
import { TuijianHeroComponentSkin } from '../skins';
import type { TuijianTeamCVO } from '../tables';
import { nameOf, TuijianHeroItem } from './TuijianHeroItem';

/** Place of the player's main role in the row of heroes. The heroes of the line-up have the places 0 to 3. */
const MAIN_ROLE_PLACE = 4;
/** Distance from the left edge of a place to the beginning of a line. */
const LINE_OFFSET = 56;
const BOTTOM_PADDING = 24;
/** Height without the text about talents, by number of lines that connect two heroes. */
const HEIGHTS = [230, 276, 316];

/**
 * Section with the heroes of a line-up. Lines connect the partners of each combination skill. If a phase is given, the
 * section also describes the talents that the heroes get with it.
 */
export class TuijianHeroComponent extends skinned(EUIView_T, TuijianHeroComponentSkin) {
  $_team: TuijianTeamCVO | null = null;
  /** By place. Places that no line-up has used yet are missing. */
  private items: TuijianHeroItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    for (const [i, image] of [this.$_skill0, this.$_skill1].entries()) this.button(() => this.f_onSkill(i), image);
  }

  f_setData(team: TuijianTeamCVO, phase = 0): void {
    this.$_team = team;
    this.$_title.text = word(phase ? 'commonIV131' : 'commonIV130');
    models.f_hero.f_selectPos = HeroConst.$_HERO_POS_MASTER;
    const mainRole = models.f_hero.f_getItemByPos(HeroConst.$_HERO_POS_MASTER)?.f_heroCVO?.id;
    const places = new Map(team.f_heroes.map((card, place) => [card, place]));
    if (mainRole) places.set(mainRole, MAIN_ROLE_PLACE);
    this.drawHeroes(places, phase);
    this.drawSkillLines(places);
    this.$_desc.html = phase ? talentsOf([...places.keys()], phase) : '';
    const height = HEIGHTS[Math.min(team.$_composeSkill.length, 2)];
    this.$_desc.y = height;
    this.height = phase ? height + this.$_desc.textHeight + BOTTOM_PADDING : height;
  }
  private placeX(place: number): number {
    return [this.$_item0, this.$_item1, this.$_item2, this.$_item3, this.$_item4][place].x;
  }
  /** `places` contains the place in the row for each card id. */
  private drawHeroes(places: ReadonlyMap<number, number>, phase: number): void {
    for (const item of Object.values(this.items)) item.visible = false;
    for (const [card, place] of places) {
      this.items[place] ??= this.$_heroes.addChild(this.own(new TuijianHeroItem()));
      const item = this.items[place];
      item.visible = true;
      item.x = this.placeX(place);
      item.f_setData(card, phase);
    }
  }
  private drawSkillLines(places: ReadonlyMap<number, number>): void {
    const buttons = [this.$_skill0, this.$_skill1];
    for (const [i, line] of [this.$_line0, this.$_line1].entries()) {
      const [from, to] = (this.$_team?.$_composeSkill[i] ?? []).map((card) => places.get(card));
      const isShown = from !== undefined && to !== undefined;
      line.visible = buttons[i].visible = isShown;
      if (!isShown) continue;
      line.x = this.placeX(Math.min(from, to)) + LINE_OFFSET;
      line.width = Math.abs(this.placeX(to) - this.placeX(from));
      buttons[i].x = line.x + Math.floor((line.width - buttons[i].width) / 2);
    }
  }
  private f_onSkill(index: number): void {
    const [card = 0] = this.$_team?.$_composeSkill[index] ?? [];
    const item = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_itemBase ?? 0;
    open(ViewId.COMBINE_SKILL_TIPS, ItemsModelInfo.from({ f_base_id: item }));
  }
}

/** Describes the talents that the heroes get with this phase, one hero in each line. */
function talentsOf(cards: readonly number[], phase: number): string {
  const lines = cards.flatMap((id) => {
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id);
    const talent = card?.$_passiveSkill[phase - 1];
    const skill = talent ? GameManager.cvo.f_getPassiveSkill().f_getCvo(talent) : undefined;
    return card && skill
      ? [`${nameOf(card)}${word('commonIV132')}${phase}${word('commonIV133')}${skill.f_getDesc(card)}`]
      : [];
  });
  return lines.map((line, i) => `${i + 1}.${line}`).join('<br/>');
}
