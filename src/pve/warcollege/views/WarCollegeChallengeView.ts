import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { WITHOUT_ANIMATION } from '../../../framework/ui/scroll/ScrollerContainer3';
import { ScrollerContainer4 } from '../../../framework/ui/scroll/ScrollerContainer4';
import { ScrollerEvent } from '../../../framework/ui/scroll/ScrollerEvent';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import { itemTips } from '../../../items/tips/itemTips';
import { WarCollegeTeacher } from '../records';
import { WarCollegeChallengeSkin } from '../skins';
import { AttackType, CollegeConstant, WarCollegeEvent } from '../WarCollegeConst';
import { f_showBaseInfo } from './status';
import { WarCollegeBuyView } from './WarCollegeBuyView';
import { WarCollegeChallengeItem } from './WarCollegeChaItem';
import { WarCollegeShareView } from './WarCollegeShareView';

const HP_WIDTH = 198;
/** Labels of teachers who are stronger than usual, by `$_event`. */
const EVENT_LABELS: Readonly<Record<number, string>> = { 5: 'label_zzxy_baonu_png', 6: 'label_zzxy_chengjie_png' };
/** Size of a teacher in the list, scale of the selected one, number of visible ones, and space above them. */
const ITEM = { width: 164, height: 140, selectedScale: 1.3, visible: 4, top: 20 };

const model = () => models.f_getWarCollege();
const constants = () => GameManager.cvo.f_getWarCollegeConst();
const isSame = (a: WarCollegeTeacher, b?: WarCollegeTeacher | null) => a.$_teacherId === b?.$_teacherId;

/** Tab with the teachers that the player can fight: his own, and those to which others have invited him. */
export class WarCollegeChallengeView extends skinned(EUIView_T, WarCollegeChallengeSkin) {
  declare private teacherList: ScrollerContainer4;
  $_teacherInfo: WarCollegeTeacher | null = null;
  /** Minute of the last redraw. */
  private minute = 0;

  constructor(private readonly openDefaultTab: () => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getWarCollege('bg', 'jpg');
    this.teacherList = Manager_T.$_pool.f_create(ScrollerContainer4);
    this.teacherList.f_initialize(WarCollegeChallengeItem, ITEM.width, ITEM.height, ITEM.selectedScale, ITEM.visible);
    this.teacherList.f_setOffset(0, ITEM.top);
    this.$_scroller.f_container = this.teacherList;
    this.button(() => this.attack(AttackType.SINGLE, CollegeConstant.SINGLE_ATTACK), this.$_leftBack);
    this.button(() => this.attack(AttackType.DOUBLE, CollegeConstant.DOUBLE_ATTACK), this.$_rightBack);
    this.button(() => open(ViewId.WAR_COLLEGE_RANK), this.$_awardBack);
    this.button(this.addTickets, this.$_addCountBack);
    this.button(() => Manager_T.$_tip.f_show(WarCollegeBuyView), this.$_buy);
    this.button(this.openDefaultTab, this.$_goSummonBack, this.$_goSummonLabel);
    this.button(this.share, this.$_shareBtn);
    this.$_ticketTime.whenOver = () => this.f_updateTicketTime();
    this.$_leftIcon.source = this.$_rightIcon.source = 'zzxy_ticket_png';
    this.drawAll();
    this.f_setScrollerData();
    controls.$_warCollege.f_sendGetFocusList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_UPDATE_INFO, $_UPDATE_LIST, $_UPDATE_TASK } = WarCollegeEvent;
    this.f_addE(this.$_scroller, ScrollerEvent.$_ITEM_SELECTED, (teacher: WarCollegeTeacher) =>
      this.f_updateBossInfo(teacher),
    );
    this.follow(model(), [$_UPDATE_INFO, $_UPDATE_TASK], this.drawAll);
    this.follow(model(), [$_UPDATE_LIST], this.f_setScrollerData);
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], () => this.f_updateBossInfo());
    this.every(1000, this.onSecond);
  }

  // List

  f_setScrollerData(): void {
    const own = model().$_focusList.filter(({ f_isSelf }) => f_isSelf);
    const others = model().$_focusList.filter(({ f_isSelf }) => !f_isSelf);
    const list = own.length ? [...own, ...others] : [WarCollegeTeacher.f_createTest(), ...others];
    this.teacherList.f_setDataProvider(list);
    const selected = this.choose(list);
    // Only scroll if another teacher is selected. Otherwise every attack by other players would scroll the list back.
    if (isSame(selected, this.$_teacherInfo)) this.teacherList.f_selectData = selected;
    else this.teacherList.f_setSelectData(selected, WITHOUT_ANIMATION);
    this.f_updateBossInfo(selected);
  }
  /**
   * Returns the teacher to select. After a victory, this is the first one in the list; after a defeat, the one who has
   * won. Otherwise, it is the first of these that exists: the teacher of an invitation, the selected teacher, the
   * player's own teacher, the teacher with the least HP.
   */
  private choose(list: readonly WarCollegeTeacher[]): WarCollegeTeacher {
    const state = model();
    const withId = (id: number) => list.find(({ $_teacherId }) => $_teacherId === id);
    const real = list.filter(({ $_isTest }) => !$_isTest);
    let fought: WarCollegeTeacher | undefined;
    if (state.$_isSuccessBack) fought = list[0];
    else if (state.$_isFailBack) fought = withId(state.$_failBackId) ?? list[0];
    state.$_isFailBack = state.$_isSuccessBack = false;
    const invited = state.$_isShareEnter ? withId(state.$_shareTeacherId) : undefined;
    if (invited) Object.assign(state, { $_isShareEnter: false, $_shareTeacherId: 0 });
    const weakest = real.length ? real.reduce((low, one) => (one.f_hpRate < low.f_hpRate ? one : low)) : list[0];
    return (
      fought ??
      invited ??
      list.find((one) => isSame(one, this.$_teacherInfo)) ??
      real.findLast(({ f_isSelf }) => f_isSelf) ??
      weakest
    );
  }

  // Selected teacher

  f_updateBossInfo(selected = this.$_teacherInfo): void {
    if (!selected) return;
    const teacher = model().$_focusObj[selected.$_teacherId] ?? selected;
    this.$_teacherInfo = teacher;
    const isReal = !teacher.$_isTest;
    const row = GameManager.cvo.f_getWarCollegeSummonInfo().f_getInfo(teacher.$_baseId);
    const buff = EVENT_LABELS[teacher.$_event];
    for (const part of [this.$_materGroup, this.$_bossLayer, this.$_bossQuality]) part.visible = isReal;
    for (const part of [this.$_bossBack, this.$_goSummonBack, this.$_goSummonLabel]) part.visible = !isReal;
    this.$_bossBuff.visible = isReal && !!buff;
    this.$_bossQuality.source = isReal ? `label_zzxy_quality_${teacher.$_type}_png` : '';
    this.$_bossBuff.source = buff ?? '';
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row?.$_monsterId ?? 0);
    this.$_boss.look = (isReal && card?.f_getCardModel(0, false)?.$_resource) || '';
    const [stars, ratio] = model().f_getStarAndRatio();
    this.$_starDesc.html = word('zzxyIV23', stars, `${ratio / 100}%`);
    this.$_proImg.width = HP_WIDTH * teacher.f_hpRate;
    this.$_proLabel.text = `${Math.round(100 * teacher.f_hpRate)}%`;
    this.$_killGains.items = row?.$_killGain;
    this.$_shareBtn.visible = teacher.f_isSelf;
    this.f_updateBtnState();
  }
  private f_updateBtnState(): void {
    this.$_leftNeed.text = `${constants().f_getNumber(CollegeConstant.SINGLE_ATTACK)}`;
    this.$_rightNeed.text = `${model().f_getCost(CollegeConstant.DOUBLE_ATTACK)}`;
  }

  // Tickets and tasks

  private drawAll(): void {
    f_showBaseInfo(this, 267);
    this.$_redPoint.visible = model().f_canGetAward();
    this.$_challengeCount.text = `${word('zzxyIV2')}${model().$_allInfo.$_times}`;
    this.f_updateTicketTime();
    this.f_updateBtnState();
  }
  private f_updateTicketTime(): void {
    const { $_times, $_chanllegeTime } = model().$_allInfo;
    const now = serverSeconds();
    const isTicketComing = $_times < constants().f_getNumber(CollegeConstant.MAX_FREE_TICKETS);
    this.$_ticketBack.visible = this.$_ticketTime.visible = isTicketComing && $_chanllegeTime > now;
    this.$_ticketTime.end = $_chanllegeTime;
  }
  /** Redraws every minute. Otherwise the prices would be wrong when the discount hours begin or end. */
  private onSecond(): void {
    const minute = Math.floor(serverSeconds() / 60);
    if (minute === this.minute) return;
    this.minute = minute;
    this.drawAll();
  }

  /** Attacks the selected teacher. `label` is the id of the constant that contains the price in tickets. */
  private attack(type: number, label: number): void {
    const teacher = this.$_teacherInfo;
    if (!teacher) return;
    if (!teacher.$_isTest && !model().$_focusObj[teacher.$_teacherId]) {
      FloatMsg.f_show(word('zzxyIV24'));
      this.f_setScrollerData();
    } else if (model().f_getLeftTime() <= 0) FloatMsg.f_show(word('zzxyIV15'));
    else if (teacher.$_isTest) FloatMsg.f_show(word('zzxyIV4'));
    else if (model().$_allInfo.$_times < model().f_getCost(label)) FloatMsg.f_show(word('zzxyIV5'));
    else controls.$_warCollege.f_sendAttack(teacher.$_teacherId, type);
  }
  /** Shows the player's ticket item, so that he can use it. If he has none, opens the shop. */
  private addTickets(): void {
    const goods = GameManager.cvo.f_getShopItem().f_getInfo(constants().f_getNumber(CollegeConstant.TICKET_OFFER));
    const held = goods && models.f_getItems().f_getBagStore().f_getItemByBase(goods.$_base_id);
    if (held) Manager_T.$_tip.f_show(itemTips.get('BagItemTip')).f_setData(held);
    else if (goods) open(ViewId.SHOP_BUY, goods.id, ViewId.WAR_COLLEGE);
  }
  private share(): void {
    if (this.$_teacherInfo?.$_isTest) FloatMsg.f_show(word('zzxyIV4'));
    else Manager_T.$_tip.f_show(WarCollegeShareView);
  }
}
