import { faults } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';

/**
 * The configuration data (data.txt), split into its named sections.
 *
 * The file begins with the number of sections (i8). Each section has a name (text), a length (i32) and that many bytes.
 * Most sections begin with the number of their blocks (i8). Each block has a number of rows (i16), followed by the
 * rows.
 */
export class CVOModel_T {
  $_dic = new Map<string, ByteArrayExtend_T>();
  /** Names of all sections in the order of the file, including those that have been released. */
  $_cvoNameList: string[] = [];
  /** Whether the last file was complete. */
  f_isWhole = false;

  get f_isLoaded(): boolean {
    return this.$_cvoNameList.length > 0;
  }
  get f_cvoNameList(): readonly string[] {
    return this.$_cvoNameList;
  }

  /** Copies the sections out of the file. If one is truncated, the ones before it are kept. */
  f_parse(content: ArrayBuffer | Uint8Array | ByteArrayExtend_T): void {
    const pool = Manager_T.$_pool;
    const file = content instanceof ByteArrayExtend_T ? content : pool.f_createByteArray();
    if (!(content instanceof ByteArrayExtend_T)) file.f_wrap(content);
    let name = '';
    this.f_isWhole = false;
    try {
      for (let n = file.readByte(); n > 0; n--) {
        name = file.readUTF();
        const section = pool.f_createByteArray();
        section.f_setArrayBuffer(file.f_readPart(file.readInt()));
        this.$_dic.set(name, section);
        this.$_cvoNameList.push(name);
      }
      this.f_isWhole = true;
    } catch (error) {
      faults.report(`data.txt at section ${name}`, error);
    }
    pool.f_pushByteArray(file);
  }

  /** Finds a section by its name, or by the name in lower case. */
  f_getCVOData(name: string): ByteArrayExtend_T | undefined {
    return this.$_dic.get(name) ?? this.$_dic.get(name.toLowerCase());
  }
  /** Releases the memory of a section. */
  f_clearCVOData(name: string): void {
    Manager_T.$_pool.f_pushByteArray(this.$_dic.get(name));
    this.$_dic.delete(name);
  }
}
