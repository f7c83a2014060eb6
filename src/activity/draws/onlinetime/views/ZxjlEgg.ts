import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../../framework/util/DateUtil_T';
import { zxjlEggSkin } from '../skins';

const BIG_SCALE = 1.8;
/** Scale of the light around an egg. Around the big egg, it is also rotated by `bigRotation` degrees. */
const GLOW = { smallScale: 0.98, bigScale: 2.4, bigRotation: -10 };
const twoDigits = DateUtil_T.f_getFormatValue;

export interface EggLook {
  /** Picture without its file extension. */
  picture: string;
  /** True if there is a light around the egg. Broken eggs never have one. */
  glows: boolean;
  /** True if the player has been online for the required time. Stays true after he has broken the egg. */
  isReached: boolean;
  isBroken: boolean;
  /** Text with the requirement of a small egg. */
  des: string;
  /** Seconds until `isReached` becomes true. Only set for the first egg for which it is still false. */
  secondsLeft?: number;
}

export class ZxjlEgg extends skinned(EUIView_T, zxjlEggSkin) {
  constructor(readonly isBig: boolean) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { isBig, $_glow } = this;
    this.scaleX = this.scaleY = isBig ? BIG_SCALE : 1;
    $_glow.scaleX = $_glow.scaleY = isBig ? GLOW.bigScale / BIG_SCALE : GLOW.smallScale;
    $_glow.rotation = isBig ? GLOW.bigRotation : 0;
  }
  show({ picture, glows, isReached, isBroken, des, secondsLeft }: EggLook): void {
    this.$_egg.source = `${picture}_png`;
    this.$_glow.visible = glows && !isBroken;
    this.$_mark.visible = isReached && !isBroken && !this.isBig;
    this.$_des.html = isReached || isBroken || this.isBig ? '' : des;
    this.$_wait.text =
      secondsLeft === undefined ? '' : `${twoDigits(Math.floor(secondsLeft / 60))}:${twoDigits(secondsLeft % 60)}`;
  }
}
