import { Manager_T } from '../../framework/Manager_T';
import { Component_T } from '../../framework/ui/layered/Component_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';

const twoDigits = (n: number) => String(Math.floor(n)).padStart(2, '0');

/** Shows a time as minutes and seconds. */
export class BattleTimer extends Component_T {
  declare $_back: Image_T;
  declare $_text: Text_T;

  override f_initLayer(): void {
    this.f_autoCreateLayer(2);
  }
  override f_start(): void {
    super.f_start();
    this.$_back = Manager_T.$_component.f_createImage('battle_timeBack_png');
    this.$_text = Manager_T.$_component.f_createText(30, 9, 100, 32, GameColor.$_YELLOW, 30);
    this.$_layers[0].addChild(this.$_back.f_layers[0]);
    this.$_layers[1].addChild(this.$_text.f_layers[0]);
  }
  get f_text(): string {
    return this.$_text.f_text;
  }
  /** Sets the time in milliseconds. */
  set f_text(ms: number) {
    this.$_text.f_text = `${twoDigits(ms / 60_000)}:${twoDigits((ms % 60_000) / 1000)}`;
  }

  protected override release(): void {
    this.$_back.f_pool();
    this.$_text.f_pool();
    clearParts(this, '$_back', '$_text');
    super.release();
  }
}
