import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { pay } from '../../purchase/buyButton';
import { DxlbEvent } from '../DxlbConst';
import type { DxlbInfo } from '../messages';
import { dxylb1Skin } from '../skins';
import type { DxlbCVO } from '../tables';

/** The selected pack with its content and price. */
export class ChoicePackView extends skinned(ScreenView, dxylb1Skin) {
  declare private pack: DxlbCVO | undefined;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onBuy, this.$_buy);
    this.button(this.showAllPacks, this.$_close);
    this.$_time.whenOver = () => this.drawLater(this.close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getdxlb(), [DxlbEvent.$_ALLINFO], this.check);
  }
  override f_show(id: number): void {
    super.f_show();
    this.pack = GameManager.cvo.f_getDxlb().f_getInfo(id);
    const { pack } = this;
    if (!pack) return;
    this.$_pack.source = `${pack.$_textpic}_png`;
    this.$_gains.items = pack.$_gain;
    this.$_gains.effects = pack.$_gaineff;
    this.$_time.end = this.offer?.$_endTime;
    this.$_buy.price = pack;
  }
  private get offer(): DxlbInfo | undefined {
    const now = serverSeconds();
    const { $_allinfo } = models.f_getdxlb();
    return $_allinfo.find(({ $_groupid, $_endTime }) => $_groupid === this.pack?.$_groupid && $_endTime > now);
  }
  /** Closes the window if the offer has ended, for example because the pack has been bought. */
  private check(): void {
    if (!this.offer) this.close();
  }
  private f_onBuy(): void {
    if (!this.pack || !this.offer) FloatMsg.f_show(word('dxlbIV2'));
    else pay(this.pack);
  }
  /** Closes the window and shows all packs of the offer again, so that the player can select another one. */
  private showAllPacks(): void {
    this.close();
    if (this.offer) open(ViewId.DXLB);
  }
  /** `flag` is true after a tap outside the window, which does the same as the close button. */
  override f_hide(flag = false): boolean {
    if (!flag) return super.f_hide();
    this.drawLater(this.showAllPacks);
    return false;
  }
  override f_getBackData(): unknown[] {
    return [this.pack?.id];
  }
}
