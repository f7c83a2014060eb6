/*
 * Presents an awakened artifact and refuses taps that would close it too early. `f_setData` stores
 * the artifact and leaves the drawing to `drawLater`, while `f_configUI` plays the opening
 * animation. The end of that animation or a timer sets `canClose`, which `f_hide` checks.
 */
import { GameManager } from '../../../core/GameManager';
import { EventType, skinned } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { AimTaskGodData } from '../AimTaskGodData';
import { AimGodUnLockSkin } from '../skins';
import { entriesOf, type GodAttr, showAttrs } from './GodAttr';

/** The player can close the screen after its opening animation, at the latest after this many milliseconds. */
const MIN_OPEN_MS = 800;
const ROW_HEIGHT = 42;

/** Announces an awakened artifact and shows its attributes. */
export class AimGodUnLockTip extends skinned(ScreenView, AimGodUnLockSkin) {
  private info: AimTaskGodData | null = null;
  private canClose = false;
  private god: Animation_T | null = null;
  private rows: GodAttr[] = [];

  /** A tap on the view closes it, like a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  f_setData(info: AimTaskGodData): void {
    this.info = info;
    this.drawLater(this.drawArtifact);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.open.on(EventType.COMPLETE, this.allowClosing, this);
    this.open.play();
    // Normally the animation is first: its last part starts at 400 and takes 300, so it ends after
    // 700 ms.
    Manager_T.$_render.f_add(this.allowClosing, this, MIN_OPEN_MS, 1);
  }
  private allowClosing(): void {
    this.canClose = true;
  }
  private drawArtifact(): void {
    const cvo = this.info?.cvo;
    if (!cvo) return;
    this.god = this.own(cvo.$_godEff ? GameManager.$_animation.f_createEffect(cvo.$_godEff, false) : null, this.god);
    for (const layer of this.god?.f_layers ?? []) this.$_godLayer.addChild(layer);
    this.rows = this.own([], this.rows);
    this.rows = this.own(
      entriesOf(cvo.$_godAttr, 4).map((entry, i) => {
        // One call for each entry, so that each gets a row of its own: the third one lies at 2 *
        // 42 = 84.
        const [row] = showAttrs(this.$_attrs, [{ ...entry, before: 'name' }]);
        return Object.assign(row, { y: i * ROW_HEIGHT });
      }),
    );
  }
  override f_hide(isTap = false): boolean {
    // Only taps can be refused. Other callers close the screen even during the opening.
    if (isTap && !this.canClose) return false;
    this.f_dispose();
    return true;
  }
  override f_dispose(): void {
    // The timer may still be waiting if the screen closes early.
    Manager_T.$_render.f_remove(this.allowClosing, this);
    super.f_dispose();
  }
}
