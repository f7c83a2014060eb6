import { goTo } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { playSound } from '../../core/resources/playSound';
import { ViewId } from '../../core/ViewId';
import { EventType, skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedId } from '../../home/red/RedId';
import { DungeonConst } from '../flow/DungeonConst';
import { modes } from '../flow/modes';
import { State } from '../flow/State';
import { placeExitButton, placeSmallButtons } from './buttonPositions';
import { GameOverBase } from './GameOverBase';
import { GameOverFailSkin } from './skins';

/** Milliseconds between the closing of this screen and the offer for the first recharge. */
const OFFER_DELAY = 200;

/** Screens where heroes become stronger. `HUISHOU` opens with its tab for composing equipment. */
const WAYS = [ViewId.HERO, ViewId.HUISHOU, ViewId.ZHAOMU, ViewId.SHENWEN_MAIN] as const;

/** Result screen for defeats. Leads to screens where the player can make his heroes stronger. */
export class GameOverFail extends skinned(GameOverBase, GameOverFailSkin) {
  declare $__btnExit: EUIButton;
  declare $__btnNext: EUIButton;
  declare $__btnReplay: EUIButton;
  declare $__btnTongji: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    playSound('lose');
    this.$__btnExit = this.resultButton(this.$__btnExitBack, this.$__btnExitLabel);
    this.$__btnNext = this.resultButton(this.$__btnNextBack, this.$__btnNextLabel);
    this.$__btnReplay = this.resultButton(this.$__btnReplayBack, this.$__btnReplayLabel);
    this.$__btnTongji = this.resultButton(this.$__btnTongjiBack, this.$__btnTongjiLabel);
    this.$__btnExit.f_touchEnabled = false;
    this.open1.play();
    this.$__clickDes.x = this.$__count > 0 ? 263 : 284;
    this.$__cdTxt.visible = this.fight.countDown > 0;

    const clicks = [this.$__click1, this.$__click2, this.$__click3, this.$__click4];
    for (const [i, click] of clicks.entries()) {
      click.touchEnabled = true;
      this.f_addE(click, EventType.TOUCH_TAP, () => this.f___onClick(WAYS[i]));
    }
    const texts = [this.$__content1, this.$__content2, this.$__content3, this.$__content4];
    for (const [i, text] of texts.entries()) HtmlUtil_T.f_setHtml(text, word(`commonIV${64 + i}`));
    HtmlUtil_T.f_setHtml(this.$__descTxt, word('commonIV144'));
    models.f_getGame().f_afterBattle(false);
  }
  override f_draw(): void {
    super.f_draw();
    if (!this.f_isInvalid(InvalidationType_T.$_DATA)) return;
    const { replay, damage } = this.fight.buttons;
    this.$__btnNext.f_visible = !!modes.of(this.$__sceneType).again;
    this.$__btnReplay.f_visible = replay;
    this.$__btnTongji.f_visible = damage;
    placeExitButton(this.$__btnExit, this.$__btnNext.f_visible);
    placeSmallButtons([
      [this.$__btnReplay, this.$__btnReplayLabel],
      [this.$__btnTongji, this.$__btnTongjiLabel],
    ]);
  }

  override f_onBtnClick(button: EUIButton): void {
    const mode = modes.of(this.$__sceneType);
    if (button === this.$__btnNext) this.f_goOn(ViewId.GAME_OVER_FAIL, () => mode.again?.());
    else if (button === this.$__btnReplay) this.f_replay(ViewId.GAME_OVER_FAIL, false);
    else if (button === this.$__btnTongji) this.f_showDamage(false);
  }
  /** Opens a screen where heroes become stronger. When that screen closes, the screen of the mode opens again. */
  f___onClick(view: number): void {
    const back = DungeonConst.f_backAfterGameOver(this.$__sceneType);
    const { model } = this;
    models.f_getScene().f_backLastScene();
    // A locked screen does not open.
    if (Manager_T.$_view.f_show(view)) Manager_T.$_view.f_addToFromArgs(view, back);
    this.f_announce();
    model.f_battleType = State.$_AUTO_HOOK;
    this.close();
  }

  override f____render(): void {
    this.$__cdTxt.text = `${this.$__count}S`;
    if (this.$__count-- > 0) return;
    this.record.f_isReplayRecord = false;
    Manager_T.$_view.f_hide(ViewId.GAME_OVER_FAIL, false, true);
  }

  override f_dispose(): void {
    super.f_dispose();
    if (models.red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_FIRST_CHARGE)) {
      Manager_T.$_render.f_add(offer, offer, OFFER_DELAY, 1);
    }
  }
}

/** Shows the offer for the first recharge after the first defeat. */
function offer(): void {
  const { $_GROUP_FIRST_CHARGE, $_TYPE_HOME_FIRST_CHARGE } = GuideConst;
  if (!models.f_getGuide().f_checkToGuideTips($_GROUP_FIRST_CHARGE, $_TYPE_HOME_FIRST_CHARGE)) return;
  goTo(ViewId.CHAOZHISHOUCHONG);
}
