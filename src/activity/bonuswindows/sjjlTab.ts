import { goTo } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { custom, type EngineEvent, EventType, Image, type Part, type Values } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { CompositePart } from '../../framework/ui/widgets/parts/CompositePart';
import { SjjlTabSkin } from './skins';

const SECOND = 1000;

/**
 * A button on the screen of a mode. It shows the bonus of the mode and opens the screen with all bonuses. The button
 * is hidden while the mode has no bonus.
 *
 *   $_bonus: sjjlTab(SjjlConst.$_ID_MAOXIAN, { x: 600, y: 100 }),
 *   this.$_bonus.bonusId = SjjlConst.f_getFubenId(type);
 */
export class SjjlTab extends CompositePart {
  #bonusId = 0;

  get bonusId(): number {
    return this.#bonusId;
  }
  set bonusId(v: number | undefined) {
    this.#bonusId = v ?? 0;
    this.dataChanged();
  }
  protected get defaultSkin() {
    return SjjlTabSkin;
  }
  protected show(): void {
    const info = models.f_getSjjl().f_getInfo(this.#bonusId);
    this.visible = !!info;
    if (!info) return;
    const [, icon, label] = this.pieces(Image);
    icon.source = info.cvo.$_icon;
    label.source = info.cvo.$_iconLabel;
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) Manager_T.$_render.f_add(this.dataChanged, this, SECOND);
    else if (e.type === EventType.REMOVED_FROM_STAGE) Manager_T.$_render.f_remove(this.dataChanged, this);
    else if (e.type === EventType.TOUCH_TAP) goTo(ViewId.SJJL, this.#bonusId);
  }
}

export const sjjlTab = (bonusId: number, set?: Values<SjjlTab>): Part<SjjlTab> => custom(SjjlTab, { bonusId, ...set });
