import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { serverSeconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { playSound } from '../../../../core/resources/playSound';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { Ease, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { showDrawRewards } from '../../showDrawRewards';
import { zxjl1Skin } from '../skins';
import { ZxjlEvent } from '../ZxjlConst';
import { ZxjlEgg } from './ZxjlEgg';

/** Positions of the small eggs in order, then of the big egg. */
const EGG_POSITIONS = [
  ...[516, 738].flatMap((y) => [130, 340, 550].map((x) => ({ x, y }))),
  { x: 340, y: 268 },
] as const;
/** Pivot of the hammer relative to the centre of the egg, and angle and duration of a stroke. */
const HAMMER = { x: -138, y: 4, degrees: 32, ms: 200 };
/** Scale of the eggshell that bursts, and of the effect on it. */
const SHARDS_SCALE = { big: 2, small: 1 };
const HINT_SECONDS = 3;

const model = () => models.f_getZxjl();

/** Screen with eggs that contain rewards. The longer the player is online, the more of them he can break. */
export class ZxjlView extends skinned(ScreenView, zxjl1Skin) {
  private eggs: ZxjlEgg[] = [];
  declare private burstEffects: Effects;
  declare private breakButton: EUIButton;
  /** True while the hammer animation is playing. */
  $_TurnisEnd = false;
  /** Server time of the last such hint in seconds, see `f_onBtnClick`. */
  private hintAt = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getZxjlPath('zxjl_temp_bg', 'png');
    this.burstEffects = this.own(new Effects(() => this.$_fire));
    this.eggs = this.own(
      EGG_POSITIONS.map((position, i) => Object.assign(new ZxjlEgg(i === EGG_POSITIONS.length - 1), position)),
    );
    for (const egg of this.eggs) this.$_eggs.addChild(egg);
    this.button(this.goBack, this.$_closeBtn);
    this.breakButton = this.button(this.f_onBtnClick, this.$_btn0, this.$_btn1);
    this.button(this.preview, this.$_preview);
    this.f_setBigAward();
    // `this.open` is an animation of the skin.
    this.open.play();
    controls.$_zxjl.f_sendTimeInfo();
    this.f_updateEgg();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.f_updateEgg);
    this.follow(model(), [ZxjlEvent.$_INFO, ZxjlEvent.$_TIME_INFO], this.f_updateEgg);
    this.f_addE(model(), ZxjlEvent.$_AWARD, this.f_setMuchuiziAim);
  }

  private f_setBigAward(): void {
    const row = model().f_current;
    const award = row && GameManager.cvo.f_getZxjl().f_getBigAwardInfo(row.$_poolid);
    this.$_des.text = word('zxjlIV1');
    this.$_gains.items = award?.$_gain;
    this.$_gains.effects = award?.$_eff;
  }

  // Eggs

  /** Number of eggs that the player can break now. */
  private get readyEggs(): number {
    const { f_eggs: eggs, $_lastId, $_temptime } = model();
    const [last, big] = eggs.slice(-2);
    const reached = eggs.findLast((egg) => model().f_isReached(egg));
    const lastReady = big && $_temptime >= last.$_cond ? big : reached;
    return Math.max(0, (lastReady?.$_onlyid ?? 0) - $_lastId);
  }
  /** Draws the eggs. They do not change during the hammer animation. Closes the screen if the activity has ended. */
  f_updateEgg(): void {
    const { f_current: row, f_eggs: rows, $_lastId, $_temptime, $_isRedPoint } = model();
    if (!row) {
      this.goBack();
      return;
    }
    this.$_red.visible = $_isRedPoint;
    this.$_count.source = `nums_score5_${this.readyEggs}_png`;
    const [last, big] = rows.slice(-2);
    if (this.$_TurnisEnd || !big) return;
    const areAllReached = $_temptime >= last.$_cond;
    const next = areAllReached ? undefined : rows.find((egg) => !model().f_isReached(egg));
    for (const [i, egg] of this.eggs.entries()) {
      const { $_onlyid, $_cond, $_des } = rows[i] ?? big;
      const isBroken = $_onlyid <= $_lastId;
      const isReached = model().f_isReached(rows[i] ?? big);
      const wholeEgg = egg.isBig ? row.$_bigegg0 : row.$_smallegg;
      egg.show({
        picture: isBroken ? row.$_bigegg1 : wholeEgg,
        glows: isReached || areAllReached,
        isReached,
        isBroken,
        des: $_des,
        secondsLeft: rows[i] === next && next ? $_cond - $_temptime : undefined,
      });
    }
    this.$_btn1.source = $_lastId < last.$_onlyid ? 'label_zxjl_text0_png' : 'label_zxjl_text1_png';
    this.breakButton.f_setGray($_lastId >= big.$_onlyid);
  }
  private f_onBtnClick(): void {
    const { f_eggs, $_lastId, $_isRedPoint } = model();
    if (this.$_TurnisEnd) return;
    if (!f_eggs.length) FloatMsg.f_show(word('zxjlIV4'));
    else if ($_lastId >= f_eggs[f_eggs.length - 1].$_onlyid) FloatMsg.f_show(word('zxjlIV2'));
    else if (!$_isRedPoint) FloatMsg.f_show(word('zxjlIV3'));
    else if (this.readyEggs) controls.$_zxjl.f_sendGet();
    else {
      // The server has not sent the time online yet. After the first tap, only quick further ones show the text again.
      const now = serverSeconds();
      this.hintAt ||= now;
      if (now - this.hintAt < HINT_SECONDS) FloatMsg.f_show(word('zxjlIV3'));
      else this.hintAt = now;
    }
  }
  private preview(): void {
    const { f_current } = model();
    if (f_current) open(ViewId.ZXJL_SHOW, f_current.$_poolid);
  }

  // Hammer animation: after two strokes, the egg bursts

  /** Starts the animation. Shows the rewards at once if it is already running. */
  private f_setMuchuiziAim(): void {
    const egg = this.eggs[model().$_breaking];
    if (!egg || this.$_TurnisEnd) {
      showDrawRewards(model().$_awardArr);
      return;
    }
    this.$_TurnisEnd = true;
    const { $_muchuzi, $_dansui } = this;
    const scale = egg.isBig ? SHARDS_SCALE.big : SHARDS_SCALE.small;
    const down = { rotation: HAMMER.degrees };
    Object.assign($_muchuzi, { x: egg.x + HAMMER.x, y: egg.y + HAMMER.y, rotation: 0, visible: true });
    Object.assign($_dansui, { x: egg.x, y: egg.y, scaleX: scale, scaleY: scale });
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
        this.burst(egg, scale);
      });
  }
  private burst(egg: ZxjlEgg, scale: number): void {
    playSound(egg.isBig ? 'win' : 'kaibaoxiang');
    this.burstEffects.play('zxjl_eff1', egg, () => this.f_updatePlayEnd(), scale);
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
