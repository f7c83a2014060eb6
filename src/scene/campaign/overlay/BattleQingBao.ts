import { GameManager } from '../../../core/GameManager';
import { LinkType } from '../../../core/links/LinkType';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ViewId } from '../../../core/ViewId';
import { EventFunManager } from '../../../framework/EventFunManager';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { FloatText } from '../../../framework/ui/widgets/parts/FloatText';
import { GuideConst } from '../../../home/guide/GuideConst';
import { MaoXianEvent } from '../../../pve/adventure/MaoXianConst';
import { Gauge } from './Gauge';
import { NewMark } from './NewMark';

/** Number of texts that float up from the gauge when the player gains intelligence. Each shows a part of the gain. */
const TEXT_COUNT = 5;
/** Milliseconds between two of these texts. */
const TEXT_INTERVAL = 200;

/** Gauge of the intelligence, a currency that the player spends on adventures. */
export class BattleQingBao extends Gauge {
  declare private mark: NewMark;
  /** Amount after the previous change. The difference to the present amount is the gain. */
  declare private lastAmount: number;

  protected override get pictureName(): string {
    return 'battle_qbz2_png';
  }
  protected override get amount(): number {
    return models.$_role?.f_qingbao ?? 0;
  }
  protected override get full(): number {
    return models.f_getBattle().f_totalQingBao;
  }
  protected override get viewId(): number {
    return ViewId.MAO_XIAN_ENTER1;
  }
  protected override get hasHint(): boolean {
    const adventure = models.f_getMaoXian();
    return adventure.f_isQingbaoRed && !adventure.$_aniShowing;
  }

  override f_start(): void {
    super.f_start();
    this.lastAmount = this.amount;
    const { x, y } = this.icon;
    this.mark = this.f_addChild(NewMark.make(GuideConst.$_GROUP_MAOXIAN, x + 20, y), this.$_layer);
  }
  override f_addEvent(): void {
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_QINGBAO, this.f_onQingbao, this);
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_LEVEL, this.f_update, this);
    EventFunManager.f_addFun(models.f_getMaoXian(), MaoXianEvent.$_MXWF_QINGBAO_GUIDE, this.f_updateGuide, this);
  }
  f_updateNew(): void {
    this.mark.f_updateNew();
  }

  private f_onQingbao(): void {
    const gain = Math.floor((this.amount - this.lastAmount) / TEXT_COUNT);
    this.lastAmount = this.amount;
    this.f_update();
    if (gain > 0) Manager_T.$_render.f_add(this.float, this, TEXT_INTERVAL, TEXT_COUNT, null, true, gain);
  }
  private float(_elapsed: number, gain: number): void {
    FloatText.f_show(`+${gain}`, this.x + 70, this.y);
  }

  protected override f_onClick(): void {
    GameManager.$_link.f_link(LinkType.$_MXWF, ViewOpenType_T.$_GOTO);
    this.f_removeGuide();
    models.f_getMaoXian().f_resetAni();
  }
}
