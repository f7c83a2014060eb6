import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MaoXianConst, MaoXianEvent } from '../MaoXianConst';
import { mxwf02Skin } from '../skins';
import { MaoXianHPGrid } from './MaoXianHPGrid';

const TEAM_SIZE = 5;
const SLOT = { x: 32, y: 152, step: 122, scale: 0.9 };
const model = () => models.f_getMaoXian();
const potionCount = () => models.f_getItems().f_getMaoXianStore().f_getCountByBase(MaoXianConst.$_ITEM_HP);

/** Lets the player give potions to wounded heroes. */
export class MaoXianItemConsumeView extends skinned(ScreenView, mxwf02Skin) {
  /** Ids of the selected heroes, in the order of selection. */
  private chosen: number[] = [];

  override f_configUI(): void {
    super.f_configUI();
    const team = model().$_saveData;
    for (let i = 0; i < TEAM_SIZE; i++) {
      const slot = this.addChild(this.own(new MaoXianHPGrid(true, 0, true)));
      slot.f_setSacle(SLOT.scale);
      Object.assign(slot, { x: SLOT.x + SLOT.step * i, y: SLOT.y, $_showNullTips: false });
      slot.f_setInfo(team[i]);
      slot.f_setCB(() => this.choose(slot));
    }
    this.drawText();
    const potion = GameManager.cvo.f_getShopItem().f_getInfo(MaoXianConst.$_SHOP_ID_HP);
    this.$_money.source = potion ? `comN1_money_${potion.$_label1}_png` : '';
    this.$_price.text = `${potion?.$_price1 ?? ''}`;
    this.button(() => controls.$_shop.buy(MaoXianConst.$_SHOP_ID_HP, 1), this.$_buy);
    this.button(this.heal, this.$_ok);
    this.button(this.close, this.$_cancel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.followHoldings(this.drawText);
    this.follow(model(), [MaoXianEvent.$_MXWF_LIMIT_CNT], this.drawText);
    // When HP changes, all slots remove their selection marks. So clear the selection, too.
    this.f_addE(model(), MaoXianEvent.$_MXWF_HP_UPDATE, () => {
      this.chosen = [];
    });
  }
  private drawText(): void {
    this.$_text.text = word('maoXianIV38', potionCount(), model().$_consumeLimitCnt);
  }
  private choose(slot: MaoXianHPGrid): void {
    const id = slot.f_getInfo()?.id ?? 0;
    const isChosen = this.chosen.includes(id);
    if (!isChosen && this.chosen.length >= potionCount()) {
      FloatMsg.f_show(word('maoXianIV28'));
      return;
    }
    this.chosen = isChosen ? this.chosen.filter((other) => other !== id) : [...this.chosen, id];
    slot.f_setSelect(!isChosen);
  }
  private heal(): void {
    const { chosen } = this;
    if (chosen.length > model().$_consumeLimitCnt) FloatMsg.f_show(word('maoXianIV55'));
    else if (!chosen.length) FloatMsg.f_show(word('maoXianIV62'));
    else controls.$_maoXian.f_sendMaoXianItemConsume([...chosen]);
  }
}
