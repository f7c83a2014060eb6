import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { OpenIconPos } from '../../../home/preview/OpenIconPos';
import { RedId } from '../../../home/red/RedId';
import { BabyBossConst, BabyBossEvent, LvState, type Variant } from '../BabyBossConst';
import { BabyBossCreateSkin, BabyBossMonsterItemSkin } from '../skins';
import { drawBoss } from './drawBoss';

const { $_BABYBOSS_OLD, $_BABYBOSS_NEW } = BabyBossConst;
/** Number of pixels by which the screen is lower than a centred one. */
const OFFSET_Y = 55;
/** The list of bosses at the bottom: position, width of a boss, and maximum number of visible bosses. */
const STRIP = { x: 160, itemWidth: 130, visible: 3 };
/** Seconds for which the view stays open when the time for beating the bosses is over. */
const SECONDS_AFTER_END = 2;
/** The icon of the next group of bosses appears at this position, and then flies to its place on the home screen. */
const NEW_ICON = { x: 360, y: 483.5 };
/** Times for showing the icon of the next group, in milliseconds. */
const FLIGHT = {
  /** From the start of the effect until the icon appears. */
  before: 200,
  /** From the appearance of the icon until it starts to fly. */
  wait: 300,
  duration: 300,
  /** From the appearance of the icon until the screen closes. */
  closeAfter: 1500,
};
const HALF_ICON = 39;
/** Duration of the closing animation in milliseconds. */
const CLOSING_TIME = 300;

const model = () => models.f_getBabyBossModel();

/**
 * Screen of a ladder: a row of treasure bosses whom the player beats one by one. Each boss is a level, and several
 * levels form a group. The screen lists the bosses of the current group, and shows the selected one with his rewards.
 */
export class BabyBossCreateView extends skinned(ScreenView, BabyBossCreateSkin) {
  /** True while the icon of the next group flies to the home screen. */
  private isAnnouncing = false;
  private isClosing = false;
  declare private list: Rows<number>;
  declare private effects: Effects;

  private get variant(): Variant {
    return model().$_type;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getBabyBossPath('newBg', 'jpg');
    this.list = rowsIn(this.$_scroller, BabyBossMonsterItem);
    this.effects = this.own(new Effects(() => this.$_aniLayer));
    this.button(this.preview, this.$_show);
    this.button(this.challenge, this.$_fight);
    this.button(() => this.selectNeighbour(-1), this.$_left);
    this.button(() => this.selectNeighbour(1), this.$_right);
    this.button(() => explain(word(this.variant === $_BABYBOSS_NEW ? 'activityIV38' : 'activityIV37')), this.$_help);
    this.button(this.leaveLadder, this.$_close);
    this.open.play();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [BabyBossEvent.$_BABYBOSS_SELECT], this.drawLevel);
    this.f_addE(model(), BabyBossEvent.$_BABYBOSS_UPDATE, () => {
      model().$_selectInfoId = model().f_currentOf(this.variant);
      this.drawLater(this.drawAll);
    });
    this.f_addE(this.$_bubbleText, EventType.LINK, ({ data }: EngineEvent) => {
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO);
    });
    this.every(1000, this.checkEnd);
  }
  /** `variant` is the ladder, one of `BabyBossConst`. `level` is the id of the level to select. */
  override f_show(variant?: Variant, level?: number): void {
    super.f_show();
    this.f_setData(variant, level);
  }
  f_setData(variant?: Variant, level?: number): void {
    // After a fight that began in the activity hub, `variant` is undefined. Show the ladder of that fight.
    const isFromHub = !variant && model().$_backFromBattle;
    model().$_type = variant ?? (isFromHub ? this.variant : $_BABYBOSS_NEW);
    // After a victory, select the next level instead of the beaten one.
    model().$_selectInfoId = level && !model().$_isWin ? level : model().f_currentOf(this.variant);
    model().$_backFromBattle = model().$_isWin = false;
    this.drawLater(this.drawAll);
  }
  override f_getBackData(): unknown[] {
    return [this.variant, model().$_selectInfoId];
  }
  override f_resize(): void {
    super.f_resize();
    this.y += OFFSET_Y * this.scaleY;
  }

  private drawAll(): void {
    if (this.isAnnouncing) return;
    const levels =
      this.variant === $_BABYBOSS_NEW
        ? (model().$_createData?.cvoArr.map(({ id }) => id) ?? [])
        : [...model().$_data.keys()].sort((a, b) => a - b);
    if (!levels.length) {
      this.close();
      return;
    }
    this.$_time.end = model().f_endOf(this.variant);
    this.list.show(levels);
    const fitsInStrip = levels.length <= STRIP.visible;
    this.$_left.visible = this.$_right.visible = !fitsInStrip;
    this.$_scroller.x = STRIP.x + (fitsInStrip ? (STRIP.itemWidth * (STRIP.visible - levels.length)) / 2 : 0);
    this.drawLevel();
  }
  private drawLevel(): void {
    const level = model().f_levelOf(this.variant, model().$_selectInfoId);
    if (!level || this.isAnnouncing) return;
    const state = model().getLvState(this.variant);
    drawBoss(this, level, state);
    this.$_bubble.visible &&= state !== LvState.BEATEN;
    this.$_red.reds = this.variant === $_BABYBOSS_NEW ? RedId.BOSS_LADDER_NEW_ROLES : RedId.BOSS_LADDER;
    this.$_red.alpha = state === LvState.OPEN ? 1 : 0;
  }

  /** Selects the previous level (-1) or the next one (1). */
  private selectNeighbour(direction: -1 | 1): void {
    const { $_selectInfoId, $_createData } = model();
    const lv = model().f_levelOf(this.variant, $_selectInfoId)?.lv ?? 0;
    let next: number | undefined;
    if (this.variant === $_BABYBOSS_NEW) {
      next = (direction < 0 ? $_createData?.getLastCVO(lv) : $_createData?.getNextCVO(lv))?.id;
    } else next = model().f_getInfoByLv(direction < 0 ? model().f_getLastLv(lv) : model().f_getNextLv(lv))?.id;
    if (next) selectLevel(next);
  }
  private preview(): void {
    const level = model().f_levelOf(this.variant, model().$_selectInfoId);
    model().$_bossArr = level?.$_bossList ?? [];
    open(ViewId.BABY_BOSS_SHOW, model().$_bossArr);
  }
  private challenge(): void {
    const { variant } = this;
    const id = model().$_selectInfoId;
    const state = model().getLvState(variant);
    if (state !== LvState.OPEN) {
      FloatMsg.f_show(word(state === LvState.BEATEN ? 'activityIV25' : 'activityIV26'));
      return;
    }
    model().f_fought();
    const canFight = variant === $_BABYBOSS_OLD ? model().f_canFight(id) : model().f_canFightCreate(id);
    if (!canFight) FloatMsg.f_show(word('activityIV29'));
    else if (model().f_isTooLate(variant)) FloatMsg.f_show(word('activityIV40'));
    else model().f_challenge(variant, id);
  }

  // Closing the screen. If another group of bosses follows, its icon then flies to the home screen

  private checkEnd(): void {
    const { $_createData, $_tempCreateData } = model();
    const hasNextGroup =
      this.variant === $_BABYBOSS_NEW && ($_tempCreateData?.$_groupId ?? 0) > ($_createData?.$_groupId ?? 0);
    if (!hasNextGroup && serverSeconds() - SECONDS_AFTER_END > model().f_endOf(this.variant)) this.leaveLadder();
  }
  private leaveLadder(): void {
    if (this.isClosing) return;
    this.isClosing = true;
    this.open.stop();
    this.shut.play();
    const { variant } = this;
    if (!model().f_isWaiting(variant)) {
      model().f_closeAct(variant);
      this.goBack();
      return;
    }
    this.isAnnouncing = true;
    model().f_announce(variant);
    this.$_topIcon.source = variant === $_BABYBOSS_NEW ? model().f_createIconSource() : model().f_iconSource();
    Manager_T.$_render.f_add(this.showNewIcon, this, CLOSING_TIME, 1);
  }
  private showNewIcon(): void {
    this.effects.play('func_change', { x: NEW_ICON.x - 5, y: NEW_ICON.y - 10 });
    Manager_T.$_render.f_add(this.flyNewIcon, this, FLIGHT.before, 1);
  }
  private flyNewIcon(): void {
    const { x, y } = NEW_ICON;
    const [toX, toY] = OpenIconPos.f_getDailyactivityIconPos(DailyActivityId.$_BABYBOSS_CREATE);
    const target = this.globalToLocal(...this.onStage(toX, toY));
    this.$_topIcon.x = x - HALF_ICON;
    this.$_topIcon.y = y - HALF_ICON;
    this.$_topIcon.visible = true;
    Tween.get(this.$_topIcon)
      .wait(FLIGHT.wait)
      .to({ x: target.x - HALF_ICON, y: target.y - HALF_ICON }, FLIGHT.duration)
      .call(() => this.effects.play('gnkq_qiehuan2', target));
    Manager_T.$_render.f_add(this.endAnnouncement, this, FLIGHT.closeAfter, 1);
  }
  /** Converts a position on the home screen to a position on the stage. */
  private onStage(x: number, y: number): [number, number] {
    const { x: left, y: top } = Manager_T.$_layer.f_root.localToGlobal(x, y);
    return [left, top];
  }
  private endAnnouncement(): void {
    this.isAnnouncing = false;
    this.goBack();
  }
  /** A tap outside does not close the screen, and nothing closes it during the announcement except a logout. */
  override f_hide(isTapOutside = false): boolean {
    const mustStayOpen = this.isAnnouncing && models.f_getLogin().$_isLogin;
    return !isTapOutside && !mustStayOpen && super.f_hide();
  }
  override f_dispose(): void {
    const steps = [this.showNewIcon, this.flyNewIcon, this.endAnnouncement];
    for (const step of steps) Manager_T.$_render.f_remove(step, this);
    Tween.removeTweens(this.$_topIcon);
    model().$_selectInfoId = 0;
    super.f_dispose();
  }
}

/** Selects a level by its id. */
export function selectLevel(level: number): void {
  if (level === model().$_selectInfoId) return;
  model().$_selectInfoId = level;
  model().raise(BabyBossEvent.$_BABYBOSS_SELECT);
}

/** The boss of a level in the list at the bottom. */
class BabyBossMonsterItem extends skinned(ScrollerItem2<number>, BabyBossMonsterItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, () => this.$_data && selectLevel(this.$_data));
    this.follow(model(), [BabyBossEvent.$_BABYBOSS_SELECT], this.drawSelection);
  }
  override f_drawData(id: number): void {
    const level = model().f_levelOf(model().$_type, id);
    this.$_icon.item = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(level?.$_bossList[0] ?? 0)?.f_itemCvo;
    this.$_icon.gray = model().getLvState(model().$_type, id) === LvState.BEATEN;
    this.drawSelection();
  }
  private drawSelection(): void {
    this.$_chosen.visible = this.$_data === model().$_selectInfoId;
  }
}
