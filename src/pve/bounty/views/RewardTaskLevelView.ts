import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { xcrw3Skin } from '../skins';
import { drawQualities, qualitySource } from './qualities';

/** Width of a full progress bar in pixels. */
const BAR_WIDTH = 496;

/** Shows the bounty level: the qualities of the tasks that it offers, and what the next level requires. */
export class RewardTaskLevelView extends skinned(ScreenView, xcrw3Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    this.drawLevel();
  }
  private drawLevel(): void {
    const { $_level, $_personCnt = 0, $_teamCnt = 0 } = models.f_getRewardTask().$_levelData;
    const level = $_level || 1;
    const table = GameManager.cvo.f_getRewardTaskLevel();
    const next = table.f_getCVO(level + 1);
    this.$_levelNow.value = level;
    drawQualities(this.$_now, table.f_getCVO(level)?.$_qualityList);
    drawQualities(this.$_next, next?.$_qualityList);
    for (const part of [this.$_levelNext, this.$_nextLabel, this.$_arrow, this.$_person, this.$_team])
      part.visible = !!next;
    this.$_top.text = next ? '' : word('rewardTaskIV14');
    if (!next) return;
    this.$_levelNext.value = level + 1;
    const [quality, count] = next.$_personValue;
    this.$_personQuality.source = qualitySource(quality);
    this.$_personText.text = word('rewardTaskIV9', count);
    this.$_personCount.text = `${$_personCnt}/${count}`;
    this.$_personBar.width = BAR_WIDTH * Math.min(1, $_personCnt / count);
    const [teamQuality, teamCount] = next.$_teamValue;
    this.$_teamQuality.source = qualitySource(teamQuality);
    this.$_teamText.text = word('rewardTaskIV10', teamCount);
    this.$_teamCount.text = `${$_teamCnt}/${teamCount}`;
    this.$_teamBar.width = BAR_WIDTH * Math.min(1, $_teamCnt / teamCount);
  }
}
