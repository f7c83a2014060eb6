import { DungeonConst } from '../../../battle/flow/DungeonConst';
import type { Gains } from '../../../battle/flow/modes';
import { GameOverBase } from '../../../battle/results/GameOverBase';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import type { ItemEntry } from '../../../items/icons/BaseDiamond';
import { CONDITIONS, starsOf } from '../battle';
import { DiLaoOverWinSkin } from '../skins';
import type { DungeonDiLaoCVO } from '../tables';

/** Time in which a star appears, in milliseconds. The stars appear one after the other. */
const STAR_TIME = 600;

/** Result of a won fight, with the earned stars. */
export class DiLaoOverWinPanel extends skinned(GameOverBase, DiLaoOverWinSkin) {
  private gains: readonly ItemEntry[] = [];
  declare private replay: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    playSound('win');
    this.replay = this.resultButton(this.$_replay, this.$_replayLabel);
    this.resultButton(this.$_tongji, this.$_tongjiLabel);
    this.$_gainBack.url = GameManager.$_path.f_getCommPath('comm_overBg');
    this.drawStars();
    this.drawGains();
    models.f_getGame().f_afterBattle(true);
  }
  f_setData(gains?: Gains): void {
    this.gains = typeof gains === 'string' || !gains ? [] : gains;
    this.drawLater(this.drawGains);
  }
  private drawGains(): void {
    this.$_gains.items = this.gains;
  }
  private drawStars(): void {
    const { end } = this;
    const earned = end ? starsOf(end) : [];
    const goals = (end?.data as DungeonDiLaoCVO | undefined)?.$_conditionData ?? {};
    for (const [i, key] of CONDITIONS.entries()) {
      const n = i as 0 | 1 | 2;
      this[`$_text${n}`].text = DungeonConst.f_getCondDescript(key, goals[key] ?? 0) ?? '';
      if (!earned[i]) FilterUtil_T.f_setGrayFilter(this[`$_star${n}`]);
      this[`$_done${n}`].visible = !!earned[i];
      const star = this[`$_top${n}`];
      star.alpha = 0;
      if (i < earned.filter(Boolean).length) {
        Tween.get(star)
          .wait(i * STAR_TIME)
          .to({ alpha: 1 }, STAR_TIME);
      }
    }
  }

  override f_onBtnClick(button: EUIButton): void {
    if (button === this.replay) this.f_replay(ViewId.DI_LAO_OVER_WIN, true);
    else {
      this.f_showDamage(true);
      this.f_announce();
    }
  }
  override f____render(): void {
    this.$_cd.text = `${this.$__count}S`;
    if (this.$__count-- > 0) return;
    Manager_T.$_view.f_hide(ViewId.DI_LAO_OVER_WIN, false, true);
  }
  override f_dispose(): void {
    for (const star of [this.$_top0, this.$_top1, this.$_top2]) Tween.removeTweens(star);
    super.f_dispose();
  }
}
