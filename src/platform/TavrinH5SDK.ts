/*
 * Tells the channel's library that a server was selected or a role created, with just the fields
 * of `f_useData` named here. While there is no library, nothing is sent.
 */
import { OrvaSDK } from './OrvaSDK';

export class TavrinH5SDK extends OrvaSDK {
  override f_exportServerSelected(): void {
    const { server_id, server_name } = this.f_useData;
    this.library?.serverSelected({ server_id, server_name });
  }
  override f_exportCreate(): void {
    const { server_id, server_name, role_id, role_name } = this.f_useData;
    this.library?.roleCreated({ server_id, server_name, role_id, role_name });
  }
}
