import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { Ease, EventType, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { windowOf } from '../../../framework/running';
import { showDrawRewards } from '../../showDrawRewards';
import { zxjl1Skin } from '../skins';
import { ZxjlEvent } from '../ZxjlConst';
import { ZxjlEgg } from './ZxjlEgg';

/** Positions of the small eggs in order, then of the big egg. */
const PLACES = [...[516, 738].flatMap((y) => [130, 340, 550].map((x) => ({ x, y }))), { x: 340, y: 268 }] as const;
/** Pivot of the hammer relative to the egg in pixels, and angle and duration of a stroke. */
const HAMMER = { x: -138, y: 4, degrees: 32, ms: 200 };
const SHARDS = { big: 2, small: 1 };

const model = () => models.f_getZxjl();

/** The hall with the eggs. */
export class ZxjlView extends skinned(ScreenView, zxjl1Skin) {
  private eggs: ZxjlEgg[] = [];
  declare private fire: Effects;
  declare private claim: EUIButton;
  /** True while the hammer animation is playing. */
  $_TurnisEnd = false;

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getZxjlPath('zxjl_temp_bg', 'png');
    this.fire = this.own(new Effects(() => this.$_fire));
    this.eggs = this.own(PLACES.map((place, i) => Object.assign(new ZxjlEgg(i === PLACES.length - 1), place)));
    for (const egg of this.eggs) this.$_eggs.addChild(egg);
    this.button(this.goBack, this.$_closeBtn);
    this.claim = this.button(this.f_onBtnClick, this.$_btn0, this.$_btn1);
    this.button(this.preview, this.$_preview);
    this.f_setBigAward();
    this.f_updateEgg();
    this.open.play();
    this.requestData(() => controls.$_zxjl.f_sendTimeInfo());
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.f_updateEgg);
    this.follow(model(), [ZxjlEvent.$_INFO, ZxjlEvent.$_TIME_INFO], this.f_updateEgg);
    this.f_addE(model(), ZxjlEvent.$_AWARD, this.f_setMuchuiziAim);
    for (const [i, egg] of this.eggs.entries()) this.f_addE(egg.$_egg, EventType.TOUCH_TAP, () => this.f_tapEgg(i));
  }

  private f_setBigAward(): void {
    const row = model().f_current;
    const award = row && GameManager.cvo.f_getZxjl().f_getBigAwardInfo(row.$_poolid);
    this.$_time.end = row && windowOf(row)?.[1];
    this.$_time.whenOver = () => this.drawLater(this.leaveWhenOver);
    this.$_des.text = word('zxjlIV1');
    this.$_gains.items = award?.$_gain;
    this.$_gains.effects = award?.$_eff;
  }

  private leaveWhenOver(): void {
    if (model().f_current) return;
    FloatMsg.f_show(word('zxjlIV4'));
    this.goBack();
  }

  // Eggs

  /** Number of eggs that can be broken now. */
  private get claimable(): number {
    const { f_eggs: eggs, $_lastId, $_temptime } = model();
    const [last, big] = eggs.slice(-2);
    const reached = eggs.findLast((egg) => model().f_isReached(egg));
    const upTo = big && $_temptime >= last.$_cond ? big : reached;
    return Math.max(0, (upTo?.$_onlyid ?? 0) - $_lastId);
  }
  /** Draws the eggs. They do not change during the hammer animation. */
  f_updateEgg(): void {
    const { f_current: row, f_eggs: rows, $_lastId, $_temptime, $_isRedPoint } = model();
    this.$_red.visible = $_isRedPoint;
    this.$_count.source = `nums_score5_${this.claimable}_png`;
    const [last, big] = rows.slice(-2);
    if (this.$_TurnisEnd || !row || !big) return;
    const isWhole = $_temptime >= last.$_cond;
    const next = isWhole ? undefined : rows.find((egg) => !model().f_isReached(egg));
    for (const [i, egg] of this.eggs.entries()) {
      const { $_onlyid, $_cond, $_des } = rows[i] ?? big;
      const isBroken = $_onlyid <= $_lastId;
      const isReached = isWhole || model().f_isReached(rows[i] ?? big);
      egg.show({
        picture: isBroken ? row.$_bigegg1 : egg.isBig ? row.$_bigegg0 : row.$_smallegg,
        glows: isReached,
        isReached,
        isBroken,
        des: $_des,
        wait: rows[i] === next && next ? $_cond - $_temptime : undefined,
      });
    }
    this.$_btn1.source = $_lastId < last.$_onlyid ? 'label_zxjl_text0_png' : 'label_zxjl_text1_png';
    this.$_bigDes.visible = $_lastId < last.$_onlyid;
    this.claim.f_setGray($_lastId >= big.$_onlyid);
  }
  /** Breaks the next egg if the tapped one is ready; otherwise tells the player what it requires. */
  private f_tapEgg(place: number): void {
    const { f_eggs, $_lastId } = model();
    const egg = f_eggs[place];
    if (egg && egg.$_onlyid <= $_lastId) return;
    if (egg?.$_cond && !model().f_isReached(egg)) FloatMsg.f_show(word('zxjlIV3'));
    else if (egg && !egg.$_cond && $_lastId < egg.$_onlyid - 1) FloatMsg.f_show(word('onlineBigEggLast'));
    else this.f_onBtnClick();
  }
  private f_onBtnClick(): void {
    const { f_eggs, $_lastId, $_isRedPoint } = model();
    if (this.$_TurnisEnd) return;
    if (!f_eggs.length) FloatMsg.f_show(word('zxjlIV4'));
    else if ($_lastId >= f_eggs[f_eggs.length - 1].$_onlyid) FloatMsg.f_show(word('zxjlIV2'));
    else if (!$_isRedPoint || !this.claimable) FloatMsg.f_show(word('zxjlIV3'));
    else controls.$_zxjl.f_sendGet();
  }
  private preview(): void {
    const { f_current } = model();
    if (f_current) open(ViewId.ZXJL_SHOW, f_current.$_poolid);
    else FloatMsg.f_show(word('zxjlIV4'));
  }

  // Hammer animation: two strokes, then the egg bursts

  private f_setMuchuiziAim(): void {
    const egg = this.eggs[model().$_breaking];
    if (!egg || this.$_TurnisEnd) {
      showDrawRewards(model().$_awardArr);
      return;
    }
    this.$_TurnisEnd = true;
    const { $_muchuzi, $_dansui } = this;
    const size = egg.isBig ? SHARDS.big : SHARDS.small;
    const down = { rotation: HAMMER.degrees };
    Object.assign($_muchuzi, { x: egg.x + HAMMER.x, y: egg.y + HAMMER.y, rotation: 0, visible: true });
    Object.assign($_dansui, { x: egg.x, y: egg.y, scaleX: size, scaleY: size });
    Tween.get($_muchuzi)
      .to(down, HAMMER.ms, Ease.quartOut)
      .call(() => {
        $_muchuzi.rotation = 0;
        $_dansui.visible = true;
      })
      .to(down, HAMMER.ms, Ease.quartOut)
      .call(() => {
        $_muchuzi.rotation = 0;
        $_dansui.visible = false;
        this.burst(egg, size);
      });
  }
  private burst(egg: ZxjlEgg, size: number): void {
    Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(egg.isBig ? 'win' : 'kaibaoxiang'));
    this.fire.play('zxjl_eff1', egg, () => this.f_updatePlayEnd(), size);
  }
  private f_updatePlayEnd(): void {
    this.$_TurnisEnd = false;
    this.$_muchuzi.visible = false;
    this.f_updateEgg();
    showDrawRewards(model().$_awardArr);
  }

  /** If the player leaves during the animation, shows the rewards at once. */
  override f_dispose(): void {
    if (this.$_muchuzi) Tween.removeTweens(this.$_muchuzi);
    if (this.$_TurnisEnd) showDrawRewards(model().$_awardArr);
    this.$_TurnisEnd = false;
    super.f_dispose();
  }
}
