/*
 * Draws one point of the seal map and lets the player fight for it or send one of three ready-made
 * comments. f_show sets the id, and f_drawData then reads the table row and the live point from
 * the model, again after each followed model event. A challenge takes two steps: challenge()
 * stores the id in the model and sends a request, and startFight opens the battle once the model
 * raises its challenge event. A tap on a comment only sends it; the moving text is created by a
 * separate model event.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { enterSealFight } from '../battle';
import { comments, FyywEvent, SealMapConstant } from '../FfywConst';
import type { FyywInfo, PointState } from '../records';
import { fyyw2Skin, fyywdanmuskin } from '../skins';
import type { FfywInfoCVO } from '../tables';
import { extraChallengeItem, FyywTipView, showExtraChallengeItem } from './FyywTipView';

/**
 * Width of the bar at full HP. A ratio of 0.5 gives 113.
 */
const HP_WIDTH = 226;
/** Players cannot attack the holder of a point in the last seconds before he gets its reward (`ownedTime`). */
const PROTECTED_SECONDS = 60;
/** Comments move from right to left, each at a random height. `from` and `to` are x positions. */
const COMMENT_PATH = { from: 730, to: -730, top: 200, height: 160, ms: 10_000 };
const TEN_THOUSAND = 10_000;
/** Styles of the buttons for the comments. */
const buttonStyles = {
  normal: { source: 'comS9_bg_liang5_png', width: 364, height: 39, y: [843, 908, 975], color: 0x5d3b17 },
  selected: { source: 'fyyw_xuanzhong2_png', width: 381, height: 54, y: [836, 902, 968], color: 0xe88011 },
} as const;
/** X positions of the three buttons. The index is the selected comment, 0 if there is none. */
const BUTTON_X = [
  [285, 285, 285],
  [278, 286, 285],
  [285, 278, 285],
  [285, 286, 278],
];

/**
 * Looked up at each call, so loading this module doesn't yet touch the registry.
 */
const model = () => models.f_getFyyw();
const table = () => GameManager.cvo.f_getFyyw();

/** A comment of a player. */
class FyywDanMuView extends skinned(EUIView_T, fyywdanmuskin) {
  f_setData(text: string): void {
    this.$_txt.text = text;
  }
}

/** Screen of one point of the seal map, with the buttons for challenges and comments. */
export class FyywChallengeView extends skinned(PersistentView, fyyw2Skin) {
  /** Id of the point. */
  id = 0;
  /** Selected comment, 0 if there is none. */
  $_chooseTip = 0;
  /** Time of the player's last comment in server seconds, 0 if there is none. */
  $_sendTime = 0;
  /** Comments that are moving across the screen. */
  $_danmu: Set<FyywDanMuView> = new Set();

  /**
   * A view that is already on screen keeps its point, because a new id is taken only while it has
   * no parent. Without an argument the last id stays.
   */
  override f_show(id = this.id): void {
    if (!this.parent) this.id = id;
    super.f_show();
    // f_configUI draws too, but a view that was built earlier needs this call to show its new id.
    if (this.$_isDrawInit) this.f_drawData();
  }
  override f_getBackData(): unknown[] {
    return [this.id];
  }
  private get row(): FfywInfoCVO | undefined {
    return table().f_getInfo(this.id);
  }
  private get point(): FyywInfo | undefined {
    return model().f_getPoint(this.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getFfywPath('bg2');
    this.$_hidden0.url = GameManager.$_path.f_getHeadPath('11000');
    this.$_hidden1.url = GameManager.$_path.f_getHeadPath('11001');
    // The grey picture stands for an empty place. f_drawData shows it only while the point has no
    // holder.
    FilterUtil_T.f_setGrayFilter(this.$_kong);
    this.button(this.challenge, this.$_btn0);
    this.button(showExtraChallengeItem, this.$_jiabtn0);
    this.button(this.goBack, this.$_closebtn);
    this.f_updateChooseTip();
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_COUNT, $_TIMEOVER, $_ONE_INFO, $_ALL_INFO, $_CHALLENGE, $_DANMU } = FyywEvent;
    // Redraw also when the holder changes. Otherwise the player would challenge one player and fight another.
    this.follow(model(), [$_COUNT, $_TIMEOVER, $_ONE_INFO, $_ALL_INFO], this.f_drawData);
    this.followHoldings(this.drawItem);
    this.f_addE(model(), $_COUNT, this.showAddedChallenge);
    this.f_addE(model(), $_CHALLENGE, this.startFight);
    this.f_addE(model(), $_DANMU, () => this.showComment(model().$_danmuId));
    this.f_addE(this.$_headLayer, EventType.TOUCH_TAP, this.openHolder);
    for (const n of [1, 2, 3]) this.f_addE(this.commentButton(n)[0], EventType.TOUCH_TAP, () => this.sendComment(n));
  }
  /**
   * A tween that is still running would later call the function that disposes its comment.
   * Removing the tweens first means that these comments are disposed here and not a second time.
   */
  override f_dispose(): void {
    for (const comment of this.$_danmu) {
      Tween.removeTweens(comment);
      comment.f_dispose();
    }
    this.$_danmu.clear();
    super.f_dispose();
  }

  private f_drawData(): void {
    const { row, point } = this;
    // Without a table row nothing is redrawn. A missing point, in contrast, is drawn with full HP
    // and no holder.
    if (!row) return;
    this.$_bossname.text = word('ffywIV2', row.$_name);
    this.$_bosslevel.text = word('ffywIV1', row.f_level);
    this.$_power.value = row.$_power;
    this.$_boss.look = row.f_look;
    const ratio = point?.f_hpRatio ?? 1;
    // Text and bar are both rounded down, so slightly wounded monsters don't look untouched: a
    // ratio of 0.999 gives 99% and a width of 225.
    this.$_bloodtext.text = `${Math.floor(100 * ratio)}%`;
    this.$_bloodbar.width = ratio >= 1 ? HP_WIDTH : Math.floor(HP_WIDTH * ratio);
    this.$_scrollerContain0.items = row.$_award;
    this.$_scrollerContain1.items = row.f_drops;

    this.drawState(point?.f_state);
    const holder = point?.player ?? null;
    this.$_kong.visible = !holder;
    this.$_holder.visible = !!holder;
    this.$_holder.player = holder;
    this.$_playername.text = holder?.name ?? word('ffywIV12');
    this.$_playerlevel.text = holder ? word('ffywIV1', point?.$_rolelev) : '';
    this.drawItem();
  }
  /** Shows how many items for additional challenges the player owns. */
  private drawItem(): void {
    const item = extraChallengeItem();
    this.$_item.source = GameManager.cvo.f_getMoneyIcon().f_getByItem(item.id)?.$_source ?? '';
    // Counts from 10,000 on are shown in whole units of ten thousand, rounded down: 25,999 becomes
    // 2 with the unit word after it, while 9,999 is written out.
    const isMany = item.held >= TEN_THOUSAND;
    this.$_itemcount.text = isMany ? Math.floor(item.held / TEN_THOUSAND) + word('ffywIV11') : `${item.held}`;
  }
  /**
   * An undefined state hides all five badges and disables the fight button.
   */
  private drawState(state: PointState | undefined): void {
    const isOwn = !!this.point?.isOwn;
    this.$_yifengyin.visible = state === 'sealed';
    this.$_yitaopao.visible = state === 'escaped';
    this.$_zhanlinzhong.visible = state === 'occupying';
    this.$_wodezhanlin.visible = state === 'occupied' && isOwn;
    this.$_yizhanlin.visible = state === 'occupied' && !isOwn;
    const canFight = state === 'present' || state === 'occupying';
    this.$_btn0.back = canFight ? Pic.BUTTON : Pic.BUTTON_GREY;
    this.$_btn0.touchEnabled = canFight;
    // The label depends on who holds the point and not on its state, so it can ask for a challenge
    // while the button is grey.
    const isOthers = !!this.point?.$_roleid && !isOwn;
    this.$_btn0.word = isOthers ? 'label_ffyw_tzzlr_png' : 'label_btn2_fengyin_png';
  }

  // Challenge

  private challenge(): void {
    const { id, point } = this;
    const control = controls.$_fyyw;
    // A tap during a pending request must end before the next line. Otherwise the stored id would
    // change and startFight could ignore the answer for the earlier point.
    if (control.f_isWaiting) return;
    model().$_chooseId = id;
    const { f_left, f_total, f_reserved, f_now } = model();
    // The order of the cases matters. The player's own point comes first, so the number of
    // challenges left doesn't stop him there. Next come the two checks of that number, then the
    // protected time, and only then is a request sent. With an ownedTime of 1000, an occupied
    // point is refused from second 940 on, since 940 + 60 >= 1000.
    if (point?.isOwn) control.f_ischeckBattle(id);
    else if (f_left <= 0) this.offerExtraChallenge(word('ffywIV22'));
    else if (f_left <= f_reserved)
      this.offerExtraChallenge(word('ffywIV19', f_total, 1, extraChallengeItem().row?.f_colorName ?? ''));
    else if (point?.$_occupy && f_now + PROTECTED_SECONDS >= point.ownedTime) FloatMsg.f_show(word('ffywIV24'));
    else if (point?.$_roleid) control.f_playerSendInfo(id);
    else control.f_ischeckBattle(id);
  }
  /**
   * The window only offers the item. The challenge itself isn't continued, so the player has to
   * tap the button again afterwards.
   */
  private offerExtraChallenge(text: string): void {
    Manager_T.$_tip.f_show(FyywTipView).f_setData(text);
  }
  /** Called when the server has said whether the player may fight the monsters. */
  private startFight(): void {
    // Ignores an answer for a point other than the one on this screen.
    if (model().$_chooseId !== this.id) return;
    const fight = model().f_getBattkeInfo(this.id);
    // A permission without any entries in the fight's items leads to the same message as a
    // refusal.
    if (model().$_isChallenge && fight.$_items.length) enterSealFight(fight);
    else FloatMsg.f_show(word('ffywIV17'));
  }
  /** Shows a message if an item has added a challenge. */
  private showAddedChallenge(): void {
    if (model().$_ishowuse) FloatMsg.f_show(word('ffywIV28'));
    // Cleared after each count event. Otherwise the next one would show the message again although
    // no item was used.
    model().$_ishowuse = false;
  }
  private openHolder(): void {
    const { point } = this;
    if (!point?.$_roleid) FloatMsg.f_show(word('ffywIV16'));
    else if (point.isOwn) FloatMsg.f_show(word('ffywIV18'));
    else controls.$_arena.f_lookRole(0, point.$_roleid);
  }

  // Comments

  /** Returns the background and the text of the button for a comment. `n` is 1 to 3. */
  private commentButton(n: number) {
    // Any other `n` gives undefined, which the callers can't destructure. For this reason
    // `comments` must not have more than three entries.
    return (
      [
        [this.$_choose1, this.$_choosetext1],
        [this.$_choose2, this.$_choosetext2],
        [this.$_choose3, this.$_choosetext3],
      ] as const
    )[n - 1];
  }
  private f_updateChooseTip(): void {
    for (const [i, key] of comments.entries()) {
      const [back, text] = this.commentButton(i + 1);
      const isSelected = this.$_chooseTip === i + 1;
      const { source, width, height, y, color } = isSelected ? buttonStyles.selected : buttonStyles.normal;
      // With comment 2 selected, the first button gets x 285 and y 843, and the second gets x 278
      // and y 902 with the larger picture.
      Object.assign(back, { source, width, height, x: BUTTON_X[this.$_chooseTip][i], y: y[i] });
      Object.assign(text, { text: word(key), textColor: color, bold: isSelected });
    }
  }
  private sendComment(n: number): void {
    // The selection changes even if the cooldown then prevents sending.
    this.$_chooseTip = n;
    const cooldown = table().f_getNumber(SealMapConstant.COMMENT_COOLDOWN);
    const passed = model().f_now - this.$_sendTime;
    // The first comment is sent without a wait, since 0 means that there was none. Later, with a
    // cooldown of 30 and 12.4 seconds passed, the message says 30 - 12 = 18.
    if (!this.$_sendTime || passed >= cooldown) {
      this.$_sendTime = model().f_now;
      controls.$_fyyw.f_sendDanMu(n);
    } else FloatMsg.f_show(word('ffywIV21', cooldown - Math.floor(passed)));
    this.f_updateChooseTip();
  }
  private showComment(n: number): void {
    const key = comments[n - 1];
    // A number without a comment, such as 0, shows nothing.
    if (!key) return;
    const comment = new FyywDanMuView();
    comment.f_setData(word(key));
    Object.assign(comment, {
      x: COMMENT_PATH.from,
      y: COMMENT_PATH.top + Math.floor(COMMENT_PATH.height * Math.random()),
    });
    this.$_txtLayer.addChild(comment);
    this.$_danmu.add(comment);
    // The text covers 1460 pixels in ten seconds at a fixed height between 200 and 359. At the end
    // it leaves the set before it is disposed, so f_dispose doesn't meet it again.
    Tween.get(comment)
      .to({ x: COMMENT_PATH.to }, COMMENT_PATH.ms)
      .call(() => {
        this.$_danmu.delete(comment);
        comment.f_dispose();
      });
  }
}
