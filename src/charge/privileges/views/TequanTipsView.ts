import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import { TequanTipsCMD } from '../messages';
import { TequanTipsViewSkin } from '../skins';

/** What a card has brought, by its id. */
const TEXTS: Readonly<Record<number, string>> = {
  1: 'chargeIV16',
  2: 'chargeIV17',
  3: 'chargeIV18',
  4: 'chargeIV19',
  5: 'chargeIV31',
};

/** A privilege card has run out. */
export class TequanTipsView extends skinned(ScreenView, TequanTipsViewSkin) {
  declare private id: number;

  override f_start(): void {
    super.f_start();
    this.id = 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onGo, this.$_go);
  }
  override f_show(id: number): void {
    super.f_show();
    this.id = id;
    const info = models.f_getTequan().f_getInfo(id);
    this.$_title.text = `${info.cvo?.$_name ?? ''}${word('chargeIV15')}`;
    this.$_medal.source = info.cvo ? `gztq_xuanzhang0${id}_png` : '';
    this.$_desc.html = TEXTS[id] ? word(TEXTS[id], ...info.values) : '';
  }

  private f_onGo(): void {
    this.clear();
    this.close();
    ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_TEQUAN, null, ViewOpenType_T.$_NONE);
  }
  private clear(): void {
    models.f_getTequan().f_showTips(this.id, false);
    send(TequanTipsCMD, { id: this.id });
  }
  /** Whoever taps beside it has seen it, too. */
  override f_hide(flag = false): boolean {
    if (flag) this.clear();
    return super.f_hide();
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
}
