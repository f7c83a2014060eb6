import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { playEffect } from '../../core/resources/playEffect';
import { type Container, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import type { GameOverWin } from './GameOverWin';

/** Width of the full bar. */
const BAR_WIDTH = 398;
/** Milliseconds of the animation for one level. */
const FILL_TIME = 500;
/** A gain up to this ratio of the level's experience is shown without animation. */
const MIN_ANIMATED_RATIO = 0.05;
/** Position of the level-up effect. */
const EFFECT = { x: 403, y: 799 };

type Parts = Container & Pick<GameOverWin, '$__mask' | '$__value'>;

/** Experience bar on the result screen. It is filled by the gained experience, level by level. */
export class ExpBar {
  /** Level that the bar shows. */
  private $__startLv: number;
  /** Experience in this level before the animation. */
  private $__startV: number;
  /** Part of the gained experience that belongs to the next levels. -1 if the bar stays at the shown level. */
  private $__getExp = 0;
  private effect: Animation_T | null = null;

  constructor(private readonly parts: Parts) {
    const { $_startLv, $_startExp } = models.f_getBattle();
    this.$__startLv = $_startLv || (models.$_role?.f_level ?? 0);
    this.$__startV = $_startExp || 0;
  }

  /** Fills the bar of the present level by this gain. Continues with the next level if the bar becomes full. */
  f_doAnim(gain: number): void {
    const { $__mask: mask } = this.parts;
    const levels = GameManager.cvo.f_getExp();
    const row = levels.f_getInfo(this.$__startLv);
    // Tables can contain 0 for the highest level. Then use the same number as the bar at the top of the home screen.
    const need = row && (row.exp || levels.f_maxExp);
    if (!need) return;
    // At the highest level, the role can have more experience than the bar shows.
    mask.width = Math.min(BAR_WIDTH, Math.ceil((BAR_WIDTH * this.$__startV) / need));
    const width = Math.ceil((Math.min(need, this.$__startV + gain) / need) * BAR_WIDTH);
    const surplus = this.$__startV + gain - need;
    this.$__getExp = surplus >= 0 && this.$__startLv < levels.f_maxLv ? surplus : -1;
    const showValue = (value: number) => {
      this.parts.$__value.text = `${value}/${need}`;
    };
    if (gain / need <= MIN_ANIMATED_RATIO) {
      const { exp = 0 } = models.$_role ?? {};
      // The server may send the new experience later. After a new level, only the server knows it.
      const isOld = surplus < 0 && exp === models.f_getBattle().$_startExp;
      showValue(isOld ? this.$__startV + gain : exp);
      mask.width = width;
      return;
    }
    const onChange = () => showValue(Math.floor((mask.width / BAR_WIDTH) * need));
    onChange();
    const reached = Math.min(need, this.$__startV + gain);
    Tween.get(mask, { onChange })
      .to({ width }, FILL_TIME)
      .call(() => {
        showValue(reached);
        this.f_checkContinue();
      });
  }
  f_checkContinue(): void {
    if (this.$__getExp < 0) return;
    this.effect = playEffect('exp_eff', this.parts, EFFECT.x, EFFECT.y, this.f_continue, this);
  }
  /** Begins with the next level. */
  f_continue(): void {
    this.effect?.f_pool();
    this.effect = null;
    this.$__startLv++;
    this.$__startV = 0;
    this.f_doAnim(this.$__getExp);
  }

  f_dispose(): void {
    Tween.removeTweens(this.parts.$__mask);
    this.effect?.f_pool();
    this.effect = null;
  }
}
