import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GTradeBujiEvtViewSkin } from '../skins';

/** The card grows from this scale to its full size. `ms` is the duration in milliseconds. */
const GROW = { scale: 0.2, ms: 800 };
/** Milliseconds in which the card turns by 90 degrees. */
const QUARTER_TURN_MS = 100;
const BACK_PICTURE = 'jtsw_buji1_png';
const FRONT_PICTURE = 'jtsw_buji2_png';

/** Dialog that offers supplies for the caravan. The button to buy them only writes to the log. */
export class GTradeBujiEvtView extends skinned(ScreenView, GTradeBujiEvtViewSkin) {
  override f_show(): void {
    super.f_show();
    models.f_getGTrade().$_lastBujiEvtState = 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_bgLayer.url = GameManager.$_path.f_getGTradePath('bg_buji');
    this.$_lbCard.text = word('gtradeIV37', 1);
    this.button(() => controls.$_gTrade.f_buyBuji(), this.$_imgBuy);
    this.button(this.close, this.$_imgClose);
    this.turnCard();
  }
  private turnCard(): void {
    const { $_cardLayer, $_cardLayer2 } = this;
    $_cardLayer.scaleX = $_cardLayer.scaleY = GROW.scale;
    Tween.get($_cardLayer).to({ scaleX: 1, scaleY: 1 }, GROW.ms);
    const show = (picture: string) => () => {
      this.$_imgCard.source = picture;
    };
    const turn = Tween.get($_cardLayer2);
    for (let i = 0; i < 2; i++) {
      turn.to({ scaleX: 0 }, QUARTER_TURN_MS).call(show(BACK_PICTURE)).to({ scaleX: -1 }, QUARTER_TURN_MS);
      turn.to({ scaleX: 0 }, QUARTER_TURN_MS).call(show(FRONT_PICTURE)).to({ scaleX: 1 }, QUARTER_TURN_MS);
    }
    turn.call(() => {
      for (const part of [this.$_imgBox, this.$_lbCardTitle, this.$_lbCardEffect, this.$_lbCard]) part.visible = true;
    });
  }
  override f_dispose(): void {
    if (this.$_cardLayer) for (const part of [this.$_cardLayer, this.$_cardLayer2]) Tween.removeTweens(part);
    super.f_dispose();
  }
}
