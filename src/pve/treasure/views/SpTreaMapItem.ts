import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, skinned, stage, type TouchEvent, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { f_spTrea } from '../battle';
import type { SpTreaDigData } from '../messages';
import { SpiritTreasureConst, SpiritTreasureEvent, SpotStatus } from '../SpiritTreasureConst';
import { SpTreaMapItemSkin } from '../skins';

// Durations in milliseconds
/** The player must touch a spot for this time before digging begins. */
const HOLD_TIME = 200;
/** Time in which the progress bar then fills. The player digs only if he touches the spot until the bar is full. */
const DIG_TIME = 1500;
/** Time between a dig that finds a monster and the fight against it. */
const FIGHT_DELAY = 300;
const FADE_TIME = 500;

const PROGRESS_WIDTH = 166;
const EFFECT_POSITION = { x: 100, y: 42 };
const { $_EVENT_TYPE_NORMAL, $_EVENT_TYPE_AWARD, $_EVENT_TYPE_FIGHT, $_EVENT_TYPE_BOOM } = SpiritTreasureConst;
export const eventIcons: Readonly<Record<number, string>> = {
  [$_EVENT_TYPE_NORMAL]: 'jlbz_box_schrodinger_png',
  [$_EVENT_TYPE_AWARD]: 'jlbz_box_money_png',
  [$_EVENT_TYPE_FIGHT]: 'jlbz_fight_png',
  [$_EVENT_TYPE_BOOM]: 'jlbz_boom1_png',
};

const model = () => models.f_getSpiritTreasure();

/** A spot of the map. The player digs by holding his finger on it. */
export class SpTreaMapItem extends skinned(EUIView_T, SpTreaMapItemSkin) {
  private spot: SpTreaDigData | null = null;
  declare private effects: Effects;
  private isPressed = false;
  private touchId = -1;
  /** A monster has appeared, and the fight has not begun yet. */
  private isFightComing = false;

  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this));
    this.drawStatus();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_iconBack, EventType.TOUCH_BEGIN, this.press);
    for (const end of [EventType.TOUCH_END, EventType.TOUCH_RELEASE_OUTSIDE, EventType.TOUCH_CANCEL])
      this.f_addE(this.$_iconBack, end, this.stopDigging);
    this.f_addE(model(), SpiritTreasureEvent.$_SELECT_ITEM, this.f_onSelect);
    this.f_addE(model(), SpiritTreasureEvent.$_DIG_POST, this.f_onDig);
    this.f_addE(model(), SpiritTreasureEvent.$_EFF_BACK, () => this.drawStatus());
  }
  f_setData(spot: SpTreaDigData): void {
    this.spot = spot;
    if (this.$_digGroup) this.drawStatus();
  }
  private drawStatus(): void {
    const isDug = this.spot?.$_status === SpotStatus.DUG;
    this.$_digGroup.visible = isDug;
    this.$_boomBack.visible = this.$_boomTips.visible = !isDug;
    // The mound stays touchable. The server refuses to let the player dig there again.
    this.$_iconBack.alpha = isDug ? 0 : 1;
  }
  private f_onSelect(pos: number): void {
    this.$_selectIcon.visible = false;
    this.$_tipsGroup.visible = pos === this.spot?.$_posId && this.spot.$_status !== SpotStatus.DUG;
  }

  // Digging

  private press({ touchId }: TouchEvent): void {
    this.stop();
    if (!this.spot) return;
    this.isPressed = true;
    this.touchId = touchId;
    model().raise(SpiritTreasureEvent.$_SELECT_ITEM, this.spot.$_posId);
    Manager_T.$_render.f_add(this.startDigging, this, HOLD_TIME, 1);
  }
  private startDigging(): void {
    if (model().$_breakTime > serverSeconds()) FloatMsg.f_show(word('spiritTreasureIV9'));
    else if (this.isHeld) this.effects.play('jlbz_dig1', EFFECT_POSITION, () => this.showProgress());
  }
  /** False if the player has lifted his finger, or if another view has opened above the map. */
  private get isHeld(): boolean {
    return this.isPressed && stage.input.isPressing(this.touchId);
  }
  /** Fills the progress bar and then sends the request for the dig. */
  private showProgress(): void {
    if (!this.isHeld) return;
    this.$_digging.visible = this.$_progress.visible = true;
    this.$_bar.width = 0;
    Tween.get(this.$_bar)
      .to({ width: PROGRESS_WIDTH }, DIG_TIME)
      .call(() => {
        const { isHeld, spot } = this;
        this.stop();
        if (isHeld && spot) controls.$_spTrea.f_sendDig(spot.$_posId);
      });
  }
  /** Called when the touch ends. Stops the digging animation, but not the animation of a completed dig. */
  private stopDigging(): void {
    if (this.isPressed) this.effects.f_dispose();
    this.stop();
  }
  private stop(): void {
    this.isPressed = false;
    Manager_T.$_render.f_remove(this.startDigging, this);
    Tween.removeTweens(this.$_bar);
    this.$_digging.visible = this.$_progress.visible = false;
  }

  // Result

  private f_onDig(pos: number): void {
    this.drawStatus();
    if (!this.spot || pos !== this.spot.$_posId) return;
    this.effects.play('jlbz_dig3', EFFECT_POSITION);
    model().raise(SpiritTreasureEvent.$_ITEM_EFF, pos);
    this.$_tipsGroup.visible = false;
    if (model().f_getType(this.spot) !== $_EVENT_TYPE_FIGHT) return;
    this.isFightComing = this.$_fight.visible = true;
    Manager_T.$_render.f_add(this.startFight, this, FIGHT_DELAY, 1);
  }
  private startFight(): void {
    this.isFightComing = this.$_fight.visible = false;
    if (this.spot) f_spTrea(this.spot);
  }
  /** Briefly shows an icon of what is under the spot, such as a reward or a monster. */
  f_flash(): void {
    const icon = this.$_eventIcon;
    Object.assign(icon, { source: eventIcons[model().f_getType(this.spot ?? undefined)], visible: true, alpha: 0 });
    Tween.removeTweens(icon);
    Tween.get(icon)
      .to({ alpha: 1 }, FADE_TIME)
      .to({ alpha: 0 }, FADE_TIME)
      .call(() => Object.assign(icon, { visible: false }));
  }

  override f_dispose(): void {
    if (this.$_bar) this.stop();
    if (this.$_eventIcon) Tween.removeTweens(this.$_eventIcon);
    Manager_T.$_render.f_remove(this.startFight, this);
    // The fight can no longer begin. Claim its reward anyway.
    if (this.isFightComing && this.spot) controls.$_spTrea.f_sendBattFinish(this.spot.$_posId);
    this.isFightComing = false;
    super.f_dispose();
  }
}
