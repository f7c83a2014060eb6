import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { mxwfTalkSkin } from '../skins';
import { type StoryChoice, type StoryTalkCVO, TriggerType } from '../storyTables';

/** Placeholder for the player's name in `$_name`. */
const PLAYER_NAME = '{hero}';
/** `$_headImg` of lines that the main role speaks. */
const MAIN_ROLE = '1';
/** `pos` of lines whose speaker is on the left. */
const LEFT = 1;
/** Distance by which the portrait extends beyond the edge of the screen. */
const PORTRAIT_MARGIN = 30;
const PORTRAIT_Y = 50;
/** The x position of a single answer, which is centred. */
const SINGLE_ANSWER_X = 210;

/** A dialogue at the bottom of the screen. The player taps to continue, or chooses an answer. */
export class NPCTalk extends skinned(ScreenView, mxwfTalkSkin) {
  private cvo: StoryTalkCVO | undefined;

  static f_show(id: number): void {
    open(ViewId.NPC_TALK, id);
  }
  override f_start(): void {
    super.f_start();
    controls.$_story.f_start();
  }

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_TIP;
  }
  override f_resize(): void {
    this.x = 0;
    this.y = Manager_T.$_stage.height - this.height;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onNext, this.$__click);
    this.button(this.f_onNext, this.$__bg);
    this.button(this.f_skip, this.$__skip);
    this.button(() => this.f_choose(0), this.$__choose1, this.$__clb1);
    this.button(() => this.f_choose(1), this.$__choose2, this.$__clb2);
    this.drawLater(this.f_drawData);
  }

  f_set(id: number): void {
    this.cvo = GameManager.cvo.f_getStoryTalk().f_getCVO(id);
    if (this.cvo) this.drawLater(this.f_drawData);
    else this.close();
  }
  private f_drawData(): void {
    const { cvo } = this;
    if (!cvo) return;
    this.$__name.text = cvo.$_name === PLAYER_NAME ? (models.$_role?.f_showNickName ?? '') : cvo.$_name;
    this.$__content.html = cvo.$_content;
    const [first, second] = cvo.$_select;
    this.$__choose.visible = !!first;
    this.$__arrow2.visible = !first;
    this.$__clb1.text = first?.[0] ?? '';
    this.$__clb2.text = second?.[0] ?? '';
    this.$__choose2.visible = this.$__clb2.visible = !!second;
    this.$__choose1.x = this.$__clb1.x = second ? 40 : SINGLE_ANSWER_X;
    this.$__skip.visible = !!cvo.$_canSkip;
    this.drawPortrait(cvo);
  }
  private drawPortrait({ $_headImg, pos }: StoryTalkCVO): void {
    this.$__imgG.visible = $_headImg !== '';
    if (!$_headImg) return;
    const mainCard = models.$_role?.$_career === 1 ? 2 : 1;
    const card = $_headImg === MAIN_ROLE ? mainCard : $_headImg;
    this.$__portrait.url = GameManager.$_path.f_getBigCard2Path(card);
    const isLeft = pos === LEFT;
    this.$__imgG.scaleX = isLeft ? 1 : -1;
    this.$__imgG.x = isLeft ? -PORTRAIT_MARGIN : Manager_T.$_stage.width + PORTRAIT_MARGIN;
    this.$__imgG.y = PORTRAIT_Y;
  }

  // Taps

  private f_onNext(): void {
    if (!this.cvo) this.close();
    else if (!this.cvo.$_select.length) this.goTo(this.cvo.$_turnTo);
  }
  private goTo(id: number): void {
    if (id > 0) this.f_set(id);
    else this.close();
  }
  private f_choose(index: number): void {
    const choice: StoryChoice | undefined = this.cvo?.$_select[index];
    if (!choice) return;
    const [, next, trigger] = choice;
    if (trigger > 0) f_trigger(trigger);
    this.goTo(next);
  }
  /** Skips to the next question, or ends the dialogue. Also ends it if the lines form a loop. */
  private f_skip(): void {
    const table = GameManager.cvo.f_getStoryTalk();
    const seen = new Set<StoryTalkCVO>();
    const after = ({ $_turnTo }: StoryTalkCVO) => ($_turnTo > 0 ? table.f_getCVO($_turnTo) : undefined);
    let line = this.cvo && after(this.cvo);
    while (line && !line.$_select.length && !seen.has(line)) {
      seen.add(line);
      line = after(line);
    }
    if (!line || seen.has(line)) this.close();
    else this.f_set(line.id);
  }

  /** A tap outside the dialogue continues it, like a tap on it. */
  override f_hide(flag = false): boolean {
    if (flag) {
      this.f_onNext();
      return false;
    }
    this.f_dispose();
    controls.$_story.end();
    return true;
  }
}

function f_trigger(id: number): void {
  const trigger = GameManager.cvo.f_getStoryTrigger().f_getCVO(id);
  if (trigger?.$_type === TriggerType.VIEW) Manager_T.$_view.f_show(trigger.$_param[0]);
}
