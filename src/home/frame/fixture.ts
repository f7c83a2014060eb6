import type { ActBaseIcon, ActIcons, DailyActivityCVO } from '../../core/upcoming';
import { Manager_T } from '../../framework/Manager_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';

/** A row of the table of activity icons. */
export function activity(id: number, $_showPos: number, more: Partial<DailyActivityCVO> = {}): DailyActivityCVO {
  return {
    ...{ id, $_iconId: id, $_showPos, $_showType: 1, $_viewlinkId: 0, $_eff: '' },
    ...{ f_icon: 'main_icon_task_png', f_countdown: 0, f_isShow: () => true, f_isAllSatisfy: () => true },
    ...more,
  };
}

/** An icon that keeps the marks it is given. */
export class SampleIcon extends Container_T {
  declare f_cvo: DailyActivityCVO;
  declare f_isRed: boolean;
  declare f_isNew: boolean;
  declare marks: unknown[];
  declare private image: Image_T | null;

  override f_initLayer(): void {
    this.f_autoCreateLayer(1);
  }
  override f_start(): void {
    super.f_start();
    this.f_isRed = this.f_isNew = false;
    this.marks = [];
    this.image = null;
  }
  draw(): this {
    this.image ??= this.f_addChild(Manager_T.$_component.f_createImage(null), this.$_layers[0]);
    this.image.source = this.f_cvo.f_icon;
    return this;
  }
  f_switchRed(on: boolean): void {
    this.marks.push(['red', on]);
  }
  f_switchNew(on: boolean): void {
    this.marks.push(['new', on]);
  }
  f_switchNewAni(on: boolean): void {
    this.marks.push(['newAni', on]);
  }
  f_switchTuijian(on: boolean): void {
    this.marks.push(['advised', on]);
  }
  f_switchAni(on: boolean): void {
    this.marks.push(['glow', on]);
  }
  f_switchMainAni(effect: string, on = true): void {
    this.marks.push([effect, on]);
  }
  f_switchIcon(): void {}
  f_flushTime(): void {}
}

/** Icons one below the other, or in the panel at the lower right from right to left. */
export class SampleIcons extends Container_T implements ActIcons {
  static f_createIcon(row: DailyActivityCVO): ActBaseIcon {
    const icon = new SampleIcon();
    icon.f_cvo = row;
    return icon.draw();
  }
  declare private held: Map<number, ActBaseIcon>;
  declare private position: number;

  override f_initLayer(): void {
    this.f_autoCreateLayer(1);
    this.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    this.$_width = 620;
    this.held = new Map();
    this.position = 0;
  }
  get f_icons(): ActBaseIcon[] {
    return [...this.held.values()];
  }
  f_setType(position: number): void {
    this.position = position;
  }
  f_getIcon(row: DailyActivityCVO | number): ActBaseIcon | undefined {
    return this.held.get(typeof row === 'number' ? row : row.id);
  }
  f_containsIcon(id: number): boolean {
    return this.held.has(id);
  }
  f_addIcon(icon: ActBaseIcon): void {
    this.held.set(icon.f_cvo.id, this.f_addChild(icon, this.$_layers[0]));
    this.layOut();
  }
  f_removeIcon(id: number): void {
    const icon = this.held.get(id);
    if (icon) this.f_removeChild(icon);
    this.held.delete(id);
    this.layOut();
  }
  f_delAllIcons(): void {
    for (const id of [...this.held.keys()]) this.f_removeIcon(id);
  }
  private layOut(): void {
    for (const [i, icon] of this.f_icons.entries()) {
      if (this.position === 4) icon.f_move(0, 2 + 94 * i);
      else icon.f_move(535 - 85 * i, 85);
    }
  }
  f_slow_show(x = 0): void {
    this.$_layers[0].visible = x === 0;
  }
  f_slow_hide(): void {
    this.$_layers[0].visible = false;
  }
  f_checkShowGuide(): void {}
}
