import { QualityConst } from '../../../../core/config/QualityConst';
import { open } from '../../../../core/links/open';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import type { Animation_T } from '../../../../framework/anim/Animation_T';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import type { ZhaomuBigCard } from '../../draw/views/ZhaomuBigCard';
import type { ZhaomuCard } from '../../draw/views/ZhaomuCard';
import { ZhaomuResultView } from '../../draw/views/ZhaomuResultView';
import { JyzhEvent } from '../JyzhConst';
import { eventArt, JyzhBigCard, JyzhCard } from './JyzhCards';

/** Milliseconds after which the first hero appears even if the light effect has not reached `$_EFF2_INDEX`. */
const MAX_WAIT = 5000;

/** The reveal of a draw at an event. A light effect plays for each hero. */
export class JyzhResultView extends ZhaomuResultView {
  /** Frame of the light effect at which the first hero appears. */
  static readonly $_EFF2_INDEX = 15;
  /** Frame at which the effect starts again for each further hero. */
  static readonly $_EFF1_INDEX = 28;

  protected override f_art(name: string, type?: string): PathInfo_T {
    return eventArt(name === 'beijing2' ? 'beijing' : name, type);
  }
  protected override f_isShowBigCard(item: ItemsModelInfo): boolean {
    return models.f_getJyzh().f_isShowBigCard(item);
  }
  protected override f_makeBigCard(): ZhaomuBigCard {
    return new JyzhBigCard(true);
  }
  protected override f_makeCard(): ZhaomuCard {
    return new JyzhCard();
  }
  protected override f_listenToCard(listener: () => void): void {
    this.f_addE(models.f_getJyzh(), JyzhEvent.$_CLOSE_BIG_CARD, listener);
  }
  protected override f_isRevealed(item: ItemsModelInfo): boolean {
    return this.$_list.length === 1 || item.f_quality >= QualityConst.$_PURPLE;
  }
  protected override get f_hasNoEffects(): boolean {
    return false;
  }
  protected override readonly f_soundDelay = 0;
  protected override f_makeOpening(): Animation_T {
    const light = this.f_effect('jyzhEffect', 128, 128);
    light.$_isStaticInterval = true;
    light.f_move(-70, -255);
    light.scaleX = 1.4;
    light.scaleY = 1.4;
    light.f_indexPlay((_, frame) => {
      if (frame >= JyzhResultView.$_EFF2_INDEX) this.f_showFirstHero();
    }, this);
    light.f_setPlayCompleteFun(this.f_showFirstHero, this);
    return light;
  }
  protected override f_open(): void {
    super.f_open();
    if (this.opening?.$_isLoadCompleted) this.after(MAX_WAIT, this.f_showFlash);
  }
  private f_showFirstHero(): void {
    if (this.$_list.length && !this.$_showIndex) this.f_showFlash();
  }
  override f_showFlash(): void {
    if (this.$_showIndex) this.opening?.f_gotoAndPlay(this.opening.f_getFrame(JyzhResultView.$_EFF1_INDEX) ?? 1);
    super.f_showFlash();
  }
  /** The light effect goes on behind the heroes. */
  protected override f_endOpening(): void {}
  override f_closeShowResult(): void {
    const list = this.$_list;
    if (list.length === 1) open(ViewId.JYZH_ONE_RESULT, list[0]);
    else open(ViewId.JYZH_TEN_RESULT, list);
    this.close();
  }
}
