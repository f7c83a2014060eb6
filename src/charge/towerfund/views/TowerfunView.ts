/*
 * Shows the tower fund with its buy button and the rewards for completed floors. The page draws
 * itself from the fund's model, and again at each `$_INFO` event. Purchases and claims go out
 * through controls, and the result comes back through that event.
 */
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import { type ClaimState, sortByClaimState } from '../../../tasks/claim';
import { towerfunItemSkin, towerfunViewjSkin } from '../skins';
import { TOWER_FUND_ID, TowerFunEvent } from '../TowerFunConst';
import type { TowerFunCVO } from '../tables';

/** Id of the link to the tower. */
const TOWER_LINK = 1801;

/**
 * Ignores the purchase on purpose of display: a reached floor is 'ready' even without the fund,
 * and the tap then tells the player to buy it. The red dot does require the purchase.
 */
function stateOf(row: TowerFunCVO): ClaimState {
  const fund = models.f_getTowerfun();
  if (fund.isClaimed(row)) return 'claimed';
  return fund.isReached(row) ? 'ready' : 'open';
}

/** The reward for a floor. */
export class TowerfunItem extends skinned(ScrollerItem2<TowerFunCVO>, towerfunItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onTap, this.$_claim);
  }
  override f_drawData(row: TowerFunCVO): void {
    this.$_desc.html = StringUtil_T.f_substitute(row.$_text, row.$_cond);
    this.$_progress.text = models.f_getTowerfun().isReached(row) ? '(1/1)' : '(0/1)';
    this.$_gains.items = row.$_gain;
    this.$_gains.effects = row.$_gaineff;
    this.$_claim.state = stateOf(row);
  }
  private f_onTap(): void {
    const { $_data: row } = this;
    if (!row) return;
    // The floor is tested first. With 12 floors completed, a reward for floor 15 leads to the
    // tower whether or not the fund is bought.
    if (!models.f_getTowerfun().isReached(row)) ViewLinkCVO.f_gotoTo(TOWER_LINK);
    else if (models.f_getTowerfun().$_isactive === 1) controls.$_towerfun.f_info(row.$_id);
    else FloatMsg.f_show(word('activityIV16'));
  }
}

/** Page of the tower fund. */
export class TowerfunView extends skinned(EUIView_T, towerfunViewjSkin) {
  declare private rewards: Rows<TowerFunCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_banner.url = GameManager.$_path.f_getTowerFunpath('banner', 'png');
    this.rewards = rowsIn(this.$_scroller, TowerfunItem);
    const offer = GameManager.cvo.f_getFundCharge().f_getInfo0(TOWER_FUND_ID);
    this.$_buy.money = offer?.$_money ?? 0;
    // Without a row for the fund in the price table, the button shows 0 and a tap does nothing.
    this.button(() => offer && controls.$_charge.f_normalPay(offer), this.$_buy);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The answer sets the purchase flag before the ids, and only the ids raise `$_INFO`, so `draw`
    // sees both new values.
    this.follow(models.f_getTowerfun(), [TowerFunEvent.$_INFO], this.draw);
  }
  private draw(): void {
    const isBought = models.f_getTowerfun().$_isactive === 1;
    this.$_buy.visible = this.$_buyLight.visible = !isBought;
    this.$_jihuoImage.visible = isBought;
    // Rows are sorted anew at each draw, so a reward changes its place once it is claimed.
    this.rewards.show(sortByClaimState(GameManager.cvo.f_getFundTower().f_getAllInfo(), stateOf));
  }
}
