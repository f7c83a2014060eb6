import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { send } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { FundVIPGetCMD } from '../messages';
import { zxjjSkin } from '../skins';
import type { FundChargeCVO } from '../tables';
import { FundVIPPreviewItem1 } from './FundVIPPreview';

/** Distance between the left edges of two rewards. */
const REWARD_DISTANCE = 122;
/** Number of rewards shown on the page. */
const VISIBLE_REWARDS = 5;
const DAYS = 30;

/** Page of a VIP fund. */
export class FundVIPView extends skinned(EUIView_T, zxjjSkin) {
  constructor(private readonly type: number) {
    super();
  }
  private get offer(): FundChargeCVO | undefined {
    return GameManager.cvo.f_getFundCharge().f_getInfo(this.type);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_banner.source = `zxjj_banner_${this.type}_png`;
    const gains = (this.offer?.$_get ?? []).map(({ num, f_name }) => `${num} ${f_name}`).join('、');
    this.$_desc.html = gains && word('fundBrings', gains);
    this.$_buy.money = this.offer?.$_money ?? 0;
    const shown = GameManager.cvo.f_getFundVIP().f_getShowList(this.type).slice(0, VISIBLE_REWARDS);
    for (const [i, day] of shown.entries()) {
      const cell = this.own(new FundVIPPreviewItem1());
      cell.x = i * REWARD_DISTANCE;
      cell.f_setData(day);
      this.$_cells.addChild(cell);
    }
    this.button(() => this.offer && controls.$_charge.f_normalPay(this.offer), this.$_buy);
    this.button(() => send(FundVIPGetCMD, { $_type: this.type }), this.$_claim);
    this.button(() => open(ViewId.FUND_VIP_PREVIEW, this.type), this.$_preview);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getDailyCharge(), [ChargeEvent.$_FUND_VIP_INFO], this.draw);
  }
  private draw(): void {
    const fund = models.f_getDailyCharge().$_fundVipObject[this.type];
    this.$_buy.visible = this.$_buyLight.visible = !fund;
    this.$_claim.visible = !!fund;
    const day = Math.min(fund?.$_currentDay ?? 0, DAYS);
    this.$_day.text = fund ? word('fundDay', day) : word('fundThirtyDays');
    this.$_claim.state = fund?.$_getList.includes(day) ? 'claimed' : 'ready';
  }
}
