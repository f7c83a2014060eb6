import { GameManager } from '../../../core/GameManager';
import { open, openAs } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { GMingEvent, GMingLabel } from '../GMingConst';
import { GMingPointViewSkin } from '../skins';
import type { GMingCVO } from '../tables';
import { SINGLE_EFFECT } from './GMingMapPoint';
import { GMingPitItem } from './GMingPitItem';

const model = () => models.f_getGMing();
const table = () => GameManager.cvo.f_getGMing();
/** Space above and to the left of the pits in pixels, because the figures extend beyond them. */
const FIGURE_MARGIN = { left: 30, top: 64 };
/** Returns one of the bonuses of `GMingLabel` in percent. The table contains them per 10,000. */
export const percent = (label: number): number => Math.floor(table().f_number(label) / 100);

/** Window of a mine with its pits. */
export class GMingPointView extends skinned(PersistentView, GMingPointViewSkin) {
  declare $_point: number;
  declare private pits: Rows<number>;
  declare private goButton: EUIButton | null;

  /** Shows a mine. After a fight, the window opens again without an argument and shows the selected mine. */
  override f_show(point = model().$_selectPointId): void {
    this.f_setData(point);
    super.f_show();
    this.drawLater(this.f_drawData);
  }
  f_setData(point: number): void {
    this.$_point = point;
    model().$_selectPointId = point;
  }
  override f_getBackData(): unknown[] {
    return [this.$_point];
  }
  private get row(): GMingCVO | undefined {
    return table().f_getCVO(this.$_point);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_bg.url = $_path.f_getJtwkPath('bg2', 'jpg');
    this.$_rewardIcon.url = $_path.f_getIconPath(MoneyConst.$_ITEM_DONATE);
    this.pits = rowsIn(this.$_scroller, GMingPitItem, { columns: 3 });
    this.pits.f_setOffset(FIGURE_MARGIN.left, FIGURE_MARGIN.top);
    this.button(this.goBack, this.$_closeBtn);
    this.goButton = this.button(this.f_onGo, this.$_goBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GMingEvent.$_CHANGE_DATA, GMingEvent.$_MY_DATA], this.drawTexts);
    this.f_addE(model(), GMingEvent.$_MOVE_COST, () => model().f_moveAlert(this.$_point));
  }

  private f_drawData(): void {
    // A fight closes the map, so open it again. With `$_BACK`, the map still leads back to the previous screen.
    if (!Manager_T.$_view.f_isOpenning(ViewId.G_MING_MAP)) openAs(ViewOpenType_T.$_BACK, ViewId.G_MING_MAP);
    // After a fight, also open the window of the opponent again if he still has HP.
    if (model().$_backFromBattle) {
      model().$_backFromBattle = false;
      const { $_selectPitId } = model();
      const enemy = model().f_getPointInfo(this.$_point, $_selectPitId);
      if (enemy && enemy.hp > 0) open(ViewId.G_MING_PERSON, this.$_point, $_selectPitId);
    }
    const { row } = this;
    if (!row) return;
    this.$_titleImg.source = `${row.$_pointTitle}_png`;
    this.pits.show(Array.from({ length: row.$_maxNum }, (_, i) => i + 1));
    this.drawTexts();
  }
  private drawTexts(): void {
    const { $_point: point, row } = this;
    const { f_myInfo, $_myPoint, f_moveCount } = model();
    if (!row) return;
    const isSingle = model().f_isThePointSingle(point);
    const isHere = !!f_myInfo && $_myPoint === point;
    this.$_singleImg2.effect = isSingle ? SINGLE_EFFECT : '';
    this.$_moneyTxt.text = word('gMingIV31', f_moveCount);

    const isFull = isHere && !f_myInfo.$_pit && model().f_getPointHoldNum(point) === row.$_maxNum;
    this.$_fullTxt.visible = isFull;
    this.$_fullTxt.text = word('gMingIV17');
    this.$_costLayer.visible = this.$_goBtn.visible = !isFull;
    this.goButton?.f_setGray(isHere);

    this.$_rewardTxt.text = word('gMingIV3', row.$_reward[0]?.num ?? 0, row.$_rewardOneMinute);
    const isHolder = !isSingle && isHere && f_myInfo.$_pit > 0 && f_myInfo.$_isHold;
    this.$_holdTxt.html = word(isHolder ? 'gMingIV4' : 'gMingIV15', percent(GMingLabel.HOLDER_BONUS));
    this.$_singleTxt.html = word(isSingle ? 'gMingIV5' : 'gMingIV16', percent(GMingLabel.GUILD_BONUS));
  }

  private f_onGo(): void {
    const { f_myInfo, $_myPoint, f_hpCount } = model();
    if (!f_myInfo) return;
    if ($_myPoint === this.$_point) FloatMsg.f_show(word('gMingIV18'));
    else if (!$_myPoint && f_hpCount < table().f_number(GMingLabel.MIN_HP_OUTSIDE)) {
      open(ViewId.G_MING_BUY_HP_TIP);
    } else model().f_goTo(this.$_point);
  }
  override f_dispose(): void {
    this.goButton = null;
    super.f_dispose();
  }
}
