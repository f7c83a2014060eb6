import { GameManager } from '../GameManager';

/** The URLs of the game's HTTP API. */
export class ReqPathManager {
  get f_check_version(): string {
    return `${this.channel}/version_info.php`;
  }
  get f_pay_order(): string {
    return `${this.channel}/pay_order.php`;
  }
  /** The server list can have its own address: `apiHttpUrl2` in `core/settings.ts`. */
  get f_server_list(): string {
    const { f_apiUrl, f_apiUrl2 } = GameManager.$_config;
    return `${Config.apiHttpUrl2 ? f_apiUrl2 : f_apiUrl}client/server_list.php`;
  }
  get f_login_notice(): string {
    return `${GameManager.$_config.f_apiUrl}client/login_notice.php`;
  }
  /** Receives the reports of `reports.ts`, which say how far each player got in the start-up and the first battles. */
  get f_index_loss(): string {
    return `${GameManager.$_config.f_apiUrl}client/index_loss.php`;
  }

  private get channel(): string {
    return GameManager.$_config.f_apiUrl + GameManager.$_config.f_platform;
  }
}
