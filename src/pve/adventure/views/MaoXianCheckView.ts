import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { CellAction, MaoXianEvent } from '../MaoXianConst';
import { mxwf013Skin } from '../skins';
import type { MaoXianHandlerCVO } from '../tables';
import type { ChoosesHeroes } from './bottomMenu';
import { MaoXianHPGrid } from './MaoXianHPGrid';
import { payInstead } from './payInstead';

/** A gate that only lets heroes with enough stars pass. */
export class MaoXianCheckView extends skinned(ScreenView, mxwf013Skin) implements ChoosesHeroes {
  private cvo: MaoXianHandlerCVO | null = null;
  private cell = 0;
  declare private slot: MaoXianHPGrid;

  override f_configUI(): void {
    super.f_configUI();
    this.slot = this.addChild(this.own(new MaoXianHPGrid(true, 0, true)));
    this.slot.x = 245;
    this.slot.y = 286;
    this.button(this.confirm, this.$_ok);
    this.button(() => this.pay(), this.$_help);
  }
  f_setCvo(row: MaoXianHandlerCVO, cell: number): void {
    this.cvo = row;
    this.cell = cell;
    this.$_img.source = GameManager.cvo.f_getMaoXianEvent().f_getCVO(row.$_eventId)?.$_icon ?? null;
    this.$_des.text = word('maoXianIV74');
    this.$_money.source = `comN1_money_${row.$_cost?.$_type}_png`;
    this.$_price.text = `${row.$_cost?.num ?? 0}`;
    this.$_stars.stars = this.neededStars;
    this.drawNeed();
  }
  private get neededStars(): number {
    return this.cvo?.$_params[0] ?? 0;
  }
  private get isHeroSuitable(): boolean {
    const hero = this.slot.f_getInfo();
    return !!hero && hero.f_getStar() >= this.neededStars;
  }
  private drawNeed(): void {
    this.$_text.text = word('maoXianIV30', this.neededStars, Number(this.isHeroSuitable));
  }

  f_canPutIn(hero: ItemsModelInfo): boolean {
    const isHeroSuitable = hero.f_getStar() >= this.neededStars;
    if (!isHeroSuitable) FloatMsg.f_show(word('maoXianIV33'));
    return isHeroSuitable;
  }
  f_updateChooseList([hero]: readonly ItemsModelInfo[]): void {
    this.slot.f_setInfo(hero);
    this.$_hint.visible = !hero;
    this.drawNeed();
  }

  private confirm(): void {
    if (!this.slot.f_getInfo()) FloatMsg.f_show(word('maoXianIV25'));
    else if (!this.isHeroSuitable) FloatMsg.f_show(word('maoXianIV27'));
    else {
      controls.$_maoXian.f_sendHandlerEvent(this.cell, CellAction.HANDLED);
      this.close();
    }
  }
  private pay(): void {
    payInstead(this.cvo, this.cell);
    this.close();
  }
  override f_dispose(): void {
    models.f_getMaoXian().raise(MaoXianEvent.$_MXWF_BOTTOM_DISCONECT);
    super.f_dispose();
  }
}
