/*
 * Picks one checkpoint award and shows its picture, its description and a status line, with a glow
 * while something can be claimed. `f_start` builds the parts, listens to the role's dispatcher and
 * to the battle model, and calls `f_update`, which works everything out again from the claimed
 * awards and the current checkpoint. Nothing about the award is stored here, so repeated updates
 * do no harm. The "new" mark is separate and changes just through `f_updateNew`.
 */
import { BattleEvent } from '../../../battle/engine/BattleEvent';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { type Container, EventType } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EventFunManager } from '../../../framework/EventFunManager';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Container_T } from '../../../framework/ui/layered/Container_T';
import type { Image_T } from '../../../framework/ui/layered/Image_T';
import type { ImageRemote_T } from '../../../framework/ui/layered/ImageRemote_T';
import type { Text_T } from '../../../framework/ui/layered/Text_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Color_T } from '../../../framework/util/Color_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { isAwardClaimed, isPassed, sortedAwards } from '../progress';
import type { CheckPointCVO } from '../tables';
import { NewMark } from './NewMark';

/** Number of the tab on the goals screen where the player claims the awards. */
const AWARDS_TAB = '2';
/** X positions of the two lines of the award's description. The lines are vertical. */
const LINE_X = [-7, 18];
/** X position of a description with a single line. */
const SINGLE_LINE_X = 5.5;
/** Width and height of the area that reacts to taps. */
const TOUCH_SIZE = 175;

/** Shows the checkpoint award that the player can claim, or the next one. A tap opens the list of these awards. */
export class StageAward extends Container_T {
  declare private $_layer: Container;
  declare private icon: ImageRemote_T;
  declare private box: Image_T;
  declare private descBack: Image_T;
  declare private lines: Text_T[];
  declare status: Text_T;
  declare private glow: Animation_T | null;
  declare private mark: NewMark;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.glow = null;
    const { $_component: make } = Manager_T;
    const add = <T extends Image_T | Text_T>(part: T): T => this.f_addChild(part, this.$_layer);
    // This has to stay the first child, because `f_drawGlow` inserts the glow at index 1, directly
    // in front of it.
    add(make.f_createImage('main_award_dibg_png', -5, 100));
    this.icon = add(make.f_createImageRemote(42, 42));
    // Hidden, but its position counts: the mark is placed 17 to the right of it, and the guide
    // reads its x and y through `f_img`.
    this.box = add(make.f_createImage('battle_stage_box_png', 38, 38));
    this.box.visible = false;
    add(make.f_createImage('comS9_bg_line3_png', 18, 150, 120, 26));
    this.status = add(make.f_createText(-5, 150, 170, 22, Color_T.$_WHITE, 20, 'center', 2));
    this.descBack = add(make.f_createImage('comS9_bg_28_png', -10, -3, 56, 126));
    this.lines = LINE_X.map((x) => add(make.f_createText(x, 0, 25, 120, Color_T.$_WHITE, 20, 'center', 2)));
    // A line is 25 wide and the font size is 20, so one Chinese character fits per row and
    // wrapping makes the text vertical.
    for (const line of this.lines) line.f_wordWrap = true;
    this.mark = add(NewMark.make(GuideConst.$_GROUP_MAINLINE_BOX, this.box.x + 17, this.box.y));
    // The gaps between the pictures also react to taps.
    add(make.f_createImage('comS9_bg_an7_png', 0, 0, TOUCH_SIZE, TOUCH_SIZE)).alpha = 0;
    this.$_layer.touchEnabled = true;
    this.$_layer.on(EventType.TOUCH_TAP, this.f_click, this);
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun($_roleDispatcher, BattleEvent.$_BATTLE_CHECKPOINT_UPDATE, this.f_update, this);
    const battle = models.f_getBattle();
    EventFunManager.f_addFun(battle, BattleEvent.$_BATTLE_CP_STAGE_AWARD, this.f_update, this);
    this.f_update();
  }
  /** Invisible picture that marks the place to which the guide points. */
  get f_img(): Image_T {
    return this.box;
  }
  f_updateNew(): void {
    this.mark.f_updateNew();
  }

  f_update(): void {
    const table = GameManager.cvo.f_getCheckPoint();
    const awards = sortedAwards();
    // `sortedAwards` puts unclaimed ids first, in ascending order. With awards 10, 20 and 30 and
    // 10 claimed, the order is 20, 30, 10 and 20 is shown. If the first id is claimed, they all
    // are, and the last one, 30, is shown. An empty list looks up id 0.
    const row = table.f_getCVO((isAwardClaimed(awards[0]) ? awards.at(-1) : awards[0]) ?? 0);
    this.visible = !!row;
    if (!row) return;
    // Just the first item of the award gets a picture; an award without items clears the icon.
    const item = row.$_stageAward[0]?.cvo;
    this.icon.f_url = item ? GameManager.$_path.f_getIconPath(item.$_imgId1) : null;
    this.f_drawDesc(row);
    // Passed ids are those below the current checkpoint. If an unclaimed award is passed, the
    // smallest unclaimed one is too, so the glow belongs to the award shown.
    const canClaim = awards.some((id) => isPassed(id) && !isAwardClaimed(id));
    this.f_drawGlow(canClaim);
    // Smallest award still ahead, named in the status line if nothing can be claimed. At
    // checkpoint 25, awards 10, 20 and 30 give 30; at checkpoint 31 there is none and the last
    // text appears.
    const next = awards.filter((id) => !isPassed(id)).sort((a, b) => a - b)[0];
    this.status.f_color = canClaim ? GameColor.$_GREEN3 : Color_T.$_WHITE;
    if (canClaim) this.status.f_htmlText = word('commonIV84');
    else this.status.f_htmlText = next ? word('commonIV85', table.f_getCVO(next)?.$_name) : word('commonIV97');
  }
  private f_drawDesc({ $_stageAwardDesc: [first, second] }: CheckPointCVO): void {
    const [firstLine, secondLine] = this.lines;
    // An empty second string still counts as a pair; just a missing one centres the first line.
    const isPair = second !== undefined;
    firstLine.f_text = first;
    firstLine.f_verticalAlign = isPair ? 'top' : 'middle';
    firstLine.x = isPair ? LINE_X[0] : SINGLE_LINE_X;
    secondLine.f_text = second ?? '';
    secondLine.f_verticalAlign = 'bottom';
    this.descBack.visible = isPair || !!first;
  }
  private f_drawGlow(isOn: boolean): void {
    // Leaves a running glow alone, so that frequent updates do not restart the effect.
    if (isOn === !!this.glow) return;
    if (this.glow) this.f_removeChild(this.glow, true);
    this.glow = null;
    if (!isOn) return;
    this.glow = GameManager.$_animation.f_createEffect('checkpoint_award_guang', false);
    this.glow.f_move(88, 88);
    // Index 1 is in front of the background and behind the icon.
    this.f_addChildAt(this.glow, 1, this.$_layer);
  }

  /**
   * The guide calls this method too when it points to the award, so a tap and a guided click take
   * the same path.
   */
  f_click(): void {
    playSound('main_icon_click');
    ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_AIM_TASK, [AWARDS_TAB]);
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_MAINLINE_BOX);
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    // This listener was added to the layer directly, not through `EventFunManager`, so it needs
    // its own removal with the same function and object.
    this.$_layer.off(EventType.TOUCH_TAP, this.f_click, this);
    this.glow = null;
    super.release();
  }
}
