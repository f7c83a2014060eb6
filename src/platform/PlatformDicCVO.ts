import { byKey } from '../core/config/columns';
import { list, row, text } from '../framework/layout';
import { PlatformConst } from './PlatformConst';

/** A publishing channel. */
export class PlatformCVO extends row({
  $_platform: text,
  $_name: text,
  /** If the build serves several channels: their ids. The page parameter `configPlatform` selects one of them. */
  $_list: list(text),
}) {}

export class PlatformDicCVO extends row({ $_data: byKey(PlatformCVO, (r) => r.$_platform) }) {
  f_getCVO(id: string): PlatformCVO | undefined {
    return this.$_data.f_get(id);
  }
  f_name(id: string): string {
    return (this.f_getCVO(id) ?? this.f_getCVO(PlatformConst.$_P_DEFAULT))?.$_name ?? '';
  }
  f_subList(id: string): string[] | undefined {
    return this.f_getCVO(id)?.$_list;
  }
}
