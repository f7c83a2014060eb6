import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { TuijianTeamSkin2 } from '../skins';
import { TuijianTeamConst, TuijianTeamEvent } from '../TuijianTeamConst';
import type { TuijianTeamCVO } from '../tables';
import { TuijianHeroComponent } from './TuijianHeroComponent';
import { TuijianTeamAwardItem } from './TuijianTeamAwardItem';
import { TuijianTeamSkillComponent } from './TuijianTeamSkillComponent';
import { TuijianTeamTab } from './TuijianTeamTab';
import { TuijianTeamWayComponent } from './TuijianTeamWayComponent';

const CAMPS = [1, 2, 3];
const TAB = { x: 337, y: 1201, step: 126 };

/**
 * Shows the recommended line-ups of one level, from 1 (for beginners) to 3 (with the best heroes). There are tabs for
 * the camps, and arrows lead to the next line-up.
 */
export class TuijianTeamView2 extends skinned(PersistentView, TuijianTeamSkin2) {
  $_level = 1;
  private camp = 0;
  /** Id of the line-up that is shown. */
  private team = 0;
  declare private leftBtn: EUIButton;
  declare private rightBtn: EUIButton;
  /** One function for each section of the scroller. It draws the section for the given line-up. */
  private sections: readonly ((team: TuijianTeamCVO) => void)[] = [];

  override f_show(level = 1, camp = 1, team = 0, scrollV = 0): void {
    this.$_level = Number(level);
    super.f_show();
    this.f_setData(level, camp, team, scrollV);
  }
  /** Shows this line-up. If `team` is 0, shows the first one of the camp. */
  f_setData(level = 1, camp = 1, team = 0, scrollV = 0): void {
    this.$_level = Number(level);
    if (team) {
      this.camp = camp;
      this.f_tuijianId = team;
      this.$_scroller.f_scrollTo(scrollV, false);
    }
    models.f_getTuijianTeam().raise(TuijianTeamEvent.$_TAB_SELECT_EVENT, camp);
  }
  override f_getBackData(): unknown[] {
    return [this.$_level, this.f_camp, this.team, this.$_scroller.viewport.scrollV];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getTuijianTeam('bg', 'jpg');
    this.button(this.goBack, this.$_closeBtn);
    this.leftBtn = this.button(() => this.f_step(-1), this.$_leftBtn);
    this.rightBtn = this.button(() => this.f_step(1), this.$_rightBtn);
    for (const [i, camp] of CAMPS.entries()) {
      const tab = this.$_tabs.addChild(this.own(new TuijianTeamTab(this.$_level, camp)));
      tab.f_move(TAB.x + TAB.step * i, TAB.y);
    }
    this.makeSections();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getTuijianTeam(), TuijianTeamEvent.$_TAB_SELECT_EVENT, (camp: number) => {
      this.f_camp = camp;
    });
  }
  private makeSections(): void {
    const { $_JINJIE_LEVEL_1, $_JINJIE_LEVEL_2 } = TuijianTeamConst;
    const addHeroes = (phase = 0) => {
      const section = this.own(new TuijianHeroComponent());
      this.$_scrollerGroup.addChild(section);
      return (team: TuijianTeamCVO) => section.f_setData(team, phase);
    };
    const add = (section: TuijianTeamAwardItem | TuijianTeamSkillComponent | TuijianTeamWayComponent) => {
      this.$_scrollerGroup.addChild(this.own(section));
      return (team: TuijianTeamCVO) => section.f_setData(team);
    };
    this.sections = [
      addHeroes(),
      add(new TuijianTeamAwardItem()),
      addHeroes($_JINJIE_LEVEL_1),
      addHeroes($_JINJIE_LEVEL_2),
      add(new TuijianTeamSkillComponent()),
      add(new TuijianTeamWayComponent(this.$_scroller)),
    ];
  }

  get f_camp(): number {
    return this.camp || 1;
  }
  set f_camp(v: number) {
    if (v === this.camp) return;
    this.camp = v;
    this.f_tuijianId = this.teams[0] ?? 0;
  }
  get f_tuijianId(): number {
    return this.team;
  }
  set f_tuijianId(v: number) {
    this.team = v;
    const team = GameManager.cvo.f_getTuijianTeam().f_getInfo(v);
    if (team) this.f_drawTeam(team);
  }
  private get teams(): number[] {
    return GameManager.cvo.f_getTuijianTeam().f_getCampIdArr(this.$_level, this.f_camp);
  }
  /** Shows the next (1) or previous (-1) line-up of the camp. */
  private f_step(offset: 1 | -1): void {
    const { teams } = this;
    this.f_tuijianId = teams[(teams.indexOf(this.team) + offset + teams.length) % teams.length];
  }

  private f_drawTeam(team: TuijianTeamCVO): void {
    this.f_drawArrows();
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(team.$_heroId);
    this.$_heroName.html = card?.f_colorName ?? '';
    this.$_heroQuality.source = card ? `label_herobook_${card.$_quality.toLowerCase()}_png` : '';
    this.$_figure.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
    for (const draw of this.sections) draw(team);
    this.$_scroller.f_scrollTo(0, false);
  }
  private f_drawArrows(): void {
    const { teams } = this;
    const index = teams.indexOf(this.team);
    this.leftBtn.f_visible = index > 0;
    this.rightBtn.f_visible = index < teams.length - 1;
  }
}
