import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScrollerEvent } from '../../../framework/ui/scroll/ScrollerEvent';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import type { VivoPassInfo } from '../records';
import { Vivo2PanelSkin } from '../skins';
import type { VivoCVO } from '../tables';
import { SELECTED_ITEM, VivoConst, VivoEvent, WorldBossConstant } from '../VivoConst';
import { ITEM_SCALE, Vivo2BossItem } from './Vivo2BossItem';
import { Vivo2ViewNormal } from './Vivo2ViewNormal';
import { Vivo2ViewVip } from './Vivo2ViewVip';

const { $_TYPE_NORMAL, $_TYPE_VIP } = VivoConst;
const { $_GROUP_VIVO, $_TYPE_MAP_VIVO, $_TYPE_VIVO_COMBAT } = GuideConst;
/** Id with which each visit to this screen is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 201;
const HP_WIDTH = 218;
const ARROW_STEP = 136;
/** Space before the first boss and after the last one. */
const MARGIN = 5;
const model = () => models.f_getVivo();
const table = () => GameManager.cvo.f_getVivo();
/** Returns whether the player has unlocked the VIP bosses. If not, `showsReason` decides whether he is told why. */
const isVipOpen = (showsReason = false) =>
  OpenCVO.f_isOpenOne(table().f_getNumber(WorldBossConstant.VIP_RULE), showsReason);

/** World bosses of one type, with the details of the selected one. */
export class Vivo2Panel extends skinned(FullHeightView, Vivo2PanelSkin) {
  $_tabType: number = model().$_tabType;
  $_bossList: VivoCVO[] = [];
  $_data: VivoCVO | null = null;
  /** Id of the selected boss, as the client has last reported it to the server. 0 if it has not reported any. */
  $_enterId = 0;
  $_isScrollTo = true;
  declare private strip: ScrollerContainer;
  private view: Vivo2ViewNormal | Vivo2ViewVip | null = null;

  private get boss(): VivoPassInfo | null {
    return this.$_data && model().f_getPassInfo(this.$_data.id);
  }

  /** Links pass the type as a string. After a fight, `boss` is the boss that was selected before it. */
  override f_show(type: number | string = this.$_tabType, boss = 0): void {
    // Tell the player if the VIP bosses are still locked.
    if (Number(type) === $_TYPE_VIP) isVipOpen(true);
    this.f_setData(Number(type));
    const row = table().f_getCVO(boss);
    if (row?.$_type === this.$_tabType) this.$_data ??= row;
    super.f_show();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType, this.$_data?.id ?? 0];
  }
  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getVivoPath('back2', 'jpg');
    this.strip = Manager_T.$_pool.f_create(ScrollerContainer);
    this.strip.f_initialize(Vivo2BossItem);
    this.strip.$_isItemScale = true;
    this.strip.f_setOffset(MARGIN, 0);
    this.strip.$_extOffset = MARGIN;
    this.$_bossScroller.f_container = this.strip;
    this.strip.f_initArrow(this.$_arrowL, this.$_arrowR, true, ARROW_STEP);

    this.button(() => this.f_setData($_TYPE_NORMAL), this.$_btnTab1Back, this.$_btnTab1Label);
    const vipTab = [this.$_btnTab2Back, this.$_btnTab2Label1, this.$_btnTab2Label2] as const;
    this.button(() => this.f_setData($_TYPE_VIP, true), ...vipTab);
    this.button(this.explain, this.$_btnHelpBack);
    this.button(() => open(ViewId.VIVO2_TASK_GAIN), this.$_taskBtn);
    this.button(this.goBack, this.$_btnCloseBack);
    this.button(this.openRace, this.$_chongbang);
    controls.$_vivo.f_openPanel(true);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_VIVO_INFO_list, $_DMG_LIST, $_UPD_PASS, $_COMBAT_VIVO_ID } = VivoEvent;
    this.follow(model(), [$_VIVO_INFO_list], this.drawBoss);
    this.follow(model(), [$_DMG_LIST], this.drawDamage);
    this.follow(model(), [$_UPD_PASS, $_COMBAT_VIVO_ID], this.drawBoss);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP, RoleEvent.$_UPDATE_LEVEL], this.drawLock);
    this.f_addE(this.$_bossScroller, ScrollerEvent.$_ITEM_SELECTED, this.f_drawSelected);
    this.f_addE(models.$_roleDispatcher, RoleEvent.$_RECONNECT, () => {
      // The server does not know any more which boss is selected, so report it again.
      this.$_enterId = 0;
      this.enter();
    });
    this.drawTab();
    this.f_checkShowGuide();
  }
  override f_dispose(): void {
    controls.$_vivo.f_enter(0);
    controls.$_vivo.f_openPanel(false);
    super.f_dispose();
  }

  // Boss types

  /**
   * Shows the bosses of a type. If the type is locked and `showsReason` is true, only tells the player why. If the type
   * is locked and `showsReason` is false, shows the normal bosses.
   */
  f_setData(type: number, showsReason = false): void {
    const isOpen = type !== $_TYPE_VIP || isVipOpen(showsReason);
    const next = isOpen ? type : $_TYPE_NORMAL;
    if (showsReason && !isOpen) return;
    const isOther = next !== this.$_tabType;
    this.$_tabType = next;
    if (isOther) Object.assign(this, { $_bossList: [], $_data: null, $_isScrollTo: true });
    if (isOther && this.$_isDrawInit) this.drawTab();
  }
  private drawTab(): void {
    const isVip = this.$_tabType === $_TYPE_VIP;
    this.$_btnTab1Back.source = isVip ? Pic.TAB : Pic.TAB_CHOSEN;
    this.$_btnTab2Back.source = isVip ? Pic.TAB_CHOSEN : Pic.TAB;
    this.drawLock();
    this.view = this.own(this.$_views.addChild(isVip ? new Vivo2ViewVip() : new Vivo2ViewNormal()), this.view);
    this.f_drawBossList();
  }
  private drawLock(): void {
    this.$_btnTab2Label2.visible = !isVipOpen();
  }

  // Bosses

  private f_drawBossList(): void {
    const ids = table().f_getTypeIds(this.$_tabType);
    const rows = ids.flatMap((id) => table().f_getCVO(id) ?? []);
    for (const row of rows) row.f_updateSort();
    this.$_bossList = rows.toSorted((a, b) => a.$_sort - b.$_sort);
    this.strip.f_setDataProvider(this.$_bossList);
    const info = (row: VivoCVO) => model().f_getPassInfo(row.id);
    const { $_combatId, $_combatVipId } = model();
    const selected =
      this.$_data ??
      rows.find((row) => info(row).f_hasGain) ??
      rows.findLast(({ id }) => id === $_combatId || id === $_combatVipId) ??
      rows.findLast((row, i) => i === 0 || info(row).f_isUnlocked);
    if (!selected) return;
    this.strip.f_selectData = selected;
    const index = this.$_bossList.indexOf(selected);
    const start = SELECTED_ITEM.width * ITEM_SCALE * Math.max(0, index - 1);
    if (this.$_isScrollTo) this.$_bossScroller.f_scrollTo(start, false);
    this.$_isScrollTo = false;
  }
  private f_drawSelected(row: unknown): void {
    this.$_data = row as VivoCVO;
    model().$_tabType = this.$_tabType;
    this.enter();
    this.$_boss.look = this.$_data.f_card?.f_getCardModel(0, false)?.$_resource ?? '';
    this.drawBoss();
    this.drawDamage();
    if (this.boss) this.view?.f_drawSelected(this.boss);
  }
  private enter(): void {
    const id = this.$_data?.id ?? 0;
    model().$_curVivoId = id;
    if (!id || id === this.$_enterId) return;
    this.$_enterId = id;
    controls.$_vivo.f_enter(id);
  }
  private drawBoss(): void {
    const { boss } = this;
    if (!boss) return;
    const isAlive = boss.f_isAlive;
    this.$_hpBack.visible = this.$_hpValImg.visible = this.$_txtTime.visible = isAlive;
    const ratio = isAlive ? Math.min(1, boss.hp / boss.$_hpMax) : 0;
    this.$_hpValImg.width = Math.floor(HP_WIDTH * ratio);
    this.$_txtTime.text = GameUtil.f_fixHpPer(ratio, 2);
    const killer = boss.$_killer.player;
    this.$_killerLayer.visible = !!killer;
    this.$_killerBack.player = killer;
    this.$_killerName.text = killer?.name ?? '';
  }
  /** Shows the player's own damage. */
  private drawDamage(): void {
    const own = this.boss?.$_dmgList.find(({ rid }) => rid === models.$_role?.id);
    this.f_drawChat(own?.dmg ?? 0);
  }
  private f_drawChat(damage: number): void {
    this.$_chatLayer.visible = damage > 0;
    this.$_chatTxt.text = word('vivoIV120');
    this.$_chatNum.value = damage;
    this.$_chatTxt2.text = word('vivoIV121');
  }

  // Help

  private explain(): void {
    const [opens, closes] = [WorldBossConstant.OPENING_HOUR, WorldBossConstant.CLOSING_HOUR].map((label) =>
      table().f_getNumber(label),
    );
    const hours = opens === closes ? word('worldBossAlways') : word('worldBossHours', opens, closes);
    explain(word('worldBossRules', hours, table().f_getLoss(WorldBossConstant.VIP_COST)?.f_name ?? ''));
  }
  private openRace(): void {
    const tab = [ActivityConst.$_QUANMING_CROSS_VIVO];
    goTo(ViewId.QUAN_MING_CROSS, ...tab);
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_VIVO)) guide.f_checkToGuideTips($_GROUP_VIVO, $_TYPE_MAP_VIVO);
    const { view } = this;
    if (!view || !guide.f_toCheckShowGuide($_TYPE_VIVO_COMBAT)) return;
    // Outside the opening hours the button is disabled, and for a locked boss it is hidden. The player could not get on.
    const { touchEnabled, visible } = view.f_btnBack;
    if (touchEnabled && visible) guide.pointAt(this, view.f_btnBack, () => view.f_onBossClick());
    else guide.f_continueGuide($_TYPE_VIVO_COMBAT);
  }
}
