/** Guild technology. */
export interface GScienceModel {
  f_checkRed(): void;
}

/**
 * Merges `f_gScience` into the registry's interface, adding no value at run time.
 */
declare module '../registry/known' {
  interface UpcomingModels {
    f_gScience: GScienceModel;
  }
}
