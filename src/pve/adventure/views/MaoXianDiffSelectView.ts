/*
 * Builds one tappable line per difficulty, lowest first, and colours the required power by whether
 * the player's own power reaches it. A tap hands the line's text and the difficulty to the
 * callback from `f_setCallBack`, then closes the window.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { maoXianDiffSkin } from '../skins';

const LINE = { first: 7, height: 36 };
const LINE_STYLE = {
  x: 20,
  height: LINE.height,
  size: 22,
  textColor: GameColor.$_DARK,
  verticalAlign: 'middle',
  touchEnabled: true,
} as const;

type OnChoice = (line: string, difficulty: number) => void;

/** List of the difficulties with the power that each requires. The player chooses one of them. */
export class MaoXianDiffSelectView extends skinned(ScreenView, maoXianDiffSkin) {
  private onChoice: OnChoice | null = null;

  f_setCallBack(onChoice: OnChoice, owner?: object): void {
    // Bound to the owner, so that a plain method such as `MaoXianEnterView.onDifficulty` keeps its
    // `this`.
    this.onChoice = onChoice.bind(owner);
  }
  override f_configUI(): void {
    super.f_configUI();
    // Without the comparison function, `sort` compares numbers as text and puts 10 before 2.
    const difficulties = [...GameManager.cvo.f_getMaoXianMission().$_diffList.keys()].sort((a, b) => a - b);
    for (const difficulty of difficulties) this.addLine(difficulty);
    // Leaves the same margin above and below the lines: 5 difficulties give 2 * 7 + 36 * 5 = 194.
    this.$_lines.height = 2 * LINE.first + LINE.height * difficulties.length;
  }
  private addLine(difficulty: number): void {
    const need = GameManager.cvo.f_getMaoXianMission().f_getDiffCombat(difficulty);
    // The colour is only a hint. Lines that are too hard can be tapped too, so the callback has to
    // compare the power itself.
    const isStrongEnough = (models.$_role?.f_fight ?? 0) >= need;
    const name = `${word('maoXianIV67')}${difficulty} ${word('maoXianIV68')}`;
    // The position depends on the lines already added: y is 7 for the first and 43 for the second.
    const line = Object.assign(new Label(), LINE_STYLE, {
      // The first child is the background.
      y: LINE.first + LINE.height * (this.$_lines.numChildren - 1),
      width: this.$_lines.width - 2 * LINE_STYLE.x,
      html: name + HtmlUtil_T.f_addColorTag(`${need}`, isStrongEnough ? GameColor.$_GREEN2 : GameColor.$_RED),
    });
    this.$_lines.addChild(line);
    this.f_addE(line, EventType.TOUCH_TAP, () => {
      this.onChoice?.(`${name}${need}`, difficulty);
      this.close();
    });
  }
}
