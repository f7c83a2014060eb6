import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { SpiritTreasureEvent } from '../SpiritTreasureConst';
import { SpTreaAwardItemSkin, SpTreaAwardViewSkin, SpTreaGiftItemSkin } from '../skins';
import type { SpiritTreasureGiftCVO } from '../tables';

const { $_GIFT_GET, $_SCORE_CHANGE, $_UPDATE_INFO } = SpiritTreasureEvent;
const model = () => models.f_getSpiritTreasure();
const gifts = () => GameManager.cvo.f_getSptreaGift();
const isClaimed = (id: number) => model().$_getGiftArr.includes(id);
const isReady = ({ id, $_need }: SpiritTreasureGiftCVO) => !isClaimed(id) && model().$_giftScore >= $_need;

/** List of the gifts that the player gets for his score. */
export class SpTreaAwardView extends skinned(PersistentView, SpTreaAwardViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getSpiritTreasure('banner', 'png');
    const all = gifts().f_getAllInfo();
    // Sort only when the view opens, so that a gift keeps its place when it is claimed.
    rowsIn(this.$_scroller, SpTreaAwardItem).show([
      ...all.filter(({ id }) => !isClaimed(id)),
      ...all.filter(({ id }) => isClaimed(id)),
    ]);
    this.button(this.goBack, this.$_close);
  }
}

export class SpTreaAwardItem extends skinned(ScrollerItem2<SpiritTreasureGiftCVO>, SpTreaAwardItemSkin) {
  declare private claimButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.claimButton = this.button(
      () => this.$_data && controls.$_spTrea.f_sendGift(this.$_data.id),
      this.$_btn0,
      this.$_btnLabel,
    );
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // If the response to a claim was lost with the connection, only `$_UPDATE_INFO` shows that the gift is claimed.
    this.follow(model(), [$_GIFT_GET, $_UPDATE_INFO], this.drawState);
  }
  override f_drawData(gift: SpiritTreasureGiftCVO): void {
    this.$_gains.items = gift.$_reward;
    this.$_gains.effects = gift.$_rewardAni;
    this.$_des0.html = word('spiritTreasureIV12', gift.$_need);
    this.drawState();
  }
  private drawState(): void {
    const { $_data: gift } = this;
    if (!gift) return;
    const claimed = isClaimed(gift.id);
    const ready = isReady(gift);
    this.$_des1.text = `(${model().$_giftScore}/${gift.$_need})`;
    this.claimButton.f_visible = !claimed;
    this.claimButton.f_setEnable(ready);
    this.$_btn0.source = ready ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.$_yilingqu.visible = claimed;
    this.$_light.visible = ready;
  }
}

/** A gift as a box, shown on the map. */
export class SpTreaGiftItem extends skinned(EUIView_T, SpTreaGiftItemSkin) {
  private gift: SpiritTreasureGiftCVO | undefined;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.open, this.$_box);
    this.drawState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [$_SCORE_CHANGE, $_GIFT_GET], this.drawState);
  }
  f_setData(id: number): void {
    this.gift = gifts().f_getInfo(id);
    if (this.$_box) this.drawState();
  }
  private drawState(): void {
    const { gift } = this;
    if (!gift) return;
    this.$_need.text = `${gift.$_need}`;
    this.$_box.source = isClaimed(gift.id) ? gift.$_openRes : gift.$_giftRes;
    // Hide the box, because the effect contains one.
    this.$_box.alpha = isReady(gift) ? 0 : 1;
    this.$_effect.effect = isReady(gift) ? gift.ani : '';
  }
  private open(): void {
    if (!this.gift) return;
    if (isReady(this.gift)) controls.$_spTrea.f_sendGift(this.gift.id);
    else open(ViewId.PRE_GAIN_TIP, this.gift.$_reward, '');
  }
}
