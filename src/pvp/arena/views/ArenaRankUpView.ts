import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { ArenaEvent } from '../ArenaConst';
import type { ArenaModel } from '../ArenaModel';
import { ArenaRankUpViewSkin } from '../skins';

/** Key frame at which the text of the animated headline is complete. */
const COMPLETE_FRAME = 6;
const GAP = 10;

/** Announces a new best rank and its reward. */
export class ArenaRankUpView extends skinned(ScreenView, ArenaRankUpViewSkin) {
  /** False, so that a tap on the window closes it like a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_configUI(): void {
    super.f_configUI();
    const words = playEffect('hero_tupo_succ', this.$_words, 0, 0, () => {
      const frame = words.f_getFrame(COMPLETE_FRAME);
      if (frame) words.f_gotoAndStop(frame);
    });
    this.own(words);
  }
  f_setData([from, to, gains]: NonNullable<ArenaModel['$_rankTupo']>): void {
    this.$_best.text = `${to}`;
    this.$_rise.text = `${from - to}`;
    // Hide the number of ranks by which the player has risen if he had no rank before.
    this.$_rise.visible = this.$_riseText.visible = from > 0;
    for (const [i, icon, count] of [
      [0, this.$_money0, this.$_count0],
      [1, this.$_money1, this.$_count1],
    ] as const) {
      const [item, num] = gains[i] ?? [];
      const source = item && GameManager.cvo.f_getMoneyIcon().f_getByItem(item)?.$_source;
      icon.visible = count.visible = !!source;
      if (!source) continue;
      icon.source = source;
      count.text = GameUtil.f_getNumShortStr3(num ?? 0);
    }
    // Place the second reward to the right of the first one, whose width depends on its number.
    const iconToCount = this.$_count0.x - this.$_money0.x;
    this.$_money1.x = this.$_count0.x + this.$_count0.width + GAP;
    this.$_count1.x = this.$_money1.x + iconToCount;
  }
  /** Lets the guide continue on the arena screen, which this window no longer covers. */
  override f_dispose(): void {
    const arena = models.f_getArena();
    arena.$_rankTupo = null;
    super.f_dispose();
    const guide = models.f_getGuide();
    if (!guide.f_isToGuid(GuideConst.$_TYPE_ARENA_BACK)) return;
    guide.f_checkShowGuideModel();
    arena.raise(ArenaEvent.$_CLOSE_RANK_UP);
  }
}
