import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { HeroMultiSelectView } from '../../growth/star/HeroMultiSelectView';
import type { StarSubject } from '../../growth/star/StarSubject';

/** The heroes that can be spent for the card that is being composed. */
export class HeroMultiSelectView3 extends HeroMultiSelectView {
  override f_getSubject(): StarSubject | undefined {
    return GameManager.$_model.f_getHeroHouse().f_subject;
  }
  override f_onClose(): void {
    Manager_T.$_view.f_hide(ViewId.HERO_MULTI_SELECT3);
  }
}
