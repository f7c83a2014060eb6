import { faults } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';

/**
 * The configuration data, cut into its named sections.
 *
 * data.txt: i8 count of sections; each a name (text), an i32 length and that many bytes. A section's bytes are, with
 * few exceptions, an i8 count of blocks; each an i16 count of rows and the rows.
 */
export class CVOModel_T {
  $_dic = new Map<string, ByteArrayExtend_T>();
  /** In the order of the file; a section that was let go stays in it. */
  $_cvoNameList: string[] = [];
  /** The last file was read to its end. */
  f_isWhole = false;

  get f_isLoaded(): boolean {
    return this.$_cvoNameList.length > 0;
  }
  get f_cvoNameList(): readonly string[] {
    return this.$_cvoNameList;
  }

  /** The sections before a broken one stay. */
  f_parse(content: ArrayBuffer | Uint8Array | ByteArrayExtend_T): void {
    const pool = Manager_T.$_pool;
    let file = content;
    if (!(file instanceof ByteArrayExtend_T)) {
      file = pool.f_createByteArray();
      file.f_buffer = content as ArrayBuffer | Uint8Array;
    }
    let name = '';
    this.f_isWhole = false;
    try {
      for (let n = file.readByte(); n > 0; n--) {
        name = file.readUTF();
        const length = file.readInt();
        const section = pool.f_createByteArray();
        // A count of 0 would take all that is left.
        if (length !== 0) file.readBytes(section, 0, length);
        this.$_dic.set(name, section);
        this.$_cvoNameList.push(name);
      }
      this.f_isWhole = true;
    } catch (error) {
      faults.report(`data.txt at section ${name}`, error);
    }
    pool.f_pushByteArray(file);
  }

  /** By its name, else by that in lower case. */
  f_getCVOData(name: string): ByteArrayExtend_T | undefined {
    return this.$_dic.get(name) ?? this.$_dic.get(name.toLowerCase());
  }
  f_clearCVOData(name: string): void {
    Manager_T.$_pool.f_pushByteArray(this.$_dic.get(name));
    this.$_dic.delete(name);
  }
}
