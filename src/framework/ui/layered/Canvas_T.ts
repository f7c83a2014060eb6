import type { ByteArrayExtend_T } from '../../ByteArrayExtend_T';
import { Manager_T } from '../../Manager_T';
import { ComponentType_T } from './ComponentConst';
import { Container_T } from './Container_T';

/**
 * Root component of a layout, see `UIReadManager_T`. Before you call `f_read`, set `f_layerID` and create the layers
 * with `f_autoCreateLayer`.
 */
export class Canvas_T extends Container_T {
  override get f_type(): number {
    return ComponentType_T.$_CANVAS;
  }

  f_read(layout: ByteArrayExtend_T, version: number): void {
    layout.position = 0;
    this.f_setSize(layout.readShort(), layout.readShort());
    this.f_readChildren(layout, version);
  }
  /** Reads the components of the layout and stores each of them as a property with its name. */
  f_readChildren(layout: ByteArrayExtend_T, version: number): void {
    for (let remaining = layout.readByte(); remaining > 0; remaining--) {
      Manager_T.$_uiRead.f_read(this, layout, version, this.f_setProperty, this);
    }
    this.f_readDataComplete();
  }
}
