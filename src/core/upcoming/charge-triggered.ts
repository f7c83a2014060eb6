// At `f_popUp` its model runs `f_openView()`.

export interface TriShopModel {
  /** The server has answered a heartbeat: time to check the red marks. */
  f_heartPost(): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getTriShop: TriShopModel;
  }
}
