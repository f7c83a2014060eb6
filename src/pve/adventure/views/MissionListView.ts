import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import type { Remote } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import type { DisplayObject, Image, Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { MaoXianConst, MaoXianEvent } from '../MaoXianConst';
import type { MaoXianLvCVO } from '../tables';

const EQUIPMENT_SHOP = 3;
const model = () => models.f_getMaoXian();

/**
 * Base class of the mission list (`MaoXianEnterView1`) and of its compact version, which the game does not use
 * (`MaoXianEnterView`). Shows the player's adventure level and its exp.
 */
export class MissionListView extends FullHeightView {
  declare $_back: Remote;
  declare $_exp: Label;
  /** The skin gives it the width of a full bar. */
  declare $_expBar: Image;
  declare $_tips: DisplayObject;
  declare $_shop: DisplayObject;
  declare private fullWidth: number;

  override f_configUI(): void {
    super.f_configUI();
    const { $_contentWidth: width, $_contentHeight: height } = Manager_T.$_stage;
    Object.assign(this.$_back, { width, height });
    this.$_back.url = GameManager.$_path.f_getMaoXian('bg', 'jpg');
    this.fullWidth = this.$_expBar.width;
    this.drawLevel();
    this.button(this.showRules, this.$_tips);
    this.button(() => goTo(ViewId.SHOP, EQUIPMENT_SHOP), this.$_shop);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MaoXianEvent.$_MXWF_LEVEL_UPDATE], this.drawLevel);
    this.f_addE(model(), MaoXianEvent.$_MXWF_EVENT_LIST, this.openBoard);
  }
  protected showRules(): void {
    explain(word('maoXianIV18'));
  }
  override f_getBackData(): unknown[] {
    return [];
  }

  private drawLevel(): void {
    const { $_level, exp } = model();
    const table = GameManager.cvo.f_getMaoXianLv();
    const level = table.f_getCVO($_level);
    const isLast = !table.f_getCVO($_level + 1);
    const need = level?.$_need ?? 1;
    this.$_exp.text = isLast ? 'max' : `${exp}/${need}`;
    this.$_expBar.width = this.fullWidth * (isLast ? 1 : Math.min(1, exp / need));
    this.$_expBar.visible = this.$_expBar.width > 0;
    this.drawLevelName(level);
  }
  protected drawLevelName(_level: MaoXianLvCVO | undefined): void {}

  /** When a mission has begun, closes the list and opens the board of cells that the player explores. */
  private openBoard(): void {
    const { f_mission: mission } = model();
    if (!mission) return;
    const { $_view } = Manager_T;
    const board = mission.$_type === MaoXianConst.$_TYPE_CARD ? ViewId.MAO_XIAN2 : ViewId.MAO_XIAN;
    $_view.f_hide(ViewId.MAO_XIAN_ENTER1);
    $_view.f_show(board);
    $_view.f_saveToFromArgs(board, ViewId.MAO_XIAN_ENTER1);
    open(ViewId.MAO_XIAN_TASK);
  }
}
