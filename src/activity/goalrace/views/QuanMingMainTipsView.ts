import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SceneEvent } from '../../../scene/scenes/SceneConst';
import { qmzmMainTipsSkin } from '../skins';

/** Position in a layout of 720 × 1280. */
const POSITION = { x: 70, y: 980 };
const LAYOUT = { width: 720, height: 1280 };
/** Link to the activity hub, used if the ranking has no link. */
const DEFAULT_LINK = 2800;

/** A message in the city that tells the player that he has dropped in the ranking of a race. */
export class QuanMingMainTipsView extends skinned(ScreenView, qmzmMainTipsSkin) {
  declare private link: number;

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_HOME;
  }
  override f_resize(): void {
    const { width, height, $_uiScale } = Manager_T.$_stage;
    Manager_T.$_stage.f_updateScale(this, false);
    this.x = width / 2 + (POSITION.x - LAYOUT.width / 2) * $_uiScale;
    this.y = height + (POSITION.y - LAYOUT.height) * $_uiScale;
  }
  override f_configUI(): void {
    super.f_configUI();
    const model = models.f_getQuanMing();
    const { $_group = 0, $_type = 0 } = model.$_rankDownInfo ?? {};
    model.$_rankDownInfo = null;
    const row = GameManager.cvo.f_getQuanMing().f_getRankCondCvo($_group, $_type);
    this.link = row?.$_link || DEFAULT_LINK;
    this.$_btnLabel.text = (row?.$_name ?? '') + word('goalRaceFallen');
    this.button(this.f_onClick, this.$_btnBack);
    this.button(this.close, this.$_closeBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getScene(), SceneEvent.$_UPD_SCENE_ID, () => {
      if (!models.f_getScene().f_isShowMain) this.close();
    });
  }
  private f_onClick(): void {
    this.close();
    ViewLinkCVO.f_gotoTo(this.link);
  }
}
