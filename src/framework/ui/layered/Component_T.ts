import { InvalidationType_T } from '../../InvalidationType_T';
import { ComponentType_T } from './ComponentConst';
import { View_T } from './View_T';

/**
 * Component with a type and styles. A style is a named value for its appearance, such as the picture of a pressed
 * button.
 */
export class Component_T extends View_T {
  /** Type code of the class, a constant of `ComponentType_T`. */
  get f_type(): number {
    return ComponentType_T.$_NONE;
  }
  get $_type(): number {
    return this.f_type;
  }

  declare $_styles: Map<string, unknown>;
  /** Offsets for the positions of the pictures, by the name of their style. */
  declare $_stylesOffset: Map<string, { x: number; y: number }>;

  override f_start(): void {
    super.f_start();
    this.$_styles = new Map();
    this.$_stylesOffset = new Map();
    this.f_setDefaultStyle();
  }

  f_setDefaultStyle(): void {}

  f_getStyle<T = string>(name: string): T | null {
    return (this.$_styles.get(name) as T | undefined) ?? null;
  }
  f_setStyle(name: string, value: unknown): void {
    if (this.$_styles.get(name) === value) return;
    this.$_styles.set(name, value);
    this.f_invalidate(InvalidationType_T.$_STYLE);
  }
  f_setStyleOffset(name: string, x: number, y: number): void {
    this.$_stylesOffset.set(name, { x, y });
    this.f_invalidate(InvalidationType_T.$_STYLE);
  }
  f_getStyleXoffset(name: string): number {
    return this.$_stylesOffset.get(name)?.x ?? 0;
  }
  f_getStyleYoffset(name: string): number {
    return this.$_stylesOffset.get(name)?.y ?? 0;
  }

  protected override release(): void {
    this.$_styles.clear();
    this.$_stylesOffset.clear();
    super.release();
  }
}
