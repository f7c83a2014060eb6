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
  /** Bytes of the file that the sections are parts of, and of those that are left. */
  private size = 0;
  private left = 0;

  get f_isLoaded(): boolean {
    return this.$_cvoNameList.length > 0;
  }
  get f_cvoNameList(): readonly string[] {
    return this.$_cvoNameList;
  }

  /** The sections are parts of the content, which nobody may change any more. Those before a broken one stay. */
  f_parse(content: ArrayBuffer | Uint8Array | ByteArrayExtend_T): void {
    const pool = Manager_T.$_pool;
    const file = content instanceof ByteArrayExtend_T ? content : pool.f_createByteArray();
    if (!(content instanceof ByteArrayExtend_T)) file.f_view(content);
    this.size = this.left = file.length;
    let name = '';
    this.f_isWhole = false;
    try {
      for (let n = file.readByte(); n > 0; n--) {
        name = file.readUTF();
        const section = pool.f_createByteArray();
        section.f_view(file.f_readPart(file.readInt()));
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
  /** Once half of the file has been read, the sections that are left leave it, so that it can go. */
  f_clearCVOData(name: string): void {
    const section = this.$_dic.get(name);
    this.left -= section?.length ?? 0;
    Manager_T.$_pool.f_pushByteArray(section);
    this.$_dic.delete(name);
    if (this.left * 2 > this.size) return;
    for (const other of this.$_dic.values()) other.f_detach();
    this.size = this.left;
  }
}
