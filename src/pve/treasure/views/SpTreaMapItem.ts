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

// Milliseconds
const HOLD = 200;
const DIG = 1500;
const BEFORE_FIGHT = 300;
const FLASH = 500;

const BAR = 166;
const PLACE = { x: 100, y: 42 };
const { $_EVENT_TYPE_NORMAL, $_EVENT_TYPE_AWARD, $_EVENT_TYPE_FIGHT, $_EVENT_TYPE_BOOM } = SpiritTreasureConst;
export const eventIcons: Readonly<Record<number, string>> = {
  [$_EVENT_TYPE_NORMAL]: 'jlbz_box_schrodinger_png',
  [$_EVENT_TYPE_AWARD]: 'jlbz_box_money_png',
  [$_EVENT_TYPE_FIGHT]: 'jlbz_fight_png',
  [$_EVENT_TYPE_BOOM]: 'jlbz_boom1_png',
};

const model = () => models.f_getSpiritTreasure();

/** A spot of the map. The player holds it to dig. */
export class SpTreaMapItem extends skinned(EUIView_T, SpTreaMapItemSkin) {
  private spot: SpTreaDigData | null = null;
  declare private effects: Effects;
  private isPressed = false;
  private finger = -1;
  /** A monster has appeared, and the fight has not begun yet. */
  private hasMonster = false;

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
    this.$_iconBack.visible = this.$_boomBack.visible = this.$_boomTips.visible = !isDug;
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
    this.finger = touchId;
    model().raise(SpiritTreasureEvent.$_SELECT_ITEM, this.spot.$_posId);
    Manager_T.$_render.f_add(this.begin, this, HOLD, 1);
  }
  private begin(): void {
    if (model().$_breakTime > serverSeconds()) FloatMsg.f_show(word('spiritTreasureIV9'));
    else if (this.isHeld) this.effects.play('jlbz_dig1', PLACE, () => this.dig());
  }
  /** Whether the player is still holding the spot. The touch ends if another view opens on top of the map. */
  private get isHeld(): boolean {
    return this.isPressed && stage.input.isPressing(this.finger);
  }
  private dig(): void {
    if (!this.isHeld) return;
    this.$_digging.visible = this.$_progress.visible = true;
    this.$_bar.width = 0;
    Tween.get(this.$_bar)
      .to({ width: BAR }, DIG)
      .call(() => {
        const { isHeld, spot } = this;
        this.stop();
        if (isHeld && spot) controls.$_spTrea.f_sendDig(spot.$_posId);
      });
  }
  /** Stops the digging animation. After a completed dig, the animation of the result continues. */
  private stopDigging(): void {
    if (this.isPressed) this.effects.f_dispose();
    this.stop();
  }
  private stop(): void {
    this.isPressed = false;
    Manager_T.$_render.f_remove(this.begin, this);
    Tween.removeTweens(this.$_bar);
    this.$_digging.visible = this.$_progress.visible = false;
  }

  // Result

  private f_onDig(pos: number): void {
    this.drawStatus();
    if (!this.spot || pos !== this.spot.$_posId) return;
    this.effects.play('jlbz_dig3', PLACE);
    model().raise(SpiritTreasureEvent.$_ITEM_EFF, pos);
    this.$_tipsGroup.visible = false;
    if (model().f_getType(this.spot) !== $_EVENT_TYPE_FIGHT) return;
    this.hasMonster = this.$_fight.visible = true;
    Manager_T.$_render.f_add(this.fight, this, BEFORE_FIGHT, 1);
  }
  private fight(): void {
    this.hasMonster = this.$_fight.visible = false;
    if (this.spot) f_spTrea(this.spot);
  }
  /** Briefly shows the event under the spot. */
  f_flash(): void {
    const icon = this.$_eventIcon;
    Object.assign(icon, { source: eventIcons[model().f_getType(this.spot ?? undefined)], visible: true, alpha: 0 });
    Tween.removeTweens(icon);
    Tween.get(icon)
      .to({ alpha: 1 }, FLASH)
      .to({ alpha: 0 }, FLASH)
      .call(() => Object.assign(icon, { visible: false }));
  }

  override f_dispose(): void {
    if (this.$_bar) this.stop();
    if (this.$_eventIcon) Tween.removeTweens(this.$_eventIcon);
    Manager_T.$_render.f_remove(this.fight, this);
    // The fight will not take place, but the player still gets the reward.
    if (this.hasMonster && this.spot) controls.$_spTrea.f_sendBattFinish(this.spot.$_posId);
    this.hasMonster = false;
    super.f_dispose();
  }
}
