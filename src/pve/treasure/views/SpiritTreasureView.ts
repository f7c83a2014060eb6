import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Ease, EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { DigConstant, SpiritTreasureConst, SpiritTreasureEvent, SpotStatus } from '../SpiritTreasureConst';
import { SpiritTreasureViewSkin } from '../skins';
import { SpTreaGiftItem } from './SpTreaAwardView';
import { eventIcons, SpTreaMapItem } from './SpTreaMapItem';
import { SpTreaTipsItem } from './SpTreaTipsItem';

const PROGRESS_WIDTH = 372;
// Offsets from the position of a spot
const HINT_OFFSET = { x: -85, y: -100 };
const ICON_OFFSET = { x: 95, y: 54 };
// Durations in milliseconds
/** A reward grows above its spot, and then moves to the centre. */
const GROW_TIME = 100;
const MOVE_TIME = 300;
/** Time in which the line of a scan turns once. */
const TURN_TIME = 1000;
/** Time after which the scan shows the event of the next spot. */
const FLASH_INTERVAL = 100;

/** Maximum number of spots whose events the scan shows. It is higher than the number of spots on any map. */
const FLASH_COUNT = 10;

const { $_EVENT_TYPE_AWARD, $_EVENT_TYPE_BOOM, $_EVENT_TYPE_FIGHT } = SpiritTreasureConst;
const model = () => models.f_getSpiritTreasure();
const picture = (name: string, kind = 'png') => GameManager.$_path.f_getSpiritTreasure(name, kind);
const constants = () => GameManager.cvo.f_getSptreaConst();

/** The map of the treasure dig. */
export class SpiritTreasureView extends skinned(PersistentView, SpiritTreasureViewSkin) {
  private spots: SpTreaMapItem[] = [];
  declare private hint: SpTreaTipsItem;
  declare private gift: SpTreaGiftItem;
  declare private effects: Effects;
  /** Number of spots whose events the scan has already shown. */
  private flashedSpots = 0;
  /** End of the displayed pause between two digs, in server seconds. */
  private pauseEnd = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this.$_magic));
    this.hint = this.own(new SpTreaTipsItem());
    this.hint.visible = false;
    this.$_hints.addChild(this.hint);
    this.gift = this.own(new SpTreaGiftItem());
    this.$_gift.addChild(this.gift);
    this.$_back.url = picture(model().f_map?.$_back ?? 'bg', 'jpg');
    this.$_rulesImg.url = picture('bg_sm');
    this.$_scanBack.url = picture('scan_back');
    this.$_scanLine.url = picture('scan_line');
    this.button(() => open(ViewId.SP_TREA_LV), this.$_lvBtn, this.$_lv0, this.$_lv1);
    this.button(() => open(ViewId.SP_TREA_AWARD), this.$_awardBtn);
    this.button(this.scan, this.$_checkButton);
    this.button(() => this.showRules(true), this.$_tipsBtn);
    this.button(this.goBack, this.$_close);
    const save = GameManager.$_save;
    if (Number(save.f_getValue(SaveDataUtil.$_SP_TREA_OPEN)) < 0) this.showRules(true);
    save.put(SaveDataUtil.$_SP_TREA_OPEN, '1');
    this.f_showAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const events = SpiritTreasureEvent;
    this.f_addE(this.$_rulesArea, EventType.TOUCH_TAP, () => this.showRules(false));
    this.follow(model(), [events.$_UPDATE_INFO], this.f_showAll);
    this.follow(model(), [events.$_DIG_POST], this.drawDigs);
    this.follow(model(), [events.$_GIFT_GET, events.$_SCORE_CHANGE], this.drawGifts);
    this.follow(model(), [events.$_TIPS_UPDATE], this.drawHint);
    this.followHoldings(this.drawItemCounts);
    this.f_addE(model(), events.$_ITEM_EFF, this.f_onItemEff);
    this.f_addE(model(), events.$_SCAN_POST, this.f_onScan);
    this.f_addE(model(), events.$_NEXT_MAP, () => this.effects.play('jlbz_kqxyz', { x: 185, y: 0 }));
    this.every(1000, this.drawPause);
  }
  override f_show(): void {
    super.f_show();
    model().$_isInView = true;
  }
  f_setData(): void {}
  private showRules(isShown: boolean): void {
    this.$_rules.visible = isShown;
  }

  f_showAll(): void {
    if (model().f_isFinished) {
      this.$_proLabel.text = '';
      this.pauseEnd = 0;
      this.drawPause();
      model().f_showFinish();
      return;
    }
    this.$_back.url = picture(model().f_map?.$_back ?? 'bg', 'jpg');
    this.drawSpots();
    this.$_island.url = picture(model().f_phaseRow?.$_islandRes ?? '');
    this.drawDigs();
    this.drawHint();
    this.$_awardBack.items = model().f_map?.$_showAward;
    this.drawLevel();
    this.drawItemCounts();
    this.drawGifts();
  }
  private placeOf(index: number): { x: number; y: number } {
    const [x = 0, y = 0] = model().f_map?.$_arPoss[index] ?? [];
    return { x, y };
  }
  private drawSpots(): void {
    const spots = model().$_digInfo ?? [];
    for (const [i, spot] of spots.entries()) {
      this.spots[i] ??= this.own(this.$_spots.addChild(new SpTreaMapItem()));
      Object.assign(this.spots[i], { ...this.placeOf(i), visible: true });
      this.spots[i].f_setData(spot);
    }
    // The previous map may have had more spots.
    for (const unused of this.spots.slice(spots.length)) unused.visible = false;
  }
  private drawHint(): void {
    // The figure never points at a spot that the player has dug up.
    this.hint.visible = !!model().$_digInfo?.some(({ $_status }) => $_status !== SpotStatus.DUG);
    const { x, y } = this.placeOf(model().f_tipsPos - 1);
    this.hint.x = x + HINT_OFFSET.x;
    this.hint.y = y + HINT_OFFSET.y;
    this.hint.f_setData(model().f_tipsDesc);
  }
  private drawDigs(): void {
    const { num = 0 } = model().f_phaseRow ?? {};
    this.$_challengeCount.text = word('spiritTreasureIV3', `${model().f_digsLeft}/${num}`);
    this.pauseEnd = model().$_breakTime;
    this.drawPause();
  }
  private drawPause(): void {
    const isPaused = this.pauseEnd > serverSeconds();
    this.$_challengeBack.visible = isPaused;
    this.$_challengeCd.end = isPaused ? this.pauseEnd : 0;
  }
  private drawLevel(): void {
    const { f_level, f_mapCount } = model();
    const digits = [...`${f_level}`];
    const source = (digit?: string) => (digit ? `nums_xcrw_${digit}_png` : '');
    this.$_lv0.source = source(digits[0]);
    this.$_lv1.source = source(digits[1]);
    this.$_lv1.visible = digits.length > 1;
    const { $_need = 1 } = GameManager.cvo.f_getSptreaLimit().f_getInfo(f_level) ?? {};
    this.$_proLabel.text = `${f_mapCount}/${$_need}`;
    this.$_proImg.width = PROGRESS_WIDTH * Math.min(1, f_mapCount / $_need);
  }
  private drawGifts(): void {
    this.$_redPoint.visible = model().f_giftRed();
    const gifts = GameManager.cvo.f_getSptreaGift().f_getGroupInfo(model().f_getCurGiftGroup());
    const next = gifts.find(({ id }) => !model().$_getGiftArr.includes(id)) ?? gifts.at(-1);
    if (next) this.gift.f_setData(next.id);
  }
  private drawItemCounts(): void {
    const [cost] = constants().f_getCosts(DigConstant.SCAN);
    this.$_leftMap.text = `${model().f_mapsHeld}`;
    this.$_checkLabel.text = cost ? `${Math.floor(cost.f_selfCount / cost.num)}` : '';
  }

  // Animation after a dig, which moves the reward or the bomb to the centre

  private f_onItemEff(pos: number): void {
    const spot = model().f_getSpot(pos);
    const type = model().f_getType(spot);
    if (!spot || type === $_EVENT_TYPE_FIGHT) return;
    const isBoom = type === $_EVENT_TYPE_BOOM;
    const index = model().$_digInfo?.indexOf(spot) ?? 0;
    const place = this.placeOf(index);
    const from = { x: place.x + ICON_OFFSET.x, y: place.y + ICON_OFFSET.y };
    const size = isBoom ? { width: 78, height: 92 } : { width: 120, height: 130 };
    const above = isBoom ? { x: from.x - 39, y: from.y - 142 } : { x: from.x - 60, y: from.y - 180 };
    const icon = this.$_eventIcon;
    Tween.removeTweens(icon);
    const source = isBoom ? eventIcons[type] : 'jlbz_box_schrodinger_png';
    Object.assign(icon, { source, ...from, width: 0, height: 0, visible: true });
    const animation = Tween.get(icon)
      .to({ ...above, ...size }, GROW_TIME, Ease.quadOut)
      .to({ x: this.width / 2 - 50, y: this.height / 2 - 180 }, MOVE_TIME);
    if (isBoom) animation.call(() => this.explode());
    else
      animation
        .set({ source: 'jlbz_box_money_png' })
        .wait(GROW_TIME)
        .call(() => {
          icon.visible = false;
          if (type === $_EVENT_TYPE_AWARD) open(ViewId.SP_TREA_AWARD_TIPS, spot);
          else {
            const gains = model().f_getEvent(spot)?.$_reward ?? [];
            if (gains.length) open(ViewId.GONG_XI_HUO_DE, gains);
            else model().f_showFinish();
          }
        });
  }
  private explode(): void {
    this.$_eventIcon.visible = false;
    FloatMsg.f_show(word('spiritTreasureIV11'));
    this.effects.play('jlbz_boom2', { x: 220, y: 420 }, () => model().f_showFinish(), 1.6);
    model().raise(SpiritTreasureEvent.$_EFF_BACK);
  }

  // Scan

  private scan(): void {
    const [cost] = constants().f_getCosts(DigConstant.SCAN);
    if (model().f_haveScan) FloatMsg.f_show(word('spiritTreasureIV5'));
    else if (model().f_haveGetAward) FloatMsg.f_show(word('spiritTreasureIV6'));
    else if (!cost || cost.f_isEnough()) controls.$_spTrea.f_sendScan();
    else {
      FloatMsg.f_show(word('spiritTreasureIV7'));
      const goods = constants().f_getNumber(DigConstant.LENS_OFFER);
      open(ViewId.SHOP_BUY, goods, ViewId.SPIRIT_TREASURE);
    }
  }
  private f_onScan(): void {
    this.drawItemCounts();
    this.$_scanBack.visible = this.$_scanLine.visible = true;
    Tween.removeTweens(this.$_scanLine);
    this.$_scanLine.rotation = 0;
    const turn = (degrees: number) => ({ rotation: degrees });
    Tween.get(this.$_scanLine)
      .call(() => this.flashSpots())
      .to(turn(360), TURN_TIME)
      .to(turn(720), TURN_TIME)
      .call(() => this.flashSpots())
      .to(turn(1080), TURN_TIME)
      .call(() => {
        this.$_scanBack.visible = this.$_scanLine.visible = false;
      });
  }
  /** Briefly shows the events of all spots, one after the other. */
  private flashSpots(): void {
    this.flashedSpots = 0;
    Manager_T.$_render.f_add(this.flashNextSpot, this, FLASH_INTERVAL, FLASH_COUNT);
  }
  private flashNextSpot(): void {
    const spot = this.spots[this.flashedSpots++];
    if (spot?.visible) spot.f_flash();
  }

  override f_dispose(): void {
    for (const part of [this.$_eventIcon, this.$_scanLine]) if (part) Tween.removeTweens(part);
    Manager_T.$_render.f_remove(this.flashNextSpot, this);
    model().$_isInView = false;
    super.f_dispose();
  }
}
