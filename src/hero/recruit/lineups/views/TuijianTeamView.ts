import { seeToday } from '../../../../activity/framework/seen';
import { GameManager } from '../../../../core/GameManager';
import { goTo } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { SaveDataUtil } from '../../../../core/save/SaveDataUtil';
import { ViewId } from '../../../../core/ViewId';
import { EventType, skinned } from '../../../../engine';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { TuijianTeamSkin } from '../skins';
import { TuijianTeamEvent } from '../TuijianTeamConst';

/** Screen with three buttons: recommended line-ups for beginners, for advanced players, and with the best heroes. */
export class TuijianTeamView extends skinned(PersistentView, TuijianTeamSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_bg.url = $_path.f_getTuijianTeam('bg', 'jpg');
    for (const [i, picture] of [this.$_level1, this.$_level2, this.$_level3].entries()) {
      picture.url = $_path.f_getTuijianTeam(`tuijian_0${i + 1}`);
      const open = () => goTo(ViewId.TUIJIAN_TEAM2, i + 1);
      this.f_addE(picture, EventType.TOUCH_TAP, open);
    }
    this.button(this.goBack, this.$_closeBtn);
    this.f_drawReds();
    // The button that leads here stops glowing until tomorrow.
    seeToday(SaveDataUtil.$_ZHAOMU_EFF);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getTuijianTeam(), [TuijianTeamEvent.$_INFO_UPDATE], this.f_drawReds);
  }
  private f_drawReds(): void {
    for (const [i, red] of [this.$_redPoint0, this.$_redPoint1, this.$_redPoint2].entries()) {
      red.visible = models.f_getTuijianTeam().f_levelRed(i + 1);
    }
  }
}
