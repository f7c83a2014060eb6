// At `f_popUp` its model runs `f_openView()`.

export interface QianggouModel {
  f_heartPost(): void;
}

declare module '../registry/known' {
  interface UpcomingModels {
    f_getQianggou: QianggouModel;
  }
}
