import { pay } from '../../../../charge/purchase/buyButton';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { EventType, type Image, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { ActivityEvent } from '../../../framework/ActivityConst';
import { LianchlEvent } from '../LianchlConst';
import { CENTRE, ringIndex, ringOf, SCALES } from '../ring';
import { lianchl3Skin } from '../skins';
import type { LianchonghlCVO } from '../tables';

/** Time in milliseconds in which the pictures of the days fly into a claimed reward. */
const MOVE_DURATION = 1000;
/** The pictures float up and down by `distance` pixels. Each of the four movements takes `duration` milliseconds. */
const FLOAT = { distance: 8, duration: 500 };
/** Distance of the tag from the left and the top edge of its icon. */
const TAG_OFFSET = -8;
const model = () => models.f_getLianchl();

/** Shows today's pack and the next reward. Around the reward is a ring with a picture for each day. */
export class LianchlView extends skinned(ScreenView, lianchl3Skin) {
  /** The pack that is shown. */
  $_id = 0;
  /** True once a claim has been answered when all rewards were claimed. */
  $_isFinish = false;
  /** True while the pictures of the days fly into the reward. */
  private isFlying = false;

  private get $_imageArr(): Image[] {
    return [this.$_text0, this.$_text1, this.$_text2, this.$_text3, this.$_text4, this.$_text5, this.$_text6];
  }
  private get row(): LianchonghlCVO | undefined {
    return GameManager.cvo.f_getLCHL().f_getSinglyInfo(this.$_id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_ball.url = GameManager.$_path.f_getLchlPath('ballbg', 'png');
    this.button(this.goBack, this.$_closebtn);
    this.button(this.f_explain, this.$_tipbtn);
    this.button(() => open(ViewId.LIANCHL_SHOW, this.$_id), this.$_preview);
    this.button(this.f_onBuy, this.$_buy);
    if (model().$_actArr.length) model().f_see();
    this.f_drawInfo();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_bgLayer1, EventType.TOUCH_TAP, this.f_onPrize);
    this.follow(models.$_roleDispatcher, [ActivityEvent.$_ACTIVITY_VIEW_UPDATE], this.f_drawInfo);
    this.follow(model(), [LianchlEvent.$_INFO], this.f_drawInfo);
    this.f_addE(model(), LianchlEvent.$_GETREWARD, this.f_moveFinish);
  }

  private f_drawInfo(): void {
    const { $_actArr, f_today } = model();
    const pack = f_today ?? $_actArr.at(-1);
    if (!pack) {
      this.close();
      return;
    }
    this.$_id = pack.id;
    this.f_updateItem();
    if (this.isFlying) this.f_updateTextBg();
    else this.f_initText();
    const isBought = !!f_today && f_today.$_is_buy === 1;
    this.$_buy.visible = this.$_light.visible = !isBought;
    this.$_bought.visible = isBought;
    this.$_hand.visible = this.$_yun.visible = model().f_canClaim;
  }
  /** Shows the content of the pack and the next reward. */
  private f_updateItem(): void {
    const { row } = this;
    if (!row) return;
    const { $_path } = GameManager;
    this.$_ground.url = $_path.f_getLchlPath(row.bg, 'png');
    this.$_dayImage.source = `${row.$_daystr}_png`;
    this.$_chargetext.html = word('lianchlIV4', controls.$_charge.f_getChargeText2(row.$_money));
    this.$_scrollerContain.items = row.$_gain;
    this.$_scrollerContain.effects = row.$_gain_eff;
    const important = this.$_scrollerContain.icons[row.$_loaclindex];
    this.$_important.visible = !!important;
    // Above the effect of the icon, which would cover the text.
    important?.parent?.addChild(this.$_important);
    if (important) Object.assign(this.$_important, { x: important.x + TAG_OFFSET, y: important.y + TAG_OFFSET });
    this.$_buy.money = row.$_money;
    const { pic, eff } = model().f_next;
    this.$_prize.url = pic && $_path.f_getLchlPath(pic, 'png');
    this.$_prize.visible = !eff;
    this.$_prizeEffect.effect = eff;
  }

  // Ring of days

  /** Places the pictures of the days in the ring. */
  private f_initText(): void {
    const { $_actArr, $_InfoArr, f_next, f_counted } = model();
    const ring = ringOf($_actArr.length);
    const isFirstInFront = ($_InfoArr?.$_count ?? 0) > f_next.$_progress;
    for (const [day, image] of this.$_imageArr.entries()) {
      Tween.removeTweens(image);
      image.visible = day < Math.min($_actArr.length, ring.length);
      if (!image.visible) continue;
      const index = isFirstInFront ? day : ringIndex(ring, day, f_counted);
      const [x, y] = ring[index];
      Object.assign(image, { x, y, scaleX: SCALES[index], scaleY: SCALES[index] });
      Tween.get(image, { loop: true })
        .to({ y: y + FLOAT.distance }, FLOAT.duration)
        .to({ y }, FLOAT.duration)
        .to({ y: y - FLOAT.distance }, FLOAT.duration)
        .to({ y }, FLOAT.duration);
    }
    this.f_updateTextBg();
  }
  /** Lights all pictures if the next reward is reached, otherwise the first `f_counted` pictures. */
  private f_updateTextBg(): void {
    const { f_isReached, f_counted } = model();
    const { $_resdata } = GameManager.cvo.f_getlianchongextra();
    for (const [day, image] of this.$_imageArr.entries()) {
      const isLit = f_isReached || f_counted > day;
      const pictures = $_resdata[day];
      image.source = pictures ? `${isLit ? pictures.$_text2string : pictures.$_text1string}_png` : '';
    }
  }
  /** Called when a claim has been answered. If it was successful, the pictures fly into the reward. */
  private f_moveFinish(refusal: number): void {
    if (this.$_isFinish) {
      FloatMsg.f_show(word('lianchlIV3'));
      return;
    }
    this.$_isFinish = model().f_isAllClaimed;
    if (refusal) return;
    this.isFlying = true;
    const [x, y] = CENTRE;
    for (const image of this.$_imageArr) {
      Tween.removeTweens(image);
      Tween.get(image)
        .to({ x, y }, MOVE_DURATION)
        .call(() => {
          image.visible = false;
        });
    }
    Manager_T.$_render.f_add(this.f_landed, this, MOVE_DURATION, 1);
  }
  /** Called when the pictures have reached the reward. */
  private f_landed(): void {
    this.isFlying = false;
    if (!model().f_isAllClaimed) this.f_initText();
  }

  // Input

  private f_onPrize(): void {
    const { f_isReached, f_next } = model();
    const item = f_next.$_reward[0]?.cvo;
    if (f_isReached) controls.$_lianchl.f_LianGetReward(f_next.id);
    else if (item) controls.$_items.f_showItemTips(item, 1, null, true);
  }
  private f_explain(): void {
    const price = controls.$_charge.f_getChargeText2(this.row?.$_money ?? 0);
    explain(word('lianchlIV1', price, price, price), true);
  }
  private f_onBuy(): void {
    const { f_today, f_isAdmitted } = model();
    if (!f_today) FloatMsg.f_show(word('lianchlIV6'));
    // A new day has begun in the meantime. Show its pack before the player pays.
    else if (f_today.id !== this.$_id) this.f_drawInfo();
    else if (!f_isAdmitted) FloatMsg.f_show(word('lianchlIV7'));
    else if (f_today.$_is_buy === 1) FloatMsg.f_show(word('lianchlIV2'));
    else pay(this.row);
  }

  override f_dispose(): void {
    Manager_T.$_render.f_removeAll(this);
    for (const image of this.$_imageArr) if (image) Tween.removeTweens(image);
    super.f_dispose();
  }
}
