import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i16, i32, list, row, rows, text } from '../../framework/layout';
import { GameManager } from '../GameManager';

export class VoiceSettingCVO extends row({
  id: text,
  $_multiple: i16,
  /** Milliseconds between two repetitions of a track. */
  $_spacing: i32,
}) {}

const block = list(rows(VoiceSettingCVO));

/** Settings of the sounds, by path, such as `sound/win.mp3`. */
export class VoiceSettingDicCVO {
  private readonly $_data = new Map<string, VoiceSettingCVO>();

  f_parse(b: ByteArrayExtend_T): void {
    for (const r of block.read(b)) this.$_data.set(GameManager.$_path.f_getSoundPathKey(r.id), r);
  }
  f_getInfo(key: string): VoiceSettingCVO | undefined {
    return this.$_data.get(key);
  }
}
