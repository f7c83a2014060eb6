import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { send } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FundCMD } from '../messages';
import { CzjjItemSkin, CzjjSkin } from '../skins';
import type { FundCVO } from '../tables';

/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 4;

/** A row of the growth fund: its rewards for one role level. */
export class FundItem extends skinned(ScrollerItem2<FundCVO>, CzjjItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClaim, this.$_claim);
  }
  override f_drawData(row: FundCVO): void {
    this.$_level.text = word('activityIV15', row.lv);
    const iconOf = (gain?: GainLossVO) => (gain?.cvo ? GameManager.$_path.f_getIconPath(gain.cvo.f_imgId) : null);
    this.$_icon1.url = iconOf(row.$_gain1);
    this.$_icon2.url = iconOf(row.$_gain2);
    this.$_count1.text = `${row.$_gain1?.num ?? ''}`;
    this.$_count2.text = `${row.$_gain2?.num ?? ''}`;
    this.$_claim.state = models.f_getFund().f_stateOf(row);
  }
  private f_onClaim(): void {
    const { $_data: row } = this;
    if (!row || models.f_getFund().f_stateOf(row) !== 'ready') return;
    if (models.f_getFund().f_isOpen) send(FundCMD, { id: row.id });
    else FloatMsg.f_show(word('activityIV16'));
  }
}

/** Page of the growth fund. */
export class FundView extends skinned(EUIView_T, CzjjSkin) {
  declare private rewards: Rows<FundCVO>;

  override f_configUI(): void {
    super.f_configUI();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.rewards = rowsIn(this.$_scroller, FundItem);
    const fund = GameManager.cvo.f_getFundCharge().f_getNormalFund();
    this.$_buy.money = fund?.$_money ?? 0;
    this.button(() => fund && controls.$_charge.f_normalPay(fund), this.$_buy);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getFund(), [ActivityEvent.$_FUND], this.draw);
    // The role can reach a new level while the page is open. Its rewards can then be claimed.
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_CHARGE_ALL, RoleEvent.$_UPDATE_LEVEL], this.draw);
  }
  private draw(): void {
    const { f_isOpen, f_getAward } = models.f_getFund();
    this.$_buy.visible = !f_isOpen;
    this.$_yijihuo.visible = f_isOpen;
    const isClaimed = ({ id }: FundCVO) => Number(f_getAward.includes(id));
    const rows = GameManager.cvo.f_getFund().f_getAllInfo();
    this.rewards.show(rows.sort((a, b) => isClaimed(a) - isClaimed(b)));
  }
}
