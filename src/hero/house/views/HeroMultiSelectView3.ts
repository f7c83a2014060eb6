import { models } from '../../../core/registry/models';
import type { CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroMultiSelectView } from '../../growth/star/HeroMultiSelectView';
import type { StarSubject } from '../../growth/star/StarSubject';

/** The heroes that can be spent for the card that is being composed. */
export class HeroMultiSelectView3 extends HeroMultiSelectView {
  override f_getSubject(): StarSubject | undefined {
    return models.f_getHeroHouse().f_subject;
  }
  /** The hint about where heroes come from stands there only when nobody fits. */
  override f_setData(needed: CardTupoOtherCntCVO): void {
    super.f_setData(needed);
  }
  override f_onClose(): void {
    this.close();
  }
}
