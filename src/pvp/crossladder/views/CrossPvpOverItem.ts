import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { CrossPvpOverItemSkin } from '../skins';

/** A player's score before and after a fight. */
export interface BattleScoreChangeData {
  $_nickName: string;
  $_lastScore: number;
  $_curScore: number;
}

const GAIN_COLOR = 0x26e300;
const LOSS_COLOR = 0xf32d2c;
/** Vertical position of the first row in pixels. */
const TOP = 498;
const GAP = 5;

/** Row of the result screen with a player's score and its change. */
export class CrossPvpOverItem extends skinned(EUIView_T, CrossPvpOverItemSkin) {
  f_setData({ $_nickName, $_lastScore, $_curScore }: BattleScoreChangeData, _index: number): void {
    const change = $_curScore - $_lastScore;
    this.$_scoreTxt.text = word('kuafu1v1IV5') + $_curScore;
    this.$_nameTxt.text = $_nickName;
    this.$_changeTxt.text = change > 0 ? `+${change}` : `${change}`;
    if (change) this.$_changeTxt.textColor = change > 0 ? GAIN_COLOR : LOSS_COLOR;
    this.$_arrow.visible = change !== 0;
    this.$_arrow.source = change > 0 ? 'comN1_img_up_png' : 'comN1_img_down_png';
  }
  /** Centres the row horizontally. `index` is its 0-based position from the top. */
  f_resize(index = 0, top = TOP): void {
    const x = Math.floor((Manager_T.$_stage.$_contentWidth - this.width) / 2);
    this.f_move(x, top + (this.height + GAP) * index);
  }
}
