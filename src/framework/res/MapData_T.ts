import type { ByteArrayExtend_T } from '../ByteArrayExtend_T';
import { Manager_T } from '../Manager_T';
import { PoolObject } from '../PoolObject';

/** Values of the cells in a walk grid. */
export const MapDataType_T = { $_UN_WALK: 1 } as const;

/** Walk grid of a map: tells for each cell whether players can walk there. */
export class MapData_T extends PoolObject {
  $_source: number[][] = [];

  static f_create(bytes: ArrayBuffer): MapData_T {
    const data = Manager_T.$_pool.f_create(MapData_T);
    const reader = Manager_T.$_pool.f_createByteArray();
    try {
      reader.f_setArrayBuffer(bytes);
      data.f_parse(reader);
    } finally {
      Manager_T.$_pool.f_pushByteArray(reader);
    }
    return data;
  }

  f_parse(b: ByteArrayExtend_T): void {
    // The first number is not used.
    b.readShort();
    const rows = b.readShort();
    const columns = b.readShort();
    this.$_source = Array.from({ length: rows }, () => Array.from({ length: columns }, () => b.readByte()));
  }

  /** Returns true if the cell is blocked, so that nobody can walk there. */
  f_isEmpty(row: number, column: number): boolean {
    return this.$_source[row]?.[column] === MapDataType_T.$_UN_WALK;
  }

  override f_disposeSelf(): void {
    this.$_source = [];
  }
}
