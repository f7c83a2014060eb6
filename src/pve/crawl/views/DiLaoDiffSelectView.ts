import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DungeonEvent } from '../../dungeon/DungeonConst';
import { DiLaoDiffItemSkin, DiLaoDiffSelectSkin } from '../skins';

/** If the minimum power of a difficulty is at least this high, its minimum and maximum are shown in units of 10,000. */
const SHORTENED_FROM = 100_000;
const TEN_THOUSAND = 10_000;

const model = () => models.f_getDungeon();
const table = () => GameManager.cvo.f_getDilaoDiff();

/** Lets a player who has cleared the first difficulty of a run choose a harder one. */
export class DiLaoDiffSelectView extends skinned(PersistentView, DiLaoDiffSelectSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const offered = table().f_getInfo(model().f_qxdiff)?.$_selectDiff ?? [];
    const next = model().f_qxdiff + 1;
    model().$_tempDiff = offered.includes(next) ? next : (offered[0] ?? next);
    rowsIn(this.$_scroller, DiLaoDiffSelectItem).show(offered);
    this.button(() => controls.$_dungeon.f_qxdlDiyu(model().$_tempDiff), this.$_go);
    this.button(this.leaveCrawl, this.$_close);
    this.drawChoice();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [DungeonEvent.$_DILAO_VIEW_SELECT], this.drawChoice);
  }
  private drawChoice(): void {
    this.$_des.text = word('dungeonIV65', model().$_tempDiff, model().f_qxdiff);
  }
  private leaveCrawl(): void {
    this.close();
    Manager_T.$_view.f_hide(ViewId.DI_LAO, true);
  }
}

/** A difficulty in the list. */
class DiLaoDiffSelectItem extends skinned(ScrollerItem2<number>, DiLaoDiffItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.choose, this.$_tick);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [DungeonEvent.$_DILAO_VIEW_SELECT], this.drawMark);
  }
  override f_drawData(difficulty: number): void {
    const current = table().f_getInfo(model().f_qxdiff);
    const index = current?.$_selectDiff.indexOf(difficulty) ?? 0;
    const { $_minFight = 0, $_maxFight = 0 } = table().f_getInfo(difficulty) ?? {};
    const powers = [$_minFight, $_maxFight].map((power) =>
      $_minFight >= SHORTENED_FROM ? `${Math.round(power / TEN_THOUSAND)}${word('commonIV6')}` : `${power}`,
    );
    const bonus = current?.$_awardRatio[index] ?? 0;
    this.$_icon.source = `${current?.$_icon[index]}_png`;
    this.$_name.text = word('dungeonIV34', GameUtil.f_numToChina(difficulty));
    this.$_power.text = word('dungeonIV63', ...powers);
    this.$_award.visible = bonus > 0;
    this.$_ratio.value = bonus;
    this.drawMark();
  }
  private drawMark(): void {
    const isChosen = this.$_data === model().$_tempDiff;
    this.$_back.source = isChosen ? 'qxdl_di03_png' : 'qxdl_di04_png';
    this.$_tick.source = checkBoxPicture(isChosen);
  }
  private choose(): void {
    const { $_data: difficulty } = this;
    if (difficulty === null || difficulty === model().$_tempDiff) return;
    if ((models.$_role?.f_fight ?? 0) < (table().f_getInfo(difficulty)?.$_minFight ?? 0)) {
      FloatMsg.f_show(word('dungeonIV64'));
      return;
    }
    model().$_tempDiff = difficulty;
    model().raise(DungeonEvent.$_DILAO_VIEW_SELECT);
  }
}
