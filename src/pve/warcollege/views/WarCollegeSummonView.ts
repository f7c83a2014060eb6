/*
 * Shows one of two doors and turns a drag out of it into a summon request. `$_showType` is the
 * door on display, while `$_type` is what will be summoned and paid for. `chooseType` derives the
 * second from the first and from the items held, so it has to run whenever either changes. The
 * outcome arrives later as a model event, which leads through an optional alert to the boss view
 * and the award window.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { WarCollegeSummonSkin } from '../skins';
import type { WarSummonCVO } from '../tables';
import { CollegeConstant, SummonType, WarCollegeConst, WarCollegeEvent } from '../WarCollegeConst';
import { f_showBaseInfo } from './status';

type Award = [item: number, count: number][];
// A finger moves between these heights and shows the player how to summon a teacher
const FINGER_TOP = 430;
const FINGER_BOTTOM = 660;
const TOO_FEW_COLOR = 0xff2524;
const SELECTED_TAB = { source: 'comS9_bg_tab1_png', textColor: 0x5d3b17 };
const OTHER_TAB = { source: 'comS9_bg_tab2_png', textColor: 0xfff3d5 };
/**
 * `SummonType.SPECIAL` has no entry, because it replaces the type of the summons but not the door
 * on display.
 */
const doors = {
  [SummonType.BLUE]: {
    scene: 'summon_blue',
    effect: 'zzxy_door_blue',
    door: 'zzxy_men1_png',
    tips: 'label_zzxy_tips2_png',
  },
  [SummonType.RED]: {
    scene: 'summon_red',
    effect: 'zzxy_door_red',
    door: 'zzxy_men2_png',
    tips: 'label_zzxy_tips_png',
  },
};
const model = () => models.f_getWarCollege();
const table = () => GameManager.cvo.f_getWarCollegeSummon();

/** Tab with the blue or the red door. The player summons a teacher by dragging it out of the door. */
export class WarCollegeSummonView extends skinned(EUIView_T, WarCollegeSummonSkin) {
  /** The selected door. */
  $_showType: 1 | 2 = SummonType.BLUE;
  /** Type of the next summons. */
  $_type: number = SummonType.BLUE;

  constructor(private readonly openChallengeTab: () => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getWarCollege('bg1', 'png');
    this.button(() => this.f_showTypeInfo(SummonType.BLUE), this.$_normalBack, this.$_normalLabel);
    this.button(() => this.f_showTypeInfo(SummonType.RED), this.$_extraBack, this.$_extraLabel);
    // Looks up the row at the tap, so the tip matches the item that the current type costs.
    this.button(() => this.row?.$_loss?.f_showItemTips(false), this.$_needIcon);
    this.button(this.addItems, this.$_addBack);
    this.f_showTypeInfo(SummonType.BLUE);
    this.drawStatus();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_UPDATE_INFO, $_POST_SUMMON_EVENT } = WarCollegeEvent;
    // A press shows the teacher picture, and each of the three endings below hides it again. Only
    // a release outside the door can summon.
    this.f_addE(this.$_men, EventType.TOUCH_BEGIN, this.onPress);
    this.f_addE(this.$_men, EventType.TOUCH_TAP, this.onTap);
    this.f_addE(this.$_men, EventType.TOUCH_RELEASE_OUTSIDE, this.onDraggedOut);
    this.f_addE(this.$_men, EventType.TOUCH_CANCEL, () => Object.assign(this.$_teacher, { visible: false }));
    this.f_addE(model(), $_POST_SUMMON_EVENT, this.f_showEventTips);
    this.follow(model(), [$_UPDATE_INFO], this.drawStatus);
    // The type of the summons depends on whether the player owns a special item.
    this.followHoldings(this.chooseType);
    this.every(60_000, this.drawStatus);
  }
  /**
   * Follows `$_type`, not the door, so cost and rewards are those of the special summons while
   * that one applies.
   */
  private get row(): WarSummonCVO | undefined {
    return table().f_getInfo(this.$_type);
  }

  // Door

  f_showTypeInfo(type: 1 | 2): void {
    this.$_showType = type;
    const isBlue = type === SummonType.BLUE;
    const [normal, extra] = isBlue ? [SELECTED_TAB, OTHER_TAB] : [OTHER_TAB, SELECTED_TAB];
    this.$_normalBack.source = normal.source;
    this.$_normalLabel.textColor = normal.textColor;
    this.$_extraBack.source = extra.source;
    this.$_extraLabel.textColor = extra.textColor;
    for (const back of [this.$_normalBack, this.$_extraBack]) {
      // Both tabs share their images, which are mirrored for the blue door. A negative scale flips
      // the image about its anchor, so the anchor moves to the far edge to keep the image in
      // place. The red door must reset both values.
      Object.assign(back, isBlue ? { scaleX: -1, anchorX: back.width } : { scaleX: 1, anchorX: 0 });
    }
    const { scene, effect, door, tips } = doors[type];
    this.$_scene.url = GameManager.$_path.f_getWarCollege(scene, 'jpg');
    this.$_door.effect = effect;
    this.$_men.source = door;
    this.$_tips.source = tips;
    this.drawFinger();
    // Comes after `$_showType` is set, since the type falls back to it.
    this.chooseType();
  }
  private chooseType(): void {
    // A special summons that the player can pay for takes precedence over either door. If its row
    // or cost is missing, the door decides.
    const hasSpecial = table().f_getInfo(SummonType.SPECIAL)?.$_loss?.f_isEnough();
    this.$_type = hasSpecial ? SummonType.SPECIAL : this.$_showType;
    this.$_gains.items = this.row?.$_showAward;
    this.f_showMateril();
  }
  f_showMateril(): void {
    const { row } = this;
    // Without a cost there is nothing to compare, and the icon, the count and the red dot keep
    // their former state.
    if (!row?.$_loss) return;
    const { f_selfCount: held, num } = row.$_loss;
    this.$_needIcon.source = `${row.$_icon}_png`;
    // With 1 held of 3 needed, only the 1 is coloured.
    const count = held < num ? HtmlUtil_T.f_addColorTag(held, TOO_FEW_COLOR) : `${held}`;
    this.$_needLabel.html = `${count}/${num}`;
    // Depends on the cost of the red summons alone, whichever door is on display.
    this.$_redPointSummon.visible = !!table().f_getInfo(SummonType.RED)?.$_loss?.f_isEnough();
  }
  private drawStatus(): void {
    f_showBaseInfo(this, 272);
  }
  private drawFinger(): void {
    const canSummon = !model().f_haveSelfTeacher();
    this.$_zhidao.visible = this.$_zhidao0.visible = canSummon;
    // Each change of door comes through here, so the old loop is removed before a new one starts.
    // Otherwise several tweens would move the same finger.
    Tween.removeTweens(this.$_zhidao);
    this.$_zhidao.y = FINGER_TOP;
    if (canSummon) Tween.get(this.$_zhidao, { loop: true }).to({ y: FINGER_BOTTOM }, 1000);
  }
  private addItems(): void {
    // Goes by the door on display, so the offer stays the same while `$_type` is special.
    const label = this.$_showType === SummonType.BLUE ? CollegeConstant.BLUE_OFFER : CollegeConstant.RED_OFFER;
    const goods = GameManager.cvo.f_getWarCollegeConst().f_getNumber(label);
    open(ViewId.SHOP_BUY, goods, ViewId.WAR_COLLEGE);
  }

  // Summons

  private onPress(): void {
    this.$_teacher.visible = true;
  }
  /**
   * A release on the door itself does not summon; the player gets a message instead.
   */
  private onTap(): void {
    this.$_teacher.visible = false;
    FloatMsg.f_show(word('zzxyIV9'));
  }
  private onDraggedOut(): void {
    this.$_teacher.visible = false;
    // The player's own teacher is checked first, so the cost is tested only when a summons is
    // possible at all.
    if (model().f_haveSelfTeacher()) FloatMsg.f_show(word('zzxyIV10'));
    else if (this.row?.$_loss?.f_isEnough(true)) controls.$_warCollege.f_sendSummon(this.$_type);
  }
  /**
   * If the event has a text, the result waits in the callback of the alert; otherwise it is shown
   * at once.
   */
  f_showEventTips([event, award]: [event: number, award: Award]): void {
    const tips = GameManager.cvo.f_getWarCollegeSummonInfo().f_getInfo(event)?.$_tips;
    const showResult = () => this.f_showEvent(event, award);
    if (tips) AlertPanel.f_show(tips, null, showResult, null, AlertPanel.$_SUER, AlignType_T.$_MIDDLE, false);
    else showResult();
  }
  f_showEvent(event: number, award: Award): void {
    const row = GameManager.cvo.f_getWarCollegeSummonInfo().f_getInfo(event);
    if (row?.$_event === WarCollegeConst.$_EVENT_TYPE_TEACHER) {
      const card = open(ViewId.CHECK_POINT_BOSS, row.$_monsterId);
      // Hands the boss view the way to the challenge tab, where the new teacher can be fought.
      card?.f_setCallBack(this.openChallengeTab, this);
    }
    // Does not depend on the kind of event, so a teacher that comes with items opens both windows,
    // this one last.
    if (award.length) open(ViewId.GONG_XI_HUO_DE, award);
  }

  /**
   * A looping tween does not end by itself, so it is removed before the view is torn down.
   */
  override f_dispose(): void {
    Tween.removeTweens(this.$_zhidao);
    super.f_dispose();
  }
}
