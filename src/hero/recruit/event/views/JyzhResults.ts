/*
 * Adapts the result views of normal recruiting, for one hero and for ten, to events. `forEvents`
 * puts the same overrides on either base class, and the two exported classes differ in base, view
 * id and resizing. Event and prices come from the model, where `Jyzh2View` has stored them.
 */
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import type { DrawPrices } from '../../draw/costs';
import type { ZhaomuCard } from '../../draw/views/ZhaomuCard';
import type { ZhaomuCostBtn } from '../../draw/views/ZhaomuCostBtn';
import { ZhaomuOneResult } from '../../draw/views/ZhaomuOneResult';
import { ZhaomuTenResult } from '../../draw/views/ZhaomuTenResult';
import { eventArt, JyzhCard } from './JyzhCards';
import { JyzhCostBtn } from './JyzhCostBtn';

/** Returns a subclass of a result view of normal recruiting, with the prices, pictures and requests of an event. */
function forEvents<B extends new () => ZhaomuOneResult | ZhaomuTenResult>(Base: B, view: number) {
  // The cast gives TypeScript one concrete class to check the overrides against. At run time the
  // class extends whichever `Base` was passed.
  return class extends (Base as new () => ZhaomuOneResult) {
    override get f_viewID(): number {
      return view;
    }
    protected override f_art(): PathInfo_T {
      return eventArt('beijing', 'jpg');
    }
    protected override get f_light(): string {
      return '';
    }
    protected override f_makeCard(): ZhaomuCard {
      return new JyzhCard();
    }
    protected override f_makeCostBtn(): ZhaomuCostBtn {
      return new JyzhCostBtn(this.isOnce);
    }
    protected override get f_prices(): DrawPrices | null {
      return models.f_getJyzh().f_getZhaomuCVO();
    }
    protected override get f_isGuided(): boolean {
      return false;
    }
    protected override f_onFinish(): void {}
    /**
     * The stored result is cleared only if the player leaves without drawing again.
     */
    protected override f_onDisposed(drawsAgain: boolean): void {
      if (!drawsAgain) models.f_getJyzh().f_clearZhaomuResult();
    }
  } as unknown as B;
}

export class JyzhOneResult extends forEvents(ZhaomuOneResult, ViewId.JYZH_ONE_RESULT) {}
export class JyzhTenResult extends forEvents(ZhaomuTenResult, ViewId.JYZH_TEN_RESULT) {
  override f_resize(): void {
    super.f_resize();
    // Cancels the view's own offset, so the button starts one pixel left of the parent's origin.
    // It needs the `x` that holds after `super.f_resize()`.
    this.$_btnClose.x = -this.x - 1;
  }
}
