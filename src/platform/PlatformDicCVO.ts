import { byKey } from '../core/config/columns';
import { list, row, text } from '../framework/layout';
import { PlatformConst } from './PlatformConst';

/** A publishing channel. */
export class PlatformCVO extends row({
  $_platform: text,
  $_name: text,
  /** Ids of channels. If there are any, the page URL must select one of them, which then replaces this channel. */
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
