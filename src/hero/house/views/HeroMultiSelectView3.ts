import { models } from '../../../core/registry/models';
import type { CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroMultiSelectView } from '../../growth/star/HeroMultiSelectView';
import type { StarSubject } from '../../growth/star/StarSubject';

/** Window in which the player selects the material heroes for composing a hero. */
export class HeroMultiSelectView3 extends HeroMultiSelectView {
  readonly staysClosed = true;

  override f_getSubject(): StarSubject | undefined {
    return models.f_getHeroHouse().f_subject;
  }
  /** Ignores the parameter `showHint` of the base class, because this window never shows the hint below the list. */
  override f_setData(needed: CardTupoOtherCntCVO): void {
    super.f_setData(needed);
  }
  override f_onClose(): void {
    this.close();
  }
}
