import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { type EngineEvent, EventType, skinned, Tween } from '../../../engine';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { Diamond } from '../../../items/icons/Diamond';
import type { AimTaskGodData } from '../AimTaskGodData';
import { GodSlotSkin } from '../skins';

const READY_COLOR = '#26e400';
const MISSING_COLOR = '#FFF3D5';
/** Duration in milliseconds in which the "+" grows or shrinks. */
const PULSE_TIME = 300;
/** Duration in milliseconds in which the glow shrinks. */
const SHRINK_TIME = 800;

/** A slot of an artifact. A tap fills it if the player has the part, otherwise it opens the tip of the part. */
export class GodSlot extends skinned(EUIView_T, GodSlotSkin) {
  declare private info: AimTaskGodData;
  declare $_slot: number;

  f_setData(info: AimTaskGodData, slot: number): this {
    this.info = info;
    this.$_slot = slot;
    return this;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { info, $_slot: slot } = this;
    const item = info.cvo?.f_getItem(slot);
    const isFilled = info.f_getActiveProgress(slot);
    const isReady = models.f_getAimTask().f_isSlotReady(info.id, slot);
    this.$_icon.visible = !isReady;
    this.$_icon.item = item;
    this.$_icon.gray = !isFilled;
    for (const part of [this.$_ready, this.$_add, this.$_red]) part.visible = isReady;
    if (isReady) {
      const [large, small] = [
        { scaleX: 1.2, scaleY: 1.2 },
        { scaleX: 1, scaleY: 1 },
      ];
      Tween.get(this.$_add, { loop: true }).to(large, PULSE_TIME).to(small, PULSE_TIME);
    }
    const color = isFilled || isReady ? READY_COLOR : MISSING_COLOR;
    const text = info.cvo?.f_getDesc(slot) ?? '';
    const link = info.cvo?.f_getLink(slot);
    this.$_desc.html = link
      ? HtmlUtil_T.f_addColorUATag(text, color, `1|${link}`)
      : HtmlUtil_T.f_addColorTag(text, color);
    this.button(() => {
      if (isReady) controls.$_aimTask.f_reqActiveGod(info.id, slot);
      else if (item?.cvo) Diamond.f_showItemInfoTips(item.cvo, null, 1);
    }, this.$_touch);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_desc, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO),
    );
  }
  /** Replaces the slot by a glow that shrinks, while the artifact is being awakened. */
  f_glow(): void {
    for (const part of this.$children) part.visible = part === this.$_glow;
    Tween.get(this.$_glow).to({ scaleX: 0, scaleY: 0 }, SHRINK_TIME);
  }
  override f_dispose(): void {
    for (const part of [this.$_add, this.$_glow]) if (part) Tween.removeTweens(part);
    super.f_dispose();
  }
}
