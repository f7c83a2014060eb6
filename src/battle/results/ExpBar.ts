import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { playEffect } from '../../core/resources/playEffect';
import { type Container, Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import type { GameOverWin } from './GameOverWin';

const WIDTH = 398;
const FILL = 500;
/** Ratio of the level's experience below which the bar changes without animation. */
const MIN_ANIMATED_RATIO = 0.05;
const EFFECT = { x: 403, y: 799 };

type Parts = Container & Pick<GameOverWin, '$__mask' | '$__value'>;

/** Experience bar of a victory. It fills up level by level. */
export class ExpBar {
  private $__startLv: number;
  private $__startV: number;
  /**
   * Gained experience that remains for the next level after this one has been filled; -1 if the gain does not fill this
   * level.
   */
  private $__getExp = 0;
  private effect: Animation_T | null = null;

  constructor(private readonly parts: Parts) {
    const { $_startLv, $_startExp } = models.f_getBattle();
    this.$__startLv = $_startLv || (models.$_role?.f_level ?? 0);
    this.$__startV = $_startExp || 0;
  }

  f_doAnim(gain: number): void {
    const { $__mask: mask } = this.parts;
    const need = GameManager.cvo.f_getExp().f_getInfo(this.$__startLv)?.exp;
    if (!need) return;
    mask.width = Math.ceil((WIDTH * this.$__startV) / need);
    const width = Math.ceil((Math.min(need, this.$__startV + gain) / need) * WIDTH);
    const rest = this.$__startV + gain - need;
    this.$__getExp = rest >= 0 ? rest : -1;
    const write = (value: number) => {
      this.parts.$__value.text = `${value}/${need}`;
    };
    if (gain / need <= MIN_ANIMATED_RATIO) {
      write(models.$_role?.exp ?? 0);
      mask.width = width;
      return;
    }
    const onChange = () => write(Math.floor((mask.width / WIDTH) * need));
    onChange();
    const reached = Math.min(need, this.$__startV + gain);
    Tween.get(mask, { onChange })
      .to({ width }, FILL)
      .call(() => {
        write(reached);
        this.f_checkContinue();
      });
  }
  f_checkContinue(): void {
    if (this.$__getExp < 0) return;
    this.effect = playEffect('exp_eff', this.parts, EFFECT.x, EFFECT.y, this.f_continue, this);
  }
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
