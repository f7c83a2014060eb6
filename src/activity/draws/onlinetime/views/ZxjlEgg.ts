import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../../framework/util/DateUtil_T';
import { zxjlEggSkin } from '../skins';

const BIG_SCALE = 1.8;
const GLOW = { small: 0.98, big: 1.26, turn: -10 };
const twoDigits = DateUtil_T.f_getFormatValue;

export interface EggLook {
  /** Picture without its file extension. */
  picture: string;
  glows: boolean;
  /** True if the required online time has been reached, also after the egg has been broken. */
  isReached: boolean;
  isBroken: boolean;
  /** Text with the requirement of a small egg. */
  des: string;
  /** Seconds until the egg can be broken. Only set for the next egg. */
  wait?: number;
}

export class ZxjlEgg extends skinned(EUIView_T, zxjlEggSkin) {
  constructor(readonly isBig: boolean) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { isBig, $_glow } = this;
    this.scaleX = this.scaleY = isBig ? BIG_SCALE : 1;
    $_glow.scaleX = $_glow.scaleY = isBig ? GLOW.big : GLOW.small;
    $_glow.rotation = isBig ? GLOW.turn : 0;
  }
  show({ picture, glows, isReached, isBroken, des, wait }: EggLook): void {
    this.$_egg.source = `${picture}_png`;
    this.$_glow.visible = glows && !isBroken;
    this.$_mark.visible = isReached && !isBroken && !this.isBig;
    this.$_des.html = isReached || isBroken || this.isBig ? '' : des;
    this.$_wait.text = wait === undefined ? '' : `${twoDigits(Math.floor(wait / 60))}:${twoDigits(wait % 60)}`;
  }
}
